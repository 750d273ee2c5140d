/*
 * Plays the opening of one chest as a chain of tweens. The constructor builds the scene and drops
 * the chest in; the first HandOut also lifts the lid and moves the chest down, and each HandOut
 * sends a card up, turns it over and counts its amount. The field turning holds the newest of
 * these sequences, so that HurryUp can finish it early, and card tells whether the lid has been
 * opened yet. Call HurryUp before HandOut, as a hand-out does not stop the one before it.
 */
using Art.Village;
using Qel.App;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>The chest in the limelight, and the card that has just come out of it.</summary>
sealed class ChestStage : Element
{
    /// <summary>
    /// Counting takes CountSeconds for each piece but no more than LongestCount: 3 pieces take 0.21
    /// seconds, 10 reach the limit of 0.7, and 500 take no longer.
    /// </summary>
    const float CardSize = 1.8f, ChestSize = 900, OpenScale = 0.58f, CountSeconds = 0.07f, LongestCount = 0.7f;
    /// <summary>What chest and card take up. They shrink in a small wide window, or the card would lie on its own title.</summary>
    const float FullHeight = 1200;
    /// <summary>
    /// Shifts from the centre of the stage, with y growing downwards: the open chest stands below
    /// the middle and the card hangs above it.
    /// </summary>
    static readonly Vector2 chestPlace = new(0, 390), cardPlace = new(0, -215);
    readonly AudioManager audio;
    readonly Effects effects;
    readonly Element chest, figure, remainder;
    readonly Image beams = Ornaments.Rays(1500);
    readonly Element rays, flash = Light("flash", 1800), glow = Light("glow", 620);
    readonly Label remaining = Number("").Sized(44).Middle();
    /// <summary>
    /// The card handed out last. It is null until the first HandOut, which takes that as the sign
    /// to open the lid.
    /// </summary>
    Element? card;
    /// <summary>
    /// The fall, or the latest hand-out with its lid steps. Counting, flashes and the card put
    /// aside run on their own, so HurryUp does not touch them.
    /// </summary>
    Tween? turning;
    /// <summary>
    /// How far the lid is up, from 0 for shut to 1 for open, a little beyond 1 on the way. The
    /// tween in OpenLid writes it and the figure reads it whenever it is drawn.
    /// </summary>
    float lid;

    public ChestStage(GachaSet set, AudioManager audio, Effects effects)
    {
        this.audio = audio;
        this.effects = effects;
        rays = Overlay(beams);
        var model = Chest.Of($"{set}");
        var raised = Matrix4x4.CreateTranslation(0, 0.55f, 0);
        figure = new ModelView(3.6f, (view, place) => model.Draw(view, raised * place, lid)) { Speed = 0, Yaw = -0.35f };
        chest = Overlay(figure, glow);
        glow.Shift = new(0, -90);
        remainder = Overlay(remaining).On(Theme.Dot with { Radius = 42 }).Wide(84).High(84).At(Align.Center, Align.Center).If(false);
        remainder.Shift = chestPlace + new Vector2(210, 20);
        // The flash has to stay the last child, since HandOut inserts its cards just before the
        // last one.
        Fill(this, rays, chest.Wide(ChestSize).High(ChestSize).At(Align.Center, Align.Center), remainder, flash);
        Fall();
    }

    /// <summary>Makes a light for the chest. It is dark at first, and takes no room.</summary>
    static Image Light(string picture, float size)
    {
        // The negative margins cancel the size: 1800 with -900 on either side leaves 0.
        var light = Icon(picture, size).Centered().WithMargin(-size / 2, -size / 2);
        light.Opacity = 0;
        return light;
    }

    protected override void UpdateSelf(float seconds)
    {
        // An area 900 high gives a scale of 0.75; from 1200 upwards it stays at 1.
        Scale = new(MathF.Min(1, Area.Height / FullHeight));
        base.UpdateSelf(seconds);
    }

    /// <summary>Taps go to the screen behind.</summary>
    protected override Element? FindInside(Vector2 point) => null;

    void Fall()
    {
        chest.Shift = new(0, -1100);
        rays.Scale = default;
        turning = Play(new TweenSequence()
            .Append(chest.ShiftTo(default, 0.3f, Ease.InQuad))
            .Call(() => audio.PlaySFX("ChestLands"))
            .Append(chest.ScaleTo(new Vector2(1.18f, 0.8f), 0.07f))
            .Append(chest.ScaleTo(1, 0.3f, Ease.OutBack))
            .Join(rays.ScaleTo(1, 0.3f)));
        figure.Rock(0.05f);
    }

    /// <summary>Turns a card up at once that is still on its way. False if there is none.</summary>
    public bool HurryUp()
    {
        // This is read before Finish, which ends the playing. While the chest still falls there is
        // no card, so the fall is finished but the answer is false, and the same tap can go on to
        // open the lid.
        bool wasTurning = turning is { IsPlaying: true };
        if (wasTurning) turning!.Finish();
        return wasTurning && card != null;
    }

