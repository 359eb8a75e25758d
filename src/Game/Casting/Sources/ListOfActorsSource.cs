/*
 * The first subscription to Actors starts the delay, after which Present goes through the list and
 * emits each actor that still exists.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Brings actors into the play and offers them, once, some time after somebody first asks for them.</summary>
public sealed class ListOfActorsSource : Component, IActorSource
{
    public List<MonoActor> actorsList = [];
    public float initialDelaySeconds;

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>
    /// Share lets those who subscribe during the delay join the same run.
    /// </summary>
    public Observable<IActor> Actors => field ??= After.Seconds(initialDelaySeconds).SelectMany(_ => Present().ToObservable()).Share();

    public Observable<IActor> LostActor => Observable.Empty<IActor>();

    private IEnumerable<IActor> Present()
    {
        foreach (MonoActor actor in actorsList)
        {
            if (!actor.Exists())
            {
                continue;
            }

            // Registered before it is emitted, and only if the cast doesn't have it yet.
            if (!castingService.AllActors.Contains(actor))
            {
                castingService.RegisterActor(actor);
            }

            yield return actor;
        }
    }
}
