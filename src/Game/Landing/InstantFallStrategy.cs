/*
 * Snaps an actor onto the ground with one downward ray, cast on subscription, and emits the place
 * found together with the configured traits; the landing point passed in is not used.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Puts the actor on the ground below it at once.</summary>
public sealed class InstantFallStrategy : Component, IFallStrategy
{
    private const float LookFromAbove = 3;
    /// <summary>
    /// Measured from the raised start, so ground counts from 3 above the anchor down to 1 below it;
    /// without a hit the actor keeps its place.
    /// </summary>
    private const float LongestLook = 4;

    /// <summary>What the place is said to be.</summary>
    public List<Trait> fallTargetTraits = [];
    public int layerMask;

    public Observable<FallTargetData> Fall(IActor actor, FallTargetData fallTargetData) => Cold.Defer(() =>
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Vector3 place = anchoring.GetPosition("default");
        var down = new Ray(place + new Vector3(0, LookFromAbove, 0), -Vector3.UnitY);
        if (Stage.Get<PhysicsWorld>().Raycast(down, out Hit ground, LongestLook, layerMask))
        {
            place = ground.Point;
        }

        anchoring.SetPosition(place, "default");
        return Observable.Return(new FallTargetData(place, fallTargetTraits));
    });
}
