/*
 * Lets the villain throw things at the heroes, and the heroes sling them back. InstantiateObstacle
 * puts a thing in his hand, and Throw sends it over the road until it is gone or somebody drives
 * into it. A tap on the thing, on him or on his van, or a hero who has come past it, leads to
 * Sling, which catches it and pulls it to his face. Hit then counts, and ends the battle after
 * enough hits. Each thing is a Missile around its stay, first in held, then in thrown.
 */
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

public sealed partial class PoabDrivingBossBattleActivity
{
    private const string Hand = "rightHand";
    private const float SecondsOfGrowing = 0.2f;
    private const float SecondsUntilThrow = 0.9f;
    private const float SecondsOfTurning = 0.2f;
    private const float SecondsInAir = 0.25f;
    private const float LandsAt = 0.75f;
    private const float GoneAt = -1.45f;
    private const float ShareOfSpeed = 0.75f;
    private const float LeastSpeed = 4;
    private const float SecondsBetweenSlings = 2;
    private const float SecondsOfPull = 0.25f;
    private const float SecondsDizzy = 2;
    private const float SecondsUntilGiggle = 0.15f;
    private const float SecondsBetweenSplats = 3;

    /// <summary>What he throws. Carries an <see cref="IVehicleObstacle"/>.</summary>
    [Required] public MonoActor? obstaclePrefab;
    public float obstacleSpawnInterval = 3.2f;

    /// <summary>A hero who has come past something slings it, without being told.</summary>
    public bool canSlingAfterEvasion;

    /// <summary>How far he has to be past it.</summary>
    public float slingOffset = 0.5f;

    /// <summary>A tap on the villain or his van is for what lies nearest to the middle.</summary>
    public bool canSlingOnBossTap;
    public BehaviourDescriptor throwBehaviourDescriptor = Can.Do(Actions.Throw);
    public BehaviourDescriptor negativeBehaviourDescriptor = Can.NegativeReaction;
    public BehaviourDescriptor webGrabBehaviourDescriptor = Can.Do("WebGrab");

    /// <summary>Marks where the line holds.</summary>
    public SceneObject? webAttachModel;
    public SceneObject? vfxHit;
    public SceneObject? impactParticles;
    public SceneObject? dizzyEffect;

    /// <summary>Carries the <see cref="IConfigurableSplatterCanvas"/>.</summary>
    public SceneObject? splatterCanvas;
    public int minSplatters = 8;

    /// <summary>One more than the most.</summary>
    public int maxSplatters = 10;
    public SoundId? giggleSoundId = SoundIds.Giggle;
    public SoundId? stunnedSoundId = SoundIds.Stunned;
    public SoundId? kippoCelebrationSound = SoundIds.Yay;
    public string strikingKrakollSoundGroup = "sfx_Zbv_poab_object_strikes_krakoll";
    public string krakollThrowObstacleSoundGroup = "sfx_Zbv_poab_krakoll_throws_object";
    public string bananaSplatSoundGroup = "sfx_Zbv_poab_banana_ui_splat";

    /// <summary>Of activities that have a vehicle or one of the things while they collide.</summary>
    public Trait? obstacleActivityTrait = RoadTraits.Obstacle;

    /// <summary>
    /// Things that have left his hand. Throw adds them, and the end of their stay takes them out,
    /// whatever the reason for it.
    /// </summary>
    private readonly List<Missile> thrown = [];
    private IConfigurableSplatterCanvas? splatters;
    /// <summary>
    /// What he still has in his hand. It isn't in thrown, so only a tap on the thing itself can
    /// sling it.
    /// </summary>
    private Missile? held;
    /// <summary>
    /// True from a hit until his reaction is done. No new thing is made meanwhile.
    /// </summary>
    private bool isBossReacting;
    /// <summary>
    /// Shared by all things and heroes: one sling in two seconds, whoever asks.
    /// </summary>
    private float nextSlingAt;
    private float nextSplatAt;

