using System.Net.NetworkInformation;

namespace Engine.Desktop;

/// <summary>
/// Tells the device whether there is a network. Finding that out takes a while, and nobody waits for it. The system would also tell of each
/// change, but whoever listens to it loads all that it takes to talk to other machines, and that stays in memory.
/// </summary>
internal sealed class NetworkWatch : IDisposable
{
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(5);

    private readonly Device device;
    private readonly Timer timer;

    public NetworkWatch(Device device)
    {
        this.device = device;
        timer = new Timer(_ => Look(), null, TimeSpan.Zero, BetweenLooks);
    }

    public void Dispose() => timer.Dispose();

    private void Look()
    {
        try
        {
            device.Reachability = NetworkInterface.GetIsNetworkAvailable() ? Reachability.LocalNetwork : Reachability.None;
        }
        catch (NetworkInformationException)
        {
            // Then it stays as it was found last.
        }
    }
}
