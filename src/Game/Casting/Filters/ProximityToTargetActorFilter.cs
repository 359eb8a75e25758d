/*
 * Compares an actor's distance from a point read in OnWake with a limit, and lets in those on the
 * side that typeOfCheck names.
 */
using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>Measures from where the target stood at the start.</summary>
public sealed class ProximityToTargetActorFilter : Component, IActorFilter
{
    [Required] public Transform? target;
    public float distanceFromTarget;
    public ProximityCheck typeOfCheck;

    private Vector3 targetPosition;

    public enum ProximityCheck
    {
        MustBeWithinDistance = 0,
        MustBeOutsideDistance = 1,
    }

    public bool IsAllowed(IActor actor)
    {
        Vector3 feet = actor.Place();
        // Squares spare the root. The limit itself is within: 3 along and 4 across with a limit of
        // 5 gives 25 <= 25.
        bool isWithin = Vector3.DistanceSquared(feet, targetPosition) <= distanceFromTarget * distanceFromTarget;
        return isWithin == (typeOfCheck == ProximityCheck.MustBeWithinDistance);
    }

    protected override void OnWake() => targetPosition = target!.Position;
}
