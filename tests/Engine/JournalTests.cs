/*
 * Writes 5000 numbered lines to a journal and checks that the file put aside and the current one
 * together hold each number once and in order.
 */
namespace Tests.Engine;

public sealed class JournalTests
{
    [Fact]
    public void AFullJournalIsPutAsideAndNoLineIsLost()
    {
        string folder = TestFolder.Create();
        const int lines = 5000;
        using (var game = TestGame.Start(folder: folder))
        {
            var journal = game.Files.OpenJournal("notes/journal");
            for (int i = 0; i < lines; i++)
            {
                journal.Add([.. $"{i}".PadRight(1000).Select(letter => (byte)letter)]);
                if (i == lines - 100) game.Files.Finish();
            }
        }
        // The older lines come first. int.Parse accepts the spaces that pad each number to 1000
        // characters.
        string[] files = [Path.Combine(folder, "notes/journal.old"), Path.Combine(folder, "notes/journal")];
        Assert.Equal(Enumerable.Range(0, lines), files.SelectMany(File.ReadLines).Select(int.Parse));
    }
}
