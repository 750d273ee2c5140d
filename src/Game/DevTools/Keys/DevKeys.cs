using Engine.Input;
using Qel.Data;
using Qel.Gacha;
using Qel.Orders;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>
/// Gives developers what a player would have to earn: F5 gold and elixir, F6 a level, F7 cards for elders and gods, F8 the next stage,
/// F9 orcs for every free place. F10 shows how orders are mixed. F3 brings all gods within reach and makes every order lucky.
/// They work only in <see cref="DeveloperMode"/>.
/// </summary>
sealed class DevKeys : Component
{
    const int Cards = 20;
    [Inject] readonly DeveloperMode developerMode = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly UserData player = null!;
    [Inject] readonly ElderConfig elders = null!;
    [Inject] readonly PantheonManager pantheon = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ViewManager views = null!;

    protected override void Wake() => layers.Hud.Children.Add(new Ear(this));

    bool Use(Key key)
    {
        if (!developerMode.IsOn) return false;
        switch (key)
        {
            case Key.F3: pantheon.CheatAllAvailable = pantheon.CheatTriggerAllChance = !pantheon.CheatAllAvailable; break;
            case Key.F5: FillPurses(); break;
            case Key.F6: player.Level++; break;
            case Key.F7: GiveCards(); break;
            case Key.F8: stages.AllStages.FirstOrDefault(stage => !stage.HasUnlocked)?.Unlock(unlockImmediately: true); break;
            case Key.F9: foreach (var stage in stages.UnlockedProductionStages) Staff(stage.ResourceArea); break;
            case Key.F10: views.Get<PopupOrderDebugView>().Show(); break;
            default: return false;
        }
        return true;
    }

    void GiveCards()
    {
        foreach (var elder in elders.Collection) player.GiveElderCards(elder.Id, Cards, TokenChangeSource.Unknown);
        foreach (var god in pantheon.Members) player.AddItemPantheonRelic(god.Id, Cards, gachaSet: null);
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
