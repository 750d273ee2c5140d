/*
 * Makes the still backgrounds of the story panels. Small parts are modelled first, then drawn
 * together through Snapshot.Of into one mesh for each scene, so a panel has a single mesh to draw.
 * The outdoor scenes share Meadow, which sets out the same lawn, plants and clouds and adds the
 * props of the scene; Hall and Sea are put together by themselves. Parts have to be declared
 * before the scenes, as static fields are set in the order of the text and the scenes read them at
 * once.
 */
using Art.Landmarks;
using Art.Pictures;
using Art.Products;
using Art.Village;
using Art.Worlds;

namespace Art.Story;

/// <summary>Where the story plays. What matters stands within two units of the middle, which is all that a high window shows.</summary>
static class Sets
{
    /// <summary>
    /// Keep these whole numbers: Floor steps by one from them and picks its colours by even and
    /// odd.
    /// </summary>
    const float HalfWidth = 7, Front = 3, Back = -4;
    static readonly Color grass = 0xA0DC58, sea = 0x3DB4DC;
    static readonly Mesh
        pine = Plants.Pine(0x41A355), tree = Plants.RoundTree(Leaf, Red), blossom = Plants.RoundTree(Pink), bush = Plants.Bush(Leaf),
        rock = Plants.Rock(Stone), daisies = Plants.Flowers(White, Yellow), clover = Plants.Flowers(0xFF7F9E, Cream),
        cloud = Make.Mesh(mesh =>
        {
            foreach (var (x, size) in ((float, float)[])[(-0.55f, 0.26f), (-0.15f, 0.4f), (0.3f, 0.32f), (0.62f, 0.2f)])
                mesh.Ball(new(x, size * 0.5f, 0), new(size * 1.15f, size * 0.8f, size), White);
        }),
        table = Make.Mesh(mesh =>
        {
            foreach (int side in Sides.Both) mesh.Box(new(side * 1.5f, 0, 0), new(0.2f, 0.5f, 0.8f), DarkWood);
            mesh.Box(new(0, 0.3f, 0), new(3.8f, 0.24f, 1.1f), Cream);
            // The top of the table ends at 0.3 + 0.24 = 0.54. The runner starts just below that,
            // at 0.53, and ends at 0.56, which is the height at which the dishes are put.
            mesh.Box(new(0, 0.53f, 0), new(3.85f, 0.03f, 0.5f), Red);
            (float, Ware)[] dishes = [(-1.55f, Harvest.Apple), (-0.7f, Kitchen.Pancake), (0.6f, Kitchen.Bread), (1.55f, Harvest.Apple)];
            foreach (var (x, ware) in dishes) mesh.Put(new(x, 0.56f, 0.25f), ware.Build, size: 1.3f);
        }),
        marks = Make.Mesh(mesh =>
        {
            mesh.Box(Vector3.Zero, new(3.5f, 0.02f, 1.7f), 0xD8D873); // where the grass has seen no sun
            foreach (int side in Sides.Both)
                foreach (int end in Sides.Both) mesh.Prism(new(side * 1.45f, 0, end * 0.55f), 0.2f, 0.2f, 0.04f, 7, Soil);
            mesh.Put(new(1, 0.02f, 0.3f), Harvest.Apple.Build, lean: 0.5f);
        }),
        block = Make.Mesh(mesh =>
        {
            mesh.Prism(Vector3.Zero, 0.5f, 0.42f, 0.55f, 8, Wood);
            mesh.Put(new(0, 0.55f, 0), Kitchen.Bread.Build, size: 1.5f);
            mesh.Put(new(-1, 0, -0.3f), sack => Pieces.Sack(sack, Paper), lean: -0.2f, size: 1.1f);
        }),
        list = Make.Mesh(mesh => Pieces.Sign(mesh, bread => bread.Put(new(0, 0.02f, 0), Kitchen.Bread.Build, pitch: 0.5f, size: 1.2f))),
        lawn = Make.Mesh(mesh =>
        {
            Floor(mesh, grass, grass.Shade(0.95f));
            foreach (var (x, height) in ((float, float)[])[(-5, 1.1f), (-1.8f, 0.75f), (1.9f, 1), (5.2f, 0.8f)])
                mesh.Blob(new(x, -0.2f, Back - 1.2f), new(2.6f, height, 1.6f), 0x8FD08A, 0.06f);
        }),
        tiles = Make.Mesh(mesh => Floor(mesh, 0x9A68B0, 0x8455A0)),
        waves = Make.Mesh(mesh =>
        {
            Floor(mesh, sea, sea.Shade(0.96f));
            // The fraction of i * 0.618 scatters the crests over x from -5 to 5 without a visible
            // pattern, yet the same in each build: i = 1 gives 1.18 and i = 2 gives -2.64. In z
            // they go evenly from -3.7 to 2.1.
            for (int i = 0; i < 30; i++)
                mesh.Nugget(new((i * 0.618f % 1 * 2 - 1) * 5, 0, Back + 0.3f + i * 0.2f), new(0.28f, 0.04f, 0.08f), Pearl);
        });

