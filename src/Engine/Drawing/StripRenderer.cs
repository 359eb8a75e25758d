using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One point of a line or trail as it is drawn.</summary>
public readonly record struct StripPoint(Vector3 Position, float Width, Color Color);

/// <summary>What lines and trails share: a band along points in the world.</summary>
public abstract class StripRenderer : Renderer
{
    /// <summary>Lies in its object's own plane instead of facing the camera, as footprints and roads do.</summary>
    public bool liesFlat;

    /// <summary>How often the texture repeats along the line; 0 stretches it once over the whole length.</summary>
    public float textureRepeatsPerUnit;

    private readonly List<StripPoint> strip = [];

    protected StripRenderer() => castsShadow = false;

    public override Bounds Bounds
    {
        get
        {
            ReadOnlySpan<StripPoint> points = DrawnPoints;
            if (points.Length == 0)
            {
                return new Bounds(Transform.Position, Transform.Position);
            }

            var box = new Bounds(points[0].Position, points[0].Position);
            foreach (StripPoint point in points)
            {
                var half = new Vector3(point.Width / 2);
                box = box.Including(point.Position - half).Including(point.Position + half);
            }

            return box;
        }
    }

    /// <summary>The points in the world, as they are now.</summary>
    public ReadOnlySpan<StripPoint> DrawnPoints
    {
        get
        {
            strip.Clear();
            CollectPoints(strip);
            return CollectionsMarshal.AsSpan(strip);
        }
    }

    protected abstract void CollectPoints(List<StripPoint> points);
}
