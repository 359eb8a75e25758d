using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Older;
using Bravonauts.Sounds;
using quillory;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Plays the villain: he rises out of the sand on a whirlwind, glides about, teases, and throws sand at the strong hero, until he has been
/// hit often enough. Then he drops to the ground and runs off. Whom nobody plays with gets bored and sinks back.
/// </summary>
public sealed class DunegritActivity : Activity
{
    private const string EarthquakeSoundEvent = "rubble_vortex_01";
    private const string EmergenceSoundEvent = "rubble_vortex_02";
    private const string DunegritVortexLoopSoundEvent = "vortex_loop";
    private const string StopDunegritVortexLoopSoundEvent = "stop_vortex_loop";

    private const float SecondsToNoticeEnd = 0.04f;
    private const float SecondsBetweenLooks = 0.5f;
    private const float SecondsAfterTaunt = 0.3f;
    private const float SecondsAfterAction = 0.4f;
    private const float SecondsOfHitShake = 0.65f;
    private const float StrengthOfHitShake = 0.25f;
    private const float RoomToThrow = 2;

    // Of the boulder and of each of the two gestures.
    private const float WeightOfBoulder = 20;
    private const float WeightOfGesture = 1;

    private const float SecondsOfFall = 0.7f;
    private const float SpeedOfFall = 10;
    private const float SecondsOnGround = 1;
    private const float SpeedOfFlight = 3.6f;
    private const float SecondsToSink = 1.2f;

    [Required] public MonoActor? dunegritActor;
    [Required] public SandcastleBody? body;
    [Required] public IntegerAttribute? dunegritHealth;
    [Required] public BouldersEffect? bouldersEffect;
    [Required] public FlagInSand? herald;
    [Required] public SandBoulder? sandBoulder;

    /// <summary>Whom he looks at, and throws at.</summary>
    [Required] public MonoActor? thuddActor;

    /// <summary>Where he is when he is not here.</summary>
    [Required] public Transform? defeatedTeleportToLocation;
    [Required] public List<MoveTargetRaycastPointMapping> moveTargetMappings = [];

    /// <summary>Outside the picture.</summary>
    [Required] public List<Transform> exitPoints = [];

    public BehaviourDescriptor laughBehaviourDescriptor = Can.Laugh;
    public BehaviourDescriptor loseBalanceBehaviourDescriptor = Can.LoseBalance;
    public BehaviourDescriptor receiveHitBehaviourDescriptor = Can.Hit;
    public BehaviourDescriptor provokeBehaviourDescriptor = Can.Taunt;
    public BehaviourDescriptor threatenBehaviourDescriptor = Can.Threaten;
    public BehaviourDescriptor materializePropBehaviourDescriptor = Can.Do("MaterializeProp");
    public BehaviourDescriptor throwPropBehaviourDescriptor = Can.Do("ThrowProp");
    public BehaviourDescriptor fallInPlaceBehaviourDescriptor = Can.Do(Stunts.Splat);
    public BehaviourDescriptor dizzyBehaviourDescriptor = Can.Do(Emotions.Dizzy);
    public BehaviourDescriptor flailArmsBehaviourDescriptor = Can.Do(Emotions.FlailArms);
    public BehaviourDescriptor boredBehaviourDescriptor = Can.Do(Emotions.Impatient3);

    public float cameraShakeDuration = SandCorner.SecondsOfQuake;
    public float cameraShakeForce = 0.07f;

    /// <summary>Units per second.</summary>
    public float growthSpeed = 1.3f;
    public float growthHeightPercentOfScreen = 0.5f;
    public float movementSpeed = 1.5f;
    public float minDunegritHeight = 0.75f;
    public float maxDunegritHeight = 5;

    /// <summary>Above the ground.</summary>
    public float offsetHeight = 0.25f;
    public float materializeDurationSec = 0.9f;

    /// <summary>How long he waits for somebody to play with him.</summary>
    public float patience = 50;

    private readonly Subject<Unit> earthquakeEnded = new();
    private readonly Subject<Unit> dunegritEmerged = new();
    private readonly Subject<Unit> dunegritDefeated = new();
    private readonly Subject<Unit> dunegritGaveUp = new();
    private readonly Subject<Unit> dunegritLeft = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    private MoveTargets moveTargets = null!;
    private IAnchoringComponent anchoring = null!;
    private Routine? appearance;
    private Routine? doing;
    private Routine? watch;
    private Tween? glide;
    private bool isFighting;
    private float lastPlayed;

