using Qel.Data;

namespace Qel.Production;

/// <summary>
/// What the player wants to know of a place when he looks over the map: its name and level, what it makes out of what, and how
/// many work there.
/// </summary>
sealed class QuickInfo : WorldSign
{
    readonly Func<StageFacts> read;
    readonly Label level = Line("", Theme.Body).Sized(24).CenteredVertically();
    readonly Label stock = Line("", Theme.Heading).Sized(28).CenteredVertically();
    readonly Label orcs = Line("", Theme.Heading).Sized(28).CenteredVertically();
    readonly Columns inputs = new() { Gap = 3 };
    readonly ResourceType[] products;
    readonly bool hasGlance;
    bool isStale = true;

    public QuickInfo(Func<Vector3> place, Func<StageFacts> read) : base(place)
    {
        this.read = read;
        Kind = SignKind.Call;
        var facts = read();
        hasGlance = facts.Glance != null;
        products = [facts.Product, .. facts.Inputs.Select(input => input.Type)];
        foreach (var input in facts.Inputs) inputs.Children.Add(Icon($"{input.Type}", 42));
        var name = Row(12, Plain(facts.Glance?.Name ?? facts.Name, Theme.Heading).Sized(26).CenteredVertically(), level).Centered();
        var line = new Columns { Gap = 18, AlignX = Align.Center };
        if (facts.Glance != null) line.Children.Add(stock);
        else if (facts.Product != ResourceType.None)
            line.Children.Add(Row(6, inputs, Icon("next", 24).If(facts.Inputs.Length > 0), Icon($"{facts.Product}", 48), stock));
        line.Children.Add(Row(6, Icon("orc", 42), orcs).If(facts.Glance == null || facts.Product != ResourceType.None));
        Fill(this, Column(2, name, line).On(Theme.Bubble, 18, 9));
    }

    /// <summary>Something here has changed.</summary>
    public void MarkStale() => isStale = true;

    /// <summary>There is more of a product, or less.</summary>
    public void MarkStale(ResourceType product) => isStale |= hasGlance || Array.IndexOf(products, product) >= 0;

    /// <summary>Comes only while it can be seen.</summary>
    protected override void UpdateSelf(float seconds)
    {
        if (isStale) Refresh(read());
        base.UpdateSelf(seconds);
    }

    void Refresh(StageFacts facts)
    {
        isStale = false;
        level.Text = facts.Level > 0 ? $"Lv. {facts.Level}" : "Unemployed Worker(s)";
        stock.Text = facts.Glance?.Text ?? Utility.MoneyToString(facts.Stored);
        int count = facts.Workers.Length;
        var color = count == 0 ? GameDefine.TEXT_RED : count >= facts.Places ? GameDefine.GRAY : GameDefine.TEXT_GREEN;
        orcs.Text = $"{GameDefine.GetStringWithColor($"{count}", color)}/{facts.Places}";
        for (int i = 0; i < facts.Inputs.Length; i++) inputs.Children[i].Opacity = facts.Inputs[i].Stock > 0 ? 1 : 0.4f;
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        StageInput wheat = new(ResourceType.Wheat, "Wheat Field", 12, 18), syrup = new(ResourceType.Syrup, "Sticky Kettle", 0, 0);
        var mill = new StageFacts("Grumbling Mill", ResourceType.Flour, IsOpen: true, 3) { Workers = [3, 2], Places = 4, Stored = 28, Inputs = [wheat] };
        yield return new("Quick info", "", stand =>
        {
            StageFacts[] places =
            [
                mill, mill with { Name = "Wheat Field", Product = ResourceType.Wheat, Inputs = [], Workers = [], Stored = 0 },
                mill with { Name = "Orc Village", Product = ResourceType.None, Level = 0, Inputs = [], Places = 5 },
                mill with
                {
                    Name = "Flip Deck", Product = ResourceType.Pancake, Level = 10,
                    Inputs = [wheat with { Type = ResourceType.Flour }, syrup], Stored = 1_234_567,
                },
                mill with { Name = "The Considerably Grumbling Mill of Old Dusty Olm", Inputs = [syrup, wheat, syrup] },
            ];
            var signs = new SignLayer(stand.Camera);
            stand.Layers.Hud.Children.Add(signs);
            foreach (var (number, facts) in places.Index()) signs.Children.Add(new QuickInfo(() => new(0, 0, number * 6 - 12), () => facts));
        });
    }
}
