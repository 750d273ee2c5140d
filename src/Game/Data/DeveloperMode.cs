namespace Qel.Data;

/// <summary>Whether the game was started with <c>--dev</c>. Cheats, developer keys and debug screens ask here, and do nothing without it.</summary>
sealed class DeveloperMode
{
    public bool IsOn { get; set; }
}
