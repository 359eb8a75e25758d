using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Everyday;

/// <summary>Lets each actor of a source react once, unless something more important is going on.</summary>
public sealed class ReactionActivity : BusyActivity, ITraitQueryable
{
    /// <summary>Carries the <see cref="IActorSource"/> of those who react.</summary>
    [Required] public SceneObject? sourceObject;

    /// <summary>In seconds; the longest one if it is left to chance.</summary>
    public float reactionDelay;
    public bool randomizeDelay;
    public BehaviourDescriptor reactionBehaviour = Can.Happy;

    /// <summary>Nobody begins to react as long as one of these lasts.</summary>
    public List<SceneEvent> blockingSceneEvents = [];
    public ActivityTraits activityTraits = new();

    /// <summary>Whether those who are busy may react where they are, if their owner lets them.</summary>
    public bool suggestBehaviourIfCastingFails;

    private readonly ObservableValue<bool> canReact = new(true);

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    public ReadOnlyObservableValue<bool> CanReact => canReact;

    protected override PersistentBehavioursHelper? Keeps => null;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnStart()
    {
        IActorSource source = sourceObject!.Get<IActorSource>()!;
        sceneEventsController.ActiveEventStarted.Merge(sceneEventsController.ActiveEventEnded)
            .Subscribe(_ => canReact.Value = !sceneEventsController.ActiveEvents.Any(blockingSceneEvents.Contains))
            .AddTo(this);
        canReact.While(() => source.Actors).Subscribe(React).AddTo(this);
    }

    private void React(IActor actor)
    {
        if (Borrow(actor) is { } stay)
        {
            float delay = randomizeDelay ? Rng.Range(0, reactionDelay) : reactionDelay;
            stay.FreeAfter((delay > 0 ? After.Seconds(delay) : Observable.Return(Unit.Default)).SelectMany(_ => reactionBehaviour.Play(actor)));
        }
        else if (suggestBehaviourIfCastingFails && !Has(actor))
        {
            reactionBehaviour.Suggest(CastingService, actor).Until(CastingService.WhenOwnershipChanged(actor)).Subscribe().AddTo(this);
        }
    }
}
