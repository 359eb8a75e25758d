using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Something on the road that a motorbike can run into.</summary>
public interface IVehicleObstacle
{
    /// <summary>None for what doesn't answer to fingers.</summary>
    ITouchInputComponent? TouchInputComponent { get; }

    /// <summary>Emits once it has been knocked out of its place.</summary>
    Observable<Unit> ObstacleHit { get; }
}
