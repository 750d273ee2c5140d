using Qel.Features;
using Qel.Orders;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>Commands for those who come to a world: customers, porter and thief.</summary>
static class WellCommands
{
    const float PorterSeconds = 60, LastMoment = 0.1f;

    public static readonly Command[] All =
    [
        new("addporter", "Add hire porter", AddPorter),
        new("startporter", "Start hire porter", (StageManager stages) => WellOf(stages).Porter.PorterWorkerStartWorking()),
        new("endporter", "End hire porter", EndPorter),
        new("deli", "Check all delivery points", ListOrders),
        new("ordermix", "Show how orders are mixed", (OrderManager _, ViewManager views) => views.Get<PopupOrderDebugView>().Show()),
        new("thief", "Let a thief come to the fullest pile", CallThief),
    ];

    static OrderArea WellOf(StageManager stages) =>
        stages.Scene.Find<OrderArea>() is { IsUnlocked: true } well ? well : throw new CommandException("No well is open here.");

    static void AddPorter(StageManager stages)
    {
        var porter = WellOf(stages).Porter;
        porter.AddPorter();
        porter.WorkFor(PorterSeconds);
    }

    static void EndPorter(StageManager stages)
    {
        if (WellOf(stages).Porter is { PorterWorking: true } porter) porter.WorkFor(LastMoment);
    }

    static string ListOrders(StageManager stages)
    {
        var busy = WellOf(stages).DeliveryPoints.Where(point => point.Order != null);
        return string.Join('\n', busy.Select(point => $"DeliverPoint {point.Id} has order {point.Order!.Id}").DefaultIfEmpty("Nobody has an order."));
    }

    static void CallThief(ThiefManager thieves, StageManager stages)
    {
        if (thieves.Thieves.Count > 0) throw new CommandException("One is here already.");
        var fullest = stages.UnlockedProductionStages.Select(stage => stage.ResourceArea)
            .Where(area => area.MethodType is GetResourceMethodType.ByHand or GetResourceMethodType.ByMachine && area.GetStorage()?.TotalProductCount > 0)
            .MaxBy(area => area.GetStorage()!.TotalProductCount);
        thieves.StartHeist([fullest ?? throw new CommandException("There is nothing to steal. Try: fill")]);
    }
}
