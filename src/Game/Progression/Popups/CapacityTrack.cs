namespace Qel.Progression;

/// <summary>How far it is to the next orc who carries more. It fills by the level just won; a full one makes way for the next.</summary>
sealed class CapacityTrack : Rows
{
    const float Pause = 1.2f, FillTime = 0.5f, Celebration = 1.5f;
    /// <summary>The levels at which orcs learn to carry more.</summary>
    static readonly int[] tiers = [1, 5, 10, 15, 20];
    readonly Meter meter = new(42, Theme.GoldProgress);
    readonly Label goal = Note("").Middle();

    public CapacityTrack(int level, int maxLevel, Effects effects)
    {
        Gap = 9;
        Fill(this, goal, meter);
        int end = EndAfter(level - 1);
        IsVisible = end > 0;
        if (!IsVisible) return;
        Show(level - 1, end);
        var steps = new TweenSequence().Wait(Pause).Call(() => Show(level, end));
        if (level == end) steps.Wait(FillTime).Call(Flash);
        if (level == end && EndAfter(level) is > 0 and var next)
            steps.Wait(Celebration).Append(this.ScaleTo(1.1f, 0.1f)).Append(this.ScaleTo(0, 0.2f, Ease.OutQuad))
                .Call(() => Show(level, next)).Wait(FillTime).Append(this.ScaleTo(1, 0.2f, Ease.OutBack));
        Play(steps);

        void Flash()
        {
            meter.Bump(0.1f);
            effects.Burst(meter.CenterOnScreen, picture: Icons.Get("star"));
        }

        int EndAfter(int reached) => Array.Find(tiers, tier => tier > reached && tier <= maxLevel);
    }

    void Show(int level, int end)
    {
        int start = Array.FindLast(tiers, tier => tier < end);
        goal.Text = $"Orcs carry more once they reach level {end}";
        meter.Show(level - start, end - start, $"Lv. {level}/{end}");
    }
}
