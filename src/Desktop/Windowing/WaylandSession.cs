using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Desktop.Windowing;

/// <summary>The connection to a Wayland desktop. Elsewhere there is none, and nothing here is true.</summary>
static unsafe class WaylandSession
{
    /// <summary>Known before there is a window.</summary>
    static nint Display => SDL_GetPointerProperty(SDL_GetGlobalProperties(), SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER, 0);

    public static bool IsThere => Display != 0;

    /// <summary>Whether the connection is dead. It never comes back to life.</summary>
    public static bool IsOver => Display is not 0 and var display && wl_display_get_error(display) != 0;

    [DllImport("libwayland-client.so.0")] static extern int wl_display_get_error(nint display);
}
