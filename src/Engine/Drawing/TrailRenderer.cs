using System.Numerics;

namespace Engine;

/// <summary>A band that an object leaves behind. Its points outlive a detached owner and fade with age.</summary>
[RunOrder(LateUpdate = LateOrder.Followers)]
public sealed class TrailRenderer : StripRenderer, IRemembersPlaces
{
    /// <summary>Seconds a point stays.</summary>
    public float lifetime = 1;
    public float startWidth = 0.2f;
    public float endWidth;
    public Color startColor = Color.White;
    public Color endColor = Color.White.WithAlpha(0);
    public float smallestStep = 0.1f;

    /// <summary>Leaves new points behind. Switched off, the old ones still fade.</summary>
    public bool isEmitting = true;

    /// <summary>Ends the object once its last point has faded, also when it merely stands still.</summary>
    public bool destroysItself;

    private readonly List<Print> points = [];
    private Predicate<Print>? isTooOld;
    private bool hasDrawn;
    private bool wasEmitting;

    public void Clear() => points.Clear();

    public void ShiftBy(Vector3 way)
    {
        for (int i = 0; i < points.Count; i++)
        {
            points[i] = points[i] with { Place = points[i].Place + way };
        }
    }

    protected internal override void OnLateUpdate()
    {
        for (int i = 0; i < points.Count; i++)
        {
            points[i] = points[i] with { Age = points[i].Age + Time.Delta };
        }

        bool hasFaded = points.RemoveAll(isTooOld ??= point => point.Age >= lifetime) > 0 || !isEmitting;
        if (destroysItself && hasDrawn && hasFaded && points.Count == 0)
        {
            SceneObject.Destroy();
            return;
        }

        if (isEmitting && (points.Count == 0 || Vector3.Distance(points[^1].Place, Transform.Position) >= smallestStep))
        {
            points.Add(new Print(Transform.Position, 0, IsAfterGap: !wasEmitting));
            hasDrawn = true;
        }

        wasEmitting = isEmitting;
    }

    protected override void CollectPoints(List<StripPoint> strip)
    {
        foreach ((Vector3 place, float age, bool isAfterGap) in points)
        {
            if (isAfterGap && strip.Count > 0)
            {
                // Whoever was carried or jumped here left nothing on the way: a band without width isn't seen.
                strip.Add(strip[^1] with { Width = 0 });
                strip.Add(strip[^1] with { Position = place });
            }

            Add(strip, place, age / lifetime);
        }

        // Who hardly moves has left no trail yet.
        if (isEmitting && wasEmitting && points.Count > 1)
        {
            Add(strip, Transform.Position, 0);
        }
    }

    private void Add(List<StripPoint> strip, Vector3 place, float share) =>
        strip.Add(new StripPoint(place, Scalars.Lerp(startWidth, endWidth, share), Color.Lerp(startColor, endColor, share)));

    /// <param name="IsAfterGap">The first one since it was switched on again.</param>
    private readonly record struct Print(Vector3 Place, float Age, bool IsAfterGap);
}
