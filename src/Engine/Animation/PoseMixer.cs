using System.Numerics;

namespace Engine;

/// <summary>Mixes clips by weight into the movement of one layer, and lays that over a figure's pose. Shared by all animators of a stage.</summary>
internal sealed class PoseMixer
{
    /// <summary>
    /// A turn can be written in two ways, which lead to it on two sides. The shorter side is often wrong: from hanging far back to
    /// overhead an arm goes past the front. So only what is nearly the same turn, once more around, is written the other way.
    /// </summary>
    private const float OtherWayRound = -0.75f;

    private Mixed[] mixed = [];
    private int[] touched = [];
    private int touchedCount;

    /// <summary>The parts that anything was added for: few layers move the whole figure.</summary>
    private ReadOnlySpan<int> Touched => touched.AsSpan(0, touchedCount);

    /// <summary>Lays a clip that plays alone over a figure's pose.</summary>
    /// <param name="share">The place in the clip, from 0 to 1.</param>
    public static void LayOver(Span<Vector4> pose, in PlannedClip planned, float share, bool[] moves, bool isAdditive)
    {
        AnimatedPart[] parts = planned.Clip.Parts;
        ClipFrame frame = planned.Clip.Film.At(share);
        for (int i = 0; i < planned.Parts.Length; i++)
        {
            int part = planned.Parts[i];
            if (moves[part])
            {
                Lay(ref pose[part], frame[i], parts[i].Property.MixedAs, 1, isAdditive);
            }
        }
    }

    public void Begin(int partCount)
    {
        foreach (int part in Touched)
        {
            mixed[part] = default;
        }

        touchedCount = 0;
        if (mixed.Length < partCount)
        {
            mixed = new Mixed[partCount];
            touched = new int[partCount];
        }
    }

    /// <param name="share">The place in the clip, from 0 to 1.</param>
    public void Add(in PlannedClip planned, float share, float weight)
    {
        AnimatedPart[] parts = planned.Clip.Parts;
        ClipFrame frame = planned.Clip.Film.At(share);
        for (int i = 0; i < planned.Parts.Length; i++)
        {
            Add(planned.Parts[i], frame[i], weight, parts[i].Property.MixedAs);
        }
    }

    /// <summary>Adds a mix that was kept by <see cref="Keep"/>.</summary>
    public void Add(in KeptMix mix, AnimatedPart[] parts)
    {
        for (int i = 0; i < parts.Length; i++)
        {
            if (mix.Weights[i] > 0)
            {
                Add(i, mix.Sums[i] / mix.Weights[i], mix.Weights[i], parts[i].Property.MixedAs);
            }
        }
    }

    /// <summary>What was added so far is being left; what comes now fades in.</summary>
    public void BeginFade()
    {
        foreach (int part in Touched)
        {
            ref Mixed at = ref mixed[part];
            at.LeavingSum = at.Sum;
            at.LeavingWeight = at.Weight;
            at.Sum = default;
            at.Weight = 0;
        }
    }

    /// <param name="share">How far the fade has come, from 0 to 1.</param>
    public void EndFade(AnimatedPart[] parts, float share)
    {
        foreach (int part in Touched)
        {
            ref Mixed at = ref mixed[part];
            float leaving = MathF.Min(1, at.LeavingWeight) * (1 - share);
            float coming = MathF.Min(1, at.Weight) * share;
            float both = leaving + coming;
            if (both <= 0)
            {
                at.Weight = 0;
                continue;
            }

            Vector4 value = leaving <= 0 ? at.Sum / at.Weight
                : coming <= 0 ? at.LeavingSum / at.LeavingWeight
                : Between(parts[part].Property.MixedAs, at.LeavingSum / at.LeavingWeight, at.Sum / at.Weight, coming / both);
            at.Sum = value * both;
            at.Weight = both;
        }
    }

    public void Keep(in KeptMix mix)
    {
        for (int i = 0; i < mix.Sums.Length; i++)
        {
            (mix.Sums[i], mix.Weights[i]) = (mixed[i].Sum, mixed[i].Weight);
        }
    }

    public void LayOver(Span<Vector4> pose, AnimatedPart[] parts, bool[] moves, bool isAdditive)
    {
        foreach (int part in Touched)
        {
            ref Mixed at = ref mixed[part];
            if (at.Weight > 0 && moves[part])
            {
                Lay(ref pose[part], at.Sum / at.Weight, parts[part].Property.MixedAs, MathF.Min(1, at.Weight), isAdditive);
            }
        }
    }

    private static void Lay(ref Vector4 pose, Vector4 value, AnimatedProperty.Kind kind, float share, bool isAdditive) =>
        pose = isAdditive ? Added(kind, pose, value, share) : Between(kind, pose, value, share);

    private static Vector4 Between(AnimatedProperty.Kind kind, Vector4 from, Vector4 to, float share)
    {
        bool isTurn = kind == AnimatedProperty.Kind.Turn;
        if (share >= 1)
        {
            return to;
        }

        return isTurn ? Turned(Vector4.Normalize(from), Vector4.Normalize(to), share) : Vector4.Lerp(from, to, share);
    }

    /// <summary>Evenly on the way past the rest pose. A straight mix would do for small turns, but whips through the middle of large ones.</summary>
    private static Vector4 Turned(Vector4 from, Vector4 to, float share)
    {
        float nearness = Vector4.Dot(from, to);
        if (nearness < OtherWayRound)
        {
            (to, nearness) = (-to, -nearness);
        }

        if (nearness > 0.95f)
        {
            return Vector4.Normalize(Vector4.Lerp(from, to, share));
        }

        float angle = MathF.Acos(nearness);
        return (from * MathF.Sin((1 - share) * angle) + to * MathF.Sin(share * angle)) / MathF.Sin(angle);
    }

    private static Vector4 Added(AnimatedProperty.Kind kind, Vector4 below, Vector4 value, float share) => kind switch
    {
        AnimatedProperty.Kind.Turn =>
            (Between(kind, Quaternion.Identity.AsVector4(), value, share).AsQuaternion() * below.AsQuaternion()).AsVector4(),
        AnimatedProperty.Kind.Scale => below * Vector4.Lerp(Vector4.One, value, share),
        _ => below + value * share,
    };

    private void Add(int part, Vector4 value, float weight, AnimatedProperty.Kind kind)
    {
        ref Mixed at = ref mixed[part];
        if (!at.IsTouched)
        {
            at.IsTouched = true;
            touched[touchedCount++] = part;
        }

        bool isOtherWay = kind == AnimatedProperty.Kind.Turn && Vector4.Dot(at.Sum, value) < OtherWayRound * at.Weight;
        at.Sum += isOtherWay ? value * -weight : value * weight;
        at.Weight += weight;
    }

    private struct Mixed
    {
        public Vector4 Sum;
        public Vector4 LeavingSum;
        public float Weight;
        public float LeavingWeight;
        public bool IsTouched;
    }
}

/// <summary>A layer's movement at one moment, from which a cross-fade goes on.</summary>
internal readonly struct KeptMix(int partCount)
{
    public Vector4[] Sums { get; } = new Vector4[partCount];

    public float[] Weights { get; } = new float[partCount];
}
