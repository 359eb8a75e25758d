using Bravonauts.Casting;
using Bravonauts.Navigation;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// Sends somebody where the child taps: takes the best actor for the place, chooses how it gets there, and hands it on or frees it
/// when it has arrived. A new tap turns a traveller round.
/// </summary>
public sealed class ComposableNavigationActivity : Activity, ITraitQueryable
{
    /// <summary>Carries the <see cref="INavigationTargetSource"/>.</summary>
    [Required] public SceneObject? navigationTargetSourceObject;

    /// <summary>Carries the <see cref="IActorsToCastStrategy"/>.</summary>
    [Required] public SceneObject? actorsToCastStrategyObject;
    public List<NavigationStrategyToConditionMapping> navigationStrategyMappings = [];

    /// <summary>Carries the <see cref="INavigationStrategy"/> for when no condition holds.</summary>
    [Required] public SceneObject? fallbackNavigationStrategyObject;

    /// <summary>Each carries an <see cref="INavigationEndStrategy"/>; asked in order, after the target's own.</summary>
    public List<SceneObject> optionalEndStrategyObjects = [];

    /// <summary>Each carries an <see cref="IActorActionActivityComponent"/>, for an actor that sets out.</summary>
    public List<SceneObject> optionalNavTargetEmissionActionObjects = [];

    /// <summary>On for as long as an actor is here.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();

    /// <summary>An activity with one of these gets a traveller even where its way of travelling forbids it.</summary>
    public List<Trait> activityTraitsThatOverrideNavStrategyAllowCasting = [];
    public ActivityTraits activityTraits = new();

    private readonly Dictionary<IActor, INavigationStrategy> castedActorStrategies = [];
    private readonly Dictionary<IActor, Subject<NavTargetData>> travellers = [];

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    private INavigationStrategy fallbackStrategy = null!;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        !castedActorStrategies.TryGetValue(actor, out INavigationStrategy? strategy)
        || strategy.CanCast(actor)
        || CastingService.GetActivityTraits(asker).HasAny(activityTraitsThatOverrideNavStrategyAllowCasting);

    protected override void OnStart()
    {
        fallbackStrategy = fallbackNavigationStrategyObject!.Get<INavigationStrategy>()!;
        IActorsToCastStrategy actorsToCast = actorsToCastStrategyObject!.Get<IActorsToCastStrategy>()!;
        navigationTargetSourceObject!.Get<INavigationTargetSource>()!.NavTargetStream
            .Subscribe(target => SendFirst(actorsToCast.ActorsToCast(target), target))
            .AddTo(this);
    }

    private void SendFirst(IEnumerable<IActor> candidates, NavTargetData target)
    {
        foreach (IActor actor in candidates)
        {
            if (travellers.TryGetValue(actor, out Subject<NavTargetData>? newTargets))
            {
                newTargets.OnNext(target);
                return;
            }

            if (Borrow(actor) is { } stay)
            {
                if (!Guard.Run(() => SetOut(stay, target), this))
                {
                    stay.Free();
                }

                return;
            }
        }
    }

    private void SetOut(Stay stay, NavTargetData first)
    {
        IActor actor = stay.Actor;
        foreach (SceneObject carrier in optionalNavTargetEmissionActionObjects)
        {
            carrier.Get<IActorActionActivityComponent>()!.DoAction(actor);
        }

        stay.Activate(simpleBehavioursActivactor);
        var targets = new Subject<NavTargetData>();
        travellers.Add(actor, targets);
        stay.Undo(() =>
        {
            travellers.Remove(actor);
            castedActorStrategies.Remove(actor);
        });

        // Before it counts as the child's actor, which may change the choice.
        INavigationStrategy strategy = Choose(actor, first);
        if (strategy is not DoNothingNavigationStrategy)
        {
            actorActivityTracker.SignalAsActive(actor);
        }

        targets.Select(target => Travel(actor, target, Choose(actor, target)))
            .StartWith(Travel(actor, first, strategy))
            .Switch()
            .Subscribe(end => Arrive(stay, end.Target, end.HasArrived))
            .AddTo(stay);
    }

    private INavigationStrategy Choose(IActor actor, NavTargetData target) => navigationStrategyMappings.Choose(actor, target, fallbackStrategy);

    /// <summary>A journey that fails or ends without a word has not arrived.</summary>
    private Observable<(NavTargetData Target, bool HasArrived)> Travel(IActor actor, NavTargetData target, INavigationStrategy strategy) => Cold
        .Attempt(
            () =>
            {
                castedActorStrategies[actor] = strategy;
                return strategy.NavigateToTarget(actor, target);
            },
            this)
        .Take(1)
        .DefaultIfEmpty(false)
        .Select(hasArrived => (target, hasArrived));

    private void Arrive(Stay stay, NavTargetData target, bool hasArrived)
    {
        castedActorStrategies.Remove(stay.Actor);
        bool isWanted = false;
        Guard.Run(() => isWanted = hasArrived && EndStrategies(target).Any(end => end.TryEndNavigation(stay.Actor, target.NavTargetTraits)), this);
        if (!isWanted)
        {
            stay.Free();
        }
    }

    private IEnumerable<INavigationEndStrategy> EndStrategies(NavTargetData target) => target.OptionalEndStrategies
        .Concat(optionalEndStrategyObjects.Select(carrier => carrier.OrNull()?.Get<INavigationEndStrategy>()!))
        .Where(strategy => strategy != null)
        .Distinct();
}
