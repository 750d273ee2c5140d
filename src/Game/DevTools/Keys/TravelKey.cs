using Engine.Input;
using Qel.App;
using Qel.Composition;
using Qel.Data;

namespace Qel.DevTools;

/// <summary>For developers: F3 goes on to the next main world that is built, and unlocks it for good.</summary>
sealed class TravelKey : Element
{
    public override bool UseKey(KeyPressed key)
    {
        if (key is not { Key: Key.F3, IsRepeat: false }) return false;
        var services = Game.Current.Lasting.Scope;
        if (!services.Get<DeveloperMode>().IsOn) return false;
        var worlds = services.Get<WorldConfig>();
        var tables = services.Get<Tables>();
        int next = services.Get<UserData>().LastWorld;
        do next = (next + 1) % worlds.TotalWorld;
        while (tables.Read<StageSitesConfig>(worlds.GetSceneName(next)).Sites.Count == 0);
        services.Get<LoadingScreen>().LoadWorldScene(next);
        return true;
    }
}
