/*
 * Gives the inherited turntable code its rotation axis, taken from the chosen enum value, and its
 * pointer streams, taken from a touch component in the scene.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Mixing;

/// <summary>About which of its own axes a record turns.</summary>
public enum RotationAxis
{
    X,
    Y,
    /// <summary>
    /// Direction has no case of its own for this value: the default arm yields (0, 0, -1), while X
    /// and Y yield positive unit vectors.
    /// </summary>
    Z,
}

internal static class RotationAxes
{
    /// <summary>Clockwise for who looks along z, or down.</summary>
    public static Vector3 Direction(this RotationAxis axis) => axis switch
    {
        RotationAxis.X => Vector3.UnitX,
        RotationAxis.Y => Vector3.UnitY,
        _ => -Vector3.UnitZ,
    };
}

/// <summary>A turntable that stands in the scene.</summary>
public sealed class WorldTurntableView : TurntableView
{
    [Required] public TouchInputComponent? touchInputComponent;
    public RotationAxis rotationAxis = RotationAxis.Z;

    private protected override Vector3 Axis => rotationAxis.Direction();

    /// <summary>
    /// An unlisted value throws during this call, before there is a stream to subscribe to.
    /// </summary>
    private protected override Observable<PointerData> When(PointerEvent happening) => happening switch
    {
        PointerEvent.Down => touchInputComponent!.OnPointerDown,
        PointerEvent.BeginDrag => touchInputComponent!.OnDragBegin,
        PointerEvent.Drag => touchInputComponent!.OnDragUpdate,
        PointerEvent.EndDrag => touchInputComponent!.OnDragEnd,
        PointerEvent.Up => touchInputComponent!.OnPointerUp,
        _ => throw new ArgumentOutOfRangeException(nameof(happening)),
    };
}
