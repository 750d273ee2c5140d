using System.Numerics;
using Engine.Geometry;
using Engine.Input;
using Engine.Interface;
using Qel.Data;
using Qel.Production;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Workers;

/// <summary>
/// A player who cannot sit still: he buys, carries, merges, sells and upgrades at random, is called away in the middle
/// of it, and comes back.
/// </summary>
public sealed class RestlessPlayerTests : IDisposable
{
    readonly Random chance = new(1);
    readonly Dictionary<ResourceType, float> products = [];
    StageType[] chain = [];
    TestWorld world = null!;
    IdleWatch idle = null!;
    string map = "";
    int orcs, merges, batches;

    IEnumerable<Worker> Clan => world.Get<WorkerManager>().Workers.Where(worker => !worker.IsTemporary);

    public void Dispose() => world.Dispose();

    /// <summary>The fifth one has all that is made of logs.</summary>
    public static TheoryData<string> Worlds => Effort.IsLong
        ? ["Map_World_01", "Map_World_02", "Map_World_03", "Map_World_04", "Map_World_05", "Map_World_06", "Map_World_Caravan_01", "Map_World_Fiesta"]
        : ["Map_World_01", "Map_World_05"];

    void Begin(string name)
    {
        map = name;
        world = new(name: map);
        world.RaisePlayerTo(13);
        world.UserData.MapData.ThiefData = new() { IsUnlocked = true, CooldownProgress = float.NegativeInfinity }; // no thief will come
        idle = Watch();
        chain = [.. world.Get<StageManager>().ProductionStages.Where(stage => stage.ProductValue > 0).Select(stage => stage.StageType)];
        foreach (var type in chain) products[world.Open(type).ResourceArea.ProductType] = 0;
    }

    [Theory]
    [MemberData(nameof(Worlds))]
    public void AnHourWithHimLosesNobodyAndNothing(string name)
    {
        Begin(name);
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
            Assert.Equal(orcs, Clan.Count() + world.Get<ActionBar>().ActionSlots.Count(slot => !slot.IsEmpty));
        }
        world.LetFall();
        ComeBack();
        Assert.True(merges > 5 && batches > 5, $"{merges} merges, {batches} batches");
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
        world.UserData.Elixir = 10_000_000;
        world.Get<ActionBar>().OnSpawnButtonClicked();
        orcs += world.UserData.BuyOrcCount - before;
    }

    void Carry()
    {
        var hand = world.Get<WorkerDrag>();
        IWorker[] all = [.. Clan, .. world.Get<ActionBar>().ActionSlots.Where(slot => !slot.IsEmpty).Select(slot => slot.Item)];
        if (all.Length == 0) return;
        var worker = all[chance.Next(all.Length)];
        var equal = Clan.FirstOrDefault(other => other != worker && other.Level == worker.Level);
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

    /// <summary>Closes the game and opens it again. Only what is still on its tree is gone.</summary>
    void ComeBack()
    {
        foreach (var field in world.Scene.FindAll<ResourceAreaUseHand>())
            products[field.ProductType] -= field.OutputCount * field.Nodes.Resources.Count(node => node.IsFalling);
        world.Dispose();
        world = new(world.Folder, name: map);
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
            var stage = world.Get<ResourceAreaManager>().FindResourceArea(did.Data.ResourceType, includeLockedArea: true)!.ProductionStage!;
            var machine = Enumerable.Range(1, 4).Select(stage.MachineOf).First(level => level.OutputPerMachine[0] == did.Data.Count);
            foreach (var (input, count) in machine.InputType.Zip(machine.InputPerMachine))
                if (products.ContainsKey(input)) products[input] -= count; // there is no end to the others
            if (machine.InputType.Length > 0) batches++;
        });
        return new(world);
    }
}
