using Qel.Data;

namespace Qel.Events;

/// <summary>What the list says of an event. It is asked anew whenever it is shown, so nothing of it is kept.</summary>
interface IEventEntry
{
    string Name { get; }
    EventSkin Skin { get; }
    bool IsShown { get; }
    bool IsLaunchable { get; }
    /// <summary>Time until the event closes if it can be launched, else until it begins.</summary>
    TimeSpan Time { get; }
    /// <summary>What its card says about its time or its dates.</summary>
    string Tag { get; }
    /// <summary>Whether it is outside the rotation, and has a button of its own.</summary>
    bool IsLocal => false;
    bool HasNoti => false;
    EventErrand? Errand => null;

    /// <summary>Opens it, or answers why not.</summary>
    string? Press();

    static string Green(string text) => GameDefine.GetStringWithColor(text, GameDefine.TEXT_GREEN);
}
