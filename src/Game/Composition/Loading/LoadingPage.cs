using Art.Figures;
using Art.Worlds;
using Engine.Input;
using Engine.World;
using Qel.Data;
using Qel.Progression;

namespace Qel.Composition;

/// <summary>What is seen while a world is loaded: a piece of it, and an orc who runs along a bar to get there.</summary>
sealed class LoadingPage : Element
{
    const float ArtSize = 15, Lift = 5.2f, RunnerSize = 160, PlateHeight = 145;
    /// <summary>Seconds before the pictures are made, so that a quick load does not wait for them.</summary>
    const float Moment = 0.4f;
    readonly Label name = Line("", Theme.Shout).Middle(), percent = Number("").Middle(), caption = Line("", Theme.Level).Middle().Wrapped();
    readonly ProgressBar bar = new(Theme.GoldProgress) { Glides = false };
    readonly Sky sky = new();
    readonly ModelView runner;
    readonly Element art = new() { AlignX = Align.Center, AlignY = Align.Center };
    readonly Element plate = new() { AlignX = Align.Center, AlignY = Align.Start, Margin = new(0, 220, 0, 0) };
    readonly TransitionPlayer movement;
    Landscape? landscape;
    string emblem = "";
    float time;

    public LoadingPage()
    {
        IsSolid = true;
        IsVisible = false;
        movement = new(this);
        runner = new(2.3f, Run) { Speed = 0, Yaw = 1.2f, Width = RunnerSize, Height = RunnerSize, AlignX = Align.Start, AlignY = Align.Start };
        Fill(bar, percent);
        Fill(this,
            sky,
            art,
            plate,
            name.At(Align.Fill, Align.Start).WithMargin(60, 90, 60, 0),
            Column(24, Overlay(runner, bar.High(57).On(Theme.Track, 7, 7).At(Align.Fill, Align.End)).High(RunnerSize + 30), caption)
                .Wide(900).At(Align.Center, Align.End).WithMargin(0, 0, 0, 90));
    }

    /// <summary>Whether loading has failed.</summary>
    public bool IsStuck { get; set; }
    /// <summary>What more there is to say about this journey, below the name.</summary>
    public Element? Plate
    {
        set
        {
            plate.Children.Clear();
            if (value != null) plate.Children.Add(value);
        }
    }
    /// <summary>How far the loading has come, from 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <param name="world">The name of the world.</param>
    /// <param name="emblem">See <see cref="Diorama.Of"/>.</param>
    public void Show(string world, Landscape landscape, string emblem)
    {
        if (landscape != this.landscape) art.Children.Clear();
        name.Text = world;
        this.landscape = landscape;
        this.emblem = emblem;
        sky.Over(landscape.Mood);
        if (!IsVisible) time = 0;
        IsVisible = true;
        IsStuck = false;
        Progress = 0;
        movement.Rest();
    }

    public void Hide() => movement.Leave(Transition.Fade, () => IsVisible = false);

    /// <param name="seconds">How long it takes at least.</param>
    public Tween FillTo(float share, float seconds) => Play(new NumberTween(() => Progress, value => Progress = value, share, seconds) { Shape = Ease.Linear });

    static void Run(View view, Matrix4x4 place) => view.Draw(Orcs.Of(7), place, OrcMovements.Walk, view.Time * 1.7f % 1);

    /// <summary>Swallows all keys, as the world behind is hidden.</summary>
    public override bool UseKey(KeyPressed key) => true;

    protected override void UpdateSelf(float seconds)
    {
        time += seconds;
        if (Opacity == 1) Game.Current.View.IsCovered = true; // nobody sees what lies behind
        runner.IsVisible = time > Moment;
        if (time > Moment && art.Children.Count == 0 && landscape != null)
        {
            var diorama = Diorama.Of(landscape, emblem);
            art.Children.Add(Ornaments.Rays(1300));
            art.Children.Add(new ModelView(ArtSize, (view, place) => diorama.Draw(view, Matrix4x4.CreateTranslation(0, Lift, 0) * place)) { Speed = 0.25f });
        }
        bar.Value = Progress;
        percent.Text = $"{MathF.Round(Progress * 100)}%";
        caption.Text = IsStuck ? "This island will not load. Close the game and open it again. Your progress is safe." : "LOADING " + new string('.', (int)(time * 2) % 4);
        float above = plate.Children.Count > 0 ? PlateHeight : 0;
        art.Margin = new(0, 60 + above, 0, 280);
        art.Height = MathF.Min(Area.Height - 370 - above, Area.Width * 1.14f);
        art.Width = MathF.Min(Area.Width, art.Height.Value);
        runner.Margin = new(Progress * (bar.Area.Width - RunnerSize * 0.6f) - RunnerSize * 0.2f, 0, 0, 0);
        base.UpdateSelf(seconds);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Loading", "failed", stand =>
        {
            var page = new LoadingPage();
            page.Show("Nowhere", CrumbCove.Landscape, "Flour");
            page.IsStuck = true;
            stand.Layers.Hud.Children.Add(page);
        });
        yield return new("Loading", "rebuilding", stand =>
        {
            var world = WorldDesk.Stage(stand, owned: 5, progress: 1).All[4]; // the tallest
            var page = new LoadingPage { Plate = new PrestigeLoading(world) };
            page.Show(world.Name, Landscapes.Of(world.Row.SceneName), world.Emblem);
            page.FillTo(1, seconds: 3);
            stand.Layers.Hud.Children.Add(page);
        });
        string[] scenes = [.. Landscapes.Scenes, GameDefine.MAP_CARAVAN, GameDefine.MAP_FIESTA, GameDefine.MAP_MINER];
        foreach (var (scene, landscape) in scenes.Select(scene => (scene, Landscapes.Of(scene))))
            yield return new("Loading", landscape.Name, stand =>
            {
                var page = new LoadingPage();
                page.Show(landscape.Name, landscape, new Tables().Read<WorldConfig>().LoadingScreenArt[scene].Icon);
                page.FillTo(1, seconds: 3);
                stand.Layers.Hud.Children.Add(page);
            });
    }
}
