using System.Numerics;

namespace Engine;

/// <summary>A colour in four bytes, as graphics cards read it: red in the lowest, alpha in the highest.</summary>
public readonly record struct PackedColor
{
    public static readonly PackedColor White = Of(Vector4.One);

    private readonly uint bytes;

    private PackedColor(uint bytes) => this.bytes = bytes;

    public static implicit operator Vector4(PackedColor color) =>
        new Vector4(color.bytes & 0xFF, (color.bytes >> 8) & 0xFF, (color.bytes >> 16) & 0xFF, color.bytes >> 24) / 255;

    public static PackedColor Of(Vector4 color)
    {
        color = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return new PackedColor((uint)color.X | ((uint)color.Y << 8) | ((uint)color.Z << 16) | ((uint)color.W << 24));
    }
}
