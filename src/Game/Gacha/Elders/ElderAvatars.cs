using Art.Figures;
using Art.Worlds;
using Engine.World;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>Puts the elders who have joined, and who show themselves, beside their open stages.</summary>
sealed class ElderAvatars : Component
{
    const float Stroll = 2.2f;
    /// <summary>Where he would like to begin his walk, from the pile. The first that is free is taken.</summary>
    static readonly Vector2[] spots = [new(2.4f, 2.6f), new(-4.6f, 2.6f), new(2.6f, -1.5f), new(-4.8f, -1.5f), new(-1.1f, 4.2f), new(-1.1f, -4)];
    /// <summary>Where an elder may begin his walk at the well. Customers stand round its front.</summary>
    static readonly Vector2[] wellSpots = [new(2.4f, -2.4f), new(-4.6f, -2.4f)];
    /// <summary>Where an elder may begin his walk at forge and barracks, which have the stands and the parade ground before them.</summary>
    static readonly Vector2[] sideSpots = [new(-6.4f, -0.4f), new(4.6f, 0.2f)];
    /// <summary>Where an elder may begin his walk at the pier: behind its racks, where he hides nothing.</summary>
    static readonly Vector2[] pierSpots = [new(-4, -6), new(-4.8f, -1.5f)];
    [Inject] readonly UserData userData = null!;
    [Inject] readonly StageSitesConfig sites = null!;
    [Inject] readonly WalkGround ground = null!;
    readonly HashSet<StageType> shown = [];

    protected override void Start()
    {
        userData.OnUpdateElderData.Subscribe(_ => MarkStale()).UntilDestroyed(this);
        userData.OnUnlockStage.Subscribe(_ => MarkStale()).UntilDestroyed(this);
        MarkStale();
    }

    protected override void Refresh()
    {
        foreach (var (stage, site) in sites.Sites)
            if (userData.IsUnlocked(stage) && userData.HasElder(stage) && Elders.Of($"{stage}") is { } model && shown.Add(stage)) Place(stage, site, model);
    }

    void Place(StageType stage, StageSite site, Model model)
    {
        var pile = new Vector2(site.Pile.X, site.Pile.Z);
        var step = new Vector2(Stroll, 0);
        var choices = stage switch
        {
            StageType.Order => wellSpots,
            StageType.MilitaryHouse or StageType.ArmyBase => sideSpots,
            StageType.TradingDock => pierSpots,
            _ => spots,
        };
        var start = pile + choices.FirstOrDefault(spot => ground.Grid.IsClear(pile + spot, pile + spot + step), choices[0]);
        var pointA = new Vector3(start.X, Island.Meadow, start.Y);
        var avatar = new ElderAvatar(model, pointA, pointA + Stroll * Vector3.UnitX);
        Scene.Objects.Add(new($"Elder of {stage}") { LocalPosition = pointA, Components = { avatar } });
    }
}
