using Engine.Tools;
using Qel.Data;
using Qel.Production;

namespace Qel.Orders;

enum OrderState { New, Confirmed, Declined, Fulfilled, Completed }

/// <summary>What a customer wants, what he pays for it, and how far it is. All that is saved is in its record.</summary>
/// <param name="delivered">What lies on his tray.</param>
sealed class Order(OrderData first, Dictionary<ResourceType, int> delivered)
{
    OrderData record = first;
    readonly Dictionary<ResourceType, Reservation> reservations = [];

    public OrderData Record => record;
    /// <summary>The first ones of a world are the same for everybody, and counted from 1.</summary>
    public int OrderNumber => record.OrderNumber;
    /// <summary>The place where its customer waits.</summary>
    public int Id => record.SiblingIndex;
    public string CustomerName => record.CustomerName;

    /// <summary>What the customer wants. Something new comes first.</summary>
    public List<ResourceData> Requirements => record.Requirements;
    /// <summary>The <see cref="Requirements"/> in the order in which carriers fetch them. Empty until the order was accepted.</summary>
    public List<ResourceData> ToFetch { get; } = [];
    public OrderDifficultyType OrderDifficultyType => record.OrderDifficultType;
    public CurrencyType Currency => record.OrderCurrencyType == OrderCurrencyType.ElixirType ? CurrencyType.Elixir : CurrencyType.Gold;
    /// <summary>What the customer pays, in the order's currency, which may be elixir. Rounded only when it is paid or saved.</summary>
    public float GoldReward { get; private set; } = first.GoldReward;
    /// <summary>Never paid. It begins at 1 and is scaled with the others, so it tells how many times as much they are.</summary>
    public float GemReward { get; private set; } = first.GemReward;
    public int XpReward => record.XpReward;
    public bool IsRewardMultiplied => record.IsRewardMultiplied;

    public OrderState State { get; set; } = first.IsConfirmed ? OrderState.Confirmed : OrderState.New;
    public bool IsConfirmed => record.IsConfirmed;
    /// <summary>The order's number among those that were accepted. The lowest is served first.</summary>
    public int ConfirmNumber => record.OrderConfirmCounter;
    /// <summary>Whether all that it asks for has been brought.</summary>
    public bool IsFulfilled => State == OrderState.Fulfilled;
    public bool IsOver => State is OrderState.Declined or OrderState.Completed;
    /// <summary>Whether the player has opened the order's card since the world was opened.</summary>
    public bool HasViewed { get; set; }
    /// <summary>Whether the player has seen the order, on its card or in the list. Saved, unlike <see cref="HasViewed"/>.</summary>
    public bool IsClicked { get => record.IsClicked; set => record.IsClicked = value; }

    /// <summary>Told when something has been laid on the tray.</summary>
    public event Action<Order, ResourceType>? Delivered;

    /// <summary>How many whole pieces are needed, also where the order asks for a part of one more.</summary>
    public static int Need(ResourceData wanted) => (int)MathF.Ceiling(wanted.Count);
    public int AskedOf(ResourceType type) => Requirements.Find(wanted => wanted.ResourceType == type) is { } known ? Need(known) : 0;
    public int DeliveredOf(ResourceType type) => delivered.GetValueOrDefault(type);
    public int MissingOf(ResourceData wanted) => Need(wanted) - DeliveredOf(wanted.ResourceType);
    /// <summary>How much of everything has come, from 0 to 1.</summary>
    public float CurrentProgress
    {
        get
        {
            float there = 0, needed = 0;
            foreach (var wanted in Requirements)
            {
                there += DeliveredOf(wanted.ResourceType);
                needed += Need(wanted);
            }
            return there / needed;
        }
    }

    public bool HasAll => Requirements.TrueForAll(wanted => MissingOf(wanted) <= 0);

    /// <summary>Counts one more piece as delivered.</summary>
    public void Deliver(ResourceType type)
    {
        delivered[type] = DeliveredOf(type) + 1;
        Delivered?.Invoke(this, type);
    }

    /// <summary>What is kept of a product for its carriers. Null before somebody makes it.</summary>
    public Reservation? ReservationOf(ResourceType type) => reservations.GetValueOrDefault(type);
    public void Reserve(ResourceType type, Reservation reservation) => reservations.Add(type, reservation);

    /// <summary>What has not been fetched by now is free again.</summary>
    public void ReleaseReservations()
    {
        foreach (var reservation in reservations.Values) reservation.Dispose();
        reservations.Clear();
    }

    /// <summary>Takes other products and other pay, as long as nobody has accepted it.</summary>
    public void CopyFrom(OrderData other)
    {
        record = other;
        GoldReward = other.GoldReward;
        GemReward = other.GemReward;
    }

    /// <summary>Raises all rewards, in the record too. The caller saves the world.</summary>
    public void MultiplyRewards(float multiplier)
    {
        GoldReward *= multiplier;
        GemReward *= multiplier;
        record.GoldReward = (int)MathF.Round(GoldReward);
        record.GemReward = (int)MathF.Round(GemReward);
        record.XpReward = (int)MathF.Round(XpReward * multiplier);
        record.IsRewardMultiplied = true;
    }

    public string RewardToString() => $"{Currency}:{NumberText.Of(GoldReward)}";
}
