using System.Runtime.InteropServices;

namespace Play;

/// <summary>Catches Ctrl+C and the system's request to end, so that the game can save first. A second one ends it at once.</summary>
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
        signal.Cancel = !hasCome;
        hasCome = true;
    }

    public void Dispose()
    {
        foreach (var registration in registrations) registration.Dispose();
    }
}
