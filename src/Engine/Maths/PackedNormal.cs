using System.Numerics;

namespace Engine;

/// <summary>A direction in four bytes, right to a tenth of a degree. There is one for each corner of everything that is to be seen.</summary>
public readonly record struct PackedNormal
{
    private const int Bits = 10;
    private const int Most = (1 << (Bits - 1)) - 1;

    /// <summary>As graphics cards read it: x in the lowest bits, then y and z.</summary>
    private readonly int bits;

    private PackedNormal(int bits) => this.bits = bits;

    public static implicit operator Vector3(PackedNormal normal) =>
        new Vector3(Part(normal.bits, 0), Part(normal.bits, 1), Part(normal.bits, 2)) / Most;

    /// <param name="normal">Of any length.</param>
    public static implicit operator PackedNormal(Vector3 normal)
    {
        normal = normal.Normalized() * Most;
        return new PackedNormal(Part(normal.X, 0) | Part(normal.Y, 1) | Part(normal.Z, 2));
    }

    private static int Part(int bits, int place) => bits << (32 - Bits * (place + 1)) >> (32 - Bits);

    private static int Part(float value, int place) => ((int)MathF.Round(value) & ((1 << Bits) - 1)) << (Bits * place);
}
