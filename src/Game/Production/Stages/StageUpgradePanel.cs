namespace Qel.Production;

/// <summary>What the next level of a stage brings, and what it costs.</summary>
sealed class StageUpgradePanel : Rows
{
    /// <param name="gains">Those that have no gain are left out.</param>
    public StageUpgradePanel(StageFacts facts, Func<double> gold, Action upgraded, params ReadOnlySpan<(string Icon, string Words, float Gain)> gains)
    {
        Gap = 15;
        this.On(Theme.Inset, 30, 24);
        if (facts.Price is not { } price)
        {
            Children.Add(Note("Top level. There is nothing left to improve, and he has tried.").Middle());
            return;
        }
        var (needed, owned) = facts.Cards;
        Children.Add(Heading($"Level {facts.Level + 1} brings"));
        foreach (var (icon, words, gain) in gains)
            if (gain > 0) Children.Add(new StatLine(icon, words, gain: $"+{gain:0.##}"));
        Fill(this,
            new StatLine("card", "Elder cards", $"{owned} / {needed}").If(needed > 0),
            new PriceButton("coin", price, gold, upgraded, text: needed > 0 ? "Evolve" : "Upgrade") { IsEnabled = owned >= needed }.Apart(0, 9));
    }
}
