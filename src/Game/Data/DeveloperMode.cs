namespace Qel.Data;

/// <summary>Whether the game was started with <c>--dev</c>. The few cheats that lie within features ask here, and do nothing without it.</summary>
sealed class DeveloperMode
{
    public bool IsOn { get; set; }
}
