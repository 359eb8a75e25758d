using R3;

namespace Bravonauts.Casting;

/// <summary>
/// One actor's time with an activity. Whatever is tied to the stay ends with it, however it ends: the activity frees
/// the actor, somebody else takes it, or it is destroyed. So nobody is left behind with half an activity.
/// What was tied last ends first.
/// </summary>
public sealed class Stay : IDisposable
{
    private readonly ICastingService castingService;
    private readonly IActivity activity;
    private readonly Stack<IDisposable> owned = [];
    private Subject<IActor>? ended;
    private bool isOver;

    /// <summary>For an actor that the activity has just taken.</summary>
    public Stay(ICastingService castingService, IActor actor, IActivity activity)
    {
        this.castingService = castingService;
        this.activity = activity;
        Actor = actor;
        Own(castingService.GetActorOwnerStream(actor).Subscribe(this, static (owner, stay) => stay.EndUnless(owner)));
        Own(actor.OnDestroyed.Subscribe(this, static (_, stay) => stay.Dispose()));
    }

    public IActor Actor { get; }

    /// <summary>Emits the actor once, when all that was tied to the stay has ended.</summary>
    public Observable<IActor> Ended => isOver ? Observable.Return(Actor) : ended ??= new Subject<IActor>();

    public bool IsOver => isOver;

    /// <summary>Asks for an actor, and stops what it must not go on with here. None if its owner keeps it.</summary>
    public static Stay? TryBegin(
        ICastingService castingService,
        IActor actor,
        IActivity activity,
        UrgencyLevel urgencyLevel = UrgencyLevel.Normal,
        IPersistentBehavioursService? persistentBehaviours = null,
        PersistentBehavioursHelper? keeps = null)
    {
        if (castingService.IsOwner(actor, activity) || !castingService.TryCast(actor, activity, urgencyLevel, allowPersistentBehaviours: keeps != null).Result)
        {
            return null;
        }

        if (persistentBehaviours != null && keeps != null)
        {
            persistentBehaviours.StopBehaviours(actor, activity, keeps.GetPersistentBehavioursToStop(persistentBehaviours.GetPersistentBehaviours(actor)));
        }

        return new Stay(castingService, actor, activity);
    }

    /// <summary>Ends the subscription with the stay.</summary>
    public void Own(IDisposable subscription)
    {
        if (isOver)
        {
            subscription.Dispose();
        }
        else
        {
            owned.Push(subscription);
        }
    }

    /// <summary>Runs when the stay ends, and at once if it has.</summary>
    public void Undo(Action action) => Own(Disposable.Create(action));

    /// <summary>Gives the actor a trait for as long as it stays.</summary>
    public void Mark(ITrait? trait)
    {
        if (trait != null)
        {
            Actor.AddTrait(trait);
            Undo(() => Actor.RemoveTrait(trait));
        }
    }

    /// <summary>Switches behaviours on for as long as it stays.</summary>
    public void Activate(SimpleBehavioursActivactor behaviours)
    {
        behaviours.ActivateBehaviours(Actor, true);
        Undo(() => behaviours.ActivateBehaviours(Actor, false));
    }

    /// <summary>Ends the stay and hands the actor back to the idle activity.</summary>
    public void Free()
    {
        Dispose();
        castingService.Free(Actor, activity);
    }

    /// <summary>Ends the stay, as when another activity takes the actor over.</summary>
    public void Dispose()
    {
        if (isOver)
        {
            return;
        }

        isOver = true;
        while (owned.TryPop(out IDisposable? last))
        {
            Guard.Dispose(last, Actor);
        }

        ended?.OnNext(Actor);
        ended?.OnCompleted();
    }

    private void EndUnless(IActivity owner)
    {
        if (owner != activity)
        {
            Dispose();
        }
    }
}

public static class StayExtensions
{
    /// <summary>Ends the subscription with the actor's stay.</summary>
    public static T AddTo<T>(this T subscription, Stay stay) where T : IDisposable
    {
        stay.Own(subscription);
        return subscription;
    }
}
