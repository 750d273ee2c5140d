using Art.Story;
using Engine.Geometry;
using Engine.Input;
using Qel.Analytics;
using Qel.App;
using Qel.Data;

namespace Qel.Composition;

/// <summary>Tells how it all began, picture after picture. A tap shows the present one at once, the next tap goes on; Escape leaves.</summary>
sealed class StoryView : Element
{
    const int OnFirstPage = 6;
    const float FadeTime = 1, Patience = 5, Gap = 30, Slimmest = 1.25f, FootHeight = 120, WordsHeight = 132, Highest = 1080;
    const int Cream = 0xFFF4E0;
    static readonly BoxStyle strip = new(0, Cream, Cream);
    readonly List<Element> panels = [];
    readonly Grid[] pages = [NewPage(), NewPage()];
    int taps;
    bool isSkipped;

    /// <param name="texts">One for each picture.</param>
    public StoryView(OpeningStoryConfig texts)
    {
        IsSolid = true;
        foreach (var (number, text) in texts.Panels.Index())
        {
            var panel = Draw(Beginning.Panels[Math.Min(number, Beginning.Panels.Count - 1)], text);
            panels.Add(panel);
            pages[number < OnFirstPage ? 0 : 1].Children.Add(panel);
        }
        Fill(this, [new Sky().Night(0x24142C, 0x3B2450), .. pages, Foot()]);
        ShowPage(0);
    }

    static Grid NewPage() => new Grid(1) { Gap = Gap }.CenteredVertically().WithMargin(Gap, Gap, Gap, Gap + FootHeight);

    Columns Foot()
    {
        var skip = Buttons.Blue("Skip", () => isSkipped = true).Wide(200);
        var hint = Number("Click anywhere to go on. Escape skips.").Middle().CenteredVertically().Growing();
        var next = Buttons.Green("Next", () => taps++, "next").Wide(230);
        return Row(18, skip, hint, next).At(Align.Fill, Align.End).WithMargin(Gap, Gap);
    }

    static Element Draw(Panel picture, string text) => Column(0,
        new ModelView(picture.Size, picture.Show) { Speed = 0, Margin = new(9, 9, 9, 0) }.Growing(),
        Overlay(Note(text).Middle().CenteredVertically()).High(WordsHeight).On(strip, 24, 6).WithMargin(6, 0, 6, 6))
        .On(new(18, picture.Top, picture.Bottom) { Border = Cream, BorderWidth = 9, Shadow = 12 });

    /// <summary>To be run while game time stands.</summary>
    public IEnumerator<Wait> Tell(LogManager log, AudioManager audio)
    {
        foreach (var panel in panels) panel.Opacity = 0;
        yield return Wait.Frame; // until then the pictures have no size
        for (int id = 1; id <= panels.Count && !isSkipped; id++)
        {
            if (id == OnFirstPage + 1) ShowPage(1);
            audio.PlaySFX("CardTurns", 0.5f);
            var fading = panels[id - 1].Play(panels[id - 1].FadeTo(1, FadeTime));
            yield return Wait.Until(() => !fading.IsPlaying || TakeTap());
            fading.Finish();
            log.LogTutorialStart("story", id);
            log.LogAQTutorial("story", id);
            double end = log.Game.InterfaceClock.Now + Patience;
            yield return Wait.Until(() => log.Game.InterfaceClock.Now >= end || TakeTap());
            log.LogTutorialComplete("story", id);
        }
    }

    bool TakeTap()
    {
        if (isSkipped) return true;
        if (taps == 0) return false;
        taps--;
        return true;
    }

    protected override void Click(Vector2 at) => taps++;

    public override bool UseKey(KeyPressed key)
    {
        if (key.Key == Key.Escape) isSkipped = true;
        if (key is { Key: Key.Enter or Key.Right, IsRepeat: false }) taps++;
        return true;
    }

    void ShowPage(int number)
    {
        for (int i = 0; i < pages.Length; i++) pages[i].IsVisible = i == number;
    }

    /// <summary>All pictures of a page fit on the screen, whatever its shape.</summary>
    protected override void ArrangeContent(Rect room)
    {
        foreach (var page in pages)
        {
            int count = page.Children.Count;
            int rows = room.Width > room.Height ? (count > 3 ? 2 : 1) : Math.Clamp(count, 1, 3);
            int columns = (count + rows - 1) / rows;
            float width = (room.Width - Gap) / columns - Gap - 1;
            float height = MathF.Min((room.Height - FootHeight - Gap) / rows - Gap, MathF.Min(Highest, width * Slimmest));
            page.LeastWidth = width;
            foreach (var panel in page.Children) panel.Height = height;
        }
        base.ArrangeContent(room);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        foreach (int page in (int[])[0, 1])
            yield return new("Opening story", $"page {page + 1}", stand =>
            {
                var story = new StoryView(new Tables().Read<OpeningStoryConfig>());
                story.ShowPage(page);
                stand.Layers.Hud.Children.Add(story);
            });
    }
}
