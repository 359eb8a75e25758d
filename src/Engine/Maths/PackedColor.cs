using System.Numerics;

namespace Engine;

/// <summary>Colours in four bytes: red in the lowest, alpha in the highest.</summary>
public static class PackedColor
{
    public static uint Of(Vector4 color)
    {
        color = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)color.X | ((uint)color.Y << 8) | ((uint)color.Z << 16) | ((uint)color.W << 24);
    }
}
