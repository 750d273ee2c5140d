using Qel.Data;

namespace Qel.Progression;

/// <summary>Shows some rewards, and leaves no way out but to take them.</summary>
class PopupRewardListView : PopupView
{
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly ResourcesBar purses = null!;
    readonly Flow list = new() { Gap = 18, Padding = new(0, 12) };
    RewardData[] rewards = [];
    Action? onClaim;

    public PopupRewardListView() : this("Rewards", "These were put aside for you.") { }

    public PopupRewardListView(string title, string content) : base(title, "ribbon_gold")
    {
        HasCloseButton = false;
        var claim = Buttons.Green("Claim", OnClickClaim).WithId(CloseId).Wide(420).Centered();
        Hold(Note(content).Middle(), new ScrollView(list) { Bar = Theme.ScrollBar }, claim);
    }

    /// <summary>To be called before it is shown.</summary>
    /// <param name="onClaim">Pays them and notes that, in one save. The popup only lets them fly.</param>
    public PopupRewardListView Offer(RewardData[] rewards, Action onClaim)
    {
        this.rewards = rewards;
        this.onClaim = onClaim;
        BlockExit = true;
        list.Children.Clear();
        Fill(list, [.. RewardData.AddUp(rewards).Select(reward => new RewardCell(sprites.GetReward(reward), 150))]);
        return this;
    }

    /// <summary>Shows rewards that are paid already.</summary>
    public PopupRewardListView Tell(RewardData[] rewards) => Offer(rewards, () => { });

    void OnClickClaim()
    {
        if (onClaim is not { } claim) return;
        onClaim = null;
        claim();
        foreach (var sum in rewards.GroupBy(reward => reward.RewardType, (kind, all) => new RewardData(kind, all.Sum(reward => reward.Amount))))
            purses.PlayGainEffect(sum, Content.CenterOnScreen);
        BlockExit = false;
        Close();
    }
}
