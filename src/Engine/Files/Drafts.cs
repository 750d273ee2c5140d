using System.Buffers;

namespace Engine.Files;

/// <summary>
/// The newest versions of files that change all the time, in memory that is used again. Only a version that is really written or read
/// becomes an array of its own, on the thread that needs it.
/// </summary>
sealed class Drafts
{
    readonly Dictionary<string, ArrayBufferWriter<byte>> buffers = [];
    readonly HashSet<string> waiting = [];

    public bool IsEmpty => waiting.Count == 0;

    public void Put(string name, ReadOnlySpan<byte> content)
    {
        if (!buffers.TryGetValue(name, out var buffer)) buffers[name] = buffer = new();
        buffer.ResetWrittenCount();
        buffer.Write(content);
        waiting.Add(name);
    }

    public void Forget(string name) => waiting.Remove(name);

    public List<(string Name, byte[] Content)> TakeAll()
    {
        List<(string, byte[])> all = [.. waiting.Select(name => (name, buffers[name].WrittenSpan.ToArray()))];
        waiting.Clear();
        return all;
    }
}
