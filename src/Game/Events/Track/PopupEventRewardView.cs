/*
 * Invites the player to a running event with its poster, story, clock and three premium rewards.
 * OnInit builds it all, and Preview makes each reward tile from the event's track. The two buttons
 * only call the actions passed in, so the caller decides what launching and details mean.
 * UpdateSelf closes the popup as soon as the event no longer runs.
 */
using Qel.App;
using Qel.Data;

namespace Qel.Events;

/// <summary>Invites to an event that runs: its time, the best of its premium rewards, and the way to its map.</summary>
sealed class PopupEventRewardView(TimedEvent kind, Action launched, Action detailWanted) : PopupView(kind.Skin.Title, kind.Skin.Ribbon)
{
    public const string LaunchId = "LaunchEvent", MoreId = "MoreRewards";
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly DataFlow dataFlow = null!;

    protected override void OnInit()
    {
        // The previews take steps 0, last - 1 and last; for 10 steps that is 0, 8 and 9. The track
        // needs two steps or more, as a single one would give the index -1.
        int last = kind.Steps.Length - 1;
        var info = Buttons.Info(() => Views.Show(EventParts.HowItWorks(kind.Skin)));
        var poster = EventParts.Poster(kind.Skin, 260);
        Fill(poster, EventParts.Points(kind).At(Align.Start, Align.Start), info.At(Align.End, Align.Start));
        Hold(
            poster,
            Column(9, Note(kind.Skin.Story).Middle(), EventParts.Clock(kind, Theme.Heading).Centered()),
            Column(15, Note("<sprite name=crown> On the premium track").Middle(), Row(24, Preview(0), Preview(last - 1), Preview(last))).On(Theme.Inset, 24, 18),
            Note(ITravel.HomeRests).Middle(),
            Row(24, Buttons.Blue("More", detailWanted).WithId(MoreId).Wide(260), Buttons.Green("Play", launched).Shining().WithId(LaunchId).Growing()));
    }

    /// <summary>
    /// Reads the premium side of the step whether or not the player has the pass.
    /// </summary>
    Rows Preview(int step)
    {
        var reward = new EventRewardCells(sprites, dataFlow).OfTrack(new EventTrack(kind).RewardOf(new(step, IsVip: true)));
        var points = Heading($"<sprite name={kind.Skin.PointIcon}> {Utility.WriteInFull(kind.Steps[step].PointRequired)}");
        return Column(9, new RewardCell(reward, 150), points.Middle()).Growing();
    }

    protected override void UpdateSelf(float seconds)
    {
        if (!kind.IsRunning) Close();
        base.UpdateSelf(seconds);
    }

    public static IEnumerable<Exhibit> Exhibits() => Enum.GetValues<EventSkinType>().Select(skin => new Exhibit("Event launch", $"{skin}", stand =>
        stand.Layers.Views.Show(new PopupEventRewardView(SampleEvent.On(stand, skin, 140), () => { }, () => { }))));
}
