namespace Qel.DevTools;

/// <summary>
/// One thing that the bot does. It reads the game's state to decide, and changes it only through the <see cref="Hand"/>.
/// Habits are made anew for each map, and rest on those that do not bind all their <c>[Inject]</c> fields.
/// </summary>
abstract class Habit
{
    /// <summary>What lasts longer than a map: the time played, the options, the milestones.</summary>
    public AutoPlayer Bot { protected get; set; } = null!;
    protected Hand Hand => Bot.Hand;

    /// <summary>Seconds from one turn to the next. With 0 it has one in every round.</summary>
    public virtual double Period => 0;

    /// <summary>Whether it cannot wait, and is in the way of all others: they rest meanwhile, and what fails of theirs is no fault.</summary>
    public virtual bool IsUrgent => false;

    /// <summary>Takes a turn. Nothing is open when it begins, and what it leaves open is closed afterwards.</summary>
    public abstract void Act();

    /// <summary>Deals with a view that has come by itself or was left open. If no habit does, the view is closed.</summary>
    public virtual bool Answer(UIView view) => false;
}
