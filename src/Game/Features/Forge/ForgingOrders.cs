using Qel.Data;

namespace Qel.Features;

/// <summary>How many weapons of a kind are still to be forged.</summary>
readonly record struct ForgingOrder(ResourceType Weapon, int Count);

/// <summary>What is ordered at the forge. Each world has its own.</summary>
sealed class ForgingOrders(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<Dictionary<int, List<ForgingOrder>>> orders = player.Values.Json<Dictionary<int, List<ForgingOrder>>>("FORGING_ORDERS");

    /// <summary>Those of this world, the oldest first.</summary>
    public IReadOnlyList<ForgingOrder> Present
    {
        get => orders.Value.GetValueOrDefault(Player.CurrentWorld) ?? [];
        set
        {
            orders.Value[Player.CurrentWorld] = [.. value];
            orders.Save();
        }
    }
}
