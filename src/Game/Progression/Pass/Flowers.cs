/*
 * Decides after each completed order whether the customer leaves a flower, and tells the rest of
 * the game. Follow hears the order message, asks GenerateFlowerEvent, publishes the flower as
 * something the player did and lets a picture fly from the customer to the pass button. The last
 * outcome and the length of its run are kept between orders.
 */
using Engine.World;
using Qel.Data;
using Qel.Orders;
using Qel.Production;

namespace Qel.Progression;

/// <summary>Customers who were served may leave a flower for the pass. Never more than two in a row do the same.</summary>
sealed class Flowers : Component
{
    const int LongestRun = 2;
    static readonly QuestDataTransfer flower = new() { ResourceType = ResourceType.Flower, Count = 1 };
    [Inject] readonly KelvraPassManager pass = null!;
    [Inject] readonly KelvraPassButton button = null!;
    [Inject] readonly KelvraPassConfig config = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly Layers layers = null!;
    bool lastDropped;
    int run;

    /// <summary>
    /// Each call changes the run, so it should be asked once per customer and not merely to look.
    /// </summary>
    public bool GenerateFlowerEvent()
    {
        if (pass is not { IsReady: true, HasEnded: false, CurrentQuest: not null } || button.IsHandRaised)
        {
            run = 0;
            return false;
        }
        bool drops = Game.Random.Whole(0, 100) <= config.FlowerDropPercent && pass.LacksFlowers;
        // After two equal outcomes a third is turned round: drop, drop and a roll for another drop
        // gives none, and the run starts again at 1.
        if (drops == lastDropped && run == LongestRun) drops = !drops;
        run = drops == lastDropped ? run + 1 : 1;
        return lastDropped = drops;
    }

    protected override void Wake() => Listen<OrderUpdatedMessage>(Follow);

    void Follow(OrderUpdatedMessage message)
    {
        if (message.State != OrderState.Completed || !GenerateFlowerEvent()) return;
        Publish(new PlayerDid(QuestKey.CollectXResource, flower));
        var customer = stages.FindAnyStage(StageType.Order)!.Owner.Find<OrderArea>()!.DeliveryPoints[message.Order.Id];
        var goal = button.Button.Face;
        layers.Effects.Fly(Icons.Get("flowers"), 1, camera.Project(customer.Owner.Position + Vector3.UnitY), goal, () => goal.Bump());
    }
}
