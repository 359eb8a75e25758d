using System.Numerics;

namespace Rehearsals;

/// <summary>A wheel that has rolled on, or a ring that has turned, looks as before.</summary>
internal static class Roundness
{
    /// <summary>How much farther than its sides a round thing's rim may reach. A square's corners reach 1.4 times as far.</summary>
    private const float Most = 1.06f;

    /// <param name="turn">How it was turned, as it sees that itself.</param>
    public static bool LooksAlike(Transform part, Quaternion turn)
    {
        Vector3 axis = new Vector3(turn.X, turn.Y, turn.Z).Normalized();
        (Vector3 aside, Vector3 ahead) = MathF.Abs(axis.X) > 0.99f ? (Vector3.UnitY, Vector3.UnitZ)
            : MathF.Abs(axis.Y) > 0.99f ? (Vector3.UnitX, Vector3.UnitZ)
            : MathF.Abs(axis.Z) > 0.99f ? (Vector3.UnitX, Vector3.UnitY)
            : default;
        if (aside == ahead)
        {
            return false;
        }

        float rim = 0;
        Vector2 sides = default;
        foreach (MeshRenderer look in part.SceneObject.GetAllInChildren<MeshRenderer>().Where(static look => look.mesh != null))
        {
            foreach (Vector3 point in look.mesh!.Positions)
            {
                Vector3 own = part.ToLocalPoint(look.Transform.ToWorldPoint(point));
                Vector2 across = new(Vector3.Dot(own, aside), Vector3.Dot(own, ahead));
                rim = MathF.Max(rim, across.Length());
                sides = Vector2.Max(sides, Vector2.Abs(across));
            }
        }

        return rim > 0 && rim <= Most * MathF.Min(sides.X, sides.Y);
    }
}
