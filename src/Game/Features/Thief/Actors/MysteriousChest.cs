using Art.Looks;
using Art.Village;
using Engine.World;
using Qel.App;

namespace Qel.Features;

/// <summary>Lies where a thief was caught, in front of whatever stands there, as he was. It hops with impatience until it is opened.</summary>
sealed class MysteriousChest(Action<MysteriousChest> tapped) : Look
{
    const float HopTime = 1.6f, Size = 1.2f;

    [Inject] readonly ParticleInstanceManager effects = null!;
    [Inject] readonly AudioManager audio = null!;
    double bornAt;
    float lid;

    public bool IsOpened { get; private set; }

    /// <summary>Seconds for which it has lain there.</summary>
    public float Timer => (float)(Game.InterfaceClock.Now - bornAt);

    public SceneObject Build(Vector3 place) => new("Chest")
    {
        LocalPosition = place,
        LocalScale = default,
        Components = { this, new Pickable(new(2, 2.9f, 2)) { Tapped = () => tapped(this), Ahead = ThiefLook.Ahead } },
    };

    /// <summary>Takes a breath, bursts open, and is gone a little later.</summary>
    public void PlayOpen(Action onComplete)
    {
        IsOpened = true;
        Play(new TweenSequence { Finished = Owner.Destroy }
            .Append(Owner.ScaleTo(new(1.2f, 0.7f, 1.2f), 0.5f)).Call(Burst).Call(onComplete)
            .Append(Owner.ScaleTo(Vector3.One, 0.25f, Ease.OutBack)).Join(new FreeTween(share => lid = Ease.OutBack(share), 0.25f))
            .Wait(0.9f).Append(Owner.ScaleTo(Vector3.Zero, 0.5f, Ease.InBack)));
    }

    protected override void Start()
    {
        bornAt = Game.InterfaceClock.Now;
        Play(Owner.ScaleTo(Vector3.One, 0.5f, Ease.OutBack));
    }

    protected override void Draw(View view)
    {
        float time = IsOpened ? HopTime : Timer % HopTime, flight = MathF.Min(1, time / 0.4f), height = 1.8f * flight * (1 - flight);
        var place = Matrix4x4.CreateScale(Size) * Squash.At(time - 0.4f) * Matrix4x4.CreateTranslation(0, height, 0) * Owner.Place;
        place.Translation -= view.Camera.Direction * ThiefLook.Ahead;
        HeistProps.DrawChest(view, place, MathF.Max(lid, height / 3));
    }

    void Burst()
    {
        effects.Spawn("GoldFountain", Owner.Position + Vector3.UnitY);
        audio.PlaySFX("OpenChest", 0.7f);
    }
}
