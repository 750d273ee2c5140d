using Qel.Data;

namespace Qel.Workers;

/// <summary>Draws a bubble with what it says.</summary>
sealed class BubbleSign : WorldSign
{
    const float Size = 60, PictureSize = 40, RingSize = 72;
    /// <summary>How far the camera may be for what is only nice to know, and for what the player can mend.</summary>
    public const float Near = 17, Far = 26;
    readonly BubbleController bubble;
    readonly Image[] pictures = [.. Enumerable.Range(0, BubbleController.MostProducts).Select(_ => new Image(null) { Width = PictureSize, Height = PictureSize })];
    readonly Image made = new Image(null) { Width = PictureSize, Height = PictureSize }.Centered().CenteredVertically();
    readonly Element body;
    readonly RadialBar ring = new(Icons.Get("ring"), Icons.Get("ring_track")) { Width = RingSize, Height = RingSize };

    public BubbleSign(BubbleController bubble) : base(() => bubble.Place)
    {
        this.bubble = bubble;
        Kind = SignKind.Remark;
        var face = Overlay(Row(4, pictures).Centered().CenteredVertically()).High(Size).On(Theme.Hint, 10, 8);
        body = Overlay(face.WithMargin(0, 0, 0, 13), Icon("pointer", 22).At(Align.Center, Align.End));
        Fill(ring, made);
        Fill(this, body, ring);
    }

    /// <summary>Takes up what the bubble says now.</summary>
    public void Refresh()
    {
        bool isWork = bubble.BubbleState == WorkerState.InProgress;
        for (int i = 0; i < pictures.Length; i++)
        {
            pictures[i].Picture = i < bubble.Products.Count ? Icons.Get(bubble.IconOf(bubble.Products[i]))
                : i == 0 ? Icons.Get(PictureOf(bubble.BubbleState)) : null;
            pictures[i].IsVisible = pictures[i].Picture != null;
        }
        made.Picture = pictures[0].Picture;
        body.IsVisible = !isWork;
        ring.IsVisible = isWork;
    }

    static string PictureOf(WorkerState state) => state switch
    {
        WorkerState.LackWorker => "orc",
        WorkerState.StorageFull => "crate",
        WorkerState.TakeRest => "house",
        WorkerState.Delivering => "speed",
        _ => "bell",
    };

    protected override void UpdateSelf(float seconds)
    {
        Farthest = bubble.IsForAll() ? Far : Near;
        if (ring.IsVisible) ring.Value = bubble.Progress;
        Opacity = bubble.IsVisible ? 1 : 0;
        base.UpdateSelf(seconds);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Bubbles", "", stand =>
        {
            SampleBar.AddHandTo(stand);
            stand.Camera.Show(Near);
            foreach (var (number, state) in Enum.GetValues<WorkerState>()[1..].Index())
            {
                var place = new SceneObject($"{state}") { LocalPosition = new((number % 3 - 1) * 5, 0, (number / 3 - 1) * 6) };
                stand.World.Children.Add(place);
                stand.Signs.Children.Add(new NameSign($"{state}", () => place.Position + Vector3.UnitZ));
                place.Components.Add(new Sample(stand.Add(new BubbleController(height: 0), place), state));
            }
        });
    }

    sealed class Sample(BubbleController bubble, WorkerState state) : Component
    {
        protected override void Start()
        {
            bubble.ShowBubble(state, state is WorkerState.InProgress or WorkerState.LackResource ? [ResourceType.Egg] : []);
            bubble.Progress = 0.7f;
        }
    }
}
