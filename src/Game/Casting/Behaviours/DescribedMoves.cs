using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Lets an actor do once what a descriptor describes, and answers when that is over. A move that the actor lacks
/// is over at once, so that nobody waits for it for ever. Only for the actor's owner.
/// </summary>
public static class DescribedMoves
{
    public static Observable<Unit> Play(this BehaviourDescriptor descriptor, IActor actor) =>
        Over(descriptor.Run<IPlayOnceBehaviour>(actor).Behaviour?.Activate());

    /// <summary>For abilities that turn somebody towards a place, and leave him where he is.</summary>
    public static Observable<Unit> Turn(this BehaviourDescriptor descriptor, IActor actor, Vector3 towards) => descriptor.MoveTo(actor, towards);

    /// <summary>For those that bring somebody there, as a jump does.</summary>
    public static Observable<Unit> MoveTo(this BehaviourDescriptor descriptor, IActor actor, Vector3 place) =>
        Over(descriptor.Run<IMoveToBehaviour>(actor).Behaviour?.Activate(place));

    public static Observable<Unit> GoTo(this BehaviourDescriptor descriptor, IActor actor, Vector3 place, float radius) =>
        Over(descriptor.Run<IGoToBehaviour>(actor).Behaviour?.Activate((place, radius)));

    /// <summary>
    /// Walks there and answers once whether it arrived. Who can't walk counts as there; a walk that ends without a word did not arrive.
    /// </summary>
    public static Observable<bool> Arrive(this IActorBehaviourQuery query, IActor actor, Vector3 place, float radius) =>
        query.Run<IGoToBehaviour>(actor).Behaviour is { } walk
            ? Cold.Attempt(() => walk.Activate((place, radius)), walk).Take(1).DefaultIfEmpty(false)
            : Observable.Return(true);

    /// <summary>As <see cref="Arrive"/>, but without running.</summary>
    public static Observable<bool> Stroll(this IActorBehaviourQuery query, IActor actor, Vector3 place, float radius) =>
        query.Run<ITargetedEphemeralBehaviour<(Vector3, float, bool), bool>>(actor).Behaviour is { } walk
            ? Cold.Attempt(() => walk.Activate((place, radius, false)), walk).Take(1).DefaultIfEmpty(false)
            : query.Arrive(actor, place, radius);

    private static Observable<Unit> Over<T>(Observable<T>? run) => run?.Take(1).WhenEnded() ?? Observable.Return(Unit.Default);
}

/// <summary>Proposes what a descriptor describes to the actor's owner. Refused, or not within the actor's powers: nothing happens.</summary>
public static class DescribedSuggestions
{
    public static Observable<Unit> Suggest(this BehaviourDescriptor descriptor, ICastingService castingService, IActor actor) =>
        descriptor.Run<IPlayOnceBehaviour>(actor).Behaviour is { } behaviour
            ? OrNothing(actor.SuggestBehaviour(castingService, behaviour)) : Observable.Empty<Unit>();

    public static Observable<bool> SuggestMoveTo(this BehaviourDescriptor descriptor, ICastingService castingService, IActor actor, Vector3 place) =>
        descriptor.Run<IMoveToBehaviour>(actor).Behaviour is { } behaviour
            ? OrNothing(actor.SuggestBehaviour(castingService, behaviour, place)) : Observable.Empty<bool>();

    public static Observable<T> OrNothing<T>(this Observable<T> suggestion) =>
        suggestion.Catch<T, InvalidOperationException>(_ => Observable.Empty<T>());
}
