using Art.Looks;
using Art.Stages;
using Art.Worlds;
using Qel.Data;
using Qel.Production;

namespace Qel.Orders;

/// <summary>Puts the order well together, with all that tells the player about it.</summary>
static class WellBuilder
{
    const float Radius = 1.5f, GuestRadius = 0.7f;
    /// <summary>Where it asks for another carrier: over its foot, as the others sleep behind the roof.</summary>
    static readonly Vector3 wanted = new(0, 0.6f, 0.5f);
    static readonly Vector3 reach = new(2.5f, 0, 2);

    public static SceneObject Build(StageSite site, WalkGround ground)
    {
        Close(site.Pile, Radius);
        foreach (var guest in OrderArea.Places) Close(site.Pile + guest, GuestRadius); // one is nearly always there
        var plot = new SceneObject("Plot");
        var works = new SceneObject("Works");
        var bell = new OrderBell();
        var stage = new OrderStage(plot, works);
        var look = new WorkplaceLook(OrderWell.Machine, () => stage.ModelIndex, () => bell.IsRinging);
        var well = new SceneObject("Well") { Components = { bell, look, new PopUp(stage, 0), SiteBuilder.TouchOf(stage, look) } };
        var area = new OrderArea(well);
        var cards = new OrderCards(area);
        plot.Components.Add(new PlotLook(stage, StageType.Order.Site));
        works.Children.Add(well);
        works.Children.Add(SiteBuilder.BuildYard(area, stage.Tap, site.Pile, site.Pile - reach, site.Pile + reach));
        works.Children.Add(new("Prompt") { Components = { new NoOrcPrompt(() => !area.IsFullWorker, wanted) } });
        return new($"{StageType.Order}")
        {
            LocalPosition = site.Pile with { Y = Island.Meadow },
            Children = { plot, works },
            Components = { stage, area, new Porter(area), cards, new OrderDesk(area, cards), new OrderButton(area, cards), new OrderIndicator(area, cards) },
        };

        void Close(Vector3 place, float radius) => ground.Grid.Close(at => Vector2.Distance(at, new(place.X, place.Z)) < radius);
    }
}
