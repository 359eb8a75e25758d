/*
 * Fixed background colours, which ModelBuilder multiplies by a shade from 0.66 to 1 on shiny, dull
 * and far forms that take shade, so that in corners and near the ground they come out darker than
 * written here.
 */
namespace Bravonauts.Content.Modelling;

/// <summary>Colours of what only stands behind and around.</summary>
public static class Calm
{
    public static readonly Color Lawn = Color.FromHex("93D069");
    public static readonly Color Grass = Color.FromHex("74BE5B");
    public static readonly Color Leaves = Color.FromHex("66B45E");
    public static readonly Color DeepLeaves = Color.FromHex("3F9461");
    public static readonly Color LightLeaves = Color.FromHex("A9D66C");
    public static readonly Color Bark = Color.FromHex("9C6B4A");
    public static readonly Color Plank = Color.FromHex("D6A36C");
    public static readonly Color LightPlank = Color.FromHex("E8C08C");
    public static readonly Color Soil = Color.FromHex("8E6248");
    public static readonly Color Sand = Color.FromHex("EFDDB0");
    public static readonly Color Stone = Color.FromHex("C5CAD4");
    public static readonly Color DarkStone = Color.FromHex("98A1B3");
    /// <summary>
    /// WaterCanvas doesn't use this: its Author method mixes a colour of its own, so a change here
    /// leaves that water as it is.
    /// </summary>
    public static readonly Color Water = Color.FromHex("86D2EE");
    /// <summary>
    /// Full white, 255 in all three, while Snow leans to blue with 243, 248 and 255.
    /// </summary>
    public static readonly Color Cloud = Color.FromHex("FFFFFF");
    public static readonly Color Snow = Color.FromHex("F3F8FF");
    public static readonly Color Paper = Color.FromHex("FBF4E6");
    public static readonly Color Butter = Color.FromHex("FBE3A4");
    public static readonly Color Peach = Color.FromHex("F7C9A4");
    public static readonly Color Brick = Color.FromHex("DB7F69");
    public static readonly Color Mint = Color.FromHex("B5E0CC");
    public static readonly Color Powder = Color.FromHex("A9CFE8");
    public static readonly Color Lilac = Color.FromHex("C3B4E6");
    public static readonly Color Dusk = Color.FromHex("5D5B8C");
    public static readonly Color Slate = Color.FromHex("74839C");

    /// <summary>Light from a window or a lamp.</summary>
    public static readonly Color LampLight = Color.FromHex("FFE9A8");
}
