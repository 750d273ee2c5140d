using Qel.Battle;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Features;
using Qel.Orders;
using Qel.Progression;
using Qel.Workers;

namespace Qel.Tutorials;

/// <summary>A question about the game, which a flow asks when it gets there.</summary>
sealed record TutorialConditional(Func<Scope, bool> InternalEvaluate, bool InvertCondition = false)
{
    public static readonly TutorialConditional
        ActionBarEmpty = new(scope => Array.TrueForAll(scope.Get<ActionBars>().ActiveActionBar!.ActionSlots, slot => slot.IsEmpty)),
        EventBeanstalkEnded = new(scope => !scope.Get<BeanstalkEventManager>().IsActivated),
        HasWarrior = Player(player => player.Warriors is { Count: > 0 }),
        IsFighting = new(scope => scope.Get<BattleManager>().IsBattleStarted),
        PopupLevelUpViewIsOpened = IsOpen<PopupLevelUpView>(),
        PopupOrderViewIsOpened = IsOpen<PopupOrderView>(),
        WorldViewIsOpen = IsOpen<WorldView>();

    public static TutorialConditional Player(Func<UserData, bool> holds) => new(scope => holds(scope.Get<UserData>()));

    public static TutorialConditional IsOpen<T>() where T : UIView =>
        new(scope => scope.Get<ViewManager>().Children.Any(view => view is T { HasClosed: false }));

    /// <summary>Whether the player has been there already, in this world and since the start.</summary>
    public static TutorialConditional HasVisited<T>() where T : UIView, new() => new(scope => scope.Get<ViewManager>().Get<T>().WasOpened);

    /// <summary>Whether something on a screen is before the player's eyes.</summary>
    public static TutorialConditional IsShown(string elementId) => new(scope => scope.Get<ViewManager>().FindShown(elementId) != null);

    public static TutorialConditional HasOrcAt(StageType stage) =>
        new(scope => scope.Get<ResourceAreaManager>().GetResourceAreaByType(stage)?.WorkerCount > 0);

    public bool Evaluate(Scope scope) => InternalEvaluate(scope) ^ InvertCondition;

    public static TutorialConditional operator !(TutorialConditional condition) => condition with { InvertCondition = !condition.InvertCondition };
}
