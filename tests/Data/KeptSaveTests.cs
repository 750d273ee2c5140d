using Engine.Tools;
using Qel.Data;
using Qel.Production;

namespace Tests;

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
        foreach (var (name, area) in record.AreaDatas)
            Assert.Equal(area.WorkerDatas, areas[name].Workers.Where(orc => !orc.IsTemporary).Select(orc => new WorkerData(orc.WorkerId, orc.Level)));
        var piles = world.Scene.FindAll<Storage>().ToDictionary(pile => pile.StorageId);
        foreach (var (id, pile) in record.StorageDatas)
            if (id != NameHash.Of($"Anvil {pile.ResourceType}")) // the smith keeps his own
                Assert.Equal((pile.ResourceType, pile.Capacity), (piles[id].ProductType, piles[id].ProductCount));
    }
}
