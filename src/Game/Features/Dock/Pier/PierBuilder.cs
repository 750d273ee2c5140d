using Art.Looks;
using Art.Stages;
using Art.Worlds;
using Engine.World;
using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>Puts the pier together: planks and office, two racks and a pigsty.</summary>
static class PierBuilder
{
    const float Girth = 1.15f;
    static readonly Vector3 strings = new(-2.8f, 0, -2.9f), gears = new(-6.1f, 0, -2.9f), pen = new(-2.3f, 0, 2.7f);

    /// <summary>Where its carriers rest.</summary>
    public static readonly Vector3 Backyard = new(-6, 0, 1.2f);

    /// <summary>Where something stands, or somebody who comes to it.</summary>
    public static IEnumerable<Vector3> Places =>
        from middle in (Vector3[])[strings, gears, pen, Pier.OfficePlace]
        from x in (float[])[-1, 1]
        from z in (float[])[-1, 1]
        select middle + new Vector3(x, 0, z);

    public static SceneObject Build(StageSite site, Vector3 restPlace, WalkGround ground)
    {
        Pave(ground.Grid, site.Pile);
        var plot = new SceneObject("Plot");
        var works = new SceneObject("Works");
        var stage = new TradingDockStage(plot, works);
        var area = new TradingDockArea(works) { RestPlace = restPlace };
        SiteBuilder.Offer(plot, stage, StageType.TradingDock.Site, ResourceType.String);

        var look = new WorkplaceLook(Pier.Machine, () => stage.ModelIndex, () => area.WorkerCount > 0);
        works.Children.Add(new("Pier") { Components = { look, new PopUp(stage, 0) } });
        works.Children.Add(Touchable(stage, Pier.OfficePlace, new(2, 2.2f, 1.8f)));
        works.Children.Add(Touchable(stage, new((Pier.Shore + Pier.Tip) / 2, 0, 0), new(Pier.Tip - Pier.Shore, 0.1f, 1.9f)));
        works.Children.Add(BuildRack(stage, area, ResourceType.String, strings));
        works.Children.Add(BuildRack(stage, area, ResourceType.Gear, gears));
        var pigs = SiteBuilder.NewPile(area, ResourceType.Pig, -Vector3.UnitZ);
        works.Children.Add(BuildPile(stage, pigs, new Pigsty(pigs), pen));
        works.Children.Add(SiteBuilder.BuildYard(area, stage.Tap, site.Pile, site.Pile + gears, site.Pile + pen));
        works.Children.Add(new("Prompt") { Components = { new NoOrcPrompt(() => !area.IsFullWorker, new(-1, 1, 0)) } });
        return new($"{StageType.TradingDock}")
        {
            LocalPosition = site.Pile with { Y = Island.Meadow },
            Children = { plot, works },
            Components = { stage, area },
        };
    }

    static SceneObject Touchable(Stage stage, Vector3 place, Vector3 size) =>
        new("Touch") { LocalPosition = place, Components = { new Pickable(size) { Tapped = stage.Tap } } };

    static SceneObject BuildRack(Stage stage, ResourceArea area, ResourceType product, Vector3 place)
    {
        var pile = SiteBuilder.NewPile(area, product, Vector3.UnitZ);
        return BuildPile(stage, pile, new RackLook(product.Ware, () => stage.StorageLevel - 1, () => pile.TotalProductCount), place);
    }

    static SceneObject BuildPile(Stage stage, StorageController pile, Look look, Vector3 place) => new($"{pile.ResourceType}")
    {
        LocalPosition = place,
        Components = { pile, SiteBuilder.TouchOfPile(stage) },
        Children = { new("Look") { Components = { new PopUp(stage, 0.15f), look } } },
    };

    /// <summary>Opens the planks to walkers, and closes what stands on land.</summary>
    static void Pave(WalkGrid grid, Vector3 pier)
    {
        grid.Open(at => Seen(at) is { X: > 0 and < Pier.Tip - 1, Z: > -0.8f and < 0.8f });
        grid.Open(at => MathF.Abs(Seen(at).X - Pier.Crossing) < 0.6f && MathF.Abs(Seen(at).Z) < Pier.BridgeLength);
        foreach (var thing in (Vector3[])[strings, gears, pen, Pier.OfficePlace]) grid.Close(at => Vector3.Distance(Seen(at), thing) < Girth);
        Vector3 Seen(Vector2 at) => new(at.X - pier.X, 0, at.Y - pier.Z);
    }
}
