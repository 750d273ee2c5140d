namespace Art.Story;

/// <summary>A small scene for one picture of the story.</summary>
/// <param name="Top">The sky above, and below where it meets the ground.</param>
/// <param name="Size">How much of it shows, in world units from the lower to the upper edge.</param>
/// <param name="Set">What stands still in it.</param>
/// <param name="Play">Draws who acts there.</param>
public sealed record Panel(Color Top, Color Bottom, float Size, Mesh? Set, Action<View, Matrix4x4> Play)
{
    /// <summary>The light of the story: brighter than on the map, and from the front, so that faces can be read.</summary>
    static readonly Mood stageLight = new() { Sun = Vector3.Normalize(new(-0.55f, 0.9f, 0.35f)), SkyLight = 0x98A0B8, GroundLight = 0x94848C };

    public void Show(View view, Matrix4x4 place)
    {
        view.Scenery.Mood = stageLight;
        if (Set != null) view.Draw(Set, place);
        Play(view, place);
    }
}
