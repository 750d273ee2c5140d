using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The tables in a file. It is not touched before somebody needs it, and a login does not. SQLite holds the thread that asks it until the
/// disk has answered, so only a few may ask at a time; the others wait without a thread.
/// </summary>
public sealed class SqliteDatabase(string folder) : Database
{
    const int Readers = 4;
    const UnixFileMode OwnerAlone = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    readonly string file = Path.Combine(folder, "server.db");
    readonly string address = new SqliteConnectionStringBuilder { DataSource = Path.Combine(folder, "server.db") }.ToString();
    readonly TaskFactory reading = new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Readers).ConcurrentScheduler);
    /// <summary>SQLite has one writer at a time, and lets the others sleep far longer than a write takes.</summary>
    readonly TaskFactory writing = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);
    readonly Lock settingUp = new();
    volatile bool isSetUp;
    // Only a write touches these.
    SqliteConnection? writer;
    bool? isCareful;

    public override Task<List<T>> Read<T>(string sql, object[] values, Func<DbDataReader, T> take) =>
        reading.StartNew(() => base.Read(sql, values, take)).Unwrap();

    public override Task<int> Change(string sql, object[] values, bool isPrecious = false) => writing.StartNew(() =>
    {
        writer ??= OpenTables();
        if (isPrecious != isCareful) Execute(writer, isPrecious ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = NORMAL");
        isCareful = isPrecious;
        return Execute(writer, sql, values);
    });

    protected override ValueTask<DbConnection> Connect() => new(OpenTables());

    public override void Dispose()
    {
        if (!isSetUp) return;
        using var connection = new SqliteConnection(address);
        writing.StartNew(() =>
        {
            writer?.Dispose();
            SqliteConnection.ClearPool(connection);
        }).Wait();
    }

    SqliteConnection OpenTables()
    {
        if (!isSetUp) SetUp();
        return Open();
    }

    void SetUp()
    {
        lock (settingUp)
        {
            if (isSetUp) return;
            Directory.CreateDirectory(folder);
            KeepPrivate();
            using var connection = Open();
            Execute(connection, $"PRAGMA journal_mode = WAL; {Tables}");
            isSetUp = true;
        }
    }

    /// <summary>SQLite would make a file that all can read. What it puts beside one has the same rights.</summary>
    void KeepPrivate()
    {
        if (OperatingSystem.IsWindows()) return; // there, the folder is the user's own
        if (!File.Exists(file))
        {
            new FileStream(file, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, UnixCreateMode = OwnerAlone }).Dispose();
            return;
        }
        try
        {
            foreach (string present in Directory.GetFiles(folder, "server.db*")) File.SetUnixFileMode(present, OwnerAlone);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { } // some disks know no rights
    }

    SqliteConnection Open()
    {
        var connection = new SqliteConnection(address);
        connection.Open();
        return connection;
    }
}
