using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Makes a module, with all that stands on it, a job for the clumsy crew as long as it lies free in their area.</summary>
public class ClumsyCrewTarget : Component, IClumsyCrewTarget
{
    private const float SecondsBetweenLooks = 0.25f;

    /// <summary>It hops and rocks, but neither tips over nor wanders off.</summary>
    private const float Push = 4;
    private const float Lift = 62;
    private const float OffCenter = 0.18f;
    private const float Upright = 0.96f;

    /// <summary>Where they take hold of it: the module itself, unless something else is named.</summary>
    public Collider? myCollider;

    private readonly ObservableValue<bool> isActive = new(false);
    private readonly Subject<IClumsyCrewTarget> destroyed = new();

    [Inject(Optional = true)]
    private readonly IClumsyCrewTargetService? clumsyCrewTargetService;

    private BuildingModule buildingModule = null!;
    private Bounds validBounds;

    public ReadOnlyObservableValue<bool> IsActive => isActive;

    public Observable<IClumsyCrewTarget> Destroyed => destroyed;

    public Vector3 Center => Transform.Position;

    public List<Vector3> Directions =>
        [Transform.Forward, Transform.Right, Transform.Up, -Transform.Forward, -Transform.Right, -Transform.Up];

    public Vector3 GetPosition() => Transform.Position with { Y = myCollider!.Bounds.Min.Y };

    public IEnumerable<Vector3> GetBaseCorners()
    {
        Bounds box = myCollider!.Bounds;
        return [box.Min, box.Min with { X = box.Max.X }, box.Min with { Z = box.Max.Z }, box.Max with { Y = box.Min.Y }];
    }

    public Observable<Vector3> GetPositionStream() =>
        Every.LateFrame.StartWith(Unit.Default).Select(_ => Transform.Position).Until(SceneObject.WhenDestroyed).Share();

    public bool IsInsideBounds() => validBounds.Contains(GetPosition());

    public void LiftTarget(Vector3 referencePosition)
    {
        // Two who lift at once would throw it over.
        if (Get<Body>() is not { } body || body.Velocity.Y > 0.4f || Transform.Up.Y < Upright)
        {
            return;
        }

        if (buildingModule.HasOthersOnTop)
        {
            // What the child has piled up hops straight up: it must not fall.
            body.AddForce(new Vector3(0, Lift, 0), ForceMode.Impulse);
            return;
        }

        Vector3 point = myCollider!.ClosestPoint(referencePosition);
        Vector3 away = ((point - referencePosition) with { Y = 0 }).Normalized();
        body.AddForceAt(away * Push + new Vector3(0, Lift, 0), Vector3.Lerp(Center, point, OffCenter), ForceMode.Impulse);
    }

    protected override void OnWake()
    {
        myCollider ??= Get<Collider>();
        buildingModule = Get<BuildingModule>()!;
    }

    protected override void OnStart()
    {
        if (clumsyCrewTargetService == null)
        {
            return;
        }

        validBounds = clumsyCrewTargetService.GetValidBounds;
        clumsyCrewTargetService.RegisterTarget(this);
        buildingModule.IsIdle.AsUnitObservable().Merge(Every.Seconds(SecondsBetweenLooks))
            .Select(_ => buildingModule.IsIdle.Value && IsInsideBounds())
            .DistinctUntilChanged()
            .Subscribe(Announce).AddTo(this);
    }

    protected override void OnDestroy()
    {
        isActive.Value = false;
        destroyed.OnNext(this);
    }

    protected virtual void Announce(bool isJob) => isActive.Value = isJob;
}

/// <summary>A module that the crew takes hold of by something else, and which writes into the log whether it is a job.</summary>
public sealed class ClumsyCrewTargetWithExternalCollider : ClumsyCrewTarget
{
    protected override void Announce(bool isJob)
    {
        Log.Info($"{this} is {isJob}");
        base.Announce(isJob);
    }
}
