using R3;

namespace Bravonauts.Casting;

/// <summary>
/// One actor's time with an activity. Whatever is tied to the stay ends with it, however it ends: the activity frees
/// the actor, somebody else takes it, or one of the two is destroyed. So nobody is left behind with half an activity,
/// and who hears of the next owner finds nothing left of the last one. What was tied last ends first.
/// </summary>
public sealed class Stay : IDisposable
{
    private readonly ICastingService castingService;
    private readonly IActivity activity;
    private readonly Stack<IDisposable> owned = [];
    private Subject<IActor>? ended;

    /// <summary>For the casting service, which ends it.</summary>
    internal Stay(ICastingService castingService, IActor actor, IActivity activity)
    {
        this.castingService = castingService;
        this.activity = activity;
        Actor = actor;
    }

    public IActor Actor { get; }

    public bool IsOver { get; private set; }

    /// <summary>
    /// Emits the actor once, when it has gone: from then on it can be asked for again. What must end before that belongs into
    /// <see cref="Undo"/>.
    /// </summary>
    public Observable<IActor> Ended => IsOver && ended == null ? Observable.Return(Actor) : ended ??= new Subject<IActor>();

    /// <summary>Ends the subscription with the stay.</summary>
    public void Own(IDisposable subscription)
    {
        if (IsOver)
        {
            subscription.Dispose();
        }
        else
        {
            owned.Push(subscription);
        }
    }

    /// <summary>Runs when the stay ends, and at once if it has. The actor is still here then.</summary>
    public void Undo(Action action) => Own(Disposable.Create(action));

    /// <summary>Gives the actor a trait for as long as it stays.</summary>
    public void Mark(ITrait? trait)
    {
        // Whoever waits for the trait may take the actor at once: the way back comes first.
        if (trait != null && !IsOver)
        {
            Undo(() => Actor.RemoveTrait(trait));
            Actor.AddTrait(trait);
        }
    }

    /// <summary>Switches a behaviour on for as long as it stays, if the actor has it.</summary>
    public void Activate(IActorBehaviourQuery ability)
    {
        if (!IsOver && ability.Run<ISimpleBehaviour>(Actor).Behaviour is { } behaviour)
        {
            Undo(behaviour.Stop);
            behaviour.Activate();
        }
    }

    /// <summary>Switches behaviours on for as long as it stays.</summary>
    public void Activate(SimpleBehavioursActivactor behaviours)
    {
        if (!IsOver)
        {
            Undo(() => behaviours.ActivateBehaviours(Actor, false));
            behaviours.ActivateBehaviours(Actor, true);
        }
    }

    /// <summary>Gives the actor back when the work has its first result or is over, also if it failed.</summary>
    public void FreeAfter<T>(Observable<T> work) => Cold.Attempt(() => work, activity).Take(1).WhenEnded().Subscribe(_ => Free()).AddTo(this);

    /// <summary>Ends the stay and hands the actor back to the idle activity.</summary>
    public void Free()
    {
        if (!IsOver)
        {
            castingService.Free(Actor, activity);
        }
    }

    /// <summary>Ends the stay, but the activity keeps the actor.</summary>
    public void Dispose()
    {
        if (!IsOver)
        {
            End();
            Announce();
        }
    }

    /// <summary>Ends what is tied to it. Who hears of that may end the rest sooner than we come to it.</summary>
    internal void End()
    {
        IsOver = true;
        while (owned.TryPop(out IDisposable? last))
        {
            Guard.Dispose(last, Actor);
        }
    }

    internal void Announce()
    {
        Subject<IActor>? told = ended;
        ended = null;
        told?.OnNext(Actor);
        told?.OnCompleted();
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
