/*
 * Moves the boulder frame by frame in coroutines: falls onto pegs or the floor, hops, rolls and a
 * wobble that asks for a touch. They share coroutineID: a movement takes a new number when it
 * begins and goes on only while that number stands, so the newest one owns the position. Landing
 * on a seat leads to DroppedOnSeesawPeg, which propels the seesaw and starts a roll; landing on
 * the floor starts a roll too. Velocity is kept up along the way, because it decides how hard the
 * seesaw is hit.
 */
using System.Collections;
using quillory.prototyping;
using Easing = quillory.Easing;
using JumpCurve = quillory.JumpCurve;

namespace Bravonauts.Places.Street;

/// <content>Its falls, hops and rolls. Each ends as soon as another begins, or a finger has it.</content>
internal sealed partial class Boulder
{
    private const string PromptSound = "sfx_Zbv_bulka_prompt_01";

    /// <summary>Of hops; falls have that of the corner.</summary>
    private const float JumpGravity = 40;

    /// <summary>Where it rolls to when it is called: in front of the seesaw.</summary>
    private const float RestingDepth = -2;

    /// <summary>So far from the corner's middle the child still finds it.</summary>
    private const float MostAside = 5.5f;
    private const float GroundReach = 5;

    private const float BounceOfFall = 0.2f;
    /// <summary>
    /// Caps the fall that counts, not the bounce itself: a fall of 0.5 bounces 0.1 high, and from
    /// 0.75 upwards it stays at 0.15.
    /// </summary>
    private const float HighestBounce = 0.75f;
    private const float RollOffSeat = 1.5f;
    private const float SecondsOnSeat = 0.2f;
    private const float SecondsToGround = 0.25f;
    private const float SeatReach = 0.5f;
    private const float HeightOfPrompt = 0.5f;

    /// <summary>How it bounces while it rolls, over times from 0 to 1.</summary>
    public Curve rollOffBounceCurve = Curve.Through((0, 0), (0.16f, 1), (0.34f, 0), (0.46f, 0.4f), (0.6f, 0), (0.68f, 0.12f), (0.78f, 0), (1, 0));

    public Curve promptAnimCurve = Curve.Through((0, 0), (0.15f, 1), (0.3f, 0), (0.42f, 0.5f), (0.55f, 0), (0.64f, 0.18f), (0.75f, 0), (1, 0));

    [Inject("main")]
    private readonly Camera mainCam = null!;

    /// <summary>
    /// The number of the newest movement. BeginDrag raises it too, which stops whatever is running
    /// without starting anything else.
    /// </summary>
    private int coroutineID;

    /// <param name="jumpMultiplier">A higher hop hits the seat harder.</param>
    public void JumpOnPeg(SnapPeg targetPeg, float jumpMultiplier)
    {
        Stage.Get<SoundSystem>().Fire("SmallSwish", Transform);
        StartRoutine(JumpOnPegCoroutine(targetPeg, jumpMultiplier));
    }

    public void DropOnFloor() => StartRoutine(DropOnFloorCoroutine());

    public void DroppedOnSeesawPeg(SnapPeg peg, Vector3 velocity)
    {
        float side = peg.Transform.Position.X >= Seesaw.Transform.Position.X ? 1 : -1;
        // Worked back from the speed, so falls and hops can both come through here without passing
        // on where they began.
        float dropHeight = Utils.CalculateUpwardDistanceTravelled(MathF.Abs(velocity.Y), Corner.Gravity);
        Seesaw.Propel(side, MathF.Abs(velocity.Y * propelMultiplier), dropHeight);

        // Where the seesaw stands far aside, it would roll out of the picture.
        bool hasRoom = side * Seesaw.GetNormalizedDragExtendPosFromCenter() <= 0.7f;
        // On the right seat, with the seesaw at 0.8, there is no room and it only rolls forward;
        // on the left seat -0.8 passes and it rolls aside as well.
        StartRoutine(RollOffCoroutine(new Vector3(hasRoom ? side * RollOffSeat : 0, BounceAfter(dropHeight), -1)));
        Stage.Get<SoundSystem>().Fire("Spring_02", Transform);
    }

    private static float BounceAfter(float fall) => BounceOfFall * Math.Clamp(fall, 0, HighestBounce);

    /// <summary>Seconds; none from below.</summary>
    private static float FallTime(float height) => Utils.CalculateFallDuration(MathF.Max(height, 0), Corner.Gravity);

