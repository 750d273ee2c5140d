using Engine.Geometry;

namespace Qel.Progression;

/// <summary>A reward for every level, and a second one for those who have paid. It asks how each stands whenever it is refreshed.</summary>
sealed class RewardTrack : Rows
{
    const float RowHeight = 196, LineWidth = 130, GrowthTime = 2;
    static readonly BoxStyle
        reachedLine = new(0, 0xFFC93C, 0xFFC93C), openLine = new(0, 0x2B1A35, 0x2B1A35),
        gold = Theme.Legendary with { Shadow = 0, Top = 0xFFF2B8, Bottom = 0xFFDB80 };
    readonly Func<TrackPlace, (Reward Reward, CellState State)> look;
    readonly List<(TrackPlace Place, RewardCell Cell)> cells = [];
    readonly List<(Element Line, Element Filling, Element Badge)> levels = [];
    readonly ScrollView scroll;
    int? wanted;
    float drawn = float.NaN;
    Tween? growth;

    /// <param name="pressed">Told of every press on a cell, whatever its state.</param>
    /// <param name="badgeOf">What stands on the line at a level; by default its number, counted from 1.</param>
    public RewardTrack(int count, Func<TrackPlace, (Reward, CellState)> look, Action<TrackPlace, RewardCell> pressed, Func<int, Element>? badgeOf = null)
    {
        this.look = look;
        scroll = new(Column(0, [.. Enumerable.Range(0, count).Select(Step)])) { Bar = Theme.ScrollBar };
        Fill(this, Row(LineWidth, Side("Free", "ribbon_green"), Side("Premium", "ribbon_gold")), scroll.Growing());

        static Element Side(string name, string ribbon) => Overlay(Ornaments.Ribbon(name, ribbon, 380)).Growing();

        Element Step(int level)
        {
            var filling = new Element { Background = reachedLine, AlignY = Align.Start };
            var line = Overlay(filling).Wide(24).On(openLine).Centered();
            var badge = Overlay(badgeOf?.Invoke(level) ?? NumberOf(level + 1)).Wide(105).High(105).At(Align.Center, Align.Center).On(Theme.Badge);
            levels.Add((line, filling, badge));
            return Row(0, Cell(new(level, false), Theme.Inset), Overlay(line, badge).Wide(LineWidth), Cell(new(level, true), gold)).High(RowHeight);
        }

        Element Cell(TrackPlace place, BoxStyle box)
        {
            var cell = new RewardCell(146).WithId(IdOf(place));
            cell.Clicked = () => pressed(place, cell);
            cells.Add((place, cell));
            return Overlay(cell).On(box).Growing().WithMargin(0, 7);
        }
    }

    public static string IdOf(TrackPlace place) => $"{(place.IsVip ? "Premium" : "Free")}{place.Level}";
    public static Element NumberOf(int level) => Plain($"{level}", Theme.Level).Middle().WithMargin(0, 0, 0, 9);

    /// <param name="reached">How many levels are, and what share of the way to the next.</param>
    public void Refresh(float reached)
    {
        foreach (var (place, cell) in cells)
        {
            var (reward, state) = look(place);
            cell.Show(reward, state);
        }
        growth?.Kill();
        if (reached > drawn) Play(growth = new NumberTween(() => drawn, DrawLine, reached, GrowthTime));
        else DrawLine(reached);
    }

    void DrawLine(float reached)
    {
        drawn = reached;
        for (int level = 0; level < levels.Count; level++)
        {
            var (_, filling, badge) = levels[level];
            // A row holds the second half of the way to its badge, and the first half of the way on.
            filling.Height = RowHeight * (reached >= levels.Count ? 1 : Math.Clamp(reached - level - 0.5f, 0, 1));
            badge.Grey = level + 1 <= reached ? 0 : 1;
        }
    }

    public void ScrollToIndex(int level) => wanted = Math.Clamp(level, 0, levels.Count - 1);

    /// <summary>Where a level lies is known only after the layout.</summary>
    protected override void ArrangeContent(Rect room)
    {
        base.ArrangeContent(room);
        if (wanted is { } level) scroll.Reveal(levels[level].Line);
        wanted = null;
    }
}
