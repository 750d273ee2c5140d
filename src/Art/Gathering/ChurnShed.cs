using Art.Figures;
using Art.Stages;
using static Art.Building.Turns;

namespace Art.Gathering;

/// <summary>Churns, and a shed with a roof of butter. It is fine as long as the winter lasts.</summary>
public static class ChurnShed
{
    const int Roof = 1, Dasher = 1;
    static readonly Color butter = 0xFFF07A;

    public static readonly Workplace Yard = new("Churn Shed", Build, new() { { Roof, Swing(default, Roll(-0.1f), new(0.22f, 0, 0)) } }, seconds: 4);

    public static readonly Node Churn = new(KitchenCrafts.RotateHand, new(-0.95f, 0, 0.25f), Barrel)
    {
        Mover = new("Dasher", _ => Make.Model(_ => { }, (Up(1), Stick)), new() { { Dasher, Swing(default, Yaw(0.6f), Up(0.35f)) } }, seconds: 0.6f),
    };

    static Model Build(int look) => Make.Model(mesh => Shed(mesh, look), (Up(1.45f), mesh => Slab(mesh, look)));

    static void Shed(MeshBuilder mesh, int look)
    {
        Pieces.House(mesh, new(1.9f, 1.4f, 1.5f), look switch { 0 => Wood, 1 => Red, _ => Blue });
        mesh.Beam(new(1.5f, 0, 0.5f), new(1.4f, 0.8f, 0.5f), 0.2f, DarkWood); // a knife props the roof up
        mesh.Beam(new(1.4f, 0.8f, 0.5f), new(1.25f, 1.9f, 0.5f), 0.3f, look == 2 ? Gold : Steel, 0.4f);
        mesh.Ball(new(-0.9f, 0, 1.1f), new(0.5f, 0.08f, 0.32f), butter);
        if (look > 0) mesh.Put(new(0.8f, 0, 1.15f), barrel => Pieces.Barrel(barrel, Steel, Yellow));
    }

    static void Slab(MeshBuilder mesh, int look)
    {
        mesh.Box(default, new(2.4f, 0.1f, 1.7f), look == 2 ? Gold : Tin);
        mesh.Box(new(-0.2f, 0.1f, 0), new(1.7f, 0.7f, 1.3f), butter, 0.94f);
        mesh.Put(new(0.8f, 0.1f, 0), slice => slice.Box(default, new(0.2f, 0.68f, 1.25f), Lamp), lean: -0.35f);
        foreach (var (x, length) in ((float, float)[])[(-0.9f, 0.6f), (-0.45f, 0.3f), (0.4f, 0.42f)])
            mesh.Box(new(x, 0.14f - length, 0.8f), new(0.18f, length, 0.2f), butter, 1.5f);
        for (int i = 0; i < look; i++) mesh.Roller(new(0.6f * i - 0.5f, 0.95f, 0.3f * i - 0.1f), 0.2f, 0.5f, Lamp, 6);
    }

    static void Barrel(MeshBuilder mesh, int look, Ripeness growth)
    {
        var (staves, hoop) = look switch { 0 => (Wood, DarkWood), 1 => (Blue, Steel), _ => (Cream, Gold) };
        mesh.Prism(Up(-0.06f), 0.85f, 0.78f, 0.12f, 8, Stone);
        mesh.Pot(default, 8, staves, (0.52f, 0), (0.48f, 0.5f), (0.34f, 0.95f), (0.42f, 1.05f));
        mesh.Prism(Up(0.2f), 0.54f, 0.53f, 0.1f, 8, hoop, hasTop: false);
        mesh.Prism(Up(0.7f), 0.45f, 0.42f, 0.1f, 8, hoop, hasTop: false);
        mesh.Pot(Up(1.05f), 8, growth == Ripeness.WorkedOn ? Yellow : White, (0.35f, 0), (0.2f, 0.1f));
        if (growth == Ripeness.WorkedOn) mesh.Box(new(0.1f, 0.65f, 0.38f), new(0.14f, 0.42f, 0.12f), Yellow, 1.6f);
    }

    static void Stick(MeshBuilder mesh)
    {
        mesh.Box(Up(-0.4f), new(0.1f, 1, 0.1f), LightWood);
        mesh.Box(Up(0.55f), new(0.6f, 0.1f, 0.1f), Red);
    }
}