    public Observable<Unit> EarthquakeEnded => earthquakeEnded;

    public Observable<Unit> DunegritEmerged => dunegritEmerged;

    public Observable<Unit> DunegritDefeated => dunegritDefeated;

    /// <summary>Nobody wanted to play.</summary>
    public Observable<Unit> DunegritGaveUp => dunegritGaveUp;

    public Observable<Unit> DunegritLeft => dunegritLeft;

    /// <summary>He is nowhere to be seen.</summary>
    public bool IsAway { get; private set; } = true;

    public void DunegritSpawning(Vector3 spawnPoint)
    {
        appearance?.Stop();
        IsAway = false;
        appearance = StartRoutine(Appear(spawnPoint));
    }

    /// <summary>The child is still with him.</summary>
    public void NoticePlay() => lastPlayed = Time.Now;

    /// <summary>Nobody has him but this.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => false;

    protected override void OnStart()
    {
        moveTargets = new MoveTargets(moveTargetMappings);
        anchoring = dunegritActor!.GetActorComponent<IAnchoringComponent>()!;
        TakeIn(dunegritActor).Mark(Traits.Resident);
        PutAway();
        dunegritActor.GetActorComponent<IColliderComponent>()!.TriggerEnterStream().Subscribe(Feel).AddTo(this);
    }

    private IEnumerator Appear(Vector3 place)
    {
        dunegritActor!.SwitchWalkingOff();
        SandEffects.Fountains.Spawn(place, Quaternion.Identity);
        audioService.TriggerCustomEvent(EarthquakeSoundEvent, herald!.Transform);
        herald.Circle(place, cameraShakeDuration);
        yield return Wait.ForEnd(cameraShaker.ShakeCameraStream(cameraShakeDuration, cameraShakeForce, fadeOut: false, Ease.Unset));

        After.Seconds(SecondsToNoticeEnd).Subscribe(earthquakeEnded.OnNext).AddTo(this);
        yield return Rise(place);

        NoticePlay();
        isFighting = true;
        watch = StartRoutine(Watch());
        dunegritEmerged.OnNext(Unit.Default);
        Begin(Open(moveTargets.Nearest(FeetPlace)));
    }

    private Vector3 FeetPlace => anchoring.GetPosition("base");

    private IEnumerator Rise(Vector3 place)
    {
        float size = anchoring.GetPosition("drag").Y - FeetPlace.Y;
        float top = mainCamera.ViewportToWorld(new Vector3(0, 1, Vector3.Dot(place - mainCamera.Transform.Position, mainCamera.Transform.Forward))).Y;
        Vector3 goal = place with { Y = growthHeightPercentOfScreen * (top - size) };
        dunegritHealth!.Value = dunegritHealth.MaxValue;
        body!.ShowLegs(false);
        anchoring.SetPosition(place - new Vector3(0, size, 0), "base");
        FaceHero();
        herald!.Burst();
        bouldersEffect!.Play();
        SandEffects.Burst.Spawn(place, Quaternion.Identity);
        SandEffects.Clods.Spawn(place, Quaternion.Identity);
        audioService.TriggerCustomEvent(DunegritVortexLoopSoundEvent, bouldersEffect.Transform);
        audioService.TriggerCustomEvent(EmergenceSoundEvent, herald.Transform);
        float seconds = (goal.Y + size) / (growthSpeed * 2);
        cameraShaker.ShakeCamera(seconds, cameraShakeForce, fadeOut: true, Ease.Unset);
        Perform(laughBehaviourDescriptor).Subscribe().AddTo(this);
        yield return dunegritActor!.SceneObject.Transform.MoveTo(goal, seconds).Ease(Ease.OutBack);
    }

    /// <summary>Ends what he was doing. If he is on his way somewhere, he glides on.</summary>
    private void Begin(IEnumerator next)
    {
        doing?.Stop();
        sandBoulder!.Crumble();
        doing = StartRoutine(next);
    }

    private Observable<Unit> Perform(BehaviourDescriptor move) => move.Play(dunegritActor!);

    private IEnumerator Open(MoveTargetRaycastPointMapping first)
    {
        yield return Wait.ForEnd(Perform(provokeBehaviourDescriptor));
        yield return GlideTo(first, FeetPlace);
        yield return Wait.ForEnd(Perform(provokeBehaviourDescriptor));
        moveTargets.Record(first);
        yield return Roam();
    }

