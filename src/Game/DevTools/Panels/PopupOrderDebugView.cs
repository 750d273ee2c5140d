/*
 * Shows the rates by which orders are mixed, the world's bag and a trial bag. While the popup is
 * open, a changed order or a refreshed bag marks it stale, and OnRefresh writes the upper texts
 * anew. The trial runs apart from that: DryRun makes a bag and Pick draws from it, and both write
 * their labels themselves.
 */
using Qel.Data;
using Qel.Orders;

namespace Qel.DevTools;

/// <summary>
/// How orders are mixed at the player's level, and what is left in the world's bag. A trial bag can be drawn
/// from without harm.
/// </summary>
sealed class PopupOrderDebugView() : PopupView("Order mix")
{
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly OrderConfig orderConfig = null!;
    [Inject] readonly UserData userData = null!;
    readonly Label info = Note(""), currentPool = Note(""), dryRunPool = Note(""), picked = Note("");
    /// <summary>
    /// Null until the first press on New trial; Pick does nothing before that or once the bag is
    /// empty.
    /// </summary>
    OrderMarbleBag? trial;

    protected override void OnInit()
    {
        var buttons = Row(30, Buttons.Blue("New trial", DryRun).Growing(), Buttons.Blue("Draw", Pick).Growing());
        Hold(info, Heading("In the bag"), currentPool, Heading("Trial bag"), dryRunPool, picked, buttons);
    }

    protected override void OnShow()
    {
        Listen<OrderUpdatedMessage>(_ => MarkStale());
        WhileOpen(orders.Bag.OnRefreshMarbleBag.Subscribe(_ => MarkStale()));
    }

    protected override void OnRefresh()
    {
        var rate = orders.Bag.Rate;
        info.Text = $"Info:\nUser level: {userData.Level}\n"
            + $"Base: {rate.Base} | elixir coefficient: {rate.ElixirCoefficient} | gold coefficient: {rate.GoldCoefficient}\n"
            + $"Short rate: {rate.ShortRate} | medium rate: {rate.MediumRate} | long rate: {rate.LongRate}";
        // First orders still to be completed: with 5 configured and 3 completed, 2 remain.
        int first = orderConfig.FtueData.Length - userData.MapData.CompletedFtueOrders.Count;
        bool isAtFirst = first > 0 && orderConfig.TryGetFtueData(userData.OrderNumber, out _); // later, one that was left may still come
        currentPool.Text = isAtFirst ? $"Order FTUE in progress (remaining: {first})" : Colored($"{userData.MapData.OrderMarbleBag}");
    }

    void DryRun() => dryRunPool.Text = Colored($"{trial = OrderMarbleBag.Make(orders.Bag.GeneratePoolOrders())}");

    void Pick()
    {
        if (trial == null || trial.IsEmpty()) return;
        var (difficulty, currency) = trial.GetElementFromBag(Game.Current.LooksRandom);
        // Written after the draw, so that it shows the bag as the draw has left it.
        dryRunPool.Text = Colored($"{trial}");
        picked.Text = Colored($"<color={OrderMarbleBag.CurrencyToColor(currency)}>{OrderMarbleBag.DifficultyToString(difficulty)}</color>");
    }

    /// <summary>
    /// Swaps the named colours in the bag's markup for other shades. The equals sign keeps the
    /// words yellow and green untouched elsewhere in the text.
    /// </summary>
    static string Colored(string bag) => bag.Replace("=yellow", "=#D08A00").Replace("=green", "=#4E9A1E");
}
