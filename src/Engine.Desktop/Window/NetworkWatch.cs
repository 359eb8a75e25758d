using System.Net.NetworkInformation;

namespace Engine.Desktop;

/// <summary>Tells the device whether there is a network.</summary>
internal sealed class NetworkWatch : IDisposable
{
    private readonly Device device;

    public NetworkWatch(Device device)
    {
        this.device = device;
        Tell(NetworkInterface.GetIsNetworkAvailable());
        NetworkChange.NetworkAvailabilityChanged += Hear;
    }

    public void Dispose() => NetworkChange.NetworkAvailabilityChanged -= Hear;

    private void Hear(object? sender, NetworkAvailabilityEventArgs change) => Tell(change.IsAvailable);

    private void Tell(bool isAvailable) => device.Reachability = isAvailable ? Reachability.LocalNetwork : Reachability.None;
}
