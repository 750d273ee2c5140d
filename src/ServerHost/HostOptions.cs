using System.Net;

namespace ServerHost;

/// <summary>What can be set on the command line.</summary>
sealed record HostOptions
{
    public IPAddress Listen { get; private init; } = IPAddress.Loopback;
    public int Port { get; private init; } = 7420;
    public string DataFolder { get; private init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "qel-server");
    public string? Database { get; private init; }

    public const string Help = """
        Usage: play server [options]
          --port N               7420 unless told otherwise; 0 takes any free one
          --listen ADDRESS       other than 127.0.0.1. Games sign in over https only, so put a proxy before it that speaks that
          --data FOLDER          where the SQLite file lies
          --database CONNECTION  PostgreSQL instead, as "Host=db;Database=qel;Username=qel"; its password goes into PGPASSWORD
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
                _ => throw new ArgumentException($"'{pair[0]}' is not known here, or its value is of no use.\n{Help}"),
            };
        return options;
    }
}