    private IEnumerator Roam()
    {
        while (true)
        {
            Vector3 from = anchoring.GetPosition(SandCorner.Middle);
            MoveTargetRaycastPointMapping? next = moveTargets.Choose(from, place => quillory.Utils.CheckInsideScreen(mainCamera, place), GroundBelow);
            if (next == null)
            {
                yield return Wait.Seconds(SecondsBetweenLooks);
                continue;
            }

            yield return GlideTo(next, from);
            moveTargets.Record(next);
            yield return Wait.ForEnd(Perform(provokeBehaviourDescriptor));
            yield return Wait.Seconds(SecondsAfterTaunt);
            int action = MoveTargets.Pick([0, 1, 2], one => one < 2 ? WeightOfGesture : HasRoomToThrow() ? WeightOfBoulder : 0);
            yield return action switch
            {
                0 => Wait.ForEnd(Perform(provokeBehaviourDescriptor)),
                1 => Wait.ForEnd(Perform(threatenBehaviourDescriptor)),
                _ => ThrowSand(),
            };
            yield return Wait.Seconds(SecondsAfterAction);
        }
    }

    private Tween GlideTo(MoveTargetRaycastPointMapping target, Vector3 from)
    {
        float height = Math.Clamp(GroundBelow(target) + offsetHeight, minDunegritHeight, maxDunegritHeight);
        Vector3 end = target.MoveTarget.Position with { Y = height };
        glide?.Kill();
        return glide = dunegritActor!.SceneObject.Transform.MoveTo(end, Vector3.Distance(from, end) / movementSpeed).Ease(Ease.InOutSine);
    }

    private float GroundBelow(MoveTargetRaycastPointMapping target) =>
        Stage.Get<PhysicsWorld>().Raycast(new Ray(target.RaycastPoint.Position, -Vector3.UnitY), out Hit hit, mask: 1 << Layers.Default) ? hit.Point.Y : 0;

    private bool HasRoomToThrow()
    {
        Vector3 way = anchoring.GetDirectionForward("base");
        return !Stage.Get<PhysicsWorld>().Cast(Solid.Sphere(anchoring.GetPosition("hold") + way, 1), way, out Hit _, RoomToThrow, 1 << Layers.Default);
    }

    private IEnumerator ThrowSand()
    {
        if (materializePropBehaviourDescriptor.Run<IStagedWorkBehaviour>(dunegritActor!).Behaviour is not { } conjure
            || throwPropBehaviourDescriptor.Run<IStagedBehaviour>(dunegritActor!).Behaviour is not { } throwProp)
        {
            yield break;
        }

        sandBoulder!.Grow(dunegritActor!.GetActorComponent<PrefabReferences>()!.RightHandAnchor!, new Vector3(0, -0.28f, 0.1f), materializeDurationSec);
        yield return Wait.ForEnd(conjure.Activate());
        yield return Wait.ForEnd(throwProp.Activate().Where(static stage => stage == AnimationEmission.MidAnimation).Do(_ => sandBoulder.FlyTo(thuddActor!.Place())));
    }

    /// <summary>What flies into him hurts him or does him good. What somebody only holds does neither.</summary>
    private void Feel(Collider other)
    {
        if (!isFighting || other.Get<IActor>() is not { } thing || thing.Has(Traits.Pegged))
        {
            return;
        }

        if (thing.Has(SandTraits.Boulder))
        {
            Hurt();
        }
        else if (thing.Has(SandTraits.SandCake))
        {
            NoticePlay();
            dunegritHealth!.Value = Math.Min(dunegritHealth.Value + 1, dunegritHealth.MaxValue);
            Begin(React(provokeBehaviourDescriptor));
        }
    }

    private void Hurt()
    {
        NoticePlay();
        cameraShaker.ShakeCamera(SecondsOfHitShake, StrengthOfHitShake, fadeOut: true, Ease.Unset);
        bouldersEffect!.Punch();
        dunegritHealth!.Value--;
        if (dunegritHealth.Value < 1)
        {
            EndFight();
            dunegritDefeated.OnNext(Unit.Default);
            appearance = StartRoutine(Fall());
        }
        else
        {
            Begin(React(Rng.Range(0, 2) == 1 ? receiveHitBehaviourDescriptor : loseBalanceBehaviourDescriptor, threatenBehaviourDescriptor));
        }
    }

