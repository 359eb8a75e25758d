/*
 * Sends each entity in the stream on one straight journey, if it has a movement component. The
 * goal is drawn beyond the edge opposite to the one it is nearest to, and arrival despawns it.
 * Leaving the game or being caught stops the move first, so that it isn't despawned a second time.
 */
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Sends whatever comes into the game across the picture, and out of the game on the other side.</summary>
public sealed class AsteroidActivityMovementController : Component
{
    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAsteroidEntityService entityService = null!;

    protected override void OnStart() => entityService.EntityStream.Subscribe(Send).AddTo(this);

    private void Send(IAsteroidSystemEntity entity)
    {
        if (entity.GetAsteroidEntityComponent<IAsteroidEntityMovementComponent>() is not { } mover)
        {
            return;
        }

        // Without a collectable component nothing can catch it, so only its despawning cuts the
        // journey short.
        Observable<Unit> caught = entity.GetAsteroidEntityComponent<IAsteroidEntityCollectableComponent>()?.Targeted ?? Observable.Never<Unit>();
        mover.Move(FarSide(mover))
            .Until(entity.Despawned.AsUnitObservable().Merge(caught))
            .Subscribe(_ => entity.Despawn())
            .AddTo(this);
    }

    /// <summary>Somewhere beyond the edge opposite to the nearest one.</summary>
    private Vector3 FarSide(IAsteroidEntityMovementComponent mover)
    {
        // Each distance is paired with the opposite edge. At (-0.1, 0.5) the smallest is -0.1, to
        // the left, and that picks Right.
        Vector3 seen = mainCamera.WorldToViewport(mover.Position);
        (CameraEdge Edge, float Distance)[] edges =
            [(CameraEdge.Right, seen.X), (CameraEdge.Left, 1 - seen.X), (CameraEdge.Bottom, 1 - seen.Y), (CameraEdge.Top, seen.Y)];
        return CameraEdgePositions.GetRandomPointOnEdge(mainCamera, mover.Position.Z,
            edges.MinBy(static candidate => candidate.Distance).Edge, mover.DespawnDistance);
    }
}