    protected override void OnPhysicsStep()
    {
        if (canSlingAfterEvasion)
        {
            SlingOnObstacleEvasion();
        }
    }

    private bool IsObstacle(IActivity activity) => CastingService.GetActivityTraits(activity).Has(obstacleActivityTrait);

    private void SlingOnObstacleTap(IVehicleObstacle obstacle, Missile missile) =>
        obstacle.TouchInputComponent?.OnPointerDown.Take(1).Subscribe(_ => Sling(null, missile)).AddTo(missile.Stay);

    private void SlingOnObstacleEvasion()
    {
        // A copy, because a sling can lead to the destruction of the missile, which takes it out
        // of thrown.
        foreach (Missile missile in thrown.Where(static missile => missile.IsFree).ToArray())
        {
            // If no hero has been active yet, the nearest one is made so, and the check below has
            // somebody to look at.
            if (actorActivityTracker.LastActiveHero.Value == null && GetClosestActor(missile.Actor) is { } nearest)
            {
                actorActivityTracker.SignalAsActive(nearest);
            }

            // With an offset of 0.5 and the thing at 2, the hero has to be beyond 2.5.
            if (actorActivityTracker.LastActiveHero.Value?.Actor is { } active
                && active.Place("default").X > missile.Actor.Place("default").X + slingOffset)
            {
                Sling(driving.GetDriver(active), missile);
            }
        }
    }

    private void InstantiateObstacle()
    {
        if (isBossReacting || villain is not { IsOver: false } boss)
        {
            return;
        }

        MonoActor thing = obstaclePrefab!.Spawn(Transform);
        var missile = new Missile(TakeIn(thing));
        thing.SwitchWalkingOff();
        IVehicleObstacle obstacle = thing.GetInChildren<IVehicleObstacle>()!;
        obstacle.ObstacleHit.Take(1).Subscribe(_ => Enjoy()).AddTo(thing);
        SlingOnObstacleTap(obstacle, missile);
        // Tied to the stay, so no way of losing the thing leaves a dead entry behind.
        missile.Stay.Undo(() => thrown.Remove(missile));

        // Once it hangs on the hand, the zero position puts it right there. The zero scale lets it
        // grow from nothing.
        boss.Actor.GetActorComponent<IAnchoringComponent>()!.SetChild(thing.Transform, Hand);
        thing.Transform.LocalPosition = default;
        thing.Transform.LocalScale = default;
        thing.Transform.ScaleTo(new Vector3(1), SecondsOfGrowing);
        held = missile;
        throwBehaviourDescriptor.Play(boss.Actor).Subscribe().AddTo(missile.Stay);
        // The wait starts together with his throwing movement, so the thing leaves the hand 0.9
        // seconds into it. As a Flight, it can be called off by Catch.
        missile.Flight = After.Seconds(SecondsUntilThrow).Subscribe(_ => Throw(missile));
    }

    private void Throw(Missile missile)
    {
        held = null;
        thrown.Add(missile);
        audioService.PlaySoundGroup(krakollThrowObstacleSoundGroup, Vector3.Zero);
        IAnchoringComponent anchoring = missile.Anchoring;
        // Off the hand before it flies, or it would go on following his arm.
        anchoring.SetActorParent(Transform);
        anchoring.RotateToTarget(Vector3.Zero, SecondsOfTurning, Ease.OutQuad, RotateMode.Shortest).Subscribe().AddTo(missile.Stay);
        // Both legs of the flight keep this depth, so it stays in the lane in which he threw it.
        float depth = anchoring.GetPosition("default").Z;
        // First a short jump to the road, then a straight way out of the picture. The speed is
        // read at the landing: three quarters of the driving speed, but 4 at least, so 12 gives 9
        // and 4 gives 4. Both legs are one Flight, and stopping it also prevents the destruction
        // at its end.
        missile.Flight = anchoring.JumpToTarget(At(LandsAt, depth), 1, SecondsInAir, Ease.Linear)
            .SelectMany(_ => anchoring.MoveAnchorOnPath([At(GoneAt, depth)],
                MathF.Max(LeastSpeed, driving.DrivingSpeed.Value * ShareOfSpeed), Ease.Linear, speedBased: true, "default",
                PathType.Linear, lookAhead: false))
            .Subscribe(_ => missile.Actor.DestroyIt());
    }

