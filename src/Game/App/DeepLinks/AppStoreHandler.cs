using Quillory.Core;

namespace Bravonauts.App;

public interface IAppStoreHandler
{
    void OnOpenAppInStore(string appId, bool forceOverrideController);
}

/// <summary>Opens an app's page in the device's store. A desktop has none.</summary>
public sealed class AppStoreHandler : Singleton<AppStoreHandler>, IAppStoreHandler
{
    public void OnOpenAppInStore(string appId, bool forceOverrideController) =>
        Log.Info("AppStoreHandler::OnOpenAppInStore - Not supported in for this platform");
}
