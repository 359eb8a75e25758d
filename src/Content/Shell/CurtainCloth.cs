/*
 * Draws two pictures for each kind of curtain, a pleat and a scallop, from three colours. The
 * constructor hands DrawPleat and DrawScallop to Dots.Picture; they get a place from 0 to 1, with
 * Y upwards, and return the colour there.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Shell;

/// <summary>What curtains are made of.</summary>
public sealed class CurtainCloth
{
    public static readonly CurtainCloth Purple = new("Purple curtains", "A566F0", "4A2188", "FFC61A");
    public static readonly CurtainCloth Green = new("Green curtains", "4CD070", "14683A", "FFE27A");

    /// <summary>In the colours of the hero of that name, who likes wool.</summary>
    public static readonly CurtainCloth Kippo = new("Kippo curtains", "33D3CC", "0A6F7C", "FF8A2B", isKnitted: true);

    private readonly Color light;
    private readonly bool isKnitted;

    private CurtainCloth(string name, string light, string dark, string trim, bool isKnitted = false)
    {
        Name = name;
        this.light = Color.FromHex(light);
        Dark = Color.FromHex(dark);
        Trim = Color.FromHex(trim);
        this.isKnitted = isKnitted;
        // The drawing methods read the colours and isKnitted, so those have to be set before this.
        Pleat = new Sprite(Dots.Picture("Pleat", 64, 512, DrawPleat));
        Scallop = new Sprite(Dots.Picture("Scallop", 256, 192, DrawScallop));
    }

    public string Name { get; }

    public Color Dark { get; }

    public Color Trim { get; }

    /// <summary>One fold from top to hem.</summary>
    public Sprite Pleat { get; }

    /// <summary>A bow of cloth that hangs from the top.</summary>
    public Sprite Scallop { get; }

    private Color DrawPleat(Vector2 place)
    {
        float across = place.X * 2 - 1;
        float fold = MathF.Sqrt(MathF.Max(0, 1 - across * across));
        float lit = Math.Clamp(0.1f + fold * 0.9f - across * 0.18f, 0, 1) * (0.72f + 0.28f * place.Y);
        // Towards the sides, where fold falls to 0, up to 0.02 is added, so the trim dips there
        // and seems to follow the round cloth.
        float height = place.Y + (1 - fold) * 0.02f;
        bool isTrim = height is > 0.05f and < 0.085f or > 0.1f and < 0.108f || (isKnitted && IsZigzag(across, height));
        return (isTrim ? Trim * (0.5f + 0.55f * lit) : Color.Lerp(Dark, light, lit)).WithAlpha(1);
    }

    private static bool IsZigzag(float across, float height)
    {
        // Swings between 0 and 0.025 three times across the pleat. It is 0.025 at both sides, so
        // the zigzag goes on in the next pleat.
        float tooth = MathF.Abs(Scalars.Repeat(across * 1.5f + 0.5f, 1) - 0.5f) * 0.05f;
        return height - tooth is > 0.13f and < 0.148f or > 0.165f and < 0.183f;
    }

    private Color DrawScallop(Vector2 place)
    {
        float across = place.X * 2 - 1;
        // The lower edge is a parabola, 0.08 up in the middle and 0.48 at the sides. Above it come
        // 0.09 of trim, then the cloth.
        float above = place.Y - 0.08f - 0.4f * across * across;
        if (above < 0.09f)
        {
            return (Trim * (0.78f + 0.22f * MathF.Sin(above / 0.09f * MathF.PI))).WithAlpha(Math.Clamp(above * 90, 0, 1));
        }

        float ripple = MathF.Sin((above * 14 + across * across * 3) * 1.2f);
        float lit = 0.6f + 0.26f * ripple - across * 0.1f - MathF.Pow(MathF.Abs(across), 6) * 0.45f;
        return Color.Lerp(Dark, light, lit);
    }
}
