using System.Collections;
using Bravonauts.Older;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// The crew that builds a house, storey by storey, as soon as one has come down, but not the same one again at once. Each fetches a storey
/// and throws it on top. While a house stands they come back to their places; who has time is upset when it is hit, and cheers when it falls.
/// </summary>
public sealed partial class ReconstructionCrewActivity : Activity
{
    private const float SecondsBetweenDepartures = 0.8f;
    private const float SecondsOfThrow = 0.4f;
    private const float SecondsBetweenLooks = 0.2f;
    private const float SecondsWithoutObstacle = 7.5f;
    private const float NodeRadius = 0.5f;
    private const float SpotRadius = 0.2f;

    /// <summary>So long somebody waits for whoever carries the storey below his own.</summary>
    private const float MostSecondsInLine = 4;

    /// <summary>Who can't get to a place does his work from where he is.</summary>
    private const float MostSecondsOfWalk = 9;

    public SimpleBehavioursActivactor simpleBehaviours = new();
    public BehaviourDescriptor goToBehaviour = Can.GoTo;

    /// <summary>The first one that has time works first.</summary>
    public List<ConstructionCrewSpot> crew = [];
    public List<BuildingDefinition> allBuildings = [];

    /// <summary>The way of each storey. It ends at the site.</summary>
    public List<Transform> pickUpPath = [];

    /// <summary>The place on the way where storeys are handed out.</summary>
    [Required] public Transform? pickUpNode;

    /// <summary>For those for whom nothing is left to do.</summary>
    [Required] public Transform? safeSpot;
    public Trait? boredTrait = Traits.Bored;
    public Trait? idleTrait = Traits.Idle;
    public Trait? inAirTrait = Traits.InAir;
    public Trait? heroTrait = Traits.Hero;
    public BehaviourDescriptor throwBehaviour = Can.Do(Emotions.StrikePose);
    public BehaviourDescriptor freakoutBehaviour = Can.FreakOut;
    public BehaviourDescriptor celebrateBehaviour = Can.Cheer;
    public BehaviourDescriptor salutBehaviour = Can.Do(Emotions.Salute);
    public BehaviourDescriptor showMusclesBehaviour = Can.ShowOff;
    public List<PegType> desiredActorPegTypes = [Carrying.OverHead];
    [Required] public VisualBuilding? visualBuilding;
    public ParticleSystem? dustParticles = Particles.DustPuff.Get<ParticleSystem>();

    /// <summary>People walk round the building, from its first storey on.</summary>
    public NavObstacle? obstacle;

    /// <summary>Between two signals of a hero to the child.</summary>
    public RandomValueDefinition timeoutDelay = new() { value = 9, plus = 5, minus = 3 };

    private readonly Subject<int> reconstructionDone = new();
    private readonly Subject<Unit> buildingHit = new();
    private readonly Subject<Unit> storeyLanded = new();
    private readonly SerialDisposable obstacleTimer = new();
    private readonly ConstructionQueue constructionQueue = new();

    [Inject]
    private readonly IPropService propService = null!;

    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private BuildingDefinition? lastBuilding;
    private float nextAllowedDeparture;
    private bool firstBlockOfReconstruction = true;
    private int thrown;
    private int landed;
    private int storeys;

    /// <summary>The id of each building that is ready; that of the first one as soon as the scene has begun.</summary>
    public Observable<int> ReconstructionDone => reconstructionDone;

    /// <summary>Emits for each storey that has found its place.</summary>
    public Observable<Unit> StoreyLanded => storeyLanded;

    /// <summary>Nothing is being built.</summary>
    public bool IsStanding => constructionQueue.IsEmpty && visualBuilding!.IsEmpty;

    public bool StartReconstruction()
    {
        React(celebrateBehaviour);
        BuildingDefinition next = Choose();
        var buildOrder = new Queue<BuildingBlockInfo>(next.buildingBlocks);
        (storeys, thrown, landed) = (buildOrder.Count, 0, 0);
        foreach (BuildingBlockInfo _ in next.buildingBlocks)
        {
            constructionQueue.AddBlock(new BuildingBlockWorkUnit(buildOrder, next.BuildingId));
        }

        audioService.TriggerCustomEvent("play_destroyed_music", Transform);
        SetObstacle(false);
        obstacleTimer.Disposable = After.Seconds(SecondsWithoutObstacle).Subscribe(_ => SetObstacle(true));
        return true;
    }

    public void BuildingHit() => buildingHit.OnNext(Unit.Default);

    protected override PropMoves AllowedPropMoves => PropMoves.ActorHold;

    /// <summary>Who has a storey over his head first brings it to the site.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => !IsHoldingBlock(actor);

    protected override void OnStart()
    {
        Own(obstacleTimer);
        WatchCrew();
        Every.Seconds(SecondsBetweenLooks).Where(_ => constructionQueue.HasPending).Subscribe(_ => Employ()).AddTo(this);
        buildingHit.ThrottleFirst(SecondsBetweenFrights).Subscribe(_ =>
        {
            audioService.TriggerCustomEvent("CrowdOhh", visualBuilding!.Transform);
            React(freakoutBehaviour);
        }).AddTo(this);
        After.Frames().Subscribe(_ =>
        {
            lastBuilding = allBuildings[0];
            reconstructionDone.OnNext(0);
        }).AddTo(this);
    }

    private static bool IsHoldingBlock(IActor actor) =>
        actor.GetActorComponent<IActorPropHandler>()?.AllPegs.Any(static peg => peg.PeggedProps.Value != null) == true;

