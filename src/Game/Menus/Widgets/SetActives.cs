using R3;

namespace Bravonauts.Menus;

/// <summary>Buttons that switch things on and off.</summary>
public sealed class ToggleUISetActive : Component
{
    public List<Button> buttons = [];
    public List<SceneObject> objectsToToggle = [];

    protected override void OnStart() =>
        buttons.AnyClicked().Subscribe(_ => objectsToToggle.ForEach(static it => it.SetActive(!it.ActiveInHierarchy))).AddTo(this);
}

/// <summary>Switches its object on or off as soon as the scene begins, however it was left while somebody worked on it.</summary>
public sealed class InitialStateSetActive : Component
{
    public InitialState initialState;

    public enum InitialState
    {
        Active = 0,
        Inactive = 1,
    }

    protected override void OnStart() => SceneObject.SetActive(initialState == InitialState.Active);
}

/// <summary>Keeps what is meant for one kind of device from all others. A desktop counts as the plain kind.</summary>
public sealed class DeviceBasedUISetActive : Component
{
    public PlatformType platform;

    public enum PlatformType
    {
        AndroidAny = 0,
        IOS = 1,
        Google = 2,
        Samsung = 3,
        Amazon = 4,
    }

    protected override void OnWake() => SceneObject.SetActive(platform is PlatformType.AndroidAny or PlatformType.Google);
}
