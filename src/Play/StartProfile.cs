using System.Runtime;

namespace Play;

/// <summary>The runtime notes what it had to compile, and at the next start does that early, on another processor.</summary>
static class StartProfile
{
    const string FileName = "start.profile";

    public static void Play(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(FileName);
        // It has been read, and is written anew at the end. A damaged one can stop the runtime, and must not do so twice.
        try { File.Delete(Path.Combine(folder, FileName)); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { }
    }
}
