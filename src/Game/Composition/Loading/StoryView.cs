using Art.Story;
using Engine.Geometry;
using Qel.Analytics;
using Qel.Data;

namespace Qel.Composition;

/// <summary>Tells how it all began, picture after picture. A tap shows the present one at once, the next tap goes on.</summary>
sealed class StoryView : Element
{
    const int OnFirstPage = 6;
    const float FadeTime = 1, Patience = 5, Gap = 30, Slimmest = 1.25f;
    readonly List<Element> panels = [];
    readonly Grid[] pages = [NewPage(), NewPage()];
    int taps;

    /// <param name="texts">One for each picture.</param>
    public StoryView(OpeningStoryConfig texts)
    {
        IsSolid = true;
        Background = new BoxStyle(0, 0x3B2450, 0x24142C);
        foreach (var (number, text) in texts.Panels.Index())
        {
            var panel = Draw(Beginning.Panels[Math.Min(number, Beginning.Panels.Count - 1)], text);
            panels.Add(panel);
            pages[number < OnFirstPage ? 0 : 1].Children.Add(panel);
        }
        Fill(this, pages);
        ShowPage(0);
    }

    static Grid NewPage() => new Grid(1) { Gap = Gap }.CenteredVertically().WithMargin(Gap, Gap);

    static Element Draw(Panel picture, string text) => Column(0,
        new ModelView(picture.Size, picture.Draw) { Speed = 0, Margin = new(9, 9, 9, 0) }.Growing(),
        Note(text).Middle().On(Theme.Paper with { Radius = 27 }, 21, 12).WithMargin(9, 0, 9, 9))
        .On(new(36, picture.Top, picture.Bottom) { Border = 0xFFF4E0, BorderWidth = 9, Shadow = 12 });

    /// <summary>To be run while game time stands.</summary>
    public IEnumerator<Wait> Tell(LogManager log)
    {
        foreach (var panel in panels) panel.Opacity = 0;
        for (int id = 1; id <= panels.Count; id++)
        {
            if (id == OnFirstPage + 1) ShowPage(1);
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
        if (taps == 0) return false;
        taps--;
        return true;
    }

    protected override void Click(Vector2 at) => taps++;

    void ShowPage(int number)
    {
        for (int i = 0; i < pages.Length; i++) pages[i].IsVisible = i == number;
    }

    /// <summary>All pictures of a page fit on the screen, whatever its shape.</summary>
    protected override void ArrangeContent(Rect room)
    {
        foreach (var page in pages)
        {
            int count = page.Children.Count, rows = room.Width > room.Height ? (count > 3 ? 2 : 1) : Math.Min(count, 3), columns = (count + rows - 1) / Math.Max(1, rows);
            page.LeastWidth = (room.Width - Gap) / columns - Gap - 1;
            foreach (var panel in page.Children) panel.Height = MathF.Min((room.Height - Gap) / rows - Gap, MathF.Min(900, page.LeastWidth!.Value * Slimmest));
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
