namespace Art.Story;

/// <summary>A small scene for one picture of the story.</summary>
/// <param name="Top">The sky above, and below where it meets the ground.</param>
/// <param name="Size">How much of it shows, in world units from the lower to the upper edge.</param>
public sealed record Panel(Color Top, Color Bottom, float Size, Action<View, Matrix4x4> Draw);
