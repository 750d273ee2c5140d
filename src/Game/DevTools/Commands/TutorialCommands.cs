using Qel.Locks;
using Qel.Tutorials;

namespace Qel.DevTools;

static class TutorialCommands
{
    public static readonly Command[] All =
    [
        new("tut", "Tutorial info", (Game game) => $"Current tutorial: {Describe(game.Scope.Find<TutorialRunner>()?.CurrentFlow)}"),
        new("canceltutorial", "End the tutorial, and have no more until the next start", (TutorialManager tutorials) => tutorials.End()),
    ];

    static string Describe(TutorialFlow? flow) =>
        flow is { CurrentStep: { } step, CurrentTask: { } task } ? $"{flow.CurrentTutorialId}/{step.Id}/{task.GetType().Name}" : "None";
}
