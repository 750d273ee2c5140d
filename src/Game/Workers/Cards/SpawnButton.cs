namespace Qel.Workers;

/// <summary>Buys an orc, and shows at which level it comes and how far it is to the next one.</summary>
sealed class SpawnButton : Button
{
    readonly BaseActionBar bar;
    readonly Image picture = new(null);
    readonly Label level = Line("", Theme.Small), full = Line("MAXED", Theme.ButtonText);
    readonly Meter progress = new(height: 42, Theme.GoldProgress);
    readonly PriceTag price;
    int shown, left = -1;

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
        if (shown != bar.SpawnLevel)
        {
            if (shown > 0 && bar.SpawnLevel > shown) bar.TellOfSpawnLevel();
            shown = bar.SpawnLevel;
            picture.Picture = OrcPictures.Of(bar.SpawnLevel);
            level.Text = $"Lv {bar.SpawnLevel}";
        }
        if (left != bar.OrcsToNextLevel)
        {
            left = bar.OrcsToNextLevel;
            progress.Show(bar.SpawnProgress, 1, left > 0 ? $"{left} to Lv {bar.SpawnLevel + 1}" : "");
        }
        price.Price = bar.GetSpawnPrice();
        price.IsVisible = bar.FirstEmptySlot != null;
        full.IsVisible = !price.IsVisible;
        base.UpdateSelf(seconds);
    }
}
