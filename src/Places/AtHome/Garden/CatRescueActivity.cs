using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>
/// A cat that climbs where it can't get down. Tapped, it is pulled to safe ground by the nearest hero, and everyone cheers.
/// Long after, when nobody looks, it climbs up somewhere else.
/// </summary>
public sealed class CatRescueActivity : Activity, IStory
{
    private const float SecondsInSafety = 250;
    private const float SecondsBetweenLooks = 2;
    private const float JumpSeconds = 0.4f;

    /// <summary>Between the ground and the place it jumps to. It doesn't stay up there.</summary>
    private static readonly Vector3 Clearance = new(0, 0.1f, 0);

    [Required] public MonoActor? catActor;
    public Trait? peggedTrait = Traits.Pegged;

    /// <summary>Where the cat hides.</summary>
    [Required] public List<MonoSnapPeg> pegPoints = [];

    /// <summary>Carries the <see cref="IActorFilter"/> that knows heroes.</summary>
    [Required] public SceneObject? heroFilterObject;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor webGrabBehaviour = Can.Do("WebGrab");
    public BehaviourDescriptor happyBehaviour = Can.Happy;
    public BehaviourDescriptor negativeBehaviour = Can.NegativeReaction;

    /// <summary>How many places between an area's edge and its middle are tried as ground to land on.</summary>
    public int rescuePointIterations = 8;
    public int layerMask;

    private readonly ObservableValue<bool> catSafe = new(false);

    [Inject]
    private readonly IAreaService areaService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    private IActorFilter heroFilter = null!;
    private IAnchoringComponent catAnchoringComponent = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    object? IStory.Progress => IsInTrouble ? "The cat is up there" : null;

    IEnumerable<object?>? IStory.Toys => [catActor];

    public bool TargetOnScreen(Vector3 position) => mainCamera.Sees(position);

    /// <summary>Hides the cat where nobody looks. False if every place is taken or in view.</summary>
    public bool PlaceCat()
    {
        List<MonoSnapPeg> hidden = pegPoints.FindAll(peg => peg.IsEmpty() && !TargetOnScreen(peg.ApproachPosition()));
        return hidden.Count > 0 && Rng.Pick(hidden).PegActor(catActor!, "base", true);
    }

    /// <summary>Takes the nearest hero that can be had.</summary>
    public IActor? GetNearbyHero(Vector3 target) => CastingService.AllActors
        .Where(heroFilter.IsAllowed)
        .OrderBy(actor => Vector3.DistanceSquared(actor.Place(), target))
        .FirstOrDefault(actor => Borrow(actor) != null);

    /// <summary>The first ground on the way into the nearest area that the child sees. None if there is no ground anywhere.</summary>
    public (IArea? Area, Vector3 Point) GetBestAreaForActor(Vector3 actorPosition)
    {
        var nearest = areaService.Areas
            .Select(area => (Area: area, Edge: area.GetClosestPointInArea(actorPosition)))
            .Where(candidate => TargetOnScreen(candidate.Edge))
            .OrderBy(candidate => Vector3.DistanceSquared(candidate.Edge, actorPosition));
        foreach ((IArea area, Vector3 edge) in nearest)
        {
            for (int i = 0; i < rescuePointIterations; i++)
            {
                Vector3 place = Vector3.Lerp(edge, area.AreaCenter, (float)i / rescuePointIterations);
                if (Stage.Get<PhysicsWorld>().Raycast(new Ray(place + Vector3.UnitY, -Vector3.UnitY), out Hit ground, 1.5f, layerMask))
                {
                    return (area, ground.Point + Clearance);
                }
            }
        }

        return (null, Vector3.Zero);
    }

    public Observable<Unit> JumpCatToTarget(Vector3 target, float duration) =>
        catAnchoringComponent.JumpToTarget(target, 1, duration, Ease.InOutCubic);

    protected override void OnWake()
    {
        heroFilter = heroFilterObject!.Get<IActorFilter>()!;
        catAnchoringComponent = catActor!.SceneObject.Get<IAnchoringComponent>()!;
    }

