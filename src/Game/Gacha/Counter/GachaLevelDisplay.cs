namespace Qel.Gacha;

/// <summary>The level of the player's chests, and a bar of the cards towards the next.</summary>
sealed class GachaLevelDisplay : Columns
{
    readonly Func<ChestLevel> read;
    readonly Label number = Number("").Sized(38).Middle();
    readonly Meter meter = new(54, Theme.GoldProgress);
    ChestLevel shown;

    public GachaLevelDisplay(Func<ChestLevel> read)
    {
        this.read = read;
        Gap = 15;
        var badge = Overlay(number).On(Theme.Badge with { Radius = 42 }).Wide(84).High(84);
        Fill(this, Line("Chest level", Theme.Sign).Sized(32).CenteredVertically(), badge, meter.Growing());
    }

    protected override void UpdateSelf(float seconds)
    {
        if (read() is var now && now != shown)
        {
            shown = now;
            number.Text = $"{now.Level}";
            meter.Show(now.Xp, now.IsTop ? 0 : now.Needed, now.IsTop ? "MAX" : $"{now.Xp}/{now.Needed}");
        }
        base.UpdateSelf(seconds);
    }
}
