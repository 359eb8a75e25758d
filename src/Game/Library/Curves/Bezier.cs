using System.Numerics;

namespace quillory;

/// <summary>A cubic curve that is measured once, so that it can be walked by the distance from its beginning.</summary>
public class Bezier
{
    public Bezier() { }

    public Bezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, int quality = 20) => SetPoints(p0, p1, p2, p3, quality);

    public Vector3 P0 { get; private set; }

    public Vector3 P1 { get; private set; }

    public Vector3 P2 { get; private set; }

    public Vector3 P3 { get; private set; }

    public float length { get; private set; }

    /// <summary>How sharply the curve bends where it bends most.</summary>
    public float gFactor { get; private set; }

    /// <summary>For each sample, how far it lies from the beginning.</summary>
    public float[] distances { get; private set; } = [];

    public Vector3[] Points { get; private set; } = [];

    public Ray[] rays { get; private set; } = [];

    public float[] gFactors { get; private set; } = [];

    /// <param name="quality">How many straight pieces the curve is measured in.</param>
    /// <param name="optimizeTangents">Rounds off a nearly straight curve, whose control points would make it uneven.</param>
    public void SetPoints(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, int quality = 20, bool optimizeTangents = true)
    {
        P0 = p0;
        P1 = p1;
        P2 = p2;
        P3 = p3;
        if (optimizeTangents)
        {
            Vector3 start = (p1 - p0).Normalized();
            Vector3 end = (p3 - p2).Normalized();
            float reach = 0.4f * Vector3.Distance(p0, p3);
            float straightness = MathF.Abs(Vector3.Dot(start, end)) - Vector3.Cross(start, (p3 - p0).Normalized()).LengthSquared();
            float blend = Math.Clamp(straightness, 0, 1);
            P1 += (p0 + start * reach - p1) * blend;
            P2 += (p3 - end * reach - p2) * blend;
        }

        BreakIntoSegments(quality);
    }

    public void BreakIntoSegments(int quality)
    {
        // A curve that is set anew every frame, as a hose is, keeps its arrays.
        if (Points.Length != quality + 1)
        {
            distances = new float[quality + 1];
            Points = new Vector3[quality + 1];
            rays = new Ray[quality + 1];
            gFactors = new float[quality + 1];
        }

        (length, gFactor) = (0, 0);
        (Points[0], rays[0]) = (P0, new Ray(P0, P1 - P0));
        for (int i = 1; i <= quality; i++)
        {
            rays[i] = EvaluateRay((float)i / quality);
            Points[i] = rays[i].Origin;
            length += Vector3.Distance(Points[i - 1], Points[i]);
            distances[i] = length;
            gFactors[i] = Vector3.DistanceSquared(rays[i].Direction, rays[i - 1].Direction);
            gFactor = MathF.Max(gFactor, gFactors[i]);
        }
    }

    /// <summary>The point at a curve parameter, which is no share of the length.</summary>
    public Vector3 Evaluate(float t) => EvaluateRay(t).Origin;

    public Ray EvaluateRay(float t)
    {
        Vector3 middle = Vector3.Lerp(P1, P2, t);
        Vector3 behind = Vector3.Lerp(Vector3.Lerp(P0, P1, t), middle, t);
        Vector3 ahead = Vector3.Lerp(middle, Vector3.Lerp(P2, P3, t), t);
        return new Ray(Vector3.Lerp(behind, ahead, t), ahead - behind);
    }

    /// <summary>Beyond both ends the curve goes straight on.</summary>
    public Vector3 GetPoint(float distanceFromCurveBegin)
    {
        int sample = SampleBefore(distanceFromCurveBegin);
        return rays[sample].At(distanceFromCurveBegin - distances[sample]);
    }

    public Ray GetRay(float distanceFromCurveBegin)
    {
        int sample = SampleBefore(distanceFromCurveBegin);
        Vector3 direction = rays[sample].Direction;
        float beyond = distanceFromCurveBegin - distances[sample];
        if (beyond > 0 && sample < rays.Length - 1)
        {
            Quaternion bend = Rotations.FromTo(direction, rays[sample + 1].Direction);
            float share = beyond / (distances[sample + 1] - distances[sample]);
            direction = Vector3.Transform(direction, Rotations.SlerpUnclamped(Quaternion.Identity, bend, share));
        }

        return new Ray(GetPoint(distanceFromCurveBegin), direction);
    }

    public float GetGFactor(float distanceFromCurveBegin)
    {
        int next = Array.FindIndex(distances, distance => distance > distanceFromCurveBegin);
        return next < 0 ? 0 : gFactors[next];
    }

    /// <summary>From the control points alone, without measuring.</summary>
    public float GetApproximateLength() =>
        (Vector3.Distance(P3, P0) + Vector3.Distance(P1, P0) + Vector3.Distance(P2, P1) + Vector3.Distance(P3, P2)) / 2;

    private int SampleBefore(float distance)
    {
        int sample = 0;
        while (distance > 0 && sample < distances.Length - 1 && distances[sample + 1] <= distance)
        {
            sample++;
        }

        return sample;
    }
}
