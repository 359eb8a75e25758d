/*
 * Holds four float channels that no constructor or operator clamps, so products may leave the
 * range from 0 to 1. The implicit conversions to and from Vector4 let blending and comparison run
 * on whole vectors. Equality has a tolerance, and the hash code is made to agree with it. Hex text
 * is read through one parser, which FromHex turns into a throwing variant.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Red, green, blue and alpha, usually from 0 to 1.</summary>
public readonly struct Color(float r, float g, float b, float a = 1) : IEquatable<Color>
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);
    public static readonly Color Red = new(1, 0, 0);
    public static readonly Color Green = new(0, 1, 0);
    public static readonly Color Blue = new(0, 0, 1);
    public static readonly Color Yellow = new(1, 0.92f, 0.016f);
    public static readonly Color Cyan = new(0, 1, 1);
    public static readonly Color Magenta = new(1, 0, 1);
    public static readonly Color Gray = new(0.5f, 0.5f, 0.5f);

    public float R { get; } = r;

    public float G { get; } = g;

    public float B { get; } = b;

    /// <summary>
    /// The constructor gives alpha 1 if none is passed, but default(Color) skips it and has alpha
    /// 0, which equals Clear and not Black.
    /// </summary>
    public float A { get; } = a;

    public static bool operator ==(Color left, Color right) => left.Equals(right);

    public static bool operator !=(Color left, Color right) => !left.Equals(right);

    public static Color operator *(Color left, Color right) => new(left.R * right.R, left.G * right.G, left.B * right.B, left.A * right.A);

    /// <summary>
    /// Scales alpha too; follow with WithAlpha to keep the opacity.
    /// </summary>
    public static Color operator *(Color color, float factor) => new(color.R * factor, color.G * factor, color.B * factor, color.A * factor);

    public static implicit operator Vector4(Color color) => new(color.R, color.G, color.B, color.A);

    public static implicit operator Color(Vector4 color) => new(color.X, color.Y, color.Z, color.W);

    /// <summary>From "#RGB", "#RGBA", "#RRGGBB" or "#RRGGBBAA", with or without the "#".</summary>
    public static Color FromHex(string text) =>
        TryFromHex(text, out Color color) ? color : throw new FormatException($"'{text}' is no colour.");

    public static bool TryFromHex(string text, out Color color)
    {
        string digits = text.TrimStart('#');
        if (digits.Length is 3 or 4)
        {
            // Doubles each digit, so "F80" becomes "FF8800" and is then read like the long form.
            digits = string.Concat(digits.Select(digit => new string(digit, 2)));
        }

        color = default;
        // The length check limits the number to 32 bits, and the specifier admits neither signs
        // nor spaces. On failure the colour stays at its default.
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint bits))
        {
            return false;
        }

        if (digits.Length == 6)
        {
            // Moves the colour up and appends full alpha: FF8800 becomes FF8800FF, so both lengths
            // share the unpacking below.
            bits = (bits << 8) | 0xFF;
        }

        color = new Color((bits >> 24) / 255f, ((bits >> 16) & 0xFF) / 255f, ((bits >> 8) & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    /// <summary>
    /// The share is clamped, so 1.5 gives the end colour and nothing is extrapolated.
    /// </summary>
    public static Color Lerp(Color from, Color to, float share) => Vector4.Lerp(from, to, Math.Clamp(share, 0, 1));

    public Color WithAlpha(float alpha) => new(R, G, B, alpha);

    /// <summary>
    /// Being near is not transitive: two colours may both equal a third and yet differ from each
    /// other.
    /// </summary>
    public bool Equals(Color other) => Vector4.DistanceSquared(this, other) < Vectors.EqualSquared;

    public override bool Equals(object? obj) => obj is Color other && Equals(other);

    // Nearly equal colours are equal, so a hash may only tell apart what lies far apart.
    public override int GetHashCode() => 0;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"({R:0.###}, {G:0.###}, {B:0.###}, {A:0.###})");
}
