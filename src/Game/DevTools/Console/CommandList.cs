/*
 * Gathers the tables of commands into titled groups, which DevToolsInstaller hands to DevConsole.
 * The two help commands read the groups back from the console that runs them, so they describe
 * whatever list it was given. Their DevConsole parameter is a service and not a typed word, which
 * is why the count of words decides between them.
 */
namespace Qel.DevTools;

sealed record CommandGroup(string Title, Command[] Commands);

/// <summary>All that the console knows.</summary>
static class CommandList
{
    /// <summary>
    /// DevConsole.Find takes the first command with the right name and argument count, so a second
    /// one with both the same would not be reached.
    /// </summary>
    public static readonly CommandGroup[] All =
    [
        new("Console", [new("help", "List all commands", ListAll), new("help", "Explain the commands that have a word in them", Explain)]),
        new("Purses", PurseCommands.All),
        new("World", WorldCommands.All),
        new("Well", WellCommands.All),
        new("Timers", TimerCommands.All),
        new("Offers", OfferCommands.All),
        new("Ads", AdCommands.All),
        new("Chests", ChestCommands.All),
        new("Gods", GodCommands.All),
        new("Events", EventCommands.All),
        new("Beanstalk", BeanstalkCommands.All),
        new("Mine", MineCommands.All),
        new("Army", ArmyCommands.All),
        new("Tutorials", TutorialCommands.All),
        new("Tuning", TuningCommands.All),
        new("Saves", SaveCommands.All),
        new("Meshes", DevTool.Commands),
        new("Objects", ObjectCommands.All),
        new("State", StateCommands.All),
    ];

    static string ListAll(DevConsole console)
    {
        var groups = console.Groups.Select(group => $"{group.Title}: {string.Join(' ', group.Commands.Select(command => command.Name).Distinct())}");
        return string.Join('\n', [.. groups, "help <word> explains a group or a command. Tab completes; a semicolon joins commands."]);
    }

    static string Explain(DevConsole console, string word)
    {
        // The title is searched too, so the name of a group lists its commands.
        var lines =
            from topic in console.Groups
            from command in topic.Commands
            where $"{topic.Title} {command.Name} {command.Description}".Contains(word, StringComparison.OrdinalIgnoreCase)
            select $"{command.Usage} - {command.Description}";
        return string.Join('\n', lines.DefaultIfEmpty($"No command has '{word}' in it."));
    }
}
