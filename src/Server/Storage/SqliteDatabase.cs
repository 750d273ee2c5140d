using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>The tables in a file. It is not touched before somebody needs it, and a login does not.</summary>
public sealed class SqliteDatabase(string folder) : Database
{
    readonly string address = new SqliteConnectionStringBuilder { DataSource = Path.Combine(folder, "server.db") }.ToString();
    /// <summary>SQLite has one writer at a time, and lets the others sleep far longer than a write takes.</summary>
    readonly Lock writing = new();
    volatile bool isSetUp;

    protected override DbConnection Connect()
    {
        if (!isSetUp) SetUp();
        return Open();
    }

    public override int Change(string sql, object[] values, bool isPrecious = false)
    {
        lock (writing)
        {
            using var connection = Connect();
            Execute(connection, isPrecious ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = NORMAL");
            return Execute(connection, sql, values);
        }
    }

    public override void Dispose()
    {
        if (!isSetUp) return;
        using var connection = new SqliteConnection(address);
        lock (writing) SqliteConnection.ClearPool(connection);
    }

    void SetUp()
    {
        lock (writing)
        {
            if (isSetUp) return;
            Directory.CreateDirectory(folder);
            using var connection = Open();
            Execute(connection, $"PRAGMA journal_mode = WAL; {Tables}");
            isSetUp = true;
        }
    }

    SqliteConnection Open()
    {
        var connection = new SqliteConnection(address);
        connection.Open();
        return connection;
    }
}
