using Bravonauts.Casting;
using R3;

namespace Gallery;

/// <summary>Walks, as plainly as can be.</summary>
internal sealed class PlainMoves : Component, IGoToBehaviour, IRunToBehaviour
{
    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.GoTo, StandardBehaviourTags.Walk };

    private IMovementComponent Movement => Get<IMovementComponent>()!;

    public Observable<bool> Activate((Vector3, float) target) => Movement.WalkTo(target.Item1, target.Item2);

    public Observable<bool> Activate((Vector3, float, bool, bool) target) => Movement.WalkTo(target.Item1, target.Item2, target.Item4);

    public void Stop() => Movement.Stop();
}

/// <summary>Jumps in one arc.</summary>
internal sealed class PlainHop : Component, IMoveToBehaviour
{
    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag("Hop") };

    public Observable<bool> Activate(Vector3 target) => Get<IAnchoringComponent>()!.JumpToTarget(target, 0.8f, 0.6f, Ease.Linear).Select(_ => true);

    public void Stop()
    {
    }
}
