using Quillory.Core;

namespace Bravonauts.App;

/// <summary>An app in a phone's store, and where the way to it began.</summary>
public sealed record AppStoreProduct(string Identifier, string Campaign = "", string Provider = "", string MediaType = "");

public interface IAppStoreHandler
{
    void OnOpenAppInStore(string appId, bool forceOverrideController);

    void OnOpenAppInStore(AppStoreProduct product, bool forceOverrideController);

    /// <summary>An app for phones that runs on a Mac.</summary>
    bool IsIOSOnMac();
}

/// <summary>Opens an app's page in the device's store. A desktop has none.</summary>
public sealed class AppStoreHandler : Singleton<AppStoreHandler>, IAppStoreHandler
{
    public void OnOpenAppInStore(string appId, bool forceOverrideController) => Refuse(nameof(OnOpenAppInStore));

    public void OnOpenAppInStore(AppStoreProduct product, bool forceOverrideController) => Refuse(nameof(OnOpenAppInStore));

    public bool IsIOSOnMac()
    {
        Refuse(nameof(IsIOSOnMac));
        return false;
    }

    public void OnAppStoreClosed() => Log.Info("AppStoreHandler Info: AppStore closed");

    private static void Refuse(string operation) => Log.Info($"AppStoreHandler::{operation} - Not supported in for this platform");
}
