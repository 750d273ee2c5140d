namespace Art.Mine;

/// <summary>Where things are in the mine, seen from the side: X to the right, Y upwards from the meadow. Ways take time, so the rules use it too.</summary>
public static class Shaft
{
    public const int Areas = 5, Stopes = 3;

    /// <summary>Heights in the mine. An area is a band of rock for its name, and below that its stopes, each a hollow over a slab.</summary>
    public const float Topsoil = 0.5f, Band = 1.3f, Hollow = 2.55f, Slab = 0.5f, AreaHeight = Band + Stopes * (Hollow + Slab);
    public const float Bottom = -Topsoil - Areas * AreaHeight;

    /// <summary>The cut through the rock and the back of the hollows, along Z. Orcs walk half way between.</summary>
    public const float Front = 0.9f, Back = -1;

    public const float LiftLeft = -3.95f, Lift = -3.1f, LiftRight = -2.25f, WheelHeight = 4.15f;
    public const float Cart = -1.5f, CartSide = -0.45f, StopeMiddle = 0.3f, Face = 1.55f, Block = 2.95f, StopeEnd = 4.6f;
    public const float CartHeight = 0.72f, HandHeight = 0.7f, CounterSide = 1;
    public const float Lantern = 0.55f, LanternHeight = 1.95f;

    public static readonly Vector2 Entrance = new(Cart, CartHeight), Counter = new(1.95f, 0.8f);

    public static float TopOf(int area) => -Topsoil - area * AreaHeight;
    public static float FloorOf(int area, int stope) => TopOf(area) + FloorOf(stope);

    /// <summary>The height of a stope's floor, counted from the top of its area and so below 0.</summary>
    public static float FloorOf(int stope) => -Band - stope * (Hollow + Slab) - Hollow;

    /// <summary>Where a customer stands; 0 is the one who is served.</summary>
    public static float QueuePlace(float number) => 2.95f + number * 0.84f;
}
