using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Lets an actor follow the finger: hanging from it in the air, running after it on the ground.</summary>
public sealed class TargetedDragBehaviourSo : BehaviourSo<TargetedDragBehaviour, TargetedDragBehaviourSo>
{
    public Trait? inAirTrait;
    public Trait? draggedTrait;

    /// <summary>What counts as ground when the finger points at it.</summary>
    public int groundLayers;

    protected override void Register(IActor actor, TargetedDragBehaviour behaviour) => actor.AddBehaviour<IDragBehaviour>(behaviour);
}

public sealed class TargetedDragBehaviour(IActor actor, TargetedDragBehaviourSo settings)
    : SwitchedBehaviour<TargetedDragBehaviourSo>(actor, settings), IDragBehaviour
{
    private const string Grip = "drag";
    private const string Feet = "base";
    private const float FarthestGround = 50;

    private static readonly Vector3 TowardChild = -Vector3.UnitZ;

    private readonly Subject<PointerData> firstTouch = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Who hangs in the air moves with the picture.</summary>
    [Inject("cameraGroup", Optional = true)]
    private readonly Transform? cameraGroup;

    private IAnchoringComponent anchoring = null!;
    private IMovementComponent? movement;
    private Collider? body;
    private float height;
    private float zPlane;
    private List<MovementConstraint>? constraints;
    private IDisposable? run;

    public bool Activate((float, PointerData, List<MovementConstraint>) target)
    {
        (zPlane, PointerData pointer, constraints) = target;
        SwitchOn();
        firstTouch.OnNext(pointer);
        return true;
    }

    protected internal override void Begin()
    {
        anchoring = Need<IAnchoringComponent>();
        movement = Actor.GetActorComponent<IMovementComponent>();
        body = Actor.GetActorComponent<IColliderComponent>()?.Collider;
        height = Vector3.Distance(anchoring.GetPosition(Grip), anchoring.GetPosition(Feet));
        ITouchInputComponent touch = Need<ITouchInputComponent>();
        Observable<PointerData> touches = Observable.Merge(touch.OnDragBegin, touch.OnDragUpdate, firstTouch);
        new DragBehaviourDraggedDataStream(IsActive, touches, anchoring, mainCamera, Settings.groundLayers).DraggedDataStream.Subscribe(Follow).AddTo(Lifetime);
        LetGo();
    }

    protected override void OnActive(CompositeDisposable work)
    {
        work.Add(Disposable.Create(LetGo));
        After.Frames().SelectMany(_ => anchoring.GetGroundedStream(Feet, FarthestGround))
            .Select(static report => report.Item1)
            .DistinctUntilChanged()
            .Subscribe(ShowGround)
            .AddTo(work);
    }

    private void Follow((Vector3 Place, Hit Ground, bool IsOverGround) sample)
    {
        Actor.Set(Settings.draggedTrait, true);
        bool isOverItself = body.Exists() && body.Bounds.Contains(sample.Place) && sample.Place.Y <= anchoring.GetPosition(Grip).Y;
        if (sample.IsOverGround && !isOverItself && movement != null)
        {
            Run(sample.Ground);
        }
        else
        {
            Carry(isOverItself ? sample.Place : OnDragPlane(sample.Place));
            if (!isOverItself)
            {
                anchoring.SetActorForwardDirection(TowardChild);
            }
        }
    }

    private void Run(Hit ground)
    {
        run?.Dispose();
        run = movement!.RunTo(Constrained(ground.Point + ground.Normal * height)).Subscribe();
    }

    private void Carry(Vector3 place)
    {
        run?.Dispose();
        run = null;
        movement?.Disable(enableObstacle: false);
        anchoring.SetPosition(place, Grip);
    }

    private Vector3 OnDragPlane(Vector3 place) => Constrained(mainCamera.PointOnPlane(mainCamera.WorldToScreen(place).XY(), zPlane));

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
        if (!isOnGround)
        {
            anchoring.SetActorParent(cameraGroup);
        }
        else
        {
            LeavePicture();
        }

        Actor.Set(Settings.inAirTrait, !isOnGround);
    }

    private void LetGo()
    {
        run?.Dispose();
        run = null;
        Actor.Set(Settings.draggedTrait, false);
        Actor.Set(Settings.inAirTrait, false);
        if (Actor.Exists())
        {
            LeavePicture();
            movement?.Stop();
        }
    }

    private void LeavePicture()
    {
        if (!anchoring.IsPegged())
        {
            anchoring.SetActorParent(null);
        }
    }
}
