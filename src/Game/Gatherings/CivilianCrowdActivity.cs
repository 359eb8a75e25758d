using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Gatherings;

/// <summary>While something goes on in the scene, people come to watch it, one after the other. They cheer, or gasp, at what happens.</summary>
public sealed class CivilianCrowdActivity : Activity
{
    private const float ArrivalRadius = 0.65f;
    private const float SecondsBeforeTurning = 0.25f;
    private const float LatestReaction = 0.3f;

    /// <summary>They gather from its start to its end.</summary>
    [Required] public SceneEvent? sceneEventActiveTrigger;

    /// <summary>An activity with one of these may take somebody away.</summary>
    public List<Trait> castableTraits = [Traits.DragActivity];

    /// <summary>Carries the <see cref="IActorFilter"/> that says who may come.</summary>
    [Required] public SceneObject? actorFilterObject;
    public BehaviourDescriptor goToDescriptor = Can.GoTo;
    public BehaviourDescriptor turnToDescriptor = Can.TurnTo;

    /// <summary>What they do on their way.</summary>
    public SimpleBehavioursActivactor walkSimpleBehaviour = new();
    public float crowdCallInterval = 1;
    public float crowdEndDelay = 5;

    /// <summary>One for each who may come.</summary>
    public List<CrowdPosition> crowdPositions = [];

    /// <summary>What there is to see.</summary>
    [Required] public Transform? turnToPoint;
    public List<ReactionMapping> reactions = [];

    private readonly HashSet<IActor> crowdActors = [];

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IActorFilter actorFilter = null!;
    private Observable<Unit> eventStarted = null!;
    private Observable<Unit> eventEnded = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        CastingService.GetActivityTraits(asker).HasAny(castableTraits);

    protected override void OnWake() => actorFilter = actorFilterObject!.Get<IActorFilter>()!;

    protected override void OnStart()
    {
        eventStarted = sceneEventsController.WhenStarted(sceneEventActiveTrigger);
        eventEnded = sceneEventsController.WhenEnded(sceneEventActiveTrigger);
        var hasSpace = new ObservableValue<bool>(crowdPositions.Count > 0);
        eventStarted.Select(_ => hasSpace.While(() => Every.Seconds(crowdCallInterval)).Until(eventEnded))
            .Switch()
            .Subscribe(_ => CastCrowdActor(hasSpace))
            .AddTo(this);
        foreach (ReactionMapping mapping in reactions)
        {
            sceneEventsController.When(mapping.reactionSceneEventOneShot)
                .Subscribe(_ => TriggerReaction(mapping))
                .AddTo(this);
        }
    }

    private void CastCrowdActor(ObservableValue<bool> hasSpace)
    {
        CrowdPosition[] free = [.. crowdPositions.Where(position => position.Owner == null)];
        IActor[] candidates = [.. CastingService.AllActors.Where(actor => !Has(actor) && actorFilter.IsAllowed(actor))];
        Rng.Shuffle(candidates);
        if (free.Length == 0 || BorrowFirst(candidates) is not { } member)
        {
            return;
        }

        CrowdPosition spot = Rng.Pick(free);
        spot.Owner = member.Actor;
        member.Undo(() =>
        {
            spot.Owner = null;
            crowdActors.Remove(member.Actor);
            hasSpace.Value = true;
        });
        hasSpace.Value = free.Length > 1;
        FreeActorsOnEventEnded(member);
        GoToCrowdPosition(member, spot);
    }

    private void GoToCrowdPosition(Stay member, CrowdPosition spot)
    {
        Stay walk = CastingService.BeginStay(member.Actor, this);
        walk.Activate(walkSimpleBehaviour);
        goToDescriptor.Stroll(member.Actor, spot.Pos.Position, ArrivalRadius)
            .Do(_ => walk.Dispose())
            .Delay(SecondsBeforeTurning)
            .SelectMany(_ => turnToDescriptor.Turn(member.Actor, turnToPoint!.Position))
            .Subscribe(_ => crowdActors.Add(member.Actor))
            .AddTo(member);
    }

    /// <summary>If it goes on after all, they stay until its next end.</summary>
    private void FreeActorsOnEventEnded(Stay member) => eventEnded
        .Select(_ => After.Seconds(crowdEndDelay).Until(eventStarted))
        .Switch()
        .Subscribe(_ => member.Free())
        .AddTo(member);

    private void TriggerReaction(ReactionMapping mapping)
    {
        if (crowdActors.Count > 0 && mapping.optionalSoundGroup != null)
        {
            audioService.PlaySoundGroup(mapping.optionalSoundGroup, crowdPositions[0].Pos.Position);
        }

        foreach (IActor member in crowdActors.Where(actor => !actor.HasAny(mapping.cannotHaves)
            && Rng.Value <= mapping.normalizedCrowdPercent).ToList())
        {
            After.Seconds(LatestReaction * Rng.Value)
                .SelectMany(_ => mapping.reaction.Run<IEmittingBehaviour>(member).Behaviour?.Activate() ?? Observable.Empty<BehaviourEmission>())
                .WhileOwned(CastingService, member, this)
                .Subscribe()
                .AddTo(this);
        }
    }
}

/// <summary>Where one of the crowd stands.</summary>
[Authored]
public sealed class CrowdPosition
{
    [Required] public Transform? pos;

    public Transform Pos => pos!;

    public IActor? Owner { get; internal set; }
}

/// <summary>What the crowd does when something happens.</summary>
[Authored]
public sealed class ReactionMapping
{
    /// <summary>From 0 to 1: how likely each of them reacts.</summary>
    public float normalizedCrowdPercent = 1;
    [Required] public SceneEvent? reactionSceneEventOneShot;
    public BehaviourDescriptor reaction = Can.Cheer;

    /// <summary>Who has one of these doesn't react.</summary>
    public List<Trait> cannotHaves = [];

    /// <summary>Heard once, from all of them together.</summary>
    public string? optionalSoundGroup;
}
