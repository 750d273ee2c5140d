using System.Diagnostics;

namespace Play;

/// <summary>
/// Ends a game that is to end, but whose loop does not answer any more: when a Wayland session is over, neither showing a picture nor asking for
/// events may ever return.
/// </summary>
sealed class Watchman : IDisposable
{
    /// <summary>Seconds for a loop to answer. Counted one by one, as a machine that sleeps or a debugger stops the count, too.</summary>
    const int Patience = 5;
    readonly Func<bool> isEndDue;
    readonly Action save;
    readonly Lock game = new();
    readonly ManualResetEventSlim hasAnswered = new();

    /// <summary>To be made by the thread of the loop, which has the game from then on.</summary>
    /// <param name="isEndDue">Asked once a second, on another thread.</param>
    /// <param name="save">Saves everything, on another thread, but only while the loop has left the game.</param>
    public Watchman(Func<bool> isEndDue, Action save)
    {
        this.isEndDue = isEndDue;
        this.save = save;
        game.Enter();
        new Thread(Watch) { IsBackground = true, Name = "Watchman" }.Start();
    }

    /// <summary>The loop does something that may never return, and touches nothing of the game meanwhile.</summary>
    public void LeaveGame() => game.Exit();

    /// <summary>The loop goes on with the game, unless that was given up.</summary>
    public void ReturnToGame() => game.Enter();

    void Watch()
    {
        for (int left = Patience; left > 0;)
        {
            if (hasAnswered.Wait(TimeSpan.FromSeconds(1))) return;
            if (isEndDue()) left--;
        }
        // A loop that is stuck within the game has left it in the middle of something. Then what is on the disk has to do.
        if (game.TryEnter()) save();
        else if (hasAnswered.IsSet) return; // just now
        Process.GetCurrentProcess().Kill(); // an orderly end would wait for the driver
    }

    /// <summary>The loop has ended by itself, and saves for as long as it needs.</summary>
    public void Dispose() => hasAnswered.Set();
}
