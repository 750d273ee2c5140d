namespace Qel.Production;

/// <summary>A stage on the map of a chain: its product, how much of it there is, and how much is made and used in a minute.</summary>
sealed class ProductionStageNodeUI : Button
{
    const string Busy = "#709D26", Doubled = "#1995FD", Using = "#FF855F";
    const float Idle = 0.45f;
    static readonly TextStyle rate = Theme.Body with { Size = 26, Color = 0x5A3019 };
    readonly Label stock = Number("").Middle(), made = Line("", rate).Middle(), used = Line("", rate).Middle(), waitsFor = Line("", Theme.Small).Middle().Wrapped();
    readonly Element chip, product, closed;
    ChainFacts? shown;

    public ProductionStageNodeUI(ChainStep step, Action clicked)
    {
        Step = step;
        Clicked = clicked;
        IsSolid = false;
        this.OnlyIf(() => shown?.CanVisit != false, () => $"It cannot be built yet. {shown!.WaitsFor}.");
        chip = Overlay(stock).On(Theme.Chip, 12, 3).At(Align.Center, Align.End).WithMargin(0, 0, 0, -27).If(false);
        product = Icon($"{step.Product}", 118).Centered();
        closed = Row(6, Icon("lock", 32), waitsFor.CenteredVertically().Growing()).Centered().On(Theme.Chip, 12, 4).If(false);
        var name = Plain(step.Name, Theme.Heading).Sized(28).Middle().Wrapped().High(66);
        Fill(this, Column(3, Overlay(product, chip).Wide(160).High(130).Centered().On(Theme.Well), name.WithMargin(0, 20, 0, 0), made.If(false), used.If(false), closed));
        this.On(Theme.Card);
        Padding = new(12, 14, 12, 24);
    }

    public ChainStep Step { get; }
    public bool IsOpen => shown?.IsOpen == true;
    /// <summary>Somebody here takes what comes in.</summary>
    public bool IsBusy => shown is { IsOpen: true, HasOrcs: true };

    /// <param name="facts">None for a stage of another world.</param>
    public void Show(ChainFacts? facts)
    {
        if (facts == shown) return;
        shown = facts;
        if (facts == null) return;
        IsSolid = true;
        chip.IsVisible = facts.IsOpen;
        made.IsVisible = facts.IsOpen;
        used.IsVisible = facts.IsOpen;
        closed.IsVisible = !facts.IsOpen;
        product.Opacity = facts.IsOpen ? 1 : 0.5f;
        waitsFor.Text = facts.WaitsFor;
        stock.Text = $"x{Utility.MoneyToString(facts.Stock)}";
        made.Text = $"<color={(facts.HasDoubleSpeed ? Doubled : Busy)}>+{facts.Made:F1}</color> / min";
        used.Text = $"<color={Using}>{facts.Used:-0.0;-0.0;0.0}</color> / min";
        made.Opacity = facts.Made > 0 ? 1 : Idle;
        used.Opacity = facts.Used > 0 ? 1 : Idle;
    }
}
