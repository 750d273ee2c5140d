using Qel.Data;

namespace Qel.Account;

/// <summary>All faces. One that is earned can be picked and put on; the others tell how to get them.</summary>
sealed class PopupChangeAvatarView() : PopupView("New face", "ribbon_blue")
{
    public const string ConfirmId = "ConfirmAvatar";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly AvatarConfig avatars = null!;
    [Inject] readonly Faces faces = null!;
    [Inject] readonly Layers layers = null!;
    readonly Label description = Note("").Middle();
    AvatarItem[] cells = [];
    int selectedAvatar;

    protected override void OnInit()
    {
        cells = [.. Enumerable.Range(0, avatars.Collection.Length).Select(id => new AvatarItem(avatars, id, Pick))];
        var confirm = Buttons.Green("CONFIRM", Confirm).WithId(ConfirmId);
        confirm.OnlyIf(() => selectedAvatar != userData.CurrentAvatar, "You are wearing this one.");
        Hold(new ScrollView(Fill(new Grid(3) { Gap = 18 }, cells)) { Bar = Theme.ScrollBar }, description, confirm.Wide(420).Centered());
    }

    protected override void OnShow()
    {
        selectedAvatar = userData.CurrentAvatar;
        WhileOpen(faces.OnUnlockAvatar.Subscribe(_ => MarkStale()));
    }

    protected override void OnRefresh()
    {
        foreach (var cell in cells) cell.Refresh(faces.All[cell.ID], cell.ID == userData.CurrentAvatar, cell.ID == selectedAvatar);
        description.Text = avatars.GetAvatarConfigData(selectedAvatar).Description;
    }

    void Pick(AvatarItem cell)
    {
        if (!faces.IsUnlocked(cell.ID))
        {
            layers.Tips.Show(cell, avatars.GetAvatarConfigData(cell.ID).Description);
            return;
        }
        faces.SelectAvatar(cell.ID);
        selectedAvatar = cell.ID;
        MarkStale();
    }

    void Confirm()
    {
        userData.CurrentAvatar = selectedAvatar;
        cells[selectedAvatar].Bump(0.12f);
        layers.Effects.Burst(cells[selectedAvatar].CenterOnScreen, 10, Icons.Get("star"));
        MarkStale();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("new player");
        yield return State("all earned", 1, 2, 3, 4, 5);

        static Exhibit State(string state, params int[] earned) => new("Faces", state, stand =>
        {
            var faces = stand.Player.Part<Faces>();
            faces.LoadAvatarData();
            foreach (int id in earned) faces.UnlockAvatar(id);
            stand.Layers.Views.Show(new PopupChangeAvatarView());
        });
    }
}
