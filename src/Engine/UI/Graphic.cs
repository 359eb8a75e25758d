using System.Numerics;

namespace Engine;

/// <summary>Something that a canvas shows: a picture, a text.</summary>
[RunOrder(Wake = -90)]
public abstract class Graphic : Component
{
    public Color color = Color.White;

    /// <summary>Whether touches meet it. One that is fully see-through takes them too.</summary>
    public bool takesRays = true;

    /// <summary>By how much its touched area is smaller than itself on each side; negative widths make it larger.</summary>
    public Edges rayPadding;

    /// <summary>Whether masks above it cut it.</summary>
    public bool isMaskable = true;

    /// <summary>Shared with others that use it. None for a plain picture.</summary>
    public Material? material;

    private UIRect? box;

    /// <summary>Where it lies and how large it is.</summary>
    public UIRect Box => box ??= Get<UIRect>() ?? SceneObject.Add<UIRect>();

    public Canvas? Canvas => SceneObject.GetInParents<Canvas>();

    /// <summary>Its place in the canvas's drawing order: what is drawn later has a greater one. −1 while it isn't drawn.</summary>
    public int Depth => Canvas?.DepthOf(this) ?? -1;

    /// <summary>What it is drawn with. Asked for whenever it is drawn.</summary>
    public virtual Material? MaterialForDrawing => material;

    /// <summary>Whether a touch at this point of its own space meets it.</summary>
    protected internal virtual bool IsHitAt(Vector2 local) => rayPadding.Inside(Box.LocalRect).Contains(local);

    protected internal abstract void Paint(CanvasBrush brush);

    protected internal override void OnWake() => _ = Box;
}
