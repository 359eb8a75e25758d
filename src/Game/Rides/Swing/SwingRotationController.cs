/*
 * Turns a pivot about its X axis through a chain of tweens, each of which starts the next when it
 * completes. Swing goes from side to side while the seat stays taken; once it has been left,
 * ComeToRest takes over with ever smaller swings. A drag cuts the chain and sets the angle from
 * the finger, and letting go starts a new chain. These paths move the pivot through SetAngle and
 * share motion, isDragged and wasLeft.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Rides;

/// <summary>
/// Lets a swing swing. The first tap sends its rider up high, for as long as it stays; an empty swing dies down.
/// A finger can pull it back and let it go.
/// </summary>
public sealed class SwingRotationController : Component
{
    private const float ShareLeft = 0.75f;
    private const float SmallestShare = 0.1f;

    [Required] public Transform? pivot;

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 100;

    /// <summary>Degrees to either side.</summary>
    public float maxRotationDelta = 90;
    public SwingSeat swingSeat = new();
    [Required] public TouchInputComponent? touchInputComponent;
    public string rotateSoundGroup = "sfx_Zbv_nc_seesaw";

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private Vector3 rest;

    /// <summary>Degrees away from rest.</summary>
    private float angle;
    private Tween? motion;
    private bool isDragged;
    /// <summary>
    /// Stays true once the seat has been empty, even if somebody else sits down before the half
    /// swing ends. The next Swing sets it anew.
    /// </summary>
    private bool wasLeft;
    private float lastDrag;
    private Vector3 lastFinger;

    /// <summary>Puts an empty swing at rest at once.</summary>
    public void ResetRotation()
    {
        if (!swingSeat.IsSeated.Value)
        {
            motion?.Kill();
            SetAngle(0);
        }
    }

    protected override void OnWake() => rest = pivot!.LocalEulerAngles;

    protected override void OnStart()
    {
        swingSeat.IsSeated.Subscribe(isSeated => wasLeft |= !isSeated).AddTo(this);
        Observable<PointerData> taps = touchInputComponent!.OnPointerClick.Merge(swingSeat.snapPeg!.RiderTapped());
        // Take(1) uses up one tap per sitting, so further taps do not restart a swing that is
        // already going.
        swingSeat.IsSeated.While(() => taps.Take(1)).Subscribe(_ => Swing(maxRotationDelta)).AddTo(this);
        touchInputComponent.OnDragBegin.Subscribe(BeginDrag).AddTo(this);
        touchInputComponent.OnDragUpdate.Where(_ => isDragged).Subscribe(Drag).AddTo(this);
        touchInputComponent.OnDragEnd.Where(_ => isDragged).Subscribe(_ => EndDrag()).AddTo(this);
    }

    private void Swing(float offset)
    {
        wasLeft = !swingSeat.IsSeated.Value;
        SwingTo(offset, () =>
        {
            if (wasLeft)
            {
                ComeToRest(offset);
            }
            else
            {
                Swing(-offset);
            }
        });
    }

    private void ComeToRest(float offset)
    {
        // The sign flips each time and a quarter of the height is lost. With a maximum of 90 it
        // goes 90, -67.5, 50.6 and so on down to about 9.01; the next would be 6.8, which is under
        // the limit of 9, so it becomes 0 and the chain ends.
        float next = MathF.Abs(offset) * ShareLeft <= maxRotationDelta * SmallestShare ? 0 : -ShareLeft * offset;
        SwingTo(next, () =>
        {
            if (next != 0)
            {
                ComeToRest(next);
            }
        });
    }

    private void SwingTo(float offset, Action then)
    {
        // Under a finger the chain stops here, since the follow-up is dropped too. EndDrag starts
        // a new one.
        if (isDragged)
        {
            return;
        }

        motion?.Kill();
        audioService.PlaySoundGroup(rotateSoundGroup, pivot!.Position);
        // From rest to 90 at speed 100 takes 0.9 seconds, from 90 to -90 takes 1.8. Easing makes
        // this the average speed.
        float seconds = MathF.Abs(offset - angle) / rotationSpeed;
        motion = this.Tween(static swing => swing.angle, static (swing, degrees) => swing.SetAngle(degrees), offset, seconds)
            .Ease(Ease.InOutSine).OnComplete(then);
    }

    private void BeginDrag(PointerData finger)
    {
        isDragged = true;
        motion?.Kill();
        lastFinger = PlaceOf(finger);
    }

    /// <summary>Down and outwards pulls it towards the child, whichever side the finger is on.</summary>
    private void Drag(PointerData finger)
    {
        Vector3 place = PlaceOf(finger);
        Vector3 way = place - lastFinger;
        lastFinger = place;
        float distance = Vector3.Distance(place, pivot!.Position);
        // Without a distance there is nothing to divide by, and the angle could become NaN.
        if (way == Vector3.Zero || distance == 0)
        {
            return;
        }

        float rise = place.X > pivot.Position.X ? way.Y : -way.Y;
        float before = angle;
        // At a distance of 2, a move of 0.2 to the right gives atan(0.1), so the angle falls by
        // about 5.7 degrees.
        SetAngle(Math.Clamp(angle - float.RadiansToDegrees(MathF.Atan((way.X + rise) / distance)), -maxRotationDelta, maxRotationDelta));
        if ((angle - before) * lastDrag < 0)
        {
            audioService.PlaySoundGroup(rotateSoundGroup, pivot.Position);
        }

        // A finger that is held up at the limit keeps its last direction, so the sound still comes
        // when it turns back.
        lastDrag = angle == before ? lastDrag : angle - before;
    }

    private void EndDrag()
    {
        // This must come before Swing, because SwingTo does nothing during a drag.
        isDragged = false;
        Swing(maxRotationDelta);
    }

    private Vector3 PlaceOf(PointerData finger) => mainCamera.PointOnPlane(finger.Position, pivot!.Position.Z);

    private void SetAngle(float degrees)
    {
        angle = degrees;
        pivot!.LocalEulerAngles = rest + new Vector3(degrees, 0, 0);
    }

    [Authored]
    public sealed class SwingSeat
    {
        [Required] public MonoSnapPeg? snapPeg;

        private ReadOnlyObservableValue<bool>? isSeated;

        public ReadOnlyObservableValue<IActor?> SeatedActors => snapPeg!.PeggedActors;

        public ReadOnlyObservableValue<bool> IsSeated => isSeated ??= SeatedActors.Select(static actor => actor.Exists()).ToValue(snapPeg!);
    }
}
