/*
 * Turns requests for a shot into a chain of behaviours: turn to the target, aim, let go, turn to
 * the camera. A request without an actor goes through one subject, where the nearest allowed actor
 * is picked, and comes back with that actor through the other. Shoot runs the chain, Throw chooses
 * the hand and puts the projectile in it, and Release sends it off and reports the hit. Both
 * subjects are listened to from OnStart on and keep nothing, so an earlier request is lost.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Projectiles;

/// <summary>What one actor throws, and how.</summary>
[Authored]
public sealed class ProjectileActorMapping
{
    public MonoActor? actor;
    public SceneObject? projectile;
    public SceneObject? projectileDestructionEffect;

    /// <summary>Units per second.</summary>
    public float projectileSpeed = 5;
    public Ease projectileEase = Ease.Linear;
    public SoundId? soundId;

    public MonoActor? Actor => actor;

    public SceneObject? Projectile => projectile;

    public SceneObject? ProjectileDestructionEffect => projectileDestructionEffect;

    public float ProjectileSpeed => projectileSpeed;

    public Ease ProjectileEase => projectileEase;

    public SoundId? SoundId => soundId;
}

/// <summary>
/// Lets heroes throw: the nearest turns to the target and aims, and at the right moment the projectile leaves its hand.
/// It never owns the thrower, whose owner may refuse; then there is no shot. Shots don't disturb each other.
/// </summary>
public sealed class HeroProjectileController : Component, IProjectileController, IInstaller
{
    public List<ProjectileActorMapping> projectileActorMappings = [];

    /// <summary>Carries the <see cref="IActorFilter"/> that says who may be picked.</summary>
    [Required] public SceneObject? traitBasedActorFilter;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor aimRightBehaviour = Can.AimRight;
    public Trait? rightHandTrait = Traits.RightHand;
    public BehaviourDescriptor aimLeftBehaviour = Can.AimLeft;
    public Trait? leftHandTrait = Traits.LeftHand;

    /// <summary>The moment at which the hand lets go.</summary>
    public BehaviourEmission? aimingEmissing = Moments.Release;

    private readonly Subject<IProjectileTarget> targets = new();
    private readonly Subject<(IProjectileTarget Target, IActor Actor)> shots = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter actorFilter = null!;

    public void Install(Container container) => container.Bind<IProjectileController>(this);

    public void FireAtTarget(IProjectileTarget target) => targets.OnNext(target);

    public void FireAtTarget(IProjectileTarget target, IActor actor) => shots.OnNext((target, actor));

    protected override void OnWake() => actorFilter = traitBasedActorFilter!.Get<IActorFilter>()!;

    protected override void OnStart()
    {
        shots.SelectMany(shot => Shoot(shot.Target, shot.Actor)).Subscribe().AddTo(this);
        targets.Subscribe(target =>
        {
            if (castingService.AllActors.Where(actorFilter.IsAllowed).Nearest(target.Position) is { } thrower)
            {
                FireAtTarget(target, thrower);
            }
        }).AddTo(this);
    }

    /// <summary>
    /// The turn to the camera waits for the end of the throw, not for a release, so a throw with
    /// two releases is followed by one turn.
    /// </summary>
    private Observable<Unit> Shoot(IProjectileTarget target, IActor actor) => turnToBehaviour.SuggestMoveTo(castingService, actor, target.Position)
        .SelectMany(_ => Throw(target, actor))
        .WhenEnded()
        .SelectMany(_ => turnToBehaviour.SuggestMoveTo(castingService, actor, mainCamera.Transform.Position))
        .AsUnitObservable();

    /// <summary>A hand that can hold things is left alone if the other can't.</summary>
    private Observable<Unit> Throw(IProjectileTarget target, IActor actor)
    {
        // With only a left slot, the right hand throws, and the other way round. With both or
        // neither, as for an actor without an inventory, chance decides.
        IEnumerable<ITrait> slots = actor.GetActorComponent<INewInventoryComponent>()?.HeldActorCollection.Keys ?? [];
        bool hasLeft = slots.Contains(leftHandTrait);
        bool isLeft = hasLeft == slots.Contains(rightHandTrait) ? Rng.Range(0f, 1f) > 0.5f : !hasLeft;
        IEmittingBehaviour? aim = (isLeft ? aimLeftBehaviour : aimRightBehaviour).Run<IEmittingBehaviour>(actor).Behaviour;
        ProjectileActorMapping? mapping = projectileActorMappings.Find(entry => entry.actor == actor);
        // Checked before anything is spawned, so an actor without an aim or a projectile ends here
        // with nothing to clear away.
        if (aim == null || mapping?.projectile == null)
        {
            return Observable.Empty<Unit>();
        }

        string hand = isLeft ? "lefthand" : "rightHand";
        SceneObject? inHand = mapping.projectile.ShowInHand(actor, hand);
        // The projectile is already in the hand by now. If the aim is refused or ends before the
        // release, the disposal below destroys it.
        return actor.SuggestBehaviour(castingService, aim).OrNothing()
            .Where(moment => moment == aimingEmissing)
            .Do(
                _ =>
                {
                    // Who lets go more than once has one for each time.
                    Release(target, actor, mapping, inHand ?? mapping.projectile.Spawn(actor.Place(hand), Quaternion.Identity));
                    // From here on the flight owns it; kept, it would be destroyed in mid-air when
                    // the aim ends.
                    inHand = null;
                },
                onDispose: () => inHand?.Destroy())
            .AsUnitObservable();
    }

    private void Release(IProjectileTarget target, IActor actor, ProjectileActorMapping mapping, SceneObject projectile)
    {
        // Turning and aiming take time, in which the target may have gone.
        if (!target.Exists())
        {
            projectile.Destroy();
            return;
        }

        // Read once: the flight ends here even if the target moves on, while the effect appears
        // where the target is then.
        Vector3 end = target.Position;
        // A new parent also ends the loop in ShowInHand, which would otherwise pull it back to the
        // hand every frame.
        projectile.Transform.SetParent(null);
        projectile.Transform.Rotation = Rotations.Look(projectile.Transform.Position - end);
        if (mapping.soundId != null)
        {
            actor.GetActorComponent<ISoundComponent>()?.PlaySound(mapping.soundId, null);
        }

        // Speed-based, so the second argument is no duration: 10 units at a speed of 5 take 2
        // seconds.
        projectile.Transform.MoveTo(end, mapping.projectileSpeed).SpeedBased().Ease(mapping.projectileEase).OnComplete(() =>
        {
            projectile.Destroy();
            // A target lost during the flight gets neither the effect nor the hit.
            if (target.Exists())
            {
                mapping.projectileDestructionEffect?.Spawn(target.Position, Quaternion.Identity);
                target.Hit();
            }
        });
    }
}
