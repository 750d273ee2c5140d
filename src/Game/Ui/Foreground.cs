namespace Qel.Ui;

/// <summary>Lays elements over whatever world is open, the first at the back. They stay while worlds come and go.</summary>
sealed class Foreground(params ReadOnlySpan<Element> parts) : Component
{
    readonly Element page = Overlay(parts);

    protected override void Enable() => Game.Screen.Root.Children.Add(page);
    protected override void Disable() => Game.Screen.Root.Children.Remove(page);
}
