/*
 * Holds the islands of the world map and the layout that strings them together. A WorldMapPin
 * stacks its layers once in the constructor, and Refresh then switches them to match the world;
 * UpdateNotification can also run alone, to renew the badge without building the signs again.
 * IslandChain places the pins it is given and draws a route between neighbours, using IsReached of
 * the later one.
 */
using Engine.Geometry;

namespace Qel.Progression;

/// <summary>An island on the map: in its clouds, for sale, or the player's own.</summary>
sealed class WorldMapPin : Button
{
    public const float Size = 540;
    readonly WorldFacts world;
    readonly WorldDesk desk;
    readonly Element clouds = IslandPicture.Clouds(Size), rays = Ornaments.Rays(Size * 1.3f), plate;
    readonly Element here = Icon("orc", 76).WithMargin(-24, -16, 0, -16);
    readonly Element signs = new() { AlignX = Align.Center, AlignY = Align.End, Margin = new(0, 0, 0, 76) };
    readonly Label name = Number("").Sized(36);
    bool hasNews;

    public WorldMapPin(WorldFacts world, WorldDesk desk, Action selected)
    {
        this.world = world;
        this.desk = desk;
        Clicked = selected;
        here.Beat(0.1f);
        // The badge asks for hasNews through the function, so setting the field is enough to show
        // or hide it.
        plate = Overlay(Row(8, here, name).WithMargin(28, 10), new Badge(() => hasNews ? 1 : 0, hasNumber: false)).At(Align.Center, Align.End);
        Fill(this.WithId(IdOf(world.Id)), rays, new IslandPicture(world).WithMargin(-30, 0), clouds, signs, plate);
    }

    public bool IsReached => !world.IsHidden;

    public static string IdOf(int world) => $"World{world}";

    public void UpdateNotification() => hasNews = desk.HasUnlockNoti(world) || desk.HasRewardNoti(world);

    Rows StarsAndRibbon() => Column(0, Ornaments.Ribbon("Can be rebuilt", "ribbon_purple", 400).If(world.CanPrestige), PrestigeStars.Of(world, 60).Centered());

    public void Refresh(bool isSelected)
    {
        name.Text = world.IsHidden ? WorldFacts.Unknown : $"{world.Id + 1}. {world.Name}";
        plate.Background = isSelected ? Theme.Gold : Theme.Pill;
        clouds.IsVisible = world.IsHidden;
        rays.IsVisible = world.IsForSale;
        here.IsVisible = world.IsHere;
        UpdateNotification();
        // Cleared first, or each refresh would add another sign. At most one is then chosen:
        // hidden goes before for sale, and that before the stars; other islands have none.
        signs.Children.Clear();
        if (world.IsHidden) signs.Children.Add(Icon("lock", 84));
        else if (world.IsForSale) signs.Children.Add(Ornaments.Ribbon("For sale", "ribbon", 400));
        else if (world.ShowsStars) signs.Children.Add(StarsAndRibbon());
    }
}

/// <summary>The islands in a zigzag, eastward where there is room and else northward, with the course dotted from each to the next.</summary>
sealed class IslandChain(WorldMapPin[] pins) : Element
{
    /// <summary>In a wide window all lie in two rows, and are smaller if it is low.</summary>
    const float Step = 430, Rim = 24, WideFrom = 2000, LeastSize = 430, RowsTake = 1.8f;

    /// <summary>
    /// The base call is made for its effect on the children, and its size is dropped. A narrow
    /// window needs height for each pin, for six of them 48 + 540 + 5 * 430 = 2738, while a wide
    /// one needs 48 + 774 = 822 for any number.
    /// </summary>
    protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
    {
        base.MeasureContent(room, ruler);
        return new(room.X, 2 * Rim + (room.X > WideFrom ? LeastSize * RowsTake : WorldMapPin.Size + Step * (pins.Length - 1)));
    }

    protected override void ArrangeContent(Rect room)
    {
        bool isWide = room.Width > WideFrom;
        // In a wide window the size follows the height: 900 gives 852 / 1.8, about 473. The limits
        // keep it between 430 and 540.
        float size = isWide ? Math.Clamp((room.Height - 2 * Rim) / RowsTake, LeastSize, WorldMapPin.Size) : WorldMapPin.Size;
        // The room left for the upper left corners once a whole pin and both rims are taken off,
        // so shares from 0 to 1 keep a pin inside.
        var free = room.Size - new Vector2(size + 2 * Rim);
        for (int i = 0; i < pins.Length; i++)
        {
            // The maximum avoids a division by zero for a single pin. The course starts at the
            // bottom: in a narrow window three pins get the shares (0, 1), (1, 0.5) and (0, 0),
            // and in a wide one (0, 1), (0.5, 0) and (1, 1).
            float along = i / MathF.Max(1, pins.Length - 1), aside = i % 2;
            var share = isWide ? new Vector2(along, 1 - aside) : new Vector2(aside, 1 - along);
            pins[i].Arrange(new(room.X + Rim + share.X * free.X, room.Y + Rim + share.Y * free.Y, size, size));
        }
    }

    protected override void DrawSelf(ICanvas canvas)
    {
        // Starts at the second pin, since each route comes from the pin before it.
        for (int i = 1; i < pins.Length; i++)
            SeaRoute.Draw(canvas, pins[i - 1].Area.Center, pins[i].Area.Center, pins[i].IsReached, parts: 12);
        base.DrawSelf(canvas);
    }
}
