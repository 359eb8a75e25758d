/*
 * Takes characters down the hill without the sled. SlideDownTheHill frees the character from its
 * peg and starts either the ride through the tunnel or the jump that ends head first in the snow.
 * Both coroutines begin with HopOntoSlide and then move the character along a spline frame by
 * frame for as long as their order is current; the clean-up after the loops runs even when the
 * order is lost. The tunnel ends in GoOn, the crash in FlipOver, KickInAir and PullOutOfSnow. The
 * sled ride uses AboveSnow, BounceAside and the tunnel spline too.
 */
using System.Collections;
using quillory;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <content>Down the hill: through the tunnel, or over the jump and head first into the snow.</content>
internal sealed partial class SnowFunActivityController
{
    /// <summary>
    /// Distance along the spline where the hop lands and the ride begins; both have to use the same
    /// value, or the character would skip at the join.
    /// </summary>
    private const float SlideFrom = 0.5f;
    private const float SlideAcceleration = 20;
    private const float SlideTopSpeed = 10;
    /// <summary>
    /// Lowest speed on level ground in the tunnel, so that the slider always gets out at the far
    /// end.
    /// </summary>
    private const float SlowestSlide = 3;
    private const float SecondsBetweenCrashes = 5;
    /// <summary>
    /// How near to the front of a slider or sled somebody must be to get bounced.
    /// </summary>
    private const float InTheWay = 1;
    private const float SecondsHeadFirst = 0.67f;
    private const float SecondsOfStruggle = 0.67f;
    private const float LegsAreLong = 2;

    public BezierNode[] slideAndJumpPathNodes = [];
    public BezierNode[] slideAndTunnelPathNodes = [];

    /// <summary>Where somebody sticks in the snow, upside down.</summary>
    [Required] public Transform? stuckInSnowPeg;

    private BezierSpline slideAndJumpSpline = new();
    private BezierSpline slideAndTunnelSpline = new();
    /// <summary>
    /// Flips between 1 and −1 with each slide of a Starbrave, whichever trick was done.
    /// </summary>
    private int shieldTtrickAlternator = 1;
    /// <summary>
    /// Minus infinity lets the very first crash pass the test of time.
    /// </summary>
    private float timeOfLastCrash = float.NegativeInfinity;

    /// <summary>
    /// A Starbrave goes through the tunnel every time. Others crash only if 0 is drawn, the last
    /// crash is more than 5 seconds ago and more than two characters take part.
    /// </summary>
    public void SlideDownTheHill(Character character)
    {
        HandleSlideDownTheHill(character.SceneObject);
        character.ConnectivityAgent.RemoveFromPeg();
        ResetSnowball(character);
        if (character is Starbrave starbrave)
        {
            // At −1 the shield is thrown, but only if there is one to throw; without it OnShield
            // is used on both turns.
            if (shieldTtrickAlternator == 1 || !starbrave.IsHoldingShield)
            {
                starbrave.OnShield();
            }
            else
            {
                starbrave.ThrowShield();
            }

            shieldTtrickAlternator *= -1;
        }
        else if (Rng.Range(0, 2) == 0 && Time.Now - timeOfLastCrash > SecondsBetweenCrashes && activityCharacters.Count > 2)
        {
            // Noted at the start of the crash, so slides in the next 5 seconds take the tunnel.
            timeOfLastCrash = Time.Now;
            StartRoutine(BumSlideDownTheHillJumpAndCrashCoroutine(character));
            return;
        }

        StartRoutine(BumSlideDownTheHillThroughTunnelCoroutine(character));
    }

    /// <summary>Ways are a little shorter than the hill is round.</summary>
    private static Vector3 AboveSnow(Vector3 place) => place with { Y = MathF.Max(place.Y, SnowPlan.HeightAt(place.X, place.Z) + 0.05f) };

