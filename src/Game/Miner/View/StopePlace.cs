/*
 * Joins the signs over a stope, which are laid out as elements, with its models, which
 * ShaftPicture has drawn through Draw. UpdateSelf reads the stope anew each frame, shows or hides
 * the signs and advances the two short animations, cleared and grown, that Draw turns into sizes.
 * For a dragged orc, Takes decides, Take carries it out and WhyNot explains a refusal.
 */
using Art.Mine;
using Engine.World;
using Qel.Workers;

namespace Qel.Miner;

/// <summary>A stope as the player meets it: a place that takes orcs, with its cart, its block and the one who works there.</summary>
sealed class StopePlace : Element, IDropTarget
{
    /// <summary>The middle of a stope, and how far it reaches below the floor.</summary>
    public const float Middle = (Shaft.LiftRight + Shaft.StopeEnd) / 2, Below = 0.5f;
    /// <summary>
    /// Progress shrinks the block in steps: 0 gives 1.1, 0.5 gives 0.9, and 1 gives 0.7.
    /// </summary>
    const int BlockLooks = 5;

    readonly MineDesk desk;
    readonly Element prompt, clock, count, closed;
    readonly Image arrow = Icon("down", 84);
    readonly ProgressBar left = new(Theme.GoldProgress) { Height = 36, Width = 130, Padding = new(4), Background = Theme.Track };
    /// <summary>
    /// Both run from 0 to 1: how far the soil is gone, and how far the next block has grown.
    /// </summary>
    float cleared, grown = 1;
    bool hadOre;

    public StopePlace(MinerAreaStope stope, MineDesk desk)
    {
        Stope = stope;
        this.desk = desk;
        IsSolid = true;
        Name = $"Stope{stope.AreaIndex}.{stope.StopeIndex}";
        // A stope that has been worked before starts without soil, so the clearing is not played
        // again.
        cleared = stope.WorkerLevel > 0 || stope.Progress > 0 ? 1 : 0;
        Worker = new(stope, desk.Hand) { Struck = () => desk.Audio.PlaySFX("WorkerMine", 0.35f) };
        prompt = Row(2, Icon("orc", 70), Heading("?").CenteredVertically()).On(Theme.Bubble, 14, 8);
        clock = Fill(left, new ValueLabel(() => Math.Ceiling(stope.RemainingTime), WriteTime, Theme.Small).Middle());
        count = new PileTag(stope.Storage);
        var words = Number($"Upgrade {stope.Area.DisplayName} to level {stope.StopeIndex + 1} to unlock").Wrapped().Middle().Wide(350);
        closed = Row(12, Icon("lock", 60), words.CenteredVertically()).Centered().CenteredVertically().WithMargin(110, 0, 0, 36);
        prompt.Rock();
        arrow.Beat(0.2f);
        Fill(this, closed, Put(count, Shaft.Cart, 4), Put(clock, Shaft.Block, 4),
            Put(prompt, Shaft.StopeMiddle, 70), Put(arrow, Shaft.StopeMiddle, 165), Worker);
        // The same scale as the picture's, so that signs placed by Put meet the models.
        this.Wide((Shaft.StopeEnd - Shaft.LiftRight) * ShaftPicture.Unit).High((Shaft.Hollow + Shaft.Slab) * ShaftPicture.Rise);

        static string WriteTime(double seconds) => Utility.TickToOneUnitString(TimeSpan.FromSeconds(seconds));
    }

    public MinerAreaStope Stope { get; }
    public MinerWorker Worker { get; }

    public bool Takes(IWorker orc) => Stope.CanAddWorker || Merges(orc);

    /// <summary>
    /// The first test keeps the resident from merging with himself when he is lifted and dropped at
    /// home.
    /// </summary>
    public bool Merges(IWorker orc) => orc != Worker && orc.Level == Stope.WorkerLevel && desk.Mine.Workers.CanMerge(orc.Level);

    /// <summary>
    /// Checks nothing again: whatever comes to a place that cannot add a worker is merged. Ask
    /// Takes first. The level counts only for an empty place.
    /// </summary>
    public void Take(IWorker orc, int level)
    {
        if (Stope.CanAddWorker)
        {
            Stope.AttachWorker(level);
            desk.Audio.PlaySFX("DropOrc", 0.7f);
            return;
        }
        desk.Mine.Workers.Merge(Stope);
        desk.Audio.PlaySFX("MergeOrc", 0.7f);
        Worker.Rise();
        desk.Layers.Effects.Burst(Worker.CenterOnScreen, 14, Icons.Get("star"));
        string mark = Stope.State == MinerAreaStope.WorkerState.Working ? "bolt" : "up";
        // WorkerLevel is read after the merge, so that the sign can tell the new level.
        desk.Layers.Effects.Float($"Lv {Stope.WorkerLevel}", Theme.Gain, Worker.CenterOnScreen, Icons.Get(mark));
    }