    private IEnumerator React(params BehaviourDescriptor[] reactions)
    {
        foreach (BehaviourDescriptor reaction in reactions)
        {
            yield return Wait.ForEnd(Perform(reaction));
        }

        moveTargets.Record(moveTargets.Nearest(FeetPlace));
        yield return Roam();
    }

    /// <summary>Whether he is still in the picture, and whether anybody plays with him.</summary>
    private IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            if (Time.Now - lastPlayed > patience)
            {
                EndFight();
                dunegritGaveUp.OnNext(Unit.Default);
                appearance = StartRoutine(Sink());
                yield break;
            }

            if (!quillory.Utils.CheckInsideScreen(mainCamera, FeetPlace) && glide is not { IsPlaying: true })
            {
                if (moveTargets.IsEmpty)
                {
                    moveTargets.Record(moveTargets.Nearest(FeetPlace));
                }

                Begin(Roam());
            }
        }
    }

    private void EndFight()
    {
        isFighting = false;
        watch?.Stop();
        doing?.Stop();
        glide?.Kill();
        sandBoulder!.Crumble();
    }

    private void FaceHero()
    {
        Vector3 way = (thuddActor!.Place() - FeetPlace) with { Y = 0 };
        if (way != Vector3.Zero)
        {
            anchoring.Face(way);
        }
    }

    protected override void OnLateUpdate()
    {
        if (isFighting)
        {
            FaceHero();
        }
    }

    private void StopVortex()
    {
        bouldersEffect!.Stop();
        audioService.TriggerCustomEvent(StopDunegritVortexLoopSoundEvent, bouldersEffect.Transform);
    }

    private IEnumerator Fall()
    {
        Transform place = dunegritActor!.SceneObject.Transform;
        body!.ShowLegs(true);
        SandEffects.Burst.Spawn(FeetPlace, Quaternion.Identity);
        StopVortex();
        using (Perform(loseBalanceBehaviourDescriptor).Subscribe())
        {
            yield return place.JumpTo(place.Position + new Vector3(0, 0, 0.5f), 1, SecondsOfFall).Ease(Ease.InOutSine);
        }

        dunegritActor.AddTrait(Traits.InAir);
        Vector3 ground = place.Position with { Y = 0 };
        yield return place.MoveTo(ground, place.Position.Y / SpeedOfFall).Ease(Ease.Linear);
        dunegritActor.RemoveTrait(Traits.InAir);
        SandEffects.Burst.Spawn(ground, Quaternion.Identity);
        cameraShaker.ShakeCamera(SecondsOfHitShake, StrengthOfHitShake, fadeOut: true, Ease.Unset);
        yield return Wait.ForEnd(Perform(fallInPlaceBehaviourDescriptor));
        using (Perform(dizzyBehaviourDescriptor).Subscribe())
        {
            yield return Wait.Seconds(SecondsOnGround);
        }

        yield return RunOff();
        Leave();
    }

    /// <summary>Straight out of the picture: the ground on which one walks ends before.</summary>
    private IEnumerator RunOff()
    {
        Vector3 exit = exitPoints.MinBy(point => Vector3.DistanceSquared(point.Position, FeetPlace))!.Position;
        using IDisposable flailing = Perform(flailArmsBehaviourDescriptor).SelectMany(_ => Perform(flailArmsBehaviourDescriptor)).Subscribe();
        yield return Wait.ForEnd(anchoring.MoveAnchorOnPath([exit], SpeedOfFlight, Ease.InOutSine, speedBased: true, "base", PathType.Linear, lookAhead: true));
    }

    private IEnumerator Sink()
    {
        Transform place = dunegritActor!.SceneObject.Transform;
        yield return Wait.ForEnd(Perform(boredBehaviourDescriptor));
        StopVortex();
        yield return place.MoveTo(place.Position with { Y = 0 }, SecondsToSink).Ease(Ease.InQuad);
        SandEffects.Burst.Spawn(place.Position, Quaternion.Identity);
        yield return place.MoveTo(place.Position with { Y = -4 }, SecondsToSink).Ease(Ease.InQuad);
        Leave();
    }

    private void Leave()
    {
        PutAway();
        IsAway = true;
        dunegritLeft.OnNext(Unit.Default);
    }

    private void PutAway()
    {
        dunegritActor!.SwitchWalkingOff();
        anchoring.SetPosition(defeatedTeleportToLocation!.Position, "base");
        body!.ShowLegs(false);
    }
}
