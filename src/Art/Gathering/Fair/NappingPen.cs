using Art.Figures;
using Art.Stages;
using static Art.Building.Turns;

namespace Art.Gathering;

/// <summary>Pigs that are brushed well dream of ham, and the orcs carry it off before they wake.</summary>
public static class NappingPen
{
    const int Blanket = 1, Sleeper = 1;

    public static readonly Workplace Yard = new("Napping Pen", Build, new() { { Blanket, Sway(default, Up(0.07f)) } }, seconds: 3);

    public static readonly Node Cushion = new(KitchenCrafts.CowRelax, new(-1.1f, 0, 0.1f), Bedding)
    {
        Mover = new("Pig", look => Make.Model(_ => { }, (Up(0.25f), mesh => Pig(mesh, look))), new()
        {
            { Sleeper, Sway(Roll(0.12f), Up(0.04f)) },
        }, seconds: 1.8f),
    };

    static Model Build(int look) => Make.Model(mesh => Bed(mesh, look), (new(0, 0.6f, 0.45f), mesh =>
    {
        mesh.Box(default, new(1.9f, 0.4f, 1.3f), look == 2 ? Purple : Blue, 0.8f);
        mesh.Ball(Up(0.35f), new(0.7f, 0.35f, 0.55f), look == 2 ? Plum : Teal);
    }
    ));

    static void Bed(MeshBuilder mesh, int look)
    {
        var frame = look == 2 ? Gold : Wood;
        mesh.Box(default, new(2, 0.6f, 2.3f), look == 0 ? Straw : Cream);
        mesh.Box(new(0, 0, -1.15f), new(2.1f, 1.5f, 0.15f), frame);
        mesh.Ball(new(0, 0.75f, -0.7f), new(0.85f, 0.25f, 0.4f), White);
        mesh.Put(new(0, 1.2f, -0.45f), head => Head(head, look + 1), pitch: -0.4f, size: 1.5f);
        foreach (int side in Sides.Both)
        {
            mesh.Post(side * 1.05f, 1.15f, 0.9f, frame, 0.18f);
            mesh.Box(new(side * 0.3f, 0, 1.45f), new(0.26f, 0.14f, 0.42f), Red, 0.7f); // slippers
        }
        if (look > 0) Fittings.Awning(mesh, 2.4f, Pink);
    }

    static void Head(MeshBuilder mesh, int look)
    {
        mesh.Ball(default, new(0.4f, 0.35f, 0.35f), Pink.Shade(1.08f));
        mesh.Wheel(new(0, -0.05f, 0.37f), 0.16f, 0.14f, 6, 0xE0567E);
        Faces.Asleep(mesh, new(0, 0.17f, 0.3f), 0.18f, 0.08f);
        foreach (int side in Sides.Both) mesh.Nugget(new(side * 0.36f, 0.25f, 0.05f), new(0.16f, 0.14f, 0.06f), 0xE0567E);
        if (look > 0) mesh.Put(Up(0.26f), cap => cap.Prism(default, 0.24f, 0, 0.55f, 5, look == 1 ? Blue : Red), lean: -0.4f);
    }

    static void Pig(MeshBuilder mesh, int look)
    {
        mesh.Ball(new(0, 0.3f, -0.15f), new(0.55f, 0.42f, 0.55f), Pink);
        mesh.Put(new(0.1f, 0.35f, 0.4f), head => Head(head, look), pitch: -0.3f);
        mesh.Nugget(new(0, 0.65f, -0.6f), new(0.1f), 0xE0567E);
    }

    static void Bedding(MeshBuilder mesh, int look, Ripeness growth)
    {
        mesh.Ball(Up(0.1f), new(0.85f, 0.22f, 0.85f), look switch { 0 => Straw, 1 => Teal, _ => Purple });
        if (growth != Ripeness.WorkedOn) return;
        mesh.Blob(new(0.45f, 1.2f, 0.1f), new(0.1f), White, 0); // the dream
        mesh.Ball(new(0.5f, 1.65f, -0.1f), new(0.55f, 0.3f, 0.3f), White);
        mesh.Put(new(0.5f, 1.7f, 0.2f), Products.Harvest.Pork.Build, size: 1.2f);
    }
}
