/*
 * Moves a present between floor, hands and sleigh, and makes sure that one movement at a time has
 * its say. Every take-off, grip or attachment goes through TakeOff, which raises a counter; a
 * coroutine keeps the number it got and gives up once the counter has moved on. The public jump
 * methods start these coroutines, and Fly does the frame-by-frame motion for bounces and floor
 * jumps. A present that leaves a holding peg and is not taken up by the next frame falls to the
 * floor.
 */
using System.Collections;
using quillory;
using quillory.prototyping_V2;
using Utils = quillory.prototyping_V2.Utils;

namespace Bravonauts.Places.WinterFun;

/// <summary>A present on its way from the elves to the sleigh: on the floor, in somebody's hands, in the air, or loaded.</summary>
internal sealed class Present : Component
{
    private const float JumpGravity = 30;
    private const float GroundReach = 5;

    /// <summary>So many seconds Santa struggles with it.</summary>
    public float Weight = 1;

    /// <summary>In layers of the sleigh's load.</summary>
    public float Height = 1;

    /// <summary>
    /// Enabled only once the present has landed on the floor; TakeOff disables it, so that nobody
    /// walks round a place the present has left.
    /// </summary>
    private NavObstacle navMeshObstacle = null!;
    /// <summary>
    /// Number of the latest movement. A coroutine whose own number differs has been overtaken and
    /// must change nothing more.
    /// </summary>
    private int jumps;

    /// <summary>Others prefer nearer ones: somebody is on the way to this one.</summary>
    public float DistancePenalty { get; set; }

    public ConnectivityAgent ConnectivityAgent { get; private set; } = null!;

    public InputHandler InputHandler { get; private set; } = null!;

    public bool IsInAir { get; set; }

    /// <summary>On which it sits, not only on its way there.</summary>
    public SnapPeg? Peg => ConnectivityAgent.HasClicked ? ConnectivityAgent.AttachedPeg.OrNull() : null;

    public bool IsHeld => Peg is { IsHoldPeg: true };

    /// <summary>
    /// A present in flight is not loose, even without a peg or a finger on it. Code that ends a
    /// flight therefore clears IsInAir before it asks.
    /// </summary>
    public bool IsLoose() => !InputHandler.IsDragged && !ConnectivityAgent.AttachedPeg.Exists() && !IsInAir;

    public void JumpOnPeg(SnapPeg targetPeg, float jumpHeightMultiplier = 1) => StartRoutine(JumpOnPegCoroutine(targetPeg, jumpHeightMultiplier));

    /// <summary>
    /// The callback runs only after the present has come down on the floor. If it is caught on the
    /// way, the callback is dropped.
    /// </summary>
    public void BounceOffLoadingArea(SleighLoadingArea sleighLoadingArea, Action? callback = null) =>
        StartRoutine(BounceOffLoadingAreaCoroutine(sleighLoadingArea, callback));

    public void JumpToFloorPosition(Vector3 targetFloorPositon, Quaternion targetRotation, Action? callback = null, float jumpMultiplier = 1) =>
        StartRoutine(JumpToFloorPositionCoroutine(targetFloorPositon, targetRotation, callback, jumpMultiplier));

    public IEnumerator JumpOnPegCoroutine(SnapPeg targetPeg, float jumpHeightMultiplier)
    {
        int jump = TakeOff();
        Transform.PlaySound("sfx_Zbv_whoosh_swish_small_06");
        yield return ConnectivityAgent.HopOnPeg(targetPeg, jumpHeightMultiplier, JumpGravity);
        // Attaching to a peg calls TakeOff through the listener in OnWake, so a hop that has
        // attached is already outdated here and has IsInAir cleared.
        if (jump != jumps)
        {
            yield break;
        }

        IsInAir = false;
        if (IsLoose())
        {
            // Somebody else was faster.
            FallDown();
        }
    }

    public IEnumerator BounceOffLoadingAreaCoroutine(SleighLoadingArea sleighLoadingArea, Action? callback)
    {
        Transform target = Utils.RandomElement(sleighLoadingArea.BounceOffRefs)!;
        int jump = TakeOff();
        yield return Fly(jump, target.Position, target.Rotation, 0.5f);
        // The fall starts from where the flight ended and takes a number of its own, which
        // outdates this one. The callback is handed on to that fall.
        if (jump == jumps && CanLand)
        {
            sleighLoadingArea.SleighBodyAnimator.SetTrigger("PunchLeft");
            JumpToFloorPosition(Transform.Position with { Y = 0 }, Upright, callback, 0.5f);
            Transform.PlaySound("sfx_Zbv_brick_drop_01");
        }
    }

