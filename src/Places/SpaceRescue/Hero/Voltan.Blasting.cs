/*
 * Handles the hero's shots, tricks and collisions with asteroids. A shot picks a pooled blast and
 * a hand, starts the animation and a turn of the body, and fires one frame later. Turns of the
 * whole body, for aiming as for tricks, go through Turn, which lets only one routine at a time
 * write the gimbal's rotation. A collision takes the hero from whatever led him, pushes the
 * asteroid off, and after a pause FlyOn gives him back to the finger if it still lies there.
 * FillProjectilePool has to run before the first shot.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <content>Blasts from alternating hands, tricks, and what happens when an asteroid runs into him.</content>
internal sealed partial class Voltan
{
    private const int ProjectileCount = 10;
    private const float SecondsOfMuzzleFlash = 0.2f;
    private const float SecondsOfGem = 2.3f;
    private const float SecondsToAim = 0.15f;

    private static readonly AnimatorName IsFlying = "isFlying";

    /// <summary>Turns his whole body: to what he shoots at, and over in the air.</summary>
    [Required] public Transform? jetBootsHelperGimbal;

    /// <summary>A template.</summary>
    [Required] public BlastProjectile? blastProjectile;

    /// <summary>A blast leaves the hand along its z axis.</summary>
    [Required] public Transform? leftHandBlasterRef;
    [Required] public Transform? rightHandBlasterRef;
    [Required] public Billboard? leftHandBlasterLight;
    [Required] public Billboard? rightHandBlasterLight;

    /// <summary>What he holds up when he has found one.</summary>
    [Required] public Wishgem? heldWishgem;
    [Required] public SceneObject? spanner;

    private readonly BlastProjectile[] projectilePool = new BlastProjectile[ProjectileCount];
    /// <summary>
    /// One for each hand, left first, so that both lights can fade at the same time.
    /// </summary>
    private readonly Routine?[] flashes = new Routine?[2];
    /// <summary>
    /// Counts shots; odd ones are left. The first takes slot 1, the tenth slot 0, and the eleventh
    /// slot 1 again, even if that blast is still under way.
    /// </summary>
    private int projectilePointer;
    private Routine? turning;

    private SceneObject LeftHandBlasterLight => leftHandBlasterLight!.SceneObject;

    private SceneObject RightHandBlasterLight => rightHandBlasterLight!.SceneObject;

    public void ShootHomingProjectile(Transform target)
    {
        projectilePointer++;
        bool isLeft = projectilePointer % 2 == 1;
        Transform gimbal = jetBootsHelperGimbal!;

        // Rocks lie deeper in space than he flies, also beside and behind him. He turns to them by way of the child.
        Vector3 way = target.Position - gimbal.Position;
        // Caps the depth of the aim at minus half the larger sideways distance. For a way of (4,
        // 1, 3) that is -2, so he looks along (4, 1, -2); a target already nearer to the child,
        // say at z -5, keeps its depth. The Slerp then goes only 0.6 of the way there.
        float towardChild = -MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) / 2;
        Quaternion aim = Quaternion.Slerp(gimbal.Rotation, Rotations.Look(way with { Z = MathF.Min(way.Z, towardChild) }), 0.6f);
        Animator.SetTrigger(isLeft ? "ShootProjectile_LeftHand" : "ShootProjectile_RightHand");
        ResetIdleTimeOut();
        BlastProjectile projectile = projectilePool[projectilePointer % ProjectileCount];
        // Shoot reads the muzzle's pose a frame later, when trigger and turn have been set going.
        // Slot and hand are fixed now, so another shot in between can't change them.
        StartRoutine(Utils.DoNextFrame(() => Shoot(projectile, isLeft, target)));
        LookingController.SetTemporaryObjectOfInterest(target);
        // The aim is in world space, but Settle writes a local rotation, so the parent's turn is
        // taken out first.
        Turn(Aim(Quaternion.Inverse(gimbal.Parent!.Rotation) * aim));
    }

    public void DoTwist()
    {
        Animator.SetTrigger("Twist");
        Transform.Fire("jet_blast");
        ResetIdleTimeOut();
        TurnOver(Vector3.UnitY, 720);
        StartRoutine(Utils.DoAfter(0.67f, () =>
        {
            Say("voltan_laugh");
            Transform.Fire("jet_boots_breaking");
        }));
    }

    public void DoBackflip()
    {
        Animator.SetTrigger("Backflip");
        Transform.Fire("jet_boots_blast");
        ResetIdleTimeOut();
        TurnOver(Vector3.UnitX, -360);
        SayAfter(0.3f, "voltan_enjoyment");
        StartRoutine(Utils.DoAfter(0.8f, () => Transform.Fire("jet_boots_breaking")));
    }

    public void PunchUpFirework()
    {
        Animator.SetTrigger("HiFive_Adult");
        ResetIdleTimeOut();
        // The place of the fireworks is read when the delay is over, so they follow him if he has
        // moved.
        StartRoutine(Utils.DoAfter(0.4f, () =>
        {
            Say("voltan_yay");
            VisualEffects.Instance?.DoFireworks(Transform.Position + new Vector3(-0.3f, 2.5f, 0), 100, 1);
            VisualEffects.Instance?.ShakeCamera(0.2f, 1);
        }));
    }

    public void DoWishgemCollectionAnimation(ColorCombo colors)
    {
        // Makes a running FlyTo or FlyAlong outdated: it ends and doesn't call back.
        BeginOrder();
        ResetIdleTimeOut();
        heldWishgem!.SetColorCombo(colors);
        heldWishgem.SceneObject.SetActive(true);
        Animator.SetTrigger("CollectWishgem");
        StartRoutine(Utils.DoAfter(SecondsOfGem, () => heldWishgem.SceneObject.SetActive(false)));
    }

    public void ShowSpanner(bool isShown) => spanner!.SetActive(isShown);

    public void HandleLooseAsteroidBlast() => SayAfter(0.2f, "voltan_positive_reactions");

    public void HandleTriggerEnter(SceneObject? other)
    {
        if (other?.Get<Asteroid>() is { } asteroid)
        {
            HandleHitWithAsteroid(asteroid);
        }
    }

    private void HandleHitWithAsteroid(Asteroid asteroid)
    {
        BeginOrder();
        // Kept for FlyOn. Clearing IsDragged ends FollowFinger but leaves spaceDragInputEventData
        // alone; only lifting the finger or putting down another changes that.
        PointerData? finger = spaceDragInputEventData;
        Vector3 velocity = JetBootsFlyingAgent.Velocity;
        IsDragged = false;
        JetBootsFlyingAgent.SetCurrentSpeed(0);
        // His own place as the goal keeps him hovering there. FollowFinger, as it ends, only
        // repeats the goal it finds, so it doesn't undo this.
        JetBootsFlyingAgent.SetDestination(JetBootsFlyingAgent.Transform.Position, forwardTiltMode: false);
        // The jets stay on meanwhile; only the animation leaves flight, until FlyOn sets it back.
        Animator.SetBool(IsFlying, false);
        Animator.SetTrigger("LooseBallance");
        SayAfter(0.2f, Rng.Range(0, 4) == 0 ? "voltan_oof" : "voltan_ouch");
        // Drawn once, because it decides both whether he laughs after one second and whether he
        // flies on after two seconds instead of one.
        bool laughs = Rng.Range(0, 3) == 0;
        StartRoutine(Utils.DoAfter(1, () =>
        {
            if (laughs)
            {
                LookingController.SetTemporaryObjectOfInterest(mainCamera.Transform);
                Say("voltan_laugh");
            }
        }));
        StartRoutine(Utils.DoAfter(laughs ? 2 : 1, () => FlyOn(finger)));

        Vector3 away = (asteroid.Transform.Position - HeadTransform.Position).Normalized();
        // Points from his head to the asteroid with half his speed: at 8 units a second the push
        // is 4, and at rest it is zero.
        Vector3 force = away * velocity.Length() / 2;
        asteroid.Transform.Position += away * 0.5f;
        asteroid.Punch(force);
        asteroid.SetVelocity(force);
        asteroid.Transform.Fire("asteroid_impact");
        // The asteroid has just been moved 0.5 outward, so this lies 0.25 on his side of where it
        // was hit.
        Vector3 between = asteroid.Transform.Position - away * 0.75f;
        VisualEffects.Instance?.ShakeCamera(0.4f, 1);
        VisualEffects.Instance?.DoSparksExplosion(between, 20, 2);
        VisualEffects.Instance?.DoBlastLightEffect(between, 5);
        ResetIdleTimeOut();
    }

    /// <summary>If the finger that led him still lies there, it leads him on.</summary>
    private void FlyOn(PointerData? finger)
    {
        // He may have landed during the pause; then he must not go back to the flying animation.
        if (IsInFlightMode)
        {
            Animator.SetBool(IsFlying, true);
            if (finger != null && spaceDragInputEventData == finger)
            {
                SpacePointerDown(finger);
            }
        }
    }

    private void FillProjectilePool()
    {
        for (int i = 0; i < ProjectileCount; i++)
        {
            projectilePool[i] = blastProjectile!.Spawn();
        }
    }

    private void Shoot(BlastProjectile projectile, bool isLeft, Transform target)
    {
        Transform muzzle = isLeft ? leftHandBlasterRef! : rightHandBlasterRef!;
        projectile.ShootOnTarget(new Ray(muzzle.Position, muzzle.Forward), target);
        // Writing through the reference stores the new routine in the array, where the next shot
        // from this hand finds and stops it. Otherwise the older fade would switch the light off
        // too early.
        ref Routine? flash = ref flashes[isLeft ? 0 : 1];
        flash?.Stop();
        flash = StartRoutine(Flash(isLeft ? LeftHandBlasterLight : RightHandBlasterLight));
        Transform.Fire("laser_blast_01");
    }

    private IEnumerator Flash(SceneObject light)
    {
        light.SetActive(true);
        for (float elapsed = 0; elapsed < SecondsOfMuzzleFlash; elapsed += Time.Delta)
        {
            // Shrinks from 2, quickly at first: after 0.1 of the 0.2 seconds the size is already
            // 0.5.
            light.Transform.LocalScale = new Vector3(2 * (1 - quillory.Easing.Quadratic.Out(elapsed / SecondsOfMuzzleFlash)));
            yield return null;
        }

        light.SetActive(false);
    }

    /// <summary>In the air the boots hold his body's bones, so all of him has to turn.</summary>
    private void TurnOver(Vector3 axis, float degrees)
    {
        if (IsInFlightMode)
        {
            Turn(Whirl(axis, degrees));
        }
    }

    private void Turn(IEnumerator way)
    {
        // Two routines writing the same rotation would fight. The stopped one leaves the gimbal as
        // it is, so Whirl and Settle start from the current rotation.
        turning?.Stop();
        turning = StartRoutine(way);
    }

    /// <summary>From however he is turned just now.</summary>
    private IEnumerator Whirl(Vector3 axis, float degrees)
    {
        const float seconds = 0.75f;
        Quaternion start = jetBootsHelperGimbal!.LocalRotation;
        for (float elapsed = 0; elapsed < seconds; elapsed += Time.Delta)
        {
            float share = quillory.Easing.Quadratic.InOut(elapsed / seconds);
            // Spins about the parent's axis while the old tilt fades. Halfway through a twist of
            // 720 degrees he has made one full turn and has half of the tilt left.
            jetBootsHelperGimbal.LocalRotation = Rotations.About(axis, degrees * share) * Quaternion.Slerp(start, Quaternion.Identity, share);
            yield return null;
        }

        // The loop ends short of a share of 1. Setting the end outright shows no jump only if the
        // degrees are whole turns, as 720 and -360 are.
        jetBootsHelperGimbal.LocalRotation = Quaternion.Identity;
    }

    /// <summary>A quick turn, but one that a child can follow. Then he settles again.</summary>
    private IEnumerator Aim(Quaternion aim)
    {
        // Each step waits for the one before, 2.15 seconds in all, unless another Turn cuts in.
        yield return Settle(aim, SecondsToAim);
        yield return Wait.Seconds(1);
        yield return Settle(Quaternion.Identity, seconds: 1);
    }

    private IEnumerator Settle(Quaternion end, float seconds)
    {
        Quaternion from = jetBootsHelperGimbal!.LocalRotation;
        for (float elapsed = 0; elapsed < seconds; elapsed += Time.Delta)
        {
            jetBootsHelperGimbal.LocalRotation = Quaternion.Slerp(from, end, quillory.Easing.Quadratic.InOut(elapsed / seconds));
            yield return null;
        }

        jetBootsHelperGimbal.LocalRotation = end;
    }
}