    private IEnumerator BumSlideDownTheHillThroughTunnelCoroutine(Character slidingCharacter)
    {
        Order order = slidingCharacter.BeginFlight();
        yield return HopOntoSlide(slidingCharacter, order, slideAndTunnelSpline);
        // Asked after the hop, so what counts is whether the shield is held by then.
        bool isOnShield = slidingCharacter is Starbrave { IsHoldingShield: true };
        // Two whole turns to one side or the other over the full way, and none without a shield.
        float turns = isOnShield ? (Rng.Range(0, 2) == 0 ? -2 : 2) : 0;
        float topSpeed = isOnShield ? 8 : SlideTopSpeed;
        float speed = 1;
        if (order.IsCurrent)
        {
            slidingCharacter.Animator.SetTrigger("Laugh");
            Transform.PlaySound("sfx_Zbv_snow_skidding_02");
        }

        // If the order was lost during the hop, this loop is passed over and the clean-up below
        // still runs.
        for (float distance = SlideFrom; distance < slideAndTunnelSpline.length && order.IsCurrent; distance += speed * Time.Delta)
        {
            Ray way = slideAndTunnelSpline.GetRay(distance);
            speed = way.Direction.Y < -0.02f
                ? MathF.Min(speed + SlideAcceleration * Time.Delta, topSpeed) : MathF.Max(speed - 5 * Time.Delta, SlowestSlide);
            // The spin follows distance, not time: with 2 turns, half the way gives 360 degrees,
            // and the end faces forward again.
            Quaternion turn = Rotations.Look(way.Direction) * Rotations.About(Vector3.UnitY, turns * 360 * distance / slideAndTunnelSpline.length);
            // Ride places the character first, because the two calls after it measure from its new
            // position.
            Ride(slidingCharacter, way.Origin, turn);
            TakeSledAlong(slidingCharacter);
            BounceAside(slidingCharacter, slidingCharacter.Transform.Position, way.Direction);
            yield return null;
        }

        // Stands before the check of the order, since pose, shield and input have to be put right
        // after a broken-off slide as well.
        StopRiding(slidingCharacter);
        (slidingCharacter as Starbrave)?.HideShield();
        slidingCharacter.InputHandler.Enabled = true;
        if (!order.IsCurrent)
        {
            slidingCharacter.EndFlight(order);
            yield break;
        }

        slidingCharacter.StandAt(slidingCharacter.Transform.Position with { Y = 0 });
        slidingCharacter.Celebrate();
        slidingCharacter.DoAfter(1.5f, () => GoOn(slidingCharacter));
    }

    /// <summary>
    /// Carries the character in an arc from where it is to the start of the slide. It switches
    /// input off and leaves it off, so the calling coroutine has to switch it on again.
    /// </summary>
    private IEnumerator HopOntoSlide(Character character, Order order, BezierSpline slide)
    {
        character.ResetIdleTimeOut();
        character.Animator.SetTrigger("JumpInstantly");
        character.InputHandler.Enabled = false;
        Ray start = slide.GetRay(SlideFrom);
        var arc = new JumpCurve(character.Transform.Position, start.Origin, 0.33f);
        float duration = arc.CalculateTotalJumpDuration(20);
        (Quaternion from, Quaternion to) = (character.Transform.Rotation, Rotations.Look(start.Direction));
        for (float elapsed = 0; elapsed < duration && order.IsCurrent; elapsed += Time.Delta)
        {
            float share = elapsed / duration;
            character.IsInAir = true;
            character.Transform.SetPositionAndRotation(arc.Evaluate(share), Quaternion.Slerp(from, to, share));
            // Sits down for the last third of the hop, in time for the slide.
            character.Animator.SetBool("isSitting", share > 0.67f);
            yield return null;
        }
    }

    /// <summary>
    /// Writes the whole pose again on each frame, and lifts the place out of the snow where the
    /// spline runs beneath it.
    /// </summary>
    private static void Ride(Character character, Vector3 place, Quaternion turn)
    {
        character.IsInAir = true;
        character.Animator.SetBool("isSitting", true);
        character.Animator.SetBool("isHoldingItem", true);
        character.ResetIdleTimeOut();
        character.Transform.SetPositionAndRotation(AboveSnow(place), turn);
    }

    private static void StopRiding(Character character)
    {
        character.Animator.SetBool("isSitting", false);
        // Ride sets this for the pose even with empty hands, so here it goes back to what the
        // hands really hold.
        character.Animator.SetBool("isHoldingItem", character.ItemHoldPeg.AttachedObject.Exists());
    }

