namespace Qel.Workers;

/// <summary>Buys an orc, and shows at which level it comes and how far it is to the next one.</summary>
sealed class SpawnButton : Button
{
    readonly BaseActionBar bar;
    readonly Image picture = new(null);
    readonly Label level = Line("", Theme.Small), full = Line("MAXED", Theme.ButtonText);
    readonly Meter progress = new(height: 42, Theme.GoldProgress);
    readonly PriceTag price;
    (int Level, int Left) shown;

    public SpawnButton(BaseActionBar bar)
    {
        this.bar = bar;
        Clicked = bar.OnSpawnButtonClicked;
        Invites = true;
        Sound = "BuyOrc";
        price = new(bar.Currency, 0, () => bar.Balance);
        var foot = Column(2, progress, Overlay(price, full.Centered())).At(Align.Fill, Align.End);
        this.OnlyIf(() => bar.FirstEmptySlot != null, bar.HowToMakeRoom);
        this.OnlyIf(() => price.CanPay, () => price.Refuse(this));
        Fill(this, picture.WithMargin(20, -58, 20, 76), level.At(Align.Start, Align.Start), foot).Wide(194).On(Theme.Green with { Radius = 36 }, 12, 12);
    }

    protected override void UpdateSelf(float seconds)
    {
        var now = (bar.SpawnLevel, bar.OrcsToNextLevel);
        if (shown != now)
        {
            if (shown.Level > 0 && bar.SpawnLevel > shown.Level) bar.TellOfSpawnLevel();
            shown = now;
            picture.Picture = OrcPictures.Of(shown.Level);
            level.Text = $"Lv {shown.Level}";
            progress.Show(bar.SpawnProgress, 1, shown.Left > 0 ? $"{shown.Left} to Lv {shown.Level + 1}" : "");
        }
        price.Price = bar.GetSpawnPrice();
        price.IsVisible = bar.FirstEmptySlot != null;
        full.IsVisible = !price.IsVisible;
        base.UpdateSelf(seconds);
    }
}
