using Art.Figures;
using Art.Products;
using Art.Stages;

namespace Art.Gathering;

/// <summary>Trees that carry their pods on the trunk, where everybody can reach them, and a table on which beans lie in the sun.</summary>
public static class CocoaGrove
{
    const int Rake = 1;
    static readonly (float Height, float Turn)[] pods = [(0.6f, 0.2f), (0.95f, -0.9f), (1.3f, 0.5f), (0.85f, 1.2f), (1.35f, -0.7f), (1.5f, 1.6f)];

    public static readonly Workplace Yard = new("Cocoa Grove", BuildYard, new() { { Rake, Turns.Sway(default, new(0.5f, 0, 0)) } }, seconds: 3);
    public static readonly Node Tree = new(Crafts.Snip, new(-0.6f, 0, 1.25f), BuildTree);

    static Model BuildYard(int look) => Make.Model(mesh =>
    {
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-1.1f, -0.5f), (1.1f, -0.5f), (-1.1f, 0.6f), (1.1f, 0.6f)]) mesh.Post(x, z, 0.75f, DarkWood);
        mesh.Box(new(0, 0.62f, 0.05f), new(2.5f, 0.12f, 1.4f), LightWood);
        for (int i = 0; i < 10; i++)
        {
            var bean = new Vector3(i % 5 * 0.46f - 0.92f, 0.8f, i / 5 * 0.5f - 0.2f + 0.1f * MathF.Sin(i * 5));
            mesh.Nugget(bean, new(0.18f, 0.08f, 0.14f), i % 3 == 0 ? Brown : Brown.Shade(1.3f));
        }
        if (look == 0) return;
        foreach (float x in (ReadOnlySpan<float>)[-1.25f, 1.25f]) mesh.Post(x, -0.85f, 2.2f, Wood, 0.18f);
        for (int i = 0; i < 5; i++) // a roof of single leaves
            mesh.Put(new(i * 0.58f - 1.16f, 2.05f, -0.85f), leaf =>
                leaf.Box(new(0, 0, 0.5f), new(0.62f, 0.07f, 1.5f), i % 2 == 0 ? Green : DarkGreen, 0.7f), pitch: 0.22f);
        mesh.Put(new(1.4f, 0, 1.05f), sack => Pieces.Sack(sack, Paper), size: 0.95f);
        if (look == 1) return;
        mesh.Put(new(-1.45f, 0, 1.0f), sack => Pieces.Sack(sack, Cream), size: 1.1f);
        mesh.Put(new(0, 2.35f, -0.7f), pod => Pod(pod, Gold, 2.4f), lean: 1.2f);
    }, (new(0, 0.85f, 0.35f), mesh =>
    {
        mesh.Beam(new(0, 0, 0), new(0.1f, 0.55f, 0.95f), 0.07f, LightWood);
        mesh.Box(new(0, -0.06f, 0), new(0.5f, 0.1f, 0.1f), DarkWood);
    }
    ));

    static void Pod(MeshBuilder mesh, Color color, float size)
    {
        mesh.Nugget(Vector3.Zero, new Vector3(0.13f, 0.24f, 0.13f) * size, color);
        mesh.Nugget(new(0, 0, 0.03f * size), new Vector3(0.05f, 0.2f, 0.12f) * size, color.Shade(1.2f));
    }

    static void BuildTree(MeshBuilder mesh, int look, Ripeness growth)
    {
        mesh.Beam(new(-0.05f, -0.1f, 0), new(0.12f, 2.3f, 0), 0.36f, GreyWood, 0.75f);
        mesh.Prism(new(0, -0.08f, 0), 0.95f, 0.85f, 0.12f, 9, Soil);
        if (look > 0) mesh.Prism(new(0, -0.08f, 0), 0.62f, 0.55f, 0.24f, 8, look == 1 ? LightWood : Stone);
        for (int i = 0; i < 7; i++)
            mesh.Put(new(0.12f, 2.15f, 0), leaf =>
            {
                var color = (look == 2 ? Green.Shade(1.1f) : DarkGreen).Shade(i % 2 == 0 ? 1 : 1.18f);
                leaf.Quad(Vector3.Zero, new(-0.36f, 0.32f, 0.5f), new(0, 0.22f, 1.2f), new(0.36f, 0.32f, 0.5f), color);
            }, yaw: i * 0.9f);
        mesh.Blob(new(0.12f, 2.4f, 0), new(0.55f, 0.4f, 0.55f), DarkGreen.Shade(1.1f));
        var (count, size, color) = growth switch
        {
            Ripeness.Ripe => (pods.Length, 1.35f + 0.1f * look, Harvest.Pod),
            Ripeness.WorkedOn => (2, 1.35f, Harvest.Pod),
            Ripeness.Growing => (pods.Length, 0.8f, Leaf),
            _ => (0, 0f, Harvest.Pod),
        };
        for (int i = 0; i < count; i++)
            mesh.Put(new(0.02f + 0.26f * MathF.Sin(pods[i].Turn), pods[i].Height, 0.26f * MathF.Cos(pods[i].Turn)), pod =>
                Pod(pod, look == 2 && i % 3 == 0 ? Gold : color, size));
        if (growth == Ripeness.WorkedOn)
            foreach (float x in (ReadOnlySpan<float>)[-0.6f, 0.5f]) mesh.Put(new(x, 0.1f, 0.75f), pod => Pod(pod, Harvest.Pod, 1), lean: 1.4f);
    }
}
