namespace Art.Fair;

/// <summary>Where the deals of an event are made: a striped booth at the carnival, a thatched bar on the beach.</summary>
public static class TownHalls
{
    const int Flag = 1;
    static readonly Movement flutter = new() { { Flag, Turns.Sway(Turns.Yaw(0.4f)) } };
    public static readonly Workplace Carnival = new("Carnival Gate", look => Crowned(mesh => Booth(mesh, look), 4.3f + 0.3f * look, Yellow), flutter, 1.8f);
    public static readonly Workplace Beach = new("Harbour Bar", look => Crowned(mesh => Bar(mesh, look), 4.1f + 0.3f * look, Teal), flutter, 1.8f);

    static Model Crowned(Action<MeshBuilder> build, float top, Color flag) => Make.Model(mesh =>
    {
        build(mesh);
        mesh.Box(new(0, top - 1.2f, 0), new(0.1f, 1.7f, 0.1f), Cream);
    }, (new(0, top, 0), mesh => Pieces.Flag(mesh, flag)));

    static void Booth(MeshBuilder mesh, int look)
    {
        Color stripe = look switch { 0 => Red, 1 => Blue, _ => Purple };
        mesh.Prism(Vector3.Zero, 2.1f, 2, 0.2f, 12, look == 2 ? Gold : LightWood);
        Fairground.Stripes(mesh, 0.2f, 1.45f, 1.45f, 0.8f, stripe);
        mesh.Prism(Turns.Up(1), 1.65f, 1.65f, 0.12f, 12, LightWood);
        mesh.Prism(Turns.Up(1.1f), 0.7f, 0.7f, 1.3f, 8, Plum);
        mesh.Around(default, 1.4f, 6, (pole, _) => pole.Box(Turns.Up(1), new(0.13f, 1.4f, 0.13f), look == 0 ? Cream : Gold));
        Fairground.Stripes(mesh, 2.15f, 1.8f, 1.8f, 0.28f, Yellow);
        Fairground.Stripes(mesh, 2.43f, 1.9f, 0.05f, 1.3f + 0.3f * look, stripe);
        mesh.Put(new(1.9f, 0, 1.2f), Pieces.Crate, yaw: 0.4f);
        for (int side = 0; side < look; side++) mesh.Put(new(side == 0 ? -2.3f : 2.4f, 0, 0.2f), Fairground.Balloons);
    }

    static void Bar(MeshBuilder mesh, int look)
    {
        mesh.Box(Vector3.Zero, new(3.9f, 0.2f, 3), Wood);
        mesh.Box(new(0, 0.2f, -0.9f), new(3, 2.1f, 0.5f), DarkWood);
        mesh.Box(new(0, 0.2f, 0.9f), new(3, 0.8f, 0.5f), look switch { 0 => LightWood, 1 => Teal, _ => Pink });
        mesh.Box(new(0, 1, 0.9f), new(3.3f, 0.12f, 0.8f), Cream);
        foreach (int side in Sides.Both) mesh.Post(side * 1.5f, 0.9f, 2.4f, LightWood, 0.18f);
        for (int i = 0; i < 3 + look; i++) mesh.Prism(new(-1.1f + 0.5f * i, 1.12f, 1.05f), 0.1f, 0.15f, 0.3f, 5, i % 2 == 0 ? Orange : Red);
        mesh.Prism(new(0, 2.3f, -0.3f), 2.2f, 1.1f, 0.6f, 8, Straw.Shade(0.9f));
        mesh.Prism(new(0, 2.85f, -0.3f), 1.4f, 0, 0.9f + 0.3f * look, 8, Straw);
        mesh.Put(new(-2.2f, 0, 1), barrel => Pieces.Barrel(barrel, look == 2 ? Gold : Iron));
        if (look > 0) mesh.Put(new(2.2f, 0, 0.6f), board => board.Ball(Turns.Up(1.1f), new(0.35f, 1.15f, 0.08f), Orange), lean: 0.15f);
    }
}
