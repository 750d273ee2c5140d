using System.Data.Common;

namespace Server;

/// <summary>The server's two tables, behind SQL that SQLite and PostgreSQL both understand. Values are @p0, @p1 and so on.</summary>
public abstract class Database : IDisposable
{
    /// <summary>Names are bytes, since older ones may hold what a text column refuses.</summary>
    protected const string Tables = """
        CREATE TABLE IF NOT EXISTS backups (account TEXT PRIMARY KEY, content BYTEA NOT NULL);
        CREATE TABLE IF NOT EXISTS scores (
            board TEXT NOT NULL, player TEXT NOT NULL, alias TEXT NOT NULL, name BYTEA NOT NULL,
            avatar INTEGER NOT NULL, score INTEGER NOT NULL, timer BIGINT NOT NULL,
            PRIMARY KEY (board, player));
        CREATE INDEX IF NOT EXISTS ranking ON scores (board, score DESC, timer, alias);
        """;

    /// <summary>Opens a connection to a database with the tables in it.</summary>
    protected abstract ValueTask<DbConnection> Connect();

    public virtual async Task<List<T>> Read<T>(string sql, object[] values, Func<DbDataReader, T> take)
    {
        await using var connection = await Connect();
        await using var command = Command(connection, sql, values);
        await using var reader = await command.ExecuteReaderAsync();
        List<T> rows = [];
        while (await reader.ReadAsync()) rows.Add(take(reader));
        return rows;
    }

    /// <summary>Changes what is stored. Once it is over, the change outlives a kill.</summary>
    /// <param name="isPrecious">Whether it must outlive a power cut, too, even if that is slower.</param>
    /// <returns>How many rows it has touched.</returns>
    public virtual async Task<int> Change(string sql, object[] values, bool isPrecious = false)
    {
        await using var connection = await Connect();
        await using var command = Command(connection, sql, values);
        return await command.ExecuteNonQueryAsync();
    }

    public abstract void Dispose();

    /// <summary>Holds the thread, as only the set-up and SQLite may.</summary>
    protected static int Execute(DbConnection connection, string sql, params object[] values)
    {
        using var command = Command(connection, sql, values);
        return command.ExecuteNonQuery();
    }

    static DbCommand Command(DbConnection connection, string sql, object[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        foreach (var (number, value) in values.Index())
        {
            var parameter = command.CreateParameter();
            parameter.ParameterName = $"p{number}";
            parameter.Value = value;
            command.Parameters.Add(parameter);
        }
        return command;
    }
}
