/*
 * Returns recipes for trunks: a call only captures the colours, and the shapes are added when the
 * returned action runs on a FigureBuilder. Jumper, Belly, Broad and Slim fill both Hips and Chest,
 * Skirt fills Hips alone, and Ball, SpinningTop and Tent fill Chest alone, so whoever combines
 * them must know which bone is still bare. Offsets count from the bone a piece is added to. Bands
 * and buttons repeat numbers of the profile they lie on, so the two have to be changed together.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Trunks. They hang on the chest and reach down over the hips.</summary>
public static class Bodies
{
    /// <summary>A jumper over trousers.</summary>
    public static Action<FigureBuilder> Jumper(Color jumper, Color trousers, Color? hem = null) => make =>
    {
        make.Hips.Block(new Vector3(0.43f, 0.17f, 0.33f), new Vector3(0, -0.05f, 0), trousers, round: 0.08f);
        make.Chest.Add(Shapes.Box(new Vector3(0.47f, 0.5f, 0.35f), 0.13f, 3), new Vector3(0, 0.205f, 0), jumper);
        // With no hem given, this band and the collar below take the jumper's colour, so two
        // colours are enough for a whole trunk.
        make.Chest.Block(new Vector3(0.49f, 0.07f, 0.37f), new Vector3(0, -0.055f, 0), hem ?? jumper, round: 0.033f);
        make.Chest.Can(0.13f, 0.07f, new Vector3(0, 0.405f, 0), hem ?? jumper, round: 0.03f);
    };

    /// <summary>Somebody who likes cake.</summary>
    public static Action<FigureBuilder> Belly(Color jumper, Color trousers) => make =>
    {
        make.Hips.Ball(new Vector3(0.285f, 0.17f, 0.25f), new Vector3(0, -0.02f, 0), trousers);
        make.Chest.Turned([new(0, -0.13f), new(0.2f, -0.13f), new(0.325f, 0.03f), new(0.31f, 0.19f), new(0.215f, 0.37f), new(0.1f, 0.44f),
            new(0, 0.44f)], default, jumper, round: 0.16f, sides: 20);
        // The ring is fitted to the profile by hand: at height -0.07 the line from (0.2, -0.13) to
        // (0.325, 0.03) has a radius of 0.2 + 0.125 * 0.375 = 0.247, and 0.262 lies just outside
        // it.
        make.Chest.Tube(Rings.Level(0.262f, -0.07f, 14), 0.036f, Color.Lerp(jumper, Bright.Ink, 0.14f), steps: 2);
    };

    /// <summary>Shoulders like a wardrobe.</summary>
    public static Action<FigureBuilder> Broad(Color jumper, Color trousers) => make =>
    {
        make.Hips.Block(new Vector3(0.42f, 0.17f, 0.32f), new Vector3(0, -0.05f, 0), trousers, round: 0.08f);
        make.Chest.Block(new Vector3(0.46f, 0.34f, 0.35f), new Vector3(0, -0.06f, 0), jumper, round: 0.12f);
        // It sits only 0.19 above the lower block, less than the height of either, so the width
        // grows from 0.46 to 0.68 without a gap.
        make.Chest.Block(new Vector3(0.68f, 0.32f, 0.4f), new Vector3(0, 0.13f, 0), jumper, round: 0.15f);
        make.Chest.Can(0.14f, 0.07f, new Vector3(0, 0.405f, 0), Color.Lerp(jumper, Bright.White, 0.3f), round: 0.03f);
    };

    /// <summary>Narrow all the way down.</summary>
    public static Action<FigureBuilder> Slim(Color jumper, Color trousers) => make =>
    {
        make.Hips.Block(new Vector3(0.36f, 0.17f, 0.28f), new Vector3(0, -0.05f, 0), trousers, round: 0.08f);
        make.Chest.Add(Shapes.Box(new Vector3(0.37f, 0.52f, 0.29f), 0.12f, 3), new Vector3(0, 0.2f, 0), jumper);
        make.Chest.Can(0.12f, 0.13f, new Vector3(0, 0.385f, 0), Color.Lerp(jumper, Bright.White, 0.4f), round: 0.04f);
    };

    /// <summary>Worn over any trousers. It swings with the hips and ends above the knee.</summary>
    public static Action<FigureBuilder> Skirt(Color cloth, Color hem) => make =>
    {
        make.Hips.Turned([new(0, -0.17f), new(0.3f, -0.19f), new(0.345f, -0.2f), new(0.27f, -0.03f), new(0.235f, 0.1f), new(0, 0.1f)],
            default, cloth, round: 0.035f, sides: 20);
        make.Hips.Tube(Rings.Level(0.335f, -0.185f, 14), 0.032f, hem, steps: 2);
    };

    public static Action<FigureBuilder> Ball(Color jumper, Color belt) => make =>
    {
        make.Chest.Turned([new(0, -0.2f), new(0.2f, -0.2f), new(0.34f, -0.03f), new(0.335f, 0.14f), new(0.23f, 0.37f), new(0.1f, 0.45f),
            new(0, 0.45f)], default, jumper, round: 0.2f, sides: 24);
        make.Chest.Tube(Rings.Level(0.318f, -0.035f, 14), 0.036f, belt, steps: 2);
        make.Chest.Block(new Vector3(0.13f, 0.1f, 0.05f), new Vector3(0, -0.085f, 0.335f), Bright.Sun, round: 0.02f);
        make.Chest.Tube(Rings.Level(0.14f, 0.43f, 12), 0.045f, belt, steps: 2);
    };

    /// <summary>Wide at the shoulders and pointed at the foot.</summary>
    public static Action<FigureBuilder> SpinningTop(Color upper, Color lower) => make =>
    {
        make.Chest.Turned([new(0, -0.2f), new(0.07f, -0.2f), new(0.13f, -0.08f), new(0.27f, 0.09f), new(0.27f, 0.1f)], default,
            lower, round: 0.08f, sides: 24);
        // Neither half is closed at the waist: the lower profile stops at radius 0.27 and height
        // 0.1, and this one starts at 0.26 and 0.07. The overlap of 0.03 hides both open edges.
        make.Chest.Turned([new(0.26f, 0.07f), new(0.365f, 0.13f), new(0.36f, 0.2f), new(0.24f, 0.37f), new(0.1f, 0.45f), new(0, 0.45f)],
            default, upper, round: 0.07f, sides: 24);
        make.Chest.Tube(Rings.Level(0.35f, 0.14f, 14), 0.032f, Bright.White, steps: 2);
    };

    /// <summary>A coat like a tent, almost down to the ground.</summary>
    public static Action<FigureBuilder> Tent(Color coat, Color trim) => make =>
    {
        make.Chest.Turned([new(0, -0.36f), new(0.4f, -0.4f), new(0.39f, -0.3f), new(0.343f, -0.12f), new(0.3f, 0.04f), new(0.255f, 0.18f),
            new(0.205f, 0.31f), new(0.15f, 0.42f), new(0, 0.44f)], default, coat, round: 0.06f, sides: 24);
        make.Chest.Tube(Rings.Level(0.395f, -0.36f, 16), 0.045f, trim, steps: 2);
        for (int i = 0; i < 3; i++)
        {
            // Each button is 0.17 lower and 0.045 further out, to keep up with the flare of the
            // coat. The last one has height -0.1 and depth 0.322, where the profile's radius is
            // about 0.338, and its own 0.025 still lifts it clear of the cloth.
            make.Chest.Ball(new Vector3(0.042f, 0.042f, 0.025f), new Vector3(0, 0.24f - i * 0.17f, 0.232f + i * 0.045f), trim);
        }
    };
}
