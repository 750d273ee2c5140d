namespace Qel.Composition;

/// <summary>The privacy policy in full, for as long as it has no web page.</summary>
sealed class PrivacyText : PopupView
{
    static readonly (string Question, string Answer)[] sections =
    [
        ("What is written down", "What happens in the game: what you build, buy and finish, your level and purses, and when and how long you play."),
        ("What is not", "Your real name, your address, your other files, and whatever you do outside the game."),
        ("Where it is kept", "On this computer, in the folder \"reports\" beside your saved game. Nothing is written before you agree. What you did until then is added afterwards."),
        ("The game's server", "The one that is built in keeps everything on this computer. Reports go to no server."),
        ("If you play with another server", "At each start it is told the game's version and your part of the world, such as Europe. "
            + "In events it gets your chosen name, face, score and playing time, and shows them to other players."),
        ("Backups", "Only after you turn on cloud save in your profile does the server keep a copy of your saved game."),
        ("How to be rid of the reports", "Delete their folder at any time. The game then begins a new one. Your save does not need it."),
    ];

    public PrivacyText() : base("Privacy", "ribbon_blue")
    {
        WideWidth = 1500;
        foreach (var (question, answer) in sections) Hold(Column(6, Heading(question), Note(answer)).WithMargin(18, 0));
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Privacy policy", "in full", stand => stand.Layers.Views.Show(new PrivacyText()));
    }
}
