/*
 * Rotates a transform over time, along the shortest arc, angle by angle, or by adding a turn to
 * the rotation found. Once the delay is over, the base tween calls ReadStart, which stores the
 * start and answers the way in degrees; a speed-based tween divides that by its speed to get its
 * duration. Write then runs at every step with the eased share and the whole loops to add. It
 * works from the stored start and not from the last value shown, so the share can also fall again,
 * as in a yoyo.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns an object, in the world or relative to its parent.</summary>
internal abstract class TurnTween(Transform transform, bool isLocal, float seconds) : Tween(transform, seconds)
{
    protected Vector3 Position => transform.Position;

    protected Quaternion Rotation
    {
        get => isLocal ? transform.LocalRotation : transform.Rotation;
        set
        {
            if (isLocal)
            {
                transform.LocalRotation = value;
            }
            else
            {
                transform.Rotation = value;
            }
        }
    }

    protected Vector3 Angles
    {
        get => isLocal ? transform.LocalEulerAngles : transform.EulerAngles;
        set
        {
            if (isLocal)
            {
                transform.LocalEulerAngles = value;
            }
            else
            {
                transform.EulerAngles = value;
            }
        }
    }

    /// <summary>
    /// Shortest, and any value without an arm of its own, ends in the default arm.
    /// </summary>
    public static TurnTween By(RotateMode mode, Transform transform, bool isLocal, Vector3 angles, float seconds) => mode switch
    {
        RotateMode.Beyond360 => new AngleTurn(transform, isLocal, angles, seconds),
        RotateMode.AddWorldAxes => new AddedTurn(transform, isLocal, angles, aboutOwnAxes: false, seconds),
        RotateMode.AddLocalAxes => new AddedTurn(transform, isLocal, angles, aboutOwnAxes: true, seconds),
        _ => new ShortestTurn(transform, isLocal, angles, seconds),
    };

    /// <summary>A part of so many degrees, kept small enough to be exact after hours of turning.</summary>
    protected static float Part(float degrees, double share) => (float)(degrees * share % 360);

    /// <summary>
    /// The remainder keeps its sign: 90 degrees at a share of 5.5 give 495 and so 135, while -90
    /// give -135.
    /// </summary>
    protected static Vector3 Part(Vector3 degrees, double share) =>
        new(Part(degrees.X, share), Part(degrees.Y, share), Part(degrees.Z, share));
}

/// <summary>The shortest way to a rotation.</summary>
internal class ShortestTurn : TurnTween
{
    /// <summary>
    /// Decides whether the last step writes angles or a quaternion, as one rotation can be written
    /// in several sets of angles.
    /// </summary>
    private readonly bool isGivenByAngles;
    private Vector3 endAngles;
    private Quaternion start;
    private Quaternion end;
    private Vector3 axis;
    private float degrees;

    public ShortestTurn(Transform transform, bool isLocal, Quaternion end, float seconds) : base(transform, isLocal, seconds) => this.end = end;

    public ShortestTurn(Transform transform, bool isLocal, Vector3 endAngles, float seconds) : base(transform, isLocal, seconds)
    {
        this.endAngles = endAngles;
        isGivenByAngles = true;
    }

    protected virtual Quaternion End(Quaternion given) => given;

    private protected override float ReadStart()
    {
        start = Rotation;
        if (isGivenByAngles)
        {
            endAngles += IsRelative ? Angles : Vector3.Zero;
            end = Rotations.FromEuler(endAngles);
        }
        else
        {
            // A relative end stands on the right of the product, so it turns about the object's
            // own axes.
            end = IsRelative ? start * end : End(end);
        }

        (axis, degrees) = Rotations.Way(start, end);
        return degrees;
    }

    private protected override void Write(float share, long waysDone)
    {
        // Overshooting eases and incremental loops have no stored end, so they are computed from
        // the start: a way of 90 degrees at share 0.5 after 2 loops is 225. The cast to double
        // keeps the fraction of a loop when the count is large.
        if (share != 1 || waysDone != 0)
        {
            Rotation = Rotations.About(axis, Part(degrees, waysDone + (double)share)) * start;
        }
        else if (isGivenByAngles)
        {
            // Puzzles compare the angles that they asked for.
            Angles = endAngles;
        }
        else
        {
            Rotation = end;
        }
    }
}

/// <summary>The shortest way to look at a point.</summary>
internal sealed class LookTurn(Transform transform, Vector3 point, Vector3 up, float seconds)
    : ShortestTurn(transform, isLocal: false, Quaternion.Identity, seconds)
{
    /// <summary>
    /// Runs when the turn begins, so moving the object later does not change the end.
    /// </summary>
    protected override Quaternion End(Quaternion given) => Rotations.Look(point - Position, up);
}

/// <summary>Brings each angle to its value, over as many full turns as that takes.</summary>
internal sealed class AngleTurn(Transform transform, bool isLocal, Vector3 end, float seconds) : TurnTween(transform, isLocal, seconds)
{
    private Vector3 start;
    private Vector3 change;

    private protected override float ReadStart()
    {
        start = Angles;
        // The difference is not wrapped: from 10 to 730 is 720, two full turns.
        change = IsRelative ? end : end - start;
        // Length of the three changes taken as one vector: 30 and 40 degrees count as 50, which at
        // a speed of 25 last 2 seconds.
        return change.Length();
    }

    private protected override void Write(float share, long waysDone) => Angles = start + Part(change, waysDone + (double)share);
}

/// <summary>Adds to the rotation that it finds, so nobody else may be doing so.</summary>
internal interface IAddsTurn
{
    Transform Body { get; }
}

/// <summary>Adds a turn to the rotation that it finds, after it has completed the one that still runs.</summary>
internal sealed class AddedTurn(Transform transform, bool isLocal, Vector3 angles, bool aboutOwnAxes, float seconds)
    : TurnTween(transform, isLocal, seconds), IAddsTurn
{
    private Quaternion start;
    private Quaternion wholeTurn;
    /// <summary>
    /// Whole turns already folded into the start.
    /// </summary>
    private long loop;
    private bool isUnderWay;

    public Transform Body { get; } = transform;

    internal override void GiveWayTo(Tween next)
    {
        // Compares transforms only, since a local and a world turn change the same object.
        if (isUnderWay && next != this && next is IAddsTurn turn && turn.Body == Body)
        {
            Complete();
        }
    }

    private protected override float ReadStart()
    {
        // Must come before the rotation is read: a 90 degree turn caught at 45 would otherwise
        // make the next one end at 135, not 180.
        CalmOthers();
        start = Rotation;
        wholeTurn = Rotations.FromEuler(angles);
        return angles.Length();
    }

    private protected override void Write(float share, long waysDone)
    {
        for (; loop < waysDone; loop++)
        {
            // Turns about several axes do not add up by multiplying their angles, so whole loops
            // are composed one by one. The right-hand factor acts about the object's own axes, the
            // left-hand one about the world's or parent's. Normalizing stops rounding from
            // building up.
            start = Quaternion.Normalize(aboutOwnAxes ? start * wholeTurn : wholeTurn * start);
        }

        Quaternion part = Rotations.FromEuler(Part(angles, share));
        Rotation = aboutOwnAxes ? start * part : part * start;
        isUnderWay = share is > 0 and < 1;
    }
}
