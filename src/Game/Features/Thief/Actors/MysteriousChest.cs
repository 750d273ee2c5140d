/*
 * Draws a treasure chest that hops on the spot until it is opened, and passes taps to the callback
 * it was built with. Build makes the scene object, Wake puts a sign with a button over it, and
 * Start lets it grow from nothing. The chest and the button call the same callback, which decides
 * what a tap means. PlayOpen then plays the opening and ends by destroying the object, and
 * Destroyed takes the sign away.
 */
using Art.Looks;
using Art.Village;
using Engine.World;
using Qel.App;

namespace Qel.Features;

/// <summary>
/// Lies where a thief was caught, and hops with impatience until it is opened. It is drawn before whatever stands there, and its sign shows where
/// buttons hide it.
/// </summary>
sealed class MysteriousChest(Action<MysteriousChest> tapped) : Look
{
    public const string SignId = "ThiefChest";
    const float HopTime = 1.6f, Size = 1.2f;

    [Inject] readonly ParticleInstanceManager effects = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly SignLayer signs = null!;
    WorldSign sign = null!;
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
        sign.IsVisible = false;
        // The callback runs after the half second of squashing, together with the burst. The
        // object lives on for another 1.65 seconds (0.25 + 0.9 + 0.5), so a callback can still
        // read its position.
        Play(new TweenSequence { Finished = Owner.Destroy }
            .Append(Owner.ScaleTo(new(1.2f, 0.7f, 1.2f), 0.5f)).Call(Burst).Call(onComplete)
            .Append(Owner.ScaleTo(Vector3.One, 0.25f, Ease.OutBack)).Join(new FreeTween(share => lid = Ease.OutBack(share), 0.25f))
            .Wait(0.9f).Append(Owner.ScaleTo(Vector3.Zero, 0.5f, Ease.InBack)));
    }

    protected override void Wake()
    {
        var mark = Buttons.Picture("chest_premium", 84, Theme.Gold, () => tapped(this)).WithId(SignId);
        mark.Beat();
        sign = Fill(new WorldSign(() => Owner.Position + new Vector3(0, 3, 0)) { Kind = SignKind.Call }, mark);
        signs.Children.Add(sign);
    }

    protected override void Start()
    {
        bornAt = Game.InterfaceClock.Now;
        Play(Owner.ScaleTo(Vector3.One, 0.5f, Ease.OutBack));
    }

    protected override void Destroyed() => signs.Children.Remove(sign);

    protected override void Draw(View view)
    {
        // A hop fills the first 0.4 of every 1.6 seconds: at 0.2 seconds flight is 0.5 and height
        // 1.8 * 0.5 * 0.5 = 0.45, and from 0.4 on height is 0. Once opened, time stays at 1.6,
        // which keeps the chest on the ground.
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
