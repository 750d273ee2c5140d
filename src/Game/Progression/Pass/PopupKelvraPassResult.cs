namespace Qel.Progression;

/// <summary>Hands over what the player has left on the track when the season ends. With nothing left it does not open.</summary>
sealed class PopupKelvraPassResult() : PopupRewardListView("Season's end", "The flowers have wilted. These have not.")
{
    [Inject] readonly KelvraPassManager pass = null!;

    public override void Show(bool playAnimation = true)
    {
        if (!pass.HasUnclaimReward) return;
        Offer([.. pass.Unclaimed.Select(pass.RewardOf)], pass.UnclaimedReward);
        base.Show(playAnimation);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("season's end", reached: 5, isPremium: false);
        yield return State("season's end, full", reached: 21, isPremium: true);

        static Exhibit State(string state, int reached, bool isPremium) => new("Season", state, stand =>
            KelvraPassView.Stage(stand, reached, isPremium, () => stand.Layers.Views.Get<PopupKelvraPassResult>().Show()));
    }
}
