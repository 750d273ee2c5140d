/*
 * Describes the mount and the machines that Fighter draws under or before a figure: a model of
 * several parts, a seat, and movements for going and attacking. Fighter.DrawVehicle runs the first
 * by the stride and the second by the progress of the attack, and hides the load once that passes
 * 0.4. The movements address parts by number, so the order in which a model lists its parts is
 * binding. The static movements stand above the vehicles that take them, as fields are set in the
 * order of the text.
 */
using static Art.Building.Turns;

namespace Art.Battle;

/// <summary>What is ridden or pushed into battle. They look along Z.</summary>
static class Vehicles
{
    /// <summary>
    /// These are positions in the list of parts: the body comes first, then the pairs of legs or
    /// wheels, then the arm. Piggy ends at Back, for the rolling pin Arm is the pin itself, and
    /// Loaf exists only on catapults.
    /// </summary>
    const int Whole = 0, Front = 1, Back = 2, Arm = 3, Loaf = 4;
    static readonly Color skin = 0xFFA9B8;

    static readonly Movement rolling = new() { { Front, Round(Vector3.UnitX) }, { Back, Round(Vector3.UnitX) } };

    /// <summary>
    /// The arm dips back, whips up between 0.33 and 0.4, bounces once and sinks slowly. The cart
    /// jolts only after the throw, at 0.43.
    /// </summary>
    static readonly Movement throwing = new()
    {
        { Arm, new(0, default), new(0.33f, Pitch(-0.25f)), new(0.4f, Pitch(1.5f)), new(0.45f, Pitch(1.25f)), new(0.5f, Pitch(1.45f)), new(1, default) },
        { Whole, new(0, default), new(0.38f, default), new(0.43f, Pitch(0.2f), Up(0.2f)), new(0.52f, default), new(1, default) },
    };

    /// <summary>
    /// Front and back legs swing in opposite directions while the body rocks. Without HasWheels the
    /// gait is weighted by the pace, so a standing pig keeps still.
    /// </summary>
    public static readonly Vehicle Piggy = new(
        Make.Model(Pig, (new(0, 0.36f, 0.36f), Trotters), (new(0, 0.36f, -0.4f), Trotters)),
        new(0, 0.62f, -0.15f),
        new()
        {
            { Whole, new(0, Pitch(0.12f)), new(0.5f, Pitch(-0.14f), Up(0.22f)), new(1, Pitch(0.12f)) },
            { Front, Sway(Pitch(-0.8f)) }, { Back, Sway(Pitch(0.8f)) },
        },
        new() { { Whole, new(0, default), new(0.28f, Pitch(-0.45f), Up(0.25f)), new(0.42f, Pitch(0.12f), Ahead(0.5f)), new(1, default) } });

    public static readonly Vehicle OrcCatapult = Catapult(Red), ToyCatapult = Catapult(Blue);

    /// <summary>The ram of people who bake for themselves.</summary>
    public static readonly Vehicle RollingPin = new(
        Make.Model(mesh => Cart(mesh, Blue), (new(0, 0.36f, 0.6f), Wheels), (new(0, 0.36f, -0.45f), Wheels), (new(0, 1, 0), Pin)),
        new(0, 0, -1.35f),
        rolling,
        new() { { Arm, new(0, default), new(0.3f, default, Ahead(-0.6f)), new(0.4f, default, Ahead(1.1f)), new(1, default) } })
    {
        // Makes the rolling apply in full even at rest. The wheels still stop with the fighter,
        // because the stride comes from the distance walked.
        HasWheels = true,
    };

    static Vehicle Catapult(Color paint)
    {
        var model = Make.Model(
            mesh => Cart(mesh, paint), (new(0, 0.36f, 0.6f), Wheels), (new(0, 0.36f, -0.45f), Wheels), (new(0, 0.62f, 0.3f), Spoon));
        // As a child of the arm the loaf swings along with the spoon. Its underside is at 0.78 -
        // 0.15 = 0.63, inside the bowl that reaches from 0.48 to 0.72. It must be added last to
        // get the number that Loaf states.
        var loaf = new Part(Shots.Loaf, new(0, 0.78f, -1), Parent: Arm);
        return new(model with { Parts = [.. model.Parts, loaf] }, new(0.5f, 0, -1.3f), rolling, throwing) { HasWheels = true, Load = Loaf };
    }

