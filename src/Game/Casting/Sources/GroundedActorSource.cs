/*
 * Follows the ground contact of each actor in the cast, offering it on true and ending that offer
 * on the first false or its destruction.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers an actor while it stands on the ground.</summary>
public sealed class GroundedActorSource : Component, IActorSource
{
    [Inject]
    private readonly ICastingService castingService = null!;

    public Observable<IActor> Actors => castingService.FromEachActor(actor => IsGrounded(actor).Where(grounded => grounded).Select(_ => actor));

    public Observable<IActor> LostActor => Actors.LostWith(actor => IsGrounded(actor).Where(grounded => !grounded));

    /// <summary>
    /// Without an anchoring component an actor gives no answer and is never offered.
    /// </summary>
    private static Observable<bool> IsGrounded(IActor actor) =>
        actor.GetActorComponent<IAnchoringComponent>() is { } anchoring ? anchoring.IsGrounded() : Observable.Empty<bool>();
}
