using Art.Looks;
using Art.Stages;
using Art.Worlds;
using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>The smithy, with an anvil before it and a stand for each kind of weapon at its sides.</summary>
sealed class ForgeInstaller : IInstaller, ISiteKind
{
    const float HouseRadius = 1.4f, HouseSize = 1.3f;
    static readonly Vector3 house = new(0, 0, -1.7f), anvil = new(0, 0, 2.1f), reach = new(2.4f, 0, 2);
    static readonly Vector3[] stands = [new(-3.1f, 0, 1.4f), new(3.1f, 0, 1.4f), new(-3.3f, 0, -2.2f), new(3.3f, 0, -2.2f)];

    public StageType StageType => StageType.MilitaryHouse;
    public Vector3? RestPlace => new(0, 0, 1);
    public IEnumerable<Type> WorldTables => [typeof(MilitaryHouseConfig)];

    public void InstallProject(SceneBuilder project)
    {
        project.Bind(new KnownWeapons(project.Bound<UserData>()));
        project.Bind(new ForgingOrders(project.Bound<UserData>()));
    }

    public void InstallBindings(SceneBuilder world) => world.Bind(new WeaponCodex());

    public SceneObject Build(StageSite site, Vector3 restPlace, WalkGround ground)
    {
        var middle = site.Pile + house;
        ground.Grid.Close(at => Vector2.Distance(at, new(middle.X, middle.Z)) < HouseRadius);
        var plot = new SceneObject("Plot");
        var works = new SceneObject("Works");
        var stage = new MilitaryHouse(plot, works);
        var area = new MilitaryArea { RestPlace = restPlace };
        SiteBuilder.Offer(plot, stage, StageType.Site, ResourceType.Sword);
        works.Children.Add(BuildHouse(stage, area.Machine));
        works.Children.Add(new("Anvil")
        {
            LocalPosition = anvil,
            Components = { area.Machine, area.Machine.Bubble, new AnvilLook(area), new NoOrcPrompt(() => area.WorkerCount == 0, new(0, 1.6f, 0)) },
        });
        foreach (var (weapon, place) in WeaponCodex.Weapons.Zip(stands)) works.Children.Add(BuildStand(area, weapon, place));
        works.Children.Add(SiteBuilder.BuildYard(area, stage.Tap, site.Pile, site.Pile - reach, site.Pile + reach));
        return new($"{StageType}")
        {
            LocalPosition = site.Pile with { Y = Island.Meadow },
            Components = { stage, area, area.Stock, area.Queue },
            Children = { plot, works },
        };
    }

    static SceneObject BuildHouse(MilitaryHouse stage, MilitaryMachine machine)
    {
        var look = new WorkplaceLook(Forge.Machine, () => stage.Look, () => machine.IsTurning);
        var body = new SceneObject("Body") { Components = { look, new PopUp(stage, 0), new UpgradeBounce(stage) } };
        var touch = SiteBuilder.TouchOf(stage, look, width: 3.6f);
        return new("House") { LocalPosition = house, LocalScale = new(HouseSize), Components = { touch }, Children = { body } };
    }

    static SceneObject BuildStand(MilitaryArea area, ResourceType weapon, Vector3 place)
    {
        var piles = new StorageController(area, weapon, [new(1, [new(default, [Vector3.UnitY], -Vector3.UnitZ)])]);
        return new($"{weapon}") { LocalPosition = place, Components = { piles, new WeaponStandLook(area, piles) } };
    }
}
