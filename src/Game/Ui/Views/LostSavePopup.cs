namespace Qel.Ui;

/// <summary>Says what a player can still do whose save cannot be read.</summary>
/// <param name="folder">Where the game keeps its files.</param>
sealed class LostSavePopup : PopupView
{
    public LostSavePopup(string folder) : base("Save not readable") => Hold(
        Note("Part of your game cannot be read, and begins anew. We are sorry.").Middle(),
        Note("If you had cloud save, turn it on in your profile: the copy there may be whole.").Middle(),
        Note($"What is left lies in this folder, in files that end in .damaged:\n{folder}").Middle(),
        Buttons.Green("OK", Close).Wide(420).Centered());

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Save not readable", "", stand => stand.Layers.Views.Show(new LostSavePopup("/home/somebody/.local/share/qel/")));
    }
}
