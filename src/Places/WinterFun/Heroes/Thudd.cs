/*
 * Moves a hero by leaps instead of long walks. WinterHero.GoToDestination asks TravelsInStyle,
 * which hands a far goal to SuperJumpToDestination; the routine behind it crouches, stretches,
 * flies along a JumpCurve and ends in LandHeavily. Fall brings him straight down from a height and
 * ends in the same landing. Both flights hold the Order they got from BeginFlight and check
 * IsCurrent on the way, so a newer order cuts them short. While he crouches, leapGoal and
 * afterLeap may still be replaced; once he takes off, the leap keeps its own copies.
 */
using System.Collections;
using quillory;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Doesn't walk far: he leaps. Wherever he comes down, the snow flies.</summary>
internal sealed class Thudd : WinterHero
{
    private const float SecondsOfCrouch = 0.25f;
    private const float SecondsOfStretch = 0.1f;
    private const float SecondsToCatchBreath = 0.5f;
    private const float HighUp = 0.5f;
    private const float LeapGravity = 40;
    private const float FallAcceleration = 50;
    private const float FastestFall = 50;

    private static readonly AnimatorName IsReady = "isSuperJumpReadyPose";
    private static readonly AnimatorName IsLeaping = "isInSuperJumpFlightPose";

    public float minJumpingDistance = 3;

    private Vector3 leapGoal;
    private Action? afterLeap;
    private Order crouch;
    private bool isCrouching;

    /// <summary>The one of the running stage.</summary>
    public static Thudd? Instance => OneOfAKind<Thudd>.Instance;

    protected override IReadOnlyList<string> Songs { get; } = ["vo_Zbv_thudd_busy"];

    /// <summary>
    /// Replaces the base rule, which asks for something in his hands. A leap still has no song,
    /// because GoToDestination returns before SingOnTheWay when TravelsInStyle says true.
    /// </summary>
    protected override bool IsInMoodToSing => true;

    /// <summary>
    /// Both halves are needed: a newer order makes the crouch stale at once, while isCrouching
    /// stays true until the routine wakes and clears it.
    /// </summary>
    private bool IsAboutToLeap => isCrouching && crouch.IsCurrent;

    public override bool IsIdle() => !IsAboutToLeap && base.IsIdle();

    public override void NegativeReaction()
    {
        base.NegativeReaction();
        DoVO("vo_Zbv_thudd_frustrated");
    }

    public override void ValorixAt(Vector3 point)
    {
        base.ValorixAt(point);
        DoVO("vo_Zbv_thudd_impressed");
    }

    public override void Fall(Vector3 landingPoint)
    {
        Order order = BeginFlight();
        // X and Z jump to the landing point at once and the height stays, so the routine has just
        // Y to bring down.
        Transform.Position = landingPoint with { Y = Transform.Position.Y };
        StartRoutine(ThuddFallCoroutine(order, landingPoint));
    }

    /// <summary>However near it is.</summary>
    public void SuperJumpToDestination(Vector3 destination, Action? callback = null)
    {
        (leapGoal, afterLeap) = (destination, callback);

        // A finger that wanders over the ground only moves the goal: else he would crouch for ever.
        if (!IsAboutToLeap)
        {
            StartRoutine(SuperJumpToDestinationCoroutine());
        }
    }

    /// <summary>The whole place feels it.</summary>
    public void HandleSuperJumpLandImpact()
    {
        VisualEffects.Instance?.ShakeCamera(0.2f, 1);
        VisualEffects.Instance?.DoDustRingExplosion(Transform.Position, Vector3.UnitY, 8, 1);
        Transform.PlaySound("sfx_Zbv_land_in_snow_01");
    }

    protected override bool TravelsInStyle(Vector3 destination, Action? callback, float minRunningDistance)
    {
        Vector3 goal = FindGround(destination, ReachFromSnow) ?? destination;
        float distance = Vector3.Distance(Transform.Position, goal);
        // The larger of the two distances decides. With GoToDestination's default of 5, a goal 4
        // away is walked although minJumpingDistance is 3, and one 6 away is leapt to unless he
        // holds something.
        if (distance <= minRunningDistance || distance <= minJumpingDistance || ItemHoldPeg.AttachedObject.Exists())
        {
            return false;
        }

        SuperJumpToDestination(goal, callback);
        return true;
    }

