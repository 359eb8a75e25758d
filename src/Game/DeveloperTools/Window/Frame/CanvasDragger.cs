/*
 * Moves a panel along with the pointer, turning the pointer's pixels into canvas units so that
 * both keep the same pace.
 */
using System.Numerics;

namespace Quillory.DebugWindow;

/// <summary>A handle by which a panel is moved.</summary>
public sealed class CanvasDragger : Component, IDragHandler
{
    [Required] public UIRect dragTarget = null!;
    [Required] public CanvasScaler canvasScaler = null!;

    public void OnDrag(PointerData data)
    {
        if (data.IsDragging)
        {
            dragTarget.Transform.LocalPosition += new Vector3(canvasScaler.ToUnits(data.Delta), 0);
        }
    }
}

internal static class CanvasUnits
{
    /// <summary>
    /// At a scale factor of 1.5, a drag of 30 pixels is 20 units.
    /// </summary>
    public static Vector2 ToUnits(this CanvasScaler scaler, Vector2 pixels) => pixels / scaler.ScaleFactorOn(scaler.Stage.Get<Screen>().Size);
}
