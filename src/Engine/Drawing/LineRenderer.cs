/*
 * Keeps a list of points and turns it into strip points, whose width and colour blend from start
 * to end by a point's index, not by distance. A form, if set, fills the strip instead.
 */
using System.Numerics;

namespace Engine;

/// <summary>A line through points that code sets, as often as every frame.</summary>
public sealed class LineRenderer : StripRenderer
{
    public bool useWorldSpace = true;
    public bool loop;
    public float startWidth = 0.1f;
    public float endWidth = 0.1f;
    public Color startColor = Color.White;
    public Color endColor = Color.White;

    /// <summary>How it is drawn, if not straight from point to point.</summary>
    public LineForm? form;

    [Authored]
    private List<Vector3> points = [];

    public int PointCount
    {
        get => points.Count;
        set
        {
            // Growing repeats the last point, or zero if there is none, so the line keeps its
            // shape until SetPoint moves the new ones.
            while (points.Count < value)
            {
                points.Add(points.Count > 0 ? points[^1] : Vector3.Zero);
            }

            points.RemoveRange(value, points.Count - value);
        }
    }

    public Vector3 GetPoint(int index) => points[index];

    public void SetPoint(int index, Vector3 point) => points[index] = point;

    public void SetPoints(params ReadOnlySpan<Vector3> all)
    {
        points.Clear();
        points.AddRange(all);
    }

    protected override void CollectPoints(List<StripPoint> strip)
    {
        if (form != null)
        {
            // The form alone fills the strip: loop, widths, colours and useWorldSpace count only
            // as far as it heeds them.
            form.Collect(this, strip);
            return;
        }

        // A loop visits its first point again: three points give four steps, and i = 3 takes point
        // 3 % 3 = 0 at share 1.
        int count = points.Count + (loop && points.Count > 2 ? 1 : 0);
        for (int i = 0; i < count; i++)
        {
            // A single point would divide by zero, so it takes the start's look.
            float share = count > 1 ? (float)i / (count - 1) : 0;
            Vector3 point = points[i % points.Count];
            strip.Add(new StripPoint(
                useWorldSpace ? point : Transform.ToWorldPoint(point),
                Scalars.Lerp(startWidth, endWidth, share),
                Color.Lerp(startColor, endColor, share)));
        }
    }
}
