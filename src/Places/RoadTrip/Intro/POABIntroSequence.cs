/*
 * Runs the opening of the trip as a timed sequence, or skips it for those who come from the
 * concert. OnStart chooses: either the actors are put to their stops a little later, or the camera
 * glides to the sign, the actors are borrowed and the Play routine starts. Play sends the van in,
 * lets it back into the sign and drive off, and then calls CastHeroes, from which the heroes go on
 * by themselves. introFinished decides whether actors may be given away, and hasMusic keeps the
 * main music from starting twice. OnWake has to fill riding before either way needs it.
 */
using System.Collections;
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Krakoll's van knocks down the sign at the roadside and is off. The heroes ride in, put up the sign again, and the trip begins.
/// Who comes back from the concert is at the stop at once.
/// </summary>
public sealed partial class POABIntroSequence : Activity
{
    /// <summary>
    /// How long before the end of the van's drive the brakes are heard: 2.2 - 0.75 = 1.45 s after
    /// it sets out.
    /// </summary>
    private const float SecondsOfBraking = 0.75f;
    /// <summary>
    /// Counted from the braking, not from the standstill. Of the 1.5 s the van still rolls for 0.75
    /// and stands for 0.75.
    /// </summary>
    private const float SecondsUntilReverse = 1.5f;
    private const float SecondsOfGloating = 1;
    private const float SecondsUntilThrow = 0.74f;

    /// <summary>Who comes from there sees no intro.</summary>
    public string concertScene = "";
    public List<ConcertStopActorMapping> concertStopActorMappings = [];

    /// <summary>Where the camera is for those who come from the concert.</summary>
    public TransformData concertCameraData = new() { Position = new Vector3(1, 8, -6.28f), Rotation = new Vector3(12, 0, 0) };

    /// <summary>The rig that the camera hangs on.</summary>
    [Required] public Transform? cameraParent;

    /// <summary>What the camera follows as long as this lasts.</summary>
    [Required] public Transform? followCamera;

    /// <summary>Carries the <see cref="ICameraTarget"/> for it.</summary>
    [Required] public SceneObject? followCameraTarget;
    /// <summary>
    /// The three poses in the order of their use: a jump to the first, a glide to the sign, and a
    /// glide to the view in which the heroes ride in.
    /// </summary>
    public TransformData initialCameraData = new();
    public TransformData billboardCameraData = new();
    public TransformData kipposCameraData = new();
    public float transitionTime = 1.5f;
    [Required] public MonoActor? bossActor;
    [Required] public MonoActor? bossVehicleActor;
    public float timeBeforeBossSpawns;
    /// <summary>
    /// Lasts for the whole drive in, not just the braking. It must be longer than SecondsOfBraking,
    /// and four times its value is the speed at which the van leaves.
    /// </summary>
    public float timeToBrakeVan = 2.2f;
    /// <summary>
    /// Share of time to share of way. After 0.6 of the time, 1.32 s of 2.2, 0.88 of the way is
    /// done, so the brakes at 1.45 s fall into the slow end.
    /// </summary>
    public Curve brakingCurve = Curve.Through((0, 0), (0.07f, 0.04f), (0.3f, 0.56f), (0.6f, 0.88f), (1, 1));
    public SceneObject? brakingVfx;
    public SceneObject? impactParticles;
    public SoundId? vanMovingSound = RoadAbilities.Engine;
    public SoundId? brakingSound = RoadAbilities.Brakes;
    public SoundId? bumpingSound = RoadAbilities.Bump;
    public List<Trait> traitsToAdd = [];

    /// <summary>Carries the <see cref="IOfferableActivity"/> that has the riders from then on.</summary>
    [Required] public SceneObject? bikeDriverIdleActivity;
    /// <summary>
    /// Counted from the end of the gloating, when the camera turns to the heroes, so they come
    /// SecondsOfGloating later than the crash plus this.
    /// </summary>
    public float timeBetweenCollisionAndDriving = 0.8f;
    public float timeBetweenDrivingAndGrabbing = 2.6f;

    /// <summary>Marks where the line holds.</summary>
    public SceneObject? webAttachModel;
    public SoundId? shortCelebrateSound = SoundIds.Yay;
    public BehaviourDescriptor pegBehaviourDescriptor = RoadAbilities.Ride;
    public BehaviourDescriptor motorbikeDrivingBehaviourDescriptor = RoadAbilities.Drive;
    public BehaviourDescriptor wheelieBehaviourDescriptor = RoadAbilities.Wheelie;
    public BehaviourDescriptor heroBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor freakoutBehaviourDescriptor = Can.FreakOut;
    public BehaviourDescriptor throwBehaviourDescriptor = Can.Do(Actions.Throw);
    public BehaviourDescriptor triumphantBehaviourDescriptor = Can.Taunt;
    public BehaviourDescriptor webGrabBehaviourDescriptor = Can.Do("WebGrab");
    public string introCustomEvent = "play_poab_intro_sting";
    public string mainMusicCustomEvent = "play_poab_main_loop";
    public string vanSfxSoundGroup = "sfx_Zbv_poab_intro_sfx";
    public float delayForVanSfx = 0.5f;
    public float delayForIntroMusic;
    public float delayForMainMusic;

