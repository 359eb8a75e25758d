using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>A squirt of water on its way.</summary>
internal sealed class TargetPracticeProjectile : Component
{
    /// <summary>The last drops fall on when the squirt has burst.</summary>
    private const float SecondsOfDrops = 0.7f;

    /// <summary>Comes out where it ends.</summary>
    [Required] public SceneObject? projectileImpact;
    [Required] public Collider? myCollider;

    /// <summary>The water itself, on an object of its own.</summary>
    [Required] public ParticleSystem? particles;

    /// <summary>Shows it.</summary>
    [Required] public Squirts? squirts;

    /// <summary>Units a second.</summary>
    public float speed = 10;

    /// <summary>Flies off as soon as somebody listens, and answers once whether it hit.</summary>
    public Observable<bool> ShootAt(TargetPracticeTarget aimTarget, bool miss) => Cold.Defer(() =>
    {
        Observable<bool> flight = FlyThrough(miss ? aimTarget.MissPosition : aimTarget.HitPosition);
        return miss ? flight : Observable.Merge(
            aimTarget.Get<Collider>()!.TriggerEnter.Where(other => other == myCollider).Select(static _ => true),
            aimTarget.SceneObject.WhenDestroyed.Select(static _ => false),
            flight).Take(1);
    });

    public void DestroyIt()
    {
        myCollider!.Enabled = false;
        projectileImpact!.Spawn(Transform.Position, Quaternion.Identity);
        particles!.Stop();
        particles.Transform.SetParent(null);
        particles.SceneObject.DestroyAfter(SecondsOfDrops);
        SceneObject.Destroy();
    }

    protected override void OnStart() => squirts!.Add(particles!);

    /// <summary>And as far again beyond it.</summary>
    private Observable<bool> FlyThrough(Vector3 aim)
    {
        Vector3 way = 2 * (aim - Transform.Position);
        return Transform.MoveTo(Transform.Position + way, way.Length() / speed).Ease(Ease.Linear).ToObservable(emitOnKill: true)
            .Take(1).Select(static _ => false);
    }
}
