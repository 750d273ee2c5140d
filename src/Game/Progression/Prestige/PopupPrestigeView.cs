/*
 * Shows what one more star would bring a world and what rebuilding takes away, and starts the
 * rebuilding on request. Callers use Open, which fills the page for the given world and then shows
 * the popup; OnInit only puts the empty page in place. The button works only while the world can
 * be rebuilt, and hands over to Archipelago.
 */
using Qel.Data;

namespace Qel.Progression;

/// <summary>Offers a star for beginning a world anew, and says what that costs.</summary>
sealed class PopupPrestigeView() : PopupView("", "ribbon_purple")
{
    public const string RebuildId = "RebuildWorld";
    const string Price = "This island starts over, with its places, goods, orcs, warriors, orders, quests and your level. All of it costs more, and the rent grows "
        + "again with what you build. What you can collect here is paid first, but no rent that still grows. Your gold, elixir, gems, elders and other islands stay.";
    [Inject] readonly Archipelago archipelago = null!;
    readonly Element page = new();

    protected override void OnInit()
    {
        WideWidth = 1800;
        Hold(page);
    }

    public void Open(WorldFacts world)
    {
        Title = world.Name;
        string needed = $"{Utility.Percent(world.Row.PrestigeCompletionCondition)} completed";
        string prompt = "Rebuild your island to increase its " + GameDefine.GetStringWithColor("Max Income", GameDefine.TEXT_GREEN);
        if (!world.CanPrestige) prompt += "\nThe Island needs to be " + GameDefine.GetStringWithColor(needed, GameDefine.DEEP_PINK);
        // The stars already won are lit and the next one blinks: with 2 stars, it is the third.
        var stars = new PrestigeStars(world.Stars, world.MaxStars, 100).PlayBlinkingStar(world.Stars + 1).Centered();
        var rebuild = Buttons.Green("Rebuild", OnPrestigeButtonClicked, "hammer").WithId(RebuildId).Wide(420).Centered();
        KeepFromPointer(rebuild);
        // The page is built anew at each call, as the view may be opened again for another world
        // or after progress; without clearing, the old content would stay beside the new.
        page.Children.Clear();
        // The panel gets the present count of stars, as the new one is not won yet. The button
        // takes its condition as a function, not as a value fixed here, along with the reason to
        // give while it is barred.
        Fill(page, new Halves(
            Column(18, stars, IslandPicture.Framed(world, IsWindowWide ? 540 : 380), WorldInfoPanel.ProgressOf(world)),
            Column(18,
                Note(prompt).Middle(),
                new PrestigeRewardPanel(world, world.Stars),
                Hint(Price).Middle(),
                rebuild.OnlyIf(() => world.CanPrestige, $"The island needs to be {needed}.")).CenteredVertically()));
        Show();

        void OnPrestigeButtonClicked()
        {
            // The popup closes before the world starts over; the world is the one passed to Open.
            Close();
            archipelago.Prestige(world);
        }
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("ready", 0);
        yield return State("too early", 2);

        static Exhibit State(string state, int id) => new("Prestige", state, stand =>
        {
            // The id is an index into the staged worlds, picked for one that is ready and one that
            // is not.
            var world = WorldDesk.Stage(stand, owned: 3, progress: 0.6f).All[id];
            stand.Layers.Views.Get<PopupPrestigeView>().Open(world);
        });
    }
}
