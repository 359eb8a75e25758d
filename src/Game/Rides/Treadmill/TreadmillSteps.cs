using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Rides;

/// <summary>How somebody gets onto a treadmill: to the nearest step, up with a hop, and round to the front.</summary>
[Authored]
public sealed class TreadmillSteps
{
    private const float ArrivalRadius = 0.5f;

    [Required] public List<Transform> entryPoints = [];
    [Required] public Transform? frontOfTreadmill;
    [Required] public MonoSnapPeg? snapPeg;
    public BehaviourDescriptor? walkBehaviourDescriptor;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;

    /// <summary>Emits when the actor is ready to run. However a step ends, the next one follows.</summary>
    public Observable<Unit> StepOn(IActor actor) => Cold.Defer(() =>
    {
        Vector3 place = actor.Place(AnchoringComponent.OwnAnchor);
        ISimpleBehaviour? walk = walkBehaviourDescriptor?.Run<ISimpleBehaviour>(actor).Behaviour;
        walk?.Activate();
        return goToBehaviourDescriptor.GoTo(actor, entryPoints.MinBy(step => Vector3.Distance(step.Position, place))!.Position, ArrivalRadius)
            .Do(onDispose: () => walk?.Stop())
            .SelectMany(_ => jumpToBehaviourDescriptor.MoveTo(actor, snapPeg!.Transform.Position))
            .SelectMany(_ =>
            {
                actor.SwitchWalkingOff();
                snapPeg!.PegActor(actor, "base", matchRotation: false);
                return turnToBehaviourDescriptor.Turn(actor, frontOfTreadmill!.Position);
            });
    });
}
