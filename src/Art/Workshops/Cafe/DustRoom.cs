/*
 * Describes a workplace shaped like a house that sneezes: its model for each look, its movements,
 * dust, finished product, intake and crew. Build makes fixed walls with eyes and adds roof, nose
 * and feather duster as moving parts. Their movements share one round of 2.6 seconds, and the
 * sneeze depends on how the times of nose and roof fit together.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A house that is allergic to cocoa. The beans go in whole, and one sneeze does the rest.</summary>
public static class DustRoom
{
    /// <summary>
    /// These follow the order of the parts in Build, which must not be changed alone.
    /// </summary>
    const int Roof = 1, Nose = 2, Duster = 3;
    static readonly Color cocoa = 0x96603C;
    static readonly Plume dust = Aura.Powder(cocoa) with { Way = new(0.1f, -0.2f, 1), Radius = 0.16f };

    /// <summary>
    /// The nose tips back until 0.58 and snaps forward by 0.66; the roof stays put until 0.6, is
    /// thrown up by 0.7 and has landed at 0.9. In seconds, the sneeze starts at about 1.5 and the
    /// roof is highest at about 1.8. Shift the times together, or the roof jumps without a sneeze.
    /// Both start and end at rest, so the round repeats smoothly.
    /// </summary>
    public static readonly Workplace Machine = new("Dust Room", Build, new()
    {
        { Roof, new(0, default), new(0.6f, default), new(0.7f, Roll(0.2f), Up(0.75f)), new(0.9f, default), new(1, default) },
        { Nose, new(0, default), new(0.25f, Pitch(-0.3f)), new(0.35f, Pitch(-0.2f)), new(0.58f, Pitch(-0.7f)), new(0.66f, Pitch(0.3f)), new(1, default) },
        { Duster, Shiver(Roll(0.14f), 6) },
    }, seconds: 2.6f)
    {
        Smoke = _ => (dust, new(0, 0.7f, 1.1f)),
        Finale = ("Cocoa", new(0, 0.8f, 1.2f)),
        Intake = new(Feeding.JumpUpAndThrow, new(0, 1.9f, 0)),
        Crew = _ => [Station.OnStool(KitchenCrafts.GrindingFlour), Station.Left(KitchenCrafts.Screening)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Walls(mesh, look),
        (new(0, 1.85f, -0.2f), mesh => Hat(mesh, look)),
        (new(0, 1.25f, 0.6f), Snout),
        (new(-1.25f, 0.2f, 0.8f), Feathers));

    static void Walls(MeshBuilder mesh, int look)
    {
        Fittings.Floor(mesh, look);
        Fittings.Stool(mesh);
        var wall = look switch { 0 => LightWood, 1 => Plaster, _ => Cream };
        // The walls end at 1.85, the height of the roof's pivot in Build; change one with the
        // other.
        mesh.Box(new(0, 0.1f, -0.15f), new(2.1f, 1.75f, 1.6f), wall, 0.9f);
        // Lies 0.01 above the walls' top, so cocoa is seen when the roof lifts.
        mesh.Tile(new(0, 1.86f, -0.15f), 1.6f, 1.1f, cocoa);
        Faces.Eyes(mesh, new(0, 1.38f, 0.66f), 0.5f, 0.26f, new(0, -0.5f), lids: wall.Shade(0.85f));
        mesh.Pot(new(0, 0.1f, 0.85f), 8, cocoa, (0.6f, 0), (0.25f, 0.25f), (0, 0.32f));
        if (look == 0) return;
        // The posts lean inwards from 1.04 to 0.94 because the walls narrow to 0.9 of their width;
        // upright posts would stand clear of them at the top.
        foreach (int side in Sides.Both) mesh.Beam(new(side * 1.04f, 0.1f, 0.66f), new(side * 0.94f, 1.85f, 0.58f), 0.16f, DarkWood);
        mesh.Put(new(1.05f, 1.2f, 0.2f), hanky => Pieces.Flag(hanky, White), size: 0.8f);
        if (look == 2) mesh.Put(new(-1.3f, 0, -0.2f), sack => Pieces.Sack(sack, cocoa), size: 1.2f);
    }

    static void Hat(MeshBuilder mesh, int look)
    {
        var tiles = look switch { 0 => Straw, 1 => Copper, _ => Teal };
        mesh.OldRoof(default, new(2.35f, 0.95f, 1.6f), tiles, cocoa);
        if (look > 0) Pieces.Chimney(mesh, new(0.6f, 0.4f, -0.1f), 0.6f);
        if (look == 2) mesh.Nugget(new(-0.5f, 1.05f, 0), new(0.18f, 0.3f, 0.18f), Gold);
    }

    static void Snout(MeshBuilder mesh)
    {
        Color sore = 0xF58268;
        // Hangs below and before the pivot at the bridge of the nose, so that a pitch swings the
        // tip.
        mesh.Ball(new(0, -0.3f, 0.3f), new(0.3f, 0.42f, 0.42f), sore);
        foreach (int side in Sides.Both) mesh.Ball(new(side * 0.3f, -0.48f, 0.18f), new(0.21f), sore.Shade(0.9f), 6);
    }

    static void Feathers(MeshBuilder mesh)
    {
        mesh.Beam(default, new(0.4f, 0.45f, 0.1f), 0.08f, DarkWood);
        // The feathers fan out from near the end of the handle, with leans of -0.3, -0.75 and
        // -1.2.
        for (int i = 0; i < 3; i++)
            mesh.Put(new(0.35f, 0.4f, 0.1f), feather => feather.Nugget(Up(0.25f), new(0.12f, 0.32f, 0.1f), Purple), lean: -0.3f - 0.45f * i);
    }
}
