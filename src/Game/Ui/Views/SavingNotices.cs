using Engine.Files;
using Qel.Data;

namespace Qel.Ui;

/// <summary>Tells the player when his state cannot be kept, or was damaged.</summary>
sealed class SavingNotices : Component
{
    [Inject] readonly NotificationPopup notification = null!;
    [Inject] readonly DataFlow dataFlow = null!;

    protected override void Wake() => Listen<FileTrouble>(trouble => Run(Tell(TextOf(trouble.Kind))));

    /// <summary>Files are read behind the loading screen, where nobody would see it.</summary>
    IEnumerator<Wait> Tell(string text)
    {
        yield return Wait.Until(() => dataFlow.IsMapDataReady);
        notification.ShowNotification(text);
    }

    static string TextOf(FileTroubleKind kind) => kind switch
    {
        FileTroubleKind.NotWritten => "Nothing can be saved. Is the disk full?",
        FileTroubleKind.WrittenAgain => "Everything is saved again.",
        FileTroubleKind.OlderVersion => "Your save was damaged. A copy took its place.",
        _ => "Your save is lost. We kept the pieces.",
    };
}
