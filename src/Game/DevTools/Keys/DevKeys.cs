using Engine.Input;
using Qel.Data;
using Qel.Orders;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>
/// Gives developers what a player would have to earn: F5 gold and elixir, F6 a level, F7 cards for every elder, F8 the next stage, F9 orcs for
/// every free place. F10 shows how orders are mixed. They work only in <see cref="DeveloperMode"/>.
/// </summary>
sealed class DevKeys : Component
{
    const int Cards = 20;
    [Inject] readonly DeveloperMode developerMode = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly UserData player = null!;
    [Inject] readonly ElderConfig elders = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ViewManager views = null!;

    protected override void Wake() => layers.Hud.Children.Add(new Ear(this));

    bool Use(Key key)
    {
        if (!developerMode.IsOn) return false;
        switch (key)
        {
            case Key.F5: FillPurses(); break;
            case Key.F6: player.Level++; break;
            case Key.F7: foreach (var elder in elders.Collection) player.AddElderCard(elder.Id, Cards, TokenChangeSource.Unknown); break;
            case Key.F8: stages.AllStages.FirstOrDefault(stage => !stage.HasUnlocked)?.Unlock(unlockImmediately: true); break;
            case Key.F9: foreach (var stage in stages.UnlockedProductionStages) Staff(stage.ResourceArea); break;
            case Key.F10: views.Get<PopupOrderDebugView>().Show(); break;
            default: return false;
        }
        return true;
    }

    void FillPurses()
    {
        player.Gold += 10_000;
        player.Elixir += 1000;
    }

    void Staff(ResourceArea area)
    {
        while (area.SpawnWorker(Math.Max(1, player.Level - 1)) != null) { }
    }

    sealed class Ear(DevKeys keys) : Element
    {
        public override bool UseKey(KeyPressed key) => keys.Use(key.Key);
    }
}
