using SDL;
using static SDL.SDL3;

namespace Desktop.Windowing;

/// <summary>Puts a window on the screen, and remembers where the player has put it.</summary>
sealed unsafe class WindowPlacer(SDL_Window* window)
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
        if (SDL_GetWindowPosition(window, &x, &y) && SDL_GetWindowSize(window, &width, &height)) free = new(x, y, width, height, WindowSpread.Free);
    }

    /// <summary>Puts it where it was, unless the screen is gone or has become too small.</summary>
    public void Return(WindowPlace place)
    {
        free = place;
        SDL_SetWindowSize(window, place.Width, place.Height);
        if (HasRoom(place)) SDL_SetWindowPosition(window, place.X, place.Y);
        else FitScreen();
        if (place.Spread == WindowSpread.Maximized) SDL_MaximizeWindow(window);
        if (place.Spread == WindowSpread.FillsScreen) FillsScreen = true;
    }

    /// <summary>Whether it can be taken by its title there, and pulled to where all of it shows.</summary>
    static bool HasRoom(WindowPlace place)
    {
        var title = new SDL_Point { x = place.X + place.Width / 2, y = place.Y };
        SDL_Rect room;
        return SDL_GetDisplayUsableBounds(SDL_GetDisplayForPoint(&title), &room) && SDL_PointInRect(&title, &room)
            && place.Width <= room.w && place.Height <= room.h;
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
