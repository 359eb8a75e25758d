/*
 * Answers questions about push messages with a fixed no. The installer binds the interface lazily
 * and hands the stage to the service, which needs it to reach the preferences when permission is
 * asked for.
 */
using Quillory.Utils;

namespace Bravonauts.App;

/// <summary>Push messages, and the permission for them.</summary>
public interface IMessagingService
{
    bool IsMessagingEnabled { get; }

    bool IsMessagingPermissionAuthorized { get; }

    void PerformBookKeeping();

    void AskPermission();

    void OpenNotificationSettings();
}

public sealed class MonoMessagingServiceInstaller : Component, IInstaller
{
    public void Install(Container container) =>
        container.BindLazily<IMessagingService>(scope => scope.Create<MonoMessagingService>(Argument.Of(Stage)));
}

/// <summary>A desktop gets no push messages: asking is noted, and the answer is no.</summary>
public sealed class MonoMessagingService(Stage stage) : IMessagingService
{
    private const string AlreadyAsked = "ZBV_AlreadySawNativePopup";

    public bool IsMessagingEnabled => false;

    public bool IsMessagingPermissionAuthorized => false;

    public void PerformBookKeeping() { }

    public void AskPermission()
    {
        Preferences preferences = stage.Get<Preferences>();
        // Asking again writes the same 1, so repeated calls do no harm. Saving straight afterwards
        // keeps the mark from depending on some later save.
        preferences.SetInt(AlreadyAsked, 1);
        preferences.Save();
    }

    public void OpenNotificationSettings()
    {
        if (FileSystemUtils.CanOpenSettings())
        {
            FileSystemUtils.OpenSettings();
        }
    }
}
