using Art.Figures;
using Art.Village;

namespace Art.Fair;

/// <summary>Draws the traders who come to an event: a merchant with a camel, or a pirate on his ship. Both head east.</summary>
public static class Traders
{
    public const int Coats = Guests.Coats;
    const int Neck = 1, FirstLeg = 2;
    const float ShipSize = 1.35f, ChestSize = 0.7f;
    static readonly Color fur = 0xE2A862;
    static readonly Color[] blankets = [Red, Teal, Purple, Blue];
    static readonly Model?[] camels = new Model?[Coats];
    static readonly Matrix4x4 east = Matrix4x4.CreateRotationY(MathF.PI / 2);
    static readonly Mesh carpet = Make.Mesh(Carpet);
    static readonly Movement chewing = new() { { Neck, Turns.Sway(new(0.08f, 0.22f, 0)) } };
    static readonly Movement walking = new()
    {
        { 0, Turns.Sway(Turns.Roll(0.04f)) },
        { Neck, Turns.Sway(Turns.Pitch(0.12f)) },
        { FirstLeg, Turns.Sway(Turns.Pitch(0.45f)) },
        { FirstLeg + 1, Turns.Sway(Turns.Pitch(-0.45f)) },
        { FirstLeg + 2, Turns.Sway(Turns.Pitch(-0.45f)) },
        { FirstLeg + 3, Turns.Sway(Turns.Pitch(0.45f)) },
    };

    /// <summary>Where what is thrown lands.</summary>
    public static Vector3 Load(bool isShip) => PlaceOfWare(isShip, 1);

    public static Vector3 PlaceOfWare(bool isShip, int number) =>
        (isShip ? new Vector3(-0.4f, 0.65f, 0.5f) : new(-1, 0.1f, 1.35f)) + new Vector3(number % 3 * 0.5f, number / 6 * 0.36f, number / 3 % 2 * 0.42f);

    /// <param name="mood">The merchant's movement, and how far it is.</param>
    public static void Draw(View view, in Matrix4x4 place, bool isShip, int coat, bool isMoving, Movement mood, float share)
    {
        if (isShip) view.Draw(Boats.Trader, Matrix4x4.CreateScale(ShipSize) * east * place, Boats.Float, view.Time / 3 % 1);
        else view.Draw(camels[coat] ??= Camel(blankets[coat]), east * place, isMoving ? walking : chewing, view.Time / (isMoving ? 0.8f : 4) % 1);
        if (!isShip && !isMoving) view.Draw(carpet, Matrix4x4.CreateTranslation(-0.5f, 0, 1.6f) * place);
        var beside = Matrix4x4.CreateTranslation(isShip ? new(1.9f, 0.75f, 0.5f) : new(2.3f, 0, 1));
        view.Draw(Guests.Of(isShip ? Stature.Medium : Stature.Long, coat), (isMoving ? east * beside : beside) * place, mood, share);
    }

    /// <summary>Draws the trader's chest of money. It travels on top, and is thrown down and opened for a deal.</summary>
    /// <param name="thrown">How far it has been thrown, from 0 to 1. From 1 to 2 the lid opens.</param>
    public static void DrawChest(View view, in Matrix4x4 place, bool isShip, float thrown)
    {
        var (packed, unpacked) = isShip ? (new Vector3(-1.6f, 2.45f, 0), new Vector3(1.15f, 0.7f, 0.8f)) : (Turns.Up(2.15f), new(1.2f, 0, 1.7f));
        float flown = MathF.Min(thrown, 1);
        var at = Vector3.Lerp(packed, unpacked, flown) + Turns.Up(6 * flown * (1 - flown));
        HeistProps.DrawChest(view, Matrix4x4.CreateScale(ChestSize) * Matrix4x4.CreateTranslation(at) * place, MathF.Max(0, thrown - 1));
    }

