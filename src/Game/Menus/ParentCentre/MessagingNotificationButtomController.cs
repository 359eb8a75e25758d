using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

/// <summary>The button with which parents allow push messages. Where there are none, it isn't offered.</summary>
public sealed class MessagingNotificationButtomController : Component, IPointerClickHandler
{
    private const float SecondsUntilSecondLook = 1;

    /// <summary>All that belongs to the button.</summary>
    public List<SceneObject> toggleAreas = [];

    /// <summary>Its face once messages are allowed.</summary>
    [Required] public SceneObject? openSettingsContent;

    /// <summary>Its face before.</summary>
    [Required] public SceneObject? allowNotificationsContent;

    [Inject]
    private readonly IMessagingService messagingService = null!;

    public void UpdateText()
    {
        ShowFace();

        // The system may still be asking.
        After.Seconds(SecondsUntilSecondLook).Subscribe(_ => ShowFace()).AddTo(this);
    }

    void IPointerClickHandler.OnPointerClick(PointerData data)
    {
        if (messagingService.IsMessagingPermissionAuthorized)
        {
            messagingService.OpenNotificationSettings();
        }
        else
        {
            messagingService.AskPermission();
        }

        UpdateText();
    }

    protected override void OnEnable()
    {
        messagingService.PerformBookKeeping();
        UpdateText();
    }

    protected override void OnStart()
    {
        if (!messagingService.IsMessagingEnabled)
        {
            toggleAreas.ForEach(static area => area.SetActive(false));
        }
    }

    private void ShowFace()
    {
        bool isAllowed = messagingService.IsMessagingPermissionAuthorized;
        openSettingsContent!.SetActive(isAllowed);
        allowNotificationsContent!.SetActive(!isAllowed);
    }
}
