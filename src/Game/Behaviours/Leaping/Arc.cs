using System.Numerics;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>The way of a leap or a swing, drawn toward its middle point.</summary>
internal sealed class Arc(Vector3 start, Vector3 middle, Vector3 end)
{
    private const int Chords = 10;

    /// <summary>Even who hardly moves yet gets this far in a frame.</summary>
    private const float SmallestStep = 0.2f;

    private readonly float length = BezierCalculations.CalculateBezierCurveLength(start, middle, end, Chords);

    public float Length => length;

    /// <summary>Each frame one step further, until it is past the end. Answers once then.</summary>
    /// <param name="speedAt">Units a second at a share of the way.</param>
    /// <param name="step">Gets each place, and the share of the way up to it. The last is a little above 1.</param>
    public Observable<Unit> Travel(Func<float, float> speedAt, Action<Vector3, float> step) => Cold.Defer(() =>
    {
        float travelled = 0;
        return Every.LateFrame.Where(_ =>
        {
            travelled += Time.Delta * speedAt(MathF.Min(1, travelled / length)) + SmallestStep;
            float share = travelled / length;
            step(BezierCalculations.CalculateBezierPoint(share, start, middle, end), share);
            return travelled >= length;
        }).Take(1);
    });
}
