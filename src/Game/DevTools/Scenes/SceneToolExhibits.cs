/*
 * Sets up exhibits that show the developer tools at work: the mesh merger, the health bars and the
 * mesh count. The merger and the count both need something to draw, so each first calls Pile,
 * which stacks ten still looks on the stand and brings the camera close. Their panels then go to
 * the foot of the screen through AtFoot.
 */
using Art.Looks;
using Art.Worlds;
using Engine.World;

namespace Qel.DevTools;

static class SceneToolExhibits
{
    /// <summary>
    /// Both meshes are built once and shared by the parts, so ten looks use only two meshes, which
    /// the mesh count can show.
    /// </summary>
    static readonly Mesh crate = Build(mesh => mesh.Box(default, new(1.5f), 0xC57C43, hasUnderside: true));
    static readonly Mesh barrel = Build(mesh => mesh.Prism(default, 0.75f, 0.65f, 1.5f, 8, 0xE0412F));

    public static IEnumerable<Exhibit> Exhibits() =>
    [
        new("Developer tools", "merged meshes", ShowMerger),
        new("Developer tools", "health bars", ShowBars),
        new("Developer tools", "search for meshes", stand =>
        {
            var tool = new DevTool();
            Pile(stand);
            stand.Layers.Hud.Bottom.Children.Add(AtFoot(new Readout("meshes", () => tool.ListMeshes(stand.World.Scene))));
        }),
    ];

    static void ShowMerger(Stand stand)
    {
        var pile = Pile(stand);
        var merger = stand.Add(new SkinnedMeshMerger(pile), pile);
        // The text reads "Ten looks" until the merger has a mesh, and must change if Pile gets
        // another number of parts.
        stand.Layers.Hud.Bottom.Children.Add(AtFoot(Column(12,
            new Readout("", () => merger.Merged is { } mesh ? $"One mesh of {mesh.Vertices.Length} corners" : "Ten looks", period: 0.1f),
            Fill(new Grid(2) { Gap = 10 },
                Buttons.Green("Build mesh", merger.BuildMesh), Buttons.Blue("Rebuild normals", merger.RebuildNormal),
                Buttons.Red("Drop", merger.DropMesh), Buttons.Blue("Hold still", merger.DisablePhysic)))));
    }

    static void ShowBars(Stand stand)
    {
        float[] healths = [0.85f, 0.55f, 0.4f, 0.2f];
        // Zip pairs shapes and healths in order and stops at the shorter list, so a new shape
        // needs another health to appear. The hexagon gets 0.2, below the default threshold of
        // 0.25, and therefore throbs.
        HealthBar[] bars = [.. Enum.GetValues<HealthBar.ShapeType>().Zip(healths, (shape, health) => new HealthBar(shape) { HealthNormalized = health })];
        stand.Lay(
            Row(30, [.. bars.Select(bar => bar.Wide(210).High(210))]).Centered(),
            Controls.Slider(0.5f, health => Array.ForEach(bars, bar => bar.HealthNormalized = health)));
    }

    static SceneObject Pile(Stand stand)
    {
        var pile = new SceneObject("Pile") { LocalPosition = new(0, Island.Meadow, 0) };
        // Rows of 4, 3, 2 and 1 make ten parts.
        for (int row = 0; row < 4; row++)
            for (int place = 0; place < 4 - row; place++)
            {
                // Barrels stand where row and place add up to 1, as the sum never goes above 3:
                // the second part of the lowest row and the first of the next. The other eight are
                // crates.
                var mesh = (row + place) % 3 == 1 ? barrel : crate;
                // Half a step per row keeps the pyramid centred: the lowest row runs from -2.55 to
                // 2.55, the next from -1.7 to 1.7, and the top part stands at 0. Rows rise by 1.5,
                // the size of a crate.
                var at = new Vector3((place + row / 2f - 1.5f) * 1.7f, row * 1.5f, 0);
                pile.Children.Add(new("Part") { LocalPosition = at, Components = { new StillLook(() => mesh) } });
            }
        stand.World.Children.Add(pile);
        stand.Camera.ZoomTo(Camera.Closest);
        return pile;
    }

    static Element AtFoot(Element panel) => panel.Wide(900).At(Align.Center, Align.End).WithMargin(0, 0, 0, 40);

    static Mesh Build(Action<MeshBuilder> build)
    {
        var mesh = new MeshBuilder { Rim = 0.04f };
        build(mesh);
        return mesh.Build();
    }
}
