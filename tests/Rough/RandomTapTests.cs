using Qel.Data;
using Tests.Tutorials;

namespace Tests.Rough;

/// <summary>A child with the game in its hands breaks nothing: nothing is logged, nothing is left unsaved, and there is always a way out.</summary>
public sealed class RandomTapTests
{
    const int Deeds = 250, LongestOuting = 30;

    [Theory]
    [MemberData(nameof(Place.Names), MemberType = typeof(Place))]
    public void InAnyPlace(string name)
    {
        var (place, child, faults) = (Place.Called(name), new Child(Effort.Seed), new Faults());
        for (int seed = Effort.Seed, left = Effort.Rounds(usually: Deeds, onDemand: 5 * Deeds); left > 0; seed++)
        {
            using var visit = Visit.To(place, seed);
            var calendar = new Random(seed);
            int end = Math.Max(0, left - Deeds);
            faults.Try(() =>
            {
                for (int away = 0; left-- > end && away < LongestOuting; away = place.HasPlayer(visit.Game) ? 0 : away + 1)
                {
                    if (calendar.Next(100) == 0) visit.Game.Wall.Set(visit.Game.Wall.Utc.AddHours(calendar.Next(-10, 50)));
                    child.Act(visit.Game);
                    child.Pause();
                    faults.TakeFrom(visit, When());
                }
                visit.Settle();
            }, When);
            faults.TakeFrom(visit, When());

            string When() => $"seed {seed}, after {child.Trail}";
        }
        faults.AssertNone();
        Assert.True(child.Discoveries > 5, "Hardly anything was touched.");
    }
}

public sealed class UnrulyPupilTests
{
    /// <summary>Between any two things that the hand asks for, the child has its turn.</summary>
    [Theory]
    [MemberData(nameof(FlowTests.All), MemberType = typeof(FlowTests))]
    public void NoTutorialIsThrownOffItsTrack(int flow)
    {
        var faults = new Faults();
        for (int seed = Effort.Seed; seed < Effort.Seed + Effort.Rounds(usually: 1, onDemand: 10); seed++)
        {
            using var pupil = new Pupil(isWide: seed % 2 == 0);
            var child = new Child(seed) { Shuns = Qel.Tutorials.TutorialView.SkipId };
            pupil.Meet((TutorialId)flow);
            pupil.Hand.Wait(0.1f); // no hand is quicker than the first frame of a flow
            pupil.Game.Log.Write = text => faults.Add(text, When());
            faults.Try(() =>
            {
                for (int turn = 0; turn < 150 && pupil.Tutorials.CurrentFlow == (TutorialId)flow; turn++)
                {
                    if (turn % 3 == 2 && pupil.IsBlocked) pupil.Hand.FollowTutorial();
                    child.Act(pupil.Game);
                    child.Pause();
                    faults.FindUnsaved(pupil.Game, When());
                }
                if (pupil.Hand.Front is Qel.Shop.PretendStoreView or Qel.Shop.PretendConsentView) pupil.Hand.Close(pupil.Hand.Front);
                if ((TutorialId)flow != TutorialId.IntroduceBeanstalk) pupil.ClimbDown();
                pupil.Follow(until: () => pupil.Flow?.CurrentTask is Qel.Tutorials.WaitDeliverMinerOrder); // his miners may be anywhere by now
                pupil.Tutorials.End();
                pupil.AssertFree();
            }, When);

            string When() => $"seed {seed}, in {pupil.Flow?.CurrentStep?.Id} after {child.Trail}";
        }
        faults.AssertNone();
    }
}
