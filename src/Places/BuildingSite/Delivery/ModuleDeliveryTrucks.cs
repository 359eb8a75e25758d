using System.Collections;
using Bravonauts.Sounds;
using quillory.utils;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Whenever the site needs more pieces, a lorry backs in where the child looks, tips two of them off and drives on. Whoever stands there
/// steps aside and waves. One comes after the other.
/// </summary>
public sealed class ModuleDeliveryTrucks : Component
{
    private const float ArrivalPathTime = 4.5f;
    private const float ParkingPathTime = 3.5f;
    private const float DeparturePathTime = 9;
    private const float SecondsOfTipping = 1.5f;
    private const float SecondsOfSliding = 0.6f;
    private const float ShareUntilWave = 0.6f;
    private const float RoomToUnload = 5;
    private const float StepAside = 3;

    /// <summary>From where it parks to where its load comes to lie, and how far aside there is room for what lay there before.</summary>
    private const float ReachOfSlide = 4;
    private const float BesideLoad = 2.2f;
    private const float Tumble = 60;

    /// <summary>Its own object, far off until it is needed.</summary>
    [Required] public SceneObject? truckPrefab;
    public SceneEvent? requestModulesEvent = SiteEvents.RequestModules;
    public SceneEvent? stopRequestingModulesEvent = SiteEvents.VillainIsThreat;

    /// <summary>Comes before that event: a lorry that set out now would drive into the villain.</summary>
    public SceneEvent? earthquakeEvent = SandEvents.Earthquake;
    [Required] public List<Transform> arrivalPath = [];

    /// <summary>Driven backwards. At its last point the pieces land.</summary>
    [Required] public List<Transform> parkingPath = [];
    [Required] public List<Transform> departPath = [];
    [Required] public Transform? truckSpawnPosition;
    public List<WeigthedModule> modulePrefabs = [];

    /// <summary>Between these x it goes along with the picture.</summary>
    public Bounds deliveryLimits;

    /// <summary>With more on the site the oldest that nobody sees make room for those that come.</summary>
    public int mostModules = 44;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public BehaviourDescriptor waveBehaviour = Can.Wave;

    private int waiting;
    private Routine? delivering;
    private Lorry lorry = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly BuildingModuleController buildingModuleController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>A lorry is on its way, or still here.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>By weight.</summary>
    public SceneObject? GetRandomModule() =>
        modulePrefabs.Count == 0 ? null : modulePrefabs.GetWeightedRandomValue(static module => module.weight).template;

    protected override void OnStart()
    {
        lorry = truckPrefab!.Get<Lorry>()!;
        truckPrefab.SetActive(false);
        sceneEventsController.When(requestModulesEvent).Subscribe(_ => Request()).AddTo(this);
    }

    private void Request()
    {
        waiting++;
        if (delivering is null or { IsOver: true })
        {
            delivering = StartRoutine(Deliver());
        }
    }

    private IEnumerator Deliver()
    {
        while (waiting > 0)
        {
            waiting--;
            if (!sceneEventsController.IsOn(stopRequestingModulesEvent) && !sceneEventsController.IsOn(earthquakeEvent))
            {
                IsBusy = true;
                yield return StartRoutine(DriveIn());
                IsBusy = false;

                // Whoever waits until the road is free gets a chance between two lorries.
                yield return null;
                yield return null;
            }
        }
    }

    private IEnumerator DriveIn()
    {
        Transform.Position = Transform.Position with { X = Math.Clamp(mainCamera.Transform.Position.X, deliveryLimits.Min.X, deliveryLimits.Max.X) };
        Transform truck = truckPrefab!.Transform;
        truck.SetPositionAndRotation(truckSpawnPosition!.Position, Rotations.FromEuler(0, 90, 0));
        truckPrefab.SetActive(true);
        List<BuildingModule> load = Load();
        (Vector3[] arrival, Vector3[] parking, Vector3[] departure) =
            (PositionsFromTransforms(arrivalPath), PositionsFromTransforms(parkingPath), PositionsFromTransforms(departPath));

        After.Seconds(ArrivalPathTime * ShareUntilWave).Subscribe(_ => lorry.driver!.SetTrigger(Emotions.Wave.Start)).AddTo(this);
        yield return truck.MoveAlong(arrival, ArrivalPathTime, PathType.Linear).FaceAlong(0.1f);
        MoveActorsOutOfTheWay(parking[^1]);
        MovePiecesOutOfTheWay(parking[^1] + (parking[^1] - parking[^2]).Normalized() * ReachOfSlide);
        audioService.TriggerCustomEvent("dump_truck_horn", truck);
        yield return truck.MoveAlong(parking, ParkingPathTime, PathType.Linear).FaceAlong(0.1f, forward: -Vector3.UnitZ).Ease(Ease.InOutQuad);
        audioService.TriggerCustomEvent("tyre_skid", truck);
        StartRoutine(Unload(load));
        yield return Wait.Seconds(SecondsOfTipping + 2 * SecondsOfSliding);
        yield return truck.MoveAlong(departure, DeparturePathTime - 2 * SecondsOfSliding, PathType.Linear).FaceAlong(0.02f).Ease(Ease.InQuad);
        truckPrefab.SetActive(false);
    }

