using Qel.App;
using Qel.Data;
using Qel.Rewards;
using Qel.Workers;

namespace Qel.Beanstalk;

/// <summary>A free orc for an ad. He goes to the bar, or to the lowest empty leaf if that is full.</summary>
sealed class PopupBeanstalkSupplyView() : PopupView("Free orc", "ribbon_blue"), IOfferOfRun
{
    public const string ClaimId = "ClaimOrc";
    const string NoRoom = "No room. Merge two orcs first.";
    const float FlightSeconds = 0.7f;
    [Inject] readonly BeanstalkSupplyConfig config = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkWorkerManager workers = null!;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly EventBeanstalkActionBar bar = null!;
    [Inject] readonly EventBeanstalkMainView main = null!;
    [Inject] readonly IRewardedAds ads = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    readonly Image workerIcon = new(null) { Height = 300 };
    readonly Label description = Note("").Middle(), noRoomText = Note(NoRoom).In(Theme.Bad).Middle();
    int supplyLevel;

    Branch? EmptyBranch => Array.Find(tree.Branches, branch => branch.HasRoom);
    bool HasRoom => bar.FirstEmptySlot != null || EmptyBranch != null;

    protected override void OnInit()
    {
        var wings = new Image(Icons.Get("wings")).High(230).CenteredVertically();
        wings.Beat(0.08f);
        var claim = new AdsButtonComponent(ads, "Claim", () => ads.Watch("BeanstalkAngelSupply", Spawn)).WithId(ClaimId);
        Hold(Overlay(Ornaments.Rays(420), wings, workerIcon).On(Theme.Well, 0, 24), description, noRoomText,
            claim.OnlyIf(() => HasRoom, NoRoom).Wide(420).Centered());
    }

    protected override void OnShow()
    {
        supplyLevel = Math.Max(workers.CurrentSpawnLevel, config.GetSupplyLevel(events.MaxFloorUnlocked));
        workerIcon.Picture = OrcPictures.Of(supplyLevel);
        description.Text = $"Get a free <color=#709D26>Lv. {supplyLevel} worker</color>";
        noRoomText.IsVisible = !HasRoom;
    }

    /// <summary>He is there at once; his flight only shows it.</summary>
    void Spawn()
    {
        Close();
        if (!events.IsActivated || !HasRoom) return;
        events.UseBeanstalkSupply();
        audio.PlaySFX("DropOrc", 0.7f);
        if (bar.FirstEmptySlot is { } slot)
        {
            bar.AddWorkerItem(slot.SlotId, supplyLevel);
            slot.Item.Reveal(FlightSeconds, CardDealer.UsualSize);
            layers.Effects.Fly(OrcPictures.Of(supplyLevel), 1, workerIcon.CenterOnScreen, slot);
            return;
        }
        var branch = EmptyBranch!;
        tree.SetWorker(branch, supplyLevel);
        if (main.FindBranchWithFloor(branch.Floor, branch.BranchIndex) is { } place) main.ScrollToFloor(branch.Floor, place.Worker.Rise);
    }
}