    /// <summary>
    /// False as long as the intro holds its actors. Set at once on the way from the concert,
    /// otherwise by the first hero in HandOver.
    /// </summary>
    private bool introFinished;
    private bool hasMusic;
    /// <summary>
    /// Takes the heroes over in HandOver, and is one of the askers that GivesUp lets have them.
    /// </summary>
    private IOfferableActivity riding = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IDrivingBillboardController billboards = null!;

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly ICameraDriver cameraDriver = null!;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public bool IsComingFromConcertScene => sceneLoadingService.ComesFrom(concertScene);

    /// <summary>
    /// Without a sign the van still needs somewhere to go, so a fixed place at the road stands in.
    /// </summary>
    private Vector3 Sign => billboards.DrivingBillboard.Exists() ? billboards.DrivingBillboard!.Transform.Position : new Vector3(0, 0, 12);

    /// <summary>
    /// Nobody gets an actor out of the intro before it is finished, whatever the urgency. After
    /// that just the riding and activities for stopped vehicles do.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        introFinished && (asker == riding || asker is StoppedVehicleIdleActivity);

    protected override void OnWake()
    {
        persistentBehavioursHelper = RoadAbilities.GoesOn();
        riding = bikeDriverIdleActivity!.Get<IOfferableActivity>()!;
    }

    protected override void OnStart()
    {
        if (IsComingFromConcertScene)
        {
            // Set before the actors are placed, so that GivesUp already lets them go on from the
            // stop.
            introFinished = true;
            Place(cameraParent!, concertCameraData);
            Place(followCamera!, concertCameraData);
            // Waits for the frames to pass before the actors are placed. The return below keeps
            // the whole intro, its camera target included, from starting.
            After.Frames().Subscribe(_ => concertStopActorMappings.ForEach(PutToStop)).AddTo(this);
            return;
        }

        Place(followCamera!, initialCameraData);
        // The camera jumps along with what it follows; otherwise it would have to travel to the
        // first pose.
        cameraDriver.TeleportTo(initialCameraData.Position);
        director.AddNewCameraTarget(followCameraTarget!.Get<ICameraTarget>()!);
        MoveCamera(billboardCameraData);
        // Holds vehicles and drivers from the start, long before they ride in, so that they are
        // kept for the intro. Who can't be borrowed is passed over.
        foreach (IActor actor in driving.GetVehicles().Concat(driving.GetDrivers()))
        {
            if (BorrowEmptyHanded(actor) != null)
            {
                Log.Info($"casted {actor}!");
            }
        }

        // Both sounds run on their own clocks beside the routine. Changing the waits in Play
        // doesn't move them.
        After.Seconds(delayForIntroMusic).Subscribe(_ => audioService.TriggerCustomEvent(introCustomEvent, Transform)).AddTo(this);
        After.Seconds(delayForVanSfx).Subscribe(_ => audioService.PlaySoundGroup(vanSfxSoundGroup, Vector3.Zero)).AddTo(this);
        StartRoutine(Play());
    }

    private static void Place(Transform place, TransformData data) =>
        place.SetPositionAndRotation(data.Position, Rotations.FromEuler(data.Rotation.X, data.Rotation.Y, data.Rotation.Z));

    /// <summary>
    /// Moves what the camera follows, not the camera. Place and turn take equally long, so they
    /// arrive together.
    /// </summary>
    private void MoveCamera(TransformData to)
    {
        followCamera!.MoveTo(to.Position, transitionTime);
        followCamera!.RotateTo(to.Rotation, transitionTime);
    }

    private void PutToStop(ConcertStopActorMapping mapping)
    {
        if (BorrowEmptyHanded(mapping.actor!) is not { } stay)
        {
            Log.Info($"failed to cast {mapping.actor}!");
            return;
        }

        IActor actor = stay.Actor;
        actor.SwitchWalkingOff();
        PlayMusic();
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetPosition(mapping.startPosition, "default");
        anchoring.SetRotation(Rotations.FromEuler(mapping.startRotation.X, mapping.startRotation.Y, mapping.startRotation.Z));
        // Who isn't to be offered stays where he was put and is free for others. If an offer is
        // refused, that is logged and the stay is kept.
        if (!mapping.shouldOffer)
        {
            stay.Free();
        }
        else if (mapping.OfferableActivity?.Offer(actor) != true)
        {
            Log.Info($"failed to offer {actor} to {mapping.OfferableActivity}!");
        }
    }

