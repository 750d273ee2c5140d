/*
 * Supplies sample states of the tutorial overlay. Each goes through Showing, which wraps a fresh
 * button and view in an Exhibit, and an action that brings the view into its state. Texts are
 * looked up by row name only when an exhibit is set up, so a renamed row shows itself there and
 * not while the list is enumerated.
 */
using Qel.Data;
using Qel.Locks;

namespace Qel.Tutorials;

partial class TutorialView
{
    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return Showing("a word", "IntroduceOrder.Well", (view, _) => view.WaitsForTap = true);
        yield return Showing("a button", "OpenChest.Open", (view, button) =>
        {
            view.Block.BlockUIInteraction(true, useBlackBackground: true);
            view.Block.MoveUp(button);
            // The endless tween sets the hand over and over, so it follows the button's centre
            // instead of keeping a position read once.
            view.Play(new FreeTween(_ => view.Hand.SetHand(button.CenterOnScreen, 40), 1) { Passes = Tween.Endless });
        });
        yield return Showing("a drag", "IntroduceGame.DragOrc", (view, _) => view.Hand.SetHandDrag(new(200, 1400), new(600, 900), OrcPictures.Of(1)));
        yield return Showing("a highlight", "Pantheon.Gods", (view, button) =>
        {
            view.Block.BlockUIInteraction(true, useBlackBackground: true);
            view.Block.MoveUp(button);
            view.SetHighlight(button, new(12));
        });
        yield return Showing("tickets", "OpenChest.Tickets", (view, _) => view.ShowAdTicketEffect(true));
        yield return Showing("guide to the pier", null, (view, _) => view.TradingDockGuide.Show(Row("IntroduceTradingDock.Guide").Text));
        yield return Showing("before the first battle", null, (view, _) => view.Story.PlayStory(Row("IntroducePvE.Story").Text));
    }

    static TutorialText Row(string name) => Game.Current.Lasting.Scope.Get<TutorialTextConfig>().Texts[name];

    /// <summary>
    /// A null prompt is for panels that bring their own words. The action runs last, when button
    /// and view are already on the stand.
    /// </summary>
    static Exhibit Showing(string state, string? prompt, Action<TutorialView, Element> show) => new("Tutorial", state, stand =>
    {
        var button = new FeatureButton("shop", "Shop", () => { });
        var view = new TutorialView(new BlockLayer(), () => { });
        stand.Layers.Hud.Add(HudRank.Shop, button);
        stand.Layers.Children.Add(view);
        if (prompt != null) view.ShowPrompt(Row(prompt));
        show(view, button);
    });
}