    /// <summary>Gives the next storey to the first one who has time.</summary>
    private void Employ()
    {
        foreach (ConstructionCrewSpot member in crew)
        {
            if (IdleNotInAirNow(member.Actor!) && Borrow(member.Actor!, UrgencyLevel.High) is { } stay)
            {
                BuildingBlockWorkUnit unit = constructionQueue.Working();
                stay.Activate(simpleBehaviours);
                Routine shift = StartRoutine(Work(stay, member, unit));
                stay.Undo(shift.Stop);
                return;
            }
        }
    }

    private IEnumerator Work(Stay stay, ConstructionCrewSpot member, BuildingBlockWorkUnit unit)
    {
        IActor worker = stay.Actor;
        BuildingBlockWorkUnit? current = unit;
        stay.Undo(() =>
        {
            // He was taken away on the way there, or is gone with his storey.
            if (current != null)
            {
                constructionQueue.GiveBack(current);
            }
        });
        while (current != null)
        {
            yield return Wait.Seconds(Rng.Range(0.1f, 0.75f));
            foreach (Transform node in pickUpPath)
            {
                if (node == pickUpNode)
                {
                    float departure = MathF.Max(nextAllowedDeparture, Time.Now);
                    nextAllowedDeparture = departure + SecondsBetweenDepartures;
                    yield return Wait.Seconds(departure - Time.Now);
                }

                yield return WalkTo(worker, node.Position, NodeRadius);
                if (node == pickUpNode)
                {
                    HandOut(worker, current);
                }
            }

            for (float until = Time.Now + MostSecondsInLine; storeys - current.Left - 1 > thrown && Time.Now < until;)
            {
                yield return null;
            }

            Throw(worker, current);
            current = null;
            yield return Wait.Seconds(SecondsOfThrow);
            if (constructionQueue.HasPending)
            {
                current = constructionQueue.Working();
            }
        }

        yield return WalkTo(worker, safeSpot!.Position, SpotRadius);
        yield return WalkTo(worker, member.spot!.Position, SpotRadius);
        stay.Free();
    }

    private IWait WalkTo(IActor actor, Vector3 place, float radius) =>
        Wait.ForEnd(goToBehaviour.GoTo(actor, place, radius).Until(After.Seconds(MostSecondsOfWalk)));

    private void HandOut(IActor worker, BuildingBlockWorkUnit unit)
    {
        if (firstBlockOfReconstruction)
        {
            firstBlockOfReconstruction = false;
            SetObstacle(true);
            audioService.TriggerCustomEvent("play_cleanUp_music", Transform);
        }

        MonoProp prop = unit.Materialize().propPrefab!.Spawn(pickUpNode!.Position, Quaternion.Identity);
        propService.RegisterNewProp(prop, null);
        ISnapPeg? hand = worker.GetActorComponent<IActorPropHandler>() is { } hands
            ? desiredActorPegTypes.SelectMany(hands.GetSnapPegsOfType).FirstOrDefault(static peg => peg.IsEmpty())
            : null;
        if (hand != null)
        {
            snapPegService.SuggestPropPegging(prop, "hold", hand, isManual: true);
        }

        if (!prop.Get<IAnchoringComponent>()!.IsPegged())
        {
            // The storey flies to the site by itself.
            prop.DestroyIt();
        }
    }

    private void Throw(IActor worker, BuildingBlockWorkUnit unit)
    {
        (Vector3 place, Quaternion turn) = (worker.Place("drag"), Quaternion.Identity);
        foreach (ISnapPeg peg in worker.GetActorComponent<IActorPropHandler>()?.AllPegs ?? [])
        {
            if (peg.PeggedProps.Value is { } prop)
            {
                IAnchoringComponent anchoring = prop.GetPropComponent<IAnchoringComponent>()!;
                (place, turn) = (anchoring.GetPosition(AnchoringComponent.OwnAnchor), anchoring.GetRotation(AnchoringComponent.OwnAnchor));
                prop.DestroyIt();
            }
        }

        constructionQueue.RemoveBlock(unit);
        thrown++;
        audioService.TriggerCustomEvent("Character_Effort", visualBuilding!.Transform);
        throwBehaviour.Play(worker).Until(After.Seconds(SecondsOfThrow)).Subscribe().AddTo(this);
        AnchoringComponent view = unit.Materialize().blockView!.Spawn(place, turn, visualBuilding!.Transform);
        view.Transform.LocalScale = new Vector3(BuildingDesigns.Carried);
        view.Transform.ScaleTo(1, SecondsOfThrow);
        After.Seconds(0.05f).SelectMany(_ => visualBuilding!.Add(view)).Subscribe(_ => Land(view, unit.BuildingId)).AddTo(this);
    }

    private void Land(AnchoringComponent view, int buildingId)
    {
        dustParticles?.Spawn(view.GetPosition("base"), Quaternion.Identity).Play();
        audioService.TriggerCustomEvent("Click", visualBuilding!.Transform);
        storeyLanded.OnNext(Unit.Default);
        if (++landed == storeys)
        {
            visualBuilding!.Clear();
            firstBlockOfReconstruction = true;
            Log.Info($"Building with id {buildingId} done");
            reconstructionDone.OnNext(buildingId);
        }
    }

    private BuildingDefinition Choose() =>
        lastBuilding = Rng.Pick(allBuildings.Count > 1 ? [.. allBuildings.Where(building => building != lastBuilding)] : allBuildings);

    private void SetObstacle(bool isThere)
    {
        if (obstacle != null)
        {
            obstacle.Enabled = isThere;
        }
    }
}
