using System.Numerics;

namespace Rehearsals;

/// <summary>How far a toy's parts move in the picture. A few pixels are an answer that no child notices.</summary>
internal sealed class SeenMotion
{
    private const float LeastNoticed = 12;
    private const float Least = 0.5f;

    private readonly SceneObject toy;
    private readonly Camera? eye;
    private readonly Vector2[] before;
    private float farthest;

    public SeenMotion(SceneObject toy)
    {
        this.toy = toy;
        eye = toy.Stage.Get<Visibility>().Cameras.LastOrDefault(static camera => camera.target == null);
        before = ReadCorners();
    }

    /// <summary>What doesn't move at all answers in another way.</summary>
    public bool IsTooWeak => farthest is > Least and < LeastNoticed;

    public void Look()
    {
        Vector2[] now = ReadCorners();
        farthest = MathF.Max(farthest, now.Length == before.Length ? now.Zip(before, Vector2.Distance).DefaultIfEmpty().Max() : LeastNoticed);
    }

    private Vector2[] ReadCorners() => toy.IsDestroyed || eye == null ? [] :
    [
        .. SignsOfLife.OwnParts(toy).OfType<MeshRenderer>().Where(static part => part is { IsOn: true, mesh: not null })
            .SelectMany(part => Enumerable.Range(0, 8).Select(i => eye.WorldToScreen(part.Transform.ToWorldPoint(part.mesh!.Bounds.Corner(i))).XY())),
    ];
}
