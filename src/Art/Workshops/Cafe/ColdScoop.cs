/*
 * Describes a workplace shaped like a snowman of ice cream: its model for each look, its
 * movements, its frost, intake and crew. Build makes a fixed tub with the body in it and adds the
 * head and a crank as moving parts. The head shivers while the crank goes round under the feet of
 * a pedalling worker. Higher looks swap colours and add ornaments.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A snowman of three flavours. He is cold.</summary>
public static class ColdScoop
{
    /// <summary>
    /// These follow the order of the parts in Build: the head, then the crank.
    /// </summary>
    const int Head = 1, Pedals = 2;
    static readonly Color mint = 0x9FE8C8, ice = 0x8CC7EE;
    /// <summary>
    /// The negative Y in its way makes the frost sink instead of rise.
    /// </summary>
    static readonly Plume frost = Aura.Powder(0xE4F6FF) with { Way = new(0.3f, -1.2f, 0.4f), Spread = 0.9f, Growth = 0.8f, Seconds = 2.5f };

    public static readonly Workplace Machine = new("Cold Scoop", Build, new()
    {
        { Head, Shiver(Roll(0.07f), 7, Up(0.03f)) },
        { Pedals, Round(Vector3.UnitZ * 2) },
    }, seconds: 1.2f)
    {
        Smoke = _ => (frost, new(0.2f, 3, 0)),
        Intake = new(Feeding.ClimbUpStairs, new(0.2f, 1, 0.2f)),
        Crew = _ => [Station.Upstairs(KitchenCrafts.IceCreamWorking), new(KitchenCrafts.Pedal, new(1.05f, 0.4f, 1.45f), -1.4f)],
    };

    /// <summary>
    /// The head's pivot lies at neck height, within the red scarf, so the shiver tilts it there.
    /// The crank shares its depth of 1.45 with the pedalling worker and the wooden seat post in
    /// Tub; move the three together.
    /// </summary>
    static Model Build(int look) => Make.Model(
        mesh => Tub(mesh, look),
        (new(0.25f, 2.05f, 0), mesh => Face(mesh, look)),
        (new(0.55f, 0.38f, 1.45f), mesh => Fittings.Crank(mesh, ice)));

    static void Tub(MeshBuilder mesh, int look)
    {
        Fittings.Stairs(mesh);
        // Each pair is a radius and a height, from bottom to top: 0.9 at the foot, 1.1 at 0.6. The
        // body is stacked on the same x of 0.25, which the head's pivot repeats.
        mesh.Pot(new(0.25f, -0.1f, 0), 10, look == 0 ? Wood : ice, (0.9f, 0), (1.1f, 0.6f));
        mesh.Prism(new(0.25f, 0.45f, 0), 1.15f, 1.15f, 0.1f, 10, look == 2 ? Gold : Cream);
        mesh.Ball(new(0.25f, 0.85f, 0), new(0.98f, 0.68f, 0.95f), Brown.Shade(1.4f));
        mesh.Ball(new(0.25f, 1.6f, 0), new(0.75f, 0.55f, 0.72f), Pink);
        mesh.Prism(new(0.25f, 1.95f, 0), 0.58f, 0.5f, 0.18f, 8, Red);
        mesh.Beam(new(0.6f, 2.02f, 0.45f), new(0.78f, 1.5f, 0.72f), 0.2f, Red);
        foreach (float y in (float[])[1.35f, 1.65f]) mesh.Nugget(new(0.25f, y, 0.72f), new(0.09f), Brown);
        mesh.Bend(0.12f, Crust, new(0.85f, 1.7f, 0), new(1.3f, 1.9f, 0.1f), new(1.4f, 2.3f, 0.1f));
        mesh.Box(new(1.1f, 0, 1.45f), new(0.3f, 0.5f, 0.25f), DarkWood, 1.3f);
        // Look 0 ends here; what follows belongs to looks 1 and 2 only.
        if (look == 0) return;
        mesh.Nugget(new(1.4f, 2.42f, 0.1f), new(0.2f), Red);
        mesh.Around(new(0.25f, 1.2f, 0), 0.8f, 9, (sprinkle, i) => sprinkle.Box(default, new(0.2f, 0.07f, 0.08f), i % 2 == 0 ? Yellow : mint));
        if (look == 2) Fittings.Bunting(mesh, 2.6f, Pink);
    }

    static void Face(MeshBuilder mesh, int look)
    {
        mesh.Ball(Up(0.42f), new(0.56f, 0.5f, 0.54f), look == 2 ? mint : Cream);
        Faces.Eyes(mesh, new(0, 0.62f, 0.44f), 0.2f, 0.14f);
        // Built as an upright cone, then pitched 1.3 radians, nearly a quarter turn, to point
        // forward, and yawed a little aside.
        mesh.Put(new(0, 0.42f, 0.45f), nose => nose.Prism(default, 0.13f, 0, 0.55f, 6, Crust), pitch: 1.3f, yaw: 0.6f);
        mesh.Box(new(0, 0.16f, 0.44f), new(0.34f, 0.1f, 0.1f), White);
        // Look 0 wears a cherry. The others wear a tilted cone whose radius goes from 0.46 at the
        // brim to 0 at 0.85.
        if (look == 0) mesh.Ball(Up(1), new(0.15f), Red, 6);
        else mesh.Put(new(0.05f, 0.8f, -0.08f), hat => hat.Pot(default, 7, Crust, (0.46f, 0), (0.36f, 0.12f), (0, 0.85f)), lean: -0.3f);
    }
}
