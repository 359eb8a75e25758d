/*
 * Brings the heroes into the garden, either with an intro or at once, depending on the scene one
 * comes from. For the intro, OnStart waits, then Begin places every hero at its first waypoint,
 * and Arrive sends each along the rest and lets it fall. When all have ended, or the longest
 * arrival is over, Finish frees the heroes and gives up the camera target. Subscriptions are tied
 * to this component, so they end with it.
 */
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>How one hero comes into the garden.</summary>
[Authored]
public sealed class ActorWaypointsVo
{
    public CachedComponent<IActor> actor = new();

    /// <summary>The child's hero.</summary>
    public bool activeActor;

    /// <summary>Begins at the first one.</summary>
    [Required] public List<Transform> waypoints = [];

    public IActor Actor => actor.Value!;

    public bool Active => activeActor;

    /// <summary>
    /// Needs at least one waypoint, as an empty list throws here.
    /// </summary>
    public Vector3 StartPos => waypoints[0].Position;

    public List<Transform> Waypoints => waypoints;

    public string GroupName => actor.targetObject?.SceneObject.Name ?? "Null";
}

/// <summary>
/// Who comes from the main menu sees the heroes swing in while the camera glides to its place. Who comes back from next door
/// plays on at once.
/// </summary>
public sealed class KahIntroActivity : BusyActivity
{
    /// <summary>Then the child gets its heroes, wherever they are: one who got lost must not keep all the others.</summary>
    private const float LongestArrival = 30;

    public string mainMenuScene = "";
    [Required] public List<ActorWaypointsVo> actorWaypoints = [];
    public BehaviourDescriptor fallBehaviourDescriptor = Can.Fall;

    public Trait? inAir = Traits.Floating;
    public CachedComponent<INavigationStrategy> navStrategy = new();
    public List<Trait> navTargetTraits = [];
    public float initialDelay = 1;
    public float cameraStartDelay = 1;
    public float cameraDuration = 2;
    public float introMusicDelay = 2;
    public float normalMusicDelay = 6;
    public SoundMapSo? introMusic;
    public SoundMapSo? normalMusic;
    [Required] public Transform? startCameraPos;
    [Required] public Transform? endCameraPos;

    /// <summary>What the intro's camera looks at.</summary>
    [Required] public Transform? camFollowTarget;
    [Required] public FollowTransformCameraTarget? camTarget;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject(Optional = true)]
    private readonly ICameraDriver? cameraDriver;

    public bool IsComingFromMainMenuScene => sceneLoadingService.ComesFrom(mainMenuScene);

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        if (!IsComingFromMainMenuScene)
        {
            // Only the first entry marked active is signalled, and none if no entry is marked. The
            // heroes are neither borrowed nor moved on this path.
            if (actorWaypoints.Find(entry => entry.Active) is { } first)
            {
                activityTracker.SignalAsActive(first.Actor);
            }

            PlayMusic(normalMusic);
            return;
        }

        // The camera hangs on the rig that its driver moves.
        cameraDriver?.TeleportTo(startCameraPos!.Position);

        // With the default delays, Begin runs after 1 second, the intro music starts at 3, and the
        // camera glides from 2 to 4.
        After.RealSeconds(initialDelay).Subscribe(_ => Begin()).AddTo(this);
    }

    private void Begin()
    {
        cameraTargetDirector.AddNewCameraTarget(camTarget!);
        // Every hero is borrowed, placed and in the air before the first one starts to travel.
        actorWaypoints.ForEach(Place);
        // The timeout supplies a value instead of an error, so Finish runs whether all heroes have
        // arrived or 30 seconds have passed.
        Join.AllEnded(actorWaypoints.Select(Arrive).ToList()).Timeout(LongestArrival, Unit.Default).Subscribe(_ => Finish()).AddTo(this);
        After.RealSeconds(cameraStartDelay).Subscribe(_ => camFollowTarget!.MoveTo(endCameraPos!.Position, cameraDuration)).AddTo(this);
        After.RealSeconds(introMusicDelay).Subscribe(_ => PlayMusic(introMusic)).AddTo(this);
    }

    /// <summary>
    /// Walking is switched off and the hero set down at its start before it gets the in-air trait,
    /// which Arrive takes away again. The borrowing is undone in Finish.
    /// </summary>
    private void Place(ActorWaypointsVo entry)
    {
        IActor hero = entry.Actor;
        Borrow(hero);
        hero.SwitchWalkingOff();
        hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(entry.StartPos, "default");
        hero.AddTrait(inAir!);
        if (entry.Active)
        {
            activityTracker.SignalAsActive(hero);
        }
    }

    /// <summary>
    /// The first waypoint is skipped because Place has already put the hero there. Three waypoints
    /// give two journeys and then the fall; one gives the fall alone. Each step is deferred, so
    /// that it begins only when the one before has ended. The trait is removed on disposal, which
    /// covers a hero cut off by the timeout as well as one that has landed.
    /// </summary>
    private Observable<Unit> Arrive(ActorWaypointsVo entry) => Observable.Concat(entry.Waypoints
        .Skip(1)
        .Select(point => Cold.Defer(() => Travel(entry.Actor, point.Position)))
        .Append(Cold.Defer(() => fallBehaviourDescriptor.Play(entry.Actor))))
        .Do(onDispose: () => entry.Actor.RemoveTrait(inAir!));

    /// <summary>
    /// The first value from the strategy is enough to end this leg, so a stream that goes on
    /// afterwards can't hold up the next one.
    /// </summary>
    private Observable<Unit> Travel(IActor hero, Vector3 place) =>
        navStrategy.Value!.NavigateToTarget(hero, new NavTargetData(place, place, navTargetTraits)).Take(1).WhenEnded();

    /// <summary>
    /// Undoes what Begin set up: each hero borrowed in Place is freed, and the camera target added
    /// there is removed. The normal music waits a further 6 seconds by default.
    /// </summary>
    private void Finish()
    {
        actorWaypoints.ForEach(entry => Free(entry.Actor));
        cameraTargetDirector.RemoveCameraTarget(camTarget!);
        After.RealSeconds(normalMusicDelay).Subscribe(_ => PlayMusic(normalMusic)).AddTo(this);
    }

    /// <summary>
    /// Without a sound map nothing is triggered, and whatever plays goes on.
    /// </summary>
    private void PlayMusic(SoundMapSo? music)
    {
        if (music != null)
        {
            audioService.TriggerCustomEvent(music.CustomEvent, Transform);
        }
    }
}
