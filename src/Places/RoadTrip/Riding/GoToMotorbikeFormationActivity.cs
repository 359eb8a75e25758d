using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The motorbike that the child uses rides in front, the others behind it.</summary>
public sealed class GoToMotorbikeFormationActivity : Activity
{
    /// <summary>Each carries an <see cref="IActorSource"/> of those who are to ride behind.</summary>
    public List<SceneObject> actorSourceObjects = [];

    /// <summary>Carries the <see cref="IActorSource"/> of the one in use.</summary>
    [Required] public SceneObject? activeActorSourceObject;

    /// <summary>The places behind. The first free one is taken.</summary>
    public List<PositionActorMap> formationZPositions = [];
    public PositionActorMap frontFormationZPosition = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnWake() => persistentBehavioursHelper = RoadAbilities.GoesOn();

    protected override void OnStart()
    {
        activeActorSourceObject!.Get<IActorSource>()!.Actors.Pairwise().Subscribe(change =>
        {
            GoToFront(change.Current);
            GoToBack(change.Previous);
        }).AddTo(this);
        foreach (SceneObject source in actorSourceObjects)
        {
            source.Get<IActorSource>()!.Actors.Subscribe(GoToBack).AddTo(this);
        }
    }

    private void GoToFront(IActor motorbike)
    {
        formationZPositions.FindAll(place => place.Actor == motorbike).ForEach(static place => place.Actor = null);
        Send(motorbike, frontFormationZPosition);
    }

    private void GoToBack(IActor motorbike)
    {
        // One that has a place already goes there again.
        if ((formationZPositions.Find(place => place.Actor == motorbike)
            ?? formationZPositions.Find(static place => place.Actor == null)) is { } place)
        {
            Send(motorbike, place);
        }
    }

    private void Send(IActor motorbike, PositionActorMap place)
    {
        if (Borrow(motorbike, UrgencyLevel.High) is { } stay)
        {
            place.Actor = motorbike;
            Vector3 target = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, place.relativeX, place.zPosition, 0);
            stay.FreeAfter(motorbike.GetActorComponent<IMovementComponent>()!.RunTo(target));
        }
    }
}

/// <summary>A place on the road: how deep, and where in the picture as a share of its width.</summary>
[Authored]
public sealed class PositionActorMap
{
    public float zPosition;
    public float relativeX;

    /// <summary>The last one that was sent there.</summary>
    public IActor? Actor { get; set; }
}
