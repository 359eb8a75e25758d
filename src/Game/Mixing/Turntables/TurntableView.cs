using System.Numerics;
using R3;

namespace Bravonauts.Mixing;

/// <summary>A record that a finger can hold and turn.</summary>
public interface ITurntableView
{
    ReadOnlyObservableValue<bool> IsDragging { get; }

    /// <summary>It wiggles for a moment after a finger has let it go.</summary>
    ReadOnlyObservableValue<bool> IsScratching { get; }

    /// <summary>By how many degrees each move of the finger turns it, and 0 when the finger rests on it. Clockwise is positive.</summary>
    Observable<float> DragRotationDelta { get; }
}

/// <summary>Turns under the finger that touched it last, from where it lies. Where its touches come from is up to the derived class.</summary>
public abstract class TurntableView : Component, ITurntableView
{
    /// <summary>Around the middle, in pixels, where the smallest movement would be half a turn.</summary>
    private const float DeadRadius = 20;

    private const float RestSeconds = 0.1f;
    private const float WiggleDegrees = 40;
    private const float WiggleSeconds = 0.17f;

    private readonly ObservableValue<bool> isDragging = new();
    private readonly ObservableValue<bool> isScratching = new();
    private readonly ObservableValue<float> angle = ObservableValue<float>.Unset();
    private readonly Subject<float> turned = new();
    private PointerData? finger;
    private float lastAngle;
    private float wheelAngle;
    private float wiggle;

    protected TurntableView() => DragRotationDelta = turned.Select(StopWhenResting).Switch().Share();

    public ReadOnlyObservableValue<bool> IsDragging => isDragging;

    public ReadOnlyObservableValue<bool> IsScratching => isScratching;

    public Observable<float> DragRotationDelta { get; }

    /// <summary>In degrees, growing clockwise. Each press begins anew, with how far from the top the finger lies.</summary>
    public ReadOnlyObservableValue<float> Angle => angle;

    private protected abstract Vector3 Axis { get; }

    /// <summary>Every touch of the turntable, by what happened.</summary>
    private protected abstract Observable<PointerData> When(PointerEvent happening);

    protected override void OnStart()
    {
        When(PointerEvent.Down).Subscribe(Press).AddTo(this);
        When(PointerEvent.BeginDrag).Where(IsLeading).Subscribe(_ => isDragging.Value = true).AddTo(this);
        When(PointerEvent.Drag).Where(IsLeading).Subscribe(data => turned.OnNext(Follow(data))).AddTo(this);
        When(PointerEvent.Up).Where(IsLeading).Subscribe(Release).AddTo(this);
        When(PointerEvent.EndDrag).Subscribe(EndDrag).AddTo(this);
    }

    private bool IsLeading(PointerData data) => data == finger;

    private void Press(PointerData data)
    {
        finger = data;
        lastAngle = AngleOf(FromMiddle(data));
        wheelAngle = MathF.Abs(lastAngle);
    }

    private void Release(PointerData data)
    {
        Follow(data);
        isDragging.Value = false;
    }

    private void EndDrag(PointerData data)
    {
        if (IsLeading(data))
        {
            isDragging.Value = false;
        }

        if (!isScratching.Value)
        {
            Wiggle();
        }
    }

    /// <summary>Answers by how much the finger has turned it.</summary>
    private float Follow(PointerData data)
    {
        Vector2 place = FromMiddle(data);
        float now = AngleOf(place);
        float change = place.Length() <= DeadRadius ? 0 : Rotations.DeltaAngle(lastAngle, now);
        lastAngle = now;
        wheelAngle += change;
        angle.Value = wheelAngle;
        Turn(change);
        return change;
    }

    private Observable<float> StopWhenResting(float change) => After.Seconds(RestSeconds).Select(static _ => 0f)
        .Until(isDragging.Where(static isHeld => !isHeld)).StartWith(change);

    private void Wiggle()
    {
        isScratching.Value = true;
        wiggle = 0;
        new TweenSequence()
            .Append(WiggleTo(WiggleDegrees)).Append(WiggleTo(-WiggleDegrees)).Append(WiggleTo(WiggleDegrees)).Append(WiggleTo(-WiggleDegrees))
            .Target(this)
            .OnKill(() => isScratching.Value = false);
    }

    /// <summary>On top of what a finger does meanwhile.</summary>
    private Tween<float> WiggleTo(float degrees) =>
        this.Tween(static view => view.wiggle, static (view, value) => view.TurnWiggle(value), degrees, WiggleSeconds);

    private void TurnWiggle(float degrees)
    {
        Turn(degrees - wiggle);
        wiggle = degrees;
    }

    private void Turn(float degrees) => Transform.Rotate(Axis * degrees);

    private Vector2 FromMiddle(PointerData data)
    {
        Vector3 middle = data.PressCamera is { } camera ? camera.WorldToScreen(Transform.Position) : Transform.Position;
        return data.Position - new Vector2(middle.X, middle.Y);
    }

    /// <summary>0 above the middle, up to 180 to its right, and down to −180 to its left.</summary>
    private static float AngleOf(Vector2 place) => float.RadiansToDegrees(MathF.Atan2(place.X, place.Y));
}

/// <summary>A turntable on a canvas.</summary>
public sealed class CanvasTurntableView : TurntableView
{
    [Required] public Graphic? turntableGraphic;

    private protected override Vector3 Axis => -Vector3.UnitZ;

    private protected override Observable<PointerData> When(PointerEvent happening) => turntableGraphic!.SceneObject.When(happening);
}
