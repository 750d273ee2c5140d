/*
 * Celebrates the star that a world has just gained and claims the reward for it. OnInit builds the
 * page as it was before that star and prepares one animation, which UpdateSelf starts once the
 * popup is the topmost view. Close claims through Archipelago and lets the paid amounts fly.
 */
using Qel.App;
using Qel.Data;

namespace Qel.Progression;

/// <summary>Lights the new star of a rebuilt world. It pays when it closes, whoever closes it.</summary>
sealed class PopupPrestigeRewardView() : PopupView("", "ribbon_purple")
{
    [Inject] readonly Archipelago archipelago = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    Button claim = null!;
    Tween? show;

    protected override void OnInit()
    {
        var world = archipelago.Here;
        // Begins one star short so that the sequence can light the last: a world with 2 stars
        // opens on 1. The panel below likewise compares 1 with 2.
        var stars = new PrestigeStars(world.Stars - 1, world.MaxStars, 110).Centered();
        var gains = new PrestigeRewardPanel(world, world.Stars - 1);
        claim = Buttons.Green("Claim", Close).Wide(420).Centered();
        claim.Scale = default;
        Title = world.Name;
        Hold(stars, IslandPicture.Framed(world, 340), gains, claim);
        var sequence = new TweenSequence().Wait(0.5f).Call(Celebrate);
        if (world.Stars > 0) sequence.Append(stars.SetNewStars(world.Stars));
        // Only built here, not played. PlayIntroAnimation hides the parts of the panel at once, so
        // they and the button stay unseen until the sequence reaches them.
        show = sequence.Append(gains.PlayIntroAnimation()).Append(claim.ScaleTo(1, 0.25f, Ease.OutBack));
    }

    /// <summary>The star lights up when the player can see it, and not behind the chest of a milestone.</summary>
    protected override void UpdateSelf(float seconds)
    {
        // Clearing the field after the start keeps the next update from playing the sequence
        // again.
        if (show != null && Views.Children[^1] == this)
        {
            Play(show);
            show = null;
        }
        base.UpdateSelf(seconds);
    }

    void Celebrate()
    {
        audio.PlaySFX("Victory");
        layers.Effects.Rain();
    }

    public override void Close()
    {
        // When the claim yields null, nothing flies and the popup just closes.
        if (IsOpen && archipelago.ClaimPrestigeReward(archipelago.Here) is { } paid)
        {
            purses.PlayGainResourceEffect(claim.CenterOnScreen, paid.GoldReward, CurrencyType.Gold);
            purses.PlayGainResourceEffect(claim.CenterOnScreen, paid.ElixirReward, CurrencyType.Elixir);
        }
        base.Close();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Prestige", "reward", stand =>
        {
            WorldDesk.Stage(stand, owned: 2, progress: 0).Here.Record.PrestigeLevel = 2;
            stand.Layers.Views.Get<PopupPrestigeRewardView>().Show();
        });
    }
}
