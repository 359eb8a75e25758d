/*
 * Leaves the fall to the actor's own behaviour and checks its falling trait frame by frame,
 * emitting the given landing data once that trait is gone.
 */
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>For things that fall as props do, by the <see cref="PropFallBehaviour"/> that they carry.</summary>
public sealed class PropFallStrategy : Component, IFallStrategy
{
    private const int FramesToBegin = 2;

    public Observable<FallTargetData> Fall(IActor actor, FallTargetData fallTargetData) => Cold.Create<FallTargetData>(observer =>
    {
        PropFallBehaviour fall = actor.GetActorComponent<PropFallBehaviour>()!;
        fall.Activate();
        // Looking sooner could take a trait that is not yet set for a landing.
        IDisposable landing = After.Frames(FramesToBegin).SelectMany(static _ => Every.Frame)
            .Where(_ => !actor.Has(fall.fallingTrait))
            .Take(1).Subscribe(_ => observer.OnNext(fallTargetData));
        // Disposing stops the behaviour even in mid-fall.
        return Disposable.Create(() =>
        {
            landing.Dispose();
            fall.Stop();
        });
    });
}
