using Engine.Tools;
using Qel.Data;
using Qel.DevTools;
using Qel.Gacha;
using Qel.Production;
using Qel.Progression;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Data;

/// <summary>
/// A player of an earlier version comes back: he was on two islands and on the beach. Everything is found by the names, numbers and hashes in
/// his save, so whoever gives an area, a pile or a record another one takes something away from him.
/// </summary>
public sealed class KeptSaveTests
{
    static readonly string kept = Path.Combine(AppContext.BaseDirectory, "Data", "KeptSave");
    static readonly DateTime leaving = new(2026, 12, 26, 22, 2, 30, DateTimeKind.Utc);
    readonly string folder = TestFolder.Create();

    [Theory]
    [InlineData("Map_World_01")]
    [InlineData("Map_World_02")]
    [InlineData("Map_World_Fiesta")]
    public void OrcsAndGoodsAreWhereTheyWere(string scene)
    {
        using (var game = new PlayerGame(folder, [])) game.Player.Restore(Backup.ReadFrom(kept));
        using var world = new TestWorld(folder, name: scene, utc: leaving);
        var record = MapData.Decode(File.ReadAllBytes(Path.Combine(kept, $"{scene}.bin")));

        var areas = world.Scene.FindAll<ResourceArea>().ToDictionary(area => area.Owner.Name);
        int least = world.Get<WorkerManager>().CurrentSpawnLevel; // new orcs come at a higher level by now
        foreach (var (name, area) in record.AreaDatas)
            Assert.Equal(area.WorkerDatas.Select(orc => orc with { Level = Math.Max(orc.Level, least) }), areas[name].Workers.Where(orc => !orc.IsTemporary).Select(orc => new WorkerData(orc.WorkerId, orc.Level)));
        var piles = world.Scene.FindAll<Storage>().ToDictionary(pile => pile.StorageId);
        foreach (var (id, pile) in record.StorageDatas)
            if (id != NameHash.Of($"Anvil {pile.ResourceType}")) // the smith keeps his own
                Assert.Equal((pile.ResourceType, pile.Capacity), (piles[id].ProductType, piles[id].ProductCount));
    }

    /// <summary>Sheets get shorter now and then. Whoever has come further than they go by now loses nothing of it.</summary>
    [Fact]
    public void WhoeverIsBeyondTheEndOfASheetKeepsWhatHeHas()
    {
        const int beyond = 40;
        using (var world = new TestWorld(folder))
        {
            var player = world.UserData;
            foreach (var elder in world.Get<ElderConfig>().Collection)
            {
                player.UpgradeElder(elder.Id, beyond);
                player.AddElderCard(elder.Id, beyond, TokenChangeSource.Unknown);
            }
            foreach (string god in world.Get<PantheonConfig>().Collection.Keys) player.Gods.PantheonData.PantheonOwned[god] = beyond;
            player.Gods.PantheonData.GodLevel = beyond;
            player.Gods.SavePantheonData();
            player.Quests.CurrentStep = 10 * beyond;
            player.Part<PassBook>().Record.CurrentStep = beyond;
            player.Part<PassBook>().SaveKelvraPassData();
            world.RaisePlayerTo(8);
            player.SaveNow();
        }

        using var again = new TestWorld(folder);
        var kept = again.UserData;
        var hand = new Hand(again.Game);
        var field = again.Open(StageType.Wheat);
        again.RaiseUntil(StageType.Wheat, () => field.RequireEvolution);
        kept.Gold = field.UpgradePrice;
        Assert.True(field.Upgrade());
        again.Game.Advance(60);
        hand.CloseAll();

        var views = again.Get<ViewManager>();
        var granny = field.Elder!.Elder;
        views.Get<UpgradeElderView>().Open(granny);
        hand.Wait(0.5f);
        Assert.NotNull(hand.Find($"{beyond} of {beyond}"));
        hand.CloseAll();
        views.Get<PopupPantheonDetailView>().Open(again.Get<PantheonManager>().Members[0]);
        hand.CloseAll();
        Assert.True(again.Get<KelvraPassManager>().HasUnclaimReward);
        Assert.Equal((beyond, beyond), (kept.GetElderLevel(granny.Id), kept.GetElderCardCount(granny.Id)));
        Assert.All(kept.Gods.PantheonData.PantheonOwned.Values, level => Assert.Equal(beyond, level));
        Assert.True(kept.GetBuff(PantheonType.UnlockUpgradePriceReduce) > 0);
    }
}
