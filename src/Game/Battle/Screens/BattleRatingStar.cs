namespace Qel.Battle;

/// <summary>The place of a star, into which a golden one can drop.</summary>
sealed class BattleRatingStar : Element
{
    const float BEGIN_SCALE = 2.5f;
    readonly Element gold;

    public BattleRatingStar(float size, bool isEarned = false)
    {
        var hollow = Icon("star", size);
        hollow.Grey = 1;
        hollow.Opacity = 0.5f;
        gold = Icon("star", size);
        Fill(this, hollow, gold);
        IsEarned = isEarned;
    }

    public bool IsEarned { set => gold.Opacity = value ? 1 : 0; }

    /// <param name="landed">Told where, when it has arrived.</param>
    public Tween Appear(Action<Vector2> landed)
    {
        IsEarned = false;
        gold.Scale = new(BEGIN_SCALE);
        return new TweenSequence()
            .Append(gold.ScaleTo(1, 0.4f, Ease.OutBack)).Join(gold.FadeTo(1, 0.2f))
            .Join(new TweenSequence().Wait(0.25f).Call(() => landed(CenterOnScreen)))
            .Wait(0.1f);
    }
}
