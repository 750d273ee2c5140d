/*
 * Prepares a game whose forge works from the start, with small recipes that let a test count what
 * is used up. The constructor unlocks stages and the first weapon once; Restart and Kill then put
 * a new World in place of the old one and go on from its saved folder. The shortcuts look their
 * objects up in the current World at each use, so a test should not keep such objects across a
 * restart.
 */
using Qel.Data;
using Qel.Features;
using Qel.Production;
using Qel.Workers;

namespace Tests.Features;

/// <summary>The first world with its forge open, and ways to stock it.</summary>
sealed class Armourers : IDisposable
{
    public Armourers()
    {
        World.RaisePlayerTo(7);
        World.UserData.IsUnlockedOrder = true;
        // The army base is left out, so it stays locked unless the game opens it.
        foreach (var stage in World.Get<StageManager>().AllStages.Where(stage => stage.StageType != StageType.ArmyBase))
            stage.Unlock(unlockImmediately: true);
        World.Game.Advance(3);
        Codex.UnlockFirstWeapon();
    }

    /// <summary>
    /// Created before the constructor's body runs, which already works with it.
    /// </summary>
    public TestWorld World { get; private set; } = new(rows: WriteRecipes);
    public WeaponCodex Codex => World.Get<WeaponCodex>();
    public ResourceAreaManager Areas => World.Get<ResourceAreaManager>();
    public MilitaryArea Forge => (MilitaryArea)Areas.GetResourceAreaByType(StageType.MilitaryHouse)!;
    public GarrisonArea Garrison => (GarrisonArea)Areas.GetResourceAreaByType(StageType.ArmyBase)!;

    public StorageController PilesOf(ResourceType type) => Areas.FindResourceArea(type, includeLockedArea: true)!.GetStorage(type)!;
    public void Give(ResourceType type, int count) => PilesOf(type).Storages[0].ChangeCount(count);

    public void Lodge(params int[] levels)
    {
        foreach (int level in levels) Areas.Hotel!.SpawnWorker(level);
    }

    public void RaiseElder(StageType stage, int level)
    {
        int id = World.Get<ElderConfig>().GetIdFromStageType(stage);
        if (!World.UserData.HasElder(id)) World.UserData.AddElder(id);
        World.UserData.UpgradeElder(id, level);
    }

    /// <summary>
    /// Tries for up to 3000 steps of 0.1, which is 300 seconds of play, and fails if the condition
    /// still does not hold. It plays nothing if the condition is true already.
    /// </summary>
    public void PlayUntil(Func<bool> isTrue)
    {
        for (int steps = 0; steps < 3000 && !isTrue(); steps++) World.Game.Advance(0.1f);
        Assert.True(isTrue());
    }

    public void Restart()
    {
        World.Dispose();
        World = new(World.Folder, rows: WriteRecipes);
    }

    /// <summary>Goes on from what a kill leaves in this moment.</summary>
    public void Kill()
    {
        // Copied before Dispose, so that nothing written while closing gets into the copy.
        string left = TestFolder.CopyNow(World.Game, World.Folder);
        World.Dispose();
        World = new(left, rows: WriteRecipes);
    }

    /// <summary>A spear takes four flour, a better one six. A bow takes four eggs and an elder. Each takes a piece of twine.</summary>
    static void WriteRecipes(Tables tables)
    {
        var codex = tables.Read<MilitaryHouseConfig>(TestWorld.Name).Codex;
        MilitaryHouseConfig.Data twine = new(ResourceType.String, 1);
        Write(new(ResourceType.Spear, [[], [new(StageType.MilitaryHouse, 1)]], [[new(ResourceType.Flour, 4), twine], [new(ResourceType.Flour, 6), twine]]));
        Write(new(ResourceType.Bow, [[new(StageType.Order, 1)]], [[new(ResourceType.Egg, 4), twine]]));

        // Replaces the recipe at the place of its key. For a weapon without a key the index is -1
        // and the access throws.
        void Write(MilitaryHouseConfig.WeaponData weapon) => codex.Values[Array.IndexOf(codex.Keys, weapon.Weapon)] = weapon;
    }

    public void Dispose() => World.Dispose();
}
