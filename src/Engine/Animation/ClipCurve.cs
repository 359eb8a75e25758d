using System.Numerics;

namespace Engine;

/// <summary>What a clip does with one property of one bone, as it was written.</summary>
internal sealed class ClipCurve(string bone, AnimatedProperty property)
{
    // There are ten thousand curves, so each is as small as can be.
    private Key[] keys = [];
    private ClipWave[] waves = [];

    public string Bone => bone;

    public AnimatedProperty Property => property;

    /// <summary>It belongs to whole poses, and is at rest where one of them doesn't name it.</summary>
    public bool IsPosed { get; set; }

    public Vector4 AtRest => RestOf(property);

    private bool IsStepped => property == AnimatedProperty.Shown;

    public static Vector4 RestOf(AnimatedProperty property) =>
        property.MixedAs == AnimatedProperty.Kind.Scale ? new Vector4(1, 1, 1, 0) : Vector4.Zero;

    public void Add(float at, Vector4 value, Ease ease)
    {
        int place = Array.FindLastIndex(keys, key => key.At <= at) + 1;
        if (place > 0 && keys[place - 1].At == at)
        {
            keys[place - 1] = new Key(at, value, ease);
            return;
        }

        keys = [.. keys.AsSpan(0, place), new Key(at, value, ease), .. keys.AsSpan(place)];
    }

    public void Add(ClipWave wave) => waves = [.. waves, wave];

    /// <summary>No more keys will come. Nearly half of the curves stand still: one key says that too. Returns what the curve moves.</summary>
    public AnimatedPart Settle()
    {
        if (keys.Length > 1 && Array.TrueForAll(keys, key => key.Value == keys[0].Value))
        {
            keys = [keys[0]];
        }

        return new AnimatedPart(bone, property);
    }

    public ClipCurve Mirrored() => new(Mirror.Name(bone), property)
    {
        keys = Array.ConvertAll(keys, key => key with { Value = Mirror.Value(property, key.Value) }),
        waves = Array.ConvertAll(waves, wave => wave with { Reach = Mirror.Value(property, wave.Reach) }),
    };

    /// <summary>Works the curve out for every frame of the clip, or for one if it stands.</summary>
    public Vector4[] Play(int frames, bool loops)
    {
        bool stands = frames == 1 || (keys.Length <= 1 && waves.Length == 0);
        var samples = new Vector4[stands ? 1 : frames];
        var slopes = new Vector4[stands ? 0 : keys.Length];
        for (int i = 0; i < slopes.Length; i++)
        {
            slopes[i] = SlopeAt(i, loops);
        }

        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = At(stands ? 0 : (float)i / (samples.Length - 1), loops, slopes);
        }

        if (property.MixedAs == AnimatedProperty.Kind.Turn)
        {
            ToQuaternions(samples);
        }

        return samples;
    }

    private static void ToQuaternions(Vector4[] samples)
    {
        for (int i = 0; i < samples.Length; i++)
        {
            // Of the two ways to write a turn, the one next to the last sample lets neighbours be mixed.
            Vector4 turn = Rotations.FromEuler(samples[i].AsVector3()).AsVector4();
            samples[i] = i > 0 && Vector4.Dot(turn, samples[i - 1]) < 0 ? -turn : turn;
        }
    }

    private Vector4 At(float share, bool loops, Vector4[] slopes)
    {
        float at = loops ? share - MathF.Floor(share) : share;
        Vector4 value = keys.Length == 0 ? AtRest : Keyed(at, loops, slopes);
        foreach (ClipWave wave in waves)
        {
            value += wave.At(at);
        }

        return value;
    }

    private Vector4 Keyed(float at, bool loops, Vector4[] slopes)
    {
        int next = 0;
        while (next < keys.Length && keys[next].At <= at)
        {
            next++;
        }

        if (keys.Length == 1 || (!loops && (next == 0 || next == keys.Length)))
        {
            return keys[Math.Clamp(next - 1, 0, keys.Length - 1)].Value;
        }

        Key from = KeyAt(next - 1, loops);
        Key to = KeyAt(next, loops);
        float length = to.At - from.At;
        float share = length <= 0 ? 1 : (at - from.At) / length;
        if (IsStepped)
        {
            return from.Value;
        }

        if (to.Ease != Ease.Unset)
        {
            return from.Value + (to.Value - from.Value) * to.Ease.At(share);
        }

        // In a loop the first and the last key are neighbours.
        Vector4 leaving = slopes[(next - 1 + keys.Length) % keys.Length] * length;
        Vector4 arriving = slopes[next % keys.Length] * length;
        float squared = share * share;
        float cubed = squared * share;
        return (2 * cubed - 3 * squared + 1) * from.Value + (cubed - 2 * squared + share) * leaving
            + (3 * squared - 2 * cubed) * to.Value + (cubed - squared) * arriving;
    }

    /// <summary>The key of this number; in a loop they go on before the first and after the last.</summary>
    private Key KeyAt(int number, bool loops)
    {
        if (!loops)
        {
            return keys[Math.Clamp(number, 0, keys.Length - 1)];
        }

        // A key at the very end stands for the first one of the next round too.
        bool isClosed = keys.Length > 1 && keys[0].At == 0 && keys[^1].At == 1;
        int count = isClosed ? keys.Length - 1 : keys.Length;
        int round = (int)MathF.Floor((float)number / count);
        Key key = keys[number - round * count];
        if (isClosed && number - round * count == 0 && round > 0)
        {
            key = keys[^1] with { At = 0 };
        }

        return key with { At = key.At + round };
    }

    /// <summary>Flat at turning points, so that a key is never overshot unless an ease asks for it.</summary>
    private Vector4 SlopeAt(int number, bool loops)
    {
        Key before = KeyAt(number - 1, loops);
        Key key = KeyAt(number, loops);
        Key after = KeyAt(number + 1, loops);
        Vector4 slope = Vector4.Zero;
        for (int i = 0; i < 4; i++)
        {
            float coming = before.At == key.At ? 0 : (key.Value[i] - before.Value[i]) / (key.At - before.At);
            float going = after.At == key.At ? 0 : (after.Value[i] - key.Value[i]) / (after.At - key.At);
            slope[i] = coming * going <= 0 ? 0 : 2 * coming * going / (coming + going);
        }

        return slope;
    }

    private readonly record struct Key(float At, Vector4 Value, Ease Ease);
}

/// <summary>A movement to and fro on top of a curve.</summary>
internal readonly record struct ClipWave(Vector4 Reach, float Cycles, float Phase, float From, float To)
{
    public Vector4 At(float share) => share < From || share > To
        ? Vector4.Zero
        : Reach * MathF.Sin(((share - From) / (To - From) * Cycles + Phase) * MathF.Tau);
}
