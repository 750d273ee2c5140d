/*
 * Shows how a battle ended, from a BattleResult and a BattleTally that must be settled before, as
 * nothing is counted here. OnInit lays out the remark, the three conditions, the loot and the
 * losses. OnShow then plays the sound and drops in the earned stars, each calling Celebrate when
 * it lands. However the popup is closed, OnClose runs the leave action given by the caller, which
 * decides where the player goes.
 */
using Qel.App;

namespace Qel.Battle;

/// <summary>Stars, pay and losses of a battle that is settled. Its only way out leads away from the island.</summary>
sealed class PopupBattleResultView(BattleResult result, BattleTally tally, Action leave)
    : PopupView(result switch { BattleResult.Win => "Victory", BattleResult.Lose => "Defeat", _ => "Retreat" },
        result == BattleResult.Win ? "ribbon_gold" : "ribbon_purple")
{
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly BattleConfig config = null!;
    // The middle star is larger; OnInit aligns all three at their lower edge.
    readonly BattleRatingStar[] stars = [new(170), new(220), new(170)];

    string Remark => result switch
    {
        BattleResult.Win => "They have accepted the bread.",
        BattleResult.Lose => "They still do not want it.",
        _ => "We remembered something in the oven.",
    };

    protected override void OnInit()
    {
        // Without the usual close button the player is led to Return, which closes the popup and
        // so reaches leave.
        HasCloseButton = false;
        // Looked up by the level of the tally's config; only the advice after a defeat uses it.
        var island = config.Islands[tally.Config.Level];
        var sky = Overlay(Ornaments.Rays(620).If(result == BattleResult.Win), Row(10, [.. stars.Select(star => star.At(Align.Center, Align.End))]).Centered());
        Hold(
            sky,
            Heading(Remark).Middle(),
            Note($"Bring {island.ArmySize} warriors of level {island.ArmyLevel}.").Middle().If(result == BattleResult.Lose),
            Column(8,
                Requirement("Defeat all enemies", tally.FinalRating > 0),
                Requirement(tally.Config.BattleCondition_01, 2),
                Requirement(tally.Config.BattleCondition_02, 3)),
            Row(18, Block("Loot", Loot(), "Nothing"), Block("Units lost", Losses(), "No unit lost")),
            Buttons.Green("Return", Close).WithId(CloseId).Wide(420).Centered());
    }

    protected override void OnShow()
    {
        audio.PlaySFX(result == BattleResult.Win ? "Victory" : "Defeat");
        var show = new TweenSequence().Wait(0.6f);
        // Appended, so the stars drop one after the other from the left. A rating of 2 fills the
        // first two and leaves the third hollow; 0 drops none.
        foreach (var star in stars.Take(tally.FinalRating)) show.Append(star.Appear(Celebrate));
        Play(show);
    }

    protected override void OnClose() => leave();

    void Celebrate(Vector2 at)
    {
        audio.PlaySFX("Star");
        layers.Effects.Burst(at, 10, Icons.Get("star"));
    }

    // Words a loss limit: 0 gives "Lose no unit", 1 gives "no more than 1 unit", 3 gives "no more
    // than 3 units".
    public static string GetDescriptionFromRequirement(BattleRequirement requirement) =>
        requirement.Param < 1 ? "Lose no unit" : $"Lose no more than {requirement.Param} {(requirement.Param == 1 ? "unit" : "units")}";

    // Keeping the loss limit is not enough: the rating must also reach this star. With a rating of
    // 0, a battle without losses still shows the condition as unfulfilled.
    Element Requirement(BattleRequirement requirement, int star) =>
        Requirement(GetDescriptionFromRequirement(requirement), tally.CheckBattleRequirement(requirement) && tally.FinalRating >= star);

    static Element Requirement(string text, bool isFulfilled) =>
        Row(18, new BattleRatingStar(52, isFulfilled), Note(text).CenteredVertically().Growing()).On(isFulfilled ? Theme.OwnRow : Theme.Row, 24, 12);

    // A currency of which nothing was won gets no cell; if both are zero the sequence is empty,
    // and Block puts its note there instead.
    IEnumerable<Element> Loot() =>
        from loot in (ValueTuple<string, int>[])[("coin", tally.AccumulatedGold), ("elixir", tally.AccumulatedElixir)]
        where loot.Item2 > 0
        select new RewardCell(new Reward(loot.Item1, loot.Item2), 140);

    // Follows the order of UnitSpawner.Kinds and leaves out kinds without losses.
    IEnumerable<Element> Losses() =>
        from kind in UnitSpawner.Kinds
        where tally.GetUnitLostCount(kind) > 0
        select Column(0, Icon($"{kind}", 92), Number($"x{tally.GetUnitLostCount(kind)}").Middle()).CenteredVertically();

    // DefaultIfEmpty puts the note in the row when there are no parts, so the block keeps its
    // height of 140 either way.
    static Element Block(string title, IEnumerable<Element> parts, string none) =>
        Column(8, Heading(title).Middle(), Row(8, [.. parts.DefaultIfEmpty(Note(none).CenteredVertically())]).High(140).Centered())
            .On(Theme.Inset, 12, 14).Wide(429);

    // Sample states of the popup for display. Each tally is made only when its exhibit's lambda
    // runs, with made-up counts on the config of level 3 and a leave action that does nothing.
    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("three stars", BattleResult.Win, lost: 0, kills: 12);
        yield return State("two stars", BattleResult.Win, lost: 3, kills: 12);
        yield return State("defeat", BattleResult.Lose, lost: 24, kills: 3);
        yield return State("retreat", BattleResult.Retreat, lost: 1, kills: 0);

        static Exhibit State(string state, BattleResult result, int lost, int kills) => new("Battle result", state, stand =>
        {
            var tally = new BattleTally(Game.Current.Scope.Get<BattleConfig>().GetBattleConfig(3), isReplay: false);
            // The remainder deals the losses out over the four kinds in turn: 24 make six of each,
            // 3 make one each of the first three.
            for (int i = 0; i < lost; i++) tally.OnUnitLost(UnitSpawner.Kinds[i % UnitSpawner.Kinds.Length]);
            for (int i = 0; i < kills; i++) tally.OnKillEnemy();
            tally.Close(result == BattleResult.Win, []);
            stand.Layers.Views.Show(new PopupBattleResultView(result, tally, () => { }));
        });
    }
}
