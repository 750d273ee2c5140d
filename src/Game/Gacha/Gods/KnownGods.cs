using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Gacha;

/// <summary>What is kept of the gods, in all worlds: their cards and levels, and what the great one has gained by them.</summary>
sealed class KnownGods : PlayerPart, IGods
{
    static readonly string[] ids = Enum.GetNames<PantheonType>();
    [Inject] readonly PantheonConfig config = null!;
    [Inject] readonly GodConfig greatGod = null!;
    readonly PreferenceProperty<PantheonData> record;

    public KnownGods(UserData player) : base(player)
    {
        record = player.Values.Json<PantheonData>(PANTHEON_DATA);
        player.TakeBoonsFrom(this);
    }

    /// <summary>Call <see cref="SavePantheonData"/> after a change.</summary>
    public PantheonData PantheonData => record.Value;
    /// <summary>Cards, levels or points have changed.</summary>
    public Observable<PantheonData> Changed => record.OnValueChanged;
    public void SavePantheonData() => record.Save();

    /// <summary>An order with bread was served.</summary>
    [Unused]
    public bool HasUnlockedPantheon
    {
        get => Player.Values.Get(HAS_UNLOCKED_PANTHEON, false);
        set => Player.Values.Set(HAS_UNLOCKED_PANTHEON, value, value ? OnUnlockedPantheon : null);
    }
    [Unused] public Subject<Unit> OnUnlockedPantheon { get; } = new();

    /// <summary>0 before he is won.</summary>
    public int LevelOf(string god) => PantheonData.PantheonOwned.GetValueOrDefault(god);
    int CurBuffLevel(PantheonType god) => LevelOf(ids[(int)god]);
    public float BoonOf(PantheonType god) => CurBuffLevel(god) is > 0 and var level ? config.GetStatAtLevel(ids[(int)god], level).Att1 : 0;

    /// <summary>The player has come far enough for a small god.</summary>
    public bool IsWithinReach(string god) => Player.HighestUnlockedWorld + 1 >= config.GetConfig(god).MapUnlock;

    public int GetCardPantheonItemNumber(string god) => PantheonData.ItemsOwned.GetValueOrDefault(config.GetConfig(god).CardId);

    /// <summary>The cards that the player has do not yet bring a god to his last level.</summary>
    public bool NeedsCards(string god) =>
        GetCardPantheonItemNumber(god) < config.GetConfig(god).Stats.Where(row => row.Level >= LevelOf(god)).Sum(row => row.CardNeed);

    /// <summary>Whether the player has the god of a card, or has the card.</summary>
    public bool HasMet(string card) =>
        PantheonData.ItemsOwned.ContainsKey(card) || config.GetConfigFromCardId(card) is { } god && PantheonData.PantheonOwned.ContainsKey(god.Id);

    /// <param name="number">Below 0 to take cards away.</param>
    /// <param name="chest">The one that held them.</param>
    public void AddItemPantheonRelic(string god, int number, NumberedChest? chest = null)
    {
        string card = config.GetConfig(god).CardId;
        int count = GetCardPantheonItemNumber(god) + number;
        if (count > 0) PantheonData.ItemsOwned[card] = count;
        else PantheonData.ItemsOwned.Remove(card);
        SavePantheonData();
        Player.Ledger.RelicsChanged.OnNext(new(card, number, chest));
    }

    /// <summary>The player has not yet looked at this god in the pantheon.</summary>
    public bool IsNew(string god) => !IsListed(PANTHEON_NEW_MONK, god);
    public void NoteSeen(string god) => AddToList(PANTHEON_NEW_MONK, god);

    /// <summary>True only the first time that a chest holds a card of this god.</summary>
    public bool NoteCardSeen(string god) => AddToList(PANTHEON_NEW_MONK_CARD, god);

    bool IsListed(PreferenceKey key, string god) => Player.Values.Get(key, "").Contains(god);

    bool AddToList(PreferenceKey key, string god)
    {
        if (IsListed(key, god)) return false;
        Player.Values.Set(key, $"{Player.Values.Get(key, "")};{god}");
        return true;
    }

    /// <summary>The great god has no level left to reach.</summary>
    public bool MaxGod() => PantheonData.GodLevel >= greatGod.MaxLevel;
    /// <summary>The great god's points, and how many his next level takes.</summary>
    public (int Points, int Needed) GodPoint() => (PantheonData.GodPoint, GreatGodRow.GodNeed);
    public (float Gold, float Elixir) GetCurrentLevelBonus() => PantheonData.GodLevel > 0 ? GreatGodRow.BonusValues() : default;
    GodConfigData GreatGodRow => greatGod.GetConfig(Math.Clamp(PantheonData.GodLevel, 0, greatGod.Collection.Count - 1))!;

    /// <summary>Raises the great god, as far as the points go.</summary>
    public void AddGodPoint(int points)
    {
        if (MaxGod()) return;
        PantheonData.GodPointTotal += points;
        PantheonData.GodPoint += points;
        while (!MaxGod() && PantheonData.GodPoint >= GreatGodRow.GodNeed)
        {
            PantheonData.GodPoint -= GreatGodRow.GodNeed;
            PantheonData.GodLevel++;
        }
        if (MaxGod()) PantheonData.GodPoint = 0;
        SavePantheonData();
    }
}

static class GodState
{
    extension(UserData player)
    {
        public KnownGods Gods => player.Part<KnownGods>();
    }
}
