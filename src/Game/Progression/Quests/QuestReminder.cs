namespace Qel.Progression;

/// <summary>Nudges the player to take a reward that waits: a newcomer often and with a pointing hand, others now and then.</summary>
sealed class QuestReminder : Element
{
    enum Nudge { Shake, Point, Rest }

    static readonly (float Time, Nudge Nudge)[]
        forNewcomers = [(3, Nudge.Shake), (5, Nudge.Point), (10, Nudge.Rest)],
        forOthers = [(8, Nudge.Shake), (25, Nudge.Rest)];
    readonly Element card;
    readonly Image hand = new(Icons.Get("hand")) { Width = 100, Height = 100, IsVisible = false };
    float time;
    int next;

    /// <param name="card">What shakes.</param>
    public QuestReminder(Element card)
    {
        this.card = card;
        Fill(this, hand.At(Align.End, Align.End).WithMargin(0, 0, -56, -60));
    }

    public Func<bool> IsNewcomer { get; init; } = () => true;
    /// <summary>While this is true, as in a tutorial, the reminder keeps quiet.</summary>
    public Func<bool> IsQuiet { get; init; } = () => false;

    public void Restart()
    {
        time = 0;
        next = 0;
        hand.IsVisible = false;
    }

    protected override void UpdateSelf(float seconds)
    {
        base.UpdateSelf(seconds);
        if (IsQuiet())
        {
            Restart();
            return;
        }
        var nudges = IsNewcomer() ? forNewcomers : forOthers;
        next %= nudges.Length;
        time += seconds;
        if (time < nudges[next].Time) return;
        Give(nudges[next].Nudge);
        if (++next == nudges.Length)
        {
            time = 0;
            next = 0;
        }
    }

    void Give(Nudge nudge)
    {
        hand.IsVisible = nudge == Nudge.Point;
        if (nudge == Nudge.Point) hand.Beat();
        if (nudge == Nudge.Shake) card.Tremble();
    }
}
