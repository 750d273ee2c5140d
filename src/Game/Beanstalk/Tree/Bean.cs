using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>The pod with a branch's reward. It hangs while the work goes on, drops when that is done, and waits to be tapped.</summary>
sealed class Bean : Button
{
    public const float Size = 140;
    const float DropY = 125, DropTime = 0.5f, RemindInitDelay = 2, RemindDuration = 5, RemindDelay = 5;
    readonly Branch branch;
    readonly Func<int> modifier;
    readonly RadialBar ring = new(Icons.Get("ring"), Icons.Get("ring_track"));
    readonly Element rays = Ornaments.Rays(300), pod;
    readonly Image hand = Icon("hand", 90);
    readonly ValueLabel amount;
    FreeTween? shaking;
    float sinceRipe;

    public Bean(Branch branch, string icon, Func<int> modifier)
    {
        this.branch = branch;
        this.modifier = modifier;
        Width = Height = Size;
        sinceRipe = branch.IsRipe ? DropTime : 0;
        amount = new(() => branch.Reward.Amount * modifier(), Utility.MoneyToString, Theme.Number);
        pod = Overlay(ring.WithMargin(-12, -12), new Image(Icons.Get("pod")), new Image(Icons.Get(icon)).WithMargin(30, 30, 30, 32),
            amount.Middle().At(Align.Fill, Align.End).WithMargin(-10, 0, -10, -2));
        Fill(this, rays, pod, hand.At(Align.Center, Align.End).WithMargin(0, 0, 0, -90));
    }

    public void Shake() => pod.Play(shaking ??= new(share => pod.Turn = 0.25f * (1 - share) * MathF.Sin(share * 2 * MathF.Tau), 0.5f));

    protected override void UpdateSelf(float seconds)
    {
        bool isRipe = branch.IsRipe;
        if (isRipe) sinceRipe += seconds;
        IsSolid = isRipe;
        Shift = new(0, DropY * Ease.InQuad(MathF.Min(1, sinceRipe / DropTime)));
        rays.IsVisible = sinceRipe >= DropTime;
        hand.IsVisible = sinceRipe > RemindInitDelay && (sinceRipe - RemindInitDelay) % (RemindDuration + RemindDelay) < RemindDuration;
        hand.Shift = new(0, -30 * MathF.Abs(MathF.Sin(sinceRipe * 4)));
        ring.IsVisible = branch.IsOpen && (branch.HasWorker || branch.WorkProgress > 0);
        ring.Value = branch.WorkPercentage;
        pod.Scale = new(branch.IsLocked ? 0.85f : 1);
        if (modifier() > 1 != (amount.Style.Color != Theme.Number.Color)) amount.In(modifier() > 1 ? GameDefine.TEXT_GREEN_LIGHT : Theme.Number.Color);
        base.UpdateSelf(seconds);
    }
}
