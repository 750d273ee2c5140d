using System.Data.Common;
using Npgsql;
using Server;

namespace ServerHost;

/// <summary>The tables on a PostgreSQL, which several servers can share.</summary>
sealed class PostgresDatabase : Database
{
    /// <summary>A PostgreSQL takes a hundred from all who ask it. The connection that is named may say otherwise.</summary>
    const int MostConnections = 20;
    readonly NpgsqlDataSource source;

    public PostgresDatabase(string connection)
    {
        source = NpgsqlDataSource.Create($"Maximum Pool Size={MostConnections};{connection}");
        using var first = source.OpenConnection();
        // Servers that start together would get in each other's way, in spite of IF NOT EXISTS.
        Execute(first, $"BEGIN; SELECT pg_advisory_xact_lock(hashtext('qel tables')); {Tables} COMMIT;");
    }

    protected override async ValueTask<DbConnection> Connect() => await source.OpenConnectionAsync();

    public override void Dispose() => source.Dispose();
}
