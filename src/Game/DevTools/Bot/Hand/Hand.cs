using Engine.Input;

namespace Qel.DevTools;

/// <summary>What was to be pressed is not there, is off, or lies under something else. It may be different a little later.</summary>
sealed class OutOfReachException(string message) : Exception(message);

/// <summary>A press has arrived where it should, and what it promises has not happened.</summary>
sealed class DeadPressException(string message) : Exception(message);

/// <summary>
/// Plays a game without a window by the events that a mouse would send, for the bot and for tests. It knows no positions: it looks where
/// things are, brings them into sight, and waits while they move. Each call plays the game on until its effect is there, or throws.
/// </summary>
sealed partial class Hand(Game game)
{
    /// <summary>Seconds that it waits for something to come, and between two looks.</summary>
    const float Patience = 4, Glance = 0.1f;

    public Game Game => game;

    public float FramesPerSecond { get; init; } = Game.FramesPerSecond;
    /// <summary>Told of the seconds that the game was played on.</summary>
    public Action<float>? Waited { get; init; }

    /// <summary>Plays one frame, for a host that wants to draw each.</summary>
    public Action? PlayFrame { get; init; }

    /// <summary>Waits, at least for a frame.</summary>
    public void Wait(float seconds)
    {
        seconds = MathF.Max(seconds, 1 / FramesPerSecond);
        if (PlayFrame == null) game.Advance(seconds, FramesPerSecond);
        else for (float left = MathF.Round(seconds * FramesPerSecond); left > 0; left--) PlayFrame();
        Waited?.Invoke(seconds);
    }

    /// <summary>False if it has not come true in time.</summary>
    public bool WaitUntil(Func<bool> isTrue, float seconds = Patience)
    {
        for (float waited = 0; !isTrue(); waited += Glance)
        {
            if (waited >= seconds) return false;
            Wait(Glance);
        }
        return true;
    }

    /// <summary>Presses the button with this id or text, in the view in front if there is one.</summary>
    /// <param name="until">What must come of it. By default the button must go, or another view must come to the front.</param>
    /// <param name="mayBeGrey">It may also say why it cannot be done. Otherwise a grey button is waited for.</param>
    public void Press(string idOrText, Func<bool>? until = null, bool mayBeGrey = false) =>
        Press(() => Find(idOrText), $"\"{idOrText}\"", until, mayBeGrey);

    public void Press(Element button, Func<bool>? until = null) => Press(() => button, Describe(button), until);

    /// <summary>Presses a button that leads to a view, as some do only while they are grey.</summary>
    public T Open<T>(string idOrText) where T : UIView
    {
        Press(idOrText, until: () => Front is T, mayBeGrey: true);
        var view = (T)Front!;
        Wait(Glance); // until its first frame, a view still holds the buttons of its last showing
        return view;
    }

    /// <summary>An orc may take what it is about in the very frame of the press. So it looks again before it complains.</summary>
    void Press(Func<Element?> find, string name, Func<bool>? until, bool mayBeGrey = false)
    {
        if (!TryPress(find, name, until, mayBeGrey) && !TryPress(find, name, until, mayBeGrey)) Complain($"A press on {name}");
    }

    bool TryPress(Func<Element?> find, string name, Func<bool>? until, bool mayBeGrey)
    {
        var (button, at) = Reach(find, name, mayBeGrey);
        var front = Front;
        Click(at);
        return WaitUntil(until ?? (() => Front != front || !IsShown(button)));
    }

    /// <summary>Carries one element onto another.</summary>
    public void Drag(Element card, Element target, Func<bool> until)
    {
        Reach(() => target, Describe(target), isDrag: true);
        Grab(Reach(() => card, Describe(card), isDrag: true).At);
        var end = PointOn(target) ?? target.CenterOnScreen;
        Move(end);
        Release(end);
        Expect($"A drag of {Describe(card)} onto {Describe(target)}", until);
    }

    /// <summary>Clicks into a text field and types.</summary>
    public void Type(TextField field, string text)
    {
        Press(field, until: () => game.Screen.TextArea != null);
        game.Handle(new TextEntered(text));
    }

    void Expect(string deed, Func<bool> effect)
    {
        if (!WaitUntil(effect)) Complain(deed);
    }

    void Complain(string deed)
    {
        if (Front is Shop.FakeRewardedAds) throw new OutOfReachException($"{deed} was interrupted by an ad.");
        throw new DeadPressException($"{deed} has had no effect.");
    }

    void Click(Vector2 at)
    {
        game.Handle(new PointerPressed(InPixels(at)));
        Release(at);
    }

    /// <summary>Presses, and moves far enough for a drag to begin.</summary>
    void Grab(Vector2 at)
    {
        game.Handle(new PointerPressed(InPixels(at)));
        Move(at - new Vector2(0, 30));
    }

    void Move(Vector2 to) => game.Handle(new PointerMoved(InPixels(to)));
    void Release(Vector2 at) => game.Handle(new PointerReleased(InPixels(at)));

    Vector2 InPixels(Vector2 at) => at * new ReferenceCanvas(game.ScreenPixels).Scale;
}
