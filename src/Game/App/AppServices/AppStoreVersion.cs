/*
 * Compares the app's own version with a minimum taken from remote settings. ReadSettings stores
 * that minimum when the update event fires, and NeedsUpdate only reads what was stored, so it
 * answers false until a readable version has arrived.
 */
using Bravonauts.Library;
using Quillory.Core;

namespace Bravonauts.App;

public interface IAppStoreVersionService
{
    bool NeedsUpdate();
}

/// <summary>Says whether this version of the app is too old, as far as remote settings know.</summary>
public sealed class AppStoreVersion : Singleton<AppStoreVersion>, IAppStoreVersionService
{
    private const string EnabledKey = "Common.App.AppStoreVersion.Enabled";
    private const string MinVersionKey = "Common.App.AppStoreVersion.MinVersion";

    /// <summary>
    /// Kept so that OnDestroy unsubscribes from the same object; null if no such service was found.
    /// </summary>
    private IRemoteConfig? remoteConfig;
    private string minVersion = "";

    public bool NeedsUpdate()
    {
        // Parts are compared as numbers, so 1.9.0 is older than 1.10.0. If either text cannot be
        // parsed, the answer is false.
        bool isTooOld = Version.TryParse(minVersion, out Version? oldest)
            && Version.TryParse(Stage.Get<Device>().AppVersion, out Version? own) && own < oldest;
        if (isTooOld)
        {
            Log.Info($"AppStoreVersionWrapper Info: Application Needs to update to Version : {minVersion}");
        }

        return isTooOld;
    }

    protected override void OnInitialize()
    {
        remoteConfig = ServiceContainer.GetService<IRemoteConfig>();
        if (remoteConfig != null)
        {
            remoteConfig.RemoteConfigUpdatedEvent += ReadSettings;
        }
    }

    protected override void OnDestroy()
    {
        if (remoteConfig != null)
        {
            remoteConfig.RemoteConfigUpdatedEvent -= ReadSettings;
        }

        base.OnDestroy();
    }

    private void ReadSettings(IRemoteConfig source)
    {
        // A missing switch counts as on; only an explicit false turns the check off, which also
        // drops a minimum stored earlier.
        bool isEnabled = !source.TryGetValue(EnabledKey, out bool wanted) || wanted;
        minVersion = isEnabled && source.TryGetValue(MinVersionKey, out string? oldest) ? oldest! : "";
    }
}
