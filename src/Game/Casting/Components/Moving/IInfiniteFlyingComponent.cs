using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Works out the free flight of an actor after a point that keeps moving. Others apply what it tells.</summary>
public interface IInfiniteFlyingComponent : IActorComponent
{
    /// <summary>Units a second.</summary>
    Observable<Vector3> VelocityStream { get; }

    /// <summary>How much it flies head first, and how hard it brakes.</summary>
    Observable<(float Mode, float Brake)> AnimationFloatValueStream { get; }

    Observable<Quaternion> RotationStream { get; }

    float MaxSpeed { get; }

    void Enable();

    void Disable();

    /// <summary>The point, and whether a finger holds it. The newest source counts.</summary>
    void SetDestinationStream(ReadOnlyObservableValue<(Vector3 Point, bool IsHeld)> target);

    /// <summary>For worlds that jump as a whole.</summary>
    void TeleportBy(Vector3 offset);

    void SetMaxSpeed(float newMaxSpeed);
}
