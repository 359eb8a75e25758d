using System.Collections;
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Rides;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>How one kind of hero attacks the villain on the wheel.</summary>
public abstract class AttackStrategy : Component
{
    /// <summary>Who looks farther past his aim than this turns first.</summary>
    private const float WidestAim = 30;

    /// <summary>Happens when the blow lands.</summary>
    [Required] public SceneEvent? heroAttackSceneEvent;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourEmission attackExecutedBehaviourEmission = Moments.Impact;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    /// <summary>One attack from its beginning to its end. It is cut short when the hero is taken away.</summary>
    public abstract IEnumerator Attack(IActor actor);

    /// <summary>The villain leaps on. Whoever hits him wherever he is doesn't mind.</summary>
    public virtual void Interrupt(IActor actor)
    {
    }

    /// <summary>Everything that hangs there swings.</summary>
    protected static void ShakeSeats(List<FerrisWheelSeat> seats) =>
        seats.ForEach(static seat => seat.ShakeSeat(Rng.Range(5f, 10f), Rng.Range(0.33f, 0.56f)));

    protected static bool Faces(IActor actor, Vector3 aim, float widest = WidestAim)
    {
        Vector3 feet = actor.Place();
        return Vectors.Angle(actor.GetActorComponent<IAnchoringComponent>()!.GetDirectionForward("base"),
            aim with { Y = feet.Y } - feet) <= widest;
    }

    protected void RaiseAttack() => sceneEventsController.OneShot(heroAttackSceneEvent!);

    protected IEnumerator Face(IActor actor, Vector3 aim)
    {
        if (!Faces(actor, aim))
        {
            yield return Wait.ForEnd(turnToBehaviourDescriptor.Turn(actor, aim));
        }
    }

    /// <summary>Waits for the end of a move, and strikes at its moment. A move that somebody lacks is over at once.</summary>
    protected IWait Strike(Observable<BehaviourEmission>? move, Action deed) =>
        Wait.ForEnd((move ?? Observable.Empty<BehaviourEmission>()).Do(moment =>
    {
        if (moment == attackExecutedBehaviourEmission)
        {
            deed();
        }
    }));
}

/// <summary>Leaps, and smashes the ground so that the whole wheel shakes: he hits wherever the villain is.</summary>
public sealed class SmashAttackStrategy : AttackStrategy
{
    public BehaviourDescriptor attackBehaviourDescriptor = Can.Do("OwnStunt");

    /// <summary>What he looks at.</summary>
    [Required] public Transform? turnToTarget;
    [Required] public SceneObject? dustPoofParticle;
    public List<HittableStructure> hittableStructures = [];
    public List<FerrisWheelSeat> seats = [];

    public override IEnumerator Attack(IActor actor)
    {
        yield return Face(actor, turnToTarget!.Position);
        yield return Strike(attackBehaviourDescriptor.Run<IEmittingBehaviour>(actor).Behaviour?.Activate(), () =>
        {
            hittableStructures.ForEach(structure => structure.HitStructure(dustPoofParticle!));
            ShakeSeats(seats);
            RaiseAttack();
        });
    }
}

/// <summary>Walks up to him and strikes what he stands on, with an arm that reaches everywhere. If he leaps on meanwhile, that was it.</summary>
public sealed class StructureHitAttackStrategy : AttackStrategy
{
    private const float InRange = 0.5f;
    private const float LongestWalk = 6;

    [Required] public MonoActor? villain;
    [Required] public SceneObject? dustPoofParticle;
    [Required] public List<AttackPointCluster> attackPointClusters = [];
    public BehaviourDescriptor attackBehaviourDescriptor = Can.Do("ArmHit");
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor faceTargetBehaviourDescriptor = Can.Do("FaceTarget");
    public BehaviourDescriptor walkWithoutFacingBehaviourDescriptor = Can.Do("WalkWithoutFacing");

    private readonly Subject<IActor> interrupted = new();

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    public override void Interrupt(IActor actor) => interrupted.OnNext(actor);

    public override IEnumerator Attack(IActor actor)
    {
        AttackPointCluster cluster = Nearest();
        if (cluster.attackPoints.Exists(point => Vector3.Distance(point.Position, actor.Place()) < InRange))
        {
            yield return StrikeAt(cluster, actor);
            yield break;
        }

        bool isThere = false;
        bool hasLeaptOn = false;
        using (interrupted.Where(hero => hero == actor).Subscribe(_ => hasLeaptOn = true))
        {
            using (actor.KeepEyesOn(villain!, faceTargetBehaviourDescriptor, walkWithoutFacingBehaviourDescriptor))
            {
                yield return Wait.ForEnd(goToBehaviourDescriptor.Arrive(actor, Rng.Pick(cluster.attackPoints).Position, 0)
                    .Until(interrupted.Where(hero => hero == actor)).Timeout(LongestWalk, false).Do(hasArrived => isThere = hasArrived));
            }

            if (isThere)
            {
                Routine blow = StartBlow(cluster, actor);
                yield return Wait.Until(() => blow.IsOver || hasLeaptOn);
            }
        }
    }

    /// <summary>She strikes, though she may have something else to do before that is over.</summary>
    private Routine StartBlow(AttackPointCluster cluster, IActor actor)
    {
        Stay stay = castingService.BeginStay(actor, castingService.GetActorOwner(actor));
        Routine blow = StartRoutine(Strike());
        stay.Undo(blow.Stop);
        return blow;

        IEnumerator Strike()
        {
            yield return StrikeAt(cluster, actor);
            stay.Dispose();
        }
    }

    private IEnumerator StrikeAt(AttackPointCluster cluster, IActor actor)
    {
        Vector3 aim = ((IActor)villain!).Place("center");
        yield return Face(actor, aim);
        yield return Strike(attackBehaviourDescriptor.Run<ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>>(actor).Behaviour?.Activate(aim), () =>
        {
            cluster.hittableStructure.HitStructure(dustPoofParticle!);
            ShakeSeats(cluster.optionalSeats);
            cameraShaker.ShakeCamera(0.56f, 0.5f, true, Ease.OutQuad);
            RaiseAttack();
        });
    }

    private AttackPointCluster Nearest()
    {
        Vector3 place = ((IActor)villain!).Place();
        return attackPointClusters.MinBy(cluster => Vector3.DistanceSquared(cluster.referencePoint!.Position, place))!;
    }

    /// <summary>A part of the wheel, and where one stands before it.</summary>
    [Authored]
    public sealed class AttackPointCluster
    {
        public Transform? referencePoint;
        public List<Transform> attackPoints = [];
        public HittableStructure hittableStructure = new();
        public List<FerrisWheelSeat> optionalSeats = [];
    }
}

/// <summary>Dust comes out of it when it is hit, each time at other places.</summary>
[Authored]
public sealed class HittableStructure
{
    public List<SpawnPointSet> spawnPointSets = [];

    public void HitStructure(SceneObject particle) =>
        Rng.Pick(spawnPointSets).particleSpawnPoints.ForEach(point => particle.Spawn(point.Position, Quaternion.Identity));

    [Authored]
    public sealed class SpawnPointSet
    {
        public List<Transform> particleSpawnPoints = [];
    }
}
