namespace Qel.Production;

/// <summary>The places for orcs at a stage, and who has taken them.</summary>
sealed class WorkerDetailPanel : Rows
{
    const int MostPlaces = 6;
    readonly Element[] places;
    readonly int open;

    public WorkerDetailPanel(string title, StageFacts facts)
    {
        (Gap, open) = (12, facts.Places);
        places = [.. Enumerable.Range(0, MostPlaces).Select(place => Place(place, facts))];
        Fill(this, Heading(title), Fill(new Grid(MostPlaces) { Gap = 12 }, places));
    }

    /// <summary>Points out the places that were not open before.</summary>
    public void ShowNew(int before)
    {
        for (int i = before; i < open; i++) places[i].Bump(0.4f);
    }

    static Element Place(int place, StageFacts facts) =>
        place >= facts.Places ? Pile(Icon("lock", 66).Centered()).High(150).On(Theme.Inset)
        : place >= facts.Workers.Length ? Pile(Icon("plus", 54).Centered()).High(150).On(Theme.Slot)
        : Pile(new Image(OrcPictures.Of(facts.Workers[place])).Wide(104).High(104).At(Align.Center, Align.Start), Small($"Lv. {facts.Workers[place]}").Middle().At(Align.Fill, Align.End)).High(150).On(Theme.Card, 6, 12);
}
