/*
 * Keeps a count for each pair of difficulty and currency, and draws from these counts. Drawing
 * takes one marble out, and it stays out until ReturnElementToBag puts one like it back.
 * MemoryPack stores only the text in serializedData, not the dictionary: WriteDown makes the text
 * just before saving, and ReadBack builds the counts from it after loading. All changes to the
 * counts must go through Change, which discards the outdated text.
 */
using Engine.Tools;
using MemoryPack;

namespace Qel.Data;

/// <summary>
/// Decides what kind of order comes next. Each kind lies in it so many times, and is taken out when it is drawn,
/// so that nobody gets the same one all day.
/// </summary>
[MemoryPackable]
sealed partial class OrderMarbleBag
{
    /// <summary>
    /// Null while the bag is empty or has changed since the text was last made.
    /// </summary>
    [MemoryPackInclude] string? serializedData;
    Dictionary<OrderDifficultyType, Dictionary<OrderCurrencyType, int>> bag = [];

    /// <summary>
    /// Equal marbles add up: the same pair given three times has a count of 3.
    /// </summary>
    public static OrderMarbleBag Make(IEnumerable<(OrderDifficultyType Difficulty, OrderCurrencyType Currency)> marbles)
    {
        var made = new OrderMarbleBag();
        foreach (var marble in marbles) made.ReturnElementToBag(marble);
        return made;
    }

    /// <summary>
    /// Kinds that are used up stay in the dictionary with 0, so the counts decide, not the number
    /// of entries. A bag without entries is empty, too.
    /// </summary>
    public bool IsEmpty() => bag.Values.All(counts => counts.Values.All(count => count <= 0));

    /// <summary>Draws one. There must be some.</summary>
    public (OrderDifficultyType Difficulty, OrderCurrencyType Currency) GetElementFromBag(RandomSource random)
    {
        List<(OrderDifficultyType Difficulty, OrderCurrencyType Currency)> marbles = [];
        // Runs parallel to the marbles, so both lists must grow together. Counts of 3 and 1 give
        // the weights 3 and 1, and a kind that is used up gets 0.
        List<float> weights = [];
        foreach (var (difficulty, counts) in bag)
            foreach (var (currency, count) in counts)
            {
                marbles.Add((difficulty, currency));
                weights.Add(count);
            }
        var drawn = random.Pick(marbles, weights);
        // Takes the drawn marble out, so its kind weighs one less at the next draw.
        Change(drawn, -1);
        return drawn;
    }

    public void ReturnElementToBag((OrderDifficultyType Difficulty, OrderCurrencyType Currency) marble) => Change(marble, 1);

    void Change((OrderDifficultyType Difficulty, OrderCurrencyType Currency) marble, int by)
    {
        if (!bag.TryGetValue(marble.Difficulty, out var counts)) bag[marble.Difficulty] = counts = [];
        counts[marble.Currency] = counts.GetValueOrDefault(marble.Currency) + by;
        // Without this, WriteDown would find the old text and store counts that no longer hold.
        serializedData = null;
    }

    /// <summary>
    /// Text that still holds is used again, so saving an unchanged bag does not build it anew.
    /// </summary>
    [MemoryPackOnSerializing]
    void WriteDown() => serializedData ??= bag.Count == 0 ? null : RecordText.Of(bag);

    [MemoryPackOnDeserialized]
    void ReadBack() => bag = RecordText.Read<Dictionary<OrderDifficultyType, Dictionary<OrderCurrencyType, int>>>(serializedData) ?? [];

    /// <summary>The bag at a glance, for developers: "2M 1S" in the colours of what they pay.</summary>
    public override string ToString()
    {
        // Follows the order of the enums, not that in which marbles came in, and leaves out kinds
        // with a count of 0.
        var marbles = from difficulty in Enum.GetValues<OrderDifficultyType>()
                      where bag.ContainsKey(difficulty)
                      from currency in Enum.GetValues<OrderCurrencyType>()
                      let count = bag[difficulty].GetValueOrDefault(currency)
                      where count > 0
                      select $"<color={CurrencyToColor(currency)}>{count}{DifficultyToString(difficulty)}</color>";
        string text = string.Join(' ', marbles);
        return text == "" ? "Empty" : text;
    }

    public static string CurrencyToColor(OrderCurrencyType currency) => currency switch
    {
        OrderCurrencyType.GoldType => "yellow",
        OrderCurrencyType.ElixirType => "green",
        _ => "white",
    };

    public static string DifficultyToString(OrderDifficultyType difficulty) => difficulty switch
    {
        OrderDifficultyType.Short => "S",
        OrderDifficultyType.Medium => "M",
        OrderDifficultyType.Long => "L",
        _ => "Unknown",
    };
}
