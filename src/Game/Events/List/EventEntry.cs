namespace Qel.Events;

/// <summary>What the list says of an event. It is asked anew whenever it is shown, so nothing of it is kept.</summary>
abstract class EventEntry
{
    public abstract string Name { get; }
    public abstract EventSkin Skin { get; }
    public abstract bool IsShown { get; }
    public abstract bool IsLaunchable { get; }
    /// <summary>Until it closes if it can be launched, else until it begins.</summary>
    public abstract TimeSpan Time { get; }
    /// <summary>Its time or its dates.</summary>
    public abstract string Tag { get; }
    /// <summary>It is outside the rotation, and has a button of its own.</summary>
    public virtual bool IsLocal => false;
    public virtual bool HasNoti => false;
    public virtual EventErrand? Errand => null;

    /// <summary>Opens it, or answers why not.</summary>
    public abstract string? Press();

    /// <summary>What runs first, then what comes soonest.</summary>
    public static int Compare(EventEntry one, EventEntry other) => one.Order.CompareTo(other.Order);
    TimeSpan Order => IsLaunchable ? TimeSpan.MinValue : Time;

    protected static string Green(string text) => $"<color=#709D26>{text}</color>";
}
