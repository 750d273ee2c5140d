/*
 * Decorates the rock on both sides of a mine shaft with stones, ore and lost objects. Strew walks
 * through 96 numbered spots from top to bottom, and remainders of the number decide the side and
 * the kind of find. The private methods each model one lost object round its own origin, and Strew
 * reaches them only through the table of delegates.
 */
using static Art.Mine.Shaft;

namespace Art.Mine;

/// <summary>What lies in the rock beside the shaft, for those who have a wide window: stones, crystals, and things that somebody has lost.</summary>
static class Finds
{
    const float Spread = 16;
    /// <summary>
    /// The order decides which object lies where, and a longer list changes the choice in all
    /// areas.
    /// </summary>
    static readonly Action<MeshBuilder>[] lost = [Bone, Snail, Boot, Mushrooms, Fish, Pieces.Crate];

    public static void Strew(MeshBuilder mesh, int area)
    {
        var seam = Ores.All[area];
        for (int number = 0; number < 96; number++)
        {
            // The two calls never ask for the same pair of numbers, so distance and tilt are not
            // tied to each other.
            float aside = Make.Scatter(number, area + 1) * Spread, turn = Make.Scatter(area + 7, number) * 2 - 1;
            // Even numbers go left of the lift, odd ones beyond the stope. The depth grows evenly
            // from 0.7 and stops a little over 0.5 short of AreaHeight.
            var at = new Vector3(number % 2 == 0 ? LiftLeft - 0.7f - aside : StopeEnd + 0.6f + aside, -0.7f - (AreaHeight - 1.2f) * number / 96, Front + 0.15f);
            // The first case that fits wins, so 91, which divides by both 13 and 7, is a lost
            // object and not a cluster. Adding the area makes each one start the list at another
            // object.
            if (number % 13 == 0) mesh.Put(at, lost[(number / 13 + area) % lost.Length], lean: turn * 0.6f, size: 1.15f);
            else if (number % 7 <= area / 2) mesh.Put(at, cluster => seam.Cluster(cluster, number % 3 == 0 ? seam.Accent : seam.Ore), lean: turn, pitch: 0.3f);
            else if (number % 5 == 0) mesh.Put(at, seam.Piece, lean: turn, size: 0.8f);
            else mesh.Blob(at with { Z = Front }, new Vector3(0.34f, 0.22f, 0.2f) * (1 + 0.6f * turn), seam.Rock.Shade(turn > 0 ? 0.78f : 1.15f), 0.2f);
        }
    }

    static void Bone(MeshBuilder mesh)
    {
        mesh.Beam(new(-0.4f, 0, 0), new(0.4f, 0, 0), 0.14f, Cream);
        foreach (int end in Sides.Both)
            foreach (int knob in Sides.Both) mesh.Ball(new(end * 0.43f, knob * 0.09f, 0), new(0.12f), Cream, 6);
    }

    static void Snail(MeshBuilder mesh)
    {
        for (int coil = 0; coil < 16; coil++)
        {
            // SinCos returns the sine first, hence y before x. The 16 balls make about one and a
            // half turns while they grow and move outwards.
            var (y, x) = MathF.SinCos(coil * 0.62f);
            mesh.Ball(new Vector3(x, y, 0) * (0.05f + coil * 0.023f), new(0.06f + coil * 0.008f), Paper.Shade(coil % 2 == 0 ? 0.95f : 0.8f), 6);
        }
    }

    static void Boot(MeshBuilder mesh)
    {
        mesh.Box(default, new(0.7f, 0.08f, 0.3f), Ink);
        mesh.Box(new(0, 0.08f, 0), new(0.66f, 0.22f, 0.28f), Red, 0.9f);
        mesh.Box(new(-0.16f, 0.25f, 0), new(0.3f, 0.45f, 0.28f), Red, 1.15f);
    }

    static void Mushrooms(MeshBuilder mesh)
    {
        foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(-0.25f, 0.7f), (0.1f, 1), (0.4f, 0.5f)])
        {
            mesh.Prism(new(x, 0, 0), 0.07f, 0.05f, 0.45f * size, 5, Cream);
            mesh.Pot(new(x, 0.4f * size, 0), 7, Pink, (0.3f * size, 0), (0.22f * size, 0.15f * size), (0.05f, 0.22f * size));
        }
    }

    static void Fish(MeshBuilder mesh)
    {
        mesh.Beam(new(-0.5f, 0, 0), new(0.4f, 0, 0), 0.05f, Cream);
        mesh.Nugget(new(0.45f, 0, 0), new(0.24f, 0.2f, 0.08f), Cream);
        mesh.Nugget(new(-0.55f, 0, 0), new(0.1f, 0.22f, 0.05f), Cream);
        // Each rib is 0.06 shorter and starts 0.03 higher than the last, which keeps them all
        // centred on the spine.
        for (int rib = 0; rib < 4; rib++) mesh.Box(new(0.14f - rib * 0.15f, -0.2f + rib * 0.03f, 0), new(0.05f, 0.4f - rib * 0.06f, 0.05f), Cream);
    }
}
