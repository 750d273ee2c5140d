using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Gold, gems, elixir and what else can be earned and spent.</summary>
partial class UserData
{
    const float StartElixir = 10;
    readonly Dictionary<CurrencyType, (Func<float> Amount, Action<float> Add)> currenciesOfFeatures = [];

    [Unused] public Subject<Unit> OnGoldChanged { get; } = new();
    /// <summary>Tells how much gold has gone; below 0 when some has come.</summary>
    public Subject<float> OnGoldSpent { get; } = new();
    public Subject<Unit> OnGemChanged { get; } = new();
    [Unused] public Subject<Unit> OnElixirChanged { get; } = new();
    [Unused] public Subject<Unit> OnAdTicketChanged { get; } = new();

    /// <summary>The player's gold, in whole numbers. Events of the caravan kind have their own.</summary>
    public double Gold
    {
        get => IsCaravanReward ? values.Get(EVENT_GOLD, 0f) : values.GetLarge(GOLD, GOLD_REST, userDataConfig.StartGold);
        set
        {
            float spent = (float)(Gold - value);
            OnGoldSpent.OnNext(spent);
            if (spent > 0 && !IsCaravanReward) GoldSpent += spent;
            if (IsCaravanReward) values.Set(EVENT_GOLD, (float)Math.Round(value));
            else values.SetLarge(GOLD, GOLD_REST, Math.Round(value));
            if (spent > 0) Count(QuestKey.SpendXCurrency, new() { CurrencySpend = spent });
            OnGoldChanged.OnNext(default);
        }
    }

    /// <summary>Gold spent in the main worlds since the last daily tasks were drawn.</summary>
    public float GoldSpent { get => values.Get(GOLD_SPENT, 0f); set => values.Set(GOLD_SPENT, value); }

    /// <summary>The player's elixir. Events of the caravan kind have their own. Both purses begin with a little.</summary>
    public double Elixir
    {
        get => IsCaravanReward ? values.Get(EVENT_ELIXIR, StartElixir) : values.GetLarge(ELIXIR, ELIXIR_REST, StartElixir);
        set
        {
            if (IsCaravanReward) values.Set(EVENT_ELIXIR, (float)value);
            else values.SetLarge(ELIXIR, ELIXIR_REST, value);
            OnElixirChanged.OnNext(default);
        }
    }

    public float Gem { get => values.Get(GEM, 0f); set => values.Set(GEM, value, OnGemChanged); }
    public int AdTicket { get => values.Get(AD_TICKET_COUNT, 0); set => values.Set(AD_TICKET_COUNT, value, OnAdTicketChanged); }

    /// <summary>Multiplies what lies in the purses of the main worlds. It is no income, so nothing counts it.</summary>
    public void RaiseSavings(int gold, int elixir)
    {
        values.SetLarge(GOLD, GOLD_REST, gold * values.GetLarge(GOLD, GOLD_REST, userDataConfig.StartGold));
        values.SetLarge(ELIXIR, ELIXIR_REST, elixir * values.GetLarge(ELIXIR, ELIXIR_REST, StartElixir));
    }

    /// <summary>Takes the gold and elixir of the caravan event. Unlike spending, this counts for no goal and no offer.</summary>
    public void EmptyEventPurses()
    {
        values.Set(EVENT_GOLD, 0f);
        values.Set(EVENT_ELIXIR, 0f);
    }

    /// <summary>Lets a feature keep a currency by itself. Prices, rewards and purses then know it like all others.</summary>
    /// <param name="amount">How much of it there is.</param>
    /// <param name="add">Told how much comes; below 0 when some is taken.</param>
    public void AddCurrency(CurrencyType currency, Func<float> amount, Action<float> add) => currenciesOfFeatures.Add(currency, (amount, add));

    /// <summary>Adds to a currency, or takes from it, and reports it.</summary>
    /// <param name="resourceChange">What for, as the reports call it.</param>
    public void ChangeResource(CurrencyType currencyType, float amount, string resourceChange)
    {
        double before = AmountOf(currencyType);
        switch (currencyType)
        {
            case CurrencyType.Gold: Gold += amount; break;
            case CurrencyType.Gem: Gem += amount; break;
            case CurrencyType.Elixir: Elixir += amount; break;
            case CurrencyType.Ticket: AdTicket += (int)amount; break;
            default:
                if (currenciesOfFeatures.TryGetValue(currencyType, out var currency)) currency.Add(amount);
                break;
        }
        Ledger.CurrencyChanged.OnNext(new(currencyType, amount, before, AmountOf(currencyType), resourceChange));
    }

    /// <summary>0 for what a player does not hold.</summary>
    public double AmountOf(CurrencyType currencyType) => currencyType switch
    {
        CurrencyType.Gold => Gold,
        CurrencyType.Gem => Gem,
        CurrencyType.Elixir => Elixir,
        CurrencyType.Ticket => AdTicket,
        _ => currenciesOfFeatures.TryGetValue(currencyType, out var currency) ? currency.Amount() : 0,
    };
}
