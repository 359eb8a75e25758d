using System.Numerics;

namespace Bulka;

public static class MiscExtensions
{
    /// <summary>Stops a routine that the component started, if there is one.</summary>
    public static void Stop(this Routine? routine, Component component) => routine?.Stop();

    public static Vector2 Loop(this Vector2 vector, Vector2 repeat) => new(Utils.Loop(vector.X, repeat.X), Utils.Loop(vector.Y, repeat.Y));

    /// <summary>A copy with the given parts in place of its own.</summary>
    public static Vector3 With(this Vector3 vector, float? x = null, float? y = null, float? z = null) =>
        new(x ?? vector.X, y ?? vector.Y, z ?? vector.Z);

    public static Vector2 With(this Vector2 vector, float? x = null, float? y = null) => new(x ?? vector.X, y ?? vector.Y);

    public static Color With(this Color color, float? r = null, float? g = null, float? b = null, float? a = null) =>
        new(r ?? color.R, g ?? color.G, b ?? color.B, a ?? color.A);

    public static Vector3 Add(this Vector3 vector, float x = 0, float y = 0, float z = 0) => vector + new Vector3(x, y, z);

    public static Vector2 Add(this Vector2 vector, float x = 0, float y = 0) => vector + new Vector2(x, y);

    /// <summary>Multiplies the four numbers; the result is no longer a rotation of length 1.</summary>
    public static Quaternion ScaleBy(this Quaternion rotation, float scalar) => rotation * scalar;

    /// <summary>Whether at least one direct child shows.</summary>
    public static bool HasActiveChildren(this Transform transform)
    {
        foreach (Transform child in transform.Children)
        {
            if (child.SceneObject.ActiveInHierarchy)
            {
                return true;
            }
        }

        return false;
    }
}
