/*
 * Opens a view in one map, publishes a Knock, enters a second map and publishes again, expecting
 * one heard: the subscription that OnShow hands to WhileOpen must not outlive the world the view
 * was opened in.
 */
using Engine.Core;
using Engine.Interface;
using Qel.Ui;

namespace Tests.Ui;

public sealed class AbandonedViewTests
{
    [Fact]
    public void AViewThatIsOpenWhenItsWorldGoesHearsNothingOfTheNext()
    {
        using var world = new TestWorld();
        var view = world.Get<ViewManager>().Get<Listener>();
        world.Game.Call(view.Open);
        world.Game.Broker.Publish(new Knock());
        world.Enter("Map_World_02");
        world.Game.Broker.Publish(new Knock());
        Assert.Equal(1, view.Heard);
    }

    readonly record struct Knock;

    sealed class Listener() : UIView(new Element())
    {
        public int Heard { get; private set; }

        public bool Open()
        {
            Show();
            return IsOpen;
        }

        protected override void OnShow() => WhileOpen(Game.Current.Broker.Subscribe<Knock>(_ => Heard++));
    }
}