    private IEnumerator DropOnPegCoroutine(SnapPeg peg, Action<Vector3>? callback)
    {
        // Claims the peg for the time of the fall, so that it counts as taken before the boulder
        // is really attached.
        int id = ++coroutineID;
        (peg.AttachedObject, connectivityAgent.AttachedPeg) = (SceneObject, peg);
        Vector3 start = Transform.Position;
        float duration = FallTime(start.Y - peg.AttachParent.Position.Y);
        // Puts the snapping point at the underside, so that the boulder rests on top of the peg.
        // BeginDrag restores the old place.
        snapHoleTransform!.LocalPosition = new Vector3(0, -radius, 0);
        for (float seconds = Time.Delta; seconds < duration && id == coroutineID; seconds += Time.Delta)
        {
            // Asked anew in every frame, because the seat can move during the fall.
            connectivityAgent.EvaluateAttachedPositionAndRotation(peg, out Vector3 seat, out _);
            Transform.Position = Fall(start, seat, seconds / duration);
            Velocity = -Vector3.UnitY * (Corner.Gravity * seconds);
            yield return null;
        }

        // Needed in both cases: an interrupted fall must free the peg, and a finished one gives up
        // its claim before it attaches properly.
        GiveBack(peg);
        if (id == coroutineID)
        {
            // The last frame of the loop falls short of the full time, so the landing speed is
            // taken from the whole duration.
            Velocity = -Vector3.UnitY * (Corner.Gravity * duration);
            Vector3 velocity = Velocity;
            connectivityAgent.AttachToPeg(peg);
            callback?.Invoke(velocity);
        }
    }

    /// <summary>It was only on its way there.</summary>
    private void GiveBack(SnapPeg peg)
    {
        // Clears only its own claim: a peg that holds something else, or one the boulder has
        // already clicked onto, stays as it is.
        if (peg.AttachedObject == SceneObject && !connectivityAgent.HasClicked)
        {
            peg.AttachedObject = null;
        }

        if (connectivityAgent.AttachedPeg == peg && !connectivityAgent.HasClicked)
        {
            connectivityAgent.AttachedPeg = null;
        }
    }

    private IEnumerator JumpOnPegCoroutine(SnapPeg peg, float jumpMultiplier)
    {
        int id = ++coroutineID;
        var arc = new JumpCurve(Transform.Position, peg.Transform.Position + Vector3.UnitY * radius, jumpMultiplier);
        float duration = arc.CalculateTotalJumpDuration(JumpGravity);
        // The speed at landing, set for the whole hop, with half the time counted as falling: a
        // hop of 0.5 seconds gives 40 * 0.5 * 0.5 = 10 downwards.
        Velocity = -Vector3.UnitY * (JumpGravity * duration * 0.5f);
        for (float seconds = 0; seconds < duration && id == coroutineID; seconds += Time.Delta)
        {
            Transform.Position = arc.Evaluate(seconds / duration);
            yield return null;
        }

        if (id != coroutineID)
        {
            yield break;
        }

        // The arc was fixed at the start, so the seat may have moved away or been taken since.
        // Then the boulder drops to the floor instead.
        Vector3 aside = (peg.Transform.Position - Transform.Position) with { Y = 0 };
        if (aside.Length() < SeatReach && peg.IsFreeFor(SceneObject))
        {
            Vector3 velocity = Velocity;
            connectivityAgent.AttachToPeg(peg);
            DroppedOnSeesawPeg(peg, velocity);
        }
        else
        {
            DropOnFloor();
        }
    }

    private IEnumerator DropOnFloorCoroutine()
    {
        int id = ++coroutineID;
        Vector3 start = Transform.Position;
        Vector3 target = FindFloor();
        float duration = FallTime(start.Y - radius);
        for (float seconds = Time.Delta; seconds < duration && id == coroutineID; seconds += Time.Delta)
        {
            Transform.Position = Fall(start, target, seconds / duration);
            Velocity = -Vector3.UnitY * (Corner.Gravity * seconds);
            yield return null;
        }

        if (id == coroutineID)
        {
            Transform.Position = target;
            Transform.PlaySound("sfx_land_heavy");
            // A quarter of the way back to the middle: landing 4 to the right of it rolls 1 to the
            // left.
            float home = (activityCenterRef!.Position.X - target.X) * 0.25f;
            StartRoutine(RollOffCoroutine(new Vector3(home, BounceAfter(start.Y - radius), -1)));
        }
    }

