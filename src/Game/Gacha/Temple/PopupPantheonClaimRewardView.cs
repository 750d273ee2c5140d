/*
 * Lists what is kept under the type of one god and hands all of it over at a press of the button.
 * The rows are read once, when the popup is set up, so a later showing should use a new popup, as
 * the callers do.
 */
using Qel.App;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>Hands out what a god has put aside. Orders pay at once, so only a saved game can bring something here.</summary>
sealed class PopupPantheonClaimRewardView(PantheonConfigData god) : PopupView(god.ShortName, "ribbon_gold")
{
    public const string ClaimId = "ClaimFromGod";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly AudioManager audio = null!;

    protected override void OnInit() => Hold(
        Ornaments.Poster(Icon(god.Sprite, 280)),
        Note($"{god.Name} has kept this for you.").Middle(),
        Column(12, [.. userData.GetUnclaimedRewards(god.Type).Select(reward => RewardRow(reward.Kind, reward.Amount))]).On(Theme.Inset, 30, 24),
        Buttons.Green("CLAIM", OnClickClaim).WithId(ClaimId).Wide(460).Centered());

    /// <summary>
    /// The label is the enum name itself, and a kind without a picture of its own gets the star.
    /// </summary>
    static StatLine RewardRow(PantheonRewardType kind, int amount)
    {
        string icon = kind switch { PantheonRewardType.Gold => "coin", PantheonRewardType.Elixir => "elixir", PantheonRewardType.Gem => "gem", _ => "star" };
        return new(icon, $"{kind}", $"x{Utility.WriteInFull(amount)}");
    }

    void OnClickClaim()
    {
        // The game is saved right after the claim, so that ending it before the next save does not
        // lose the claim.
        userData.ClaimRewards(god.Type);
        userData.SaveNow();
        audio.PlaySFX("Coin");
        Close();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("God", "has put something aside", stand =>
        {
            var god = stand.WithGods(worlds: 1, cards: 1).Members[0];
            // The rewards have to be there before the popup is made and shown, or its list would
            // be empty.
            stand.Player.AddPantheonReward(god.Type, PantheonRewardType.Gold, 12_500);
            stand.Player.AddPantheonReward(god.Type, PantheonRewardType.Elixir, 340);
            stand.Layers.Views.Show(new PopupPantheonClaimRewardView(god));
        });
    }
}
