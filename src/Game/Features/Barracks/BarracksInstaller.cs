/*
 * Assembles the barracks of a world: an unlocking plot, and works with hall, parade ground and
 * yard, all under one object that carries both the stage and its GarrisonArea. Looks and taps are
 * wired to the stage, which is therefore made before them. InstallProject binds the Trainees to
 * the user's data at project level, outside any single site.
 */
using Art.Looks;
using Art.Stages;
using Art.Worlds;
using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>The barracks, with the parade ground before them.</summary>
sealed class BarracksInstaller : IInstaller, ISiteKind
{
    const float HallRadius = 1.6f, HallSize = 1.35f;
    static readonly Vector3 hall = new(0, 0, -1.6f), corner = new(-2.4f, 0, -2), otherCorner = new(2.4f, 0, 4.2f);

    public StageType StageType => StageType.ArmyBase;
    public IEnumerable<Vector3> VisitorPlaces => ParadeGround.Places;
    public Vector3? RestPlace => ParadeGround.PlaceOf(0);
    public IEnumerable<Type> WorldTables => [typeof(ArmyBaseConfig), typeof(ArmyUnitConfig)];

    public void InstallProject(SceneBuilder project) => project.Bind(new Trainees(project.Bound<UserData>()));

    public SceneObject Build(StageSite site, Vector3 restPlace, WalkGround ground)
    {
        var middle = site.Pile + hall;
        // Height is ignored: only X and Z count. The circle lies around the hall, whose middle is
        // 1.6 from the pile, so the pile is just on its rim.
        ground.Grid.Close(at => Vector2.Distance(at, new(middle.X, middle.Z)) < HallRadius);
        var plot = new SceneObject("Plot") { Components = { new StillLook(() => Plots.Reserved) } };
        var works = new SceneObject("Works");
        var stage = new ArmyBaseStage(plot, works);
        var area = new GarrisonArea { RestPlace = restPlace };
        plot.Components.Add(new Pickable(new(2.8f, 1, 2.5f)) { Tapped = stage.Tap });
        var look = new WorkplaceLook(Barracks.Machine, () => stage.Look, () => true);
        // Positions in the works are relative to the root, which stands at the pile, so the hall's
        // offset is used bare. The grid above and the yard below get the pile added.
        works.Children.Add(new("Hall")
        {
            LocalPosition = hall,
            LocalScale = new(HallSize),
            Components = { SiteBuilder.TouchOf(stage, look, width: 4) },
            Children = { new("Body") { Components = { look, new PopUp(stage, 0), new UpgradeBounce(stage) } } },
        });
        works.Children.Add(new("Parade ground") { Components = { new ParadeGround(stage) } });
        works.Children.Add(SiteBuilder.BuildYard(area, stage.Tap, site.Pile, site.Pile + corner, site.Pile + otherCorner));
        // The same name is the key under which ArmyState finds the saved warriors, so both use the
        // constant.
        return new(ArmyState.Area)
        {
            LocalPosition = site.Pile with { Y = Island.Meadow },
            Components = { stage, area },
            Children = { plot, works },
        };
    }
}
