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

    /// <summary>Call <see cref="Save"/> after a change.</summary>
    public PantheonData Record => record.Value;
    /// <summary>Cards, levels or points have changed.</summary>
    public Observable<PantheonData> Changed => record.OnValueChanged;
    public void Save() => record.Save();

    /// <summary>An order with bread was served. No rule reads it yet.</summary>
    public bool HasServedBread { get => Player.Values.Get(HAS_UNLOCKED_PANTHEON, false); set => Player.Values.Set(HAS_UNLOCKED_PANTHEON, value); }

    /// <summary>0 before he is won.</summary>
    public int LevelOf(string god) => Record.PantheonOwned.GetValueOrDefault(god);
    public float BoonOf(PantheonType god) => LevelOf(ids[(int)god]) is > 0 and var level ? config.GetStatAtLevel(ids[(int)god], level).Att1 : 0;

    /// <summary>The player has come far enough for a small god.</summary>
    public bool IsWithinReach(string god) => Player.HighestUnlockedWorld + 1 >= config.GetConfig(god).MapUnlock;

    public int CardsOf(string god) => Record.ItemsOwned.GetValueOrDefault(config.GetConfig(god).CardId);

    /// <summary>Whether the player has the god of a card, or has the card.</summary>
    public bool HasMet(string card) =>
        Record.ItemsOwned.ContainsKey(card) || config.GetConfigFromCardId(card) is { } god && Record.PantheonOwned.ContainsKey(god.Id);

    /// <param name="by">Below 0 when he takes them.</param>
    /// <param name="chest">The one that held them.</param>
    public void ChangeCards(string god, int by, NumberedChest? chest = null)
    {
        string card = config.GetConfig(god).CardId;
        int count = CardsOf(god) + by;
        if (count > 0) Record.ItemsOwned[card] = count;
        else Record.ItemsOwned.Remove(card);
        Save();
        Player.Ledger.RelicsChanged.OnNext(new(card, by, chest));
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

    public bool IsGreatGodAtTop => Record.GodLevel >= greatGod.MaxLevel;
    public int PointsToNextLevel => GreatGodRow.GodNeed;
    public (float Gold, float Elixir) ShareOfOrders => Record.GodLevel > 0 ? GreatGodRow.BonusValues() : default;
    GodConfigData GreatGodRow => greatGod.GetConfig(Math.Clamp(Record.GodLevel, 0, greatGod.Collection.Count - 1))!;

    /// <summary>Raises the great god, as far as the points go.</summary>
    public void AddPoints(int points)
    {
        if (IsGreatGodAtTop) return;
        Record.GodPointTotal += points;
        Record.GodPoint += points;
        while (!IsGreatGodAtTop && Record.GodPoint >= PointsToNextLevel)
        {
            Record.GodPoint -= PointsToNextLevel;
            Record.GodLevel++;
        }
        if (IsGreatGodAtTop) Record.GodPoint = 0;
        Save();
    }
}

static class GodState
{
    extension(UserData player)
    {
        public KnownGods Gods => player.Part<KnownGods>();
    }
}
