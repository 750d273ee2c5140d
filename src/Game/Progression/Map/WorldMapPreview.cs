/*
 * Builds a line of numbered buttons, each in the sky of its island, that pass the island's id to
 * the callback. The highlight and the marks are settled at construction, so WorldView makes a new
 * line at each refresh.
 */
namespace Qel.Progression;

/// <summary>The numbers of all islands in a line, to choose one without opening it.</summary>
sealed class WorldMapPreview : Columns
{
    public WorldMapPreview(IEnumerable<WorldFacts> worlds, int chosen, Action<int> choose)
    {
        Gap = 18;
        this.At(Align.Center, Align.Center);
        foreach (var world in worlds) Children.Add(WorldMapIsland(world, world.Id == chosen, () => choose(world.Id)));
    }

    static Button WorldMapIsland(WorldFacts world, bool isChosen, Action clicked)
    {
        // The radius is half of the 132 side, which rounds the box to a circle.
        var box = IslandPicture.SkyOf(world) with { Radius = 66, Border = isChosen ? 0xFFE36B : Theme.Bark, BorderWidth = isChosen ? 10 : 5 };
        // The island where the player is gets the orc even though it may also be owned, so the
        // order matters. One that is neither owned nor hidden has no mark.
        string? mark = world.IsHere ? "orc" : world.IsOwned ? "check" : world.IsHidden ? "lock" : null;
        var island = new Button { Clicked = clicked, Children = { Line($"{world.Id + 1}", Theme.Level).Middle() } };
        if (mark != null) island.Children.Add(Icon(mark, 54).At(Align.End, Align.End));
        return island.Wide(132).High(132).On(box);
    }
}
