using System.Numerics;

namespace Rehearsals;

/// <summary>A few numbers that tell one move from another: an arm that goes down in place of up changes them, or one that goes later.</summary>
internal static class MoveNumbers
{
    private const int Moments = 9;

    public static IEnumerable<(string Trait, LookValue Value)> Of(Clip move)
    {
        Vector3 sum = default;
        for (int i = 0; i < Moments; i++)
        {
            float share = (float)i / (Moments - 1);
            foreach ((string bone, Vector4 value) in move.At(share))
            {
                sum += (1 + share) * WeightOf(bone) * new Vector3(value.X, value.Y, value.Z);
            }
        }

        yield return ("pose", LookValue.Of(sum / Moments));
        yield return ("seconds", LookValue.Of(move.Length));
    }

    /// <summary>No two bones have the same, so that it matters which of them moves.</summary>
    private static float WeightOf(string bone) => 0.5f + bone.Aggregate(7, static (sum, letter) => (sum * 31 + letter) % 997) / 997f;
}
