/*
 * Ties the actors of an activity to behaviours. TryCastActor casts an actor and switches the
 * simple behaviours on, while the two Activate methods start a single behaviour found by a query.
 * FreeActor and RemoveActor send the actor through LostActor, and that signal ends what was
 * started for it.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Casts actors for an activity and runs their behaviours until they are lost.</summary>
public sealed class ActivityImplementationHelper : Component
{
    public SimpleBehavioursActivactor simpleBehaviours = new();

    private readonly Subject<IActor> lostActor = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    public Observable<IActor> LostActor => lostActor;

    public bool TryCastActor(IActor actor, IActivity me, UrgencyLevel urgencyLevel)
    {
        if (!castingService.TryCast(actor, me, urgencyLevel, false).Result)
        {
            return false;
        }

        simpleBehaviours.ActivateBehaviours(actor, true);
        return true;
    }

    public void FreeActor(IActor actor, IActivity me)
    {
        // The behaviours are stopped before the casting service frees the actor, so they don't run
        // on while somebody else may cast it.
        RemoveActor(actor);
        castingService.Free(actor, me);
    }

    /// <summary>For an actor that the activity has lost already.</summary>
    public void RemoveActor(IActor actor) => lostActor.OnNext(actor);

    public bool ActivateSimpleBehaviour(IActor actor, IActorBehaviourQuery query)
    {
        if (query.Run<ISimpleBehaviour>(actor).Behaviour is not { } behaviour)
        {
            return false;
        }

        behaviour.Activate();
        // WhenLost emits once, so a second loss of the same actor doesn't stop this behaviour
        // again.
        WhenLost(actor).Subscribe(_ => behaviour.Stop()).AddTo(this);
        return true;
    }

    public bool ActivateTargetedEphemeralBehaviour<T, K>(IActor actor, IActorBehaviourQuery query, T target, Action<K>? callback)
    {
        if (query.Run<ITargetedEphemeralBehaviour<T, K>>(actor).Behaviour is not { } behaviour)
        {
            return false;
        }

        // Once the actor is lost, results no longer reach the callback. Without a callback the
        // behaviour runs all the same.
        behaviour.Activate(target).Until(WhenLost(actor)).Subscribe(value => callback?.Invoke(value)).AddTo(this);
        return true;
    }

    protected override void OnStart() => lostActor.Subscribe(actor => simpleBehaviours.ActivateBehaviours(actor, false)).AddTo(this);

    private Observable<IActor> WhenLost(IActor actor) => lostActor.Where(lost => lost == actor).Take(1);
}
