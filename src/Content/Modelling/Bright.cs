/*
 * Fixed colours, each read from six hex digits for red, green and blue when the class is set up,
 * and shared by whatever code names them.
 */
namespace Bravonauts.Content.Modelling;

/// <summary>Colours of things that a child can touch.</summary>
public static class Bright
{
    public static readonly Color Cherry = Color.FromHex("EB3B36");
    /// <summary>
    /// Model stripes its Sun-coloured box with this when a build throws, so the two must stay easy
    /// to tell apart.
    /// </summary>
    public static readonly Color Tangerine = Color.FromHex("FF8324");
    public static readonly Color Sun = Color.FromHex("FFC928");
    public static readonly Color Lime = Color.FromHex("A4D93A");
    public static readonly Color Leaf = Color.FromHex("3DB54D");
    public static readonly Color Teal = Color.FromHex("1DBBB0");
    public static readonly Color Sky = Color.FromHex("3FB4F2");
    public static readonly Color Blue = Color.FromHex("2F72E8");
    public static readonly Color Grape = Color.FromHex("8F55E0");
    public static readonly Color Pink = Color.FromHex("FF7AB0");
    public static readonly Color Rose = Color.FromHex("FFB3C9");
    public static readonly Color Honey = Color.FromHex("EDA64E");
    public static readonly Color Toffee = Color.FromHex("C77B3B");
    public static readonly Color Chocolate = Color.FromHex("7A4A2E");
    public static readonly Color Cream = Color.FromHex("FFF0D2");
    /// <summary>
    /// With 250, 248 and 242 it is a little warmer than Color.White, which BalloonForm and Dots
    /// use, so one can't simply replace the other.
    /// </summary>
    public static readonly Color White = Color.FromHex("FAF8F2");
    public static readonly Color Silver = Color.FromHex("C9D2DE");

    /// <summary>Of electricity.</summary>
    public static readonly Color Spark = Color.FromHex("FFF07A");
    public static readonly Color Ink = Color.FromHex("35304A");
}
