using System.Numerics;

namespace Bravonauts.Behaviours;

/// <summary>
/// How somebody flies: seconds in which it turns to its goal, speed gained or lost in a second, units a second, how near is near enough,
/// and by how many degrees it bends forward at full speed.
/// </summary>
public readonly record struct FlightManner(float Momentum, float Acceleration, float MaxSpeed, float StoppingDistance, float TiltAtFullSpeed);

/// <summary>
/// The flight of somebody who speeds up toward a goal, brakes in time, and leans over when it swerves. It moves nothing itself:
/// in each frame steer, then change the speed, then pose.
/// </summary>
public struct FreeFlight
{
    private const float FacingGoal = 0.999999f;

    /// <summary>The share of its top speed at which it lies flat on the air.</summary>
    private const float ShareOfFullTilt = 0.9f;
    private const float DegreesPerUnitOfSwerve = 30;

    public static readonly Quaternion ToViewer = Rotations.FromEuler(0, 180, 0);

    private Quaternion turn;
    private float turnVelocity;
    private float modeVelocity;
    private float brakeVelocity;
    private float tilt;
    private float tiltVelocity;

    public static FreeFlight AtRest => new() { turn = ToViewer, IsBraking = true };

    /// <summary>Units a second.</summary>
    public float Speed { get; set; }

    public Vector3 Direction { get; private set; }

    public bool IsBraking { get; private set; }

    /// <summary>From upright, 0, to lying on the air, 1.</summary>
    public float Mode { get; private set; }

    /// <summary>How hard it brakes, for the animator.</summary>
    public float Brake { get; private set; }

    /// <param name="way">To the goal.</param>
    /// <param name="atRest">How it turns once it hovers there.</param>
    public void Steer(Vector3 way, Quaternion atRest, in FlightManner manner)
    {
        float distance = way.Length();
        if (distance > manner.StoppingDistance)
        {
            turn = SmoothDamp.Rotation(turn, Rotations.Look(way), ref turnVelocity, manner.Momentum);
        }
        else if (Speed == 0 && MathF.Abs(Quaternion.Dot(turn, atRest)) <= FacingGoal)
        {
            turn = SmoothDamp.Rotation(turn, atRest, ref turnVelocity, 0.5f);
        }

        Direction = Vector3.Transform(Vector3.UnitZ, turn);
        float brakingDistance = Speed * Speed / (2 * manner.Acceleration);
        IsBraking = Vector3.Dot(way, Direction) < 0 || distance < brakingDistance - 0.1f || distance < manner.StoppingDistance;
    }

    /// <summary>Goes faster, or brakes: hardest where it wants to stop.</summary>
    public void ChangeSpeed(Vector3 way, in FlightManner manner)
    {
        float distance = way.Length();
        float change = !IsBraking ? 1 : distance < manner.StoppingDistance ? distance / manner.StoppingDistance - 2 : -1;
        Speed = Math.Clamp(Speed + change * manner.Acceleration * Time.Delta, 0, manner.MaxSpeed);
    }

    /// <param name="isHeld">Whether a finger leads it, and it lies on the air.</param>
    /// <param name="tail">From its place to something that lags behind it.</param>
    /// <returns>How its body is turned.</returns>
    public Quaternion Pose(bool isHeld, Vector3 tail, in FlightManner manner)
    {
        float share = manner.MaxSpeed > 0 ? Speed / manner.MaxSpeed : 0;
        Mode = SmoothDamp.Float(Mode, isHeld ? 1 : 0, ref modeVelocity, 0.2f);
        Brake = SmoothDamp.Float(Brake, IsBraking ? share * 2 : 0, ref brakeVelocity, 0.3f);
        tilt = SmoothDamp.Float(tilt, MathF.Min(1, share / ShareOfFullTilt) * manner.TiltAtFullSpeed, ref tiltVelocity, 0.05f);
        Quaternion headFirst = Rotations.Look(Direction) * Rotations.About(Vector3.UnitX, tilt);
        return Quaternion.Slerp(Balanced(tail), headFirst, Math.Clamp(Mode, 0, 1));
    }

    /// <summary>Upright but for its swerves.</summary>
    private readonly Quaternion Balanced(Vector3 tail)
    {
        Quaternion level = Rotations.Look(Direction with { Y = 0 });
        Vector3 axis = Vector3.Transform(new Vector3(-tail.Z, 0, tail.X), Quaternion.Inverse(level));
        float degrees = MathF.Min(axis.Length() * DegreesPerUnitOfSwerve, 90);
        return degrees < 0.001f ? level : level * Rotations.About(axis.Normalized(), degrees);
    }
}
