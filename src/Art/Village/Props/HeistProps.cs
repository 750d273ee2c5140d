/*
 * Draws a portal for thieves and the chest they leave, from meshes and plumes that are built once.
 * DrawPortal spins the hole, DrawChest turns the lid about its hinge, and both draw a plume at the
 * translation of the place they are given.
 */
namespace Art.Village;

/// <summary>What thieves come through, and what they leave behind.</summary>
public static class HeistProps
{
    const float Radius = 1.3f;
    static readonly Vector3 hinge = new(0, 0.6f, -0.45f);

    static readonly Plume whirl =
        new(0xE67AFF) { Count = 14, Radius = 0.14f, Growth = 0.5f, Way = new(0, 2.4f, 0), Spread = 1, Seconds = 0.9f, Opacity = 1.5f };
    static readonly Plume glitter =
        new(Lamp) { Radius = 0.1f, Growth = 0.5f, Way = new(0, 2, 0), Spread = 0.8f, Seconds = 1.6f, Opacity = 1.5f, Hardness = 0.6f };

    static readonly Mesh hole = Make.Mesh(mesh =>
    {
        // Each smaller disc reaches 0.02 higher than the one round it, or it would be hidden
        // inside.
        mesh.Prism(Vector3.Zero, Radius, Radius, 0.08f, 14, Purple);
        mesh.Prism(Vector3.Zero, Radius * 0.8f, Radius * 0.8f, 0.1f, 14, Plum);
        mesh.Prism(Vector3.Zero, Radius * 0.5f, Radius * 0.5f, 0.12f, 14, 0x24142C);
        mesh.Around(Vector3.UnitY * 0.1f, Radius, 7, (spark, _) => spark.Nugget(Vector3.Zero, new(0.3f, 0.1f, 0.12f), Pink));
    });

    static readonly Mesh box = Make.Outlined(mesh =>
    {
        mesh.Box(Vector3.Zero, new(1.3f, 0.6f, 0.9f), Plum, 1.05f);
        foreach (int side in Sides.Both) mesh.Box(new(side * 0.45f, -0.01f, 0), new(0.16f, 0.62f, 0.98f), Gold);
        mesh.Blob(new(0, 0.58f, 0), new(0.55f, 0.2f, 0.36f), Yellow);
    });

    static readonly Mesh lid = Make.Outlined(mesh =>
    {
        // The lid reaches forward from its hinge at z 0, so its centre is at 0.45. It needs an
        // underside because that shows when it opens.
        mesh.Box(new(0, 0, 0.45f), new(1.4f, 0.36f, 0.98f), Purple, 0.85f, hasUnderside: true);
        foreach (int side in Sides.Both) mesh.Box(new(side * 0.45f, 0, 0.45f), new(0.18f, 0.4f, 1.04f), Gold, 0.86f);
        mesh.Box(new(0, -0.16f, 0.96f), new(0.28f, 0.36f, 0.1f), Gold);
    });

    public static void DrawPortal(View view, in Matrix4x4 place)
    {
        view.Draw(hole, Matrix4x4.CreateRotationY(view.Time * 5) * place);
        whirl.Draw(view, place.Translation);
    }

    /// <param name="open">How far the lid is open, from 0 to 1.</param>
    public static void DrawChest(View view, in Matrix4x4 place, float open)
    {
        view.Draw(box, place);
        // Fully open is -1.9 radians, about 109 degrees. The turn has to come before the move to
        // the hinge.
        view.Draw(lid, Matrix4x4.CreateRotationX(-1.9f * open) * Matrix4x4.CreateTranslation(hinge) * place);
        glitter.Draw(view, place.Translation);
    }
}
