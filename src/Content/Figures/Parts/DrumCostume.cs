/*
 * Builds a drum-shaped trunk and the mittens, boots and earmuffs that go with it, as separate
 * actions that a caller can combine. Body fills Hips and Chest, and Earmuffs fills Head. Fists and
 * WideBoots hand a callback to OnBoth, which supplies the limb's builder and a side factor;
 * offsets multiplied by that factor are mirrored.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Somebody broad who booms: a kettledrum on wide boots, with woolly earmuffs against the noise.</summary>
public static class DrumCostume
{
    private const int Screws = 8;

    public static Action<FigureBuilder> Body(Color kettle, Color rim) => make =>
    {
        make.Hips.Block(new Vector3(0.4f, 0.17f, 0.32f), new Vector3(0, -0.07f, 0), rim, round: 0.08f);
        make.Chest.Turned([new(0, -0.2f), new(0.15f, -0.2f), new(0.3f, -0.13f), new(0.39f, 0.02f), new(0.415f, 0.22f), new(0, 0.22f)],
            default, kettle, round: 0.12f, sides: 26);
        // The skin starts at 0.2, a little below the kettle's top at 0.22, so no slit opens
        // between them. The ring at 0.24 covers the seam.
        make.Chest.Turned([new(0, 0.2f), new(0.4f, 0.2f), new(0.39f, 0.31f), new(0.2f, 0.42f), new(0, 0.44f)], default,
            Bright.Cream, round: 0.09f, sides: 26);
        make.Chest.Tube(Rings.Level(0.405f, 0.24f, 16), 0.042f, rim, steps: 2);
        for (int i = 0; i < Screws; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / Screws);
            // The half step in the angle puts the screws at 22.5, 67.5, 112.5 degrees and so on,
            // which leaves the middle of the front free. The foot at radius 0.4 just clears the
            // kettle, about 0.391 wide at that height.
            make.Chest.Rod(new(cosine * 0.425f, 0.23f, sine * 0.425f), new(cosine * 0.4f, 0.03f, sine * 0.4f), 0.02f, rim);
            make.Chest.Ball(0.036f, new Vector3(cosine * 0.4f, 0.03f, sine * 0.4f), rim);
        }
    };

    /// <summary>Mittens as large as melons.</summary>
    public static Action<FigureBuilder> Fists(Color mittens, Color cuffs) => make => make.OnBoth("Hand", (hand, side) =>
    {
        hand.Ball(new Vector3(0.15f, 0.145f, 0.145f), new Vector3(0, -0.02f, 0), mittens);
        hand.Ball(new Vector3(0.055f, 0.075f, 0.055f), new Vector3(side * -0.08f, 0.01f, 0.115f), mittens, new Vector3(-20, 0, 0));
        hand.Can(0.125f, 0.07f, new Vector3(0, 0.075f, 0), cuffs, round: 0.034f);
    });

    public static Action<FigureBuilder> WideBoots(Color boots, Color soles) => make => make.OnBoth("Foot", (foot, side) =>
    {
        foot.Ball(new Vector3(0.155f, 0.12f, 0.2f), new Vector3(side * 0.025f, 0.035f, 0.055f), boots);
        foot.Can(0.145f, 0.13f, new Vector3(side * 0.01f, 0, 0), boots, round: 0.05f);
        // Raised by its own half height of 0.035, the sole has its lowest point exactly
        // AnkleHeight below the foot's origin. Change both numbers together, or the figure sinks
        // or floats.
        foot.Ball(new Vector3(0.17f, 0.035f, 0.215f), new Vector3(side * 0.025f, 0.035f - Skeleton.AnkleHeight, 0.055f), soles);
    });

    public static Action<FigureBuilder> Earmuffs(Color wool, Color band) => make =>
    {
        make.Head.Tube([new(-0.33f, 0.3f, -0.02f), new(-0.31f, 0.5f, -0.02f), new(-0.17f, 0.62f, -0.02f), new(0, 0.65f, -0.02f),
            new(0.17f, 0.62f, -0.02f), new(0.31f, 0.5f, -0.02f), new(0.33f, 0.3f, -0.02f)], 0.04f, band);
        foreach (float side in (float[])[-1, 1])
        {
            var ear = new Vector3(side * 0.36f, 0.26f, -0.01f);
            make.Head.Ball(new Vector3(0.1f, 0.16f, 0.16f), ear, wool);
            foreach (Vector3 tuft in Sunflower.OnBall(11))
            {
                // The tufts reach past the smooth ball beneath: for a point of length one, 0.07 +
                // 0.066 = 0.136 sideways against 0.1.
                make.Head.Ball(0.066f, ear + tuft * new Vector3(0.07f, 0.125f, 0.125f), wool);
            }
        }
    };
}
