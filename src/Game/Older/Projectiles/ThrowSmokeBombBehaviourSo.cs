/*
 * Lets an actor slam a bomb down at a point, offered to others as a move-to behaviour. Nothing
 * happens until the stream from Activate is subscribed to; then Throw runs the animation and puts
 * the bomb in the hand, and Fly sends it off and spawns the explosion. The throw and the answer
 * are separate streams: Stop ends only the answer, while the actor's destruction ends both.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Projectiles;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Pulls out a smoke bomb and slams it down: it flies straight, and so fast that nobody sees it coming. What is lobbed takes
/// <see cref="ThrowAtBehaviourSo"/>.
/// </summary>
public sealed class ThrowSmokeBombBehaviourSo : BehaviourSo<ThrowSmokeBombBehaviour, ThrowSmokeBombBehaviourSo>
{
    [Required] public SceneObject? smokeBombPrefab;
    public string holdAnchor = "rightHand";

    /// <summary>Where it bursts.</summary>
    public SceneObject? smokeCoverExplosion;

    protected override void Register(IActor actor, ThrowSmokeBombBehaviour behaviour) => actor.AddBehaviour<IMoveToBehaviour>(behaviour);
}

public sealed class ThrowSmokeBombBehaviour(IActor actor, ThrowSmokeBombBehaviourSo settings)
    : ActorBehaviour<ThrowSmokeBombBehaviourSo>(actor, settings), IMoveToBehaviour
{
    private const float SecondsToReach = 0.1f;
    private const float SecondsInHand = 0.25f;
    private const float SecondsToSwing = 0.1f;
    private const float SecondsOfFlight = 0.2f;

    private static readonly AnimatorName Jump = "Jump";
    private static readonly AnimatorName IsDrinking = "isDrinking";

    private readonly Subject<Unit> stopped = new();

    /// <summary>Answers whether it has burst there. Stopped, it answers at once, and the bomb goes on.</summary>
    public Observable<bool> Activate(Vector3 target) => Cold.Defer(() =>
    {
        var burst = new ReplaySubject<bool>(1);
        // Subscribed on its own, not returned, so neither Stop nor a caller who drops the answer
        // cuts the throw short.
        Throw(target).Until(Actor.OnDestroyed).Subscribe(_ => burst.OnNext(true));
        return burst.Merge(stopped.Select(static _ => false)).Take(1).Until(Actor.OnDestroyed);
    });

    public override void Stop() => stopped.OnNext(Unit.Default);

    /// <summary>
    /// The waits add up: 0.1 to reach, 0.25 in hand, 0.1 to swing and 0.2 of flight make about 0.65
    /// seconds until the burst. The bomb is destroyed when its stream ends, be it by landing or by
    /// the actor's destruction.
    /// </summary>
    private Observable<Unit> Throw(Vector3 target)
    {
        Animator animator = Need<IAnimatorComponent>().Animator;
        animator.SetTrigger(Jump);
        return After.Seconds(SecondsToReach).SelectMany(_ =>
        {
            animator.SetBool(IsDrinking, true);
            SceneObject bomb = Settings.smokeBombPrefab!.ShowInHand(Actor, Settings.holdAnchor);
            return After.Seconds(SecondsInHand).Do(_ => animator.SetBool(IsDrinking, false))
                .SelectMany(static _ => After.Seconds(SecondsToSwing))
                .SelectMany(_ => Fly(bomb.Transform, target))
                .Do(onDispose: bomb.Destroy);
        });
    }

    private Observable<Unit> Fly(Transform bomb, Vector3 target)
    {
        // Without this the moving hand would carry the bomb along in its flight.
        bomb.SetParent(null);
        return bomb.MoveTo(target, SecondsOfFlight).Ease(Ease.Linear).ToObservable()
            .Do(_ => Settings.smokeCoverExplosion?.Spawn(target, Quaternion.Identity)).AsUnitObservable();
    }
}
