using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.SceneServices;

/// <summary>A way along objects of the scene, as they stood when it was first read.</summary>
[Authored]
public sealed class PathArray
{
    public List<Transform> pathPoints = [];

    public Vector3[] Path => field ??= [.. pathPoints.Select(point => point.Position)];

    public float Length() => Splines.LengthOf(Path);
}

/// <summary>An actor that content names.</summary>
[Authored]
public sealed class SerializedIActor
{
    public MonoActor? actor;

    public IActor? Actor => actor;
}