    /// <summary>Where the merchant lays out what he is sold. It leaves the middle free.</summary>
    static void Carpet(MeshBuilder mesh)
    {
        Color[] stripes = [Gold, Red, Cream, Teal, Red, Red, Red, Teal, Cream, Red, Gold];
        const float Width = 0.22f, Depth = 1.5f;
        foreach (var (number, color) in stripes.Index())
        {
            float x = (number - (stripes.Length - 1) / 2f) * Width;
            mesh.Box(new(x, 0.02f, 0), new(Width, 0.05f, Depth), color);
            foreach (int side in Sides.Both) mesh.Box(new(x, 0.02f, side * (Depth / 2 + 0.07f)), new(0.09f, 0.03f, 0.14f), Cream);
        }
        foreach (int side in Sides.Both)
            for (int i = -1; i <= 1; i++)
                mesh.Put(new(side * 0.66f, 0.08f, i * 0.48f), diamond => diamond.Tile(Vector3.Zero, 0.18f, 0.18f, Gold), yaw: MathF.PI / 4);
        mesh.Put(new(-1.55f, 0, -0.45f), jar => jar.Pot(Vector3.Zero, 7, Blue, (0.14f, 0), (0.27f, 0.2f), (0.12f, 0.5f), (0.18f, 0.6f)));
        mesh.Put(new(-1.6f, 0, 0.1f), jar => jar.Pot(Vector3.Zero, 7, Orange, (0.12f, 0), (0.2f, 0.16f), (0.1f, 0.34f), (0.14f, 0.4f)));
    }

    static Model Camel(Color blanket) => Make.Model(
        mesh => Trunk(mesh, blanket),
        (new(0, 1.4f, 0.9f), mesh => Head(mesh, blanket)),
        (new(-0.32f, 1.1f, 0.65f), Leg), (new(0.32f, 1.1f, 0.65f), Leg), (new(-0.32f, 1.1f, -0.7f), Leg), (new(0.32f, 1.1f, -0.7f), Leg));

    static void Trunk(MeshBuilder mesh, Color blanket)
    {
        mesh.Ball(Turns.Up(1.4f), new(0.62f, 0.55f, 1.2f), fur);
        mesh.Box(Turns.Up(1.15f), new(1.34f, 0.8f, 1.1f), blanket, 0.7f);
        mesh.Box(Turns.Up(1.08f), new(1.38f, 0.1f, 1.16f), Gold);
        foreach (int side in Sides.Both)
        {
            mesh.Ball(new(0, 1.95f, side * 0.48f), new(0.36f, 0.45f, 0.36f), fur.Shade(0.88f));
            mesh.Put(new(side * 0.72f, 1.1f, -0.1f), sack => Pieces.Sack(sack, Paper), size: 0.8f);
        }
        mesh.Beam(new(0, 1.5f, -1.15f), new(0, 0.9f, -1.4f), 0.1f, Brown);
    }

    static void Head(MeshBuilder mesh, Color blanket)
    {
        mesh.Bend(0.38f, fur, Vector3.Zero, new(0, 0.15f, 0.55f), new(0, 1, 0.75f));
        mesh.Put(new(0, 1.15f, 0.8f), head =>
        {
            head.Ball(Vector3.Zero, new(0.36f, 0.32f, 0.4f), fur);
            head.Ball(new(0, -0.1f, 0.42f), new(0.27f, 0.2f, 0.3f), Dough);
            Faces.Eyes(head, new(0, 0.14f, 0.3f), 0.36f, 0.11f, lids: fur.Shade(0.8f));
            head.Prism(Turns.Up(0.28f), 0.2f, 0.15f, 0.28f, 6, blanket);
        }, yaw: -0.6f);
    }

    static void Leg(MeshBuilder mesh)
    {
        mesh.Box(Turns.Up(-1), new(0.18f, 1.1f, 0.2f), fur.Shade(0.92f), 1.5f);
        mesh.Box(new(0, -1.1f, 0.04f), new(0.3f, 0.16f, 0.36f), Brown);
    }
}
