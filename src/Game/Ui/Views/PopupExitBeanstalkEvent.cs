namespace Qel.Ui;

/// <summary>Asks before the player leaves the view of an event. Closed in any other way, it means that he stays.</summary>
sealed class PopupExitBeanstalkEvent : PopupView
{
    public const string ExitId = "Exit", StayId = "Stay";
    Action? exit, stay;

    public PopupExitBeanstalkEvent() : base("Leave?", "ribbon_blue")
    {
        var leave = Buttons.Red("Exit", Exit).WithId(ExitId).Growing();
        KeepFromPointer(leave);
        Hold(
            Note("The orcs may not even notice.").Middle().WithMargin(30, 24),
            Row(30, Buttons.Green("Stay", Close).WithId(StayId).Growing(), leave).WithMargin(30, 0));
    }

    public void Show(Action exit, Action? stay = null)
    {
        FinishClosing();
        this.exit = exit;
        this.stay = stay;
        Show();
    }

    void Exit()
    {
        stay = null;
        Close();
        exit?.Invoke();
    }

    protected override void OnClose() => stay?.Invoke();

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Leaving an event", "", stand => stand.Layers.Views.Get<PopupExitBeanstalkEvent>().Show(exit: () => { }));
    }
}
