using Engine.Input;
using Qel.App;
using Qel.Data;

namespace Qel.DevTools;

/// <summary>F3 goes on to the next main world, until there is a map on which one can choose it.</summary>
sealed class TravelKey : Element
{
    public override bool UseKey(KeyPressed key)
    {
        if (key is not { Key: Key.F3, IsRepeat: false }) return false;
        var services = Game.Current.Lasting.Scope;
        services.Get<LoadingScreen>().LoadWorldScene((services.Get<UserData>().LastWorld + 1) % services.Get<WorldConfig>().TotalWorld);
        return true;
    }
}
