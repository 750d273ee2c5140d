namespace Qel.Ui;

/// <summary>Shows in the gallery all that a button of the HUD can do.</summary>
sealed class SampleButton(HudRank rank, string icon, string name) : HudButton(rank, icon, name)
{
    TimeSpan? Time { get; init; }
    int Count { get; init; }
    bool IsNew { get; init; }
    Action<FeatureButton>? Dressing { get; init; }

    protected override TimeSpan? TimeLeft => Time;
    protected override string EndedText => "Event Ended";
    protected override int BadgeCount => Count;
    protected override bool StartsWithBadge => IsNew;
    protected override void Dress(FeatureButton button) => Dressing?.Invoke(button);
    protected override void Open() => Button.Bump();

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("HUD buttons", "all kinds", stand => AddAll(stand));
        yield return new("HUD buttons", "pointed at", stand => AddAll(stand).RaiseHand());
    }

    static SampleButton AddAll(Stand stand)
    {
        stand.Bind(new BadgeMemory());
        stand.Add(new SampleButton(HudRank.StarterPack, "gift", "Offer") { Time = TimeSpan.FromHours(5), IsNew = true });
        stand.Add(new SampleButton(HudRank.GoldVault, "chest_premium", "Vault") { Time = TimeSpan.FromDays(2), Dressing = FullVault });
        stand.Add(new SampleButton(HudRank.ProductionChain, "scroll", "Production"));
        stand.Add(new SampleButton(HudRank.Orders, "bell", "Orders") { Count = 3 });
        stand.Add(new SampleButton(HudRank.CaravanEvent, "medal_first", "Race") { Time = TimeSpan.Zero });
        return stand.Add(new SampleButton(HudRank.KelvraPass, "trophy", "Pass") { Time = TimeSpan.FromMinutes(7), Dressing = HalfwayPass });
    }

    static void FullVault(FeatureButton button)
    {
        button.IsGlowing = true;
        button.ShowProgress(1);
        button.Tally = "12.5K";
    }

    static void HalfwayPass(FeatureButton button)
    {
        button.ShowProgress(0.4f);
        button.Tally = "4/10";
    }
}
