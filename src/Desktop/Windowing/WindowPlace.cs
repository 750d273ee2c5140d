namespace Desktop.Windowing;

/// <summary>How much of the screen a window takes.</summary>
public enum WindowSpread { Free, Maximized, FillsScreen }

/// <summary>How a window was left. Where it lay and how large it was is told of the time when it was free.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, WindowSpread Spread)
{
    const int Least = 100;

    public override string ToString() => $"{X} {Y} {Width} {Height} {Spread}";

    /// <returns>Null if it tells of no window that somebody could use.</returns>
    public static WindowPlace? Read(string text) =>
        text.Split(' ') is [var left, var top, var across, var down, var rest]
        && int.TryParse(left, out int x) && int.TryParse(top, out int y)
        && int.TryParse(across, out int width) && int.TryParse(down, out int height)
        && Enum.TryParse(rest, out WindowSpread spread) && width >= Least && height >= Least
            ? new(x, y, width, height, spread)
            : null;
}