    private void SlingOnBossTap()
    {
        // Van and villain have to be there before this is called. One without touch input is
        // passed over.
        IActor[] targets = [van!.Actor, villain!.Actor];
        foreach (ITouchInputComponent touch in targets.Select(static target => target.GetActorComponent<ITouchInputComponent>())
            .OfType<ITouchInputComponent>())
        {
            // The switch is read at each tap, so it can be changed during the chase.
            touch.OnPointerDown.Where(_ => canSlingOnBossTap).Until(WhenOver).Subscribe(_ => SlingNearest()).AddTo(this);
        }
    }

    private void SlingNearest()
    {
        float middle = At(0.5f, 0).X;
        // MinBy gives null if nothing is free, and the tap then does nothing.
        if (thrown.Where(static missile => missile.IsFree).MinBy(missile => MathF.Abs(missile.Actor.Place("default").X - middle)) is { } nearest)
        {
            Sling(null, nearest);
        }
    }

    /// <param name="hero">None for whoever is nearest.</param>
    private void Sling(IActor? hero, Missile missile)
    {
        // A sling that is refused here changes nothing: the thing stays free and flies on.
        if (Time.Now < nextSlingAt || !missile.IsFree || villain is not { IsOver: false } boss)
        {
            return;
        }

        nextSlingAt = Time.Now + SecondsBetweenSlings;
        // Stops the flight first, which would otherwise work against the pull and destroy the
        // thing at its end.
        missile.Catch();
        IActor thing = missile.Actor;
        IAnchoringComponent anchoring = missile.Anchoring;
        // Slung right out of his hand. Catch has already called off the throw, so what Throw would
        // have done about the hand is done here.
        if (held == missile)
        {
            held = null;
            anchoring.SetActorParent(Transform);
        }

        if (webAttachModel != null)
        {
            anchoring.SetChild(webAttachModel.Spawn(thing.Place("hold"), Quaternion.Identity).Transform, "hold");
        }

        // Still null if there are no drivers. The thing then flies without a hero's gesture.
        hero ??= GetClosestActor(thing);
        Vector3 goal = boss.Actor.Place("face");
        // Deferred, so the thing doesn't move before somebody subscribes, be it the hero's
        // behaviour or the line below. The goal is where his face is now; it doesn't follow him.
        Observable<Unit> pull = Cold.Defer(() => anchoring.JumpToTarget(goal, 1, SecondsOfPull, Ease.InExpo));
        // Without a hero, or with one who lacks the behaviour, the bare pull takes its place, so
        // the hit comes in each case.
        Observable<Unit> grab = hero == null
            ? pull : webGrabBehaviourDescriptor.Run<ITargetedEphemeralBehaviour<(Vector3, Observable<Vector3>, Observable<Unit>, bool),
        Unit>>(hero).Behaviour
            ?.Activate((thing.Place("hold"), anchoring.GetPostionStream("hold"), pull, false)) ?? pull;
        grab.Take(1).Subscribe(_ =>
        {
            hero?.GetActorComponent<ISoundComponent>()?.PlaySound(kippoCelebrationSound!, null);
            Hit(missile, boss);
        }).AddTo(missile.Stay);
    }

