using Art.Figures;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Progression;

/// <summary>Tells what the orcs have made while the player was away. It lies on the piles already; an ad brings as much again.</summary>
sealed class IdleRewardView(TimeSpan away, TimeSpan most, IReadOnlyList<(ResourceType Product, int Count)> rewards)
    : PopupView("Welcome back", "ribbon_green")
{
    public const string DoubleId = "X2OfflineReward";
    [Inject] readonly OfflineEarnings earnings = null!;
    [Inject] readonly IRewardedAds ads = null!;

    /// <summary>Whether an ad would bring most of it once more. After a night the piles are full.</summary>
    bool CanDouble => 2 * rewards.Sum(reward => Math.Min(reward.Count, earnings.RoomFor(reward.Product))) >= rewards.Sum(reward => reward.Count);

    protected override void OnInit()
    {
        string worked = away > most ? $"{most.TotalHours:0.#}h" : $@"{away:hh\h\ mm\m\ ss\s}";
        var orc = new ModelView(2.75f, (view, place) => view.Draw(Orcs.Of(5), place, OrcMovements.Cheer, view.Time % 1)) { Speed = 0 };
        var twice = new AdsButtonComponent(ads, "x2", OnBtnX2ClaimClicked).WithId(DoubleId);
        WideWidth = 1200;
        HoldsGift = true;
        Hold(
            Row(12, orc.Wide(200).High(220), Column(12,
                Number($@"Your last visit was <color={Theme.Highlight}>{away:dd\d\ hh\h\ mm\m\ ss\s}</color> ago").Middle(),
                new Meter(36, Theme.GoldProgress).Show(Math.Min(1, away / most), 1, ""),
                Number($"The orcs worked on for <color={Theme.Highlight}>{worked}</color>").Middle()).CenteredVertically().Growing()).On(Theme.Pill, 24, 9),
            Note("While you were gone, nothing exploded.").Middle(),
            Fill(new Flow { Gap = 18 }, [.. rewards.Select(IdleRewardItem)]),
            Row(30, Buttons.Blue("Claim", Close).Growing(), twice.Growing().If(CanDouble)));
    }

    static Element IdleRewardItem((ResourceType Product, int Count) reward) =>
        Column(0, Icon($"{reward.Product}", 104).Centered(), Number($"x{Utility.MoneyToString(reward.Count)}").Middle()).Wide(156).On(Theme.Card, 6, 14);

    void OnBtnX2ClaimClicked() => ads.Watch(DoubleId, () =>
    {
        if (!IsOpen || HasClosed) return;
        Close();
        foreach (var (product, count) in rewards) earnings.Add(product, count);
    });

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("normal", TimeSpan.FromMinutes(95.5), 3);
        yield return State("full", TimeSpan.FromDays(400), 10);

        static Exhibit State(string state, TimeSpan away, int kinds) => new("Welcome back", state, stand =>
        {
            ResourceType[] products =
            [
                ResourceType.Wheat, ResourceType.Flour, ResourceType.Egg, ResourceType.Apple, ResourceType.Syrup,
                ResourceType.Pancake, ResourceType.TinOre, ResourceType.Bread, ResourceType.Milk, ResourceType.Cocoa,
            ];
            stand.Bind(new Production.StageManager());
            stand.Bind(new StartupPopups());
            stand.Bind(stand.Add(new OfflineEarnings()));
            stand.Layers.Views.Show(new IdleRewardView(away, TimeSpan.FromHours(8), [.. products.Take(kinds).Select((product, i) => (product, 110 - 9 * i))]));
        });
    }
}
