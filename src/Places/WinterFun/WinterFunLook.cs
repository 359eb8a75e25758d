/*
 * Holds the colours that the models of this place share, and the landscape around it. Surroundings
 * starts from the ready-made winter landscape and evening light and replaces only what is named,
 * so whatever is not listed keeps its value from there. It also uses the colours and the small
 * animal declared above it, which ties it to its position in the class.
 */
namespace Bravonauts.Places.WinterFun;

/// <summary>The colours of winter fun: rosy snow under a violet dusk, cherry red, and gold wherever there is light.</summary>
internal static class WinterFunLook
{
    public static readonly Color Snow = Color.FromHex("FFF0F4");
    public static readonly Color Violet = Color.FromHex("8A7FCB");
    /// <summary>
    /// Also paints the runners of the sled, the pennants, the mouth of the ramp and the boots on
    /// the cover, so a change here shows in all of them.
    /// </summary>
    public static readonly Color Cherry = Color.FromHex("C8324B");
    public static readonly Color Gold = Color.FromHex("FFC95C");
    public static readonly Color Cream = Color.FromHex("FFF2DE");
    public static readonly Color Pine = Color.FromHex("2E7F62");
    public static readonly Color Wood = Color.FromHex("A8623C");
    public static readonly Color Shade = Color.FromHex("4A3A6E");

    /// <summary>As small as a hand, with half a biscuit in its mouth.</summary>
    private static readonly Model BiscuitThief = new("Biscuit thief", make =>
    {
        Color fur = Color.FromHex("B5703E");
        make.Ball(new Vector3(0.13f, 0.12f, 0.18f), new Vector3(0, 0.2f, 0.04f), fur);
        make.Ball(new Vector3(0.13f, 0.12f, 0.12f), new Vector3(0, 0.36f, -0.12f), fur);
        // The nose is at negative z: that way is forward for this model.
        make.Ball(0.035f, new Vector3(0, 0.36f, -0.245f), Cherry);
        make.Can(0.09f, 0.035f, new Vector3(0.05f, 0.27f, -0.22f), Color.FromHex("F0BE6A"), new Vector3(74, 0, 14), round: 0.012f);
        // What comes in pairs is built once and mirrored by side.
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(0.03f, new Vector3(side * 0.06f, 0.42f, -0.215f), Bright.White);
            // Its front reaches z -0.257, the white of the eye only -0.245, so the pupil stands
            // out instead of vanishing inside.
            make.Ball(0.017f, new Vector3(side * 0.057f, 0.42f, -0.24f), Bright.Ink);
            make.Tube([new(side * 0.05f, 0.46f, -0.1f), new(side * 0.1f, 0.56f, -0.09f), new(side * 0.17f, 0.62f, -0.1f)], 0.016f, Cream);
            // A short prong that leaves the antler near its middle and points inwards.
            make.Rod(new Vector3(side * 0.09f, 0.55f, -0.09f), new Vector3(side * 0.05f, 0.62f, -0.09f), 0.013f, Cream);
            foreach (float z in (ReadOnlySpan<float>)[-0.06f, 0.14f])
            {
                make.Rod(new Vector3(side * 0.07f, 0.02f, z), new Vector3(side * 0.07f, 0.16f, z), 0.03f, fur);
            }
        }
    });

    /// <summary>
    /// Static fields are set in the order in which they are written. Above Snow or BiscuitThief
    /// this one would pick up their empty defaults.
    /// </summary>
    public static readonly Landscape Surroundings = Landscape.Winter with
    {
        Ground = Snow,
        Hills = [Color.FromHex("F8DDE8"), Color.FromHex("DCC4EA"), Color.FromHex("B4A4DE")],
        OnPegs = [BiscuitThief],
        Middle = [.. WinterThings.SnowHeaps],
        Light = Lights.Evening with
        {
            SunHeight = 34,
            SunSide = 48,
            Sun = Color.FromHex("FFD0B0"),
            SunStrength = 1.1f,
            SkyTop = Color.FromHex("4E4AA2"),
            SkyMiddle = Color.FromHex("A98AD0"),
            SkyBottom = Color.FromHex("FFC6C0"),
            Glow = Color.FromHex("9A5A70"),
            Haze = Color.FromHex("C6A6DA"),
            HazeRange = new Vector2(22, 90),
            Above = Color.FromHex("C0B6EA"),
            Below = Color.FromHex("C4A4C4"),
            Front = Color.FromHex("7C6A66"),
            LeftRim = Color.FromHex("FFC9A0"),
            RightRim = Color.FromHex("C9A8FF"),
            CloudCount = 3,
            Clouds = Color.FromHex("D9B2DE"),
            Air = static (scene, width) => Airs.AddSnowfall(scene, width),
        },
    };
}
