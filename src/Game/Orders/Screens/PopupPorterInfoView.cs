using Qel.Rewards;

namespace Qel.Orders;

/// <summary>Says what the porter does, and wakes him for an ad.</summary>
sealed class PopupPorterInfoView(int level, float seconds, Action woken) : PopupView("The porter", "ribbon_blue")
{
    public const string WakeId = "WakePorter";
    [Inject] readonly IRewardedAds ads = null!;

    protected override void OnInit()
    {
        var porter = new Image(OrcPictures.Of(level)) { Width = 280, Height = 280 };
        porter.Rock(0.05f);
        var duty = Column(15,
            Heading($"Carries for {seconds / 60:0.#} minutes"),
            Note($"One more carrier for the well, as strong as an orc of level {level}."),
            Hint("Then he lies down again. It is in his contract."));
        Hold(
            Row(30, Overlay(porter).On(Theme.Well, 12, 12).CenteredVertically(), duty.CenteredVertically().Growing()),
            new AdsButtonComponent(ads, "Wake him", OnClick_WatchAds).WithId(WakeId).Wide(460).Centered());
    }

    void OnClick_WatchAds() => ads.Watch("ExtraWorker", () =>
    {
        woken();
        Close();
    });

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Porter", "", stand => stand.Layers.Views.Show(new PopupPorterInfoView(level: 7, seconds: 180, () => { })));
    }
}
