using System.Numerics;
using Engine.Core;
using Engine.Input;
using Engine.Interface;
using Engine.World;
using Qel.DevTools;
using Qel.Workers;

namespace Tests.Rough;

/// <summary>Presses, drags and types anything anywhere. It likes best what it has pressed least, and so gets into every corner.</summary>
sealed class Child(int seed)
{
    public const float FramesPerSecond = 20;
    readonly Random chance = new(seed);
    readonly Dictionary<string, int> pressed = [];
    readonly Queue<string> last = [];
    Hand hand = null!;

    /// <summary>The id of a button that it leaves alone.</summary>
    public string? Shuns { get; init; }
    /// <summary>What it has done last, to find a fault by.</summary>
    public string Trail => string.Join(", ", last);
    /// <summary>How many different buttons and things it has found.</summary>
    public int Discoveries => pressed.Count;

    Game Game => hand.Game;
    Element Root => Game.Screen.Root;
    Vector2 Anywhere => Game.Screen.Size * new Vector2(chance.NextSingle(), chance.NextSingle());

    /// <summary>Does one thing. No frame is played after it.</summary>
    public void Act(Game game)
    {
        hand = new(game) { FramesPerSecond = FramesPerSecond };
        string deed = chance.Next(100) switch
        {
            < 56 => PressButton(),
            < 64 when hand.Front == null => TapThing(),
            < 70 => Drag(Anywhere, to: null, "hold", chance.NextSingle()),
            < 80 => CarryOrc(),
            < 84 => Drag(Anywhere, Anywhere, "drag", 0.2f),
            < 91 => Send(new WheelTurned(InPixels(Game.Screen.Size / 2), chance.Next(-4, 4))),
            < 95 => Send(new KeyPressed(Key.Escape)),
            < 97 => Send(Game.Screen.TextArea != null ? new TextEntered("Grünz <b> \"7\"") : new KeyPressed(Key.Enter)),
            < 98 => Send(new VisibilityChanged(false), new VisibilityChanged(true)),
            < 99 => Turn(),
            _ => Dawdle(),
        };
        if (deed != "wait") last.Enqueue(deed);
        if (last.Count > 10) last.Dequeue();
    }

    /// <summary>Sometimes not even for a frame, as with a double click.</summary>
    public void Pause()
    {
        if (chance.Next(10) > 0) hand.Wait(chance.NextSingle() * 0.7f);
    }

    string PressButton()
    {
        var buttons = hand.All<Element>().Where(element => element is Button or Toggle or TextField && CanReach(element));
        if (Choose(buttons.Where(button => Shuns == null || button.Name != Shuns), NameOf) is not var (button, name)) return Dawdle();
        var at = InPixels(button.CenterOnScreen);
        for (int clicks = chance.Next(8) == 0 ? 2 : 1; clicks > 0; clicks--) Send(new PointerPressed(at), new PointerReleased(at));
        return name;
    }

    bool CanReach(Element element) =>
        element.CenterOnScreen is { X: >= 0, Y: >= 0 } at && at.X < Game.Screen.Size.X && at.Y < Game.Screen.Size.Y && Root.FindAt(at) == element;

    string NameOf(Element button)
    {
        var words = hand.All<Label>(button).Take(1).SelectMany(label => label.Text).Where(char.IsLetter).Take(12);
        return $"{hand.Front?.GetType().Name}/{button.Name ?? button.GetType().Name + string.Concat(words)}";
    }

    string TapThing()
    {
        var things = Game.Scenes[^1].FindAll<Pickable>().Where(thing => thing.Tapped != null && thing.Owner.IsActive);
        if (Choose(things, thing => thing.Owner.Name) is not var (chosen, name)) return Dawdle();
        try { hand.Tap(chosen, until: () => true); }
        catch (OutOfReachException) { }
        return name;
    }

    (T, string)? Choose<T>(IEnumerable<T> all, Func<T, string> nameOf)
    {
        var named = all.Select(one => (One: one, Name: nameOf(one))).ToList();
        if (named.Count == 0) return null;
        var choice = named.MinBy(one => (pressed.GetValueOrDefault(one.Name) + 0.2) * (0.3 + chance.NextDouble()));
        pressed[choice.Name] = pressed.GetValueOrDefault(choice.Name) + 1;
        return choice;
    }

    string CarryOrc()
    {
        var cards = hand.All<OrcCard>().FindAll(CanReach);
        if (cards.Count == 0) return PressButton();
        var targets = hand.All<Element>().FindAll(element => element is IDropTarget);
        var goal = targets.Count > 0 && chance.Next(3) > 0 ? targets[chance.Next(targets.Count)].CenterOnScreen : Anywhere;
        return Drag(cards[chance.Next(cards.Count)].CenterOnScreen, goal, "carry", 0.1f);
    }

    string Drag(Vector2 from, Vector2? to, string name, float seconds)
    {
        Send(new PointerPressed(InPixels(from)));
        if (to is { } goal) Send(new PointerMoved(InPixels(from - new Vector2(0, 30))), new PointerMoved(InPixels(goal)));
        hand.Wait(seconds);
        if (chance.Next(20) == 0) Send(new KeyPressed(Key.Escape));
        Send(new PointerReleased(InPixels(to ?? from)));
        return name;
    }

    string Turn()
    {
        Game.ScreenPixels = new(Game.ScreenPixels.Y, Game.ScreenPixels.X);
        hand.Wait(0);
        return "turn";
    }

    string Dawdle()
    {
        hand.Wait(chance.Next(6));
        return "wait";
    }

    string Send(params InputEvent[] inputs)
    {
        foreach (var input in inputs) Game.Handle(input);
        return inputs[0].GetType().Name;
    }

    Vector2 InPixels(Vector2 at) => at * new ReferenceCanvas(Game.ScreenPixels).Scale;
}