    private List<BuildingModule> Load()
    {
        MakeRoom();
        List<BuildingModule> load = [];
        foreach (Transform trunk in lorry.trunks)
        {
            if (GetRandomModule() is { } template)
            {
                // It is known to the site from the next frame on, and then nobody orders more.
                BuildingModule module = template.Spawn(trunk.Position, trunk.Rotation, trunk).Get<BuildingModule>()!;
                module.Transform.LocalPosition = new Vector3(0, -module.nativeBotomTarget!.Transform.LocalPosition.Y, 0);
                module.TakeOff();
                load.Add(module);
            }
        }

        return load;
    }

    /// <summary>From the tops of towers down, so that none hangs in the air.</summary>
    private void MakeRoom()
    {
        List<BuildingModule> all = buildingModuleController.GetAllBuildingModules();
        while (all.Count + lorry.trunks.Length > mostModules
            && all.Where(static module => module.CanVanish && !module.IsPartiallyVisible()).MinBy(static module => module.Born) is { } oldest)
        {
            oldest.Vanish();
            all.Remove(oldest);
        }
    }

    private IEnumerator Unload(List<BuildingModule> load)
    {
        yield return lorry.Tween(static bed => bed.loadingBedOpenProgress, static (bed, value) => bed.loadingBedOpenProgress = value, 1,
            SecondsOfTipping).Ease(Ease.Linear);
        int side = 1;
        foreach (BuildingModule module in load)
        {
            if (IsLoaded(module))
            {
                yield return module.Transform.MoveLocalTo(module.Transform.LocalPosition
                    - new Vector3(0, 0, module.Transform.Parent!.LocalPosition.Z + 0.35f), SecondsOfSliding).Ease(Ease.InQuad);
            }

            // Also what lies on the road by now: until here no finger can take it.
            if (module.Exists())
            {
                audioService.TriggerCustomEvent("brick_impacts_mixed", Transform);
                Vector3 away = -truckPrefab!.Transform.Forward;
                module.Transform.SetParent(null);
                module.ComeDown(null);
                module.Body.Velocity = away * 2;
                module.Body.AddTorque(module.Transform.Forward * (side * Tumble), ForceMode.Impulse);
                side = -side;
            }
        }

        yield return lorry.Tween(static bed => bed.loadingBedOpenProgress, static (bed, value) => bed.loadingBedOpenProgress = value, 0,
            SecondsOfTipping).Ease(Ease.Linear);
    }

    /// <summary>A blast may throw it off before.</summary>
    private bool IsLoaded(BuildingModule module) => module.Exists() && module.Transform.Parent is { } trunk && lorry.trunks.Contains(trunk);

    /// <summary>To the side on which they stand: what comes off the lorry slides towards the child.</summary>
    private void MoveActorsOutOfTheWay(Vector3 dropPosition)
    {
        foreach (IActor actor in castingService.AllActors.ToArray())
        {
            Vector3 place = actor.Place(AnchoringComponent.OwnAnchor);
            if (Vector3.Distance(place, dropPosition) < RoomToUnload && goToBehaviour.Run<IGoToBehaviour>(actor).Behaviour is { } walk)
            {
                float side = place.X < dropPosition.X ? -1 : 1;
                Vector3 aside = place with
                {
                    X = dropPosition.X + side * (MathF.Abs(place.X - dropPosition.X)
                    + Rng.Range(StepAside / 2, StepAside))
                };
                actor.SuggestBehaviour(castingService, walk, (aside, 0.1f)).OrNothing().Take(1)
                    .SelectMany(_ => Can.TurnTo.SuggestMoveTo(castingService, actor, mainCamera.Transform.Position).Take(1))
                    .SelectMany(_ => waveBehaviour.Suggest(castingService, actor).Take(1))
                    .Subscribe().AddTo(this);
            }
        }
    }

    /// <summary>One after the other to both sides: the lorry would back into what the one before it has brought.</summary>
    private void MovePiecesOutOfTheWay(Vector3 landing)
    {
        float side = 0;
        foreach (BuildingModule piece in buildingModuleController.AllRootBuildingModules)
        {
            float aside = piece.Transform.Position.X - landing.X;
            if (piece.IsIdle.Value && piece.IsDraggable && MathF.Abs(aside) < BesideLoad * 0.75f)
            {
                side = side == 0 ? MathF.CopySign(1, aside) : -side;
                piece.HopTo(landing + new Vector3(side * BesideLoad, 0, 0));
            }
        }
    }

    private static Vector3[] PositionsFromTransforms(List<Transform> path) => [.. path.Select(static point => point.Position)];

    /// <summary>How often it comes, compared with the others.</summary>
    [Authored]
    public sealed class WeigthedModule
    {
        public SceneObject? template;
        public float weight = 1;
    }
}
