/*
 * Lists all islands in a scrolling grid, each with its picture, name and either its rent panel or
 * a hint. OnInit builds the rows through OfflineWorldItem, and the rent panels in them then follow
 * the time and take the rent by themselves.
 */
namespace Qel.Progression;

/// <summary>The rent of all islands at one look.</summary>
sealed class PopupOfflineRewardView() : PopupView("Rent is due", "ribbon_gold")
{
    [Inject] readonly Archipelago archipelago = null!;
    [Inject] readonly WorldDesk desk = null!;

    /// <summary>
    /// Made from the world's id and not from its place in the list, so world 2 is found as Rent2.
    /// </summary>
    public static string IdOf(int world) => $"Rent{world}";

    protected override void OnInit()
    {
        WideWidth = 2100;
        var rows = Fill(new Grid(1) { Gap = 12, LeastWidth = 900 }, [.. archipelago.All.Select(OfflineWorldItem)]);
        Hold(Note("The islands have been saving up. Nobody asked them to.").Middle(), new ScrollView(rows) { Bar = Theme.ScrollBar });
    }

    Element OfflineWorldItem(WorldFacts world)
    {
        var head = Row(12,
            Heading(world.Name).CenteredVertically(),
            PrestigeStars.Of(world, 40).CenteredVertically().If(world.ShowsStars),
            WorldInfoPanel.ProgressOf(world).Growing().If(world.IsOwned));
        // The flag makes the panel write the full rent instead of a running count. An island that
        // is not owned gets no panel, and so no button to collect with.
        Element body = world.IsOwned ? new WorldPassiveIncomePanel(world, desk, isOfflineRewardPopup: true) : Hint("Pays rent once it is yours.");
        return Row(18, IslandPicture.Framed(world, 160).Wide(170), Column(4, head, body).CenteredVertically().Growing())
            .On(world.IsOwned ? Theme.Row : Theme.Inset, 14, 14).WithId(IdOf(world.Id));
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Rent", "", stand =>
        {
            WorldDesk.Stage(stand, owned: 3, progress: 0.6f);
            stand.Layers.Views.Get<PopupOfflineRewardView>().Show();
        });
    }
}
