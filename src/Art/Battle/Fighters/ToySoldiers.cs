/*
 * Builds the wooden figures of the islanders on the same bones as the orcs, so that Fighter can
 * pose them with the same movements and copy the pose to their gear. Of joins one builder to each
 * bone, and only the hat depends on the calling. Fighters.Islander keeps the result for each
 * calling. Rim is a setting of the builder that holds for whatever is added after it, so the order
 * of lines within a part matters.
 */
using Art.Figures;
using static Art.Figures.OrcBones;

namespace Art.Battle;

/// <summary>The islanders: painted wood, red cheeks, and a key in the back. Each calling has a hat that can be told from afar.</summary>
static class ToySoldiers
{
    static readonly Color face = 0xFFD9B5, cheek = 0xFF8F86, coat = 0x3F86E8;

    /// <summary>
    /// The key takes the bone of the cape, and so moves with whatever the movements do to that
    /// bone.
    /// </summary>
    public static Model Of(Calling calling) => Dress(1, Shade(1),
        (Body, Trunk), (Head, Face), (Headgear, mesh => Hat(mesh, calling)), (Cape, Key),
        (LeftArm, mesh => OrcBody.Arm(mesh, White, coat)), (RightArm, mesh => OrcBody.Arm(mesh, White, coat)),
        (LeftLeg, mesh => OrcBody.Leg(mesh, Navy)), (RightLeg, mesh => OrcBody.Leg(mesh, Navy)));

    static void Trunk(MeshBuilder mesh)
    {
        mesh.Box(Vector3.Zero, new(0.62f, 0.48f, 0.46f), coat, 0.9f);
        mesh.Rim = 0;
        // The belt is 0.03 wider and deeper than the trunk, so it stands out by 0.015 all round.
        mesh.Box(new(0, 0.04f, 0), new(0.65f, 0.1f, 0.49f), White, hasTop: false);
        // The taper brings the front in from 0.23 to about 0.217 at this height, so 0.225 lies
        // just before it.
        mesh.Patch(new(0, 0.28f, 0.225f), 0.1f, 0.26f, Gold);
    }

    /// <summary>
    /// The front of the head is at 0.28. Eyes and cheeks lie at 0.285 and the moustache at 0.29, as
    /// flat patches on the surface itself would flicker.
    /// </summary>
    static void Face(MeshBuilder mesh)
    {
        mesh.Box(Vector3.Zero, new(0.7f, 0.62f, 0.56f), face);
        mesh.Rim = 0;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            mesh.Patch(new(side * 0.15f, 0.4f, 0.285f), 0.1f, 0.16f, Ink);
            mesh.Patch(new(side * 0.25f, 0.23f, 0.285f), 0.16f, 0.13f, cheek);
        }
        mesh.Patch(new(0, 0.13f, 0.29f), 0.34f, 0.08f, Brown); // a moustache, which disapproves
    }

    static void Hat(MeshBuilder mesh, Calling calling)
    {
        // The hats sink 0.08 below their bone. Each is wider and deeper at the foot than the head,
        // 0.7 by 0.56, so keep to that for a new one.
        var foot = new Vector3(0, -0.08f, 0.02f);
        switch (calling)
        {
            case Calling.Swordsman:
                mesh.Box(foot, new(0.72f, 0.55f, 0.58f), Navy, 1.1f);
                mesh.Rim = 0;
                // This hat widens upwards, its front going from 0.31 to about 0.339, so the badge
                // needs 0.34 to stay clear.
                mesh.Patch(new(0, 0.16f, 0.34f), 0.22f, 0.22f, Gold);
                mesh.Nugget(new(0, 0.6f, 0.16f), new(0.14f, 0.2f, 0.14f), White);
                break;
            case Calling.Knight: // a saucepan
                mesh.Box(foot, new(0.82f, 0.36f, 0.68f), Steel, 0.85f);
                mesh.Rim = 0;
                mesh.Box(new(0.62f, 0.02f, 0), new(0.5f, 0.08f, 0.14f), Ink);
                mesh.Box(new(0, 0.28f, -0.05f), new(0.14f, 0.34f, 0.4f), coat, 1.5f);
                break;
            case Calling.Archer or Calling.FortDefender: // folded from paper
                mesh.Box(foot, new(1, 0.14f, 0.64f), calling == Calling.Archer ? White : Yellow);
                mesh.Box(new(0, 0.06f, 0.02f), new(0.84f, 0.52f, 0.5f), calling == Calling.Archer ? 0xBFE0FF : Cream, 0.08f);
                break;
            // Catapult and BatteringRam come here, the crews who push a machine.
            default:
                mesh.Box(foot, new(0.76f, 0.22f, 0.62f), coat, 0.8f);
                break;
        }
    }

    static void Key(MeshBuilder mesh)
    {
        mesh.Rim = 0;
        mesh.Box(new(0, -0.22f, -0.14f), new(0.08f, 0.08f, 0.3f), Gold);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) mesh.Nugget(new(side * 0.17f, -0.18f, -0.34f), new(0.17f, 0.05f, 0.15f), Gold);
    }
}
