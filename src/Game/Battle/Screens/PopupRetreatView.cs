namespace Qel.Battle;

/// <summary>The fight waits for the answer.</summary>
sealed class PopupRetreatView : PopupView
{
    public const string YesId = "Retreat";
    Action? retreat;

    public PopupRetreatView() : base("Retreat", width: 860)
    {
        var yes = Buttons.Red("Retreat", OnClickYes).WithId(YesId).Growing();
        KeepFromPointer(yes);
        Hold(
            Icon("white_flag", 180).Centered(),
            Note("Whoever still stands comes home with what he has picked up. The fallen stay gone.").Middle(),
            Row(30, Buttons.Green("Fight on", Close).Growing(), yes));
    }

    public void Ask(Action onYes)
    {
        retreat = onYes;
        Show();
    }

    void OnClickYes()
    {
        Close();
        retreat?.Invoke();
    }

    public static IEnumerable<Exhibit> Exhibits() => [new("Battle retreat", "", stand => stand.Layers.Views.Show(new PopupRetreatView()))];
}
