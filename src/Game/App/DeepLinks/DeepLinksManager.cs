using Quillory.Core;
using R3;

namespace Bravonauts.App;

/// <summary>Obeys the link with which the app was started, and those that come while it runs.</summary>
public sealed class DeepLinksManager : Component
{
    /// <summary>The last link, or "[none]".</summary>
    public string DeeplinkURL { get; private set; } = "[none]";

    protected override void OnWake()
    {
        Device device = Stage.Get<Device>();
        Own(device.Links.Subscribe(Handle));
        if (device.LaunchLink.Length > 0)
        {
            Handle(device.LaunchLink);
        }
    }

    private void Handle(string link)
    {
        Log.Info($"DeepLinksManager onDeepLinkActivated: DeepLink url {link}");
        DeeplinkURL = link;
        ServiceContainer.GetService<IDeepLinkSystem>()?.Parse(link).Execute();
    }
}
