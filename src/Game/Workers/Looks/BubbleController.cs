using System.Runtime.InteropServices;
using Qel.Data;

namespace Qel.Workers;

/// <summary>The bubble over an orc or a machine. What one waits for comes up now and then; the progress of a work is always there.</summary>
/// <param name="height">Above the foot of the object that it belongs to.</param>
sealed class BubbleController(float height) : Component
{
    const float Shown = 2, Hidden = 5;
    public const int MostProducts = 3;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly WorkerDrag hand = null!;
    BubbleSign? sign;
    /// <summary>What the sign was painted for. It often comes back the same.</summary>
    WorkerState painted;
    double since;

    public WorkerState BubbleState { get; private set; }
    public List<ResourceType> Products { get; } = new(MostProducts);
    /// <summary>How far the work has come, from 0 to 1, while something is made.</summary>
    public float Progress { get; set; }
    /// <summary>Whether what it says now is for everybody, and can be read from where the camera usually rests.</summary>
    public Func<bool> IsForAll { get; set; } = () => false;
    /// <summary>What a product is drawn as, for those that look different as time goes by.</summary>
    public Func<ResourceType, string> IconOf { get; init; } = static product => Enum.GetName(product)!;
    /// <summary>Whether it would be on the screen, and not under the HUD.</summary>
    public bool IsInSight => signs.HasRoomAt(Place);
    public Vector3 Place => Owner.Position + new Vector3(0, height, 0);
    public bool IsVisible => BubbleState switch
    {
        WorkerState.InProgress => true,
        _ when hand.IsOverWorld => false, // now the player looks for a place or an equal orc
        WorkerState.Delivering => Game.Clock.Now - since < Shown, // soon it can be seen by what it carries
        _ => (Game.Clock.Now - since) % (Shown + Hidden) < Shown,
    };

    /// <summary>To be called again as often as one likes: the same bubble goes on as it is.</summary>
    /// <param name="products">What is missing or made. The first three are shown.</param>
    public void ShowBubble(WorkerState state, params ReadOnlySpan<ResourceType> products)
    {
        products = products[..Math.Min(products.Length, MostProducts)];
        bool isNew = state != painted || !products.SequenceEqual(CollectionsMarshal.AsSpan(Products));
        if (state == BubbleState && !isNew) return;
        if (state != BubbleState)
        {
            BubbleState = state;
            Progress = 0;
            since = Game.Clock.Now;
        }
        if (sign == null) signs.Children.Add(sign = new(this));
        sign.IsVisible = true;
        if (!isNew) return;
        painted = state;
        Products.Clear();
        Products.AddRange(products);
        sign.Refresh();
    }

    /// <summary>Takes up how its products look now.</summary>
    public void Repaint() => sign?.Refresh();

    public void HideBubble()
    {
        BubbleState = WorkerState.Nothing;
        if (sign != null) sign.IsVisible = false;
    }

    protected override void Disable() => HideBubble();

    protected override void Destroyed()
    {
        if (sign != null) signs.Children.Remove(sign);
    }
}
