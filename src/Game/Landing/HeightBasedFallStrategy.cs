using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Falls from a stool otherwise than from a roof.</summary>
public sealed class HeightBasedFallStrategy : Component, IFallStrategy
{
    private const float BodyRadius = 0.5f;
    private const float RoomUnderRoof = 0.15f;

    /// <summary>Without gaps: each begins where the one before it ends. The first also stands in for all that none is for.</summary>
    public List<FallDistanceToFallBehaviourMapping> fallMappings = [];
    public int layerMask;

    public Observable<FallTargetData> Fall(IActor actor, FallTargetData fallTargetData) => Cold.Defer(() =>
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetPosition(PlaceAbove(fallTargetData.FallTarget, anchoring), "base");

        // There he may stand on the edge of a board. Some falls would wait for ever until he is in the air.
        if (anchoring.IsGroundedNow())
        {
            return Observable.Return(fallTargetData);
        }

        float distance = Vector3.Distance(anchoring.GetPosition("base"), fallTargetData.FallTarget);
        FallDistanceToFallBehaviourMapping mapping =
            fallMappings.Find(mapping => mapping.minFallDistance <= distance && distance < mapping.maxFallDistance) ?? fallMappings[0];
        return mapping.fallBehaviourDescriptor.Play(actor).Select(_ => fallTargetData);
    });

    /// <summary>At the depth of the landing point; lower, if something on the way there would be in the body.</summary>
    private Vector3 PlaceAbove(Vector3 ground, IAnchoringComponent anchoring)
    {
        var physics = Stage.Get<PhysicsWorld>();
        Vector3 feet = anchoring.GetPosition("base");
        Vector3 head = anchoring.GetPosition("drag");
        bool isInTheWay = physics.Cast(Solid.Capsule(feet, head, BodyRadius), Vector3.UnitZ, out _, MathF.Abs(feet.Z - ground.Z), layerMask);
        float height = isInTheWay && physics.Raycast(new Ray(ground, Vector3.UnitY), out Hit roof, mask: layerMask)
            ? roof.Point.Y - MathF.Abs(feet.Y - head.Y) - RoomUnderRoof
            : feet.Y;
        return new Vector3(feet.X, height, ground.Z);
    }
}

[Authored]
public sealed class FallDistanceToFallBehaviourMapping
{
    public float minFallDistance;
    public float maxFallDistance;
    public BehaviourDescriptor fallBehaviourDescriptor = new();
}
