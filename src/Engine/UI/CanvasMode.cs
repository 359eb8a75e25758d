namespace Engine;

public enum CanvasMode
{
    /// <summary>Lies over the pictures of all cameras. Its world is the screen, in pixels.</summary>
    Overlay,

    /// <summary>Hangs in front of its camera and fills its view.</summary>
    Camera,

    /// <summary>Stands in the scene like any other thing.</summary>
    World,
}
