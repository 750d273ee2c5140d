using Qel.Data;

namespace Qel.Workers;

/// <summary>Lays a bought orc on a bar. Now and then he comes a level stronger; caravans have their own bag of that luck.</summary>
sealed class CardDealer(UserData userData, FloatingTextEffectManager floatingTexts)
{
    public const float UsualSize = 1.25f;
    const float LuckySize = 2.3f, LuckyDelay = 0.25f, HigherLevelChance = 0.05f;
    const int LevelUnlockSpawnHigherLevel = 5;

    /// <summary>Whether new orcs may come a level stronger, and how likely that is.</summary>
    public bool SpawnHigherLevelUnlocked => userData.CurrentWorld > 0 || userData.Level >= LevelUnlockSpawnHigherLevel;
    public float RateSpawnHigherLevelChance() => ChanceWith(userData.GetBuff(PantheonType.SpawnHigherWorkerChance));
    /// <param name="wub">What the god Wub adds to the chance.</param>
    public static float ChanceWith(float wub) => MathF.Min(1, HigherLevelChance + wub);

    /// <returns>The level that he has come at.</returns>
    public int Deal(BaseActionBar bar, ActionSlot slot, int maxLevel)
    {
        int level = bar.SpawnLevel;
        bool isLucky = IsHigherLevelTriggered(bar.Game) && level < maxLevel;
        if (isLucky) floatingTexts.SpawnHigherOrcFx(slot.CenterOnScreen, OrcPictures.Of(++level));
        bar.AddWorkerItem(slot.SlotId, level);
        if (isLucky) slot.Item.Reveal(LuckyDelay, LuckySize);
        else slot.Item.Reveal(0, UsualSize);
        return level;
    }

    bool IsHigherLevelTriggered(Game game)
    {
        if (!userData.IsInMapEvent && !SpawnHigherLevelUnlocked) return false;
        var bag = userData.IsInMapEvent ? userData.CaravanMarbleBagState : userData.MutagenMarbleBagState;
        bool isTriggered = bag.Try(RateSpawnHigherLevelChance(), game.Random);
        userData.SaveMarbleBagState();
        return isTriggered;
    }
}
