using Art.Looks;

namespace Art.Workshops;

/// <summary>A stalk of the giant's wheat on a machine: white inside, with four strips of husk that come off one by one.</summary>
static class Logs
{
    const float Length = 1.8f, Radius = 0.3f;
    const int Strips = 4;

    public static readonly Plume Dust = Aura.Powder(0xFFF0C8);
    static readonly Mesh core = Make.Mesh(mesh => mesh.Box(Turns.Up(-Radius), new(Length - 0.02f, 2 * Radius, 2 * Radius), White, hasUnderside: true));
    /// <summary>The one on top. It reaches to the left from the origin, so that it shrinks towards the log's right end.</summary>
    static readonly Mesh strip = Make.Mesh(mesh =>
    {
        Vector3 along = new(-Length, 0, 0), front = new(0, Radius, Radius), back = new(0, Radius, -Radius), ridge = Turns.Up(1.45f * Radius);
        mesh.Quad(front + along, front, ridge, ridge + along, Amber);
        mesh.Quad(ridge + along, ridge, back, back + along, Straw);
        mesh.Triangle(front, back, ridge, Crust);
        mesh.Triangle(back + along, front + along, ridge + along, Crust);
    });

    public static void Draw(View view, Vector3 center, in Matrix4x4 machine, Pass pass)
    {
        var log = Matrix4x4.CreateRotationX(float.DegreesToRadians(-pass.Angle)) * Matrix4x4.CreateTranslation(center) * machine;
        view.Draw(core, log);
        for (int side = pass.Step; side < Strips; side++)
        {
            float left = side == pass.Step ? 1 - pass.Cut : 1;
            if (left <= 0) continue;
            var onTop = Matrix4x4.CreateScale(left, 1, 1) * Matrix4x4.CreateTranslation(Length / 2, 0, 0);
            view.Draw(strip, onTop * Matrix4x4.CreateRotationX(-side * MathF.PI / 2) * log);
        }
    }
}
