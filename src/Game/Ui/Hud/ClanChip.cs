using Qel.Data;

namespace Qel.Ui;

/// <summary>The island by name, how far it is built, and how many orcs live there.</summary>
sealed class ClanChip : Columns
{
    readonly UserData userData;
    readonly HUDView hud;
    readonly int mostPoints;
    readonly ProgressBar progress = new(Theme.Progress) { Height = 30, Padding = new(5), AlignY = Align.Center, Background = Theme.Track };
    readonly Label percent = Small("").Middle().CenteredVertically();
    readonly Element map;
    int shown = -1;

    public ClanChip(UserData userData, WorldConfig worlds, HUDView hud, Func<int> clanSize)
    {
        this.userData = userData;
        this.hud = hud;
        mostPoints = worlds.GetMaxProgressPoint(userData.CurrentWorld);
        map = Overlay(progress, percent).Wide(116);
        Gap = 9;
        Fill(this,
            Small(worlds.GetDisplayName(userData.CurrentWorld)),
            map,
            Row(6, Icon("people", 36), new ValueLabel(() => clanSize(), count => $"{count}", Theme.Small)));
        this.On(Theme.Chip with { Radius = 18 });
    }

    protected override void UpdateSelf(float seconds)
    {
        map.IsVisible = userData.CurrentMapType == MapType.Normal && hud.Mode == HudMode.World; // events have a progress of their own
        int points = userData.GetWorldData(userData.CurrentWorld)?.CurrentProgressPoint ?? 0;
        if (map.IsVisible && points != shown) Show(points);
        base.UpdateSelf(seconds);
    }

    void Show(int points)
    {
        shown = points;
        progress.Value = MathF.Min(1, points / (float)mostPoints);
        percent.Text = Utility.PercentReached(progress.Value);
    }
}
