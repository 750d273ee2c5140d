/*
 * Draws a trader's boat for a given number of cabins. The cabins are counted from the bow at +Z,
 * with mast and helm behind them, and their places come from LengthOf, so that hull and cargo stay
 * in step. Draw takes the hull from a cache, where it is built on first use. DrawCargo and
 * DrawWake need the same place and number of cabins as Draw.
 */
using System.Collections.Concurrent;

namespace Art.Village;

/// <summary>The traders' boats, as long as their row of open cabins. They look along Z and float with the water at height 0.</summary>
public static class Barges
{
    const float Size = 1.25f, Deck = 0.45f, BetweenCabins = 0.95f, Stern = 1.5f;
    const int MostShown = 9, Ripples = 7;
    static readonly Color[] paints = [Red, Blue, Teal, Purple];
    static readonly ConcurrentDictionary<(int Cabins, int Paint), Mesh> hulls = [];
    /// <summary>
    /// Static fields are set in the order of the text, so this has to stay below paints.
    /// </summary>
    static readonly Mesh[] sails = [.. paints.Select(SailOf)];

    public static float LengthOf(int cabins) => cabins * BetweenCabins + Stern + 0.9f;

    /// <summary>Where the trader stands.</summary>
    public static Vector3 Helm(int cabins) => new(0, Deck + 0.3f, 0.7f - LengthOf(cabins) / 2);

    /// <summary>Where the product of a number lies in a cabin. Those beyond the heap's top lie there, too.</summary>
    public static Vector3 PlaceOf(int cabins, int cabin, int number)
    {
        // Eight products fill two layers of four, and number 8 crowns them in the middle, 0.22 + 2
        // * 0.32 = 0.86 over the cabin's floor. Number 5 lies on the second layer, at x 0.22, z
        // -0.18 and height 0.54.
        number = Math.Min(number, MostShown - 1);
        var spot = number == MostShown - 1 ? default : new Vector3(number % 2 * 0.44f - 0.22f, 0, number / 2 % 2 * 0.36f - 0.18f);
        return Floor(cabins, cabin) + spot + Vector3.UnitY * (0.22f + number / 4 * 0.32f);
    }

    /// <param name="canvas">How far the sail is set, from 0 to 1.</param>
    public static void Draw(View view, in Matrix4x4 place, int cabins, int paint, float canvas)
    {
        // Paints count from 0 and wrap round: 5 becomes 1. Wrapping before the lookup lets equal
        // colours share a hull.
        paint %= paints.Length;
        var hull = hulls.GetOrAdd((cabins, paint), key => HullOf(key.Cabins, paints[key.Paint]));
        view.Draw(hull, place);
        // A furled sail keeps a tenth of its height and 0.3 of its length. Scale and swing come
        // before the move to the mast, since they work about the sail's own origin.
        var hoisted = Matrix4x4.CreateScale(1, 0.1f + 0.9f * canvas, 0.3f + 0.7f * canvas);
        var swung = Matrix4x4.CreateRotationY(canvas * (0.2f + 0.08f * MathF.Sin(view.Time * 2)));
        view.Draw(sails[paint], hoisted * swung * Matrix4x4.CreateTranslation(Mast(cabins) + Vector3.UnitY * 1.7f) * place);
    }

    public static void DrawCargo(View view, in Matrix4x4 place, int cabins, int cabin, Mesh ware, int count)
    {
        for (int i = 0; i < Math.Min(count, MostShown); i++)
            view.Draw(ware, Matrix4x4.CreateRotationY(1.57f + 0.4f * MathF.Sin(i * 5)) * Matrix4x4.CreateTranslation(PlaceOf(cabins, cabin, i)) * place);
    }

    /// <summary>The white water behind one that moves.</summary>
    public static void DrawWake(View view, in Matrix4x4 place, int cabins, float strength)
    {
        for (int i = 0; i < Ripples; i++)
        {
            // The ages are a seventh apart. Each pair runs from the bow to 0.8 lengths behind the
            // middle, drifts out from 0.5 to 1.8, and has faded to nothing by the time it jumps
            // back to the start.
            float age = (view.Time + i / (float)Ripples) % 1;
            foreach (int side in Sides.Both)
            {
                var at = new Vector3(side * (0.5f + 1.3f * age), 0, LengthOf(cabins) * (0.5f - 1.3f * age));
                var onWater = Vector3.Transform(at, place) with { Y = 0.12f };
                view.Scenery.Puffs.Add(new(onWater, 0.45f * (1 + age), White, strength * 0.8f * (1 - age), hardness: 0.7f, isFlat: true));
            }
        }
    }

    static Vector3 Floor(int cabins, int cabin) => new(0, Deck, LengthOf(cabins) / 2 - 1.15f - cabin * BetweenCabins);
    static Vector3 Mast(int cabins) => new(0, Deck, Stern - 0.1f - LengthOf(cabins) / 2);

    static Mesh HullOf(int cabins, Color paint) => Make.Mesh(mesh =>
    {
        // Put enlarges by Size, so the length is divided by it first.
        mesh.Put(Vector3.Zero, hull => Boats.Hull(hull, 1.75f, LengthOf(cabins) / Size, paint), size: Size);
        mesh.Box(Helm(cabins) with { Y = Deck }, new(1.7f, 0.3f, 1.2f), paint);
        mesh.Beam(Mast(cabins), Mast(cabins) + Vector3.UnitY * 4.4f, 0.17f, DarkWood);
        mesh.Put(Mast(cabins) + Vector3.UnitY * 4.15f, flag => Pieces.Flag(flag, Yellow), yaw: MathF.PI / 2);
        for (int cabin = 0; cabin < cabins; cabin++) mesh.Put(Floor(cabins, cabin), Cabin, yaw: 0.06f * MathF.Sin(cabin * 4));
    });

    static void Cabin(MeshBuilder mesh)
    {
        mesh.Box(Vector3.Zero, new(1, 0.2f, 0.8f), DarkWood);
        foreach (int side in Sides.Both)
        {
            mesh.Box(new(side * 0.52f, 0, 0), new(0.09f, 0.4f, 0.88f), Cream);
            mesh.Box(new(0, 0, side * 0.4f), new(1.04f, 0.38f, 0.08f), Paper);
        }
    }

    /// <summary>A sail that stands fore and aft, so that the player sees it from the side.</summary>
    static Mesh SailOf(Color stripe) => Make.Mesh(mesh =>
    {
        mesh.Beam(new(0, 0, -0.2f), new(0, 0, 3.1f), 0.13f, DarkWood);
        for (int i = 0; i < 5; i++)
        {
            // The strips shrink from 2.9 to 0.9 towards the top. Adding half the length to the
            // position keeps their edges at the mast in line at 0.1.
            float length = 2.9f - i * 0.5f;
            mesh.Box(new(0.12f * MathF.Sin(i * 0.8f), 0.06f + i * 0.47f, 0.1f + length / 2), new(0.14f, 0.48f, length), i % 2 == 0 ? Cream : stripe, 0.9f);
        }
    });
}
