/*
 * Welcomes the player to a world and hands over the gifts that Welcome lists for it. OnInit builds
 * the page with one cell for each gift, OnShow blocks the exit, and the claim button has Welcome
 * pay and save before the rewards fly to the purses. The view itself changes no balance.
 */
using Qel.App;
using Qel.Data;

namespace Qel.Progression;

/// <summary>Hands over the gift of a new world. There is no way out but to take it.</summary>
sealed class PopupNewWorldRewardView() : PopupView("Land ho", "ribbon_green")
{
    [Inject] readonly Welcome welcome = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly PrestigeConfig prestige = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    RewardCell[] cells = [];

    protected override void OnInit()
    {
        var world = new WorldFacts(userData.CurrentWorld, userData, worlds, prestige);
        // The cells keep the order of Gifts, because the claim pairs the two by position to let
        // each gift fly from its own cell.
        cells = [.. welcome.Gifts.Select(gift => new RewardCell(new Reward(sprites.GetSprite(gift.Currency), gift.Amount), 180))];
        HasCloseButton = false;
        // A mine differs from other maps only in its title and in the note on where the gift was
        // found.
        bool isMine = world.Row.MapType == MapType.Miner;
        if (isMine) Title = "Mind your head";
        Hold(
            Heading($"WELCOME TO {GameDefine.GetStringWithColor(world.Row.DisplayName, GameDefine.TEXT_GREEN)}").Sized(46).Middle(),
            IslandPicture.Framed(world, 480),
            Note(isMine ? "This was in the helmet." : "The furniture is still at sea. This was in the boat.").Middle(),
            Row(24, cells).Centered(),
            Buttons.Green("Claim", OnClaimButtonClicked).WithId(CloseId).Wide(420).Centered());
    }

    protected override void OnShow()
    {
        BlockExit = true;
        audio.PlaySFX("UnlockStage");
        layers.Effects.Rain();
    }

    void OnClaimButtonClicked()
    {
        // Claim returns false if the gift was taken before. Then nothing flies, but the popup
        // still closes, so the player is not held behind the blocked exit.
        if (welcome.Claim())
            foreach (var (cell, gift) in cells.Zip(welcome.Gifts))
                purses.PlayGainResourceEffect(cell.CenterOnScreen, gift.Amount, gift.Currency);
        BlockExit = false;
        Close();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("island", 1);
        yield return State("event", GameDefine.CARAVAN_EVENT_MAP_ID);
        yield return State("mine", GameDefine.MINER_EVENT_MAP_ID);

        static Exhibit State(string state, int world) => new("Welcome", state, stand =>
        {
            WorldDesk.Stage(stand, owned: 2, progress: 0);
            stand.Player.CurrentWorld = world;
            stand.Bind(new StartupPopups());
            stand.Bind(stand.Add(new Welcome()));
            stand.Layers.Views.Get<PopupNewWorldRewardView>().Show();
        });
    }
}
