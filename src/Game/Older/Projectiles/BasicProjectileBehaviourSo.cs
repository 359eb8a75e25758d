using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// For things that are shot: flies straight to a point and tells what it hit, or that it got there. What a hero throws at a target that
/// knows how to be hit needs no behaviour of its own: see <see cref="Projectiles.HeroProjectileController"/>.
/// </summary>
public sealed class BasicProjectileBehaviourSo : BehaviourSo<BasicProjectileBehaviour, BasicProjectileBehaviourSo>
{
    public float speed = 10;
    public Ease speedEase = Ease.Linear;

    /// <summary>Turns with its right side to the target first, as a dart does.</summary>
    public bool isAimed;
    public ParticleSystem? hitEffect;

    /// <summary>Where the effect is seen.</summary>
    public string particleSpawnAnchor = "base";

    /// <summary>It flies through whoever has one of these.</summary>
    public List<Trait> cannotHaveTraits = [];
    public string swishFlightSoundEvent = "projectileFlight";
    public string impactSoundEvent = "projectileExplosion";

    protected override void Register(IActor actor, BasicProjectileBehaviour behaviour) => actor.AddBehaviour<IProjectileBehaviour>(behaviour);
}

public sealed class BasicProjectileBehaviour(IActor actor, BasicProjectileBehaviourSo settings)
    : ActorBehaviour<BasicProjectileBehaviourSo>(actor, settings), IProjectileBehaviour
{
    private readonly Subject<Unit> stopped = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private IAnchoringComponent anchoring = null!;

    private Transform Body => ((Component)Actor).Transform;

    /// <summary>Answers once.</summary>
    public Observable<ProjectileHitData> Activate(Vector3 target) => Cold.Defer(() =>
    {
        audioService.TriggerCustomEvent(Settings.swishFlightSoundEvent, Body);
        if (Settings.isAimed)
        {
            Vector3 way = target - anchoring.GetPosition("base");
            anchoring.SetRotationRelativeTo(Rotations.About(Vector3.UnitZ, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI), "base");
        }

        Observable<ProjectileHitData> hit = Need<IColliderComponent>().TriggerEnterStream()
            .Where(other => other.Get<IActor>()?.HasAny(Settings.cannotHaveTraits) != true)
            .Select(other =>
            {
                Vector3 place = anchoring.GetPosition(AnchoringComponent.OwnAnchor);
                return new ProjectileHitData(place, isTargetReached: false, other.SceneObject, other.ClosestPoint(place));
            });
        Observable<ProjectileHitData> reached = Body.MoveTo(target, Settings.speed).SpeedBased().Ease(Settings.speedEase)
            .ToObservable(emitOnKill: true)
            .Select(_ => AtBase(isTargetReached: true));
        return hit.Merge(reached).Take(1).Do(_ => Burst())
            .Merge(stopped.Select(_ => AtBase(isTargetReached: false)))
            .Take(1)
            .Until(Actor.OnDestroyed);
    });

    public override void Stop() => stopped.OnNext(Unit.Default);

    protected internal override void Begin() => anchoring = Need<IAnchoringComponent>();

    private ProjectileHitData AtBase(bool isTargetReached) => new(anchoring.GetPosition("base"), isTargetReached, null, Vector3.Zero);

    private void Burst()
    {
        Settings.hitEffect?.Burst(anchoring.GetPosition(Settings.particleSpawnAnchor), Quaternion.Identity);
        audioService.TriggerCustomEvent(Settings.impactSoundEvent, Body);
    }
}
