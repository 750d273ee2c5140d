using Engine.Geometry;

namespace Qel.Battle;

/// <summary>
/// The islands with the course dotted from each to the next: from south to north in a high window, from west to east in a wide one.
/// </summary>
sealed class SeaChart : Element
{
    const float Breadth = 1030, IslandHeight = 420, WayNorth = 370, WayEast = 500, Rim = 40;
    readonly BattleIsland[] islands;

    public SeaChart(BattleIsland[] islands)
    {
        this.islands = islands;
        Fill(this, [.. islands.Reverse()]); // the nearer ones in front
        LeadsEast = false;
    }

    public bool LeadsEast
    {
        get;
        set
        {
            field = value;
            foreach (var island in islands) island.TakeSide(value);
        }
    }

    protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
    {
        var cell = LeadsEast ? new(WayEast, room.Y - 2 * Rim) : new Vector2(Breadth, IslandHeight);
        foreach (var island in islands) island.Measure(cell, ruler);
        return LeadsEast ? new(islands.Length * WayEast + 2 * Rim, room.Y) : new(Breadth, (islands.Length - 1) * WayNorth + IslandHeight + 2 * Rim);
    }

    protected override void ArrangeContent(Rect room)
    {
        for (int i = 0; i < islands.Length; i++)
            islands[i].Arrange(LeadsEast
                ? new(room.X + Rim + i * WayEast, room.Y + Rim, WayEast, room.Height - 2 * Rim)
                : new(room.Center.X - Breadth / 2, room.Bottom - Rim - IslandHeight - i * WayNorth, Breadth, IslandHeight));
    }

    protected override void DrawSelf(ICanvas canvas)
    {
        var down = new Vector2(0, 70);
        for (int i = 1; i < islands.Length; i++)
            SeaRoute.Draw(canvas, islands[i - 1].Shore.Area.Center + down, islands[i].Shore.Area.Center + down, islands[i].HasUnlocked, parts: 14, bare: 3);
        base.DrawSelf(canvas);
    }
}
