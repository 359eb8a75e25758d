/*
 * Shoots a visible line from the hand to a point on a thing, then draws the thing in along it.
 * Activate starts one routine that runs both phases frame by frame and reports through completed;
 * a new call or the returned callback stops it early. The projectile and the shooting flag of the
 * animator are shared by Show, which turns them on, and LetGo, which turns them off.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>Slings a line at a point of a thing and pulls the thing to the hand. Answers whether it came.</summary>
public sealed class ShootWebAndPullBehaviour : NonReactiveTargetedEphemeralBehaviour<(Transform Thing, Vector3 LocalPoint), bool>
{
    private const float SpeedOfShot = 25;
    private const float SpeedOfPull = 5;

    private static readonly AnimatorName JumpInstantly = "JumpInstantly";
    private static readonly AnimatorName IsShooting = "isShooting_RightHand";

    [Required] public Transform? webShooterRightHand;
    [Required] public WebThreadProjectile? webProjectilePrefab;

    private WebThreadProjectile? webProjectile;
    private IAnchoringComponent anchoring = null!;
    private Animator animator = null!;
    private Routine? shootAndPull;

    public override IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.ShootAndPull };

    private Vector3 Hand => webShooterRightHand!.Position;

    protected override void OnStart()
    {
        anchoring = Get<IAnchoringComponent>()!;
        animator = GetInChildren<Animator>()!;
    }

    /// <summary>Whoever vanishes in the middle of it lets go.</summary>
    protected override void OnDisable() => Stop();

    protected override InterruptionCallback Activate((Transform Thing, Vector3 LocalPoint) target, Action<bool> completed)
    {
        // Two routines would fight over the same line. The stopped one does not call completed any
        // more.
        shootAndPull?.Stop();
        shootAndPull = StartRoutine(ShootAndPull(target.Thing, target.LocalPoint, completed));
        return () =>
        {
            shootAndPull?.Stop();
            LetGo();
            return false;
        };
    }

    private IEnumerator ShootAndPull(Transform thing, Vector3 localPoint, Action<bool> completed)
    {
        animator.SetTrigger(JumpInstantly);
        // 5 units give 5 / 25 = 0.2 seconds for the shot and later 5 / 5 = 1 second for the pull.
        // At distance 0 the loop is skipped, so nothing is divided by 0.
        float seconds = Vector3.Distance(Hand, thing.ToWorldPoint(localPoint)) / SpeedOfShot;
        for (float time = Time.Delta; time < seconds && thing.Exists(); time += Time.Delta)
        {
            // Hand and point are read anew in each frame, because both may move during the shot;
            // the duration stays as first measured.
            Show(Vector3.Lerp(Hand, thing.ToWorldPoint(localPoint), time / seconds));
            FaceTo(thing);
            yield return null;
        }

        if (thing.Exists())
        {
            (webProjectile.OrNull()?.lineRenderer?.form as Strand)?.Catch(thing);
            Vector3 start = thing.Position;
            FaceTo(thing);
            seconds = Vector3.Distance(Hand, thing.ToWorldPoint(localPoint)) / SpeedOfPull;
            for (float time = 0; time < seconds && thing.Exists(); time += Time.Delta)
            {
                float share = time / seconds;
                // Squared, so the pull starts slowly: after half the time the thing has come a
                // quarter of the way.
                thing.Position = Vector3.Lerp(start, Hand, share * share);
                Show(thing.ToWorldPoint(localPoint));
                yield return null;
            }
        }

        // Line and flag are off before the caller gets its answer, as it may start something new
        // at once; false means the thing was destroyed on the way.
        LetGo();
        completed(thing.Exists());
    }

    private void FaceTo(Transform thing)
    {
        Vector3 way = (thing.Position - anchoring.GetPosition("base")) with { Y = 0 };
        if (!way.IsNear(Vector3.Zero))
        {
            anchoring.Face(way);
        }
    }

    private void Show(Vector3 end)
    {
        // Spawned at the first shot and kept; later shots show the same one again.
        webProjectile ??= webProjectilePrefab!.Spawn(Hand, Quaternion.Identity, Transform);
        webProjectile.SetRendererEnabled(true);
        webProjectile.SetPositions(Hand, end);
        animator.SetBool(IsShooting, true);
    }

    private void LetGo()
    {
        if (animator.Exists())
        {
            animator.SetBool(IsShooting, false);
        }

        if (webProjectile.Exists())
        {
            webProjectile.SetRendererEnabled(false);
        }
    }
}
