using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Turns the digger and bends its arm so that the bucket hangs where the target is, as near as it can get.</summary>
[RunOrder(LateUpdate = LateOrder.Camera + 1)]
public sealed class DiggerArm : Component
{
    /// <summary>The bucket hangs below the wrist.</summary>
    private const float WristAboveTarget = 0.6f;
    private const float ShortestReach = 1.5f;

    /// <summary>How high the wrist stays over the ground, and in the middle of the hole.</summary>
    private const float OverGround = 1.25f;
    private const float InHole = 0.55f;

    /// <summary>Over the truck, so that the bucket never hides in its tub; beside it the arm comes down again within this distance.</summary>
    private const float OverTruck = 2.75f;
    private const float BesideTruck = 0.9f;

    /// <summary>Half of the truck, seen from above.</summary>
    private static readonly Vector2 HalfTruck = new(0.95f, 2.3f);

    /// <summary>What the arm reaches for.</summary>
    [Required] public Transform? armRigTarget;

    /// <summary>Its local yaw says where the arm points.</summary>
    [Required] public Transform? rootBone;
    [Required] public Transform? boom;
    [Required] public Transform? stick;
    [Required] public Transform? wrist;
    [Required] public Transform? hole;
    [Required] public Transform? truck;
    public float radiusOfHole = 1.2f;

    private readonly Subject<Unit> stopped = new();
    private Tween? move;

    /// <summary>Somebody else wants the arm: whatever it was about to do is off.</summary>
    public Observable<Unit> Stopped => stopped;

    public float Yaw => rootBone!.LocalEulerAngles.Y;

    /// <param name="speed">Units per second.</param>
    public Observable<Unit> MoveTo(Vector3 place, float speed)
    {
        Stop();
        return Run(armRigTarget!.MoveTo(place, speed).SpeedBased().Ease(Ease.Linear));
    }

    /// <summary>Come and play.</summary>
    public Observable<Unit> Wiggle()
    {
        float start = armRigTarget!.Position.X;
        TweenSequence wiggle = new TweenSequence()
            .Append(armRigTarget.MoveXTo(start + 0.35f, 0.2f))
            .Append(armRigTarget.MoveXTo(start - 0.35f, 0.4f))
            .Append(armRigTarget.MoveXTo(start + 0.25f, 0.3f))
            .Append(armRigTarget.MoveXTo(start, 0.1f));
        return Run(wiggle.Ease(Ease.InOutSine));
    }

    public void Stop()
    {
        move?.Kill();
        move = null;
        stopped.OnNext(Unit.Default);
    }

    protected override void OnStart() => Reach();

    /// <summary>After the tweens, so that nothing lags behind.</summary>
    protected override void OnLateUpdate() => Reach();

    private Observable<Unit> Run(Tween tween)
    {
        move?.Kill();
        move = tween;
        var done = new Subject<Unit>();
        tween.OnComplete(() => done.OnNext(Unit.Default)).OnKill(done.OnCompleted);
        return done;
    }

    /// <summary>Two bones that meet in an elbow above them.</summary>
    private void Reach()
    {
        Vector3 goal = rootBone!.Parent!.ToLocalPoint(AboveGround(armRigTarget!.Position + new Vector3(0, WristAboveTarget, 0)));
        float yaw = float.RadiansToDegrees(MathF.Atan2(goal.X, goal.Z));
        rootBone.LocalEulerAngles = new Vector3(0, (yaw + 360) % 360, 0);

        (float upper, float lower) = (DiggerLooks.BoomLength, DiggerLooks.StickLength);
        Vector2 way = new(MathF.Max(goal.XZ().Length() - DiggerLooks.ArmForward, ShortestReach), goal.Y - DiggerLooks.ArmHeight);
        float length = Math.Clamp(way.Length(), MathF.Abs(upper - lower) + 0.2f, upper + lower - 0.02f);
        way *= length / way.Length();
        float slope = MathF.Atan2(way.Y, way.X);
        float atRoot = MathF.Acos((upper * upper + length * length - lower * lower) / (2 * upper * length));
        float atWrist = MathF.Acos((lower * lower + length * length - upper * upper) / (2 * lower * length));
        boom!.LocalEulerAngles = new Vector3(-float.RadiansToDegrees(slope + atRoot), 0, 0);
        stick!.LocalEulerAngles = new Vector3(float.RadiansToDegrees(atRoot + atWrist), 0, 0);
        wrist!.LocalPosition = new Vector3(0, DiggerLooks.ArmHeight + way.Y, DiggerLooks.ArmForward + way.X);
    }

    private Vector3 AboveGround(Vector3 place)
    {
        float share = Math.Clamp(Vector2.Distance(place.XZ(), hole!.Position.XZ()) / radiusOfHole, 0, 1);
        float lowest = float.Lerp(InHole, OverGround, share * share);
        Vector2 beside = Vector2.Max(Vector2.Abs(truck!.ToLocalPoint(place).XZ()) - HalfTruck, Vector2.Zero);
        lowest = MathF.Max(lowest, float.Lerp(OverTruck, InHole, MathF.Min(1, beside.Length() / BesideTruck)));
        return place with { Y = MathF.Max(place.Y, lowest) };
    }
}
