using System.Numerics;

namespace Engine;

/// <summary>A way over the ground: its start, the corners between, its end. Keep one and have it filled again and again.</summary>
public sealed class NavPath
{
    private readonly List<Vector3> corners = [];

    public IReadOnlyList<Vector3> Corners => corners;

    /// <summary>It leads all the way. If not, it ends where one can come nearest.</summary>
    public bool IsComplete { get; internal set; }

    /// <summary>False when the start isn't near any ground.</summary>
    public bool Exists => corners.Count > 0;

    public float Length
    {
        get
        {
            float length = 0;
            for (int i = 1; i < corners.Count; i++)
            {
                length += Vector3.Distance(corners[i - 1], corners[i]);
            }

            return length;
        }
    }

    internal List<Vector3> Points => corners;

    public void Clear()
    {
        corners.Clear();
        IsComplete = false;
    }
}
