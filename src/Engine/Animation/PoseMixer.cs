using System.Numerics;

namespace Engine;

/// <summary>Mixes clips by weight into the movement of one layer, and lays that over a figure's pose. Shared by all animators of a stage.</summary>
internal sealed class PoseMixer
{
    private Vector4[] sums = [];
    private float[] weights = [];
    private int count;

    public void Begin(int partCount)
    {
        count = partCount;
        if (sums.Length < partCount)
        {
            sums = new Vector4[partCount];
            weights = new float[partCount];
        }

        sums.AsSpan(0, partCount).Clear();
        weights.AsSpan(0, partCount).Clear();
    }

    /// <param name="share">The place in the clip, from 0 to 1.</param>
    public void Add(in PlannedClip planned, float share, float weight)
    {
        ClipTrack[] tracks = planned.Clip.Tracks;
        int[] parts = planned.Parts;
        for (int i = 0; i < tracks.Length; i++)
        {
            Add(parts[i], tracks[i].At(share), weight, tracks[i].Property.MixedAs);
        }
    }

    /// <summary>Adds a mix that was kept by <see cref="Keep"/>.</summary>
    public void Add(in KeptMix mix, AnimatedPart[] parts, float weight)
    {
        for (int i = 0; i < count; i++)
        {
            if (mix.Weights[i] > 0)
            {
                Add(i, mix.Sums[i] / mix.Weights[i], weight * mix.Weights[i], parts[i].Property.MixedAs);
            }
        }
    }

    public void Keep(in KeptMix mix)
    {
        sums.AsSpan(0, count).CopyTo(mix.Sums);
        weights.AsSpan(0, count).CopyTo(mix.Weights);
    }

    public void LayOver(AnimatedFigure figure, AnimatedPart[] parts, bool[] moves, float strength, bool isAdditive)
    {
        Vector4[] pose = figure.Pose;
        for (int i = 0; i < count; i++)
        {
            if (weights[i] <= 0 || !moves[i])
            {
                continue;
            }

            Vector4 value = sums[i] / weights[i];
            float share = MathF.Min(1, weights[i]) * strength;
            AnimatedProperty.Kind kind = parts[i].Property.MixedAs;
            pose[i] = isAdditive ? Added(kind, pose[i], value, share) : Mixed(kind, pose[i], value, share);
        }
    }

    private static Vector4 Mixed(AnimatedProperty.Kind kind, Vector4 below, Vector4 value, float share) => kind == AnimatedProperty.Kind.Turn
        ? Vector4.Normalize(Vector4.Lerp(below, Vector4.Dot(below, value) < 0 ? -value : value, share))
        : Vector4.Lerp(below, value, share);

    private static Vector4 Added(AnimatedProperty.Kind kind, Vector4 below, Vector4 value, float share) => kind switch
    {
        AnimatedProperty.Kind.Turn => (Mixed(kind, Quaternion.Identity.AsVector4(), value, share).AsQuaternion() * below.AsQuaternion()).AsVector4(),
        AnimatedProperty.Kind.Scale => below * Vector4.Lerp(Vector4.One, value, share),
        _ => below + value * share,
    };

    private void Add(int part, Vector4 value, float weight, AnimatedProperty.Kind kind)
    {
        // A turn can be written in two ways; only the nearer one adds up.
        bool isFar = kind == AnimatedProperty.Kind.Turn && Vector4.Dot(sums[part], value) < 0;
        sums[part] += isFar ? value * -weight : value * weight;
        weights[part] += weight;
    }
}

/// <summary>A layer's movement at one moment, from which a cross-fade goes on.</summary>
internal readonly struct KeptMix(int partCount)
{
    public Vector4[] Sums { get; } = new Vector4[partCount];

    public float[] Weights { get; } = new float[partCount];
}
