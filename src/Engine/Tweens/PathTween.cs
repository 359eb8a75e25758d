using System.Numerics;

namespace Engine;

/// <summary>A move through several points.</summary>
public sealed class PathTween : Tween
{
    private const float ShortestLookAhead = 0.001f;

    private readonly Transform transform;
    private readonly bool isLocal;
    private readonly PathType type;
    private readonly Vector3[] points;
    private Route route = null!;
    private Action<int>? reached;
    private int segmentsDone;
    private long loop;
    private float lookAhead;
    private Vector3 up;
    private Quaternion bodyTurn = Quaternion.Identity;

    internal PathTween(Transform transform, bool isLocal, ReadOnlySpan<Vector3> points, PathType type, float seconds) : base(transform, seconds)
    {
        this.transform = transform;
        this.isLocal = isLocal;
        this.type = type;
        this.points = [Vector3.Zero, .. points];
    }

    /// <summary>Turns the object along the path.</summary>
    /// <param name="lookAhead">How far ahead it looks, as a share of the path: more cuts corners more softly.</param>
    /// <param name="forward">
    /// Where its face points for someone who looks along the path, straight ahead if not given.
    /// −z drives backwards; −y flies head first, with the face down.
    /// </param>
    /// <param name="up">What is up for that someone, the world's up if not given.</param>
    public PathTween FaceAlong(float lookAhead = 0.01f, Vector3? forward = null, Vector3? up = null)
    {
        this.lookAhead = MathF.Max(lookAhead, ShortestLookAhead);
        this.up = up ?? Vector3.UnitY;
        bodyTurn = Rotations.Look(forward ?? Vector3.UnitZ);
        return this;
    }

    /// <summary>Tells the number of each given point, from 0, when it is reached.</summary>
    public PathTween OnWaypoint(Action<int> callback)
    {
        reached += callback;
        return this;
    }

    private protected override float ReadStart()
    {
        Vector3 start = isLocal ? transform.LocalPosition : transform.Position;
        for (int i = 1; i < points.Length && IsRelative; i++)
        {
            points[i] += start;
        }

        points[0] = start;
        route = new Route(points.Length > 1 ? points : [start, start], type);
        return route.Length;
    }

    private protected override void Write(float share, long waysDone)
    {
        Vector3 place = route.At(share);
        Vector3 shift = waysDone == 0 ? Vector3.Zero : (points[^1] - points[0]) * waysDone;
        if (isLocal)
        {
            transform.LocalPosition = place + shift;
        }
        else
        {
            transform.Position = place + shift;
        }

        if (lookAhead > 0)
        {
            Face(route.At(MathF.Min(share + lookAhead, 1)) - place);
        }

        TellWaypoints(share);
    }

    private void Face(Vector3 direction)
    {
        // At the very end there is nothing ahead: it keeps looking as it did.
        if (direction.LengthSquared() < 1e-8f)
        {
            return;
        }

        Quaternion rotation = Rotations.Look(direction, up) * bodyTurn;
        if (isLocal)
        {
            transform.LocalRotation = rotation;
        }
        else
        {
            transform.Rotation = rotation;
        }
    }

    private void TellWaypoints(float share)
    {
        if (reached == null || RunsBackward)
        {
            return;
        }

        if (loop != Loop)
        {
            loop = Loop;
            segmentsDone = 0;
        }

        while (segmentsDone < route.Segments && share >= route.EndOf(segmentsDone) && IsAlive)
        {
            segmentsDone++;
            int point = segmentsDone * route.PointsPerSegment - 1;
            Guard.Run(() => reached(point), transform);
        }
    }
}
