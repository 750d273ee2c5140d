namespace Qel.Gacha;

/// <summary>Says that there is too little of something, and leads to the shop.</summary>
sealed class PopupLackOfResourceView() : PopupView("", "ribbon_purple")
{
    readonly Image picture = Icon("gem", 240).Centered();

    public void Show(string title, string icon)
    {
        Title = title;
        picture.Picture = Icons.Get(icon);
        Show();
    }

    protected override void OnInit() => Hold(
        Ornaments.Poster(picture),
        Note("The shop has more.").Middle(),
        Buttons.Green("To the shop", Views.VisitShop, "shop").Wide(460).Centered());

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Too little", "", stand => stand.Layers.Views.Get<PopupLackOfResourceView>().Show("Too few gems", "gem"));
    }
}

static class ShopVisits
{
    extension(ViewStack views)
    {
        public void VisitShop()
        {
            views.HideAllView();
            Game.Current.Broker.Publish(new ShopRequested());
        }
    }
}

/// <summary>The player wants to go to the shop from a screen that does not know it.</summary>
readonly record struct ShopRequested;
