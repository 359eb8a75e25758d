using System.Numerics;

namespace Engine;

/// <summary>A clip worked out frame by frame, once, for quick playing.</summary>
internal sealed class ClipFilm
{
    /// <summary>All parts of the first frame, then all of the second, and so on.</summary>
    private readonly Vector4[] values;
    private readonly int partCount;
    private readonly int last;

    public ClipFilm(List<ClipCurve> curves, float seconds, bool loops)
    {
        partCount = curves.Count;
        last = seconds <= 0 ? 0 : Math.Max(1, (int)MathF.Ceiling(seconds * Clock.FramesPerSecond - 0.01f));
        values = new Vector4[(last + 1) * partCount];
        for (int part = 0; part < partCount; part++)
        {
            Vector4[] curve = curves[part].Play(last + 1, loops);
            for (int frame = 0; frame <= last; frame++)
            {
                values[frame * partCount + part] = curve[Math.Min(frame, curve.Length - 1)];
            }

            Spins |= curves[part].Property.MixedAs == AnimatedProperty.Kind.Turn && Array.Exists(curve, turn => Vector4.Dot(turn, curve[0]) < 0);
        }
    }

    /// <summary>Something turns by more than half a round, as in a somersault.</summary>
    public bool Spins { get; }

    /// <param name="share">From 0 to 1.</param>
    public ClipFrame At(float share)
    {
        float place = share * last;
        int before = Math.Min((int)place, last);
        int after = Math.Min(before + 1, last);
        return new ClipFrame(Frame(before), Frame(after), place - before);
    }

    private ReadOnlySpan<Vector4> Frame(int number) => values.AsSpan(number * partCount, partCount);
}

/// <summary>A moment between two frames of a film: a value for each part.</summary>
internal readonly ref struct ClipFrame(ReadOnlySpan<Vector4> before, ReadOnlySpan<Vector4> after, float share)
{
    private readonly ReadOnlySpan<Vector4> before = before;
    private readonly ReadOnlySpan<Vector4> after = after;

    public Vector4 this[int part] => Vector4.Lerp(before[part], after[part], share);
}
