namespace Art.Figures;

/// <summary>The letters that rise from whoever sleeps, one after the other, each larger than the last.</summary>
public static class Snoring
{
    const int Letters = 3;
    const float Seconds = 3.6f;

    static readonly Mesh letter = Make.Mesh(mesh =>
    {
        mesh.Beam(new(-0.16f, 0.36f, 0), new(0.16f, 0.36f, 0), 0.09f, White);
        mesh.Beam(new(0.14f, 0.34f, 0), new(-0.14f, 0.04f, 0), 0.08f, White);
        mesh.Beam(new(-0.16f, 0, 0), new(0.16f, 0, 0), 0.09f, White);
    });

    /// <param name="head">The place from where the letters rise.</param>
    public static void Draw(View view, Vector3 head)
    {
        for (int i = 0; i < Letters; i++)
        {
            float age = (view.Time / Seconds + head.X * 0.3f + i / (float)Letters) % 1, size = MathF.Min(1, (1 - age) * 5) * (0.3f + 0.45f * age);
            var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromYawPitchRoll(0, -0.6f, 0.25f * MathF.Sin(age * 7));
            place.Translation = head + new Vector3(0.25f + 0.3f * age + 0.1f * MathF.Sin(age * 6), 0.2f + 1.6f * age, 0);
            view.Draw(letter, place);
        }
    }
}
