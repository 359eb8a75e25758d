using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Whoever had candy in the hand when a raid began is startled, and then complains.</summary>
public sealed class ReactToStolenCandyActivity : Activity
{
    private const float SecondsBetweenTries = 1;

    [Required] public SceneEvent? activeSceneEvent;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who hold something when the raid begins.</summary>
    [Required] public SceneObject? initialHoldingActorFilterObject;

    /// <summary>Carries the one that they must still pass when their turn comes.</summary>
    [Required] public SceneObject? reactionHoldingActorFilterObject;

    /// <summary>Each carries an <see cref="IActorQuest"/>.</summary>
    [Required] public SceneObject? firstReactionRootQuestObject;
    [Required] public SceneObject? secondReactionRootQuestObject;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart() => sceneEventsController.WhenStarted(activeSceneEvent)
        .Select(_ => CastAttemptStream().Until(sceneEventsController.WhenEnded(activeSceneEvent)))
        .Switch()
        .Subscribe(DoFirstReaction)
        .AddTo(this);

    private Observable<Stay> CastAttemptStream()
    {
        IActorFilter wasHolding = initialHoldingActorFilterObject!.Get<IActorFilter>()!;
        return Observable.Merge(CastingService.AllActors.Where(wasHolding.IsAllowed).ToList().Select(actor => Every.Seconds(SecondsBetweenTries)
            .StartWith(Unit.Default)
            .Select(_ => TryCast(actor))
            .Where(static stay => stay != null)
            .Select(static stay => stay!)
            .Take(1)
            .Until(actor.OnDestroyed)));
    }

    private Stay? TryCast(IActor actor) =>
        actor.IsSeenBy(mainCamera, "default") && reactionHoldingActorFilterObject!.Get<IActorFilter>()!.IsAllowed(actor) ? Borrow(actor) : null;

    /// <summary>Also if somebody takes it away meanwhile, it has still something to say.</summary>
    private void DoFirstReaction(Stay stay)
    {
        Stay reaction = CastingService.BeginStay(stay.Actor, this);
        reaction.Ended.Subscribe(actor => DoSecondReaction(actor, stay)).AddTo(this);
        Begin(firstReactionRootQuestObject!, stay.Actor, latest: 0.3f).Subscribe(_ => reaction.Dispose()).AddTo(reaction);
    }

    private void DoSecondReaction(IActor actor, Stay first) => After.Seconds(Rng.Range(0.2f, 1)).Until(actor.OnDestroyed).Subscribe(_ =>
    {
        if ((first.IsOver ? TryCast(actor) : first) is { } stay)
        {
            stay.FreeAfter(Begin(secondReactionRootQuestObject!, actor, latest: 0));
        }
    }).AddTo(this);

    private Observable<Unit> Begin(SceneObject quest, IActor actor, float latest) =>
        After.Seconds(Rng.Range(0, latest)).SelectMany(_ => Cold.Attempt(() => quest.Get<IActorQuest>()!.StartQuest(actor, this), this).WhenEnded());
}