    /// <param name="left">How many come after it.</param>
    /// <param name="turned">Told when its face shows.</param>
    public void HandOut(Prize prize, int left, Action turned)
    {
        var steps = new TweenSequence();
        // The lid steps go into the same sequence, so the first card waits about 0.72 seconds for
        // them, while an old card flies off alongside the new one.
        if (card == null) OpenLid(steps);
        else PutAside(card);

        var face = prize.Create(CardSize).If(false);
        var back = Overlay(Icon("star", 220).Centered()).On(face.Box with { Top = face.Box.Bottom, Bottom = face.Box.Lip });
        // The callbacks below use this local and not the field, which the next HandOut overwrites.
        var shown = card = Overlay(back, face).Wide(face.Width!.Value).High(face.Height!.Value).At(Align.Center, Align.Center);
        shown.Shift = chestPlace;
        shown.Scale = default;
        Children.Insert(Children.Count - 1, shown);
        steps.Call(() => Leave(left))
            .Append(shown.ShiftTo(cardPlace, 0.3f, Ease.OutBack)).Join(shown.ScaleTo(1, 0.3f));
        if (prize.IsGreat) // it trembles first
            steps.Append(new FreeTween(share => shown.Turn = 0.06f * share * MathF.Sin(share * 5 * MathF.Tau), 0.45f) { EndsAtStart = true });
        // The card narrows to no width, and back and face change places at that moment, when the
        // swap cannot be seen.
        turning = Play(steps
            .Append(shown.ScaleTo(new Vector2(0, 1.08f), 0.09f, Ease.InQuad))
            .Call(() =>
            {
                back.IsVisible = false;
                face.IsVisible = true;
                Reveal(prize, face);
                turned();
            })
            .Append(shown.ScaleTo(1, 0.18f, Ease.OutBack)));
    }

    void OpenLid(TweenSequence steps)
    {
        // The sound starts at once, whereas all else here only joins the steps and runs when
        // HandOut plays them.
        audio.PlaySFX("OpenChest");
        steps.Append(chest.ScaleTo(new Vector2(1.15f, 0.78f), 0.22f))
            .Call(() =>
            {
                // The chest has not left the centre yet, so the flash needs no shift.
                Flash(default);
                effects.Burst(chest.CenterOnScreen, 30, Icons.Get("star"), 64);
            })
            .Append(new FreeTween(share => lid = Ease.OutBack(share), 0.25f))
            .Join(glow.FadeTo(0.75f, 0.25f))
            .Join(chest.ScaleTo(new Vector2(0.95f, 1.15f), 0.12f))
            .Append(chest.ShiftTo(chestPlace, 0.25f, Ease.InOutQuad))
            .Join(chest.ScaleTo(OpenScale, 0.25f))
            .Join(rays.ShiftTo(cardPlace, 0.25f));
    }

    /// <summary>
    /// Runs at the moment the card sets off. With none left the counter hides and the glow fades
    /// out.
    /// </summary>
    void Leave(int left)
    {
        audio.PlaySFX("CardFlies", 0.7f);
        remainder.IsVisible = left > 0;
        remaining.Text = $"{left}";
        remainder.Bump();
        if (left == 0) glow.Play(glow.FadeTo(0, 0.6f));
        figure.Bump(0.12f);
    }

    void Reveal(Prize prize, CollectionCard face)
    {
        audio.PlaySFX(prize.IsGreat ? "RareCard" : "CardTurns", 0.8f);
        beams.Style = new(Shape: prize.Light);
        rays.Bump(prize.IsGreat ? 0.5f : 0.15f);
        if (prize.IsGreat)
        {
            Flash(cardPlace);
            effects.Burst(ToScreen(Area.Center + cardPlace), 50);
            face.Children.Add(new Shine().WithMargin(9, 9, 9, 18));
        }
        // The face starts at zero, because the counting below begins only after its delay.
        prize.Count(face, 0);
        int counted = 0;
        face.Play(new FreeTween(CountUp, MathF.Min(LongestCount, prize.Amount * CountSeconds)) { Delay = 0.2f, Finished = () => face.Bump(0.1f) });

        void CountUp(float share)
        {
            // Rounding up shows the first piece at once: of 3, a share of 0.1 gives 1, 0.5 gives 2
            // and 1 gives 3. The card is redrawn only when the number changes.
            if ((int)MathF.Ceiling(share * prize.Amount) is var now && now != counted) prize.Count(face, counted = now);
        }
    }

    void Flash(Vector2 at)
    {
        flash.Shift = at;
        flash.Opacity = 1;
        flash.Play(flash.FadeTo(0, 0.45f));
    }

    /// <summary>
    /// The old card leaves the children only when it has flown out, so for a moment two cards are
    /// on the stage.
    /// </summary>
    void PutAside(Element old) => old.Play(new TweenSequence { Finished = () => Children.Remove(old) }
        .Append(old.ShiftTo(cardPlace + new Vector2(-700, 60), 0.2f, Ease.InQuad))
        .Join(old.FadeTo(0, 0.2f)));
}
