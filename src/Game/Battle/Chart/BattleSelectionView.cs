/*
 * Shows the islands in a scrolling chart, with the army and the ways to the forge and the barracks
 * at its foot. OnInit builds everything, and OnShow refreshes it from the player's records before
 * it celebrates a won level or chooses the highest open island. A choice only notes in a field
 * where to scroll, and the next ArrangeContent carries that out. The mode of the
 * BattleSelectionManager decides what closing means: over a battle it goes through Leave,
 * otherwise the page just closes.
 */
using Qel.App;
using Qel.Data;
using Qel.Features;
using Qel.Progression;

namespace Qel.Battle;

/// <summary>The chart of islands, the first at the bottom. Over a battle, closing it means going home. Between two waves it asks first.</summary>
sealed class BattleSelectionView() : PageView("Islands")
{
    public const string UnlockAllId = "UnlockAllIslands";

    [Inject] readonly BattleSelectionManager selection = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Conquests conquests = null!;
    [Inject] readonly BattleConfig config = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly UserDataConfig names = null!;
    [Inject] readonly DeveloperMode developer = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly MusicManager music = null!;
    [Inject] readonly Layers layers = null!;
    readonly Columns army = new() { Gap = 18, AlignX = Align.Center };
    Element places = null!;
    /// <summary>
    /// Empty until OnInit, which is what HasInit goes by. The island of level n has to stand at
    /// index n - 1, because the celebration looks it up there.
    /// </summary>
    BattleIsland[] islands = [];
    ScrollView scroll = null!;
    SeaChart chart = null!;
    Tween? celebration;
    (BattleIsland Island, bool AtOnce)? wanted;

    public bool HasInit => islands.Length > 0;
    /// <summary>Whether it is celebrating, and takes no presses.</summary>
    public bool IsBusy => celebration is { IsPlaying: true };

    protected override void OnInit()
    {
        WideWidth = 2600;
        // The rows must come in the order of their levels, starting at 1 and without gaps, as the
        // chart, the search for the highest island and the celebration go by the index.
        islands = [.. config.Collection.Select(row => new BattleIsland(row, config.Islands[row.Level], OnSelectIsland, OnButtonPreviewClicked))];
        Hold(scroll = new(chart = new(islands)));
        places = Column(8, PlaceButton("Forge", StageType.MilitaryHouse), PlaceButton("Barracks", StageType.ArmyBase)).CenteredVertically();
        var price = Number($"The fallen stay gone. {ITravel.HomeRests}").Sized(26).Middle();
        var foot = Row(18, Column(0, army, price).CenteredVertically().Growing(), places);
        if (developer.IsOn) foot.Children.Add(Buttons.Blue("Unlock all", OnButtonUnlockAllIslandsClicked).WithId(UnlockAllId).Wide(240));
        Foot(foot.High(160).On(Theme.Header with { LipHeight = 0 }, 24, 10));
    }

    /// <summary>Leads to where the army is made. No other button does.</summary>
    static Button PlaceButton(string name, StageType place) =>
        Buttons.Blue(name, () => Publish(new ArmyPlaceRequested(place))).WithId($"{place}").Wide(200).High(64);

    protected override void OnShow()
    {
        places.IsVisible = selection.CurrentMode == GameMode.Main;
        if (selection.CurrentMode == GameMode.Pve) music.PlayWorldBGM();
        // Has to come first: it closes all cards, and sets the HasUnlocked and the rating that the
        // lines below use.
        UpdateUI();
        ShowArmy();
        if (selection.PlayCompleteLevelAnim) PlayCompleteLevelSequence(selection.CurrentBattleLevel);
        else if (Array.FindLast(islands, island => island.HasUnlocked) is { } highest) Choose(highest, atOnce: true);
        // Cleared after it has been read, so that a victory is celebrated at one opening only.
        selection.PlayCompleteLevelAnim = false;
    }

    public override void Close()
    {
        if (selection.CurrentMode == GameMode.Pve) Leave(selection.GoToMainGame);
        else base.Close();
    }

    /// <summary>Leaves the beach under the chart. A battle of which a wave has been won ends with a retreat there, if the player agrees.</summary>
    void Leave(Action sail)
    {
        // Without a won wave there is nothing to ask, and the player sails at once. Otherwise sail
        // is dropped, even if it would have led to another island, and the popup gets the retreat
        // instead.
        if (selection.WonInPart is not { } battle)
        {
            sail();
            return;
        }
        GoBackToBeach();
        layers.Views.Get<PopupRetreatView>().Ask(battle.Retreat);
    }

    void GoBackToBeach()
    {
        music.PlayBattleBGM();
        // Goes to the base directly. The Close of this class would call Leave, which could lead
        // back here without end.
        base.Close();
    }

    /// <summary>Closes the chart at a press beside it, but not over a battle: a slip is no reason to sail home.</summary>
    protected override void Click(Vector2 at)
    {
        if (selection.CurrentMode == GameMode.Main) base.Click(at);
    }

    protected override void UpdateSelf(float seconds)
    {
        // Acts only when the window has changed between high and wide, since setting LeadsEast
        // moves all islands to new sides. The chosen one is then brought into sight again without
        // a glide.
        if (chart.LeadsEast != IsWindowWide)
        {
            chart.LeadsEast = scroll.IsHorizontal = IsWindowWide;
            if (Array.Find(islands, island => island.IsChosen) is { } chosen) wanted = (chosen, true);
        }
        base.UpdateSelf(seconds);
    }