    static void Pig(MeshBuilder mesh)
    {
        mesh.Rim = 0.036f;
        mesh.Box(new(0, 0.26f, -0.05f), new(0.8f, 0.62f, 1.25f), skin, 0.88f);
        mesh.Box(new(0, 0.38f, 0.72f), new(0.66f, 0.58f, 0.42f), skin.Shade(1.05f), 0.9f);
        mesh.Rim = 0;
        mesh.Box(new(0, 0.44f, 0.98f), new(0.34f, 0.24f, 0.14f), Pink.Shade(0.92f));
        mesh.Box(new(0, 0.45f, -0.12f), new(0.84f, 0.46f, 0.66f), Red, 0.9f);
        mesh.Nugget(new(0, 0.8f, -0.72f), new(0.09f, 0.14f, 0.12f), Pink);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            mesh.Patch(new(side * 0.19f, 0.78f, 0.925f), 0.09f, 0.12f, Ink);
            mesh.Prism(new(side * 0.26f, 0.92f, 0.68f), 0.14f, 0, 0.26f, 4, Pink);
        }
    }

    /// <summary>
    /// The pivot is 0.36 above the ground, so the feet begin at -0.36. Both legs of a pair are one
    /// part and swing together.
    /// </summary>
    static void Trotters(MeshBuilder mesh)
    {
        foreach (float x in (ReadOnlySpan<float>)[-0.25f, 0.25f]) mesh.Box(new(x, -0.36f, 0), new(0.22f, 0.38f, 0.22f), skin.Shade(0.88f), hasTop: false);
    }

    static void Cart(MeshBuilder mesh, Color paint)
    {
        mesh.Rim = 0.036f;
        mesh.Box(new(0, 0.3f, 0.05f), new(1.1f, 0.24f, 1.8f), LightWood);
        foreach (float x in (ReadOnlySpan<float>)[-0.48f, 0.48f]) mesh.Box(new(x, 0.5f, 0.5f), new(0.18f, 1, 0.3f), Wood);
        mesh.Box(new(0, 1.4f, 0.5f), new(1.3f, 0.26f, 0.3f), paint);
    }

    static void Wheels(MeshBuilder mesh)
    {
        // The lean lays each prism on its side with its upper end outwards, so the yellow hub
        // shows on both sides of the cart.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            mesh.Put(new(side * 0.56f, 0, 0), wheel =>
            {
                wheel.Prism(Vector3.Zero, 0.38f, 0.38f, 0.2f, 7, DarkWood);
                wheel.Prism(new(0, 0.2f, 0), 0.16f, 0.12f, 0.06f, 4, Yellow);
            }, lean: -side * MathF.PI / 2);
    }

    /// <summary>
    /// The origin is the pivot. Pitched by 1.5, the bowl goes from 0.48 high and 1 behind it to
    /// about 1.03 high and 0.41 ahead.
    /// </summary>
    static void Spoon(MeshBuilder mesh)
    {
        mesh.Beam(Vector3.Zero, new(0, 0.5f, -0.9f), 0.17f, Wood);
        mesh.Prism(new(0, 0.48f, -1), 0.22f, 0.44f, 0.24f, 7, Steel);
    }

    static void Pin(MeshBuilder mesh)
    {
        // With its axis at height 1 the pin just fits the frame of Cart: its radius of 0.38 leaves
        // 0.01 to the uprights and 0.02 to the bar above.
        mesh.Wheel(new(0, 0, 0.2f), 0.38f, 1.9f, 8, Dough);
        mesh.Beam(new(0, 0, -1.1f), new(0, 0, 1.6f), 0.22f, Red);
    }
}
