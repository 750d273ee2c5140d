using System.Numerics;
using Engine.Geometry;
using Engine.Input;
using Engine.Interface;
using Qel.Data;
using Qel.Production;
using Qel.Progression;
using Qel.Ui;
using Qel.Workers;

namespace Tests;

/// <summary>
/// A player who cannot sit still: he buys, carries, merges, sells and upgrades at random, is called away in the middle
/// of it, and comes back.
/// </summary>
public sealed class RestlessPlayerTests : IDisposable
{
    static readonly StageType[] chain =
    [
        StageType.Wheat, StageType.Apple, StageType.TinOreMining, StageType.Flour,
        StageType.Egg, StageType.Syrup, StageType.Pancake, StageType.Bread,
    ];
    readonly Random chance = new(1);
    readonly Dictionary<ResourceType, float> products = [];
    TestWorld world = new();
    IdleWatch idle;
    int orcs, merges, eggs;

    public RestlessPlayerTests()
    {
        world.RaisePlayerTo(9);
        idle = Watch();
        foreach (var type in chain) products[world.Open(type).ResourceArea.ProductType] = 0;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void AnHourWithHimLosesNobodyAndNothing()
    {
        for (int second = 1; second <= Effort.Rounds(usually: 1200, onDemand: 3600 * 4); second++)
        {
            if (second % 3 == 0) DoSomething();
            if (second % 400 == 0)
            {
                world.LetFall();
                ComeBack();
            }
            world.Game.Advance(1);
            idle.Look();
            Assert.Equal(orcs, world.Get<WorkerManager>().CurrentWorkerCount + world.Get<ActionBar>().ActionSlots.Count(slot => !slot.IsEmpty));
        }
        world.LetFall();
        ComeBack();
        Assert.True(merges > 5 && eggs > 5, $"{merges} merges, {eggs} eggs");
    }

    void DoSomething()
    {
        foreach (var view in world.Get<ViewManager>().Children.OfType<UIView>().ToArray()) view.Close();
        switch (chance.Next(8))
        {
            case < 3: Buy(); break;
            case < 6: Carry(); break;
            default: SellAndRise(chain[chance.Next(chain.Length)]); break;
        }
    }

    void SellAndRise(StageType type)
    {
        products[world.Open(type).ResourceArea.ProductType] -= world.Clear(type);
        if (chance.Next(4) > 0 || !world.Open(type).HasNextLevel) return;
        world.LetFall();
        world.RaiseTo(type, world.Open(type).CurrentLevel + 1);
    }

    void Buy()
    {
        int before = world.UserData.BuyOrcCount;
        world.UserData.Elixir = 1000;
        world.Get<ActionBar>().OnSpawnButtonClicked();
        orcs += world.UserData.BuyOrcCount - before;
    }

    void Carry()
    {
        var hand = world.Get<WorkerDrag>();
        var workers = world.Get<WorkerManager>().Workers;
        IWorker[] all = [.. workers, .. world.Get<ActionBar>().ActionSlots.Where(slot => !slot.IsEmpty).Select(slot => slot.Item)];
        if (all.Length == 0) return;
        var worker = all[chance.Next(all.Length)];
        var equal = workers.FirstOrDefault(other => other != worker && other.Level == worker.Level);
        var goal = equal != null && chance.Next(8) == 0 ? equal.Owner.Position : world.Open(chain[chance.Next(chain.Length)]).ResourceArea.Owner.Position;
        var pointer = new Ray(goal with { Y = 50 }, -Vector3.UnitY);
        world.LetFall();
        Assert.True(hand.Lift(worker));
        hand.Carry(pointer);
        world.Game.Advance(chance.NextSingle());
        switch (chance.Next(25))
        {
            case 0: hand.Cancel(); break;
            case 1:
                world.Game.Handle(new FocusChanged(false));
                world.Game.Handle(new FocusChanged(true));
                break;
            case 2: ComeBack(); break;
            default: hand.Release(pointer); break;
        }
    }

    /// <summary>Closes the game and opens it again. Only what lies on the ground or just falls there is gone.</summary>
    void ComeBack()
    {
        foreach (var field in world.Scene.FindAll<ResourceAreaUseHand>())
            products[field.ProductType] -= field.OutputCount * field.Nodes.Resources.Count(node => node.IsFalling);
        foreach (var product in world.Scene.FindAll<Product>(onlyActive: true))
            if (product.Holder is ResourceNode) products[product.ProductType]--;
        world.Dispose();
        world = new(world.Folder);
        idle = Watch();
        var stored = chain.Select(world.PileOf).ToDictionary(pile => pile.ProductType, pile => (float)pile.ProductCount + pile.Spare);
        Assert.Equal(string.Join(' ', products), string.Join(' ', stored));
    }

    IdleWatch Watch()
    {
        world.Game.Broker.Subscribe<MsgOnMergeWorker>(_ =>
        {
            orcs--;
            merges++;
        });
        world.Game.Broker.Subscribe<PlayerDid>(did =>
        {
            if (did.Key != QuestKey.CollectXResource) return;
            products[did.Data.ResourceType] += did.Data.Count;
            if (did.Data.ResourceType == ResourceType.Egg) eggs++;
            var stage = world.Get<ResourceAreaManager>().FindResourceArea(did.Data.ResourceType, includeLockedArea: true)!.ProductionStage!;
            var machine = Enumerable.Range(1, 4).Select(stage.MachineOf).First(level => level.OutputPerMachine[0] == did.Data.Count);
            foreach (var (input, count) in machine.InputType.Zip(machine.InputPerMachine)) products[input] -= count;
        });
        return new(world);
    }
}
