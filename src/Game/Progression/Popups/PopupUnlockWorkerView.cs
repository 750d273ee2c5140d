using Art.Figures;
using Qel.App;
using Qel.Data;
using Qel.Online;

namespace Qel.Progression;

/// <summary>Presents an orc that is stronger than any that this world has seen, and says what he does better.</summary>
sealed class PopupUnlockWorkerView() : PopupView("New orc", "ribbon_green")
{
    const float Introduction = 1.2f, PictureHeight = 3.4f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorkerLevelConfig levels = null!;
    [Inject] readonly SaveLoadManager backups = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    readonly Element page = new();
    int level;

    /// <summary>
    /// Lines the popup up behind other news, if the level is new to this world. By the time it opens there may be a better one, who is presented then.
    /// </summary>
    public void ShowFor(int level)
    {
        if (level <= userData.HighestWorkerLevel) return;
        if (IsOpen) NextView = this; // a merge that was under way when it opened has gone on behind it
        else
        {
            this.level = Math.Max(this.level, level);
            if (!Views.ViewQueue.Contains(this)) Views.Enqueue(this);
        }
    }

    protected override void OnInit()
    {
        WideWidth = 1500;
        Hold(page);
    }

    protected override void OnShow()
    {
        userData.HighestWorkerLevel = level = Math.Max(level, userData.BestOrcLevel); // not earlier, or who leaves before would never meet him
        backups.TriggerBackupData(LocationSave.NewWorkerLevel);
        var great = Buttons.Green("Great", Close).WithId(CloseId).Wide(420).Centered();
        Refuse(true);
        great.Scale = default;
        page.Children.Clear();
        Fill(page, new Halves(Portrait(), Column(30, Gains(), new CapacityTrack(level, levels.MaxLevel, layers.Effects), new Element().Growing(), great)));
        great.Play(new TweenSequence().Wait(Introduction).Call(() => Refuse(false)).Append(great.ScaleTo(1, 0.25f, Ease.OutBack)));
        audio.PlaySFX("LevelUp");
        layers.Effects.Rain();

        void Refuse(bool refuses)
        {
            BlockExit = refuses;
            HasCloseButton = !refuses;
        }
    }

    Element Portrait()
    {
        var figure = new ModelView(PictureHeight, (view, place) => view.Draw(Orcs.Of(level), place, OrcMovements.Cheer, view.Time % 1)).High(420);
        var chip = Overlay(new Label($"Level {level}", Theme.Number) { Wave = 4 }.Middle()).On(Theme.Chip, 24, 9).At(Align.Center, Align.End);
        return Overlay(Ornaments.Rays(500), figure, chip).On(Theme.Well);
    }

    /// <summary>What he does better than the best before him.</summary>
    Rows Gains()
    {
        var before = levels.GetPreviousData(level) ?? levels.GetWorkerData(level)!;
        var now = levels.GetWorkerData(level)!;
        int strength = Percent(before.Workload, now.Workload), speed = Percent(before.MoveSpeed, now.MoveSpeed), capacity = now.Capacity - before.Capacity;
        var lines = Column(12,
            new StatLine("hammer", "Works faster", gain: $"+{strength}%").If(strength > 0),
            new StatLine("bolt", "Walks faster", gain: $"+{speed}%").If(speed > 0),
            new StatLine("crate", "Carries more", gain: $"+{capacity}").If(capacity > 0));
        var oneByOne = new TweenSequence().Wait(0.4f);
        foreach (var line in lines.Children.Where(line => line.IsVisible))
        {
            line.Scale = new(0, 1);
            oneByOne.Append(line.ScaleTo(1, 0.25f, Ease.OutBack));
        }
        lines.Play(oneByOne);
        return lines;
    }

    static int Percent(float before, float now) => (int)MathF.Round((now - before) / before * 100);

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("normal", 3);
        yield return State("carries more", 10);
        yield return State("full", 20);

        static Exhibit State(string state, int level) => new("New orc", state, stand =>
        {
            var rows = Enumerable.Range(1, 20)
                .Select(row => new WorkerLevelDataConfig((WorkerLevel)row, 3 + 0.15f * row, MathF.Pow(1.3f, row), 2 + row / 5, 0, 1));
            stand.Bind(new WorkerLevelConfig { MaxOrcLevel = 20, WorkerLevelDatas = [.. rows] });
            stand.Layers.Views.ShowPopupUnlockWorker(level);
        });
    }
}

static class NewWorkerLevels
{
    extension(ViewManager views)
    {
        /// <summary>To be called for every level that an orc has reached.</summary>
        public void ShowPopupUnlockWorker(int level) => views.Get<PopupUnlockWorkerView>().ShowFor(level);
    }
}
