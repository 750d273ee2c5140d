using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Qel.App;
using Qel.Data;
using Qel.Locks;
using Qel.Orders;
using Qel.Tutorials;
using Qel.Workers;

namespace Tests.Tutorials;

public sealed class QuickPupilTests
{
    /// <summary>He is asked three times to buy an orc, and presses on before each has been said.</summary>
    [Fact]
    public void NoPressIsLostBetweenTwoSentences()
    {
        using var pupil = new Pupil();
        pupil.Meet(TutorialId.IntroduceGame);
        var button = pupil.Get<ActionBar>().SpawnButton;
        for (int taps = 0; !pupil.Get<BlockLayer>().Lifted.Contains(button); taps++)
        {
            Assert.True(taps < 100, "He is never asked.");
            pupil.Game.Tap(new Vector2(5, 5));
            pupil.Hand.Wait(0.2f);
        }
        var at = button.CenterOnScreen * new ReferenceCanvas(pupil.Game.ScreenPixels).Scale;
        for (int press = 1; press <= 3; press++)
        {
            pupil.Game.Handle(new PointerPressed(at));
            pupil.Game.Advance(0.05f);
            pupil.Game.Handle(new PointerReleased(at));
            pupil.Game.Advance(0.05f);
            Assert.Equal(press, pupil.Player.BuyOrcCount);
        }
    }

    /// <summary>Else he would be about to do something when the camera takes him there.</summary>
    [Fact]
    public void TheFirstLessonEndsOnTheWayToTheWell()
    {
        using var pupil = new Pupil();
        pupil.Meet(TutorialId.IntroduceGame);
        pupil.Follow();
        Assert.True(pupil.Get<CameraController>().IsPlayingCinematic);
    }

    /// <summary>He opens the well while his first lesson still runs. The second one has its say before anybody comes out of it.</summary>
    [Fact]
    public void NobodyComesOutOfTheWellBeforeItIsExplained()
    {
        using var pupil = new Pupil();
        pupil.WaitForWorld();
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Tutorials.CurrentFlow == TutorialId.IntroduceGame, 30));
        pupil.Follow(until: () => pupil.Tutorials.CurrentFlow == TutorialId.IntroduceOrder && pupil.Flow?.CurrentTask is Prompt);
        Assert.Empty(pupil.Get<OrderManager>().Orders);
    }
}
