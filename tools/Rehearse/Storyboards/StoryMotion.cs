using System.Numerics;

namespace Rehearsals;

/// <summary>How something moves within what holds it: how far it gets, how it turns, what its way is like, and when it arrives.</summary>
internal sealed class StoryMotion(Transform thing)
{
    /// <summary>From one look to the next. Less is no movement.</summary>
    private const float LeastStep = 0.02f;
    private const float LeastTurn = 1;

    /// <summary>Shorter ways are compared with these, so that little is made of them.</summary>
    private const float ShortWay = 0.15f;
    private const float SmallTurn = 10;

    /// <summary>What goes on turning gets to the same angle from either side.</summary>
    private const float MostOfOneSide = 120;

    /// <summary>Seconds. What has only just stopped may be about to go on.</summary>
    private const float LeastRest = 1;

    private readonly Vector3 place = thing.LocalPosition;
    private readonly Quaternion stand = thing.LocalRotation;

    private Vector3 farthest;
    private Vector3 last;
    private Quaternion lastStand = thing.LocalRotation;
    private float top;
    private float turn;
    private float side = 1;
    private float way;
    private float turned;
    private float arrived;

    public void Look(float second)
    {
        Vector3 now = thing.LocalPosition - place;
        float step = Vector3.Distance(now, last);
        if (step > LeastStep)
        {
            (way, arrived) = (way + step, second);
        }

        last = now;
        farthest = now.LengthSquared() > farthest.LengthSquared() ? now : farthest;
        top = MathF.Max(top, now.Y);
        if (thing.LocalRotation != lastStand)
        {
            LookAtTurn(second);
        }
    }

    /// <param name="second">At the end of the story.</param>
    public IEnumerable<(string Name, float Value)> Tell(float second)
    {
        bool hasMoved = farthest.Length() > ShortWay || turn > SmallTurn;
        return
        [
            ("right", farthest.X), ("up", farthest.Y), ("back", farthest.Z), ("off", last.Length()),
            ("top", top > farthest.Y + StoryTrait.LeastHop ? top : 0), ("turn", turn), ("side", turn > SmallTurn ? side : 1),
            ("way", Detour(way, farthest.Length() + Vector3.Distance(farthest, last), ShortWay)),
            ("swing", Detour(turned, turn + turn - Rotations.Angle(stand, lastStand), SmallTurn)),
            ("until", hasMoved && second - arrived > LeastRest ? arrived : Reach.End),
        ];
    }

    private void LookAtTurn(float second)
    {
        Quaternion now = thing.LocalRotation;
        float step = Rotations.Angle(lastStand, now);
        if (step > LeastTurn)
        {
            (turned, arrived) = (turned + step, second);
        }

        lastStand = now;
        float whole = Rotations.Angle(stand, now);
        if (whole > turn)
        {
            turn = whole;
            side = whole < MostOfOneSide ? SideOf(now * Quaternion.Inverse(stand)) : side;
        }
    }

    /// <summary>1 or -1, for turns to the one or the other side about the same axis.</summary>
    private static float SideOf(Quaternion change)
    {
        Vector3 axis = new(change.X, change.Y, change.Z);
        Vector3 size = Vector3.Abs(axis);
        float largest = size.X > size.Y && size.X > size.Z ? axis.X : size.Y > size.Z ? axis.Y : axis.Z;
        return largest * change.W < 0 ? -1 : 1;
    }

    /// <summary>How many times longer than the straight one a way is.</summary>
    private static float Detour(float way, float straight, float least) => MathF.Max(1, way / MathF.Max(straight, least));
}
