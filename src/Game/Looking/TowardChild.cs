using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Looking;

/// <summary>As on a stage nobody turns his back on the child, whomever he faces.</summary>
public static class TowardChild
{
    /// <summary>So much towards the child at least, for each unit aside.</summary>
    private const float Least = 0.25f;

    /// <summary>Nearer before somebody there is neither left nor right.</summary>
    private const float StraightAhead = 1;

    /// <param name="way">To whom he faces.</param>
    /// <param name="now">How he stands.</param>
    public static Vector3 Turn(Vector3 way, Quaternion now)
    {
        if (MathF.Abs(way.X) < StraightAhead)
        {
            way.X = Vector3.Transform(Vector3.UnitZ, now).X < 0 ? -StraightAhead : StraightAhead;
        }

        return new Vector3(way.X, 0, MathF.Min(way.Z, -Least * MathF.Abs(way.X)));
    }

    /// <summary>The point to which somebody turns who faces this one.</summary>
    public static Vector3 Facing(this IActor actor, Vector3 place)
    {
        Vector3 feet = actor.Place();
        return feet + Turn(place - feet, ((Component)actor).Transform.Rotation);
    }
}
