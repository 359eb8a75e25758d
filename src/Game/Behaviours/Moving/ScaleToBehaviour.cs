/*
 * Tweens the object's local scale between two sizes and answers whether the end size was reached.
 * Each subscription starts its own tween, and Stop ends those that are listening at that moment.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.deprecated;

/// <summary>Lets the object grow or shrink from one size to another. Answers whether it got there.</summary>
public sealed class ScaleToBehaviour : Component,
ITargetedEphemeralBehaviour<(Vector3 Start, Vector3 End, float Duration, bool SetFinalScaleOnEnded), bool>
{
    public List<ScriptableBehaviourTag> behaviourTags = [];

    private readonly Subject<Unit> stop = new();

    public IReadOnlySet<IBehaviourTag> Tags => field ??= behaviourTags.ToHashSet<IBehaviourTag>();

    public Observable<bool> Activate((Vector3 Start, Vector3 End, float Duration, bool SetFinalScaleOnEnded) target) => Cold.Defer(() =>
    {
        Transform.LocalScale = target.Start;
        // A killed tween answers too, so the size is measured: within 0.00001 units counts as
        // arrived. Disposal then sets the end size in any case.
        return Transform.ScaleTo(target.End, target.Duration).Ease(Ease.InOutSine).ToObservable(emitOnKill: true)
            .Select(_ => Vector3.DistanceSquared(Transform.LocalScale, target.End) < 1e-10f)
            .Until(stop)
            .Do(onDispose: () => Transform.LocalScale = target.End);
    });

    public void Stop() => stop.OnNext(Unit.Default);
}
