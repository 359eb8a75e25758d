using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Flies an actor to points, along paths and after moving things.</summary>
public interface IFlyComponent : IActorComponent
{
    /// <summary>The speed as a share of the highest.</summary>
    float NormalizedVelocity { get; }

    Vector3 Destination { get; }

    void StartFollowing(ReadOnlyObservableValue<Vector3> point, float speed, float stoppingRadius);

    void StopFollowing();

    /// <summary>Calls back with true once the actor has arrived and come to rest.</summary>
    void SetDestination(Vector3 destination, Action<bool>? callback);

    /// <summary>Takes over the place to which something else has moved the actor.</summary>
    void ResetStartingPosition();

    void Cancel();

    Observable<bool> PathTweenToInWorldSpace(PathTweenToSettingsVo settings, float rotationSpeed, float speed);

    Observable<bool> FlyToWhileFacingDestination(Vector3 destination, float speed, float stoppingRadius);

    Observable<bool> PathTweenToWithSmoothEnd(PathTweenToSettingsVo settings, float pathEndDrift, float speed);
}
