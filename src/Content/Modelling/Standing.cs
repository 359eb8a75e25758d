using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>
/// Where something stands, and if need be how far it is turned and how large it is. A mere place will do:
/// <c>new Vector3(3, 0, 2)</c>, or <c>new Vector3(3, 0, 2).Turned(20, size: 0.8f)</c>.
/// </summary>
/// <param name="Turn">In degrees; 0 looks at the child.</param>
public readonly record struct Standing(Vector3 At, float Turn, float Size)
{
    public static implicit operator Standing(Vector3 at) => new(at, Turn: 0, Size: 1);

    /// <summary>A place beside it, as the thing itself sees it.</summary>
    public Vector3 Beside(float x, float y, float z) => At + Vector3.Transform(new Vector3(x, y, z) * Size, Rotations.FromEuler(0, Turn, 0));

    /// <summary>Where it sees a place of the scene.</summary>
    public Vector3 ToLocal(Vector3 place) => Vector3.Transform(place - At, Rotations.FromEuler(0, -Turn, 0)) / Size;
}

public static class Turning
{
    /// <param name="degrees">To the thing's own left, which is the child's right.</param>
    public static Standing Turned(this Vector3 at, float degrees, float size = 1) => new(at, degrees, size);

    public static Standing Sized(this Vector3 at, float size) => new(at, 0, size);
}
