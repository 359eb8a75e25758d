/*
 * Gives actors three ways to move, each started by Activate with a target. Stroll asks the
 * movement component for the path and matches the animation and the facing to it in each frame.
 * Turn and Hop leave the whole motion to the anchoring component and report true for what it
 * emits.
 */
using Bravonauts.Casting;
using R3;

namespace Gallery;

/// <summary>Walks to places.</summary>
internal sealed class Stroll : Component, IGoToBehaviour
{
    private readonly Subject<Unit> stop = new();

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.GoTo, StandardBehaviourTags.Walk };

    /// <summary>
    /// Deferred, so the frame subscription and the remembered position come into being when
    /// somebody subscribes, and belong to that one walk.
    /// </summary>
    public Observable<bool> Activate((Vector3, float) target) => Cold.Defer(() =>
    {
        Animator animator = GetInChildren<Animator>()!;
        IMovementComponent movement = Get<IMovementComponent>()!;
        Vector3 before = Transform.Position;
        IDisposable steps = Every.Frame.Subscribe(_ =>
        {
            Vector3 way = (Transform.Position - before) with { Y = 0 };
            before = Transform.Position;
            // The speed comes from the way really covered: 0.1 in 0.05 s gives 2. A frame without
            // time gives 0 and not a division by zero.
            animator.SetFloat("walkSpeed", Time.Delta > 0 ? way.Length() / Time.Delta : 0);
            // So short a way has no reliable direction, and the actor would twitch.
            if (way.Length() > 0.001f)
            {
                Get<IAnchoringComponent>()!.Face(way);
            }
        });
        // The clean-up hangs on disposal, so it also runs when Stop cuts the walk short. Otherwise
        // the legs would go on walking on the spot.
        return movement.WalkTo(target.Item1, target.Item2).Until(stop).Do(onDispose: () =>
        {
            steps.Dispose();
            animator.SetFloat("walkSpeed", 0);
        });
    });

    public void Stop() => stop.OnNext(Unit.Default);
}

/// <summary>Turns to the child.</summary>
internal sealed class Turn : Component, IMoveToBehaviour
{
    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.TurnTo };

    public Observable<bool> Activate(Vector3 target)
    {
        IAnchoringComponent anchoring = Get<IAnchoringComponent>()!;
        return anchoring.RotateToTarget(Rotations.Look((target - Transform.Position) with { Y = 0 }), 0.3f, Ease.InOutSine).Select(_ => true);
    }

    public void Stop()
    {
    }
}

/// <summary>Jumps to places in one arc.</summary>
internal sealed class Hop : Component, IMoveToBehaviour
{
    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag(nameof(Hop)) };

    public Observable<bool> Activate(Vector3 target) => Get<IAnchoringComponent>()!.JumpToTarget(target, 0.8f, 0.6f, Ease.Linear).Select(_ => true);

    public void Stop()
    {
    }
}
