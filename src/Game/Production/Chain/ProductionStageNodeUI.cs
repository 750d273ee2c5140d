using Qel.Data;

namespace Qel.Production;

/// <summary>A stage on the map of a chain: its product, how much of it there is, and how much is made and used in a minute.</summary>
sealed class ProductionStageNodeUI : Button
{
    /// <summary>Sizes of the button, with the figures beside the picture or below it.</summary>
    public static readonly Vector2 Broad = new(316, 200), Slim = new(212, 300);
    const float Idle = 0.45f;
    static readonly TextStyle rate = Theme.Body with { Size = 24, Color = Theme.Heading.Color };
    readonly Label stock = Small("").Middle(), made = Line("", rate), used = Line("", rate);
    readonly Label waitsFor = Line("", rate).Middle().Wrapped();
    readonly Element chip, product, closed, picture, figures, body = new(), doubleSpeed = Ornaments.Tag("x2").If(false);
    ChainFacts? shown;

    public ProductionStageNodeUI(ChainStep step, Action clicked)
    {
        Step = step;
        Clicked = clicked;
        IsSolid = false;
        this.OnlyIf(() => shown?.CanVisit != false, () => $"It cannot be built yet. {shown!.WaitsFor}.");
        chip = Overlay(stock).On(Theme.Chip, 9, 2).At(Align.Center, Align.End).WithMargin(-6, 0, -6, -12).If(false);
        product = Icon($"{step.Product}", 92).Centered();
        closed = Column(0, Icon("lock", 32).Centered(), waitsFor).If(false);
        var name = Plain(step.Name, Theme.Heading).Sized(28).Middle().High(42);
        picture = Overlay(product, chip, doubleSpeed.WithMargin(-14, -4, 0, 0)).Wide(112).High(112).On(Theme.Well);
        figures = Column(3, made.If(false), used.If(false), closed).CenteredVertically().If(false);
        Fill(this, Column(3, name, body.Centered())).On(Theme.Card);
        Padding = new(15, 12, 12, 24);
        TakeForm(Broad);
    }

    public void TakeForm(Vector2 size)
    {
        if (Width == size.X) return;
        this.Wide(size.X).High(size.Y);
        figures.Wide(size == Slim ? 140 : 165);
        body.Children.Clear();
        body.Children.Add(size == Slim ? Column(15, picture.Centered(), figures.Centered()) : Row(12, picture, figures));
    }

    public ChainStep Step { get; }
    public bool IsOpen => shown?.IsOpen == true;
    /// <summary>Whether somebody here takes what comes in.</summary>
    public bool IsBusy => shown is { IsOpen: true, HasOrcs: true };

    /// <param name="facts">None for a stage of another world.</param>
    public void Show(ChainFacts? facts)
    {
        if (facts == shown) return;
        shown = facts;
        if (facts == null) return;
        IsSolid = true;
        figures.IsVisible = true;
        doubleSpeed.IsVisible = facts.HasDoubleSpeed;
        chip.IsVisible = facts.IsOpen;
        made.IsVisible = facts.IsOpen;
        used.IsVisible = facts.IsOpen;
        closed.IsVisible = !facts.IsOpen;
        product.Opacity = facts.IsOpen ? 1 : 0.5f;
        waitsFor.Text = facts.WaitsFor;
        stock.Text = $"x{Utility.MoneyToString(facts.Stock)}";
        made.Text = $"<color={(facts.HasDoubleSpeed ? Theme.DoubledRate : GameDefine.TEXT_GREEN)}>+{facts.Made:F1}</color> / min";
        used.Text = $"<color={Theme.UsedUp}>{facts.Used:-0.0;-0.0;0.0}</color> / min";
        made.Opacity = facts.Made > 0 ? 1 : Idle;
        used.Opacity = facts.Used > 0 ? 1 : Idle;
    }
}
