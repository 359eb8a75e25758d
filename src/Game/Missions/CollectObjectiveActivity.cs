using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Missions;

/// <summary>
/// Something waits in a force field. The first hero who comes to it breaks the field, takes the thing in its hands,
/// jumps down with it and shows it to the child.
/// </summary>
public sealed class CollectObjectiveActivity : Activity, ITraitQueryable
{
    private const float StepIntoPicture = 10;
    private const int StepsIntoPicture = 20;
    private const float LandingRadius = 0.5f;
    private const float FarthestLanding = 10;

    /// <summary>Who flies doesn't jump down.</summary>
    public bool isFlying;

    /// <summary>The thing has it until it is collected.</summary>
    public Trait? objectiveTrait = Traits.Objective;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can collect it.</summary>
    [Required] public SceneObject? rescuerActorFilterObject;
    public int obstacleLayerMask;
    public int groundLayerMask = 1 << Layers.Default;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;
    public string collectedObjectiveSoundGroup = "";
    public ActivityTraits activityTraits = new();

    /// <summary>Which activities may take the thing away. Those who hold it in their hands must pass.</summary>
    public TraitFilter casterTraitFilter = new();

    private readonly ObservableValue<Objective> currentObjective = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IAreaService areaService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>The next thing to collect. Whoever sets it registers the actor with this activity.</summary>
    public void SetObjective(IActor objectiveActor, SceneObject forceField, IArea objectiveArea) =>
        currentObjective.Value = new Objective(objectiveActor, forceField, objectiveArea);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        actor == currentObjective.Value.Actor && casterTraitFilter.PassesFilter(CastingService.GetActivityTraits(asker));

    protected override void OnStart()
    {
        IActorFilter rescuers = rescuerActorFilterObject!.Get<IActorFilter>()!;
        currentObjective
            .Select(objective => objective.Area?.ActorEntrances().Where(rescuers.IsAllowed).Take(1).Until(objective.Actor!.OnDestroyed)
                ?? Observable.Empty<IActor>())
            .Switch()
            .Subscribe(rescuer => Collect(rescuer, currentObjective.Value))
            .AddTo(this);
    }

    private void Collect(IActor rescuer, Objective objective)
    {
        IActor thing = objective.Actor!;
        audioService.PlaySoundGroup(collectedObjectiveSoundGroup, thing.Place("default"));
        thing.Set(objectiveTrait, false);
        objective.ForceField.OrNull()?.Destroy();
        if (Borrow(rescuer, UrgencyLevel.High) is not { } rescue)
        {
            Free(thing);
            return;
        }

        rescue.FreeAfter(After.Frames().SelectMany(_ => BringDown(rescuer, thing))
            .SelectMany(_ => turnToBehaviourDescriptor.Turn(rescuer, mainCamera.Transform.Position)));
    }

    private Observable<Unit> BringDown(IActor rescuer, IActor thing)
    {
        Vector3 place = thing.Place("default");
        if (LetHold(rescuer, thing, "base", holdBehaviourDescriptor.Run<IHoldActorBehaviour>(rescuer).Behaviour))
        {
            rescuer.GetActorComponent<INewInventoryComponent>()?.ReleaseToInventoryActivity(thing);
        }
        else
        {
            // Full hands: it falls down for others to take.
            Free(thing);
        }

        return !isFlying && FindGround(place) is { } ground
            ? jumpToBehaviourDescriptor.MoveTo(rescuer, ground.FallTarget) : Observable.Return(Unit.Default);
    }

    private FallTargetData? FindGround(Vector3 place) => FallTargetCalculator.GetGroundTargetData(
        place, groundLayerMask, 0, obstacleLayerMask, mainCamera, areaService, [], [], StepIntoPicture, StepsIntoPicture,
        LandingRadius, FarthestLanding);

    private readonly record struct Objective(IActor? Actor, SceneObject? ForceField, IArea? Area);
}
