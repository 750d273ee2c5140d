namespace Art.Building;

/// <summary>Round solids: pots, bellies, logs and ropes.</summary>
public static class Rounds
{
    extension(MeshBuilder mesh)
    {
        /// <summary>A shape as a potter turns it, from the foot upwards. Its top is closed.</summary>
        public void Pot(Vector3 foot, int sides, Color color, params ReadOnlySpan<(float Radius, float Height)> outline)
        {
            for (int i = 1; i < outline.Length; i++)
            {
                var (low, high) = (outline[i - 1], outline[i]);
                bool isLast = i == outline.Length - 1;
                mesh.Prism(foot + Turns.Up(low.Height), low.Radius, high.Radius, high.Height - low.Height, sides, color, hasTop: isLast);
            }
        }

        /// <summary>An even ball, rounder than a blob.</summary>
        public void Ball(Vector3 center, Vector3 radius, Color color, int sides = 8)
        {
            int bands = sides / 2 + 1;
            for (int band = 0; band < bands; band++)
                for (int side = 0; side < sides; side++)
                {
                    if (band > 0) mesh.Triangle(At(band, side), At(band, side + 1), At(band + 1, side + 1), color);
                    if (band < bands - 1) mesh.Triangle(At(band, side), At(band + 1, side + 1), At(band + 1, side), color);
                }

            Vector3 At(int band, int side)
            {
                var (girth, depth) = MathF.SinCos(band * MathF.PI / bands);
                var (x, z) = MathF.SinCos((side + 0.5f) * MathF.Tau / sides);
                return center + radius * new Vector3(x * girth, -depth, z * girth);
            }
        }

        /// <summary>A cylinder that lies along X, closed at both ends.</summary>
        public void Roller(Vector3 center, float radius, float length, Color color, int sides = 7)
        {
            foreach (int side in Sides.Both)
                mesh.Put(center, half => half.Prism(Vector3.Zero, radius, radius, length / 2, sides, color), lean: side * MathF.PI / 2);
        }

        /// <summary>A bar that runs through several points: pipes, tails, handles.</summary>
        public void Bend(float thickness, Color color, params ReadOnlySpan<Vector3> points)
        {
            for (int i = 1; i < points.Length; i++)
            {
                var overlap = Vector3.Normalize(points[i] - points[i - 1]) * thickness * 0.3f;
                mesh.Beam(points[i - 1] - overlap, points[i] + overlap, thickness, color.Shade(i % 2 == 0 ? 1.05f : 1));
            }
        }

        /// <summary>Adds a thing several times in a circle, each looking outwards.</summary>
        public void Around(Vector3 center, float radius, int count, Action<MeshBuilder, int> build)
        {
            foreach (int i in Enumerable.Range(0, count))
            {
                float turn = (i + 0.5f) * MathF.Tau / count;
                mesh.Put(center + new Vector3(MathF.Sin(turn), 0, MathF.Cos(turn)) * radius, thing => build(thing, i), yaw: turn);
            }
        }
    }
}

/// <summary>The two sides of a thing, for what comes in pairs.</summary>
public static class Sides
{
    public static ReadOnlySpan<int> Both => [-1, 1];
}
