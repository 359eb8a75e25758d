using System.Numerics;

namespace Bravonauts.Behaviours;

/// <summary>Where somebody is put elsewhere, or turned, from one frame to the next, what is seen of it comes after in a short glide.</summary>
internal struct CatchingUp
{
    /// <summary>A way in one frame that nobody goes, and one that is too far to come after.</summary>
    private const float ShortestLeap = 0.3f;
    private const float LongestLeap = 10;
    private const float SmallestLeapOfTurn = 25;
    private const float SecondsOfGlide = 0.08f;
    private const float AlmostThere = 0.1f;

    private Vector3 place;
    private Quaternion facing;
    private Vector3 speed;
    private float turnSpeed;

    /// <summary>How far it is still behind.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>Degrees about the upright axis.</summary>
    public float Turn { get; private set; }

    public readonly bool IsOver => Way.Length() < 0.002f && MathF.Abs(Turn) < 0.3f;

    public static CatchingUp From(Transform leader) => new() { place = leader.Position, facing = leader.Rotation };

    /// <summary>Answers the step that the leader has really gone; a leap doesn't count.</summary>
    /// <param name="velocity">With which it came so far.</param>
    /// <param name="isInHand">A finger leads it, which may be as fast as it likes.</param>
    public Vector3 Follow(Transform leader, Vector3 velocity, bool isInHand, float seconds, out bool hasArrived)
    {
        Vector3 step = leader.Position - place;
        place += step;
        if (!isInHand && step.Length() > ShortestLeap + 2 * velocity.Length() * seconds)
        {
            Way -= step.Length() < LongestLeap ? step : Vector3.Zero;
            step = velocity * seconds;
        }

        float turn = AboutUpright(leader.Rotation * Quaternion.Inverse(facing));
        facing = leader.Rotation;
        if (MathF.Abs(turn) > SmallestLeapOfTurn)
        {
            Turn = Rotations.DeltaAngle(0, Turn - turn);
        }

        bool wasAway = Way.Length() > AlmostThere;
        Way = SmoothDamp.Vector(Way, Vector3.Zero, ref speed, SecondsOfGlide);
        Turn = SmoothDamp.Float(Turn, 0, ref turnSpeed, SecondsOfGlide);
        hasArrived = wasAway && Way.Length() <= AlmostThere;
        return step;
    }

    public void ShiftBy(Vector3 way) => place += way;

    public void End()
    {
        Way = Vector3.Zero;
        Turn = 0;
        speed = Vector3.Zero;
        turnSpeed = 0;
    }

    /// <summary>
    /// The share of a turn that goes round to the side. Who loops or dives has none, though his compass heading is the opposite one as
    /// soon as he has passed the vertical.
    /// </summary>
    private static float AboutUpright(Quaternion turn) =>
        turn.Y * turn.Y + turn.W * turn.W < 0.1f ? 0 : Rotations.DeltaAngle(0, 2 * MathF.Atan2(turn.Y, turn.W) * 180 / MathF.PI);
}
