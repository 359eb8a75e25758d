using System.Numerics;

namespace Bravonauts.Behaviours;

/// <summary>
/// Draws a line of two points as yarn: it sags between them, lies in a loop around its far end, and winds back into the hand that slung it.
/// </summary>
public sealed class Strand : LineForm
{
    private const int Steps = 16;
    private const int StepsOfLoop = 14;

    private const float RoomInLoop = 0.03f;
    private const float SmallestLoop = 0.12f;
    private const float LargestLoop = 0.5f;

    /// <summary>The point of the line that is in the hand.</summary>
    public int handEnd;
    public float radiusOfLoop = 0.17f;

    /// <summary>For each unit that the ends are apart, as one sees it from above: what hangs straight down is taut.</summary>
    public float sag = 0.13f;
    public float mostSag = 0.45f;

    /// <summary>The hand, if what is left of the line is to be seen there after it has let go.</summary>
    public Func<Vector3>? Hand { get; set; }

    /// <summary>Lays the loop around a thing, as far as that can be seen.</summary>
    public void Catch(Transform thing)
    {
        if (thing.SceneObject.GetInChildren<MeshRenderer>()?.Bounds.Size is { } size)
        {
            radiusOfLoop = Math.Clamp(MathF.Min(size.X, size.Y) / 2 + RoomInLoop, SmallestLoop, LargestLoop);
        }
    }

    public override void Collect(LineRenderer line, List<StripPoint> strip)
    {
        Vector3 start = line.GetPoint(handEnd);
        Vector3 way = line.GetPoint(1 - handEnd) - start;
        start = Hand?.Invoke() ?? start;
        float length = way.Length();
        if (length < 0.01f)
        {
            return;
        }

        // The child looks along the z axis: there the loop is round.
        Vector3 end = start + way;
        Vector3 aside = (way with { Z = 0 }).Normalized();
        float radius = MathF.Min(radiusOfLoop, length / 3);
        Vector3 knot = end - aside * radius;
        float drop = MathF.Min(sag * (way with { Y = 0 }).Length(), mostSag);
        for (int i = 0; i <= Steps; i++)
        {
            float share = (float)i / Steps;
            Add(Vector3.Lerp(start, knot, share) - new Vector3(0, 4 * drop * share * (1 - share), 0));
        }

        for (int i = 1; i <= StepsOfLoop; i++)
        {
            Add(end + Vector3.Transform(knot - end, Rotations.About(Vector3.UnitZ, i * 360f / StepsOfLoop)));
        }

        void Add(Vector3 place) => strip.Add(new StripPoint(place, line.startWidth, line.startColor));
    }
}
