namespace Qel.Shop;

/// <summary>Stands where an ad network's consent form would. However it is closed, it says so once.</summary>
sealed class PretendConsentView : PopupView
{
    readonly Action ended;

    public PretendConsentView(Action ended) : base("Ad settings", "ribbon_blue")
    {
        this.ended = ended;
        HasCloseButton = false;
        var news = Note("The clan paints its own posters. They know nothing of you, so there is nothing to allow or forbid.");
        Hold(
            Row(24, Icon("lock", 120), news.CenteredVertically().Growing()).On(Theme.Row, 30, 24),
            Note("Pretend ads. No data is taken.").Middle(),
            Buttons.Green("OK", Close).WithId(CloseId).Wide(420).Centered());
    }

    public override void Close()
    {
        if (!IsOpen || HasClosed) return;
        base.Close();
        ended();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Pretend consent", "", stand => stand.Layers.Views.Show(new PretendConsentView(() => { })));
    }
}
