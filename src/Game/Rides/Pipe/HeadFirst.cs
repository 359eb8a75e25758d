using System.Numerics;

namespace Bravonauts.Rides;

/// <summary>
/// Somebody who is carried through a pipe: the head goes first, the face looks at the child, and between the mouths the body
/// is as small as the pipe demands.
/// </summary>
internal sealed class HeadFirst(Transform traveller, Vector3 start, Vector3 end, float sizeInside)
{
    private const float TurnsPerSecond = 20;

    /// <summary>Units from a mouth to where the pipe is narrow.</summary>
    private const float Funnel = 1.2f;

    private readonly Vector3 size = traveller.LocalScale;
    private Vector3 last = traveller.Position;
    private Vector3 ahead;

    public static Quaternion Along(Vector3 way, Vector3 facing)
    {
        Vector3 up = way.Normalized();
        Vector3 face = facing - Vector3.Dot(facing, up) * up;
        return Rotations.Look(face.Normalized() == Vector3.Zero ? Vector3.Cross(Vector3.UnitX, up) : face, up);
    }

    public void Follow()
    {
        Vector3 place = traveller.Position;
        Vector3 way = (place - last).Normalized();
        last = place;
        ahead = way == Vector3.Zero ? ahead : way;
        float toMouth = MathF.Min(Vector3.Distance(place, start), Vector3.Distance(place, end));
        traveller.LocalScale = size * float.Lerp(1, sizeInside, Math.Clamp(toMouth / Funnel, 0, 1));
        if (ahead != Vector3.Zero)
        {
            Turn();
        }
    }

    public void StraightenUp() => traveller.LocalScale = size;

    private void Turn()
    {
        // Of who comes towards the child, or goes away from it, the face is only seen from above.
        Vector3 facing = Vector3.Lerp(-Vector3.UnitZ, Vector3.UnitY, MathF.Abs(ahead.Z));
        Vector3 up = Vector3.Lerp(traveller.Up, ahead, Math.Clamp(TurnsPerSecond * Time.Delta, 0, 1));
        traveller.Rotation = Along(up, facing);
    }
}
