using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// The ground of sources that follow the scene by themselves from its start on. A subscriber hears what comes after it has subscribed.
/// </summary>
[RunOrder(Start = StartOrder.Sources)]
public abstract class LiveActorSource : Component, IActorSource
{
    private readonly Subject<IActor> actors = new();
    private readonly Subject<IActor> lostActors = new();

    public Observable<IActor> Actors => actors;

    public Observable<IActor> LostActor => lostActors;

    protected void Offer(IActor actor) => actors.OnNext(actor);

    protected void Withdraw(IActor actor) => lostActors.OnNext(actor);

    protected void Tell(IActor actor, bool isOffered) => (isOffered ? actors : lostActors).OnNext(actor);

    /// <summary>Offers an actor for this moment only.</summary>
    protected void Pulse(IActor actor)
    {
        Offer(actor);
        Withdraw(actor);
    }

    protected override void OnDestroy()
    {
        actors.OnCompleted();
        lostActors.OnCompleted();
    }
}
