namespace Qel.Features;

/// <summary>Asks the witch in.</summary>
sealed class PopupBoosterUnlockView : SideView
{
    public const string UnlockId = "UnlockBooster";

    public PopupBoosterUnlockView(Action unlock) : base("Booster Camp", "ribbon_purple")
    {
        Hold(
            Ornaments.Poster(Icon("witch", 320), rays: 420, Theme.Epic),
            Note("A witch asks for a place to sleep. In return, any work can be done twice as fast.").Middle(),
            Buttons.Green("Let her stay", OnUnlockBoostCamp).WithId(UnlockId).Wide(420).Centered());

        void OnUnlockBoostCamp()
        {
            Close();
            unlock();
        }
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Witch", "asks to stay", stand => stand.Layers.Views.Show(new PopupBoosterUnlockView(() => { })));
    }
}
