using Qel.Data;
using Qel.Gacha;

namespace Qel.Tutorials;

/// <summary>Plays one list of tasks or another, and then the step goes on.</summary>
sealed class Branch(TutorialConditional condition, TutorialTask[] branchTrue, TutorialTask[]? branchFalse = null) : TutorialTask(Manner.Passing)
{
    bool value;

    public override string?[] Texts => [.. branchTrue.Concat(branchFalse ?? []).SelectMany(task => task.Texts)];
    public override TutorialTask[] NextTasks => value ? branchTrue : branchFalse ?? [];

    protected override void Start() => value = condition.Evaluate(Scope);
}

/// <summary>Runs its commands in their order, all in one frame.</summary>
sealed class RunCommand(params Action<Commands>[] chain) : TutorialTask(Manner.Passing)
{
    protected override void Start()
    {
        foreach (var command in chain) command(new(Flow));
    }
}

/// <summary>Runs its actions in their order, all in one frame.</summary>
sealed class RunAction(params Action<Actions>[] calls) : TutorialTask(Manner.Passing)
{
    protected override void Start()
    {
        foreach (var call in calls) call(new(Flow));
    }
}

/// <summary>Hands over to another flow, if that is still to come.</summary>
sealed class StartTutorialWithID(TutorialId tutorialId) : TutorialTask(Manner.Passing)
{
    protected override void Start() => Flow.GoOnWith(tutorialId);
}

sealed class ShowAdTicketEffect(bool value) : TutorialTask(Manner.Passing)
{
    protected override void Start()
    {
        tutorialView.ShowAdTicketEffect(value);
        if (value) audio.PlaySFX("RareCard", 0.7f);
    }
}

sealed class UnlockElder() : TutorialTask(Manner.Passing)
{
    protected override void Start() => Scope.Get<UserData>().IsUnlockedElder = true;
}

sealed class UnlockElderButton() : TutorialTask(Manner.Passing)
{
    protected override void Start() => Scope.Get<WayToElders>().IsUnlockedElderButton = true;
}
