namespace Qel.Workers;

/// <summary>While the player carries an orc over the map, marks those who can be merged no further.</summary>
sealed class MaxMarks : Component
{
    static readonly Vector3 overHead = new(0, 1.9f, 0);
    [Inject] readonly WorkerDrag hand = null!;
    [Inject] readonly WorkerManager clan = null!;
    [Inject] readonly SignLayer signs = null!;
    readonly List<WorldSign> marks = [];
    bool isShown;

    protected override void Update(float seconds)
    {
        if (isShown == hand.IsOverWorld) return;
        isShown = hand.IsOverWorld;
        if (isShown) Show();
        else Hide();
    }

    void Show()
    {
        foreach (var worker in clan.Workers)
        {
            if (worker == hand.Held || worker.IsTemporary || clan.CanMerge(worker.Level)) continue;
            var mark = Fill(new WorldSign(() => worker.Owner.Position + overHead) { Kind = SignKind.News }, Ornaments.Tag("Max"));
            marks.Add(mark);
            signs.Children.Add(mark);
        }
    }

    void Hide()
    {
        foreach (var mark in marks) signs.Children.Remove(mark);
        marks.Clear();
    }
}
