using System.Numerics;
using Engine.Core;
using Engine.Input;
using Engine.Interface;
using Qel.Ui;
using static Qel.Ui.Placing;

namespace Tests;

/// <summary>A press that was meant for something else does no harm.</summary>
public sealed class HastyPressTests : IDisposable
{
    readonly Game game = TestGame.Start();
    readonly ViewStack views = new();

    public HastyPressTests() => game.Screen.Root.Children.Add(views);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("button")]
    [InlineData("outside")]
    [InlineData("back key")]
    public void NothingHappensToAViewThatHasJustComeByItself(string press)
    {
        int presses = 0;
        var popup = Popup(new Button { Clicked = () => presses++ });
        views.Enqueue(popup);
        while (!popup.IsOpen) game.Advance(0.02f);
        for (int click = 0; click < 4; click++) Press(); // each takes a tenth of a second
        Assert.Equal((0, false), (presses, popup.HasClosed));
        game.Advance(0.2f);
        Press();
        Assert.Equal(press == "button" ? (1, true) : (0, false), (presses, popup is { IsOpen: true, HasClosed: false }));

        void Press()
        {
            if (press != "back key") game.Tap(press == "button" ? popup.Content.CenterOnScreen : new(5, 5));
            else
            {
                game.Handle(new KeyPressed(Key.Escape));
                game.Advance(0.1f);
            }
        }
    }

    [Fact]
    public void WhatThePlayerHasOpenedTakesHisNextPressAtOnce()
    {
        int presses = 0;
        var popup = Popup(new Button { Clicked = () => presses++ });
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => views.Show(popup) });
        game.Advance(0.1f);
        game.Tap();
        game.Tap();
        Assert.Equal(1, presses);
    }

    [Fact]
    public void APressBesideAGiftDoesNotCloseIt()
    {
        var gift = Popup(new Button());
        gift.HoldsGift = true;
        views.Show(gift);
        game.Advance(1);
        game.Tap(new Vector2(5, 5));
        Assert.False(gift.HasClosed);
        game.Handle(new KeyPressed(Key.Escape));
        Assert.True(gift.HasClosed);
    }

    [Fact]
    public void TheBackKeyClosesWhatIsSeenAndNotWhatCameLast()
    {
        var chest = Popup(new Button());
        chest.Layer = 1;
        var robbed = Popup(new Button());
        views.Show(chest);
        views.Show(robbed);
        game.Advance(1);
        game.Handle(new KeyPressed(Key.Escape));
        Assert.Equal((true, false), (chest.HasClosed, robbed.HasClosed));
        game.Handle(new KeyPressed(Key.Escape));
        Assert.True(robbed.HasClosed);
    }

    static UIView Popup(Element content) => new(content.Wide(200).High(200).Centered().CenteredVertically());
}