    protected override void OnWake()
    {
        base.OnWake();
        OneOfAKind<Thudd>.Set(this);
    }

    protected override void OnDestroy() => OneOfAKind<Thudd>.Clear(this);

    private IEnumerator SuperJumpToDestinationCoroutine()
    {
        Order order = crouch = BeginFlight();
        if (IsOnPeg)
        {
            ConnectivityAgent.RemoveFromPeg();
        }

        isCrouching = true;
        ResetIdleTimeOut();
        for (float elapsed = 0; elapsed < SecondsOfCrouch && order.IsCurrent; elapsed += Time.Delta)
        {
            // Aims at leapGoal afresh in each frame, since a later call may have moved it.
            Transform.Rotation = Facing(leapGoal);
            Animator.SetBool(IsReady, true);
            yield return null;
        }

        Animator.SetBool(IsReady, false);
        if (order.IsCurrent)
        {
            Animator.SetBool(IsLeaping, true);
            yield return Wait.Seconds(SecondsOfStretch);
        }

        // A newer crouch may have stored its own order meanwhile; clearing the flag then would
        // stop that one from taking new goals.
        if (crouch == order)
        {
            isCrouching = false;
        }

        if (!order.IsCurrent)
        {
            Animator.SetBool(IsLeaping, false);
            EndFlight(order);
            yield break;
        }

        (Vector3 goal, Action? callback) = (leapGoal, afterLeap);
        // From here on a new call no longer bends this leap: goal and callback were copied after
        // the stretch, and isCrouching is already false, so the call starts a routine of its own.
        var arc = new JumpCurve(Transform.Position, goal);
        float duration = arc.CalculateTotalJumpDuration(LeapGravity);
        VisualEffects.Instance?.DoDustRingExplosion(Transform.Position, Vector3.UnitY, 5, 1);
        Transform.PlaySound("sfx_Zbv_heavy_snow_jump_01");
        Transform.PlaySound("vo_Zbv_thudd_jump");
        ResetIdleTimeOut();
        for (float elapsed = 0; elapsed < duration && order.IsCurrent; elapsed += Time.Delta)
        {
            Transform.Position = arc.Evaluate(elapsed / duration);
            IsInAir = true;
            yield return null;
        }

        // In the loop elapsed / duration stays below 1, so the exact goal comes from the landing
        // and not from the arc. The callback waits for the landing too, and is dropped if a newer
        // order came.
        yield return LandHeavily(order, goal);
        if (order.IsCurrent)
        {
            callback?.Invoke();
        }
    }

    private IEnumerator ThuddFallCoroutine(Order order, Vector3 target)
    {
        float speed = FallAcceleration * Time.Delta;
        DoVO("vo_Zbv_thudd_jump");
        while (Transform.Position.Y > target.Y && order.IsCurrent)
        {
            IsInAir = true;
            Animator.SetBool(IsLeaping, true);
            yield return null;
            // Gains 50 per second up to 50, so top speed comes after about one second. The last
            // step may carry him below the target; LandHeavily then stands him on the target
            // itself.
            speed = MathF.Min(speed + FallAcceleration * Time.Delta, FastestFall);
            Transform.Position -= Vector3.UnitY * (speed * Time.Delta);
        }

        yield return LandHeavily(order, target);
    }

    private IEnumerator LandHeavily(Order order, Vector3 place)
    {
        Animator.SetBool(IsLeaping, false);
        if (!order.IsCurrent)
        {
            EndFlight(order);
            yield break;
        }

        Animator.SetTrigger("SuperJump_Land");
        StandAfterFlight(place);
        HandleSuperJumpLandImpact();
        Transform.PlaySound("vo_Zbv_thudd_landing");

        // Up on a hill others would call him away meanwhile, and he would be left standing there.
        if (place.Y < HighUp)
        {
            yield return Wait.Seconds(SecondsToCatchBreath);
        }
    }
}
