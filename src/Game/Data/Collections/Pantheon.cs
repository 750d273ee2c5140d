using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>The gods' cards and levels, and the bag that their cards are drawn from.</summary>
partial class UserData
{
    readonly PreferenceProperty<PantheonData> pantheon = values.Json<PantheonData>(PANTHEON_DATA);
    readonly PreferenceProperty<PantheonGachaPool> pantheonPool = values.Packed<PantheonGachaPool>(PANTHEON_GACHA_POOL);

    public PantheonData PantheonData => pantheon.Value;
    /// <summary>Cards, levels or points have changed.</summary>
    public Observable<PantheonData> OnPantheonChanged => pantheon.OnValueChanged;
    public void SavePantheonData() => pantheon.Save();

    /// <summary>The player has come far enough for a small god.</summary>
    public bool FitUnlock(string pantheonId) => HighestUnlockedWorld + 1 >= pantheonConfig.GetConfig(pantheonId).MapUnlock;

    public int GetCardPantheonItemNumber(string pantheonId) => PantheonData.ItemsOwned.GetValueOrDefault(CardOf(pantheonId));

    /// <param name="gachaSet">The set of the chest that held them.</param>
    public void AddItemPantheonRelic(string pantheonId, int number, GachaSet? gachaSet) => ChangeRelics(pantheonId, number, gachaSet);
    public void RemoveItemPantheonRelic(string pantheonId, int number) => ChangeRelics(pantheonId, -number, null);

    void ChangeRelics(string pantheonId, int by, GachaSet? chest)
    {
        string card = CardOf(pantheonId);
        int count = GetCardPantheonItemNumber(pantheonId) + by;
        if (count > 0) PantheonData.ItemsOwned[card] = count;
        else PantheonData.ItemsOwned.Remove(card);
        SavePantheonData();
        Ledger.RelicsChanged.OnNext(new(card, by, chest));
    }

    string CardOf(string pantheonId) => pantheonConfig.GetConfig(pantheonId).CardId;

    /// <summary>Every god within reach comes once before any comes again. Null while there is none.</summary>
    public string? GetRandomPantheonGachaItem()
    {
        var bag = pantheonPool.Value;
        bag.ItemPool.RemoveAll(id => !pantheonConfig.Collection.ContainsKey(id));
        if (bag.ItemPool.Count == 0) bag.OriginalPool.Clear();
        string[] newcomers = [.. pantheonConfig.Collection.Keys.Where(FitUnlock).Except(bag.OriginalPool)];
        bag.ItemPool.AddRange(newcomers);
        bag.OriginalPool.AddRange(newcomers);
        if (bag.ItemPool.Count == 0) return null;
        string drawn = game.Random.Pick(bag.ItemPool);
        bag.ItemPool.Remove(drawn);
        pantheonPool.Save();
        return drawn;
    }

    public bool MaxGod() => PantheonData.GodLevel >= godConfig.MaxLevel;
    public (int Points, int Needed) GodPoint() => (PantheonData.GodPoint, GodRow.GodNeed);
    GodConfigData GodRow => godConfig.GetConfig(Math.Clamp(PantheonData.GodLevel, 0, godConfig.Collection.Count - 1))!;

    public void AddGodPoint(int num)
    {
        if (MaxGod()) return;
        var data = PantheonData;
        data.GodPointTotal += num;
        data.GodPoint += num;
        while (!MaxGod() && data.GodPoint >= GodRow.GodNeed)
        {
            data.GodPoint -= GodRow.GodNeed;
            data.GodLevel++;
        }
        if (MaxGod()) data.GodPoint = 0;
        SavePantheonData();
    }

    /// <summary>The player has not yet looked at this god in the pantheon.</summary>
    public bool IsNewMonk(string pantheonId) => !IsListed(PANTHEON_NEW_MONK, pantheonId);
    public void NoteMonkSeen(string pantheonId) => AddToList(PANTHEON_NEW_MONK, pantheonId);

    /// <summary>True only the first time that a chest holds a card of this god.</summary>
    public bool NoteMonkCardSeen(string pantheonId) => AddToList(PANTHEON_NEW_MONK_CARD, pantheonId);

    bool IsListed(PreferenceKey key, string id) => values.Get(key, "").Contains(id);

    bool AddToList(PreferenceKey key, string id)
    {
        if (IsListed(key, id)) return false;
        values.Set(key, $"{values.Get(key, "")};{id}");
        return true;
    }
}
