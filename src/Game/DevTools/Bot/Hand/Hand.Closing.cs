using Engine.Input;
using Qel.Gacha;

namespace Qel.DevTools;

/// <summary>How it gets back to the world.</summary>
partial class Hand
{
    const int MostViews = 30;

    /// <summary>Closes whatever is open and sits out tours of the camera, until the world can be touched.</summary>
    /// <param name="answer">Gets each view first, and says whether it has dealt with it.</param>
    public void CloseAll(Func<UIView, bool>? answer = null)
    {
        for (int closed = 0; closed < MostViews; closed++)
        {
            if (Front == null) WaitForWorld();
            if (Front == null) FollowSpotlight();
            if (Front is not { } view) return;
            if (answer?.Invoke(view) != true) Close(view);
        }
        throw new DeadPressException($"Views keep opening, at last {Describe(Front ?? Root)}.");
    }

    /// <summary>Closes a view by its close button; without one by its only button, or else by the back key.</summary>
    public void Close(UIView view)
    {
        DismissBubbles();
        WaitUntil(() => view is { BlockExit: false, IsNoticed: true } || IsGone());
        if (IsGone()) return;
        try { PressAway(); }
        catch (OutOfReachException) when (IsGone()) { } // by itself, as an offer that has just been delivered

        void PressAway()
        {
            if (view is PopupOpenChest chest) this.Empty(chest, skips: true);
            else if (view.FindShown(PopupView.CloseId) is { } cross) Press(cross, IsGone);
            else if (All<Button>(view) is [var only]) Press(only, IsGone);
            else
            {
                game.Handle(new KeyPressed(Key.Escape));
                Expect($"The back key in {Describe(view)}", IsGone);
            }
        }

        bool IsGone() => Front != view;
    }

    /// <summary>A new button of the HUD may keep the world in the dark until it is pressed.</summary>
    void FollowSpotlight()
    {
        if (All<Spotlight>() is [{ Target: FeatureButton button }]) Press(button, until: () => !button.IsPointedAt);
    }

    void WaitForWorld()
    {
        WaitForCamera();
        WaitUntil(() => Front != null || All<UIView>().Count + All<CinematicBar>().Count == 0);
        if (Front == null) DismissBubbles();
    }

    /// <summary>Tips, and cards beside things of the world. They may be on their way out already.</summary>
    void DismissBubbles()
    {
        if (WaitUntil(AreGone, 0.5f)) return;
        game.Handle(new KeyPressed(Key.Escape));
        WaitUntil(AreGone, 0.5f);

        bool AreGone() => All<Tips>().Count == 0 && (Front != null || All<Callout>().Count == 0);
    }
}