    protected override void OnStart()
    {
        TakeIn(catActor!).Undo(LeaveHidingPlace);
        CastingService.AllActors.Where(heroFilter.IsAllowed).ToList()
            .WhenComesIntoView(() => TargetOnScreen(CatPosition))
            .SelectMany(_ => negativeBehaviour.Play(catActor!))
            .Subscribe()
            .AddTo(this);

        catSafe.Where(_ => TakeBack()).Select(_ => Cheers()).Switch().Subscribe().AddTo(this);
        catSafe.Where(isSafe => !isSafe).Select(_ => Hide()).Switch().Subscribe().AddTo(this);
        catActor!.SceneObject.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => TryRescue()).AddTo(this);
        catAnchoringComponent.Ground()
            .Where(report => report.IsGrounded && !catActor.Has(Traits.Dragged) && !catAnchoringComponent.IsPegged())
            .Subscribe(_ => catSafe.Value = true).AddTo(this);
        catSafe.While(UnseenAfterAWhile).Subscribe(_ => catSafe.Value = false).AddTo(this);
    }

    private bool IsInTrouble => Has(catActor!)
        && catActor!.GetTrait(peggedTrait!).Value
        && pegPoints.Exists(peg => peg.PeggedActors.Value == (IActor)catActor);

    private Vector3 CatPosition => catAnchoringComponent.GetPosition("default");

    /// <summary>Tries again until a hiding place is free and out of view.</summary>
    private Observable<Unit> Hide() => Every.Seconds(SecondsBetweenLooks)
        .StartWith(Unit.Default)
        .Where(_ => Has(catActor!))
        .Where(_ => PlaceCat())
        .Take(1);

    private Observable<Unit> UnseenAfterAWhile() => After.Seconds(SecondsInSafety)
        .SelectMany(_ => Every.Seconds(SecondsBetweenLooks))
        .Where(_ => !TargetOnScreen(CatPosition))
        .Take(1);

    private void LeaveHidingPlace() => pegPoints.ForEach(peg => peg.UnpegActor());

    /// <summary>False if it was here all the time, or somebody keeps it.</summary>
    private bool TakeBack()
    {
        if (Borrow(catActor!) is not { } stay)
        {
            return false;
        }

        stay.Undo(LeaveHidingPlace);

        // On safe ground it can be played with, like everybody.
        happyBehaviour.Play(catActor!).Where(_ => catSafe.Value).Subscribe(_ => stay.Free()).AddTo(stay);
        return true;
    }

    private Observable<Unit> Cheers() => CastingService.ActorsStream()
        .Where(actor => heroFilter.IsAllowed(actor) && TargetOnScreen(actor.Place()))
        .Select(actor => happyBehaviour.Suggest(CastingService, actor))
        .Switch();

    private void TryRescue()
    {
        if (IsInTrouble && GetNearbyHero(CatPosition) is { } hero)
        {
            Rescue(hero);
        }
    }

    private void Rescue(IActor hero)
    {
        Stay rescuer = CastingService.BeginStay(hero, this);
        Stay rescued = CastingService.BeginStay(catActor!, this);
        rescued.Undo(rescuer.Free);
        rescuer.Undo(() =>
        {
            // Whose rescuer is called away too soon waits up there for the next one.
            if (IsInTrouble)
            {
                rescued.Dispose();
            }
            else
            {
                rescued.Free();
            }
        });

        hero.GetDown(CastingService, mainCamera, zPlane)
            .SelectMany(_ => turnToBehaviour.Turn(hero, CatPosition))
            .SelectMany(_ => PullDown(hero))
            .SelectMany(_ => turnToBehaviour.Turn(hero, mainCamera.Transform.Position))
            .SelectMany(_ => happyBehaviour.Play(hero).Merge(happyBehaviour.Play(catActor!)).Take(1))
            .Take(1)
            .WhenEnded()
            .Subscribe(_ => rescuer.Free())
            .AddTo(rescuer);
    }

    private Observable<Unit> PullDown(IActor hero)
    {
        (IArea? area, Vector3 target) = GetBestAreaForActor(CatPosition);
        Vector3 ground = area == null ? target : target - Clearance;
        Observable<Unit> jump = Cold.Defer(() =>
        {
            LeaveHidingPlace();

            // It gets there whatever becomes of its rescuer: half-way it would drop into a building.
            return JumpCatToTarget(target, JumpSeconds).Do(onDispose: () => catAnchoringComponent.SetPosition(ground, "default"));
        });
        return webGrabBehaviour.Run<ILineGrabBehaviour>(hero).Behaviour?.Activate((CatPosition,
            catAnchoringComponent.GetPostionStream("default"), jump)) ?? jump;
    }
}
