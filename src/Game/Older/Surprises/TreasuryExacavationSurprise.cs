using System.Collections;
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A chest pops out of the ground, and somebody comes running, picks it up and makes off with it. A surprise that needs nobody of its own is
/// rather a <see cref="Missions.SurprisingEvent"/>.
/// </summary>
public sealed class TreasuryExacavationSurprise : Activity
{
    private const float SecondsOfFlight = 0.75f;
    private const float SecondsOfJoy = 2.5f;
    private const float RadiusOfGrip = 0.75f;
    private const float RadiusOfLeaving = 0.5f;

    /// <summary>As a share of the picture's width.</summary>
    private const float BesidePicture = 1.1f;

    /// <summary>Who fetches the chest. It has nothing else to do.</summary>
    [Required] public MonoActor? pickUpActor;

    /// <summary>The template. If it has an animator, that knows "Open" and "Close".</summary>
    [Required] public MonoActor? treasuryChestPrefab;
    public BehaviourDescriptor goToDescriptor = Can.GoTo;
    public BehaviourDescriptor celebrateDescriptor = Can.Cheer;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Where the chest comes down.</summary>
    [Required] public Transform? spawnPoint;

    /// <summary>Where its finder rests, out of sight.</summary>
    [Required] public Transform? startPoint;
    [Required] public Transform? moveAwayTarget;

    /// <summary>Lasts until the show is over.</summary>
    [Required] public SceneEvent? requestEvent;

    /// <summary>Out of the ground.</summary>
    [Required] public List<Transform> pathToFollow = [];

    /// <summary>Seconds until its finder comes into the picture.</summary>
    public float animationDelay;
    public ParticleSystem? dustParticles;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private int requests;

    private IAnchoringComponent Finder => pickUpActor!.GetActorComponent<IAnchoringComponent>()!;

    /// <summary>Neither of the two ever belongs to anybody else.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => false;

    protected override void OnStart()
    {
        Stay stay = TakeIn(pickUpActor!);
        stay.Mark(Traits.Resident);
        stay.Activate(simpleBehaviours);
        Finder.SetPosition(startPoint!.Position, "base");
        sceneEventsController.WhenStarted(requestEvent).Subscribe(_ =>
        {
            if (requests++ == 0)
            {
                StartRoutine(ShowAll());
            }
        }).AddTo(this);
    }

    /// <summary>Who asks in the middle of a show gets the next one.</summary>
    private IEnumerator ShowAll()
    {
        for (; requests > 0; requests--)
        {
            MonoActor chest = treasuryChestPrefab!.Spawn(pathToFollow[0].Position, treasuryChestPrefab!.Transform.Rotation);
            TakeIn(chest);
            Routine flight = StartRoutine(PopOut(chest));
            yield return Wait.Seconds(animationDelay);
            Vector3 seen = mainCamera.WorldToViewport(Finder.GetPosition(AnchoringComponent.OwnAnchor));
            Finder.SetPosition(mainCamera.ViewportToWorld(seen with { X = BesidePicture }) with { Z = startPoint!.Position.Z },
                AnchoringComponent.OwnAnchor);
            yield return Wait.ForEnd(Run(spawnPoint!.Position, RadiusOfGrip));
            yield return flight;
            PickUp(chest);
            yield return Wait.ForEnd(Join.AllEnded([celebrateDescriptor.Play(pickUpActor!),
                Run(moveAwayTarget!.Position, RadiusOfLeaving).AsUnitObservable()]));
            pickUpActor!.GetActorComponent<INewInventoryComponent>()?.RemoveActor(chest, this, free: false);
            chest.DestroyIt();
            Finder.SetPosition(startPoint.Position, "base");
            sceneEventsController.EndEvent(requestEvent!);
        }
    }

    private IEnumerator PopOut(MonoActor chest)
    {
        yield return chest.Transform.MoveAlong([.. pathToFollow.Select(static point => point.Position)], SecondsOfFlight, PathType.CatmullRom);
        chest.GetActorComponent<IAnchoringComponent>()!.SetPosition(spawnPoint!.Position, "base");
        dustParticles?.Play();
        chest.GetInChildren<Animator>()?.SetTrigger("Open");
    }

    private void PickUp(MonoActor chest)
    {
        LetHold(pickUpActor!, chest, "hold", holdBehaviourDescriptor.Run<IHoldActorBehaviour>(pickUpActor!).Behaviour);
        chest.GetInChildren<Animator>()?.SetTrigger("Close");
        pickUpActor!.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(mainCamera.Transform, SecondsOfJoy);
    }

    private Observable<bool> Run(Vector3 place, float radius) =>
        goToDescriptor.Run<IRunToBehaviour>(pickUpActor!).Behaviour?.Activate((place, radius, true, true)) ?? Observable.Return(false);
}
