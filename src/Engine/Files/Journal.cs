using Engine.Core;

namespace Engine.Files;

/// <summary>A file that grows by lines, which are written in the background. A full one is put aside as NAME.old, and a new one begins.</summary>
public sealed class Journal
{
    const int MostBytes = 4_000_000;
    readonly string path;
    readonly Log log;
    readonly Lock gate = new();
    readonly Writer writer;
    MemoryStream waiting = new(), taken = new();
    bool isWriting;

    internal Journal(string path, Log log)
    {
        this.path = path;
        this.log = log;
        writer = new(WriteAll, log);
    }

    public void Add(ReadOnlySpan<byte> line)
    {
        lock (gate)
        {
            waiting.Write(line);
            waiting.WriteByte((byte)'\n');
            if (isWriting) return;
            isWriting = true;
            writer.Start();
        }
    }

    internal void Finish() => writer.Finish();

    void WriteAll()
    {
        while (TakeNext())
            try { Write(); }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                log.SayOnce($"{path} cannot be written: {problem.Message}");
            }
    }

    bool TakeNext()
    {
        lock (gate)
        {
            (waiting, taken) = (taken, waiting);
            waiting.SetLength(0);
            return isWriting = taken.Length > 0;
        }
    }

    void Write()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (new FileInfo(path) is { Exists: true, Length: > MostBytes }) File.Move(path, path + ".old", overwrite: true);
        using var file = PrivateFile.Open(path, FileMode.Append);
        taken.WriteTo(file);
    }
}
