/*
 * Turns crossings of an area's border into offers and losses. Each offer opens its own wait in
 * LostActor, which ends with the first crossing the other way or the actor's destruction. With
 * invert the two crossings swap roles.
 */
using Bravonauts.Areas;
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers who is in an area, or who is not.</summary>
public sealed class AreaBasedActorSource : Component, IActorSource
{
    [Required] public MonoArea? area;

    /// <summary>Offers those outside.</summary>
    public bool invert;

    [Inject]
    private readonly ICastingService castingService = null!;

    public Observable<IActor> Actors => field ??= GetActors();

    public Observable<IActor> LostActor => field ??= GetLostActors();

    public Observable<IActor> GetActors() => invert
        ? castingService.FromEachActor(actor => NowOutside(actor).Merge(area!.ActorExits().Where(leaving => leaving == actor)))
        : area!.ActorEntrances().Where(actor => actor.Exists());

    public Observable<IActor> GetLostActors() =>
        Actors.LostWith(actor => (invert ? area!.ActorEntrances() : area!.ActorExits()).Where(other => other == actor));

    /// <summary>
    /// Who is already outside has no exit to report, so it is offered a frame after it is first
    /// followed.
    /// </summary>
    private Observable<IActor> NowOutside(IActor actor) =>
        area!.ContainedActors.Contains(actor) ? Observable.Empty<IActor>() : After.Frames().Select(_ => actor);
}
