namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A stepping stone along the rail.</summary>
[Authored]
public sealed class Platform
{
    /// <summary>What rises and sinks.</summary>
    [Required] public Transform? platformObj;

    /// <summary>Where Zuvia stands on it.</summary>
    [Required] public Transform? jumpToLocation;

    /// <summary>Carries the camera target for who stands there.</summary>
    [Required] public SceneObject? cameraTargetObject;

    /// <summary>Hidden until it appears.</summary>
    [Required] public SceneObject? platformView;

    /// <summary>Heard when it has risen.</summary>
    public string platformRaisedSG = "";

    public Transform PlatformObj => platformObj!;

    public Transform JumpToLocation => jumpToLocation!;

    public SceneObject CameraTargetObject => cameraTargetObject!;

    public SceneObject PlatformView => platformView!;

    public string PlatformRaisedSg => platformRaisedSG;
}

/// <summary>A pose, and the hole through which it fits.</summary>
[Authored]
public sealed class ShapeMatcher
{
    /// <summary>The state of the animator.</summary>
    public string animPose = "";

    /// <summary>Drawn when it is needed.</summary>
    [Required] public KeptForScenes<Sprite>? hologramSprite;

    public string AnimPose => animPose;

    public Sprite HologramSprite => hologramSprite!.Value;
}

/// <summary>A lamp on each side of the rail.</summary>
[Authored]
public sealed class RailLight
{
    [Required] public SceneObject? rightLight;
    [Required] public SceneObject? leftLight;

    public SceneObject RightLight => rightLight!;

    public SceneObject LeftLight => leftLight!;

    public void Switch(bool isOn)
    {
        RightLight.SetActive(isOn);
        LeftLight.SetActive(isOn);
    }
}
