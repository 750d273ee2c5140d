using System.Numerics;
using Engine.Core;
using Engine.Interface;

namespace Tests;

/// <summary>What every screen owes a player with a mouse and a window of the usual size.</summary>
static class DesktopCheck
{
    const float LeastPixels = 13;
    static readonly Vector2 usualWindow = new(1600, 900);

    /// <param name="mayShrink">For states that show what becomes of texts that are far too long.</param>
    public static List<string> Problems(Game game, bool mayShrink)
    {
        var window = game.ScreenPixels;
        Resize(usualWindow);
        List<string> problems = [];
        Look(game.Screen.Root, new ReferenceCanvas(usualWindow).Scale);
        Resize(window);
        return problems;

        void Resize(Vector2 pixels)
        {
            game.ScreenPixels = pixels;
            game.Advance(0.05f);
        }

        void Look(Element element, float scale)
        {
            if (!element.IsVisible || element.Opacity == 0) return;
            // Other scales are movements, and pass.
            if (element is WorldSign or Qel.Production.ProductionChainGraphUI || element.Parent is Fitted) scale *= element.Scale.Y;
            if (!mayShrink && element is Label { LetterSize: > 0 } label && label.Text.Trim() != "" && label.LetterSize * scale < LeastPixels)
                problems.Add($"'{label.Text}' is {label.LetterSize * scale:0.0} pixels high at 1600 x 900: give it more room, or a size of 24 or more.");
            if (element is Button { IsEnabled: false, WorksOnce: false, IsRefusing: false })
                problems.Add($"A grey {element.GetType().Name} does not say why it is grey: use OnlyIf.");
            foreach (var child in element.Children) Look(child, scale);
        }
    }
}
