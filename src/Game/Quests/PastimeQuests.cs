/*
 * Keeps an actor busy without sending it to a place: waiting, playing a move, hiding, being
 * counted as active, being offered to another activity, or raising scene events. Most of these can
 * be given to anybody; the two that play a move want the host to own the actor. The result tells
 * the host what comes next, so a refused offer asks for a new quest while a finished move frees
 * the actor. Only the wait, if so set, and the unit move take a change of owner into account once
 * they run.
 */
using Bravonauts.Casting;
using R3;
using QuestReturn = quillory.bulkavalorix.castingSystem.IActorQuest.QuestReturn;

namespace Bravonauts.Quests;

/// <summary>Passes the time. Anybody can do it at any time.</summary>
public sealed class DoNothingQuest : Component, IActorQuest
{
    /// <summary>Seconds.</summary>
    public RandomValueDefinition randomTime = new();

    /// <summary>On meanwhile.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Ends when somebody else takes the actor.</summary>
    public bool ownershipChangeInterrupts = true;

    /// <summary>The actor gets another quest afterwards; otherwise it is free.</summary>
    public bool tryRecastAfter = true;

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) => true;

    /// <summary>
    /// The length of the wait is drawn on subscription, so actors that share this quest wait for
    /// different times.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        // Whoever has the actor now, which need not be the host, as CanPerform doesn't ask. The
        // loss is watched for this owner.
        IActivity owner = castingService.GetActorOwner(actor);
        Observable<QuestReturn> wait = After.Seconds(randomTime.GetRandomValue())
            .Select(_ => tryRecastAfter ? QuestReturn.TryToRecast : QuestReturn.Free);
        if (ownershipChangeInterrupts)
        {
            // Whichever comes first decides. If the actor is lost after 2 of 5 seconds,
            // Interrupted comes out and Take(1) drops the timer; without it a second result would
            // follow at 5.
            wait = wait.Merge(castingService.WhenLost(actor, owner).Select(_ => QuestReturn.Interrupted)).Take(1);
        }

        // The behaviours go on only if the host has the actor itself; otherwise the quest would
        // meddle with an actor that another activity directs.
        return owner == hostActivity ? wait.With(simpleBehaviours, castingService, actor, hostActivity) : wait;
    });
}

/// <summary>Plays one move, whoever has the actor meanwhile.</summary>
public sealed class DoEphemeralBehaviourQuest : Component, IActorQuest
{
    public BehaviourDescriptor ephemeralBehaviour = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) => castingService.IsOwner(actor, hostActivity);

    /// <summary>
    /// The behaviour is looked up at the call, but the move starts on subscription. An actor
    /// without it is Free at once. Ownership plays no part after CanPerform, so the move isn't cut
    /// short by a new owner.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
    {
        IPlayOnceBehaviour? behaviour = ephemeralBehaviour.Run<IPlayOnceBehaviour>(actor).Behaviour;
        return Cold.Defer(() => behaviour?.Activate().Select(_ => QuestReturn.Free) ?? Observable.Return(QuestReturn.Free));
    }
}

/// <summary>Plays one move, until it is over or somebody else takes the actor.</summary>
public sealed class PlayUnitEphemeralBehaviourQuest : Component, IActorQuest
{
    public BehaviourDescriptor behaviourDescriptor = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) =>
        castingService.IsOwner(actor, hostActivity) && behaviourDescriptor.Run<IPlayOnceBehaviour>(actor).Behaviour != null;

    /// <summary>
    /// Asks again, because the actor may have been lost since the host asked. In that case the
    /// result is Interrupted and no move is played.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => CanPerform(actor, hostActivity)
        ? behaviourDescriptor.Run<IPlayOnceBehaviour>(actor).Behaviour!.Activate().AsQuest(_ => true, castingService, actor, hostActivity)
        : Observable.Return(QuestReturn.Interrupted);
}

/// <summary>
/// Hides the actor's meshes and ends at once with Free, also for an actor that has no mesh
/// component. It has no step that shows the actor again.
/// </summary>
public sealed class HideActorQuest : Component, IActorQuest
{
    public bool CanPerform(IActor actor, IActivity hostActivity) => true;

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        Log.Info("happening");
        actor.GetActorComponent<IMeshRendererComponent>()?.HideActor();
        return Observable.Return(QuestReturn.Free);
    });
}

/// <summary>Counts the actor as used by the child.</summary>
public sealed class MakeActorActiveQuest : Component, IActorQuest
{
    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) => true;

    /// <summary>
    /// Deferred, so that the actor counts as used when the quest runs and not when it is merely
    /// handed out.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        activityTracker.SignalAsActive(actor);
        return Observable.Return(QuestReturn.Free);
    });
}

/// <summary>Sends the actor to do something else.</summary>
public sealed class OfferToActivityQuest : Component, IActorQuest, IActorActionActivityComponent
{
    /// <summary>Carries the <see cref="IOfferableActivity"/>.</summary>
    [Required] public SceneObject? offerableActivityObject;

    public IOfferableActivity OfferableActivity => field ??= offerableActivityObject!.Get<IOfferableActivity>()!;

    public bool CanPerform(IActor actor, IActivity hostActivity) => true;

    /// <summary>
    /// An accepted offer gives Free, as the other activity now takes care of the actor. A refused
    /// one gives TryToRecast, so that the actor isn't left idle; OfferableQuestDriverActivity, for
    /// one, refuses an actor that it already has or that its filter rejects.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) =>
        Cold.Defer(() => Observable.Return(OfferableActivity.Offer(actor) ? QuestReturn.Free : QuestReturn.TryToRecast)).Share();

    /// <summary>
    /// The same offer as a plain action: it is made at the call, and the end is reported whether or
    /// not the offer was accepted.
    /// </summary>
    public Observable<Unit> DoAction(IActor actor)
    {
        OfferableActivity.Offer(actor);
        return Observable.Return(Unit.Default);
    }
}

/// <summary>Lets the scene do something before and after a wait.</summary>
public sealed class EditorEventQuest : Component, IActorQuest
{
    public DesignerEvent initialEvent = new();

    /// <summary>Seconds.</summary>
    public float waitTime;
    public DesignerEvent afterWaitEvent = new();

    public bool CanPerform(IActor actor, IActivity hostActivity) => true;

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
    {
        initialEvent.Raise();
        // The second event is raised before Free is passed on, so the scene has reacted by the
        // time the host moves on. If the subscription is dropped during the wait, that event isn't
        // raised.
        return After.Seconds(waitTime).Do(_ => afterWaitEvent.Raise()).Select(_ => QuestReturn.Free).Share();
    }
}
