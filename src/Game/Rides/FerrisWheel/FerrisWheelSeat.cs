using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Rides;

/// <summary>A seat of a ferris wheel. It hangs upright and swings as the wheel carries it along.</summary>
public sealed class FerrisWheelSeat : Component
{
    /// <summary>It, or an object below it, carries what feels a finger on the seat.</summary>
    [Required] public MonoSnapPeg? peg;

    /// <summary>The wheel's own z angle at which this seat is at the bottom.</summary>
    public float rotationAtBottomPosition;

    /// <summary>Where a rider jumps first, so that it doesn't go through the seat.</summary>
    [Required] public Transform? jumpOutFirstPoint;

    /// <summary>How far it swings, in degrees, when it moves left (1), right (−1) or somewhere between.</summary>
    public Curve swingCurve = Curve.Linear(-1, 10, 1, -10);
    public float easingSpeed = 2.5f;

    /// <summary>What swings.</summary>
    [Required] public SceneObject? seatView;

    private Vector3 positionLastFrame;
    private Tween? seatShake;

    /// <summary>Who sits there or is about to.</summary>
    public IActor? ownerOfSeat { get; private set; }

    public bool seatClaimed => ownerOfSeat != null;

    public Vector3 JumpOutFirstPoint => jumpOutFirstPoint!.Position;

    internal ITouchInputComponent Touch => field ??= peg!.GetInChildren<ITouchInputComponent>()!;

    /// <summary>Also taps on who sits there.</summary>
    internal Observable<PointerData> Taps => Touch.OnPointerClick.Merge(peg!.RiderTapped());

    internal bool IsFree => !seatClaimed && peg!.IsEmpty();

    /// <summary>Whoever has it already keeps it.</summary>
    public void SetOwner(IActor newOwner) => ownerOfSeat ??= newOwner;

    public void ClearOwner() => ownerOfSeat = null;

    public void Click() => ShakeSeat(15, 0.33f);

    /// <param name="strength">In degrees.</param>
    public void ShakeSeat(float strength, float duration)
    {
        seatShake?.Complete();
        seatShake = seatView!.Transform.PunchRotation(new Vector3(0, 0, Rng.Value > 0.5f ? strength : -strength),
            duration, vibrato: 10, elasticity: 1);
    }

    protected override void OnStart() => positionLastFrame = Transform.Position;

    protected override void OnUpdate()
    {
        Vector3 movementVector = (Transform.Position - positionLastFrame).Normalized();
        positionLastFrame = Transform.Position;
        if (seatShake is not { IsOver: false })
        {
            Quaternion hanging = Rotations.FromEuler(0, 0, swingCurve.Evaluate(-movementVector.X));
            Transform view = seatView!.Transform;
            view.LocalRotation = Quaternion.Normalize(Quaternion.Lerp(view.LocalRotation, hanging, Math.Clamp(easingSpeed * Time.Delta, 0, 1)));
        }
    }
}

/// <summary>Shakes seats whenever something happens in the scene.</summary>
public sealed class ShakeFerrisWheelSeatsOnSceneEvent : Component
{
    [Required] public List<FerrisWheelSeat> seats = [];
    [Required] public SceneEvent? shakeSceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart() => sceneEventsController.When(shakeSceneEvent)
        .Subscribe(_ => seats.ForEach(seat => seat.ShakeSeat(Rng.Range(5f, 10f), Rng.Range(0.33f, 0.56f)))).AddTo(this);
}
