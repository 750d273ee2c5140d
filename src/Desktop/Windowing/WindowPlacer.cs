using SDL;
using static SDL.SDL3;

namespace Desktop.Windowing;

/// <summary>Puts a window on the screen, and remembers where the player has put it.</summary>
/// <param name="tellsPosition">Whether the system tells where the window lies. Wayland does not, and then the last known position is kept.</param>
sealed unsafe class WindowPlacer(SDL_Window* window, bool tellsPosition)
{
    WindowPlace free;

    public WindowPlace Place => free with { Spread = Spread };

    public bool FillsScreen
    {
        get => Spread == WindowSpread.FillsScreen;
        set => SDL_SetWindowFullscreen(window, value);
    }

    WindowSpread Spread => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) ? WindowSpread.FillsScreen
        : Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) ? WindowSpread.Maximized : WindowSpread.Free;

    bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(window) & flag) != 0;

    /// <summary>Notes where the window lies and how large it is. To be called whenever something may have happened to it.</summary>
    public void Watch()
    {
        if (Spread != WindowSpread.Free || Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) return;
        int x, y, width, height;
        if (!SDL_GetWindowPosition(window, &x, &y) || !SDL_GetWindowSize(window, &width, &height)) return;
        free = tellsPosition ? new(x, y, width, height, WindowSpread.Free) : free with { Width = width, Height = height };
    }

    /// <summary>Puts it where it was, unless nobody knows, or the screen is gone or has become too small.</summary>
    public void Return(WindowPlace place)
    {
        free = place;
        SDL_SetWindowSize(window, place.Width, place.Height);
        var title = new SDL_Point { x = place.X + place.Width / 2, y = place.Y };
        var screen = SDL_GetDisplayForPoint(&title);
        bool isKnown = tellsPosition && !IsCorner(screen, place);
        if (!isKnown) screen = SDL_GetDisplayForWindow(window);
        SDL_Rect room;
        bool hasRoom = SDL_GetDisplayUsableBounds(screen, &room) && place.Width <= room.w && place.Height <= room.h;
        bool isInReach = !isKnown || SDL_PointInRect(&title, &room); // by its title, to be pulled to where all of it shows
        if (!hasRoom || !isInReach) FitScreen();
        else if (isKnown) SDL_SetWindowPosition(window, place.X, place.Y);
        if (place.Spread == WindowSpread.Maximized) SDL_MaximizeWindow(window);
        if (place.Spread == WindowSpread.FillsScreen) FillsScreen = true;
    }

    /// <summary>
    /// Whether a window begins in the corner of the screen. Wayland says so of each, and older games have noted it. Elsewhere the title bar
    /// would lie above the screen.
    /// </summary>
    static bool IsCorner(SDL_DisplayID screen, WindowPlace place)
    {
        SDL_Rect all;
        return SDL_GetDisplayBounds(screen, &all) && (place.X, place.Y) == (all.x, all.y);
    }

    /// <summary>Makes it smaller, in the same shape, where the screen has too little room for it and its title bar.</summary>
    public void FitScreen()
    {
        const float mostOfScreen = 0.92f;
        SDL_Rect room;
        int width, height;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room) || !SDL_GetWindowSize(window, &width, &height)) return;
        float share = mostOfScreen * MathF.Min((float)room.w / width, (float)room.h / height);
        if (share >= 1) return;
        width = (int)(width * share);
        height = (int)(height * share);
        SDL_SetWindowSize(window, width, height);
        SDL_SetWindowPosition(window, room.x + (room.w - width) / 2, room.y + (room.h - height) / 2);
        SDL_SyncWindow(window);
    }
}