    /// <summary>
    /// With the default times and no wait at the start, the van drives at 0 s, brakes at 1.45,
    /// reverses at 2.95 and hits the sign at 3.95. The camera leaves at 4.95, and the heroes set
    /// out at about 5.75.
    /// </summary>
    private IEnumerator Play()
    {
        yield return Wait.Seconds(timeBeforeBossSpawns);
        Stay van = TakeIn(bossVehicleActor!.Spawn(Transform));
        Stay villain = TakeIn(bossActor!.Spawn(Transform));
        Drive(van, villain.Actor);

        yield return Wait.Seconds(timeToBrakeVan - SecondsOfBraking);
        Brake(van);
        BeGlad(villain);

        yield return Wait.Seconds(SecondsUntilReverse);
        // Backwards from Sign.X + 6 to Sign.X + 2 in one second, slow at first and fastest at the
        // hit. The routine waits for the tween, so Crash can't come before the van is there.
        Tween crash = TransformOf(van).MoveTo(new Vector3(Sign.X + 2, 0, 12), 1).Ease(Ease.InCubic);
        yield return crash;
        Crash(van);

        yield return Wait.Seconds(SecondsOfGloating);
        MoveCamera(kipposCameraData);
        Vector3 away = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, 1.5f, 11, 0);
        // Based on speed, so the number means units per second: 4 * 2.2 = 8.8. The routine doesn't
        // wait for it, and the heroes may set out while the van is still leaving.
        TransformOf(van).MoveTo(away, 4 * timeToBrakeVan).SpeedBased().Ease(Ease.InQuad).OnComplete(() =>
        {
            // First who rides on it.
            villain.Actor.DestroyIt();
            van.Actor.DestroyIt();
        });

        yield return Wait.Seconds(timeBetweenCollisionAndDriving);
        CastHeroes();
    }

    private static Transform TransformOf(Stay stay) => ((Component)stay.Actor).Transform;

    private void Drive(Stay van, IActor villain)
    {
        Transform body = TransformOf(van);
        van.Actor.SwitchWalkingOff(isInWay: true);
        van.Actor.GetActorComponent<ISoundComponent>()?.PlaySound(vanMovingSound!, null);
        // Starts left of the picture. It has to be placed before the move begins, because the
        // tween runs from where the van stands.
        body.SetPositionAndRotation(CameraEdgePositions.RelativePositionWithFixedY(mainCamera, -0.5f, 11.8f, 0), Rotations.FromEuler(0, 90, 0));
        body.MoveTo(new Vector3(Sign.X + 6, 0, 11.8f), timeToBrakeVan).Ease(brakingCurve);
        body.SceneObject.GetInChildren<MonoSnapPeg>()!.PegActor(villain, "base", true);

        // On it from the first picture on.
        ((Component)villain).Get<SoftBody>()?.BeginAnew();
    }

    private void Brake(Stay van)
    {
        van.Actor.GetActorComponent<ISoundComponent>()?.PlaySound(brakingSound!, null);
        brakingVfx?.Get<ParticleSystem>()?.Burst(van.Actor.Place("rear"), Quaternion.Identity, TransformOf(van));
    }

    /// <summary>Frightened first, then rude, then proud.</summary>
    private void BeGlad(Stay villain) => freakoutBehaviourDescriptor.Play(villain.Actor)
        .SelectMany(_ => After.Seconds(SecondsUntilThrow))
        .SelectMany(_ => throwBehaviourDescriptor.Play(villain.Actor))
        .SelectMany(_ => triumphantBehaviourDescriptor.Play(villain.Actor))
        .Subscribe().AddTo(villain);

    private void Crash(Stay van)
    {
        van.Actor.GetActorComponent<ISoundComponent>()?.PlaySound(bumpingSound!, null);
        // The van stands at Sign.X + 2, so two units to its left the pieces fly from the sign
        // itself.
        impactParticles?.Get<ParticleSystem>()?.Burst(van.Actor.Place() + new Vector3(-2, 1, 0), Quaternion.Identity);
        cameraShaker.ShakeCamera(0.6f, 1, fadeOut: true, Ease.OutQuad);
        // Without a sign the crash is still heard and felt, but nothing tilts.
        billboards.DrivingBillboard?.Rotate();
    }

    /// <summary>Once for all: it would begin anew with each hero.</summary>
    private void PlayMusic()
    {
        if (!hasMusic)
        {
            hasMusic = true;
            audioService.TriggerCustomEvent(mainMusicCustomEvent, Transform);
        }
    }
}

/// <summary>Where somebody stands who has come back from the concert.</summary>
[Authored]
public sealed class ConcertStopActorMapping
{
    [Required] public MonoActor? actor;
    public Vector3 startPosition;

    /// <summary>In degrees.</summary>
    public Vector3 startRotation;
    /// <summary>
    /// If false, the actor is set free as soon as he stands at his place, and the activity below
    /// isn't asked.
    /// </summary>
    public bool shouldOffer;

    /// <summary>Carries the <see cref="IOfferableActivity"/> that gets him.</summary>
    public SceneObject? offerableActivityObject;

    /// <summary>
    /// Looked up at the first reading and then kept. If nothing is found, nothing is kept, and the
    /// next reading looks again.
    /// </summary>
    public IOfferableActivity? OfferableActivity => field ??= offerableActivityObject.OrNull()?.Get<IOfferableActivity>();
}

/// <summary>
/// A pose for a camera. X of the rotation is the pitch, Y the turn and Z the roll.
/// </summary>
[Authored]
public sealed class TransformData
{
    public Vector3 Position;

    /// <summary>In degrees.</summary>
    public Vector3 Rotation;
}
