using Engine.Files;

namespace Qel.Data;

/// <summary>Tells the player when his state cannot be kept, or was damaged.</summary>
sealed class SavingNotices : Component
{
    [Inject] readonly NotificationPopup notification = null!;

    protected override void Wake() => Listen<FileTrouble>(trouble => notification.ShowNotification(TextOf(trouble.Kind)));

    static string TextOf(FileTroubleKind kind) => kind switch
    {
        FileTroubleKind.NotWritten => "Nothing can be saved. Is the disk full? We go on and keep trying.",
        FileTroubleKind.WrittenAgain => "Everything is saved again.",
        FileTroubleKind.OlderVersion => "Your saved game was damaged. We found the copy from just before.",
        _ => "Your saved game was damaged beyond repair. We begin anew, and keep the pieces.",
    };
}
