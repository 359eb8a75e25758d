using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Hears that the system, or somebody at the terminal, wants the program to end. So it can end in good order;
/// whoever asks twice gets the sudden end.
/// </summary>
internal sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] registrations;
    private volatile bool hasCome;

    public EndSignals() =>
        registrations = [.. new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP }
            .Select(signal => PosixSignalRegistration.Create(signal, Hear))];

    public bool HasCome => hasCome;

    public void Dispose()
    {
        foreach (PosixSignalRegistration registration in registrations)
        {
            registration.Dispose();
        }
    }

    private void Hear(PosixSignalContext context)
    {
        context.Cancel = !hasCome;
        hasCome = true;
    }
}
