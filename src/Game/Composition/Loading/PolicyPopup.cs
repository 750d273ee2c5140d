using Qel.Data;

namespace Qel.Composition;

/// <summary>Asks a new player to agree to the privacy policy. There is no way round it.</summary>
sealed class PolicyPopup : PopupView
{
    public const string AgreeId = "AgreeToPolicy", ReadId = "ReadPolicy";

    public PolicyPopup(Action onAgreed) : base("Before we begin", "ribbon_blue")
    {
        HasCloseButton = false;
        BlockExit = true;
        Hold(
            Ornaments.Poster(Row(12, new Image(OrcPictures.Of(2)).Wide(240).High(240), Icon("scroll", 170))),
            Note("The orcs keep a list of how the game is played: what is built, and where people get stuck. It helps to make the game better.").Middle(),
            Note("The list stays on this computer. A game server, if you use one, gets your chosen name and your scores.").Middle(),
            Row(30,
                Buttons.Blue("Read more", ClickOpenURL).WithId(ReadId).Growing(),
                Buttons.Green("I agree", () =>
                {
                    BlockExit = false;
                    Close();
                    onAgreed();
                }).WithId(AgreeId).Growing()).WithMargin(0, 18, 0, 0));
    }

    void ClickOpenURL()
    {
        if (GameDefine.GAME_POLICY_URL is { Length: > 0 } address) Game.Current.OpenPage(address);
        else Views.Show(new PrivacyText());
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Privacy policy", "", stand => stand.Layers.Views.Show(new PolicyPopup(() => { })));
    }
}
