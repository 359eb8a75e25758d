using Bravonauts.Sounds;
using Bravonauts.Stories;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>
/// The animals' house. Some of them break out, and whoever leads them back to the gate sees them run in. When all are home there is
/// a party, and a little later the next ones are off.
/// </summary>
[RunOrder(Start = StartOrder.Hosts)]
public sealed class ZooGateActivity : Activity, IStory
{
    private const float SecondsBeforeBreakout = 1.5f;
    private const float SecondsBetweenGroups = 4;
    private const float SecondsBetweenReturns = 5;
    private const float ArrivalRadius = 0.33f;

    /// <summary>Who gets stuck on the last steps is home all the same.</summary>
    private const float LongestWayIn = 15;

    /// <summary>So that those who come out together don't stand in each other.</summary>
    private const float Shoulder = 0.7f;

    [Required] public List<MonoActor> allAnimals = [];
    [Required] public ZooEscapeSequenceActivity? escapeActivity;

    /// <summary>Carries the <see cref="ITrigger"/> that fires when somebody comes to the gate.</summary>
    [Required] public SceneObject? heroTriggerObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who are let in.</summary>
    [Required] public SceneObject? animalFilterObject;

    /// <summary>The gate.</summary>
    [Required] public Transform? animalTargetPosition;

    /// <summary>Inside, where nobody sees them.</summary>
    [Required] public Transform? animalWaitPosition;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public BehaviourDescriptor happyBehaviour = Can.Happy;
    public SimpleBehavioursActivactor walkBehaviour = new();
    [Required] public ParticleSystem? confetti;
    [Required] public SceneEvent? introSequenceComplete;
    [Required] public SceneEvent? animalReturnedSceneEvent;
    [Required] public SceneEvent? allAnimalsReturnedSceneEvent;
    [Required] public SceneEvent? animalsEscapingSceneEvent;
    public int lostAnimalCount = 3;

    private readonly ObservableValue<LostAnimalGroup?> currentLostAnimalGroup = new();
    private readonly Subject<Unit> rescueAnimalsSubject = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter animalFilter = null!;

    /// <summary>None before the first ones are off.</summary>
    public ReadOnlyObservableValue<LostAnimalGroup?> CurrentLostAnimalGroup => currentLostAnimalGroup;

    protected override PersistentBehavioursHelper? Keeps => null;

    object? IStory.Progress => currentLostAnimalGroup.Value is { LostAnimals: var lost }
        ? (lost.Count, lost.Count(animal => CastingService.GetActorOwner(animal) is HiddenAnimalsActivity)) : null;

    IEnumerable<object?>? IStory.Toys => allAnimals;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => asker == escapeActivity;

    protected override void OnStart()
    {
        animalFilter = animalFilterObject!.Get<IActorFilter>()!;

        // Legs that may walk get out of a wall.
        allAnimals.ForEach(static animal => animal.SceneObject.Get<IMovementComponent>()!.Disable(enableObstacle: false));
        heroTriggerObject!.Get<ITrigger>()!.Triggered.Subscribe(_ => LetIn()).AddTo(this);
        rescueAnimalsSubject.ThrottleFirst(SecondsBetweenReturns)
            .Subscribe(_ => sceneEventsController.OneShot(animalReturnedSceneEvent!)).AddTo(this);
        currentLostAnimalGroup.Where(static group => group != null).Subscribe(group => ObserveLostAnimals(group!)).AddTo(this);
        sceneEventsController.When(introSequenceComplete).Take(1).Subscribe(_ => Begin()).AddTo(this);
    }

    private void Begin()
    {
        foreach (MonoActor animal in allAnimals)
        {
            Keep(TakeIn(animal));
        }

        SetupLostAnimalGroup();
    }

    private void SetupLostAnimalGroup()
    {
        List<IActor> shuffled = [.. allAnimals];
        Rng.Shuffle(shuffled);
        currentLostAnimalGroup.Value = new LostAnimalGroup(shuffled.Take(lostAnimalCount));
    }

    private void ObserveLostAnimals(LostAnimalGroup group)
    {
        After.Seconds(SecondsBeforeBreakout).Subscribe(_ => BreakOut(group)).AddTo(this);
        group.GroupFoundSubject.Take(1).Subscribe(_ =>
        {
            audioService.PlaySoundGroup("sfx_Zbv_crowd_wild_cheers", confetti!.Transform.Position);
            confetti.Play();
            sceneEventsController.OneShot(allAnimalsReturnedSceneEvent!);
            After.Seconds(SecondsBetweenGroups).Subscribe(_ => SetupLostAnimalGroup()).AddTo(this);
        }).AddTo(this);
    }

    private void BreakOut(LostAnimalGroup group)
    {
        for (int i = 0; i < group.LostAnimals.Count; i++)
        {
            IActor animal = group.LostAnimals[i];
            float aside = (i - (group.LostAnimals.Count - 1) / 2f) * Shoulder;
            animal.GetActorComponent<IAnchoringComponent>()!.SetPosition(animalTargetPosition!.Position + new Vector3(aside, 0, 0), "default");
            animal.SwitchWalkingOn();
        }

        sceneEventsController.OneShot(animalsEscapingSceneEvent!);
        escapeActivity!.AnimalsEscape(group);
    }

    /// <summary>They run in, from wherever they are.</summary>
    private void LetIn()
    {
        foreach (IActor animal in CastingService.AllActors.Where(animalFilter.IsAllowed).ToList())
        {
            if (Borrow(animal) is { } stay)
            {
                Welcome(stay);
            }
        }
    }

    private void Welcome(Stay stay)
    {
        IActor animal = stay.Actor;
        rescueAnimalsSubject.OnNext(Unit.Default);
        Stay wayIn = CastingService.BeginStay(animal, this);
        wayIn.Activate(walkBehaviour);
        Join.AllEnded([goToBehaviour.GoTo(animal, animalTargetPosition!.Position, ArrivalRadius), happyBehaviour.Play(animal)])
            .Timeout(LongestWayIn, Unit.Default)
            .Subscribe(_ =>
            {
                wayIn.Dispose();
                audioService.PlaySoundGroup("sfx_Zbv_nc_animal_returned_flourish", mainCamera.Transform.Position);
                Keep(stay);

                // Who comes before anybody was lost is simply at home.
                currentLostAnimalGroup.Value?.FindAnimal(animal);
            })
            .AddTo(wayIn);
    }

    private void Keep(Stay stay)
    {
        stay.Mark(Traits.Resident);
        stay.Actor.SwitchWalkingOff();
        stay.Actor.GetActorComponent<IAnchoringComponent>()!.SetPosition(animalWaitPosition!.Position, "default");
    }
}
