using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Turns an actor's head: to a thing, to a point, or to this and that.</summary>
public interface IUltimateLookingController : IActorComponent
{
    void LookAround();

    void SetObjectOfInterestIndefinitely(Transform target);

    void SetPointOfInterestIndefinitely(Vector3 point);

    /// <summary>Looks around when the stream has ended.</summary>
    void SetPointOfInterestStream(Observable<Vector3> points);

    /// <summary>Looks there for so many seconds, then around.</summary>
    void SetTemporaryObjectOfInterest(Transform target, float duration);

    void SetTemporaryPointOfInterest(Vector3 point, float duration);

    void Stop();

    /// <summary>Limits how far the head turns, in degrees: up and down, and to the sides.</summary>
    void OverrideConstraints(Vector2 newConstraints);

    void ResetConstraints();
}
