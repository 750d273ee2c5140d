/*
 * Stacks up lists of bricks for the buildings of a battlefield and wraps them in a Brickwork,
 * which draws them and lets them fall. The public methods choose the measures, and Wall, Tower and
 * Lay append pieces to the list they share. The length of that list picks paints and seeds
 * Brickwork.Chance, so the order of the calls affects the look and which pieces drop early. A
 * piece whose Holds is 0 stays until the whole is gone, and one with a higher value is knocked off
 * sooner.
 */
namespace Art.Battle;

/// <summary>How forts, gates, barriers and towers are stacked up.</summary>
public static class Forts
{
    /// <summary>
    /// Four courses make up the height of the fort, so one is 3.3 / 4 = 0.825. Doorway is the width
    /// of one door leaf, half of the opening.
    /// </summary>
    const float Block = 1.5f, Course = Lane.FortHeight / 4, Doorway = 1.5f;
    static readonly Color[] fences = [LightWood, Cream, Wood, Steel, Copper, Gold];

    static readonly Mesh flag = Make.Mesh(mesh =>
    {
        mesh.Beam(new(0, -0.5f, 0), new(0, 0.5f, 0), 0.06f, DarkWood);
        mesh.Put(new(0, 0.1f, 0), cloth => Pieces.Flag(cloth, Blue), size: 0.9f);
    });

    /// <summary>A loaf, struck out.</summary>
    static readonly Mesh sign = Make.Mesh(mesh => mesh.Put(Vector3.Zero, board =>
    {
        board.Wheel(Vector3.Zero, 0.5f, 0.08f, 12, Red);
        // Smaller and 0.02 farther forward, so that the red wheel behind it shows as a ring.
        board.Wheel(new(0, 0, 0.02f), 0.4f, 0.08f, 12, White);
        Pieces.Loaf(board, new(0, -0.14f, 0.05f), new(0.62f, 0.3f, 0.12f), Crust, cuts: 3);
        board.Beam(new(-0.3f, -0.3f, 0.12f), new(0.3f, 0.3f, 0.12f), 0.08f, Red);
    }, pitch: -0.3f));

    /// <summary>
    /// One unit in width and height about its middle, as a Brick expects. Wall stretches it to the
    /// size of a leaf.
    /// </summary>
    static readonly Mesh door = Make.Mesh(mesh =>
    {
        mesh.Rim = 0.02f;
        mesh.Box(new(0, -0.5f, 0), new(1), Wood, hasUnderside: true);
        foreach (float y in (ReadOnlySpan<float>)[-0.28f, 0.28f]) mesh.Patch(new(0, y, 0.52f), 1, 0.08f, Iron);
        mesh.Nugget(new(0, 0, 0.6f), new(0.12f, 0.07f, 0.4f), Gold);
    });

    static readonly Mesh coin = Make.Outlined(mesh => mesh.Put(Vector3.Zero, face =>
    {
        face.Wheel(Vector3.Zero, 0.5f, 0.2f, 10, Amber);
        face.Wheel(new(0, 0, 0.03f), 0.36f, 0.2f, 10, Gold);
    }, pitch: -0.5f));

    static readonly Mesh flask = Make.Outlined(mesh =>
    {
        mesh.Blob(new(0, -0.1f, 0), new(0.5f, 0.42f, 0.5f), 0xB56CF5, 0.02f);
        mesh.Prism(new(0, 0.25f, 0), 0.15f, 0.17f, 0.25f, 6, Tin);
        mesh.Prism(new(0, 0.5f, 0), 0.12f, 0.14f, 0.14f, 6, Wood);
    });

