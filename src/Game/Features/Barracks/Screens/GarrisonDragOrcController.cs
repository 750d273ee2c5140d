using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>The hotel's guests, a card for each level.</summary>
sealed class GarrisonDragOrcController : Rows
{
    const int MostCards = 5;
    readonly GarrisonDragOrcPanel[] cards;
    readonly Columns noOrc = ToVillage("The Orc Village is empty. Drag orcs there on the map.");

    public GarrisonDragOrcController(WorkerDrag hand)
    {
        Gap = 9;
        cards = [.. Enumerable.Range(0, MostCards).Select(_ => new GarrisonDragOrcPanel(hand))];
        var hint = Note("Drag an orc up to a weapon. The strongest go first.").Sized(28).Middle();
        Fill(this, hint, Overlay(Row(15, cards).Centered(), noOrc).High(160)).On(Theme.Inset, 18, 15);
    }

    /// <summary>Advice that names the Orc Village, with the way there.</summary>
    public static Columns ToVillage(string advice) => Row(24,
        Note(advice).Sized(28).CenteredVertically().Growing(),
        Buttons.Blue("Show me", () => Publish(new OrcVillageRequested()), "house").Wide(300)).CenteredVertically();

    /// <summary>The card of the highest level, if anybody is there.</summary>
    public GarrisonDragOrcPanel? Best => cards.LastOrDefault(card => card.IsVisible);

    public void LoadData(IEnumerable<int> levels)
    {
        var groups = levels.CountBy(level => level).OrderBy(group => group.Key).TakeLast(MostCards).ToList();
        foreach (var (number, card) in cards.Index())
        {
            card.IsVisible = number < groups.Count;
            if (card.IsVisible) card.InitData(groups[number].Key, groups[number].Value);
        }
        noOrc.IsVisible = groups.Count == 0;
    }
}

/// <summary>The guests of one level.</summary>
sealed class GarrisonDragOrcPanel : OrcCard
{
    readonly Image picture = new Image(null).WithMargin(6, 9, 6, 30);
    readonly Label title = Small("").Middle().At(Align.Fill, Align.End).WithMargin(0, 0, 0, 12), count = Small("");
    int level;

    public GarrisonDragOrcPanel(WorkerDrag hand) : base(hand) =>
        Fill(this, picture, title, count.On(Theme.Chip, 9, 0).At(Align.End, Align.Start).WithMargin(0, -6, -6, 0)).Wide(140).On(Theme.Card);

    public override int Level => level;

    public void InitData(int level, int guests)
    {
        this.level = level;
        picture.Picture = OrcPictures.Of(level);
        title.Text = $"Lv {level}";
        count.Text = $"x{guests}";
    }

    /// <summary>The card only stands for the guests. The barracks call them from the hotel.</summary>
    public override void Leave() { }
}
