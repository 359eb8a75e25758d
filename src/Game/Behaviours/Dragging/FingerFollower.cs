using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Takes an actor along with a finger: it hangs from it in the air, and runs after it on the ground if it has legs.</summary>
internal sealed class FingerFollower
{
    private const string Grip = "drag";
    private const string Feet = "base";

    private static readonly Vector3 TowardChild = -Vector3.UnitZ;

    private readonly Subject<PointerData> firstTouch = new();
    private readonly IActor actor;
    private readonly Camera camera;
    private readonly IAnchoringComponent anchoring;
    private readonly float height;
    private PointerData? finger;
    private float zPlane;
    private List<MovementConstraint>? constraints;
    private IDisposable? run;

    public FingerFollower(IActor actor, Camera camera)
    {
        this.actor = actor;
        this.camera = camera;
        anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        height = Vector3.Distance(anchoring.GetPosition(Grip), anchoring.GetPosition(Feet));
    }

    /// <summary>Who hangs in the air moves with the picture.</summary>
    public Transform? CameraGroup { get; init; }

    public Trait? InAirTrait { get; init; }

    public Trait? DraggedTrait { get; init; }

    /// <summary>What counts as ground when the finger points at it.</summary>
    public int GroundLayers { get; init; }

    public Collider? Body { get; init; }

    /// <summary>Without them it is lifted wherever the finger goes.</summary>
    public IMovementComponent? Legs { get; init; }

    public void Begin(CompositeDisposable work)
    {
        ITouchInputComponent touch = actor.GetActorComponent<ITouchInputComponent>()!;

        // If another finger pulls, too, it has to wait until this one lets go: nobody is in two places.
        Observable<PointerData> touches = Observable.Merge(touch.OnDragBegin, touch.OnDragUpdate, firstTouch).Where(touching => touching == finger);
        new DragBehaviourDraggedDataStream(Observable.Return(true), touches, anchoring, camera,
            GroundLayers).DraggedDataStream.Subscribe(Follow).AddTo(work);
        work.Add(Disposable.Create(LetGo));
        After.Frames().SelectMany(_ => anchoring.IsGrounded()).Subscribe(ShowGround).AddTo(work);
    }

    /// <summary>Follows this finger, on a plane at this depth and within these limits, from where the finger is now.</summary>
    public bool Aim((float ZPlane, PointerData Pointer, List<MovementConstraint> Constraints) target)
    {
        (zPlane, finger, constraints) = (target.ZPlane, target.Pointer, target.Constraints);
        firstTouch.OnNext(target.Pointer);
        return true;
    }

    public void LetGo()
    {
        EndRun();
        actor.Set(DraggedTrait, false);
        actor.Set(InAirTrait, false);
        if (actor.Exists())
        {
            LeavePicture();
            Legs?.Stop();
        }
    }

    private void Follow((Vector3 Place, Hit Ground, bool IsOverGround) sample)
    {
        actor.Set(DraggedTrait, true);
        bool shouldFloat = ShouldFloat(sample.Place, anchoring.GetPosition(Grip));
        if (sample.IsOverGround && !shouldFloat && Legs != null)
        {
            Run(Legs, sample.Ground);
        }
        else if (shouldFloat)
        {
            Carry(sample.Place);
        }
        else
        {
            // First the turn: it may move the grip.
            anchoring.SetActorForwardDirection(TowardChild);
            Carry(OnDragPlane(sample.Place));
        }
    }

    /// <summary>As long as the finger is still over the body, below the grip.</summary>
    private bool ShouldFloat(Vector3 eventPosition, Vector3 dragOrigin) =>
        Body.Exists() && Body.Bounds.Contains(eventPosition) && eventPosition.Y <= dragOrigin.Y;

    private void Run(IMovementComponent legs, Hit ground)
    {
        EndRun();
        run = legs.RunTo(Constrained(ground.Point + ground.Normal * height)).Subscribe();
    }

    private void EndRun()
    {
        run?.Dispose();
        run = null;
    }

    private void Carry(Vector3 place)
    {
        EndRun();
        Legs?.Disable(enableObstacle: false);
        anchoring.SetPosition(place, Grip);
    }

    private Vector3 OnDragPlane(Vector3 place) => Constrained(camera.PointOnPlane(camera.WorldToScreen(place).XY(), zPlane));

    private Vector3 Constrained(Vector3 place)
    {
        foreach (MovementConstraint constraint in constraints ?? [])
        {
            place = constraint.ApplyConstraint(place);
        }

        return place;
    }

    private void ShowGround(bool isOnGround)
    {
        if (isOnGround)
        {
            LeavePicture();
        }
        else
        {
            anchoring.SetActorParent(CameraGroup);
        }

        actor.Set(InAirTrait, !isOnGround);
    }

    private void LeavePicture()
    {
        if (!anchoring.IsPegged())
        {
            anchoring.SetActorParent(null);
        }
    }
}