    /// <summary>A front with two towers, and behind it a keep that says what they think.</summary>
    public static Brickwork Fort(Material material)
    {
        var bricks = new List<Brick>();
        Wall(bricks, material, z: 1.45f, blocksEachSide: 3);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The wall ends at 1.5 + 3 * 1.5 = 6, and this tower begins at 6.9 - 1.2 = 5.7, so the
            // two overlap.
            Tower(bricks, material, new(side * 6.9f, 0, 1.1f), drums: 5, width: 2.4f);
            Tower(bricks, material, new(side * 4.4f, 0, -2.4f), drums: 5, width: 1.9f);
        }
        for (int course = 3; course < 7; course++)
            for (int i = -1; i <= 1; i++) Lay(bricks, material, new(i * 1.75f, (course + 0.5f) * Course, -1.1f), new(1.75f, Course, 2.2f));
        // The lowest three courses of the keep are one cube, on which the courses laid above rest.
        bricks.Add(new(Material.Cube, new(0, 1.5f * Course, -1.1f), new(5.2f, 3 * Course, 2.2f), material.PaintOf(1)));
        // Without drums only the roof and its flag are added, right on top of course 7.
        Tower(bricks, material, new(0, 7 * Course, -1.2f), drums: 0, width: 3.4f);
        bricks.Add(new(sign, new(0, 4.9f, 0.4f), new(2.3f), White, Holds: 0.2f));
        // With an endless Lies the rubble of the collapse does not shrink away. Pieces knocked off
        // earlier still vanish after their own short time.
        return new(bricks) { Collapse = 0.9f, Lies = float.PositiveInfinity };
    }

    public static Brickwork Gate(Material material)
    {
        var bricks = new List<Brick>();
        Wall(bricks, material, z: 0, blocksEachSide: 4);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) Tower(bricks, material, new(side * 8.2f, 0, 0), drums: 4, width: 2);
        return new(bricks) { Collapse = 0.35f, Lies = 1.9f };
    }

    /// <summary>A fifth of a fence across the lane. The better ones are painted.</summary>
    public static Brickwork Barrier(int level)
    {
        // Level 1 is LightWood and level 6 is Gold. Levels outside that range take the nearest
        // end.
        var paint = fences[Math.Clamp(level - 1, 0, fences.Length - 1)];
        var bricks = new List<Brick>();
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * 0.7f, height = 1.2f + 0.2f * (i % 2);
            // Holds comes to 0, 0.2, 0 and 0.6 for the four posts, so the last one goes below 60%
            // of life and the second below 20%, while the others stand to the end. Lean runs
            // -0.06, 0, 0.06, -0.06.
            bricks.Add(new(Material.Cube, new(x, height / 2, 0.15f), new(0.48f, height, 0.24f), paint, Holds: i % 2 * 0.2f * i, Lean: 0.06f * (i % 3 - 1)));
        }
        // The rail is 2.8 long, a fifth of the lane's width of 14.
        bricks.Add(new(Material.Cube, new(0, 0.7f, -0.1f), new(2.8f, 0.3f, 0.26f), Blue));
        return new(bricks);
    }

    /// <summary>Where they keep their savings, in plain sight.</summary>
    public static Brickwork Treasury(Material material, bool isGold)
    {
        var bricks = new List<Brick>();
        for (int i = 0; i < 3; i++)
            bricks.Add(new(material.Drum, new(0, 0.35f + i * 0.7f, 0), new(1.9f - i * 0.15f, 0.7f, 1.9f - i * 0.15f), material.PaintOf(i)));
        bricks.Add(new(isGold ? coin : flask, new(0, 2.8f, 0), new(1.5f), White));
        // The small ones stand on an arc round the big one, at angles from -1.8 to 1.8. Their
        // thresholds are 0.2, 0.42, 0.64 and 0.86, so the savings dwindle from the last to the
        // first as life is lost.
        for (int i = 0; i < 4; i++)
            bricks.Add(new(isGold ? coin : flask, new(0.8f * MathF.Sin(i * 1.2f - 1.8f), 2.3f, 0.8f * MathF.Cos(i * 1.2f - 1.8f)), new(0.6f),
                White, 0.2f + i * 0.22f));
        return new(bricks);
    }

    static void Wall(List<Brick> bricks, Material material, float z, int blocksEachSide)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (int i = 0; i < blocksEachSide; i++)
            {
                // The middles of the blocks lie at 2.25, 3.75, 5.25 and so on, counted from the
                // middle of the doorway.
                float x = side * (Doorway + (i + 0.5f) * Block);
                for (int course = 0; course < 4; course++)
                    Lay(bricks, material, new(x + side * (course % 2) * 0.2f, (course + 0.5f) * Course, z), new(Block, Course, Block));
                if (i != 1) Lay(bricks, material, new(x, Lane.FortHeight + 0.3f, z + 0.3f), new(0.8f, 0.6f, 0.8f), isLoose: true); // the second is a guard's
            }
            // The leaf at negative X drops below 12% of life, and the other one hangs on until the
            // collapse.
            bricks.Add(new(door, new(side * Doorway / 2, 1.5f * Course, z + 0.4f), new(Doorway, 3 * Course, 0.3f), White, Holds: side < 0 ? 0.12f : 0));
            // Course 3 is odd, so its blocks are shifted out by 0.2. The lintel halves are longer
            // by as much, to meet them at 1.7.
            Lay(bricks, material, new(side * (Doorway + 0.2f) / 2, 3.5f * Course, z), new(Doorway + 0.2f, Course, Block), isLoose: true);
        }
    }

    /// <summary>
    /// Loose pieces get a threshold between 0.3 and 0.98. Both paint and threshold come from the
    /// count before the piece is added.
    /// </summary>
    static void Lay(List<Brick> bricks, Material material, Vector3 middle, Vector3 size, bool isLoose = false) =>
        bricks.Add(new(material.Block, middle, size, material.PaintOf(bricks.Count * 3), isLoose ? 0.3f + 0.68f * Brickwork.Chance(bricks.Count, 0) : 0));

    static void Tower(List<Brick> bricks, Material material, Vector3 foot, int drums, float width)
    {
        const float drum = 0.95f;
        // Drawn once, so that roof and flag depend on each other: the flag's threshold is 0.25
        // higher and it goes first. The drums have none and stay until the collapse.
        float holds = 0.15f + 0.5f * Brickwork.Chance(bricks.Count, 0), top = drums * drum, roof = width * 0.8f;
        for (int i = 0; i < drums; i++)
            bricks.Add(new(material.Drum, foot + Turns.Up((i + 0.5f) * drum), new(width, drum, width), material.PaintOf(bricks.Count)));
        bricks.Add(new(Material.Cone, foot + Turns.Up(top + roof / 2), new(width * 1.25f, roof, width * 1.25f), material.Roof, holds));
        // With five drums and a width of 2.4, the top is 4.75 and the roof 1.92, so the flag's
        // middle is at 7.17. Its pole is 1.4 long and reaches 0.2 into the tip of the cone.
        bricks.Add(new(flag, foot + Turns.Up(top + roof + 0.5f), new(1.4f), White, holds + 0.25f));
    }
}
