using System.Numerics;

namespace Engine;

/// <summary>
/// Motions mixed by parameters. All clips of a blend keep step: each is at the same share of its length,
/// so the feet of a walk and a run meet the ground together.
/// </summary>
public abstract class Blend : Motion
{
    private readonly Motion[] parts;

    private protected Blend(Motion[] parts)
    {
        this.parts = parts;
        ClipCount = parts.Sum(static part => part.ClipCount);
    }

    internal sealed override int ClipCount { get; }

    /// <summary>Along one parameter: each motion is alone at its own value, and mixes with its neighbours between.</summary>
    public static Blend Along(string parameter, params (float At, Motion Motion)[] stops)
    {
        Array.Sort(stops, (a, b) => a.At.CompareTo(b.At));
        return new LineBlend(parameter, Array.ConvertAll(stops, stop => stop.At), Array.ConvertAll(stops, stop => stop.Motion));
    }

    /// <summary>Over two parameters: each motion is alone at its own point.</summary>
    public static Blend Across(string parameterX, string parameterY, params (float X, float Y, Motion Motion)[] points) =>
        new PlaneBlend(parameterX, parameterY, Array.ConvertAll(points, point => new Vector2(point.X, point.Y)),
            Array.ConvertAll(points, point => point.Motion));

    /// <summary>All at once and each in full: for motions that move different bones.</summary>
    public static Blend Together(params Motion[] motions) => new SideBySide(motions);

    internal sealed override void CollectClips(List<Clip> clips)
    {
        foreach (Motion part in parts)
        {
            part.CollectClips(clips);
        }
    }

    internal sealed override void Weigh(ParameterValues parameters, float weight, Span<float> weights)
    {
        Span<float> shares = stackalloc float[parts.Length];
        Share(parameters, shares);
        int at = 0;
        for (int i = 0; i < parts.Length; i++)
        {
            int count = parts[i].ClipCount;
            parts[i].Weigh(parameters, weight * shares[i], weights.Slice(at, count));
            at += count;
        }
    }

    /// <summary>Fills in the share of each part.</summary>
    private protected abstract void Share(ParameterValues parameters, Span<float> shares);

    private sealed class LineBlend(AnimatorName parameter, float[] stops, Motion[] parts) : Blend(parts)
    {
        private protected override void Share(ParameterValues parameters, Span<float> shares)
        {
            shares.Clear();
            float value = parameters.Get(parameter);
            int next = 0;
            while (next < stops.Length && stops[next] <= value)
            {
                next++;
            }

            if (next == 0 || next == stops.Length)
            {
                shares[Math.Max(0, next - 1)] = 1;
                return;
            }

            float share = Scalars.InverseLerp(stops[next - 1], stops[next], value);
            shares[next - 1] = 1 - share;
            shares[next] = share;
        }
    }

    private sealed class PlaneBlend(AnimatorName parameterX, AnimatorName parameterY, Vector2[] points, Motion[] parts) : Blend(parts)
    {
        private protected override void Share(ParameterValues parameters, Span<float> shares)
        {
            var value = new Vector2(parameters.Get(parameterX), parameters.Get(parameterY));
            float sum = 0;
            for (int i = 0; i < points.Length; i++)
            {
                // A point's share falls off toward each of the others and is gone where that one stands.
                float share = 1;
                for (int other = 0; other < points.Length; other++)
                {
                    Vector2 way = points[other] - points[i];
                    if (other != i && way != Vector2.Zero)
                    {
                        share = MathF.Min(share, Math.Clamp(1 - Vector2.Dot(value - points[i], way) / way.LengthSquared(), 0, 1));
                    }
                }

                shares[i] = share;
                sum += share;
            }

            for (int i = 0; i < shares.Length && sum > 0; i++)
            {
                shares[i] /= sum;
            }
        }
    }

    private sealed class SideBySide(Motion[] parts) : Blend(parts)
    {
        private protected override void Share(ParameterValues parameters, Span<float> shares) => shares.Fill(1);
    }
}
