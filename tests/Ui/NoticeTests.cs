using Engine.Input;
using Engine.Interface;
using Qel.Ui;

namespace Tests;

public sealed class NoticeTests
{
    readonly UserInterface screen = new();

    void Wait(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++) screen.Update(1 / 60f, new(1080, 1920), new EvenRuler());
    }

    [Fact]
    public void ANewNoticeGetsItsFullTime()
    {
        var notice = new NotificationPopup();
        screen.Root.Children.Add(notice);
        notice.ShowNotification("One");
        Wait(2.9f);
        notice.ShowNotification("Two");
        Wait(2.9f);
        Assert.True(notice.IsVisible);
        Wait(0.8f);
        Assert.False(notice.IsVisible);
    }

    [Fact]
    public void WaitingBlocksEverythingUntilTheLastWordOnItsTime()
    {
        var (views, waiting) = (new ViewManager(), new LoadingPopup());
        foreach (var layer in (Element[])[views, waiting]) screen.Root.Children.Add(layer);
        var popup = views.Show(new PopupView("Behind"));
        waiting.Show(2);
        Wait(1);
        waiting.Show(0); // has no end of its own
        Wait(30);
        screen.Handle(new KeyPressed(Key.Escape));
        screen.Handle(new PointerPressed(new(10, 10)));
        screen.Handle(new PointerReleased(new(10, 10)));
        Assert.True(waiting.IsVisible && popup is { IsOpen: true, HasClosed: false });
        waiting.Hide();
        screen.Handle(new KeyPressed(Key.Escape));
        Assert.True(popup.HasClosed);
    }
}
