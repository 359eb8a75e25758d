using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Sends whomever its sources offer and its filters allow to a place in the picture, at the same depth.</summary>
public sealed class MoveToRelativeXScreenPositionActivity : Activity
{
    /// <summary>Each carries an <see cref="IActorSource"/>.</summary>
    public List<SceneObject> actorSourceObjects = [];

    /// <summary>Each carries an <see cref="IActorFilter"/>. All have to allow an actor.</summary>
    public List<SceneObject> actorFilterObjects = [];

    /// <summary>From the middle of the picture to its right edge.</summary>
    public float relativePosition = 0.8f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private List<IActorFilter> filters = [];

    public Vector3 PositionToGo(Vector3 place) =>
        place with { X = mainCamera.Transform.Position.X - relativePosition * CameraEdgePositions.GetLeftmostScreenPosition(mainCamera, place.Z).X };

    protected override void OnWake()
    {
        filters = [.. actorFilterObjects.Select(static carrier => carrier.Get<IActorFilter>()!)];
        persistentBehavioursHelper = RoadAbilities.GoesOn();
    }

    protected override void OnStart() => Observable.Merge(actorSourceObjects.Select(static carrier => carrier.Get<IActorSource>()!.Actors))
        .Where(actor => actor.Exists() && filters.TrueForAll(filter => filter.IsAllowed(actor)))
        .Subscribe(Send).AddTo(this);

    private void Send(IActor actor)
    {
        if (Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            stay.FreeAfter(actor.GetActorComponent<IMovementComponent>()!.RunTo(PositionToGo(actor.Place("default"))));
        }
    }
}

/// <summary>Allows whoever is so far ahead that he is about to leave the picture.</summary>
public sealed class FarAheadActorFilter : Component, IActorFilter
{
    /// <summary>As a share of the picture's width.</summary>
    public float from = 0.84f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public bool IsAllowed(IActor actor) => mainCamera.WorldToViewport(actor.Place("default")).X > from;
}
