using Art.Figures;
using Art.Products;
using Art.Village;
using Art.Worlds;

namespace Art.Story;

/// <summary>How it all began: a feast, a missing table, and orcs with a list.</summary>
public static class Beginning
{
    static readonly Color day = 0x7CCBF0, haze = 0xDDF3E4, evening = 0x5A3A8C, glow = 0xF7A868;

    /// <summary>The ground reaches past both edges of its picture.</summary>
    static readonly Matrix4x4 wide = Matrix4x4.CreateScale(1.6f, 1, 1);

    static readonly Mesh
        meadow = Make.Mesh(mesh => mesh.Prism(new(0, -0.4f, 0), 2.6f, 2.9f, 0.4f, 12, 0x8CCB46)),
        water = Make.Mesh(mesh => mesh.Prism(new(0, -0.4f, 0), 3.1f, 3.3f, 0.4f, 12, 0x2DA3D2)),
        hall = Make.Mesh(mesh => mesh.Prism(new(0, -0.4f, 0), 2.6f, 2.9f, 0.4f, 12, 0x8E5A9E)),
        table = Make.Mesh(mesh =>
        {
            foreach (float x in (ReadOnlySpan<float>)[-1.5f, 1.5f]) mesh.Box(new(x, 0, 0), new(0.2f, 0.62f, 0.8f), DarkWood);
            mesh.Box(new(0, 0.62f, 0), new(3.8f, 0.14f, 1.1f), LightWood);
            mesh.Box(new(0, 0.75f, 0), new(3.85f, 0.03f, 0.4f), Red);
            (float, Ware)[] dishes = [(-1.4f, Kitchen.Bread), (-0.5f, Kitchen.Pancake), (0.4f, Harvest.Apple), (1.3f, Kitchen.Bread)];
            foreach (var (x, ware) in dishes) mesh.Put(new(x, 0.76f, 0.1f), ware.Build, size: 1.5f);
        }),
        marks = Make.Mesh(mesh =>
        {
            foreach (float x in (ReadOnlySpan<float>)[-1.5f, 1.5f])
                foreach (float z in (ReadOnlySpan<float>)[-0.5f, 0.5f]) mesh.Box(new(x, 0, z), new(0.36f, 0.03f, 0.36f), Soil);
        }),
        anvil = Make.Mesh(mesh =>
        {
            mesh.Prism(Vector3.Zero, 0.5f, 0.42f, 0.55f, 8, Wood);
            mesh.Put(new(0, 0.55f, 0), Kitchen.Bread.Build, size: 1.5f);
        }),
        list = Make.Mesh(mesh => mesh.Put(Vector3.Zero,
            sign => Pieces.Sign(sign, bread => bread.Put(new(0, 0.02f, 0), Kitchen.Bread.Build, pitch: 0.5f, size: 1.2f)), size: 2));

    public static readonly IReadOnlyList<Panel> Panels =
    [
        new(evening, glow, 4.7f, (view, place) =>
        {
            view.Draw(hall, wide * place);
            view.Draw(table, place);
            for (int i = 0; i < 3; i++)
            {
                var seat = Matrix4x4.CreateTranslation(i * 1.3f - 1.3f, 0, -1.05f) * place;
                view.Draw(Guests.Of((Stature)i, i), seat, GuestMovements.Happy, (view.Time * 0.7f + i * 0.3f) % 1);
            }
        }),
        new(day, haze, 4.5f, (view, place) =>
        {
            view.Draw(meadow, wide * place);
            view.Draw(marks, place);
            Orc(view, place, 2, new(0.1f, 0, 0), 0.4f, OrcMovements.Idle, 0.5f);
        }),
        new(day, haze, 4.5f, (view, place) =>
        {
            view.Draw(meadow, wide * place);
            for (int i = 0; i < 3; i++) Orc(view, place, 1 + 4 * i, new(i * 1.25f - 1.25f, 0, i % 2 * 0.5f), 0, OrcMovements.Cheer, 0.9f, i * 0.2f);
        }),
        new(0xF3C27A, 0xFBE7C3, 4.4f, (view, place) =>
        {
            view.Draw(meadow, wide * place);
            view.Draw(anvil, Matrix4x4.CreateTranslation(0.45f, 0, 0.4f) * place);
            var smith = Matrix4x4.CreateRotationY(1.1f) * Matrix4x4.CreateTranslation(-0.55f, 0, 0.1f) * place;
            float time = view.Time / Crafts.Forge.Seconds % 1;
            view.Draw(Orcs.Of(6), smith, Crafts.Forge.Movement, time);
            view.Draw(HandTools.Of(HandTool.Hammer, 9), smith, Crafts.Forge.Movement, time);
        }),
        new(day, 0xC8F0F2, 5.3f, (view, place) =>
        {
            view.Draw(water, wide * place);
            var boat = Matrix4x4.CreateRotationY(-0.9f) * place;
            view.Draw(Boats.Tub, boat, Boats.Float, view.Time / 3 % 1);
            Orc(view, boat, 3, new(0, 0.5f, -0.1f), 0, OrcMovements.Idle, 0.4f);
        }),
        new(0xB7E08A, 0xFFF3D6, 4.6f, (view, place) =>
        {
            view.Draw(meadow, wide * place);
            view.Draw(list, Matrix4x4.CreateTranslation(0.55f, 0, -0.4f) * place);
            Orc(view, place, 4, new(-0.95f, 0, 0.5f), 2.2f, OrcMovements.Idle, 0.5f);
        }),
        new(0x2DA3D2, 0xCDEBF0, 15, (view, place) => Diorama.Of(CrumbCove.Landscape, "Flour").Draw(view, Matrix4x4.CreateTranslation(0, 5.6f, 0) * place)),
        new(day, haze, 5, (view, place) =>
        {
            view.Draw(meadow, wide * place);
            for (int i = 0; i < 4; i++)
            {
                var (movement, speed) = i == 2 ? (OrcMovements.Cheer, 0.8f) : (OrcMovements.Idle, 0.4f);
                Orc(view, place, 2 + 3 * i, new(i * 1.05f - 1.6f, 0, i % 2 * 0.7f), 0, movement, speed, i * 0.3f);
            }
        }),
    ];

    static void Orc(View view, in Matrix4x4 place, int level, Vector3 at, float yaw, Movement movement, float pace, float start = 0) =>
        view.Draw(Orcs.Of(level), Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(at) * place, movement, (view.Time * pace + start) % 1);
}
