using System.Numerics;

namespace Bravonauts.Behaviours;

/// <summary>Where somebody is put elsewhere, or turned, from one frame to the next, what is seen of it comes after in a short glide.</summary>
internal struct CatchingUp
{
    /// <summary>A way in one frame that nobody goes.</summary>
    private const float ShortestLeap = 0.3f;

    /// <summary>Too far to come after. From the farthest ground of any place up to a finger it is a little less.</summary>
    private const float LongestLeap = 15;

    /// <summary>Degrees in one frame. Who goes on so for some frames spins, and doesn't leap, unless nobody could follow it anyway.</summary>
    private const float SmallestLeapOfTurn = 25;
    private const float FastestSpin = 90;
    private const int FramesOfSpin = 4;
    private const float SecondsOfGlide = 0.08f;
    private const float AlmostThere = 0.1f;

    private Vector3 place;
    private Quaternion facing;
    private Vector3 speed;
    private Vector3 turn;
    private Vector3 turnSpeed;
    private Quaternion lastChange;
    private int evenFrames;

    /// <summary>How far it is still behind.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>From where it faces to what is seen of it.</summary>
    public readonly Quaternion Turn => Rotations.About(turn, turn.Length());

    public readonly bool IsOver => Way.Length() < 0.002f && turn.Length() < 0.3f;

    public static CatchingUp From(Transform leader) => new() { place = leader.Position, facing = leader.Rotation, lastChange = Quaternion.Identity };

    /// <summary>Answers the step that the leader has really gone; a leap doesn't count.</summary>
    /// <param name="velocity">With which it came so far.</param>
    /// <param name="isInHand">A finger leads it, which may be as fast as it likes.</param>
    public Vector3 Follow(Transform leader, Vector3 velocity, bool isInHand, float seconds, out bool hasArrived)
    {
        Vector3 step = leader.Position - place;
        place += step;
        Vector3 expected = velocity * seconds;
        if (!isInHand && Vector3.Distance(step, expected) > ShortestLeap + expected.Length())
        {
            Way -= step.Length() < LongestLeap ? step : Vector3.Zero;
            step = expected;
        }

        Quaternion change = leader.Rotation * Quaternion.Inverse(facing);
        if (IsLeap(change))
        {
            (Vector3 axis, float degrees) = Rotations.Way(leader.Rotation, Turn * facing);
            turn = axis * degrees;
        }

        lastChange = change;
        facing = leader.Rotation;
        bool wasAway = Way.Length() > AlmostThere;
        Way = SmoothDamp.Vector(Way, Vector3.Zero, ref speed, SecondsOfGlide);
        turn = SmoothDamp.Vector(turn, Vector3.Zero, ref turnSpeed, SecondsOfGlide);
        hasArrived = wasAway && Way.Length() <= AlmostThere;
        return step;
    }

    public void ShiftBy(Vector3 way) => place += way;

    public void End()
    {
        Way = Vector3.Zero;
        turn = Vector3.Zero;
        speed = Vector3.Zero;
        turnSpeed = Vector3.Zero;
        lastChange = Quaternion.Identity;
    }

    private bool IsLeap(Quaternion change)
    {
        float degrees = Rotations.Angle(Quaternion.Identity, change);
        evenFrames = Rotations.Angle(lastChange, change) < SmallestLeapOfTurn / 2 ? evenFrames + 1 : 0;

        // Who is still behind turns already: what comes on top of that is seen sooner.
        float smallest = IsOver ? SmallestLeapOfTurn : SmallestLeapOfTurn / 2;
        return degrees > smallest && (degrees > FastestSpin || evenFrames < FramesOfSpin);
    }
}