    /// <summary>Whoever isn't busy with an obstacle, if somebody isn't.</summary>
    private IActor? GetClosestActor(IActor thing)
    {
        IActor[] drivers = [.. driving.GetDrivers()];
        // Ready is who has a vehicle that no obstacle activity owns at the moment. If nobody is,
        // the nearest of all drivers has to do it.
        IActor[] ready = [.. drivers.Where(driver => driving.GetVehicle(driver) is { } vehicle
            && !IsObstacle(CastingService.GetActorOwnerStream(vehicle).Value))];
        Vector3 place = thing.Place("default");
        return (ready.Length > 0 ? ready : drivers).MinBy(driver => Vector3.Distance(driver.Place("default"), place));
    }

    private void Hit(Missile missile, Stay boss)
    {
        // He may have driven off while it flew.
        if (boss.IsOver)
        {
            missile.Actor.DestroyIt();
            return;
        }

        // He drops what he is holding. Its pending throw ends with its stay.
        held?.Actor.DestroyIt();
        held = null;
        audioService.PlaySoundGroup(strikingKrakollSoundGroup, Vector3.Zero);
        cameraShaker.ShakeCamera(0.6f, 0.8f, fadeOut: true, Ease.OutQuad);
        // Set before the reaction is played, because the end of the reaction clears it.
        isBossReacting = true;
        Vector3 face = boss.Actor.Place("face");
        vfxHit?.Get<ParticleSystem>()?.Burst(face, Quaternion.Identity);
        impactParticles?.Get<ParticleSystem>()?.Burst(face, Quaternion.Identity);
        if (dizzyEffect != null)
        {
            SceneObject stars = dizzyEffect.Spawn(boss.Actor.Place("drag"), Quaternion.Identity);
            boss.Actor.GetActorComponent<IAnchoringComponent>()!.SetChild(stars.Transform, "drag");
            After.Seconds(SecondsDizzy).Subscribe(_ => stars.Destroy()).AddTo(stars);
        }

        Say(stunnedSoundId);
        missile.Actor.DestroyIt();
        negativeBehaviourDescriptor.Play(boss.Actor).Subscribe(_ => isBossReacting = false).AddTo(boss);
        // Compared for equality, so the battle is stopped once: if three hits are needed, a fourth
        // that was still on its way doesn't stop it again.
        if (++hits == numberOfHitsToComplete)
        {
            StopBossBattle();
        }
    }

    /// <summary>Somebody has driven into it.</summary>
    private void Enjoy()
    {
        // He giggles each time, but shake and splatter come every three seconds at most: after one
        // at second 10, a collision at 12 only brings the giggle.
        After.Seconds(SecondsUntilGiggle).Subscribe(_ => Say(giggleSoundId)).AddTo(this);
        if (Time.Now >= nextSplatAt)
        {
            nextSplatAt = Time.Now + SecondsBetweenSplats;
            cameraShaker.ShakeCamera(0.6f, 0.5f, fadeOut: true, Ease.OutQuad);
            audioService.PlaySoundGroup(bananaSplatSoundGroup, Vector3.Zero);
            splatters?.ShowSplatter(minSplatters, maxSplatters).Subscribe().AddTo(this);
        }
    }

    /// <summary>Something that he has in his hand or has thrown.</summary>
    private sealed class Missile(Stay stay)
    {
        /// <summary>
        /// Disposes the step it holds when it gets the next one, so a wait and a flight never run
        /// side by side.
        /// </summary>
        private readonly SerialDisposable flight = new();
        private bool isCaught;

        public Stay Stay { get; } = stay;

        public IActor Actor => Stay.Actor;

        public IAnchoringComponent Anchoring => Actor.GetActorComponent<IAnchoringComponent>()!;

        /// <summary>Nobody has slung it yet, and nobody has driven into it.</summary>
        public bool IsFree => !isCaught && !Stay.IsOver;

        /// <summary>One step of it at a time. It ends with the stay.</summary>
        public IDisposable Flight
        {
            set
            {
                flight.Disposable = value;
                value.AddTo(Stay);
            }
        }

        public void Catch()
        {
            // From here on IsFree is false, so no second sling can take it. The null ends the
            // current step without starting another.
            isCaught = true;
            flight.Disposable = null;
        }
    }
}
