namespace Qel.Workers;

/// <summary>Buys an orc, and shows at which level it comes and how far it is to the next one.</summary>
sealed class SpawnButton : Button
{
    readonly BaseActionBar bar;
    readonly Image picture = new(null);
    readonly Label level = Line("", Theme.Small), full = Line("MAXED", Theme.ButtonText);
    readonly ProgressBar progress = new(Theme.GoldProgress) { Height = 20, Padding = new(4), Background = Theme.Track with { Radius = 10 } };
    readonly PriceTag price;
    int shown;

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
        Fill(this, picture.WithMargin(20, -44, 20, 62), level.At(Align.Start, Align.Start), foot).Wide(194).On(Theme.Green with { Radius = 36 }, 12, 12);
    }

    protected override void UpdateSelf(float seconds)
    {
        if (shown != bar.SpawnLevel)
        {
            if (shown > 0 && bar.SpawnLevel > shown) bar.TellOfSpawnLevel();
            shown = bar.SpawnLevel;
            picture.Picture = OrcPictures.Of(bar.SpawnLevel);
            level.Text = $"Lv {bar.SpawnLevel}";
        }
        progress.Value = bar.SpawnProgress;
        price.Price = bar.GetSpawnPrice();
        price.IsVisible = bar.FirstEmptySlot != null;
        full.IsVisible = !price.IsVisible;
        base.UpdateSelf(seconds);
    }
}
