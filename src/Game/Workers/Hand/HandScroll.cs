namespace Qel.Workers;

/// <summary>A window over something tall in which orcs work. It is dragged or wheeled, and follows an orc that is held near its upper or lower edge.</summary>
abstract class HandScroll(WorkerDrag hand) : Element
{
    const float EdgeHeight = 330, EdgeSpeed = 1100, EdgeDelay = 0.3f;
    float atEdge;

    public Glide Glide { get; } = new();
    public bool FollowsHand { get; set; }
    protected WorkerDrag Hand => hand;

    /// <summary>To be called once in a frame, before anything asks where the window is.</summary>
    protected void Move(float seconds)
    {
        Glide.Update(seconds);
        var screen = hand.Game.Screen;
        var at = screen.Pointer.At;
        int way = hand.Held == null || !FollowsHand || Glide.IsLocked ? 0 : at.Y < EdgeHeight ? -1 : at.Y > Area.Bottom - EdgeHeight ? 1 : 0;
        atEdge = way != 0 && screen.Root.FindAt(at)?.IsShownIn(this) == true ? atEdge + seconds : 0;
        if (atEdge < EdgeDelay) return; // cards pass the lower edge on their way from the bar
        Glide.GoTo(Glide.Offset + way * EdgeSpeed * seconds, atOnce: true);
        hand.Carry(at);
    }

    protected override bool TakesDrag(Vector2 travel) => Glide.Take();
    protected override void Drag(Vector2 from, Vector2 to) => Glide.Drag(to.Y - from.Y);
    protected override void Drop(Vector2? at) => Glide.LetGo();
    protected override bool TurnWheel(Vector2 at, float notches) => Glide.Wheel(notches);
}
