/*
 * Holds two ways for an actor to leave the scene, sucked up or flicked off, and the fright it
 * shows meanwhile. Both are deferred: on subscription they disable movement, start effects and a
 * tween, and answer once, when the motion has ended or Stop has spoken. Fright drives the animator
 * flags for both of them.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using BulkaValorix.VFX;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Is sucked up and away. What becomes of the actor then is up to whoever asked for it.</summary>
public sealed class HooverBehaviour : Component, IPlayOnceBehaviour
{
    /// <summary>How far it drifts sideways, from and to.</summary>
    public Vector2 xOffset = new(-1, 1);

    /// <summary>Of the world, where it ends.</summary>
    public float height = 7;
    public Vector2 floatDurationRange = new(1, 3);
    public Ease floatEasing = Ease.InCirc;
    public MultiParticles? hooverParticles;

    /// <summary>Seconds until the actor notices.</summary>
    public Vector2 reactionDelayRange = new(0.3f, 0.5f);
    public SoundId? reactionSound = SoundIds.Yelp;

    /// <summary>
    /// Keeps nothing: a Stop that comes before anybody has subscribed doesn't affect a later run.
    /// </summary>
    private readonly Subject<Unit> stop = new();

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.HooverUp };

    public Observable<Unit> Activate() => Cold.Defer(() =>
    {
        IAnchoringComponent anchoring = Get<IAnchoringComponent>()!;
        Get<IMovementComponent>()?.Disable(enableObstacle: false);
        Vector3 feet = anchoring.GetPosition("base");
        if (hooverParticles != null)
        {
            MultiParticles suction = hooverParticles.Spawn(feet, Quaternion.Identity);
            suction.Play(onlyMain: false);
            suction.SetSelfDestroy(0);
        }

        // Only the sideways part starts from the feet; height and depth are fixed in the world.
        // From x 3 with a drift of 0.5, the actor ends at (3.5, 7, 0) by default.
        var away = new Vector3(feet.X + Rng.Range(xOffset.X, xOffset.Y), height, 0);
        Tween lift = anchoring.CreateTween(Rng.Range(floatDurationRange.X, floatDurationRange.Y), AnchoringComponent.OwnAnchor).To(away)
            .Ease(floatEasing);
        var fright = new Fright(SceneObject);
        // The yelp depends on Begin: an actor whose animator can't show the fall stays silent as
        // well.
        Observable<Unit> reaction = After.Seconds(Rng.Range(reactionDelayRange.X, reactionDelayRange.Y)).Do(_ =>
        {
            if (fright.Begin() && reactionSound != null)
            {
                Get<ISoundComponent>()?.PlaySound(reactionSound, Transform);
            }
        });
        // Waits for both parts, though with the default ranges the lift, at least 1 second,
        // outlasts the reaction, at most 0.5. A killed lift counts as ended. The falling flag is
        // taken back on disposal, so also when the listener gives up early.
        return Join.AllEnded([lift.ToObservable(emitOnKill: true).AsUnitObservable(), reaction]).Merge(stop).Take(1).Do(onDispose: fright.End);
    });

    public void Stop() => stop.OnNext(Unit.Default);
}

/// <summary>Flies off along a flick, with a trail and a puff of dust. What becomes of the actor then is up to whoever flicked it.</summary>
public sealed class FlickDestroyBehaviour : Component,
ITargetedEphemeralBehaviour<(TrailRenderer Trail, ParticleSystem Dust, Vector3 Direction, float Seconds, float Distance), Unit>
{
    public List<SoundMapSo> soundMaps = [];

    private readonly Subject<Unit> stop = new();

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.FlickDestroy };

    public Observable<Unit> Activate((TrailRenderer Trail, ParticleSystem Dust, Vector3 Direction, float Seconds, float Distance) target) =>
        Cold.Defer(() =>
    {
        Get<IMovementComponent>()?.Disable(enableObstacle: false);
        Get<IActorShadowComponent>()?.Disable();
        // Switched off before the flight, so that these colliders touch nothing on the way out.
        SceneObject.GetAllInChildren<Collider>().ForEach(static part => part.Enabled = false);
        // Only the view is moved. It has to be set in the references, as there is no fallback.
        Transform view = Get<PrefabReferences>()!.View!;
        if (Get<ISoundComponent>() is { } sounds)
        {
            soundMaps.ForEach(sound => sounds.PlaySound(sound, Transform));
        }

        // Has to come before the flight: dust and trail begin where the view is now, and the trail
        // is hung on the view to be drawn along.
        SceneObject trail = FlickAway.Leave(view, target.Trail, target.Dust);
        var fright = new Fright(SceneObject);
        fright.Begin(isFun: true);
        // The direction isn't normalized, so its length counts: (2, 0, 0) with a distance of 5
        // flies 10 units. At the end the trail is taken off the view, so that it doesn't share the
        // view's fate; it may be gone already by then.
        return FlickAway.Fly(view, target.Direction * target.Distance, target.Seconds, Ease.InFlash).Merge(stop).Take(1)
            .Do(onDispose: () => trail.OrNull()?.Transform.SetParent(null));
    });

    public void Stop() => stop.OnNext(Unit.Default);
}

/// <summary>Somebody has lost the ground in a way that it did not expect. Who can't show that doesn't.</summary>
internal sealed class Fright(SceneObject owner)
{
    private static readonly AnimatorName Falling = "Falling";
    private static readonly AnimatorName IsFalling = "isFalling";
    private static readonly AnimatorName Happy = "Happy";

    private readonly Animator? animator = owner.Get<PrefabReferences>()?.Animator;

    /// <summary>
    /// Asked anew each time, because the animator may be gone between Begin and End. The state is
    /// looked up on the second layer, index 1, so the layer count has to be checked first.
    /// </summary>
    private bool CanShow => animator.Exists() && animator!.LayerCount > 1 && animator.HasState(1, Falling);

    public bool Begin(bool isFun = false)
    {
        if (CanShow)
        {
            animator!.SetBool(IsFalling, true);
            if (isFun)
            {
                animator.SetBool(Happy, true);
            }
        }

        // Tells the caller whether the fright can be seen, so that a sound can be tied to it.
        return CanShow;
    }

    public void End()
    {
        if (CanShow)
        {
            animator!.SetBool(IsFalling, false);
        }
    }
}