    /// <summary>Mind your toes!</summary>
    private void BounceAside(Character? slider, Vector3 nose, Vector3 way)
    {
        // In a group of two nobody is ever pushed out of the way.
        if (activityCharacters.Count <= 2)
        {
            return;
        }

        Vector3 ahead = (way with { Y = 0 }).Normalized();
        foreach (Character other in activityCharacters)
        {
            Vector3 away = other.Transform.Position - nose;
            // Only those in front count. A dot product of 0 or less means the slider is level with
            // them or past them, and then they are left alone.
            if (other != slider && IsFree(other) && away.Length() < InTheWay && Vector3.Dot(away, ahead) > 0)
            {
                // One unit along the way and one toward −Z, moved to walkable ground if some is
                // found.
                Vector3 aside = other.Transform.Position + ahead - Vector3.UnitZ;
                other.BounceBack(Stage.Get<NavigationWorld>().TryFindNearest(aside, 10, out Vector3 ground) ? ground : aside, other.Celebrate);
            }
        }
    }

    /// <summary>Grown-ups slap hands with somebody. Whoever has the sled wants to go again.</summary>
    private void GoOn(Character character)
    {
        // Anybody with an item goes to the queue, but only a kid climbs again from there by
        // itself. A grown-up waits, and SendNextUp prefers whoever holds the sled.
        if (character.ItemHoldPeg.AttachedObject.Exists())
        {
            character.GoToDestination(queueWithSledFloormark!.Position, () =>
            {
                if (character is Kid)
                {
                    GoToHillAndClimbUp(character);
                }
            });
        }
        else if (character is WinterHero && TryGetClosestCharacter(character.Transform.Position, out Character? friend, character) && friend.IsIdle())
        {
            character.GoAndHiFiveOtherBrickling(friend, () =>
            {
                character.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
                character.TurnTo(Eye);
            });
        }
        else
        {
            character.GoToDestination(GetNextFloormarkPosition(), () => character.TurnTo(Eye));
        }
    }

    private IEnumerator BumSlideDownTheHillJumpAndCrashCoroutine(Character character)
    {
        Order order = character.BeginFlight();
        yield return HopOntoSlide(character, order, slideAndJumpSpline);
        if (order.IsCurrent)
        {
            character.Animator.SetTrigger("Laugh");
            Transform.PlaySound("sfx_Zbv_snow_skidding_01");
        }

        float speed = 1;
        for (float distance = SlideFrom; distance < slideAndJumpSpline.length && order.IsCurrent; distance += speed * Time.Delta)
        {
            // No top speed and no braking here, unlike in the tunnel: from 1, half a second of
            // sliding gives 11, which carries into the jump.
            speed += SlideAcceleration * Time.Delta;
            Ray way = slideAndJumpSpline.GetRay(distance);
            Ride(character, way.Origin, Rotations.Look(way.Direction));
            yield return null;
        }

        StopRiding(character);
        Transform snow = stuckInSnowPeg!;
        yield return FlipOver(character, order, snow);
        if (order.IsCurrent)
        {
            // FlipOver stops just short of its full share, so the last bit is set exactly here.
            character.Transform.SetPositionAndRotation(snow.Position, snow.Rotation);
            character.Transform.PlaySound("sfx_Zbv_land_in_snow_01");
            character.Transform.PlaySound("sfx_Zbv_snowPuff_01");
            After(0.3f, () => character.Transform.PlaySound(OofOf(character)));
            Vector3 hole = snow.Position with { Y = 0.2f };
            VisualEffects.Instance?.DoSnowHitParticles(hole, Rotations.Look(Vector3.UnitY - Vector3.UnitZ), 10, 2);
            VisualEffects.Instance?.DoDustRingExplosion(hole, Vector3.UnitY, 7, 1);
        }

        character.Animator.SetFloat("fallAnimSpeed", 0);
        // Stuck and motionless at animation speed 0; then the struggle quickens from 1 toward 2,
        // passing 1.5 halfway.
        yield return KickInAir(character, order, SecondsHeadFirst, static _ => 0);
        yield return KickInAir(character, order, SecondsOfStruggle, static share => 1 + share);
        // PullOutOfSnow plans its arc and orders its snow as soon as it is called, not when first
        // stepped, so a lost order must not get that far.
        if (order.IsCurrent)
        {
            yield return PullOutOfSnow(character, order, snow);
        }

        character.Animator.SetBool("isFalling", false);
        character.Animator.SetFloat("fallAnimSpeed", 1);
        character.InputHandler.Enabled = true;
        if (!order.IsCurrent)
        {
            // Broken off while upside down, the character is set upright facing its flattened
            // forward. If that points almost straight up or down, nothing is left to look along,
            // and −Z is taken.
            character.Transform.Rotation =
                Rotations.Look((character.Transform.Forward with { Y = 0 }).LengthSquared() > Vectors.EqualSquared
                    ? character.Transform.Forward with { Y = 0 } : -Vector3.UnitZ);
            character.EndFlight(order);
            yield break;
        }

        character.StandAt(character.Transform.Position);
        character.Land();
        character.DoAfter(1, () => character.Animator.SetTrigger("Shake"));
    }

