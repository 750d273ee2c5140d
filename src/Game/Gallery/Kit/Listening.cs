/*
 * Offers the sounds in pages of buttons that carry their own sound, and the music on one page
 * where each piece takes over from the last.
 */
using Art.Audio;
using Engine.Sound;

namespace Qel.Gallery;

/// <summary>Every sound and every piece of music, to be heard at a press.</summary>
static class Listening
{
    const int OnAPage = 18;

    public static IEnumerable<Exhibit> Exhibits()
    {
        // Sorted before it is cut, so names run on from page to page: 40 of them would give 18, 18
        // and 4.
        foreach (var (page, names) in Sounds.Names.Order().Chunk(OnAPage).Index())
            yield return new("Sounds", $"{page + 1}", stand =>
            {
                var grid = new Grid(2) { Gap = 15 };
                foreach (string name in names)
                {
                    var button = Buttons.Blue(name, () => { });
                    button.Sound = name;
                    grid.Children.Add(button);
                }
                stand.Lay(grid);
            });

        yield return new("Music", "", stand =>
        {
            // Shared by Play and Silence, so either fades what Play began last; null until then,
            // when there is nothing to fade.
            Voice? playing = null;
            stand.Lay([.. Pieces.All.Select(piece => Buttons.Blue(piece.Name, () => Play(piece))), Buttons.Red("Silence", () => playing?.FadeTo(0, 1))]);

            void Play(Piece piece)
            {
                playing?.FadeTo(0, 1);
                playing = Game.Current.Mixer.Play(piece.Play(seed: 1), Channel.Music);
            }
        });
    }
}
