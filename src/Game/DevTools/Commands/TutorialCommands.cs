using Qel.Data;
using Qel.Locks;

namespace Qel.DevTools;

static class TutorialCommands
{
    public static readonly Command[] All =
    [
        new("tut", "Tutorial info", (TutorialManager tutorials, UserData player) =>
            $"Current tutorial: {(tutorials.IsActive ? $"{tutorials.CurrentFlow}/{player.TutorialData.CurrentStepId}" : "None")}"),
        new("canceltutorial", "End the tutorial, and have no more until the next start", (TutorialManager tutorials) => tutorials.End()),
    ];
}