    /// <summary>
    /// Props are passed as values, so marks, block and list would still be null here if they were
    /// declared further down.
    /// </summary>
    public static readonly Mesh
        Hall = Snapshot.Of(view =>
        {
            view.Draw(tiles, Matrix4x4.Identity);
            view.Draw(table, At(0, 0.4f));
            view.Draw(Feast.Cake, At(-1.1f, -3.4f, 0.3f));
            foreach (int side in Sides.Both)
            {
                view.Draw(Feast.Column, At(side * 3.3f, -3.2f, 0.6f));
                view.Draw(Feast.Candelabrum, At(side * 2.5f, -2.4f, 0.5f));
                view.Draw(Feast.Candles, At(side * 2.9f, 0.4f, 0.6f));
            }
        }),
        NoTable = Meadow(side: 1, (marks, At(0, 0.3f)), (Garden.Signpost, At(-1.7f, -1.6f, 0.9f))),
        Camp = Meadow(side: -1, (Garden.Barrels, At(2.7f, -0.8f, 0.8f)), (Garden.HayBale, At(-2.7f, -0.6f, 0.8f))),
        Smithy = Meadow(side: 1, (block, At(-0.6f, 0.6f)), (Garden.HayCart, At(2.5f, -1.3f, 0.7f))),
        Notice = Meadow(side: -1, (list, At(0.6f, -0.4f, 2)), (Garden.Mushrooms, At(2.7f, -0.4f))),
        Home = Meadow(side: 1, (Garden.Beehive, At(-3.1f, -0.9f, 0.8f)), (Garden.HayBale, At(3.1f, -0.7f, 0.8f))),
        Sea = Snapshot.Of(view =>
        {
            view.Draw(waves, Matrix4x4.Identity);
            view.Draw(Shore.Islet, At(2.9f, -3.4f, 0.45f));
            view.Draw(Shore.Buoy, At(-2.8f, -0.6f, 0.7f));
            DrawClouds(view, Matrix4x4.CreateTranslation(0, 0.6f, 0));
        });

    /// <param name="side">-1 has the trees change sides, so that no two neighbours look alike.</param>
    static Mesh Meadow(int side, params (Mesh Mesh, Matrix4x4 Place)[] props) => Snapshot.Of(view =>
    {
        view.Draw(lawn, Matrix4x4.Identity);
        (Mesh, float, float, float)[] plants =
        [
            (pine, -4.4f, -2.6f, 0.8f), (pine, -3.3f, -2.9f, 0.75f), (pine, -2.4f, -3.7f, 0.5f), (tree, -1.4f, -3.8f, 0.4f), (pine, 1.5f, -3.9f, 0.38f),
            (blossom, 2.3f, -3.4f, 0.55f), (tree, 3.5f, -2.4f, 0.8f), (pine, 4.6f, -3, 0.7f), (bush, -3.6f, -0.6f, 0.8f), (rock, 3.2f, 0.9f, 0.6f),
            (daisies, -2.5f, 1.1f, 0.9f), (clover, 2, 1.4f, 0.8f), (clover, -1.5f, -2.2f, 0.7f), (daisies, 1.8f, -1.9f, 0.7f), (bush, 0.6f, -3.5f, 0.5f),
        ];
        // Only the position is mirrored, not the mesh: with side -1 the pine at -4.4 stands at
        // 4.4. Props are left as given, so their places must be chosen to suit the side of their
        // scene.
        foreach (var (mesh, x, z, size) in plants) view.Draw(mesh, At(side * x, z, size));
        foreach (var (mesh, place) in props) view.Draw(mesh, place);
        DrawClouds(view, Matrix4x4.CreateTranslation(side * 0.4f, 0, 0));
    });

    /// <summary>
    /// The clouds hang at z = -5, behind the back edge of the floor. Place moves the pair as a
    /// whole, which lets scenes differ a little.
    /// </summary>
    static void DrawClouds(View view, Matrix4x4 place)
    {
        view.Draw(cloud, Matrix4x4.CreateTranslation(-1.7f, 1.9f, -5) * place);
        view.Draw(cloud, Matrix4x4.CreateScale(0.7f) * Matrix4x4.CreateTranslation(1.6f, 2.2f, -5) * place);
    }

    /// <summary>
    /// Scales before it moves, so x and z are world units whatever the size, and a mesh modelled
    /// from y = 0 upwards stays on the ground.
    /// </summary>
    static Matrix4x4 At(float x, float z, float size = 1) => Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(x, 0, z);

    static void Floor(MeshBuilder mesh, Color one, Color other)
    {
        // Lays 14 by 7 tiles of one unit as a chequerboard. The test against 0 also holds for
        // negative sums: -11 % 2 is -1, so that tile gets the other colour. With a bound such as
        // -6.5 no sum would be even and the pattern would be lost.
        for (float x = -HalfWidth; x < HalfWidth; x++)
            for (float z = Back; z < Front; z++)
                mesh.Quad(new(x, 0, z + 1), new(x + 1, 0, z + 1), new(x + 1, 0, z), new(x, 0, z), (x + z) % 2 == 0 ? one : other);
    }
}
