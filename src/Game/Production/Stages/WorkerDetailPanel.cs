using Qel.Workers;

namespace Qel.Production;

/// <summary>The places for orcs at a stage, and who has taken them.</summary>
sealed class WorkerDetailPanel : Rows
{
    readonly Element[] places;
    readonly int open;

    public WorkerDetailPanel(string title, StageFacts facts, Tips tips, int mostPlaces = 6)
    {
        Gap = 12;
        open = facts.Places;
        places = [.. Enumerable.Range(0, mostPlaces).Select(place => Place(place, facts, tips))];
        Fill(this, Heading(title), Fill(new Grid(mostPlaces) { Gap = 12 }, places));
    }

    /// <summary>Points out the places that were not open before.</summary>
    public void ShowNew(int before)
    {
        for (int i = before; i < open; i++) places[i].Bump(0.4f);
    }

    static Element Place(int place, StageFacts facts, Tips tips) =>
        facts.Workers.ElementAtOrDefault(place) > 0 ? Overlay(new TakenPlace(place, facts)).On(Theme.Slot)
        : place < facts.Places ? new FreePlace(place, facts, tips)
        : new LockedPlace(facts.OpensAt(place + 1)).If(facts.OpensAt(place + 1) > 0);

    /// <summary>Says when it opens, also to somebody who drops an orc on it.</summary>
    sealed class LockedPlace : Button, IDropTarget
    {
        readonly string reason;

        public LockedPlace(int opensAt)
        {
            reason = $"Opens at level {opensAt}.";
            Clicked = () => Explain(this, reason);
            Fill(this, new Image(Icons.Get("lock")).WithMargin(0, 0, 0, 30), Small($"Lv {opensAt}").Middle().At(Align.Fill, Align.End))
                .High(150).On(Theme.Inset, 24, 15);
        }

        public bool Takes(IWorker orc) => false;
        public void Take(IWorker orc, int level) { }
        public string WhyNot(IWorker orc) => reason;
    }

    /// <summary>An orc at his place. He can be carried elsewhere, takes in an equal one, and has a button that sends him home if there is a bed.</summary>
    sealed class TakenPlace : OrcHandle, IDropTarget
    {
        readonly IDropTarget? door;
        readonly string wayOut;

        public TakenPlace(int place, StageFacts facts) : base(facts.Hand!)
        {
            door = facts.Doors?.Invoke(place);
            int level = facts.Workers[place];
            var send = facts.Hotel.Send;
            wayOut = send != null ? " The little house sends him home." : facts.Hotel.IsFull ? " He can't go home: all beds there are taken." : "";
            var orc = new Image(OrcPictures.Of(level)).Wide(104).High(104).At(Align.Center, Align.Start);
            Fill(this, orc, Small($"Lv {level}").Middle().At(Align.Fill, Align.End)).High(150).On(Theme.Card, 6, 12);
            if (send == null) return;
            var house = Buttons.Picture("house", 60, Theme.BlueWide, () => send(place)).At(Align.End, Align.Start).WithMargin(0, -24, -18, 0);
            house.Name = $"House, with {facts.Workers.Length} at work"; // the next orc moves up, and a double click would send him home, too
            Children.Add(house);
        }

        public bool Takes(IWorker orc) => door?.Takes(orc) == true;
        public bool Merges(IWorker orc) => door?.Merges(orc) == true;
        public IWorker? Resident => door?.Resident;
        protected override IWorker? Orc => Resident;
        public void Take(IWorker orc, int level) => door!.Take(orc, level);
        public string WhyNot(IWorker orc) => door?.WhyNot(orc) ?? $"Somebody works here.{wayOut}";
    }

    /// <summary>Somebody may come from the hotel, or else be brought, here or to the place itself.</summary>
    sealed class FreePlace : Button, IDropTarget
    {
        readonly IDropTarget? door;

        public FreePlace(int place, StageFacts facts, Tips tips)
        {
            door = facts.Doors?.Invoke(place);
            var fetch = facts.Hotel.Fetch;
            Clicked = fetch ?? (() => tips.Remark(this, $"Drag an orc here, or to this place {facts.Site}."));
            Fill(this, Icon("plus", 54).Centered(), Icon("house", 48).At(Align.End, Align.Start).If(fetch != null))
                .High(150).On(fetch == null ? Theme.Slot : Theme.Green, 6, 6);
        }

        public bool Takes(IWorker orc) => door?.Takes(orc) == true;
        public void Take(IWorker orc, int level) => door!.Take(orc, level);
    }
}
