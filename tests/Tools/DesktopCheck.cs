using System.Numerics;
using Engine.Core;
using Engine.Geometry;
using Engine.Interface;

namespace Tests;

/// <summary>What every screen owes a player with a mouse, in whatever window he has it.</summary>
static class DesktopCheck
{
    /// <summary>The usual one, a small laptop's, half a screen and a nearly square one, each with the least height of its letters.</summary>
    static readonly (Vector2 Window, float LeastPixels)[] windows = [(new(1600, 900), 13), (new(1280, 720), 10), (new(960, 1160), 13), (new(900, 900), 10)];

    /// <param name="isTooLong">For states that show what becomes of texts that are far too long.</param>
    public static List<string> Problems(Game game, bool isTooLong)
    {
        var window = game.ScreenPixels;
        List<string> problems = [];
        LookAround(leastPixels: 0);
        foreach (var (size, leastPixels) in windows)
        {
            Resize(size);
            LookAround(leastPixels);
        }
        Resize(window);
        return problems;

        void Resize(Vector2 pixels)
        {
            game.ScreenPixels = pixels;
            game.Advance(0.05f);
        }

        void LookAround(float leastPixels)
        {
            int before = problems.Count;
            Look(game.Screen.Root, new(0, 0, game.Screen.Size.X, game.Screen.Size.Y), new ReferenceCanvas(game.ScreenPixels).Scale, leastPixels);
            for (int i = before; i < problems.Count; i++) problems[i] += $" In a window of {game.ScreenPixels}.";
        }

        void Look(Element element, Rect box, float scale, float leastPixels)
        {
            if (!element.IsVisible || element.Opacity == 0) return;
            // Other scales are movements, and pass.
            if (element is WorldSign or Qel.Production.ProductionChainGraphUI || element.Parent is Fitted) scale *= element.Scale.Y;
            // A text's box is the nearest thing around it that has a background or a size of its own.
            if (element.Background != null || element is { Width: not null, Height: not null } || element.Parent is Fitted) box = element.Area;
            if (element.Parent is ScrollView) box = element.Area; // it may be scrolled out of sight
            if (element is Label label && label.Text.Trim() != "") Read(label, box, scale, leastPixels);
            if (element is Button { IsEnabled: false, WorksOnce: false, IsRefusing: false })
                problems.Add($"A grey {element.GetType().Name} does not say why it is grey: use OnlyIf.");
            if (StandsOut(element))
                problems.Add($"{NameOf(element)} at {element.Area} is too wide for {NameOf(element.Parent!)} at {element.Parent!.Area}.");
            foreach (var child in element.Children) Look(child, box, scale, leastPixels);
        }

        void Read(Label label, Rect box, float scale, float leastPixels)
        {
            if (!Holds(box, label.TextArea)) problems.Add($"'{label.Text}' at {label.TextArea} leaves its box at {box}.");
            if (isTooLong) return;
            if (label.IsCut) problems.Add($"'{label.Text}' is cut.");
            else if (label.LetterSize > 0 && label.LetterSize * scale < leastPixels)
                problems.Add($"'{label.Text}' is {label.LetterSize * scale:0.0} pixels high: give it more room, or a size of 24 or more.");
        }
    }

    /// <summary>Whether it is too wide for its place. Charts and the like have places of their own, and what has a negative margin is to stand out.</summary>
    static bool StandsOut(Element element) =>
        element is { Parent: { } around, Margin: { Left: >= 0, Right: >= 0 } }
        && (around is Stack or Qel.Ui.Halves || around.GetType() == typeof(Element))
        && (element.Area.X < around.Area.X - 10 || element.Area.Right > around.Area.Right + 10);

    static string NameOf(Element element) => $"{element.GetType().Name} with '{element.All().OfType<Label>().FirstOrDefault()?.Text}'";

    /// <summary>Lines are a quarter higher than their letters, and the smallest boxes make use of that.</summary>
    static bool Holds(Rect box, Rect text) =>
        text.X > box.X - 2 && text.Right < box.Right + 2 && text.Y + text.Height * 0.13f > box.Y - 2 && text.Bottom - text.Height * 0.13f < box.Bottom + 2;
}
