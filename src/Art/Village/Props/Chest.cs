/*
 * Draws a treasure chest as two outlined meshes, a box and a lid. One chest for each kind is built
 * in advance and found by name with Of, which throws for a name that is not in the table. The lid
 * is modelled with its origin on the hinge, at the upper back edge of the box, so Draw only has to
 * turn it and move it there.
 */
namespace Art.Village;

/// <summary>A chest in the colours of its picture, with a lid that opens.</summary>
public sealed class Chest
{
    const float Width = 2, Depth = 1.3f, Height = 0.9f, Bulge = 0.62f;
    const int Staves = 6;
    static readonly Vector3 hinge = new(0, Height, -Depth / 2);
    static readonly Dictionary<string, Chest> all = new()
    {
        ["Normal"] = new(0xC47A3E, Gold, Ink),
        ["Advance"] = new(0x4FA8E8, Steel, Ink),
        ["Premium"] = new(0xA066F0, Gold, Pink),
        ["Expert"] = new(0xEE5A3C, 0xFFDC70, 0x58D0F0),
        ["Monk"] = new(Teal, Pearl, Gold),
    };

    readonly Mesh box, lid;

    Chest(Color wood, Color metal, Color jewel)
    {
        box = Make.Outlined(mesh => Box(mesh, wood, metal, jewel), 0.035f);
        lid = Make.Outlined(mesh => Lid(mesh, wood.Shade(1.1f), metal), 0.035f);
    }

    /// <param name="set">The kind of chest, as the tables call it.</param>
    public static Chest Of(string set) => all[set];

    /// <param name="open">How far the lid is open, from 0 to 1; a little more when it flies back.</param>
    public void Draw(View view, Matrix4x4 place, float open)
    {
        view.Draw(box, place);
        // The turn comes first, while the hinge is still the origin. Its minus sign lifts the
        // front: fully open is -1.75 radians, about 100 degrees, so the lid leans back past
        // upright.
        view.Draw(lid, Matrix4x4.CreateRotationX(-1.75f * open) * Matrix4x4.CreateTranslation(hinge) * place);
    }

    static void Box(MeshBuilder mesh, Color wood, Color metal, Color jewel)
    {
        for (int plank = 0; plank < 3; plank++)
            mesh.Box(new(0, plank * Height / 3, 0), new(Width, Height / 3, Depth), wood.Shade(0.84f + 0.08f * plank), hasTop: false);
        mesh.Box(default, new(Width + 0.12f, 0.14f, Depth + 0.12f), metal.Shade(0.85f));
        mesh.Box(new(0, Height - 0.14f, 0), new(Width + 0.12f, 0.14f, Depth + 0.12f), metal);
        // At 0.91 it lies just above the rim at 0.9, and the closed lid covers it.
        mesh.Tile(new(0, Height + 0.01f, 0), Width - 0.2f, Depth - 0.2f, 0xFFF6C0); // the light within
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            mesh.Box(new(side * 0.62f, 0, 0), new(0.24f, Height - 0.02f, Depth + 0.08f), metal, hasTop: false);
            mesh.Nugget(new(side * 0.62f, 0.45f, Depth / 2 + 0.05f), new(0.07f), metal.Shade(0.7f));
        }
        mesh.Box(new(0, 0.38f, Depth / 2 + 0.06f), new(0.48f, 0.5f, 0.14f), metal.Shade(1.08f));
        mesh.Nugget(new(0, 0.63f, Depth / 2 + 0.14f), new(0.13f, 0.16f, 0.08f), jewel);
    }

    /// <summary>Builds a lid, whose origin is the hinge.</summary>
    static void Lid(MeshBuilder mesh, Color wood, Color metal)
    {
        Vault(mesh, 0, Width, 1, wood);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) Vault(mesh, side * 0.62f, 0.24f, 1.08f, metal);
        // An open lid shows its lower side, so this and the panel below need undersides.
        mesh.Box(new(0, 0, Depth / 2), new(Width + 0.12f, 0.12f, Depth + 0.12f), metal, hasUnderside: true);
        mesh.Box(new(0, -0.01f, Depth / 2), new(Width - 0.2f, 0.05f, Depth - 0.2f), wood.Shade(0.6f), hasUnderside: true);
    }

    static void Vault(MeshBuilder mesh, float x, float width, float size, Color color)
    {
        float left = x - width / 2, right = x + width / 2;
        for (int i = 0; i < Staves; i++)
        {
            mesh.Quad(At(left, i), At(right, i), At(right, i + 1), At(left, i + 1), color.Shade(i % 2 == 0 ? 1 : 0.93f));
            // The ends are fans round a point at the lid's base. Left and right take their corners
            // in opposite order, so that both face outwards.
            mesh.Triangle(new(right, 0.1f, Depth / 2), At(right, i + 1), At(right, i), color.Shade(0.9f));
            mesh.Triangle(new(left, 0.1f, Depth / 2), At(left, i), At(left, i + 1), color.Shade(0.9f));
        }

        Vector3 At(float side, int stave)
        {
            // The half circle runs from the front to the hinge: at size 1, stave 0 is at height
            // 0.1 and z 1.3, stave 3 at 0.72 and 0.65, stave 6 at 0.1 and 0. A size of 1.08 makes
            // the metal bands stand out from the wood.
            var (up, ahead) = MathF.SinCos(stave * MathF.PI / Staves);
            return new(side, 0.1f + up * Bulge * size, (1 + ahead * size) * Depth / 2);
        }
    }
}
