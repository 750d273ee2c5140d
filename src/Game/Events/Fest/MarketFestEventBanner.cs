/*
 * Shows a fest's product and remaining seconds on a button, comparing the record with what was
 * last drawn in each UpdateSelf.
 */
using Qel.Data;

namespace Qel.Events;

/// <summary>The product of a fest, and its time running out.</summary>
sealed class MarketFestEventBanner : Button
{
    readonly Func<MarketFestData> read;
    readonly MarketFestConfig config;
    readonly Image icon = new(null) { Width = 76, Height = 76, AlignY = Align.Center };
    readonly Meter time = new(38, Theme.GoldProgress);
    (ResourceType Product, int Seconds) shown;

    public MarketFestEventBanner(Func<MarketFestData> read, MarketFestConfig config)
    {
        this.read = read;
        this.config = config;
        Fill(this, Row(12, icon, Column(6, Number($"Market Fest x{config.Multiplier}"), time).CenteredVertically().Growing())).On(Theme.Rare, 15, 14);
    }

    protected override void UpdateSelf(float seconds)
    {
        var fest = read();
        (ResourceType Product, int Seconds) now = (fest.PromotedProduct, (int)MathF.Ceiling(config.Duration - fest.CurrentProgress));
        // Seconds are rounded up, so 300 - 130.4 shows 170, and the picture and text are set again
        // only when a whole second or the product changes. Once the fest is inactive the last
        // state stays, as CurrentProgress then measures the cooldown.
        if (fest.IsActive && now != shown)
        {
            shown = now;
            icon.Picture = Icons.Get($"{now.Product}");
            time.Show(now.Seconds, config.Duration, Utility.TimeToString(TimeSpan.FromSeconds(now.Seconds)));
        }
        base.UpdateSelf(seconds);
    }
}
