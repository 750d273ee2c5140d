using Engine.Input;
using Engine.Interface;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;

namespace Tests;

/// <summary>The end of an event takes nothing that was reached.</summary>
public sealed class EventEndTests : IDisposable
{
    const float SixSteps = 600;
    const int GemsOfSixSteps = 5 + 5 + 10, PremiumGemsOfSixSteps = 20 + 30;
    readonly EventPlayer player = new(EventServerType.Caravan);

    Hand Hand => player.Hand;

    public void Dispose() => player.Dispose();

    void EndRun()
    {
        player.Skip(player.Rotation.Running!.RemainingTime + TimeSpan.FromMinutes(1));
        player.Settle();
    }

    T Await<T>() where T : UIView
    {
        for (int i = 0; i < 20 && Hand.Front is not T; i++)
        {
            if (Hand.Front is { } other) Hand.Close(other);
            player.Game.Advance(1);
        }
        return Assert.IsType<T>(Hand.Front);
    }

    void Do(Action deed) => player.Game.Call(() =>
    {
        deed();
        return true;
    });

    [Theory]
    [InlineData("by its button")]
    [InlineData("by Escape")]
    [InlineData("by a film")]
    [InlineData("after a kill")]
    public void HoweverTheLastTrackClosesItPaysAllThatWasReached(string how)
    {
        player.Settle();
        player.Data.CaravanPoint = SixSteps;
        player.Rotation.Running!.HasPass = true;
        float gems = player.Data.Gem;
        EndRun();
        var track = Await<PopupEventDetailView>();
        if (how == "after a kill")
        {
            player.Restart();
            track = Await<PopupEventDetailView>();
        }
        if (how == "by a film") Do(() => player.World.Get<ViewManager>().HideAllView());
        else if (how == "by Escape") player.Game.Handle(new KeyPressed(Key.Escape));
        else Hand.Close(track);
        player.Settle();
        Assert.Equal((gems + GemsOfSixSteps + PremiumGemsOfSixSteps, 0), (player.Data.Gem, player.Data.CaravanPoint));
        player.Restart();
        Assert.Equal(gems + GemsOfSixSteps + PremiumGemsOfSixSteps, player.Data.Gem);
    }

    [Fact]
    public void WhatIsForSaleAfterTheEndCanStillBeHad()
    {
        player.Settle();
        player.Data.CaravanPoint = 60;
        float gems = player.Data.Gem;
        EndRun();
        var track = Await<PopupEventDetailView>();
        var offer = Hand.Open<KelvraPassBuyIAPView>(PopupEventDetailView.PassId);
        Assert.Equal([20], Hand.All<RewardCell>(offer).Select(cell => cell.Reward.Amount));
        Hand.Buy(IAPPurchaseButton.BuyId, until: () => player.Data.HasActiveCaravanVipMode);
        Assert.True(Hand.WaitUntil(() => Hand.Front == track));
        Hand.Close(track);
        player.Settle();
        Assert.Equal(gems + 5 + 20, player.Data.Gem);
    }
}
