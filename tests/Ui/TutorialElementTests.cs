/*
 * Checks that a search by id takes only what is shown and, among several, the one in front: the
 * popup comes after behind in the Overlay, so its button wins until the popup is hidden.
 */
using Engine.Interface;
using Qel.Ui;
using static Qel.Ui.Placing;

namespace Tests.Ui;

public class TutorialElementTests
{
    [Fact]
    public void An_id_finds_what_is_shown_and_of_several_the_one_in_front()
    {
        var behind = new Button().WithId("Buy");
        var inFront = new Button().WithId("Buy");
        var popup = Overlay(inFront);
        var root = Overlay(behind, popup);

        Assert.Same(inFront, root.FindShown("Buy"));
        Assert.Equal([behind, inFront], root.FindAllShown("Buy"));

        popup.IsVisible = false;
        Assert.Same(behind, root.FindShown("Buy"));
        Assert.Equal([behind], root.FindAllShown("Buy"));
        Assert.Null(root.FindShown("Sell"));
    }
}
