using Qel.Rewards;

namespace Qel.Ui;

/// <summary>A button for what an ad pays. It shows whether a press means an ad, one of the player's tickets, or neither.</summary>
sealed class AdsButtonComponent : Button
{
    readonly IRewardedAds ads;
    readonly Element adIcon = Icon("film", 54), adTicketStatus;

    /// <param name="clicked">Calls <see cref="IRewardedAds.Watch"/>.</param>
    public AdsButtonComponent(IRewardedAds ads, string text, Action clicked)
    {
        this.ads = ads;
        adTicketStatus = Row(3, Icon("ticket", 54), new ValueLabel(() => ads.Tickets, held => $"1/{held}", Theme.Small).CenteredVertically());
        Height = 90;
        Invites = true;
        AlignY = Align.Center;
        Padding = new(24, 0, 24, 9);
        Background = Theme.Green;
        Clicked = clicked;
        Children.Add(Row(12, adIcon, adTicketStatus, Line(text, Theme.ButtonText)).Centered());
        UpdateUI();
    }

    void UpdateUI()
    {
        var cost = ads.Cost;
        adIcon.IsVisible = cost == AdCost.Ad;
        adTicketStatus.IsVisible = cost == AdCost.Ticket;
    }

    protected override void UpdateSelf(float seconds)
    {
        UpdateUI();
        base.UpdateSelf(seconds);
    }
}
