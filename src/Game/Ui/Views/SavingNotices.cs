using Engine.Files;
using Qel.Data;

namespace Qel.Ui;

/// <summary>Tells the player when his state cannot be kept, or was damaged.</summary>
sealed class SavingNotices : Component
{
    [Inject] readonly NotificationPopup notification = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    readonly SavingWarning warning = new() { IsVisible = false };

    protected override void Wake() => Listen<FileTrouble>(Hear);
    protected override void Enable() => Game.Screen.Root.Children.Add(warning);
    protected override void Disable() => Game.Screen.Root.Children.Remove(warning);

    void Hear(FileTrouble trouble)
    {
        if (trouble.Kind == FileTroubleKind.WrittenAgain) warning.IsVisible = false;
        if (trouble.Kind == FileTroubleKind.NotWritten) warning.IsVisible = true;
        else Run(Tell(TextOf(trouble.Kind)));
    }

    /// <summary>Files are read behind the loading screen, where nobody would see it.</summary>
    IEnumerator<Wait> Tell(string text)
    {
        yield return Wait.Until(() => dataFlow.IsMapDataReady);
        notification.ShowNotification(text);
    }

    static string TextOf(FileTroubleKind kind) => kind switch
    {
        FileTroubleKind.WrittenAgain => "Everything is saved again.",
        FileTroubleKind.OlderVersion => "Your save was damaged. A copy took its place.",
        FileTroubleKind.Damaged => "Your save was damaged. We use what is left of it.",
        _ => "Your save is lost. We kept the pieces.",
    };
}