    public IEnumerator JumpToFloorPositionCoroutine(Vector3 targetFloorPositon, Quaternion targetRotation, Action? callback, float jumpMultiplier)
    {
        // Prefers walkable ground within 5 units, so that somebody can get to the present; without
        // any it lands at the place asked for.
        Vector3 target = Stage.Get<NavigationWorld>().TryFindNearest(targetFloorPositon, GroundReach, out Vector3 ground)
            ? ground : targetFloorPositon;
        target.Y = 0;
        int jump = TakeOff();
        yield return Fly(jump, target, targetRotation, jumpMultiplier);
        if (jump != jumps || !CanLand)
        {
            yield break;
        }

        IsInAir = false;
        // Fly stops just before its end, so the exact place and turn are set here.
        Transform.SetPositionAndRotation(target, targetRotation);
        VisualEffects.Instance?.DoSnowHitParticles(target - 0.5f * Vector3.UnitZ, Rotations.Look(-Vector3.UnitZ), 20, 2);
        Transform.PlaySound("sfx_Zbv_snowball_hit_impact_01");
        navMeshObstacle.Enabled = true;
        callback?.Invoke();
    }

    /// <summary>The turn that sets it upright without turning it round.</summary>
    public Quaternion GetAlignedRotationByYAxis(Vector3 worldAxis)
    {
        // The cross product is the axis of the shortest turn. An up direction lying along X gives
        // the axis Z and a turn of 90 degrees. Parallel directions give almost no length, which
        // cannot be normalized, so the turn is then kept.
        Vector3 axis = Vector3.Cross(Transform.Up, worldAxis);
        return axis.LengthSquared() < Vectors.EqualSquared
            ? Transform.Rotation
            : Quaternion.Normalize(Rotations.About(axis.Normalized(), Vectors.Angle(Transform.Up, worldAxis)) * Transform.Rotation);
    }

    protected override void OnWake()
    {
        (ConnectivityAgent, InputHandler, navMeshObstacle) = (Get<ConnectivityAgent>()!, Get<InputHandler>()!, Get<NavObstacle>()!);
        navMeshObstacle.Enabled = false;
        InputHandler.onDragBegin.Listen(_ => TakeOff(isFlying: false));
        ConnectivityAgent.onAttachedToPeg.Listen(_ =>
        {
            TakeOff(isFlying: false);
            DistancePenalty = 0;
        });
        ConnectivityAgent.onRemovedFromPeg.Listen(HandleRemovedFromPeg);
    }

    private Quaternion Upright => GetAlignedRotationByYAxis(Vector3.UnitY);

    /// <summary>Nobody has caught it in mid-air.</summary>
    private bool CanLand => !InputHandler.IsDragged && !ConnectivityAgent.AttachedPeg.Exists();

    private void HandleRemovedFromPeg(SnapPeg peg)
    {
        if (peg.IsHoldPeg)
        {
            // Whoever took it off the peg may throw it or attach it elsewhere in the same frame.
            // Santa does so when he loads: he releases first and then calls JumpOnPeg, and by the
            // next frame IsInAir is set.
            StartRoutine(Utils.DoNextFrame(() =>
            {
                if (IsLoose())
                {
                    FallDown();
                }
            }));
        }
    }

    private void FallDown() => JumpToFloorPosition(Transform.Position with { Y = 0 }, Upright, jumpMultiplier: 0.1f);

    /// <summary>Whatever moved it before lets go.</summary>
    private int TakeOff(bool isFlying = true)
    {
        IsInAir = isFlying;
        navMeshObstacle.Enabled = false;
        return ++jumps;
    }

    private IEnumerator Fly(int jump, Vector3 target, Quaternion targetRotation, float heightMultiplier)
    {
        var arc = new JumpCurve(Transform.Position, target, heightMultiplier);
        float duration = arc.CalculateTotalJumpDuration(JumpGravity);
        Quaternion from = Transform.Rotation;
        // Starts at one frame's time so that the first pass already moves it. It ends quietly when
        // overtaken or caught, so callers must check the number and CanLand afterwards.
        for (float elapsed = Time.Delta; elapsed < duration && jump == jumps && CanLand; elapsed += Time.Delta)
        {
            float share = elapsed / duration;
            Transform.SetPositionAndRotation(arc.Evaluate(share), Quaternion.Slerp(from, targetRotation, Easing.Quadratic.Out(share)));
            yield return null;
        }
    }
}
