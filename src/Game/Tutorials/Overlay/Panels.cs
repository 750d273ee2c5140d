/*
 * Builds three overlay panels that start hidden: a ticket effect, a guide to trading and a story
 * picture. Each puts its elements together once in its constructor, and its show method then makes
 * it visible and starts a movement. They go away differently: the tickets hide when their leaving
 * transition ends, the guide hides at once when its button is pressed, and the story only fades,
 * so that its caller has to hide it.
 */
using Art.Battle;

namespace Qel.Tutorials;

/// <summary>The two tickets that come with the first chest.</summary>
sealed class AdTicketEffect : Element
{
    readonly TransitionPlayer movement;

    public AdTicketEffect()
    {
        var count = Plain("x2", Theme.Shout).At(Align.Center, Align.End);
        var tickets = Overlay(Ornaments.Rays(900), Ticket(-1), Ticket(1), count).Wide(520).High(380).At(Align.Center, Align.Center);
        Fill(this, tickets.WithMargin(0, 0, 0, 360)).If(false);
        movement = new(tickets);
    }

    static Image Ticket(int side)
    {
        // The opposite side margins push the ticket off the middle: side -1 gives -70 and 70, side
        // 1 the reverse. With the turn below, the two spread like a fan.
        var ticket = Icon("ticket", 300).Centered().WithMargin(side * 70, 0, -side * 70, 60);
        ticket.Turn = side * 0.22f;
        ticket.Beat(0.06f);
        return ticket;
    }

    public void Show(bool value)
    {
        // Only ever switches visibility on. On Show(false) the effect must stay visible until the
        // transition has ended, and the callback below hides it then.
        IsVisible |= value;
        if (value) movement.Enter(Transition.Pop);
        else movement.Leave(Transition.Pop, () => IsVisible = false);
    }
}

/// <summary>How trade at the pier goes, in three pictures.</summary>
sealed class DockGuidePanel : Element
{
    public const string CloseId = "CloseDockGuide";
    readonly Label text = Note("").Sized(36).Middle();
    readonly TransitionPlayer movement;

    public DockGuidePanel()
    {
        var steps = Row(12, Step("crate", "Load"), Icon("next", 54), Step("trader", "Wait"), Icon("next", 54), Step("String", "Claim"));
        CloseButton = Buttons.Green("Aye", () => IsVisible = false).WithId(CloseId).Wide(420).Centered();
        var page = Overlay(Column(36, steps, text, CloseButton)).On(Theme.Paper, 36, 48).WithMargin(30, 87, 30, 45);
        var ribbon = Ornaments.Ribbon("Trade", "ribbon_blue", 810).At(Align.Center, Align.Start).WithMargin(0, -63, 0, 0);
        var frame = Overlay(page, ribbon).On(Theme.Frame).Wide(996).At(Align.Center, Align.Center);
        Fill(this, frame).If(false);
        movement = new(frame);
    }

    public Button CloseButton { get; }

    static Rows Step(string icon, string word) => Column(6, Icon(icon, 160).Centered(), Heading(word).Middle()).On(Theme.Well, 12, 18).Growing();

    public void Show(string explanation)
    {
        text.Text = explanation;
        IsVisible = true;
        movement.Enter(Transition.Pop);
    }
}

/// <summary>The picture before the first battle: orcs and islanders who do not agree.</summary>
sealed class PveStory : Element
{
    public const float FadeSeconds = 0.6f;
    /// <summary>
    /// Fighters on each side. It may not exceed the length of callings, which DrawQuarrel indexes
    /// with it.
    /// </summary>
    const int Rank = 3;
    static readonly Calling[] callings = [Calling.Archer, Calling.Knight, Calling.Swordsman];
    readonly Label text = Note("").Sized(44).Middle();
    readonly Element frame;

    public PveStory()
    {
        var beach = new Element { Height = 250, AlignY = Align.End, Background = new(24, 0xF7E2A8, 0xEBC57E) };
        var picture = Overlay(beach, new ModelView(5.2f, DrawQuarrel) { Speed = 0 }).High(620).WithMargin(9, 9, 9, 0);
        var words = Overlay(text).On(Theme.Paper with { Radius = 27 }, 30, 24).WithMargin(9, 9);
        frame = Column(0, picture, words).On(new(36, 0x7CCBF0, 0xDDF3E4) { Border = 0xFFF4E0, BorderWidth = 9, Shadow = 12 });
        Fill(this, frame.Wide(1020).At(Align.Center, Align.Center)).On(new(0, 0x3B2450, 0x24142C)).If(false);
    }

    public void PlayStory(string words)
    {
        text.Text = words;
        // Cleared before the panel becomes visible, so that it doesn't flash up at full strength
        // before the fade begins.
        Opacity = 0;
        IsVisible = true;
        Play(this.FadeTo(1, FadeSeconds));
    }

    /// <summary>
    /// Leaves IsVisible true at opacity 0. TutorialView.ResetAll is what hides the panel.
    /// </summary>
    public void FadeOut() => Play(this.FadeTo(0, FadeSeconds));

    protected override void UpdateSelf(float seconds)
    {
        // Set at each update, so the picture follows a window that changes shape while it is
        // shown.
        frame.Scale = new(ReferenceCanvas.IsWide(Game.Current.Screen.Size) ? 1.6f : 1);
        base.UpdateSelf(seconds);
    }

    /// <summary>Taps go to the block layer.</summary>
    protected override Element? FindInside(Vector2 point) => null;

    static void DrawQuarrel(Engine.World.View view, Matrix4x4 place)
    {
        for (int i = 0; i < Rank; i++)
        {
            // Both ranks close in on the middle and zigzag in depth: x is 3.2, 2.15 and 1.1, with
            // z 0.6, -0.9 and 0.6.
            var spot = new Vector3(3.2f - i * 1.05f, 0.5f, i % 2 == 0 ? 0.6f : -0.9f);
            // The turn comes before the move, so each fighter turns on his own spot. The orcs get
            // the negated x and the opposite angle, which makes the two ranks face each other as
            // mirror images.
            var ours = Matrix4x4.CreateRotationY(0.9f) * Matrix4x4.CreateTranslation(spot with { X = -spot.X });
            var theirs = Matrix4x4.CreateRotationY(-0.9f) * Matrix4x4.CreateTranslation(spot);
            Fighters.Orc(callings[i], level: 2 + i).Draw(view, ours * place, new() { IsCheering = true, Offset = i * 0.3f });
            Fighters.Islander(callings[i]).Draw(view, theirs * place, new() { Offset = i * 0.4f });
        }
    }
}
