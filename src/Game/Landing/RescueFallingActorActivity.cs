using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// Whoever falls where no finger could reach it is caught: a hero jumps and pulls it in on its line. If no hero is free, a line
/// comes down from the sky.
/// </summary>
public sealed class RescueFallingActorActivity : BusyActivity, ITraitQueryable
{
    private const float SecondsBetweenLooks = 0.05f;
    private const float BelowFeet = 0.1f;
    private const float LongestLook = 100;
    private const float NoGround = 1000;

    /// <summary>
    /// How far down, as a share of what is seen of the way: no hero helps before the first, and none is quick enough after the second.
    /// </summary>
    private const float CatchFrom = 0.05f;
    private const float CatchBy = 0.8f;

    /// <summary>What is lower in the picture than this is its lower edge.</summary>
    private const float LowestSeen = 0.1f;
    private const float RoomAboveGround = 2;

    private const float TurnSeconds = 0.15f;
    private const float PullHeight = 2;
    private const float PullSeconds = 0.5f;
    private const float Sky = 100;

    /// <summary>Nobody stays on a line for ever.</summary>
    private const float LongestRescue = 6;

    /// <summary>Each carries an <see cref="IActorFilter"/>.</summary>
    [Required] public SceneObject? rescuableActorFilterObject;
    [Required] public SceneObject? rescuerActorFilterObject;

    /// <summary>They are put down only in areas with all of these traits and none of the others.</summary>
    public List<Trait> rescueTargetAreaMustHaveAllTraits = [];
    public List<Trait> rescueTargetAreaCannotHaveAnyTraits = [];
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor grabTargetBehaviourDescriptor = Can.Do("WebGrab");
    public BehaviourDescriptor jumpAnimDrivenBehaviourDescriptor = Can.Do("JumpFlip");
    public BehaviourDescriptor happyBehaviourDescriptor = Can.Happy;
    public Trait? fallingTrait = Traits.Falling;

    /// <summary>The line that comes from the sky.</summary>
    [Required] public LineRenderer? webPrefab;

    /// <summary>What is wound around somebody who hangs on a line.</summary>
    public SceneObject? webAttachModel;
    public string webShootSoundGroup = "sfx_yarn_shoot";
    public string webSlideDownSoundGroup = "sfx_yarn_pull";

    /// <summary>What counts as ground.</summary>
    public int layerMask = 1 << Layers.Default;
    public ActivityTraits activityTraits = new();

    /// <summary>Lines that nobody hangs on.</summary>
    private readonly Stack<WebHandler> idleWebs = [];

    [Inject]
    private readonly IAreaService areaService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private SafeSpots spots = null!;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    public (IArea? Area, Vector3 Place) GetBestAreaForActor(Vector3 position) => spots.Find(position);

    /// <summary>Who stands in the picture and has nothing to do with another rescue. Looked up anew each time it is gone through.</summary>
    public IEnumerable<IActor> GetPossibleRescuers(IActorFilter filter) =>
        CastingService.AllActors.Where(actor => filter.IsAllowed(actor) && actor.IsSeenBy(mainCamera) && !Has(actor));

    protected override void OnStart()
    {
        spots = new SafeSpots(areaService, mainCamera, rescueTargetAreaMustHaveAllTraits, rescueTargetAreaCannotHaveAnyTraits, layerMask);
        IActorFilter rescuable = rescuableActorFilterObject!.Get<IActorFilter>()!;
        IActorFilter rescuers = rescuerActorFilterObject!.Get<IActorFilter>()!;
        CastingService.ActorsStream().Where(rescuable.IsAllowed).Subscribe(actor => Watch(actor, rescuers)).AddTo(this);
    }

    private void Watch(IActor actor, IActorFilter rescuers)
    {
        if (fallingTrait == null || actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return;
        }

        Vector3 height = anchoring.GetPosition("drag") - anchoring.GetPosition("base");
        actor.GetTrait(fallingTrait)
            .While(() => WhenToHelp(anchoring, height).Where(isForHero => !Has(actor) && Help(actor, isForHero ? rescuers : null)).Take(1))
            .Until(actor.OnDestroyed)
            .Subscribe()
            .AddTo(this);
    }

    /// <summary>For somebody who will land out of the picture: whether a hero could still catch it, each time it may be helped.</summary>
    private Observable<bool> WhenToHelp(IAnchoringComponent anchoring, Vector3 height)
    {
        Vector3 start = anchoring.GetPosition("base") - new Vector3(0, BelowFeet, 0);
        bool hasGround = Stage.Get<PhysicsWorld>().Raycast(new Ray(start, -Vector3.UnitY), out Hit below, LongestLook, layerMask);
        Vector3 landing = start - new Vector3(0, hasGround ? below.Distance : NoGround, 0);
        if (mainCamera.Sees(landing) || mainCamera.Sees(landing + height))
        {
            return Observable.Empty<bool>();
        }

        Vector3 seen = mainCamera.WorldToViewport(anchoring.GetPosition(AnchoringComponent.OwnAnchor));
        float edge = mainCamera.ViewportToWorld(seen with { Y = LowestSeen }).Y;
        float floor = edge >= landing.Y + RoomAboveGround ? edge : landing.Y;
        (float from, float by) = (HeightAfter(CatchFrom), HeightAfter(CatchBy));
        return Every.Seconds(SecondsBetweenLooks)
            .Select(_ => anchoring.GetPosition(AnchoringComponent.OwnAnchor).Y)
            .Where(now => now <= from)
            .Select(now => now > by);

        float HeightAfter(float share) => MathF.Max(floor, float.Lerp(start.Y, floor, share));
    }

