/*
 * Checks the number plates that a drawn picture of the map contains, for orcs, piles, weapons and
 * warriors. Worn draws the game into a new view and returns the plates that the drawing gathered,
 * so a test changes the world, lets time pass where that is needed and reads again. Small local
 * functions turn the plates into text, numbers or counts that can be compared.
 */
using System.Numerics;
using Engine.Core;
using Engine.Geometry;
using Engine.Interface;
using Engine.World;
using Qel.Data;
using Qel.DevTools;
using Qel.Ui;
using Qel.Workers;
using Tests.Battle;
using Tests.Features;

namespace Tests.World;

/// <summary>Who shows which number on the map.</summary>
public class PlateTests
{
    [Fact]
    public void EveryOrcWearsHisLevelAndTheHandShowsWhoCouldRise()
    {
        using var world = new TestWorld();
        world.RaisePlayerTo(4);
        world.RaiseTo(StageType.Wheat, 10);
        var field = world.Open(StageType.Wheat).ResourceArea;
        foreach (int level in (int[])[1, 1, 2, 4]) field.SpawnWorker(level);
        field.SpawnWorker(3, isTemporary: true);
        world.Game.Advance(0.1f);
        Assert.Equal("1 1 2 4 porter 3", Levels());

        var hand = world.Get<WorkerDrag>();
        hand.Lift(field.Workers[0]);
        hand.Carry(new Ray(new(0, 40, 0), -Vector3.UnitY));
        world.Game.Advance(0.1f);
        // There are still five plates: one of the two orcs of level 1 now has an icon beside his
        // number, which Levels writes as "rising 1".
        Assert.Equal("1 2 4 porter 3 rising 1", Levels());
        hand.Release(null);
        Assert.Equal("1 1 2 4 porter 3", Levels());

        // Plates of the Count style are left out. The rest is sorted by ordinal, digits before
        // letters, so the order of drawing does not matter.
        string Levels() => string.Join(' ', Worn(world.Game)
            .Where(plate => plate.Style != Plates.Count)
            .Select(plate => plate.Style == Plates.Porter ? $"porter {plate.Number}" : plate.Icon != null ? $"rising {plate.Number}" : $"{plate.Number}")
            .Order(StringComparer.Ordinal));
    }

    [Fact]
    public void NothingThatAnOrcCarriesHidesHisLevel()
    {
        const float radius = 0.35f;
        using var world = new TestWorld();
        world.RaisePlayerTo(4);
        var orc = world.Open(StageType.Wheat).ResourceArea.SpawnWorker(level: 4)!;
        // Waits at most 600 steps of 0.1, one minute, until he holds two things and collects no
        // more. The next line fails if he never held two.
        for (int i = 0; i < 600 && (orc.Hands.Count < 2 || orc.Hands.IsCollecting); i++) world.Game.Advance(0.1f);
        Assert.True(orc.Hands.Count >= 2);
        var plate = Worn(world.Game).Single(plate => plate.Style == Plates.Level);
        var camera = world.Get<Camera>();
        for (int i = 0; i < orc.Hands.Count; i++)
        {
            var load = Vector3.Transform(orc.Hands.PlaceOf(i), Matrix4x4.CreateTranslation(orc.Owner.Position)) - plate.At;
            // The radius minus the load's depth along the view is how far its front reaches before
            // the plate. A load whose centre is 0.2 nearer than the plate gives 0.35 + 0.2 = 0.55,
            // which must not exceed the plate's Ahead.
            Assert.InRange(radius - Vector3.Dot(load, camera.Direction), 0, plate.Ahead);
        }
    }

    [Fact]
    public void PilesShowTheirCountAndWeaponsTheirPresentLevel()
    {
        using var clan = new Armourers();
        clan.Give(ResourceType.Flour, 40);
        clan.Give(ResourceType.String, 10);
        clan.Forge.SpawnWorker(level: 5);
        clan.Forge.Order(ResourceType.Spear);
        clan.PlayUntil(() => clan.Forge.Machine.Progress > 0.1f);
        clan.Give(ResourceType.Spear, 3);
        clan.RaiseElder(StageType.MilitaryHouse, 1);
        Assert.Equal((3, "Spear1"), (CountOf("Spear1"), OverAnvil()));
        Assert.True(clan.Codex.Upgrade(ResourceType.Spear));
        Assert.Equal((3, "Spear2"), (CountOf("Spear2"), OverAnvil()));

        int CountOf(string icon) => Worn(clan.World.Game).Single(plate => plate.Icon?.Name == icon).Number;
        // Single demands exactly one visible bubble with a spear. The prefix fits Spear1 and
        // Spear2 alike, so the same search works before and after the upgrade.
        string OverAnvil() => clan.World.Get<SignLayer>().All().OfType<BubbleSign>().Single(sign => sign.IsVisible && Shows(sign, "Spear")).All()
            .OfType<Image>().First(image => image.Picture != null).Picture!.Name;
        static bool Shows(Element sign, string name) => sign.All().OfType<Image>().Any(image => image.Picture?.Name.StartsWith(name) == true);
    }

    [Fact]
    public void WarriorsWearTheirLevelAtHomeAndUntilTheyFall()
    {
        using var campaign = new Campaign((3, WarriorType.Swordsman, 6));
        campaign.World.Enter(TestWorld.Name);
        Assert.Equal(3, CountWarriors());
        campaign.SailTo(1);
        Assert.Equal(0, CountWarriors());
        campaign.Hand.LandArmy();
        Assert.Equal(3, CountWarriors());
        campaign.Spawner.SpawnedUnits[0].SetDead();
        campaign.World.Game.Advance(0.1f);
        Assert.Equal(2, CountWarriors());

        // Asks for level 6 as well as the style, so warriors of another level are not counted.
        int CountWarriors() => Worn(campaign.World.Game).Count(plate => plate.Style == Plates.Warrior && plate.Number == 6);
    }

    /// <summary>All plates of the open world, wherever its camera is.</summary>
    static IReadOnlyList<Plate> Worn(Game game)
    {
        var view = new View(new(new(1, (_, _) => 1)), new(default, default, size: 200));
        game.Draw(view);
        return view.Scenery.Plates;
    }
}