    public IWorker Resident => Worker;

    /// <summary>
    /// Meant for an orc that Takes has turned down. One of level 4 on a resident of level 4 reads
    /// "Needs level 5."
    /// </summary>
    public string WhyNot(IWorker orc) =>
        !Stope.IsOpen ? "Still solid rock." : orc.Level == Stope.WorkerLevel ? $"Needs level {orc.Level + 1}." : "One orc per place.";

    public void Draw(ShaftPicture picture, View view)
    {
        int area = Stope.AreaIndex;
        if (!Stope.IsOpen)
        {
            view.Draw(Strata.PlugOf(area), picture.At(0, Stope.Y));
            return;
        }
        view.Draw(Timberwork.OreCart, picture.At(Shaft.Cart, Stope.Y, 0.1f));
        picture.DrawPile(Stope.Product, Stope.Storage.OreQuantity, Stope.CartPlace);
        // The soil shrinks as it slides aside: half cleared, it is at 2.9 with half its size.
        if (cleared < 1) view.Draw(Strata.SoilOf(area), picture.At(1.9f + 2 * cleared, Stope.Y, 0, 1 - cleared));
        float blow = Worker.SinceBlow, size = Ease.OutBack(grown) * (1.1f - 0.1f * MathF.Floor(Stope.Progress * (BlockLooks - 1)));
        view.Draw(Ores.All[area].Block, picture.At(Shaft.Block + 1, Stope.Y, -0.6f, 0.85f, 0.4f));
        if (!Stope.HasOre) view.Draw(Ores.All[area].Block, picture.At(Shaft.Block + 0.06f * MathF.Sin(blow * 14) * (1 - blow), Stope.Y, 0, size));
        else if (!Stope.IsCarrying || Worker.IsLifted) picture.DrawPiece(Stope.Product, picture.At(Shaft.Block - 0.4f, Stope.Y, 0.4f, 1.2f));
        for (int chip = 0; chip < 4 && blow < 1; chip++)
        {
            // Chips fly in a parabola that peaks at half the time: chip 3 is then 0.85 above its
            // start, as 3.4 * 0.5 * 0.5, with half its size left.
            float x = Shaft.Block - 0.6f + (chip - 2) * 0.35f * blow, y = Stope.Y + 0.7f + (2.4f + chip % 2) * blow * (1 - blow);
            picture.DrawPiece(Stope.Product, picture.At(x, y, 0.8f, 0.35f * (1 - blow), chip));
        }
        Worker.Draw(picture, view);
    }

    protected override void Click(Vector2 at) => desk.Tap(Stope.Area);

    protected override void UpdateSelf(float seconds)
    {
        var held = desk.Hand.Held as OrcCard;
        // Compares with the last frame, so it must come before hadOre is renewed; otherwise the
        // sound would never play.
        if (Stope.HasOre && !hadOre && Stope.WorkerLevel > 0) desk.Audio.PlaySFX("OreBreaks", 0.5f);
        hadOre = Stope.HasOre;
        // Stays 0 while ore lies there; once it is gone, the next block grows in 0.4 seconds.
        grown = hadOre ? 0 : MathF.Min(1, grown + seconds / 0.4f);
        // A worker starts the clearing, and it runs to its end even if he is taken away.
        if (cleared > 0 || Stope.WorkerLevel > 0) cleared = MathF.Min(1, cleared + seconds / 0.3f);
        Put(Worker, Stope.X, 4).IsVisible = Stope.WorkerLevel > 0;
        bool isAtTop = held != null && !desk.Mine.Workers.CanMerge(Stope.WorkerLevel);
        Worker.ShowMarks(held != null && Merges(held), isAtTop, desk.Mine.IsDoubled(Stope.AreaIndex));
        closed.IsVisible = !Stope.IsOpen && Stope.Area.HasUnlocked;
        count.IsVisible = Stope.IsOpen;
        prompt.IsVisible = Stope.CanAddWorker;
        prompt.Scale = new(desk.Hand.ScreenTarget == this ? 1.25f : 1);
        arrow.IsVisible = prompt.IsVisible && held != null;
        clock.IsVisible = Stope.State == MinerAreaStope.WorkerState.Working;
        left.Value = 1 - Stope.Progress;
        base.UpdateSelf(seconds);
    }

    static Element Put(Element part, float x, float above)
    {
        // Opposite margins shift the part without narrowing its room: one unit right of Middle
        // gives 83 and -83.
        float aside = (x - Middle) * ShaftPicture.Unit;
        return part.At(Align.Center, Align.End).WithMargin(aside, 0, -aside, above);
    }
}