    /// <summary>Answers whether there is a place to bring it to.</summary>
    private bool Help(IActor actor, IActorFilter? rescuers)
    {
        if (spots.Find(actor.Place(AnchoringComponent.OwnAnchor)) is not { Area: not null, Place: var place })
        {
            return false;
        }

        // With both hands free.
        IActor? rescuer = rescuers == null
            ? null
            : GetPossibleRescuers(rescuers).Where(hero => hero != actor)
            .FirstOrDefault(hero => CastingService.TryCast(hero, this, UrgencyLevel.Normal, allowPersistentBehaviours: false).Result);
        Observable<Unit> bringsHome = Cold.Defer(() => BringHome(actor, place));
        Cold.Attempt(() => rescuer != null ? RescuerGrabStream(rescuer, actor, place, bringsHome) : FallbackGrabStream(actor, bringsHome), this)
            .Until(actor.OnDestroyed)
            .Until(After.Seconds(LongestRescue))
            .Take(1).WhenEnded()
            .Subscribe(_ => End(actor, rescuer))
            .AddTo(this);
        return true;
    }

    private void End(IActor actor, IActor? rescuer)
    {
        if (rescuer != null)
        {
            Free(rescuer);
        }

        if (Has(actor))
        {
            actor.SwitchWalkingOn();
            Free(actor);
        }

        happyBehaviourDescriptor.Suggest(CastingService, actor).Until(CastingService.WhenOwnershipChanged(actor)).Subscribe().AddTo(this);
    }

    private Observable<Unit> BringHome(IActor actor, Vector3 place) => CastRescuable(actor)
        ? actor.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(place, PullHeight, PullSeconds, Ease.InOutCubic)
        : Observable.Return(Unit.Default);

    private bool CastRescuable(IActor actor)
    {
        if (Borrow(actor, UrgencyLevel.High) == null)
        {
            return false;
        }

        actor.SwitchWalkingOff();
        return true;
    }

    private Observable<Unit> RescuerGrabStream(IActor rescuer, IActor actor, Vector3 place, Observable<Unit> bringsHome)
    {
        IAnchoringComponent anchoring = rescuer.GetActorComponent<IAnchoringComponent>()!;
        Vector3 stand = anchoring.GetPosition(AnchoringComponent.OwnAnchor);
        Vector3 toFaller = new(actor.Place(AnchoringComponent.OwnAnchor).X - stand.X, 0, 0);
        return anchoring.RotateToTarget(Rotations.Look(toFaller), TurnSeconds, Ease.Linear)
            .Merge(jumpAnimDrivenBehaviourDescriptor.Play(rescuer))
            .Take(1)
            .SelectMany(_ => actor.Has(fallingTrait) ? Grab() : Observable.Return(Unit.Default));

        Observable<Unit> Grab()
        {
            IAnchoringComponent falling = actor.GetActorComponent<IAnchoringComponent>()!;
            Observable<Unit> pull = grabTargetBehaviourDescriptor.Run<ILineGrabBehaviour>(rescuer).Behaviour?
                .Activate((falling.GetPosition("hold"), falling.GetPostionStream("hold"), bringsHome)) ?? bringsHome;
            return WhileWoundUp(actor, Join.AllEnded([pull, turnToBehaviourDescriptor.Turn(rescuer, place with { Z = stand.Z })]));
        }
    }

    private Observable<Unit> FallbackGrabStream(IActor actor, Observable<Unit> bringsHome) => Cold.Defer(() =>
    {
        if (!actor.Has(fallingTrait))
        {
            return Observable.Return(Unit.Default);
        }

        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Vector3 chest = anchoring.GetPosition("hold");
        WebHandler web = idleWebs.TryPop(out WebHandler? idle) ? idle : new WebHandler(webPrefab!, Transform, this);
        web.SetParent(chest + new Vector3(0, Sky, 0));
        audioService.PlaySoundGroup(webShootSoundGroup, chest);
        return web.FireWeb(chest, 0).SelectMany(_ =>
        {
            web.SetTarget(anchoring.GetPostionStream("hold"));
            audioService.PlaySoundGroup(webSlideDownSoundGroup, anchoring.GetPosition("hold"));
            return WhileWoundUp(actor, bringsHome);
        }).Do(onDispose: () => PutAway(web));
    });

    /// <summary>However the rescue ended, the line goes back up.</summary>
    private void PutAway(WebHandler web)
    {
        if (this.Exists())
        {
            web.ReleaseWeb(web.HideWeb).Subscribe(_ => idleWebs.Push(web)).AddTo(this);
        }
    }

    private Observable<Unit> WhileWoundUp(IActor actor, Observable<Unit> work) => webAttachModel == null ? work : Cold.Create<Unit>(observer =>
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        SceneObject wound = webAttachModel.Spawn(anchoring.GetPosition("hold"), Quaternion.Identity);
        anchoring.SetChild(wound.Transform, "hold");
        return Disposable.Combine(work.Subscribe(observer), Disposable.Create(wound.Destroy));
    });
}
