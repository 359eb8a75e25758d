using System.Net.NetworkInformation;

namespace Engine.Desktop;

/// <summary>Tells the device whether there is a network. Finding that out takes a while, and nobody waits for it.</summary>
internal sealed class NetworkWatch : IDisposable
{
    private readonly Device device;

    public NetworkWatch(Device device)
    {
        this.device = device;
        Task.Run(() =>
        {
            NetworkChange.NetworkAvailabilityChanged += Hear;
            Tell(NetworkInterface.GetIsNetworkAvailable());
        });
    }

    public void Dispose() => NetworkChange.NetworkAvailabilityChanged -= Hear;

    private void Hear(object? sender, NetworkAvailabilityEventArgs change) => Tell(change.IsAvailable);

    private void Tell(bool isAvailable) => device.Reachability = isAvailable ? Reachability.LocalNetwork : Reachability.None;
}