    /// <summary>Below it, but in front of everything and near the corner's middle.</summary>
    private Vector3 FindFloor()
    {
        float middle = activityCenterRef!.Position.X;
        float x = Math.Clamp(Transform.Position.X, middle - MostAside, middle + MostAside);
        var floor = new Vector3(x, radius, connectivityAgent.dragPlanePoint.Z);
        // Only the place on the ground is taken over; the height stays at the radius, so that the
        // boulder lies on the floor and not in it.
        return Stage.Get<NavigationWorld>().TryFindNearest(floor, GroundReach, out Vector3 ground) ? ground with { Y = radius } : floor;
    }

    /// <param name="way">How far, and in its height how high it bounces.</param>
    private IEnumerator RollOffCoroutine(Vector3 way)
    {
        int id = ++coroutineID;
        yield return null;
        if (id != coroutineID)
        {
            yield break;
        }

        // Read only after the frame's wait, so the roll starts from where the boulder is by then.
        Vector3 velocity = Velocity;
        Vector3 start = Transform.Position;
        // However far it should roll, it stops a radius short of the street's front.
        Vector3 end = new(start.X + way.X, radius, MathF.Max(start.Z + way.Z, StreetPlan.Front + radius));
        Vector3 axis = new Vector3(way.Z, 0, -way.X).Normalized();
        navMeshObstacle.Enabled = true;
        // The roll lasts one second, so the seconds also serve as the share from 0 to 1 for easing
        // and curve.
        for (float seconds = 0; seconds < 1 && id == coroutineID; seconds += Time.Delta)
        {
            // Stays attached to the seat for a moment before it lets go; after a fall to the floor
            // there is no peg to leave.
            if (seconds > SecondsOnSeat && connectivityAgent.AttachedPeg.Exists())
            {
                connectivityAgent.RemoveFromPeg();
            }

            Vector3 before = Transform.Position;
            Vector3 along = Vector3.Lerp(start, end, Easing.Quadratic.Out(seconds));
            // Sinks from the starting height to the floor within SecondsToGround, ever faster:
            // after half that time three quarters of the height are left.
            float height = radius + (start.Y - radius) * MathF.Max(0, 1 - seconds * seconds / (SecondsToGround * SecondsToGround));
            Transform.Position = along with { Y = height + rollOffBounceCurve.Evaluate(seconds) * way.Y };
            // Only the way along the ground turns the rock, not the bounce. One radius of way is
            // one radian, about 57 degrees.
            Spin(axis, ((Transform.Position - before) with { Y = 0 }).Length());
            Velocity = Vector3.Lerp(velocity, Vector3.Zero, seconds);
            yield return null;
        }

        // If another movement has taken over, Velocity is no longer this one's to clear. At zero,
        // PromptWobble may ask for a touch again.
        if (id == coroutineID)
        {
            Velocity = Vector3.Zero;
        }
    }

    private void Spin(Vector3 axis, float way) =>
        rock!.Rotation = Rotations.About(axis, float.RadiansToDegrees(way / radius)) * rock.Rotation;

    /// <summary>
    /// Even sideways but speeding up downwards: at half the time it is halfway across and a quarter
    /// of the way down.
    /// </summary>
    private static Vector3 Fall(Vector3 from, Vector3 to, float share) =>
        Vector3.Lerp(from, to, share) with { Y = Scalars.Lerp(from.Y, to.Y, Easing.Quadratic.In(share)) };

    private IEnumerator PromptAnimationCoroutine()
    {
        // Takes the current number without raising it, so the wobble ends no other movement, but
        // any that begins ends the wobble.
        int id = coroutineID;
        Vector3 start = Transform.Position;
        Stage.Get<SoundSystem>().FindGroup(PromptSound)?.Stop();
        Transform.PlaySound(PromptSound);
        Corner.Starbrave.LookingController.SetTemporaryObjectOfInterest(Transform, SecondsOfLook);
        for (float seconds = 0; seconds < 1 && id == coroutineID; seconds += Time.Delta)
        {
            Transform.Position = start + Vector3.UnitY * (promptAnimCurve.Evaluate(seconds) * HeightOfPrompt);
            yield return null;
        }

        if (id == coroutineID)
        {
            // The loop stops just short of the curve's end, so the exact place is restored, unless
            // something else moves the boulder by now.
            Transform.Position = start;
        }
    }
}
