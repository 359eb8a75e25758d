using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Mixing;

/// <summary>
/// A knob in a groove along the world's z. It follows a finger, comes to a touch of the groove, and walks on a bit when it is
/// tapped.
/// </summary>
public sealed class WorldSliderView : Component, ISliderView
{
    private const float FarthestTouch = 100;
    private const float StepSeconds = 0.5f;

    /// <summary>A tap moves the knob by this share of the track.</summary>
    private const float Step = 0.2f;

    /// <summary>Where on the track the knob stands at first, from 0 to 1.</summary>
    public float startingTValue;
    public float minValue;
    public float maxValue = 1;
    [Required] public Transform? knobTransform;
    [Required] public TouchInputComponent? knobTouchInputComponent;

    /// <summary>The ends of the track, from the knob's parent, along the world's axes. This one has the smaller z.</summary>
    public Vector3 minLocalPosition;
    public Vector3 maxLocalPosition;
    [Required] public TouchInputComponent? grooveTouchInputComponent;
    [Required] public Collider? grooveCollider;
    [Required] public Camera? mainCamera;

    private readonly ObservableValue<float> currentValue = new();

    /// <summary>Which way the next tap moves it. At the ends it turns back.</summary>
    private float step = Step;
    private float lowZ;
    private float highZ;
    private Vector3 place;
    private Tween? walk;

    public Observable<float> CurrentValue => currentValue;

    public float MinValue => minValue;

    public float MaxValue => maxValue;

    /// <summary>Moves the knob, as if somebody had pushed it.</summary>
    /// <param name="share">Of the track, from 0 to 1.</param>
    public void WalkTo(float share)
    {
        walk?.Kill();
        walk = this.Tween(static view => view.place.Z, static (view, at) => view.Put(at), Scalars.Lerp(lowZ, highZ, share), StepSeconds);
    }

    protected override void OnStart()
    {
        place = knobTransform!.Position;
        float parentZ = knobTransform.Parent?.Position.Z ?? 0;
        (lowZ, highZ) = (parentZ + minLocalPosition.Z, parentZ + maxLocalPosition.Z);
        Put(Scalars.Lerp(lowZ, highZ, startingTValue));

        ITouchInputComponent knob = knobTouchInputComponent!;
        knob.OnDragBegin.Select(begin => knob.OnDragUpdate.StartWith(begin).Until(knob.OnDragEnd)).Switch()
            .Subscribe(finger => Take(PlaceOf(finger).Z)).AddTo(this);
        grooveTouchInputComponent!.OnPointerDown.Subscribe(TouchGroove).AddTo(this);
        knob.OnPointerClick.Subscribe(finger => WalkFrom(PlaceOf(finger).Z)).AddTo(this);
    }

    private void TouchGroove(PointerData finger)
    {
        if (grooveCollider!.Raycast(mainCamera!.ScreenRay(finger.Position), out Hit hit, FarthestTouch))
        {
            Take(hit.Point.Z);
        }
    }

    private void WalkFrom(float z)
    {
        float share = MathF.Abs(z - lowZ) / MathF.Abs(highZ - lowZ);

        // However the knob came to an end, a tap leads it away from there.
        step = share > 0.8f ? -Step : share < 0.2f ? Step : step;
        Take(z);
        WalkTo(share + step);
    }

    /// <summary>A finger goes before a walk.</summary>
    private void Take(float z)
    {
        walk?.Kill();
        Put(z);
    }

    private void Put(float z)
    {
        place.Z = z < lowZ ? lowZ : z > highZ ? highZ : z;
        knobTransform!.Position = place;
        currentValue.Value = Scalars.Lerp(minValue, maxValue, MathF.Abs(place.Z - lowZ) / MathF.Abs(highZ - lowZ));
    }

    /// <summary>The point under the finger, as deep in the picture as the knob.</summary>
    private Vector3 PlaceOf(PointerData finger) =>
        mainCamera!.ScreenToWorld(new Vector3(finger.Position, mainCamera.WorldToScreen(knobTransform!.Position).Z));
}
