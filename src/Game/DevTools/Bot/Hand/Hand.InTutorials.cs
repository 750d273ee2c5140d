using Qel.Tutorials;

namespace Qel.DevTools;

/// <summary>How it lets itself be led. It knows no flow: it only sees the hand, and what waits for a tap.</summary>
partial class Hand
{
    const float Reading = 1.5f;

    TutorialView Tutorial => game.Scope.Get<TutorialView>();

    /// <summary>Does the one thing that a tutorial asks for at the moment, or puts away a view that it waits for.</summary>
    /// <param name="answer">Gets such a view first, and says whether it has dealt with it.</param>
    public void FollowTutorial(Func<UIView, bool>? answer = null)
    {
        if (Tutorial.Block.IsBlockedUIInteraction || Tutorial.Hand.At != null) Obey();
        else if (Front is not { } view)
        {
            DismissBubbles();
            FollowSpotlight();
        }
        else if (view.Parent is ViewManager && answer?.Invoke(view) != true) Close(view); // not what has taken the world's place
        Wait(Glance);
    }

    void Obey()
    {
        if (Tutorial.Hand.At == null && !Tutorial.WaitsForTap) return;
        Wait(Reading);
        if (Tutorial.Hand is { At: { } start, DragEnd: { } end })
        {
            Grab(start);
            Move(end);
            Release(end);
        }
        else if (Tutorial.Hand.At is { } at) Click(at);
        else if (Tutorial.WaitsForTap) Click(game.Screen.Size / 2);
    }
}
