namespace Qel.Events;

/// <summary>A step of a track: the free reward, the points that it takes on a line that fills, and the pass's reward.</summary>
sealed class TrackRow : Columns
{
    const float RowHeight = 190, CellSize = 145;
    static readonly BoxStyle
        fullLine = new(0, 0xFFC93C, 0xFFC93C), emptyLine = new(0, 0x2B1A35, 0x2B1A35),
        golden = Theme.Legendary with { Shadow = 0, Top = 0xFFF2B8, Bottom = 0xFFDB80 };
    readonly EventTrack track;
    readonly int step;
    readonly RewardCell free, premium;
    readonly Element mark, filling = new() { Background = fullLine, AlignY = Align.Start };

    /// <param name="pressed">Told of the cell, and whether it is the pass's.</param>
    public TrackRow(TimedEvent kind, int step, EventRewardCells cells, Action<RewardCell, bool> pressed)
    {
        track = new(kind);
        this.step = step;
        Height = RowHeight;
        free = new(cells.OfTrack(track.RewardOf(step, isVip: false)), CellSize, () => pressed(free!, false));
        premium = new(cells.OfTrack(track.RewardOf(step, isVip: true)), CellSize, () => pressed(premium!, true));
        var points = Number(Utility.MoneyToString(kind.Steps[step].PointRequired)).Middle();
        mark = Column(0, Icon(kind.Skin.PointIcon, 54).Centered(), points).Wide(130).On(Theme.Badge with { Radius = 36 }, 6, 10);
        var line = Overlay(filling).Wide(24).On(emptyLine).Centered();
        Fill(this,
            Overlay(free.WithId(IdOf(step, isVip: false))).On(Theme.Inset).Growing().WithMargin(0, 9),
            Overlay(line, mark.Centered().CenteredVertically()).Wide(170),
            Overlay(premium.WithId(IdOf(step, isVip: true))).On(golden).Growing().WithMargin(0, 9));
    }

    public static string IdOf(int step, bool isVip) => $"{(isVip ? "PremiumStep" : "FreeStep")}{step}";

    public void Refresh()
    {
        // A row holds the second half of the way to its step, and the first half of the way on.
        float onward = step + 1 < track.Count ? MathF.Min(0.5f, track.ProgressTo(step + 1)) : track.IsReached(step) ? 0.5f : 0;
        filling.Height = RowHeight * (MathF.Max(0, track.ProgressTo(step) - 0.5f) + onward);
        mark.Grey = track.IsReached(step) ? 0 : 1;
        free.Show(free.Reward, StateOf(isVip: false));
        premium.Show(premium.Reward, StateOf(isVip: true));
    }

    CellState StateOf(bool isVip) =>
        track.IsClaimed(step, isVip) ? CellState.Claimed : track.CanClaim(step, isVip) ? CellState.Waiting : CellState.Locked;
}
