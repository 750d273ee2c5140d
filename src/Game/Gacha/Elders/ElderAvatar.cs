using Art.Figures;
using Art.Worlds;
using Engine.World;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>An elder beside his stage. He stands, has a thought, walks a few steps and has another.</summary>
sealed class ElderAvatar(Model model, Vector3 pointA, Vector3 pointB) : Look
{
    const float Rest = 4, Walk = 3, Size = 1.1f, TurnSeconds = 0.3f;

    protected override void Draw(View view)
    {
        // Where he is follows from the time alone, so he costs nothing while nobody looks.
        float time = view.Time + MathF.Abs(pointA.X * 3 + pointA.Z);
        int leg = (int)(time / (Rest + Walk));
        float walked = time % (Rest + Walk) - Rest;
        var (from, to) = leg % 2 == 0 ? (pointA, pointB) : (pointB, pointA);
        float turned = Math.Clamp(MathF.Min(walked, Walk - walked) / TurnSeconds, 0, 1);
        var place = Matrix4x4.CreateScale(Size)
            * Matrix4x4.CreateRotationY(MathF.Atan2(to.X - from.X, to.Z - from.Z) * turned)
            * Matrix4x4.CreateTranslation(Vector3.Lerp(from, to, MathF.Max(0, walked / Walk)));
        if (walked > 0) view.Draw(model, place, OrcMovements.Walk, walked % 1);
        else view.Draw(model, place, Elders.Pastimes[leg % Elders.Pastimes.Length], walked / Rest + 1);
    }
}

/// <summary>Puts the elders who have joined, and who show themselves, beside their open stages.</summary>
sealed class ElderAvatars : Component
{
    const float Stroll = 2.2f;
    /// <summary>Where he would like to begin his walk, from the pile. The first that is free is taken.</summary>
    static readonly Vector2[] spots = [new(2.4f, 2.6f), new(-4.6f, 2.6f), new(2.6f, -1.5f), new(-4.8f, -1.5f), new(-1.1f, 4.2f), new(-1.1f, -4)];
    /// <summary>Customers stand round the front of the well.</summary>
    static readonly Vector2[] wellSpots = [new(2.4f, -2.4f), new(-4.6f, -2.4f)];
    /// <summary>Before forge and barracks are the stands and the parade ground.</summary>
    static readonly Vector2[] sideSpots = [new(-6.4f, -0.4f), new(4.6f, 0.2f)];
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
        var choices = stage switch { StageType.Order => wellSpots, StageType.MilitaryHouse or StageType.ArmyBase => sideSpots, _ => spots };
        var start = pile + choices.FirstOrDefault(spot => ground.Grid.IsClear(pile + spot, pile + spot + step), choices[0]);
        var pointA = new Vector3(start.X, Island.Meadow, start.Y);
        var avatar = new ElderAvatar(model, pointA, pointA + Stroll * Vector3.UnitX);
        Scene.Objects.Add(new($"Elder of {stage}") { LocalPosition = pointA, Components = { avatar } });
    }
}
