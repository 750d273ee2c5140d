using System.Numerics;
using Engine.Core;
using Engine.Interface;

namespace Tests;

/// <summary>What every screen owes a player with a mouse and a window of the usual size, or of a small laptop's.</summary>
static class DesktopCheck
{
    static readonly (Vector2 Window, float LeastPixels)[] windows = [(new(1600, 900), 13), (new(1280, 720), 10)];

    /// <param name="mayShrink">For states that show what becomes of texts that are far too long.</param>
    public static List<string> Problems(Game game, bool mayShrink)
    {
        var window = game.ScreenPixels;
        List<string> problems = [];
        foreach (var (size, leastPixels) in windows)
        {
            Resize(size);
            Look(game.Screen.Root, new ReferenceCanvas(size).Scale, leastPixels);
        }
        Resize(window);
        return problems;

        void Resize(Vector2 pixels)
        {
            game.ScreenPixels = pixels;
            game.Advance(0.05f);
        }

        void Look(Element element, float scale, float leastPixels)
        {
            if (!element.IsVisible || element.Opacity == 0) return;
            // Other scales are movements, and pass.
            if (element is WorldSign or Qel.Production.ProductionChainGraphUI || element.Parent is Fitted) scale *= element.Scale.Y;
            if (!mayShrink && element is Label { LetterSize: > 0 } label && label.Text.Trim() != "" && label.LetterSize * scale < leastPixels)
                problems.Add($"'{label.Text}' is {label.LetterSize * scale:0.0} pixels high in a window of {game.ScreenPixels}: give it more room, or a size of 24 or more.");
            if (element is Button { IsEnabled: false, WorksOnce: false, IsRefusing: false })
                problems.Add($"A grey {element.GetType().Name} does not say why it is grey: use OnlyIf.");
            foreach (var child in element.Children) Look(child, scale, leastPixels);
        }
    }
}
