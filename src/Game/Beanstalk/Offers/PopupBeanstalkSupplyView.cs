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
    /// <summary>Seconds before he sets off. For a leaf, the tree first has to scroll there.</summary>
    const float HoverForBar = 0.4f, HoverForLeaf = 1;
    [Inject] readonly BeanstalkSupplyConfig config = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkWorkerManager workers = null!;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly EventBeanstalkActionBar bar = null!;
    [Inject] readonly EventBeanstalkMainView main = null!;
    [Inject] readonly IRewardedAds ads = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    readonly Angel angel = new();
    readonly Label description = Note("").Middle(), noRoomText = Note(NoRoom).In(Theme.Bad).Middle();
    int supplyLevel;

    Branch? EmptyBranch => Array.Find(tree.Branches, branch => branch.HasRoom);
    bool HasRoom => bar.FirstEmptySlot != null || EmptyBranch != null;

    protected override void OnInit()
    {
        var claim = new AdsButtonComponent(ads, "Claim", () => ads.Watch("BeanstalkAngelSupply", Spawn, isOfUse: () => events.IsActivated)).WithId(ClaimId);
        Hold(Overlay(Ornaments.Rays(420), angel).On(Theme.Well, 0, 24), description, noRoomText,
            claim.OnlyIf(() => HasRoom, NoRoom).Wide(420).Centered());
    }

    protected override void OnShow()
    {
        supplyLevel = Math.Max(workers.CurrentSpawnLevel, config.GetSupplyLevel(events.MaxFloorUnlocked));
        angel.Level = supplyLevel;
        angel.Opacity = 1;
        description.Text = $"Get a free <color={GameDefine.TEXT_GREEN}>Lv. {supplyLevel} worker</color>";
        noRoomText.IsVisible = !HasRoom;
    }

    /// <summary>Adds the free orc. He is there at once; his flight only shows it.</summary>
    void Spawn()
    {
        Close();
        if (!HasRoom) return;
        events.UseBeanstalkSupply();
        if (bar.FirstEmptySlot is { } slot)
        {
            bar.AddWorkerItem(slot.SlotId, supplyLevel);
            slot.Item.Reveal(Fly(slot, HoverForBar), CardDealer.UsualSize);
            return;
        }
        var branch = EmptyBranch!;
        tree.SetWorker(branch, supplyLevel);
        if (main.FindBranchWithFloor(branch.Floor, branch.BranchIndex) is not { } place) return;
        main.ScrollToFloor(branch.Floor, rest: Angel.FlightSeconds);
        place.Worker.Arrive(after: Fly(place.Worker, HoverForLeaf));
    }

    /// <returns>The seconds until he is there.</returns>
    float Fly(Element target, float hoverSeconds)
    {
        float seconds = hoverSeconds + Angel.FlightSeconds;
        angel.Opacity = 0;
        Angel.MoveToTarget(layers.Effects, supplyLevel, angel.CenterOnScreen, target, hoverSeconds);
        audio.PlaySFX("CardFlies", 0.7f);
        layers.Effects.Play(new TweenSequence().Wait(seconds).Call(() => audio.PlaySFX("DropOrc", 0.7f)));
        return seconds;
    }
}
