using System.Runtime.InteropServices;

namespace Play;

/// <summary>
/// Catches Ctrl+C and the system's requests to end, so that the game can save first. A second Ctrl+C ends it at once. The others often come
/// in twos, as from a terminal that closes.
/// </summary>
sealed class EndSignals : IDisposable
{
    readonly PosixSignalRegistration[] registrations;
    volatile bool hasCome;

    public EndSignals()
    {
        PosixSignal[] signals = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP];
        registrations = [.. signals.Select(signal => PosixSignalRegistration.Create(signal, Note))];
    }

    public bool HasCome => hasCome;

    void Note(PosixSignalContext signal)
    {
        signal.Cancel = !hasCome || signal.Signal != PosixSignal.SIGINT;
        hasCome = true;
    }

    public void Dispose()
    {
        foreach (var registration in registrations) registration.Dispose();
    }
}
