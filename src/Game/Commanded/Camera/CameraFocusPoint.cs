namespace Bravonauts.Commanded;

/// <summary>A picture that <see cref="FocusCamera"/> can take: what it looks at, from which side, and from how far.</summary>
public sealed class CameraFocusPoint : Component
{
    public float FieldOfView = 20;
    public float Distance = 20;

    /// <summary>How much farther back the camera stands in a window of 4 to 3 or narrower.</summary>
    public float SquareScreenOffset;
}

public static partial class PrivateEvents
{
    public sealed class CameraFocusPointEvent : Slot<CameraFocusPointEvent, CameraFocusPoint>;
}
