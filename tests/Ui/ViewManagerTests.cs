/*
 * Checks two rules of the view layer: Get makes one view of a kind and passes it to Prepare once,
 * before it opens, and the Escape key takes away a tip before the page it belongs to.
 */
using Engine.Input;
using Engine.Interface;
using Qel.Ui;

namespace Tests.Ui;

public sealed class ViewManagerTests
{
    readonly UserInterface screen = new();
    readonly Layers layers = new();

    public ViewManagerTests() => screen.Root.Children.Add(layers);

    sealed class Shop() : PageView("Shop");

    [Fact]
    public void AWorldHasOneViewOfEachKindWithItsServicesBeforeItOpens()
    {
        var views = layers.Views;
        var prepared = new List<UIView>();
        // Has to be set before the first Get, which is when the view is prepared.
        views.Prepare = prepared.Add;
        var shop = views.Get<Shop>();
        Assert.Equal([shop], prepared);
        Assert.False(views.IsOpen<Shop>() || views.BlockOverworldInteraction);
        views.Get<Shop>().Show(playAnimation: false);
        Assert.True(shop.IsOpen && views.IsOpen<Shop>() && views.BlockOverworldInteraction);
        Assert.False(views.AllFullScreenViewsAreOff());
        Assert.Single(prepared);
    }

    [Fact]
    public void TheBackKeyTakesAwayATipFirst()
    {
        var shop = layers.Views.Get<Shop>();
        shop.Show();
        layers.Tips.Show(shop.Content, "This is the shop.");
        screen.Handle(new KeyPressed(Key.Escape));
        Assert.False(shop.HasClosed);
        // Gives the tip time to go, so that the second key press reaches the shop.
        screen.Advance(0.5f);
        screen.Handle(new KeyPressed(Key.Escape));
        Assert.True(shop.HasClosed);
    }
}
