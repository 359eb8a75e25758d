/*
 * Carries a bomb from his hand to the ground. SpawnBombAndTriggerThrow is one step of his main
 * routine: it takes a bomb, waits for the conjuring, then throws. At the release the bomb loses
 * its parent and Fly takes over in a routine of its own, so a blow that replaces the main routine
 * can't halt it. Fly ends by telling the fight controller where the bomb landed. TakeBomb and
 * ThrowWhatHeHolds also serve the bomb with which he leaves.
 */
using System.Collections;
using Bravonauts.Behaviours;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>His pumpkins. What has left his hand flies on, whatever becomes of him; what has not vanishes with the throw.</summary>
public sealed partial class JollopCacklorActivity
{
    private const float BeforeHim = 2.3f;
    private const float RadiusOfBomb = 0.44f;
    private const float FarthestGround = 50;
    private const float SecondsOfFlight = 0.75f;
    private const float HeightOfThrow = 1.2f;

    public int groundLayers = 1 << Layers.Default;
    [Required] public SceneObject? pumpkinBomb;
    [Required] public SceneObject? explosion;
    public string soundOfBurst = "sfx_Zbv_pumpkin_bomb_hit_01";

    /// <summary>Comes out of the fuse from when the bomb is ready.</summary>
    [Required] public SceneObject? smokeParticle;
    public float scaleBombDuration = 0.5f;
    public BehaviourDescriptor materializeBombBehaviourDescriptor = Can.Do(Actions.Conjure);
    public BehaviourDescriptor throwBombBehaviourDescriptor = Can.Do(Actions.ThrowBomb);
    public BehaviourEmission throwReleaseBehaviourEmission = Moments.Release;

    private IEnumerator SpawnBombAndTriggerThrow()
    {
        SceneObject bomb = TakeBomb(scaleBombDuration);
        ParticleSystem fuse = smokeParticle!.Spawn(bomb.Find("Smoke")!.Transform).Get<ParticleSystem>()!;
        try
        {
            yield return Wait.ForEnd(materializeBombBehaviourDescriptor.Play(Cacklor));
            fuse.Play();
            yield return ThrowWhatHeHolds(() =>
            {
                bomb.Transform.SetParent(null);
                // The target is worked out once, at the release, so his turning or being struck
                // afterwards doesn't move it.
                StartRoutine(Fly(bomb, fuse, GetBombTarget()));
            });
        }
        finally
        {
            // A parent means that the bomb never left his hand: a blow cut the throw short, or the
            // release moment didn't come. Once released it has none, and Fly destroys it.
            if (bomb.Transform.Parent != null)
            {
                bomb.Destroy();
            }
        }
    }

    /// <summary>It grows in his hand.</summary>
    private SceneObject TakeBomb(float seconds)
    {
        SceneObject bomb = pumpkinBomb!.Spawn(Cacklor.Place("rightHand"), Quaternion.Identity);
        cacklorAnchoring.SetChild(bomb.Transform, "rightHand");
        Vector3 size = bomb.Transform.LocalScale;
        bomb.Transform.LocalScale = Vector3.Zero;
        bomb.Transform.ScaleTo(size, seconds).Ease(Ease.OutBack);
        audioService.TriggerCustomEvent("pumpkin_bomb_inflate", bomb.Transform);
        return bomb;
    }

    /// <summary>
    /// The wait lasts until the whole throw has ended, not just until the release. Without a
    /// behaviour the stream is empty: the wait is over at once and release isn't called.
    /// </summary>
    private IWait ThrowWhatHeHolds(Action release) =>
        Wait.ForEnd((throwBombBehaviourDescriptor.Run<IEmittingBehaviour>(Cacklor).Behaviour?.Activate()
            ?? Observable.Empty<BehaviourEmission>()).Do(moment =>
    {
        if (moment == throwReleaseBehaviourEmission)
        {
            release();
        }
    }));

    /// <summary>What comes out of the fuse stays behind in the air.</summary>
    private IEnumerator Fly(SceneObject bomb, ParticleSystem fuse, Vector3 target)
    {
        yield return bomb.Transform.JumpTo(target, HeightOfThrow, SecondsOfFlight).Ease(Ease.InSine);
        // Taken off before the bomb is destroyed, or it would go with it.
        fuse.Transform.SetParent(null);
        fuse.Stop();
        bomb.Destroy();
        explosion!.Spawn(target, Quaternion.Identity).Transform.PlaySound(soundOfBurst);
        Particles.Smoke.Spawn(target, Quaternion.Identity);
        cameraShaker.ShakeCamera(0.56f, 0.55f, true, Ease.OutQuad);
        fightController!.BombLanded(target);
    }

    /// <summary>On the ground, somewhat before him.</summary>
    private Vector3 GetBombTarget()
    {
        // Standing at (0, 10, 0) with a forward of (0, 0, -1), he gets (0, 10, -2.3). The sphere
        // is cast down from there; if it meets nothing within 50, the target is (0, 0, -2.3).
        Vector3 ahead = Cacklor.Place() + cacklorAnchoring.GetDirectionForward("base") * BeforeHim;
        return Stage.Get<PhysicsWorld>()
            .Cast(Solid.Sphere(ahead, RadiusOfBomb), -Vector3.UnitY, out Hit ground, FarthestGround, groundLayers)
            ? ground.Point : ahead with { Y = 0 };
    }
}
