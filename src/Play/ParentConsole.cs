using System.Runtime.InteropServices;

namespace Play;

/// <summary>
/// On Windows a program either gets a console of its own or none at all. The game has none, as it would lie beside the window.
/// So what it prints goes to the console in which it was started, if there is one.
/// </summary>
static class ParentConsole
{
    const int Output = -11, Errors = -12, Parent = -1, NoFile = 0;

    /// <summary>To be called before anything is printed.</summary>
    public static void Join()
    {
        if (!OperatingSystem.IsWindows()) return;
        nint output = GetStdHandle(Output), errors = GetStdHandle(Errors);
        if (!AttachConsole(Parent)) return;
        Keep(Output, output);
        Keep(Errors, errors);
    }

    /// <summary>What somebody has led to a file or another program still goes there.</summary>
    static void Keep(int stream, nint given)
    {
        if (GetFileType(given) != NoFile) SetStdHandle(stream, given);
    }

    [DllImport("kernel32")] static extern bool AttachConsole(int process);
    [DllImport("kernel32")] static extern nint GetStdHandle(int stream);
    [DllImport("kernel32")] static extern bool SetStdHandle(int stream, nint handle);
    [DllImport("kernel32")] static extern int GetFileType(nint file);
}
