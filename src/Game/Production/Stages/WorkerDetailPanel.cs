namespace Qel.Production;

/// <summary>The places for orcs at a stage, and who has taken them.</summary>
sealed class WorkerDetailPanel : Rows
{
    const int MostPlaces = 6;

    public WorkerDetailPanel(string title, StageFacts facts)
    {
        Gap = 12;
        Fill(this, Heading(title), Fill(new Grid(MostPlaces) { Gap = 12 }, [.. Enumerable.Range(0, MostPlaces).Select(place => Place(place, facts))]));
    }

    static Element Place(int place, StageFacts facts) =>
        place >= facts.Places ? Pile(Icon("lock", 66).Centered()).High(150).On(Theme.Inset)
        : place >= facts.Workers.Length ? Pile(Icon("plus", 54).Centered()).High(150).On(Theme.Slot)
        : Pile(new Image(OrcPictures.Of(facts.Workers[place])).Wide(104).High(104).At(Align.Center, Align.Start), Small($"Lv. {facts.Workers[place]}").Middle().At(Align.Fill, Align.End)).High(150).On(Theme.Card, 6, 12);
}
