using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>An elder who has joined the clan.</summary>
[CamelCase]
sealed record Elder(int Id, string Name, int Level);

/// <summary>Cards of an elder that are not used yet, whether he has joined or not.</summary>
[CamelCase]
sealed record ElderCardData(int Id, string Name, int Amount);

/// <summary>The elders and their cards.</summary>
partial class UserData
{
    readonly PreferenceProperty<List<Elder>> elders = values.Json<List<Elder>>(MANAGER_CARD_DATA);
    readonly PreferenceProperty<List<ElderCardData>> elderCards = values.Json<List<ElderCardData>>(MANAGER_COLLECTIBLE_DATA);

    /// <summary>Told when an elder has joined, or has a new level.</summary>
    public Subject<Unit> OnUpdateElderData { get; } = new();
    public Subject<Unit> OnUpdateElderCardData { get; } = new();
    [Unused] public Subject<Unit> OnUnlockElder { get; } = new();

    public bool IsUnlockedElder { get => values.Get(IS_UNLOCKED_ELDER, false); set => Open(IS_UNLOCKED_ELDER, value, OnUnlockElder); }
    /// <summary>The elders who have joined, in the order of joining.</summary>
    public IReadOnlyList<Elder> ElderData => elders.Value;
    public IReadOnlyList<ElderCardData> ElderCardData => elderCards.Value;

    public bool HasElder(int id) => GetElderData(id) != null;
    public int GetElderLevel(int id) => GetElderData(id)?.Level ?? 0;
    public int GetElderCardCount(int id) => GetElderCardDataFromId(id)?.Amount ?? 0;

    public Elder? GetElderData(int id)
    {
        foreach (var elder in elders.Value) // buttons ask again and again, so no lambda
            if (elder.Id == id) return elder;
        return null;
    }

    public ElderCardData? GetElderCardDataFromId(int id)
    {
        foreach (var cards in elderCards.Value)
            if (cards.Id == id) return cards;
        return null;
    }

    /// <summary>Cards and gold are there for his next level, or for his joining.</summary>
    public bool CanUpgradeElder(ElderConfigData elder)
    {
        int next = GetElderLevel(elder.Id) + 1;
        return elder.CanRise && next <= elder.MaxLevel
            && GetElderCardCount(elder.Id) >= elder.GetRequiredCardToUpgrade(next) && Gold >= elder.GetRequiredGoldToUpgrade(next);
    }

    public bool HasElder(StageType stageType) => HasElder(elderConfig.GetIdFromStageType(stageType));
    public int GetElderLevel(StageType stageType) => GetElderLevel(elderConfig.GetIdFromStageType(stageType));

    public void AddElder(int id)
    {
        if (HasElder(id)) return;
        elders.Value.Add(new(id, elderConfig.GetElder(id).Name, Level: 1));
        elders.Save();
        OrcManagerCount++;
        OnUpdateElderData.OnNext(default);
        Count(QuestKey.HaveXOrcManager);
        Ledger.ElderJoined.OnNext(GetElderData(id)!);
    }

    /// <summary>Lets an elder join, if he has not, and raises his level. Whoever calls it has taken the cards.</summary>
    public void UpgradeElder(int id, int level)
    {
        AddElder(id);
        int place = elders.Value.FindIndex(elder => elder.Id == id);
        if (elders.Value[place].Level >= level) return;
        elders.Value[place] = elders.Value[place] with { Level = level };
        elders.Save();
        OnUpdateElderData.OnNext(default);
        Ledger.ElderUpgraded.OnNext(GetElderData(id)!);
    }

    /// <param name="chest">The one that held them.</param>
    public void AddElderCard(int id, int amount, TokenChangeSource tokenChangeSource, NumberedChest? chest = null)
    {
        ChangeCards(id, amount);
        Ledger.CardsChanged.OnNext(new(elderConfig.GetElder(id).Name, amount, tokenChangeSource, chest));
    }

    public void RemoveElderCard(int id, int amount)
    {
        if (GetElderCardDataFromId(id) == null) return;
        ChangeCards(id, -amount);
        if (amount > 0) Ledger.CardsChanged.OnNext(new(elderConfig.GetElder(id).Name, -amount));
    }

    void ChangeCards(int id, int by)
    {
        int place = elderCards.Value.FindIndex(cards => cards.Id == id);
        if (place < 0) elderCards.Value.Add(new(id, elderConfig.GetElder(id).Name, Math.Max(0, by)));
        else elderCards.Value[place] = elderCards.Value[place] with { Amount = Math.Max(0, elderCards.Value[place].Amount + by) };
        elderCards.Save();
        OnUpdateElderCardData.OnNext(default);
    }

    /// <summary>Takes back the elders of an event, with their cards.</summary>
    public void RemoveElders(MapType map)
    {
        elders.Value.RemoveAll(elder => elderConfig.GetElder(elder.Id).TargetMapType == map);
        elderCards.Value.RemoveAll(cards => elderConfig.GetElder(cards.Id).TargetMapType == map);
        elders.Save();
        elderCards.Save();
    }
}
