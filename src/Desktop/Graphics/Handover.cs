using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Desktop.Graphics;

/// <summary>Ends a part of a picture. Where there is no graphics card, other threads then fill it in while this one goes on.</summary>
static class Handover
{
    const int MostMarks = 100;
    static readonly ConditionalWeakTable<GL, Queue<nint>> marks = [];

    /// <summary>
    /// To be used before all that makes a driver end a part by itself, too. Mesa frees its note of a part once that is filled in, even if the last
    /// thread is still busy signing it, and the game dies. A mark holds the note, and is kept until that thread must be long done.
    /// </summary>
    public static void HandOver(this GL gl)
    {
        var kept = marks.GetOrCreateValue(gl);
        kept.Enqueue(gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None));
        if (kept.Count > MostMarks) gl.DeleteSync(kept.Dequeue());
    }
}
