using System.Numerics;

namespace Engine;

/// <summary>
/// The rectangle of an element on a canvas. It is held by two anchors in its parent's rectangle, each from (0, 0) bottom left
/// to (1, 1): where they coincide the element keeps its size, where they lie apart it stretches with the parent.
/// The transform's place is the pivot's, so moving either moves both.
/// </summary>
public sealed class UIRect : Component
{
    [Authored]
    private Vector2 anchorMin = new(0.5f);

    [Authored]
    private Vector2 anchorMax = new(0.5f);

    [Authored]
    private Vector2 pivot = new(0.5f);

    [Authored]
    private Vector2 sizeDelta = new(100);

    /// <summary>The point in the parent's space from which <see cref="AnchoredPosition"/> counts.</summary>
    [Authored]
    private Vector2 anchorPoint;

    [Authored]
    private Vector2 size = new(100);

    /// <summary>The rectangle by which the children were last placed.</summary>
    [Authored]
    private Rect shownToChildren = new(-50, -50, 100, 100);

    public UIRect? Parent => Transform.Parent?.SceneObject.Get<UIRect>();

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Change(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Change(ref anchorMax, value);
    }

    /// <summary>The point of the element that stands on its place and about which it turns and grows.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    /// <summary>How much larger the element is than the space between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Change(ref sizeDelta, value);
    }

    /// <summary>Where the pivot stands, seen from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => Transform.LocalPosition.XY() - anchorPoint;
        set => Transform.LocalPosition = new Vector3(value + anchorPoint, Transform.LocalPosition.Z);
    }

    /// <summary>The way from the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set
        {
            Vector2 change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>The way from the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            Vector2 change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    /// <summary>Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get => size;
        set => SizeDelta += value - size;
    }

    /// <summary>The rectangle in the element's own space, whose origin is the pivot.</summary>
    public Rect LocalRect => new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>Lets the element fill a part of its parent, all of it by default.</summary>
    public void Stretch(Vector2? from = null, Vector2? to = null)
    {
        AnchorMin = from ?? Vector2.Zero;
        AnchorMax = to ?? Vector2.One;
        SizeDelta = Vector2.Zero;
        AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Lets the element stand at a corner of its parent, or at the middle of an edge, whatever the parent's size.</summary>
    /// <param name="corner">From (0, 0) bottom left to (1, 1).</param>
    public void PinTo(Vector2 corner, Vector2 offset = default)
    {
        Pivot = AnchorMin = AnchorMax = corner;
        AnchoredPosition = offset;
    }

    /// <summary>Bottom left, top left, top right, bottom right. On an overlay canvas the world is the screen.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        Rect rect = LocalRect;
        Matrix4x4 toWorld = Transform.WorldMatrix;
        corners[0] = Vector3.Transform(new Vector3(rect.Min, 0), toWorld);
        corners[1] = Vector3.Transform(new Vector3(rect.X, rect.Max.Y, 0), toWorld);
        corners[2] = Vector3.Transform(new Vector3(rect.Max, 0), toWorld);
        corners[3] = Vector3.Transform(new Vector3(rect.Max.X, rect.Y, 0), toWorld);
    }

    /// <summary>
    /// The point of the screen in the element's own space, seen through the canvas's camera. False if the canvas
    /// is seen from the side.
    /// </summary>
    public bool TryGetLocalPoint(Vector2 screenPoint, Camera? camera, out Vector2 local)
    {
        var world = new Vector3(screenPoint, Transform.Position.Z);
        if (camera != null)
        {
            Ray ray = camera.ScreenRay(screenPoint);
            if (!ray.Meets(Planes.Through(Transform.Position, Transform.Forward), out float distance))
            {
                local = default;
                return false;
            }

            world = ray.At(distance);
        }

        local = Transform.ToLocalPoint(world).XY();
        return true;
    }

    protected internal override void OnWake() => Refresh(keepsPlace: false);

    /// <summary>The object has a new parent. Either it kept its place in the world, or it keeps its place between its anchors.</summary>
    internal void ParentChanged(bool keptPlace) => Refresh(keptPlace);

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value || !float.IsFinite(value.X + value.Y))
        {
            return;
        }

        field = value;
        Refresh(keepsPlace: false);
    }

    private void Refresh(bool keepsPlace)
    {
        Vector2 position = AnchoredPosition;
        Rect around = Parent?.LocalRect ?? default;
        anchorPoint = around.Min + around.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        if (!keepsPlace)
        {
            AnchoredPosition = position;
        }

        size = around.Size * (anchorMax - anchorMin) + sizeDelta;
        if (LocalRect == shownToChildren)
        {
            return;
        }

        shownToChildren = LocalRect;
        foreach (Transform child in Transform.Children)
        {
            child.SceneObject.Get<UIRect>()?.Refresh(keepsPlace: false);
        }
    }
}
