using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A move that goes on, round after round, as long as the actor has a trait. Whoever asks for it gives the trait before and takes it away to
/// end the move; who wants a single round asks for it with <see cref="Once"/>.
/// </summary>
public static class LastingMove
{
    /// <summary>After what counts the body still has to come to rest.</summary>
    private const float SecondsToSwingOut = 0.5f;

    /// <summary>Whoever can't do it just then is not kept for ever.</summary>
    private const float LongestRound = 4;

    /// <summary>Gives the actor the trait until it has told one thing and swung out.</summary>
    public static Observable<T> Once<T>(this IEphemeralBehaviour<T> move, IActor actor, Trait trait) => Cold.Defer(() =>
    {
        var round = new CompositeDisposable();
        actor.Mark(trait, round);
        After.Seconds(LongestRound).Subscribe(_ => round.Dispose()).AddTo(round);
        return move.Activate().Do(_ => After.Seconds(SecondsToSwingOut).Subscribe(_ => round.Dispose()).AddTo(round), onDispose: round.Dispose);
    });

    /// <summary>False at each moment that counts, and true at the end: without the trait that comes after one frame.</summary>
    internal static Observable<bool> Play(IActor actor, AnimationTriggerVo animation, List<float> moments, Trait? trait) =>
        Cold.Create<bool>(observer =>
    {
        IAnimatorComponent animator = actor.GetActorComponent<IAnimatorComponent>()!;
        var work = new CompositeDisposable();
        SerialDisposable round = new SerialDisposable().AddTo(work);
        After.Frames().SelectMany(_ => trait == null ? Observable.Return(false) : actor.GetTrait(trait)).Where(static goesOn => !goesOn).Take(1)
            .Subscribe(_ =>
            {
                work.Dispose();
                observer.OnNext(true);
                observer.OnCompleted();
            }).AddTo(work);
        Begin();
        return work;

        void Begin()
        {
            Observable<AnimationDataVo> move = animator.TriggerAnimation(animation);
            foreach (float moment in moments)
            {
                move = move.DoAt(moment, () => observer.OnNext(false));
            }

            round.Disposable = move.WhenOver().SelectMany(static _ => After.Frames()).Subscribe(_ => Begin());
        }
    });
}
