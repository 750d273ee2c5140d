using Npgsql;
using Server;
using ServerHost;

namespace Tests.Server;

/// <summary>An empty place for a server's tables: always on SQLite, and also on the PostgreSQL that QEL_TEST_POSTGRES names.</summary>
sealed class Databases
{
    static readonly string? postgres = Environment.GetEnvironmentVariable("QEL_TEST_POSTGRES");
    readonly bool isFile;
    readonly string place;

    public Databases(string kind)
    {
        isFile = kind == "SQLite";
        place = isFile ? TestFolder.Create() : NewSchema();
    }

    public static TheoryData<string> Kinds => string.IsNullOrEmpty(postgres) ? ["SQLite"] : ["SQLite", "PostgreSQL"];

    /// <summary>What tells a server's program to use it.</summary>
    public string[] Options => [isFile ? "--data" : "--database", place];

    public Database Open() => isFile ? new SqliteDatabase(place) : new PostgresDatabase(place);

    static string NewSchema()
    {
        string schema = $"test_{Guid.NewGuid():N}";
        using var source = NpgsqlDataSource.Create(postgres!);
        using var command = source.CreateCommand($"CREATE SCHEMA {schema}");
        command.ExecuteNonQuery();
        return $"{postgres};Search Path={schema}";
    }
}
