using System.Collections;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Shoots balls of yarn at him, from the ground or in the middle of a hop. Now and then one misses.</summary>
public sealed class WebShootAttackStrategy : AttackStrategy
{
    private const float RadiusOfHit = 1;
    private const float RadiusOfBall = 0.25f;
    private const float HeightOfHop = 1.7f;
    private const float SecondsOfHop = 0.95f;
    private const float SecondsUntilShot = 0.12f;

    /// <summary>In degrees. Who turns begins before he has the villain right before him.</summary>
    private const float WidestShot = 50;

    [Required] public MonoActor? target;
    public string preferredTargetAnchor = "center";
    [Required] public SceneObject? webProjectile;

    /// <summary>What remains where it hits, him or something else. A shot into the air leaves nothing.</summary>
    [Required] public SceneObject? webEffect;
    public float projectileSpeed = 14;

    /// <summary>One of them is drawn for each attack. The ball leaves from this anchor.</summary>
    [Required] public List<BehaviourToSpawnAnchorMapping> attacks = [];
    public bool useChanceToMiss;
    public int maxShotsBeforeHit = 3;
    public float areaAroundTarget = 1;

    private int shotsSinceHit;

    public override IEnumerator Attack(IActor actor)
    {
        Vector3 aim = ((IActor)target!).Place();
        BehaviourToSpawnAnchorMapping attack = Rng.Pick(attacks);
        if (!Faces(actor, aim))
        {
            bool hasTurned = false;
            using (turnToBehaviourDescriptor.Turn(actor, aim).WhenEnded().Subscribe(_ => hasTurned = true))
            {
                yield return Wait.Until(() => hasTurned || Faces(actor, aim, WidestShot));
                yield return ShootBy(actor, attack);
                yield return Wait.Until(() => hasTurned);
            }

            yield break;
        }

        bool hasLanded = false;
        actor.SwitchWalkingOff();
        using (actor.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(actor.Place(), HeightOfHop, SecondsOfHop, Ease.Linear)
            .WhenEnded().Subscribe(_ => hasLanded = true))
        {
            yield return Wait.Seconds(SecondsUntilShot);
            yield return ShootBy(actor, attack);
            yield return Wait.Until(() => hasLanded);
        }

        actor.SwitchWalkingOn();
    }

    private IWait ShootBy(IActor actor, BehaviourToSpawnAnchorMapping attack) =>
        Strike(attack.attackBehaviourDescriptor.Run<IEmittingBehaviour>(actor).Behaviour?.Activate(),
            () => StartRoutine(Shoot(actor.Place(attack.anchor))));

    private IEnumerator Shoot(Vector3 origin)
    {
        Vector3 aim = GetTargetPos(origin);
        SceneObject ball = webProjectile!.Spawn(origin, Quaternion.Identity);
        Transform.PlaySound("sfx_whoosh");
        yield return ball.Transform.MoveTo(aim, projectileSpeed).SpeedBased().Ease(Ease.Linear);
        ball.Destroy();
        bool hasHit = Vector3.Distance(aim, ((IActor)target!).Place(preferredTargetAnchor)) <= RadiusOfHit;
        if (hasHit || Stage.Get<PhysicsWorld>().Overlaps(Solid.Sphere(aim, RadiusOfBall)))
        {
            webEffect!.Spawn(aim, Quaternion.Identity);
        }

        if (hasHit)
        {
            shotsSinceHit = 0;
            RaiseAttack();
        }
        else
        {
            shotsSinceHit++;
        }
    }

    /// <summary>The villain, or somewhere around him as the shooter sees him.</summary>
    private Vector3 GetTargetPos(Vector3 origin)
    {
        Vector3 aim = ((IActor)target!).Place(preferredTargetAnchor);
        if (!useChanceToMiss || shotsSinceHit > maxShotsBeforeHit)
        {
            return aim;
        }

        Vector3 way = (aim - origin).Normalized();
        Vector3 aside = Rng.InBall() * areaAroundTarget;
        return aim + aside - way * Vector3.Dot(aside, way);
    }

    [Authored]
    public sealed class BehaviourToSpawnAnchorMapping
    {
        public BehaviourDescriptor attackBehaviourDescriptor = new();
        public string anchor = "";
    }
}
