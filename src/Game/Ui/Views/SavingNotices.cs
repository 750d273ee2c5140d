using Engine.Files;
using Qel.Data;

namespace Qel.Ui;

/// <summary>Tells the player when his state cannot be kept, or was damaged.</summary>
sealed class SavingNotices : Component
{
    [Inject] readonly NotificationPopup notification = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    readonly SavingWarning warning = new();
    readonly ViewStack questions = new();
    LostSavePopup? lost;

    protected override void Wake() => Listen<FileTrouble>(Hear);
    protected override void Enable() => Fill(Game.Screen.Root, questions, warning);

    protected override void Disable()
    {
        Game.Screen.Root.Children.Remove(questions);
        Game.Screen.Root.Children.Remove(warning);
    }

    void Hear(FileTrouble trouble)
    {
        if (trouble.Kind == FileTroubleKind.WrittenAgain) warning.IsVisible = false;
        if (trouble.Kind is FileTroubleKind.NotWritten or FileTroubleKind.DiskFull)
            warning.Show(isDiskFull: trouble.Kind == FileTroubleKind.DiskFull, Game.Files.PathOf(""));
        else Run(Tell(trouble.Kind));
    }

    /// <summary>Files are read behind the loading screen, where nobody would see it.</summary>
    IEnumerator<Wait> Tell(FileTroubleKind kind)
    {
        yield return Wait.Until(() => dataFlow.IsMapDataReady);
        if (kind == FileTroubleKind.Lost) lost ??= questions.Show(new LostSavePopup(Game.Files.PathOf("")));
        else notification.ShowNotification(TextOf(kind));
    }

    static string TextOf(FileTroubleKind kind) => kind switch
    {
        FileTroubleKind.WrittenAgain => "Everything is saved again.",
        FileTroubleKind.OlderVersion => "Your save was damaged. An older copy is loaded: the last minutes may be missing.",
        _ => "Your save was damaged. Some of it may be missing.",
    };
}