    /// <summary>
    /// Keeps the falling pose for the given seconds and asks the function for the animation speed,
    /// passing a share that starts at 0 and stays below 1. The function runs once a frame, so it
    /// may move the character too, as PullOutOfSnow does.
    /// </summary>
    private static IEnumerator KickInAir(Character character, Order order, float seconds, Func<float, float> speed)
    {
        for (float elapsed = 0; elapsed < seconds && order.IsCurrent; elapsed += Time.Delta)
        {
            character.IsInAir = true;
            character.Animator.SetBool("isFalling", true);
            character.Animator.SetFloat("fallAnimSpeed", speed(elapsed / seconds));
            character.ResetIdleTimeOut();
            yield return null;
        }
    }

    /// <summary>Turns over in a low arc onto its feet, and the snow flies.</summary>
    private IEnumerator PullOutOfSnow(Character character, Order order, Transform snow)
    {
        (Vector3 from, Quaternion turn) = (character.Transform.Position, character.Transform.Rotation);
        // Flattening leaves only the sideways lean of the body: with Up at (0.6, −0.8, 0) the
        // landing spot lies 1.2 units toward −X, on the ground.
        Vector3 target = (from - LegsAreLong * character.Transform.Up) with { Y = 0 };
        target = Stage.Get<NavigationWorld>().TryFindNearest(target, 5, out Vector3 ground) ? ground : target;
        Vector3 back = (from - target) with { Y = 0 };
        // Faces back to the hole; if the landing spot is right beneath, there is no such direction
        // and −Z serves.
        Quaternion upright = Rotations.Look(back.LengthSquared() < Vectors.EqualSquared ? -Vector3.UnitZ : back);
        var arc = new JumpCurve(from, target, 0.05f);
        float duration = arc.CalculateTotalJumpDuration(30);
        After(0.07f, () => VisualEffects.Instance?.DoSnowHitParticles(snow.Position + new Vector3(-0.4f, 0.4f, 0),
            Rotations.Look(-Vector3.UnitZ - snow.Up), 15, 2));
        // Moves the character inside the speed function. Turning upright starts fast and eases
        // out, while the legs start still: halfway the turn is at 0.75 and the animation speed at
        // 0.5.
        return KickInAir(character, order, duration, share =>
        {
            character.Transform.SetPositionAndRotation(arc.Evaluate(share), Quaternion.Slerp(turn, upright, Easing.Quadratic.Out(share)));
            return 2 * Easing.Quadratic.In(share);
        });
    }

    private IEnumerator FlipOver(Character character, Order order, Transform snow)
    {
        (Vector3 from, Quaternion turn) = (character.Transform.Position, character.Transform.Rotation);
        var arc = new JumpCurve(from, snow.Position, 1.3f);
        float duration = arc.CalculateTotalJumpDuration(20);
        character.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
        // Starts one frame in, so the character moves at once instead of resting a frame at the
        // end of the slide.
        for (float elapsed = Time.Delta; elapsed < duration && order.IsCurrent; elapsed += Time.Delta)
        {
            float share = elapsed / duration;
            character.IsInAir = true;
            character.Animator.SetBool("isFalling", true);
            character.Animator.SetFloat("fallAnimSpeed", 2);
            // Two whole somersaults on top of the blend: at half the way −360 degrees, at the end
            // −720, which leaves just the snow peg's rotation.
            character.Transform.SetPositionAndRotation(arc.Evaluate(share),
                Quaternion.Slerp(turn, snow.Rotation, share) * Rotations.About(Vector3.UnitX, -720 * share));
            yield return null;
        }
    }
}
