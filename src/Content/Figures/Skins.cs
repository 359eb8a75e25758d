/*
 * Gives figures a common scale of skin colours, ordered from the palest to the darkest, as fixed
 * values to pick from.
 */
namespace Bravonauts.Content.Figures;

public static class Skins
{
    public static readonly Color Porcelain = Color.FromHex("FFE0C7");
    public static readonly Color Peach = Color.FromHex("FFCDA3");
    public static readonly Color Honey = Color.FromHex("E9AC74");
    public static readonly Color Caramel = Color.FromHex("C4834F");
    public static readonly Color Cocoa = Color.FromHex("8E5836");
    public static readonly Color Umber = Color.FromHex("6B4029");
}
