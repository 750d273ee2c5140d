using Qel.Data;
using Qel.Locks;

namespace Qel.Features;

/// <summary>What a boat is to bring back, and how long that takes. A press unfolds the choice over the cabins.</summary>
sealed class TradingRewardInfo : Element
{
    const float ButtonWidth = 156, UnfoldTime = 0.25f;

    readonly TradingBoatData boat;
    readonly ITrade trade;
    readonly Image picture = Icon("gift", 96).Centered();
    readonly Label amount = Number("").Middle();
    readonly Columns choices = new() { Gap = 12, IsVisible = false, IsSolid = true, Margin = new(0, 0, ButtonWidth + 6, 0) };

    public TradingRewardInfo(TradingBoatData boat, ITrade trade)
    {
        this.boat = boat;
        this.trade = trade;
        var time = Row(3, Icon("clock", 33), Small($"{boat.LeaveTime}s").CenteredVertically()).Centered();
        var button = Fill(new Button { Clicked = Toggle, Invites = true }, Column(0, Small("Brings").Middle(), picture, amount, time));
        Fill(this, choices.On(Theme.Well, 12, 12), button.On(Theme.Blue, 6, 12).Wide(ButtonWidth).At(Align.End, Align.Fill).WithId(OpenId(boat.Index)));
        ShowChosen();
    }

    ResourceType Chosen => boat.Cabins[0].Reward.ResourceType;

    public static string OpenId(int berth) => $"RewardOfBoat{berth}";
    public static string ChoiceId(int berth, ResourceType reward) => $"RewardOfBoat{berth}{reward}";

    public void ShowRewardInfoItem()
    {
        choices.Children.Clear();
        foreach (var reward in boat.Cabins[0].RewardDatas) choices.Children.Add(Choice(reward.ResourceType));
        choices.IsVisible = true;
        choices.Scale = new(0, 1);
        choices.Play(choices.ScaleTo(1, UnfoldTime, Ease.OutCubic));
    }

    public void Hide() => choices.IsVisible = false;

    public void HideUnlessOn(Element? clicked)
    {
        if (clicked is BlockLayer) return; // a tutorial waits for the choice
        while (clicked != null && clicked != this) clicked = clicked.Parent;
        if (clicked == null) Hide();
    }

    void Toggle()
    {
        if (choices.IsVisible) Hide();
        else ShowRewardInfoItem();
    }

    Button Choice(ResourceType reward) => Fill(new Button { Clicked = () => RewardItemSelected(reward) },
        Column(0, Icon($"{reward}", 110).Centered(), Heading($"x{TotalOf(reward)}").Middle()).CenteredVertically(),
        Icon("check", 54).At(Align.End, Align.Start).If(reward == Chosen))
        .On(reward == Chosen ? Theme.OwnRow : Theme.Row, 6, 6).Growing().WithId(ChoiceId(boat.Index, reward));

    float TotalOf(ResourceType reward) => boat.Cabins.Sum(cabin => cabin.RewardDatas.Find(offer => offer.ResourceType == reward)!.RewardCount);

    void RewardItemSelected(ResourceType reward)
    {
        trade.ChooseReward(boat.Index, reward);
        Hide();
        ShowChosen();
        picture.Bump();
    }

    void ShowChosen()
    {
        picture.Picture = Icons.Get($"{Chosen}");
        amount.Text = $"x{TotalOf(Chosen)}";
    }
}
