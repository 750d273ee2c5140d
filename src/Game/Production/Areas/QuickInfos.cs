/*
 * Hangs a sign over each area that is not automatic and fades all signs together by one shared
 * opacity. Start builds the signs hidden and listens for messages that only mark them stale.
 * Update then moves the opacity and decides for each sign whether it shows.
 */
using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Locks;

namespace Qel.Production;

/// <summary>Shows what there is to know of all places while the player moves the map, so that he reads it at a glance.</summary>
sealed class QuickInfos : Component
{
    /// <summary>
    /// Opacity runs from 0 to 1, so the signs need a sixth of a second to come and a third to go.
    /// </summary>
    const float FadeIn = 6, FadeOut = 3; // times in a second
    const float Height = 2.6f;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly TutorialManager tutorial = null!;
    [Inject] readonly StartGameTimeline timeline = null!;
    [Inject] readonly ProductionChain chain = null!;
    readonly List<(ResourceArea Area, QuickInfo Sign)> all = [];
    float opacity;

    /// <summary>Whether the signs may be shown.</summary>
    public bool IsOn { get; set; } = true;

    protected override void Start()
    {
        var signs = new SignLayer(camera) { AddObstacles = layers.Hud.AddWhatCovers }; // before all others
        layers.Hud.Children.Insert(1, signs);
        foreach (var area in Scene.FindAll<ResourceArea>().Where(area => area is not ResourceAreaAutomatic))
            all.Add((area, new(() => area.Owner.Position + new Vector3(0, Height, 0),
                () => area.Stage is { } stage ? chain.FactsOf(stage) : FactsOfVillage(area))
            { IsVisible = false }));
        foreach (var (_, sign) in all) signs.Children.Add(sign);
        Listen<ProductCountChanged>(message =>
        {
            // Every sign is told, because a product made in one area can be an input of others.
            foreach (var (_, sign) in all) sign.MarkStale(message.Storage.ProductType);
        });
        Listen<WorkerListChanged>(message => MarkStale(message.Area));
        Listen<StageUpgraded>(message => MarkStale(message.Stage.Owner.Find<ResourceArea>()));
    }

    static StageFacts FactsOfVillage(ResourceArea hotel) =>
        new("Orc Village", ResourceType.None, IsOpen: true, Level: 0) { Workers = [.. hotel.Workers.Select(worker => worker.Level)], Places = hotel.MaxWorker };

    void MarkStale(ResourceArea? changed)
    {
        foreach (var (area, sign) in all)
            if (area == changed) sign.MarkStale();
    }

    protected override void Update(float seconds)
    {
        float step = Game.InterfaceClock.Passed;
        // With the camera held, a step of 0.05 adds 0.3; without, it takes 0.15. The tutorial sets
        // 1 at once, and later fading starts from there.
        opacity = tutorial.IsQuickInfoAlwaysShown ? 1 : Math.Clamp(opacity + (camera.IsHeld ? FadeIn : -FadeOut) * step, 0, 1);
        foreach (var (area, sign) in all)
        {
            sign.Opacity = opacity;
            // The opacity runs on while other conditions hide a sign, so it returns at the present
            // value.
            sign.IsVisible = IsOn && opacity > 0 && timeline.IsCompleted && area.IsUnlocked;
        }
    }
}
