using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.SceneServices;

/// <summary>A way along objects of the scene, as they stood when it was first read.</summary>
[Authored]
public sealed class PathArray
{
    public List<Transform> pathPoints = [];

    public Vector3[] Path => field ??= [.. pathPoints.Select(point => point.Position)];

    public float Length()
    {
        float length = 0;
        for (int i = 1; i < Path.Length; i++)
        {
            length += Vector3.Distance(Path[i - 1], Path[i]);
        }

        return length;
    }
}

/// <summary>An actor that content names.</summary>
[Authored]
public sealed class SerializedIActor
{
    public MonoActor? actor;

    public IActor? Actor => actor;
}