    /// <summary>
    /// During a celebration any point in the chart finds the Content instead of an island or its
    /// buttons. The foot can still be pressed.
    /// </summary>
    protected override Element? FindInside(Vector2 point) => IsBusy && scroll.Area.Contains(point) ? Content : base.FindInside(point);

    /// <summary>Where an island lies is known only after the layout.</summary>
    protected override void ArrangeContent(Engine.Geometry.Rect room)
    {
        // The first pass gives the island its place, Reveal scrolls by it, and the second pass
        // puts the new scroll position into effect within the same layout. The wish is cleared in
        // between, so that the player can scroll freely afterwards.
        base.ArrangeContent(room);
        if (wanted is not var (island, atOnce)) return;
        wanted = null;
        scroll.Reveal(island, atOnce);
        base.ArrangeContent(room);
    }

    void UpdateUI()
    {
        foreach (var island in islands)
            island.UpdateUI(conquests.GetBattleProgressionData(island.Level), conquests.LootOf(island.Level), userData.Warriors);
    }

    void ShowArmy()
    {
        army.Children.Clear();
        // No list of warriors counts as an empty army. Three of one kind and two of another become
        // two entries, x3 and x2, in the order of the enum.
        var kinds = (userData.Warriors ?? []).GroupBy(warrior => warrior.WarriorType).OrderBy(kind => kind.Key).ToList();
        army.Children.Add(Number(kinds.Count > 0 ? "In the boat:" : "The boat is empty. Train warriors in the barracks.").CenteredVertically());
        foreach (var kind in kinds) army.Children.Add(Row(0, Icon($"{kind.Key}", 88), Number($"x{kind.Count()}").CenteredVertically()));
    }

    void OnSelectIsland(BattleIsland island)
    {
        if (island.HasUnlocked) Choose(island, atOnce: false);
        else layers.Tips.Remark(island.Shore, WhatIsMissing(island.Level));
    }

    string WhatIsMissing(int level)
    {
        // In an open chapter only the island before can be missing. Otherwise the world to reach
        // has the number of the chapter less one, so chapter 3 names world 2.
        if (conquests.HasUnlockedChapter(level)) return "Win the island before it first.";
        string missing = $"Opens when we reach {worlds.GetDisplayName(config.GetBattleConfig(level).Chapter - 1)}.";
        return userData.HasUnlockedWorldMap ? missing : $"{missing} An orc in the {names.DisplayNameDict[WorldMapUnlock.Bakery]} opens the world map.";
    }

    void Choose(BattleIsland chosen, bool atOnce)
    {
        // Goes through all islands, so that the card chosen before closes as the new one opens.
        foreach (var island in islands) island.ShowInfo(island == chosen, selection.IsWaiting(island.Level));
        wanted = (chosen, atOnce);
    }

    void OnButtonPreviewClicked(int level)
    {
        // The waiting battle is still there under the chart, so closing the chart is enough.
        // GoToPvE would load it anew.
        if (selection.IsWaiting(level)) GoBackToBeach();
        else Leave(() => selection.GoToPvE(level));
    }

    void OnButtonUnlockAllIslandsClicked()
    {
        conquests.UnlockAllBattle();
        UpdateUI();
    }

    /// <summary>The won island gets its stars, then the next one comes out of its cloud, if it has opened.</summary>
    void PlayCompleteLevelSequence(int level)
    {
        // Levels count from 1 and the array from 0: after level 4, index 3 is the won island and
        // index 4 the next. After the last level there is no next, and the show ends with the
        // stars.
        var won = islands[level - 1];
        Choose(won, atOnce: true);
        var show = new TweenSequence().Wait(0.5f).Append(won.PlayCompleteLevelSequence(at => Sparkle("Star", at)));
        if (islands.ElementAtOrDefault(level) is { HasUnlocked: true } next)
            show.Call(() => wanted = (next, false)).Wait(0.5f)
                .Append(next.PlayUnlockLevelSequence(at => Sparkle("UnlockStage", at))).Call(() => Choose(next, atOnce: false));
        // Brings a celebration that is still running to its end before the new one plays, as
        // IsBusy watches only the latest.
        celebration?.Finish();
        celebration = Play(show);
    }

    void Sparkle(string sound, Vector2 at)
    {
        audio.PlaySFX(sound, 0.7f);
        layers.Effects.Burst(at, 8, Icons.Get("star"));
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("no army", won: 0, warriors: 0);
        yield return State("half way", won: 4, warriors: 12);
        yield return State("all won", won: 16, warriors: 24);

        static Exhibit State(string state, int won, int warriors) => new("Battle chart", state, stand =>
        {
            stand.Player.HighestUnlockedWorld = won / 3;
            var conquests = stand.Player.Part<Conquests>();
            conquests.LoadBattleProgressionData();
            // The ratings go round through 2, 1 and 3, so that each number of stars is on show.
            for (int level = 1; level <= won; level++) conquests.UpdateBattleProgressionData(level, 3 - level % 3);
            // Deals out the first four kinds unevenly: 12 warriors become 4, 3, 3 and 2.
            for (int i = 0; i < warriors; i++) stand.Player.AddWarrior(i, UnitSpawner.Kinds[i % 7 % 4], level: 7);
            stand.Layers.Views.Get<BattleSelectionView>().Show();
        });
    }
}
