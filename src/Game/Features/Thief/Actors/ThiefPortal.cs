/*
 * Opens and closes a hole in the ground and moves the thief through it. PlayIntro does a whole
 * visit: open, jump up, shut. PlayOutro leaves the hole open, so its caller must run Shut
 * afterwards. Shutting only shrinks the object, which can therefore be opened again elsewhere; the
 * thief destroys it with himself.
 */
using Art.Village;
using Engine.World;
using Qel.App;

namespace Qel.Features;

/// <summary>The hole through which a thief comes and goes.</summary>
sealed class ThiefPortal : Look
{
    const float OpeningTime = 0.25f, JumpUpDuration = 0.6f, JumpDownDuration = 0.55f, JumpHeight = 2.6f;
    /// <summary>
    /// Only the width is 0, so the hole opens and closes sideways, and Draw can tell from X whether
    /// there is anything to show.
    /// </summary>
    static readonly Vector3 shut = new(0, 1, 1), below = new(0, -0.6f, 0);

    [Inject] readonly AudioManager audio = null!;

    public SceneObject Build() => new("Portal") { LocalScale = shut, Components = { this } };

    public IEnumerator<Wait> PlayIntro(SceneObject thief, Vector3 place)
    {
        thief.Position = place + below;
        thief.LocalScale = default;
        yield return Open(place);
        // Not waited for: he reaches full size in 0.3 seconds, halfway through the jump.
        Play(thief.ScaleTo(Vector3.One, JumpUpDuration / 2));
        yield return Wait.For(Play(new JumpTween(thief, place, JumpHeight, JumpUpDuration)));
        yield return Wait.Seconds(OpeningTime);
        yield return Wait.For(Shut());
    }

    /// <summary>Lets a thief jump into the hole, which stays open behind him.</summary>
    public IEnumerator<Wait> PlayOutro(SceneObject thief, Vector3 place)
    {
        yield return Open(place);
        yield return Wait.Seconds(0.45f);
        audio.PlaySFX("Squeak", 0.8f, place);
        // The sixth power keeps him almost whole until the end: halfway through, only 1/64 of his
        // size is gone.
        Play(thief.ScaleTo(Vector3.Zero, JumpDownDuration, share => MathF.Pow(share, 6)));
        yield return Wait.For(Play(new JumpTween(thief, place + below, JumpHeight, JumpDownDuration)));
    }

    public IEnumerator<Wait> Shut()
    {
        yield return Wait.For(Play(Owner.ScaleTo(shut, OpeningTime)));
    }

    protected override void Draw(View view)
    {
        if (Owner.LocalScale.X > 0) HeistProps.DrawPortal(view, Owner.Place);
    }

    Wait Open(Vector3 place)
    {
        Owner.Position = place;
        audio.PlaySFX("Disappear", 0.8f, place);
        return Wait.For(Play(Owner.ScaleTo(Vector3.One, OpeningTime, Ease.OutBack)));
    }
}
