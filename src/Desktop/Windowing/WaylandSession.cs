using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Desktop.Windowing;

/// <summary>The connection of a window to a Wayland desktop. Other windows have none, and for them nothing here is true.</summary>
sealed unsafe class WaylandSession(SDL_Window* window)
{
    readonly nint display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0);

    public bool IsThere => display != 0;

    /// <summary>Whether the connection is dead. It never comes back to life.</summary>
    public bool IsOver => IsThere && wl_display_get_error(display) != 0;

    [DllImport("libwayland-client.so.0")] static extern int wl_display_get_error(nint display);
}
