using System.Numerics;

namespace Bravonauts.BrickBuilding;

internal static class Wiggles
{
    private const float SecondsOfSwing = 0.16f;

    /// <summary>Swings a button to and fro, ever less. Kill the last swing first.</summary>
    public static Tween Wiggle(this Transform button)
    {
        TweenSequence sequence = new();
        foreach (float angle in (ReadOnlySpan<float>)[18, -18, 9, -9, 0])
        {
            sequence.Append(button.RotateLocalTo(new Vector3(0, 0, angle), SecondsOfSwing));
        }

        return sequence;
    }
}
