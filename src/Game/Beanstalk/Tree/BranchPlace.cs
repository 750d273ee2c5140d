using Art.Beanstalk;
using Engine.World;
using Qel.Analytics;
using Qel.App;
using Qel.Locks;
using Qel.Workers;

namespace Qel.Beanstalk;

/// <summary>A branch as the player meets it: a leaf that takes orcs, the one who stands there, and the pod that he works for.</summary>
sealed class BranchPlace(Branch branch) : Element, IDropTarget
{
    /// <summary>The size of a branch on the screen, and how far over its lower edge the leaf is.</summary>
    public const float Length = 350, Tall = 340, Foot = 70;
    const float Inset = 55;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkWorkerManager workers = null!;
    [Inject] readonly BeanHarvest harvest = null!;
    [Inject] readonly BeanstalkReports reports = null!;
    [Inject] readonly WorkerDrag hand = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly BeanEffects effects = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly AudioManager audio = null!;
    readonly Image arrow = Icon("down", 84);
    Element prompt = null!, clock = null!;
    float grown = branch.IsLocked ? 0 : 1, lit;

    public Branch Branch => branch;
    public BeanstalkWorker Worker { get; private set; } = null!;
    public Bean Bean { get; private set; } = null!;
    /// <summary>-1 at the left of the stem, 1 at the right.</summary>
    public int Side => branch.BranchIndex == 0 ? -1 : 1;
    /// <summary>How far its middle is from the stem; negative at the left.</summary>
    public float Reach => Side * (Inset + Length / 2);

    public bool CanAddWorker => branch.HasRoom && (tutorials.TreeFloorToAllowDraggingWorker ?? branch.Floor) == branch.Floor;

    /// <summary>Puts it together, once it has its services.</summary>
    public BranchPlace Init()
    {
        IsSolid = true;
        Name = $"Branch{branch.Floor}.{branch.BranchIndex}";
        Worker = new(branch, tree, hand) { Width = 170, Height = 260, Struck = Strike };
        Bean = new(branch, sprites.GetReward(branch.Reward).Icon, events.GetRewardModifier) { Clicked = ClickOnFruit };
        prompt = Overlay(Row(2, Icon("orc", 70), Heading("?").CenteredVertically())).On(Theme.Bubble, 14, 8);
        clock = Row(6, Icon("clock", 32), Countdown(() => tree.RemainingTime(branch), Theme.Small)).On(Theme.Chip, 10, 2);
        prompt.Rock();
        arrow.Beat(0.2f);
        float podFoot = Foot + Stalk.PodHeight * TreeScroll.Rise - Bean.Size / 2;
        return Fill(this, Put(prompt, Stalk.OrcPlace, Foot + 24), Put(arrow, Stalk.OrcPlace, Foot + 125), Put(Worker, Stalk.OrcPlace, Foot - 50),
            Put(clock, Stalk.PodPlace, Foot + 20), Put(Bean, Stalk.PodPlace, podFoot));
    }

    Element Put(Element part, float outwards, float above)
    {
        float aside = Side * outwards * TreeScroll.Unit - Reach;
        return part.At(Align.Center, Align.End).WithMargin(aside, 0, -aside, above);
    }

    public bool Takes(IWorker orc) => CanAddWorker || Merges(orc);
    public bool Merges(IWorker orc) => orc != Worker && orc.Level == branch.WorkerLevel && workers.CanMerge(orc.Level);

    public void Take(IWorker orc, int level)
    {
        bool merges = branch.HasWorker;
        tree.SetWorker(branch, merges ? level + 1 : level);
        audio.PlaySFX(merges ? "MergeOrc" : "DropOrc", 0.7f);
        if (!merges)
        {
            reports.LevelStart(branch);
            return;
        }
        Worker.Rise();
        layers.Effects.Burst(Worker.CenterOnScreen, 14, Icons.Get("star"));
        layers.Effects.Float($"Lv {level + 1}", Theme.Gain, Worker.CenterOnScreen, Icons.Get(branch.IsWorking ? "bolt" : "up"));
        reports.Merge(level + 1, orc is BeanstalkWorker ? MergeType.World : MergeType.Hybrid);
    }

    public IWorker Resident => Worker;

    public string? WhyNot(IWorker orc) =>
        branch.HasRoom ? null
        : branch.IsLocked ? "Clear the leaf below first."
        : orc.Level == branch.WorkerLevel ? "Maximum level reached." : "One orc per leaf.";

    /// <summary>Says what the branch waits for.</summary>
    protected override void Click(Vector2 at)
    {
        if (prompt.IsVisible) Explain(prompt, "Drag an orc onto the leaf.");
        else if (!Bean.Area.Contains(at)) return;
        else if (branch.IsWorking) Bean.Shake();
        else if (branch.IsLocked) Explain(Bean, "The leaf below comes first.");
    }

    void Strike()
    {
        Bean.Shake();
        if (!events.PlayingIntro) audio.PlaySFX("BeanstalkWork", 0.7f);
    }

    void ClickOnFruit()
    {
        if (!branch.IsRipe) return;
        effects.Show(branch.Reward with { Amount = branch.Reward.Amount * events.GetRewardModifier() }, Bean.CenterOnScreen);
        harvest.ClaimReward(branch);
    }

    protected override void UpdateSelf(float seconds)
    {
        var held = hand.Held as OrcCard;
        grown = Math.Min(branch.IsLocked ? 0 : 1, grown + seconds / 0.7f);
        lit = Ease.Approach(lit, hand.ScreenTarget == this ? 1 : 0, 18, seconds);
        Worker.IsVisible = branch.HasWorker;
        Worker.ShowMarks(held != null && Merges(held), held != null && !workers.CanMerge(branch.WorkerLevel), events.IsDoubleSpeed && branch.IsWorking);
        Bean.IsVisible = !branch.IsCleared || branch.IsRipe;
        prompt.IsVisible = branch.IsOpen && !branch.HasWorker;
        arrow.IsVisible = prompt.IsVisible && held != null;
        clock.IsVisible = branch.IsWorking;
        base.UpdateSelf(seconds);
    }

    /// <param name="stem">Where it grows out of the stem.</param>
    public void Draw(View view, in Matrix4x4 stem)
    {
        var outwards = Matrix4x4.CreateRotationY(Side < 0 ? MathF.PI : 0) * stem;
        var sway = Matrix4x4.CreateRotationZ(0.018f * MathF.Sin(view.Time * 1.3f + branch.Floor * 2 + Side));
        if (!branch.IsCleared) view.Draw(Stalk.Tendril, outwards);
        if (grown < 0.3f) view.Draw(Stalk.Bud, sway * outwards);
        if (grown == 0) return;
        var leaf = view.Scenery.Of(Side < 0 ? Stalk.FreeLeaf : Stalk.PremiumLeaf, Shadow.None);
        leaf.Add(Matrix4x4.CreateScale(Ease.OutBack(grown) + 0.05f * lit) * sway * outwards, new(new Vector3(1 + 0.25f * lit), 0));
        Worker.Draw(view, Matrix4x4.CreateTranslation(Side * Stalk.OrcPlace, 0, 0.2f) * stem, Side);
    }
}
