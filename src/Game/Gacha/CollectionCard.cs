using Engine.Geometry;

namespace Qel.Gacha;

/// <summary>The card of an elder or a god: his picture and name, his level, and how many cards there are towards the next.</summary>
class CollectionCard : Button
{
    public const float CardWidth = 264, CardHeight = 372;
    readonly float size;
    readonly Image picture = new(null), emblem;
    readonly Label name, level, amount, note;
    readonly Element face, levelBadge, rise, newTag = Ornaments.Tag("NEW");
    readonly Meter meter, fullMeter;

    /// <param name="size">How much larger than in a list it is.</param>
    public CollectionCard(float size = 1)
    {
        this.size = size;
        Width = CardWidth * size;
        Height = CardHeight * size;
        AlignX = Align.Center;
        name = Line("", Theme.Sign).Sized(27 * size).Middle().Wrapped();
        note = Line("", Theme.Sign).Middle();
        level = Number("").Sized(30 * size).Middle();
        amount = Line("", Theme.Gain).Sized(52 * size).At(Align.End, Align.End).WithMargin(0, 0, 12 * size, 0);
        emblem = Icon("card", 62 * size).At(Align.Start, Align.End);
        levelBadge = Overlay(level).On(Theme.Badge with { Radius = 33 * size, Shadow = 0 }).Wide(66 * size).High(66 * size).At(Align.End, Align.Start);
        levelBadge.WithMargin(0, -12 * size, -12 * size, 0);
        meter = new(44 * size, Theme.GoldProgress);
        fullMeter = new(44 * size);
        rise = Icon("up", 56 * size).At(Align.Start, Align.Center).WithMargin(-14 * size, -8 * size, 0, -4 * size);
        rise.Beat();

        var window = new BoxStyle(18 * size, new Color(255, 255, 255, 0xB0), new(255, 255, 255, 0x30));
        var portrait = Overlay(picture, emblem, amount).On(window, 4 * size, 4 * size).Growing();
        face = Column(4 * size, portrait, Overlay(name.CenteredVertically()).High(66 * size), Overlay(meter, fullMeter, note, rise).High(44 * size));
        face.Padding = new(14 * size, 14 * size, 14 * size, 22 * size);
        Fill(this, face, levelBadge, newTag);
        IsNew = false;
        Amount = "";
        Level = 0;
        ShowNote("");
    }

    public BoxStyle Box { get; private set; } = Theme.Card;
    public bool IsNew { set => newTag.IsVisible = value; }
    /// <summary>How many of it a chest held, as "x3".</summary>
    public string Amount { set => amount.Text = value; }
    /// <summary>Whether the picture is pale, as for those who have not joined yet.</summary>
    public bool IsPale { set => picture.Grey = value ? 0.85f : 0; }

    public int Level
    {
        set
        {
            levelBadge.IsVisible = value > 0;
            level.Text = $"{value}";
        }
    }

    /// <param name="corner">A small picture of what he is about.</param>
    public void Show(string portrait, string title, BoxStyle box, string? corner = null)
    {
        picture.Picture = Icons.Get(portrait);
        emblem.Picture = corner == null ? null : Icons.Get(corner);
        name.Text = title;
        name.Style = name.Style with { OutlineColor = box.Border };
        face.Background = Box = box with { Radius = 28 * size, BorderWidth = 5 * size, LipHeight = 10 * size };
    }

    /// <param name="needed">Null at the top level.</param>
    /// <param name="canPay">Whether the player has what else the next level takes.</param>
    public void ShowCards(int held, int? needed, bool canPay = true)
    {
        bool isFull = needed == null || held >= needed;
        meter.IsVisible = !isFull;
        fullMeter.IsVisible = isFull;
        note.IsVisible = false;
        rise.IsVisible = held >= needed && canPay;
        (isFull ? fullMeter : meter).Show(held, needed ?? 0, needed == null ? "MAX" : $"{held}/{needed}");
    }

    /// <summary>A few words in place of the bar.</summary>
    public void ShowNote(string text, bool isLoud = false)
    {
        note.Style = isLoud ? Theme.Gain.Scale(size * 0.9f) : Theme.Sign.Scale(size);
        meter.IsVisible = false;
        fullMeter.IsVisible = false;
        rise.IsVisible = false;
        note.IsVisible = true;
        note.Text = text;
    }
}
