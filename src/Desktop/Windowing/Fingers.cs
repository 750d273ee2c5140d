using System.Numerics;
using Engine.Input;
using SDL;
using static SDL.SDL3;

namespace Desktop.Windowing;

/// <summary>
/// Two fingers that are spread or pinched, on a screen or a touchpad, count as a wheel that turns finely.
/// The first finger on a screen is the mouse as well, so the ground stays under both. On X11 no second one is told of.
/// </summary>
sealed class Fingers
{
    const float NotchesPerDoubling = 6.6f; // the wheel comes a tenth closer with each notch
    readonly List<(SDL_FingerID Id, Vector2 At)> down = [];

    /// <param name="size">The size of the window, in pixels.</param>
    public InputEvent? Read(in SDL_Event happened, Vector2 size, float density)
    {
        if (happened.Type == SDL_EventType.SDL_EVENT_PINCH_UPDATE)
            return Turn(new Vector2(happened.pinch.focus_x, happened.pinch.focus_y) * density, happened.pinch.scale);
        if (!IsOnScreen(happened)) return null;
        var id = happened.tfinger.fingerID;
        var at = new Vector2(happened.tfinger.x, happened.tfinger.y) * size;
        var before = Spread;
        int known = down.FindIndex(finger => finger.Id == id);
        if (known >= 0) down.RemoveAt(known);
        if (happened.Type is SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED) return null;
        down.Insert(known >= 0 ? known : down.Count, (id, at));
        return known >= 0 && down.Count == 2 && before > 0 ? Turn(down[0].At, Spread / before) : null;
    }

    float Spread => down.Count == 2 ? Vector2.Distance(down[0].At, down[1].At) : 0;

    static bool IsOnScreen(in SDL_Event happened) => happened.Type
        is SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
            or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED
        && SDL_GetTouchDeviceType(happened.tfinger.touchID)
            is not (SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE);

    static WheelTurned? Turn(Vector2 at, float scale) => scale > 0 ? new(at, MathF.Log2(scale) * NotchesPerDoubling) : null;
}
