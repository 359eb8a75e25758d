/*
 * Resizes a panel by one of its lower corners, never below MinSize, and does nothing while its
 * anchors are wrong.
 */
using System.Numerics;

namespace Quillory.DebugWindow;

/// <summary>A handle in a lower corner, by which a panel is made larger or smaller.</summary>
public sealed class CanvasResizer : Component, IDragHandler
{
    private static readonly Vector2 MinSize = new(800, 600);

    /// <summary>Must hang from the upper right corner of its parent.</summary>
    [Required] public UIRect resizeTarget = null!;
    [Required] public CanvasScaler canvasScaler = null!;
    public Origin resizeOrigin;

    public enum Origin
    {
        BottomLeft,
        BottomRight,
    }

    private bool AreAnchorsValid => resizeTarget.AnchorMin == Vector2.One && resizeTarget.AnchorMax == Vector2.One;

    public void OnDrag(PointerData data)
    {
        if (!data.IsDragging || !AreAnchorsValid)
        {
            return;
        }

        Vector2 drag = canvasScaler.ToUnits(data.Delta);
        // Dragging away from the panel enlarges it, so the left corner counts X the other way
        // round. Y falls when dragging down: a drag of (10, -5) on the right corner turns 900 by
        // 700 into 910 by 705.
        float width = resizeTarget.Size.X + (resizeOrigin == Origin.BottomRight ? drag.X : -drag.X);
        resizeTarget.Size = Vector2.Max(MinSize, new Vector2(width, resizeTarget.Size.Y - drag.Y));
        // The panel hangs from its right side, so it must move along for the right edge to follow
        // the pointer. At the minimum width it stays put.
        if (resizeOrigin == Origin.BottomRight && width > MinSize.X)
        {
            resizeTarget.Transform.LocalPosition += new Vector3(drag.X, 0, 0);
        }
    }

    protected override void OnEnable()
    {
        if (!AreAnchorsValid)
        {
            Log.Error($"{resizeTarget} can't be resized: both its anchors must be (1, 1).");
        }
    }
}
