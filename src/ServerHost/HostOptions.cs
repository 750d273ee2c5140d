using System.Net;

namespace ServerHost;

/// <summary>What can be set, mostly on the command line.</summary>
sealed record HostOptions
{
    static readonly string usualFolder =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "qel-server");
    /// <summary>./play used to start the server in the project's folder, wherever it was called.</summary>
    static readonly string olderFolder = Path.Combine(Environment.GetEnvironmentVariable("QEL_PROJECT") ?? "", "qel-server");

    public IPAddress Listen { get; init; } = IPAddress.Loopback;
    public int Port { get; init; } = 7420;
    /// <summary>A new home lacks the usual place. Earlier versions then kept all players where they were started, and there they stay.</summary>
    public string DataFolder { get; init; } = !Directory.Exists(usualFolder) && Directory.Exists(olderFolder) ? olderFolder : usualFolder;
    public string? Database { get; init; }
    /// <summary>The address of a proxy whose word counts on where a request comes from.</summary>
    public IPAddress? Proxy { get; init; }
    /// <summary>How many accounts, and players on a board, one address may bring in a day.</summary>
    public int Accounts { get; init; } = 20;
    public int Competitors { get; init; } = 2000;
    /// <summary>How long a request may take: as long as games wait for an answer. Then it is over, whatever has come of it.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(15);

    public const string Help = """
        Usage: play server [options]
          --port N               7420 unless told otherwise; 0 takes any free one
          --listen ADDRESS       other than 127.0.0.1. Games sign in over https only: put an https proxy in front
          --data FOLDER          where the SQLite file lies
          --database CONNECTION  PostgreSQL instead, as "Host=db;Database=qel;Username=qel"; its password goes into PGPASSWORD
          --proxy ADDRESS        believes what this proxy adds to X-Forwarded-For. Otherwise all who come through it share the limits:
          --accounts N           first backups in a day from one address, 20 unless told otherwise
          --competitors N        new names on leaderboards in a day from one address, 2000 unless told otherwise
        Whoever has the key in QEL_OPERATOR_KEY may load every backup. Unless it is set, nobody may.
        """;

    public static HostOptions Read(string[] arguments)
    {
        var options = new HostOptions();
        foreach (string[] pair in arguments.Chunk(2))
            options = pair switch
            {
                ["--port", var text] when ushort.TryParse(text, out ushort port) => options with { Port = port },
                ["--listen", var text] when IPAddress.TryParse(text, out var address) => options with { Listen = address },
                ["--data", var folder] => options with { DataFolder = folder },
                ["--database", var connection] => options with { Database = connection },
                ["--proxy", var text] when IPAddress.TryParse(text, out var address) => options with { Proxy = address },
                ["--accounts", var text] when int.TryParse(text, out int count) && count > 0 => options with { Accounts = count },
                ["--competitors", var text] when int.TryParse(text, out int count) && count > 0 => options with { Competitors = count },
                _ => throw new ArgumentException($"'{pair[0]}' is not known here, or its value is of no use.\n{Help}"),
            };
        return options;
    }
}
