/*
 * Turns a click on a listed object into a burst of actors: Call goes through the whole cast and
 * emits each one that the filter allows at that moment. The subject keeps nothing, so who
 * subscribes late misses earlier clicks.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>A tap on one of the objects calls everyone who passes the filter.</summary>
public sealed class GetFilteredActorsOnObjectsTappedActorSource : Component, IActorSource
{
    public List<SceneObject> tappableObjects = [];

    /// <summary>Carries the filter.</summary>
    [Required] public SceneObject? actorFilter;

    private readonly Subject<IActor> actors = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    public Observable<IActor> Actors => actors;

    /// <summary>
    /// A call has no end, so nobody is withdrawn.
    /// </summary>
    public Observable<IActor> LostActor => Observable.Never<IActor>();

    protected override void OnStart()
    {
        IActorFilter filter = actorFilter!.Get<IActorFilter>()!;
        foreach (SceneObject tappable in tappableObjects)
        {
            // An object that is listed twice calls everyone twice for one click.
            tappable.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Call(filter)).AddTo(this);
        }
    }

    private void Call(IActorFilter filter)
    {
        foreach (IActor actor in castingService.AllActors)
        {
            if (filter.IsAllowed(actor))
            {
                actors.OnNext(actor);
            }
        }
    }
}
