/*
 * Wraps a behaviour and what it needs to run into a suggestion, and hands that to the casting
 * service, whose bool answer says whether it was taken up. Lasting behaviours are switched on or
 * off through Accept(bool). Single runs become a stream instead: each subscription proposes anew,
 * Accept connects the run to that subscriber, and disposing the subscription ends the run.
 */
using R3;

namespace Bravonauts.Casting;

public sealed class SimpleBehaviourSuggestion(ISimpleBehaviour behaviour) : INonEphemeralBehaviourSuggestion
{
    public IActorBehaviour Behaviour => behaviour;

    public void Accept(bool activate)
    {
        if (activate)
        {
            behaviour.Activate();
        }
        else
        {
            behaviour.Stop();
        }
    }
}

/// <summary>
/// The target is fixed when the suggestion is made and matters only for starting; stopping needs
/// none.
/// </summary>
public sealed class TargetedBehaviourSuggestion<T, K>(ITargetedBehaviour<T, K> behaviour, T target) : INonEphemeralBehaviourSuggestion
{
    public IActorBehaviour Behaviour => behaviour;

    public void Accept(bool activate)
    {
        if (activate)
        {
            behaviour.Activate(target);
        }
        else
        {
            behaviour.Stop();
        }
    }
}

/// <summary>Delivers the run to <paramref name="result"/> until <paramref name="until"/> emits.</summary>
public sealed class EphemeralBehaviourSuggestion<T>(IEphemeralBehaviour<T> behaviour, Observer<T> result, Observable<Unit> until)
    : IBehaviourSuggestion
{
    public IActorBehaviour Behaviour => behaviour;

    /// <summary>
    /// The subscription is not kept here, so until is the handle by which the proposer ends the
    /// run. Each call starts a run of its own.
    /// </summary>
    public void Accept() => behaviour.Activate().Until(until).Subscribe(result);
}

/// <inheritdoc cref="EphemeralBehaviourSuggestion{T}"/>
public sealed class TargetedEphemeralBehaviourSuggestion<T, K>(ITargetedEphemeralBehaviour<T, K> behaviour, T target, Observer<K> result,
    Observable<Unit> until) : IBehaviourSuggestion
{
    public IActorBehaviour Behaviour => behaviour;

    public void Accept() => behaviour.Activate(target).Until(until).Subscribe(result);
}

/// <summary>
/// Proposes behaviours for an actor that somebody else may own. A stream proposes when it is subscribed, and fails
/// with "Suggestion failed" when the owner refuses.
/// </summary>
public static class IActorExtensionMethod
{
    public static bool SuggestBehaviour(this IActor actor, ICastingService castingService, ISimpleBehaviour behaviour, bool activate) =>
        castingService.SuggestBehaviour(actor, new SimpleBehaviourSuggestion(behaviour), activate);

    public static bool SuggestBehaviour<T, K>(this IActor actor, ICastingService castingService,
        ITargetedBehaviour<T, K> behaviour, bool activate, T target) =>
        castingService.SuggestBehaviour(actor, new TargetedBehaviourSuggestion<T, K>(behaviour, target), activate);

    public static Observable<T> SuggestBehaviour<T>(this IActor actor, ICastingService castingService, IEphemeralBehaviour<T> behaviour) =>
        Suggest<T>(actor, castingService, (result, until) => new EphemeralBehaviourSuggestion<T>(behaviour, result, until));

    public static Observable<K> SuggestBehaviour<T, K>(this IActor actor, ICastingService castingService,
        ITargetedEphemeralBehaviour<T, K> behaviour, T target) =>
        Suggest<K>(actor, castingService, (result, until) => new TargetedEphemeralBehaviourSuggestion<T, K>(behaviour, target, result, until));

    /// <summary>
    /// The wrap function receives the subscriber and the stop signal, so runs with and without a
    /// target share the same handling of refusal and disposal.
    /// </summary>
    private static Observable<T> Suggest<T>(IActor actor, ICastingService castingService, Func<Observer<T>, Observable<Unit>,
        IBehaviourSuggestion> wrap) =>
        Cold.Create<T>(observer =>
        {
            // One signal per subscription: with two subscribers, disposing the first leaves the
            // run of the second alone. It must exist before the proposal, which carries it.
            var done = new Subject<Unit>();
            if (!castingService.SuggestBehaviour(actor, wrap(observer, done)))
            {
                // Refusal ends the stream with a failure instead of throwing, so OrNothing can
                // catch this exception type and turn it into an empty stream. Another type would
                // slip past it.
                observer.OnCompleted(Result.Failure(new InvalidOperationException("Suggestion failed")));
            }

            return Disposable.Create(() => done.OnNext(Unit.Default));
        });
}
