/*
 * Checks how long two kinds of message stay, by moving the time of a bare UserInterface: a
 * notification for a few seconds from its latest text, a waiting screen for as long as its latest
 * Show says or until Hide.
 */
using Engine.Input;
using Engine.Interface;
using Qel.Ui;

namespace Tests.Ui;

public sealed class NoticeTests
{
    readonly UserInterface screen = new();

    [Fact]
    public void ANewNoticeGetsItsFullTime()
    {
        var notice = new NotificationPopup();
        screen.Root.Children.Add(notice);
        notice.ShowNotification("One");
        screen.Advance(2.9f);
        notice.ShowNotification("Two");
        screen.Advance(2.9f);
        Assert.True(notice.IsVisible);
        // Two has now stood for 3.7 s; at 2.9 s it was still there.
        screen.Advance(0.8f);
        Assert.False(notice.IsVisible);
    }

    [Fact]
    public void WaitingBlocksEverythingUntilTheLastWordOnItsTime()
    {
        var views = new ViewManager();
        var waiting = new LoadingPopup();
        foreach (var layer in (Element[])[views, waiting]) screen.Root.Children.Add(layer);
        var popup = views.Show(new PopupView("Behind"));
        waiting.Show(2);
        screen.Advance(1);
        waiting.Show(0); // has no end of its own
        // Far beyond the 2 s first asked for, which the later Show(0) overrides.
        screen.Advance(30);
        screen.Handle(new KeyPressed(Key.Escape));
        screen.Tap(new(10, 10));
        Assert.True(waiting.IsVisible && popup is { IsOpen: true, HasClosed: false });
        waiting.Hide();
        screen.Handle(new KeyPressed(Key.Escape));
        Assert.True(popup.HasClosed);
    }
}
