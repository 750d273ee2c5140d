using Qel.App;
using Qel.Data;

namespace Qel.Ui;

/// <summary>
/// The player's level, his clan and his purses. What he earns flies into them from where he has earned it, and a purse counts when the first of it arrives.
/// </summary>
/// <param name="purses">The currencies of this map.</param>
sealed class ResourcesBar(params CurrencyType[] purses) : Component
{
    public static readonly CurrencyType[] UsualPurses = [CurrencyType.Gold, CurrencyType.Elixir, CurrencyType.Gem];
    /// <summary>Where a wide window has room beside the player's level, as far as the notices.</summary>
    public const float BesideLevel = 374;
    const int MostIcons = 12;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly UserLevelConfig levels = null!;
    [Inject] readonly ExpBoosterConfig booster = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly AudioManager audio = null!;
    readonly Dictionary<CurrencyType, CurrencyPill> boxes = [];
    readonly Dictionary<CurrencyType, Element> otherGoals = [];
    readonly List<(CurrencyType Currency, CurrencyPill Purse)> onPages = [];
    XpBox xpBox = null!;
    Element row = null!;

    /// <summary>How many orcs there are. The clan says how to count them.</summary>
    public Func<int> ClanSize { get; set; } = () => 0;

    protected override void Wake()
    {
        xpBox = new(userData, levels, booster, layers.Effects);
        SetGoal(CurrencyType.Xp, xpBox);
        foreach (var currency in purses) AddBox(currency, () => userData.AmountOf(currency));
        var clan = new ClanChip(userData, worlds, layers.Hud, () => ClanSize()) { Padding = new(48, 2, 14, 2) }; // the level lies over its start
        row = Row(12, [xpBox.Wide(320), new Element { Grow = 1 }, .. boxes.Values]);
        Fill(layers.Hud.Top, row, Overlay(clan.At(Align.Start, Align.End).WithMargin(72, 0, 0, -16)));
        Listen<PriceRefused>(price => Shake(price.Coin));
    }

    void AddBox(CurrencyType currency, Func<double> amount) =>
        boxes[currency] = new CurrencyPill(sprites.GetSprite(currency), amount).CenteredVertically();

    /// <summary>Shows one more purse, after the others, and gives it back. For features with a currency of their own.</summary>
    public CurrencyPill AddPurse(CurrencyType currency, Func<double> amount)
    {
        AddBox(currency, amount);
        row.Children.Add(boxes[currency]);
        return boxes[currency];
    }

    /// <summary>Says where something flies that has no purse, such as the points of an event.</summary>
    public void SetGoal(CurrencyType currency, Element goal) => otherGoals[currency] = goal;

    /// <summary>Shows one purse in the place of another, or the usual one again. A high window has no room for both.</summary>
    public void SwapPurse(CurrencyType usual, CurrencyType other, bool isSwapped)
    {
        boxes[usual].IsVisible = !isSwapped;
        boxes[other].IsVisible = isSwapped;
    }

    /// <summary>What the player earns or lacks shows on this purse, as long as its page lies over the usual one.</summary>
    public IDisposable Cover(CurrencyType currency, CurrencyPill purse)
    {
        onPages.Add((currency, purse));
        return Disposable.Create(() => onPages.Remove((currency, purse)));
    }

    CurrencyPill? Find(CurrencyType currency) => onPages.FindLast(page => page.Currency == currency).Purse ?? boxes.GetValueOrDefault(currency);

    /// <summary>Lets something that is credited in this moment fly to its place. If another purse has that now, it only scatters.</summary>
    /// <param name="onReachTarget">Told when the first of it is there.</param>
    public void PlayGainResourceEffect(Vector2 startPosition, double amount, CurrencyType currencyType, Action? onReachTarget = null)
    {
        var box = Find(currencyType);
        var picture = Icons.Get(sprites.GetSprite(currencyType));
        int count = (int)Math.Clamp(amount, 1, MostIcons);
        if (box is { IsVisible: false })
        {
            layers.Effects.Burst(startPosition, count, picture);
            onReachTarget?.Invoke();
            return;
        }
        box?.Hold();
        var goal = box?.Icon ?? otherGoals.GetValueOrDefault(currencyType, boxes[purses[0]].Icon);
        var onFirst = box == null ? onReachTarget : box.Release + onReachTarget;
        if (box != null) onFirst += () => audio.PlaySFX("Purse", 0.6f);
        layers.Effects.Fly(picture, count, startPosition, goal, onFirst, () => goal.Bump());
    }

    /// <summary>Shows the gain of a reward of the tables. Chests show themselves; what has no purse rises where it was taken.</summary>
    public void PlayGainEffect(RewardData reward, Vector2 from)
    {
        if (reward.Currency is { } currency && Find(currency) is { IsVisible: true }) PlayGainResourceEffect(from, reward.Amount, currency);
        else if (reward.ChestSet == null) layers.Effects.Float($"+{Utility.MoneyToString(reward.Amount)}", Theme.Gain, from, Icons.Get(sprites.GetReward(reward).Icon));
    }

    /// <summary>Keeps a purse from counting what is credited now, until that comes flying.</summary>
    public void PauseGainResourceEffect(CurrencyType currencyType) => Find(currencyType)?.Hold();

    /// <summary>Points out what the player should watch.</summary>
    public void PlayHighlight(CurrencyType currencyType) => (boxes.GetValueOrDefault(currencyType) ?? (Element)xpBox).Beat(0.2f, times: 2);

    void Shake(Picture coin)
    {
        foreach (var owned in boxes.Keys)
            if (Icons.Get(sprites.GetSprite(owned)) == coin) Find(owned)!.Refuse();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        var levels = new UserLevelConfig { Datas = [new(100, 2, 10, 5), new(350, 2, 20, 5), new(1_250_000, 11, 30, 5)] };
        yield return State("normal", gold: 1_234, elixir: 56, gems: 15, xp: 180);
        yield return State("no money", gold: 0, elixir: 0, gems: 0, xp: 0);
        yield return State("full", gold: 123_456_789, elixir: 999_499, gems: 99_999, xp: 1_249_999);

        Exhibit State(string state, float gold, float elixir, float gems, long xp) => new("Purses", state, stand =>
        {
            var player = stand.Player;
            player.Gold = gold;
            player.Elixir = elixir;
            player.Gem = gems;
            player.MapData.Xp = xp;
            player.MapData.Level = levels.GetLevelByXp(xp);
            var bar = stand.ShowPurses(levels);
            stand.Layers.Hud.Bottom.Children.Add(Column(24,
                Buttons.Gold("Sell an island", () => Earn(CurrencyType.Gold, 25_000)),
                Buttons.Blue("Find some gems", () => Earn(CurrencyType.Gem, 8)),
                Buttons.Red("Buy two islands", () => bar.Shake(Icons.Get("coin")))).Wide(500).Centered().CenteredVertically());

            void Earn(CurrencyType currency, float amount)
            {
                player.ChangeResource(currency, amount, "Gallery");
                bar.PlayGainResourceEffect(new(540, 960), amount, currency);
            }
        });
    }
}
