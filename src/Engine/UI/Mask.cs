namespace Engine;

/// <summary>Shows what hangs below it only where its own picture is. Touches meet it only inside its rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>Whether the picture is drawn too, or only lends its shape.</summary>
    public bool showsItself = true;
}

/// <summary>Cuts what hangs below it at the sides of its rectangle: the window of a scroll view.</summary>
public sealed class RectMask : Component;
