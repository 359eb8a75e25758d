using System.Numerics;

namespace Engine.Desktop;

/// <summary>Where the bones of one renderer lie in the picture's bone buffer.</summary>
internal sealed class Skin(SkinnedMeshRenderer renderer)
{
    public const int MostBones = 128;

    /// <summary>Three rows for each bone.</summary>
    public const int RowsPerBone = 3;

    /// <summary>In rows.</summary>
    public int First { get; private set; }

    /// <summary>Reads the bones as they stand now.</summary>
    public void Write(List<Vector4> rows, int alignment)
    {
        while (rows.Count % alignment != 0)
        {
            rows.Add(default);
        }

        First = rows.Count;
        Matrix4x4[] poses = renderer.mesh?.BindPoses ?? [];
        int count = Math.Min(MostBones, Math.Min(poses.Length, renderer.bones.Length));
        for (int i = 0; i < count; i++)
        {
            Matrix4x4 moved = renderer.Shown(poses[i] * renderer.bones[i].WorldMatrix);
            rows.Add(new Vector4(moved.M11, moved.M21, moved.M31, moved.M41));
            rows.Add(new Vector4(moved.M12, moved.M22, moved.M32, moved.M42));
            rows.Add(new Vector4(moved.M13, moved.M23, moved.M33, moved.M43));
        }
    }
}
