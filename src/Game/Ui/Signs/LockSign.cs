namespace Qel.Ui;

/// <summary>Says what a place waits for before it opens.</summary>
sealed class LockSign : WorldSign
{
    public LockSign(string needed, Func<Vector3> place) : base(place)
    {
        Kind = SignKind.News;
        Fill(this, Row(6, Icon("lock", 36), Small(needed).CenteredVertically()).On(Theme.Pill, 14, 6));
    }
}
