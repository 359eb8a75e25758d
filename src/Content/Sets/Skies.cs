/*
 * Clouds and heavenly bodies, built from balls, flat cutouts and a tube. None of them casts a
 * shadow, and the clouds take no shade either. Only the clouds vary by chance; the others have
 * fixed measures, with a radius of 1 for sun, planet and moon, so whoever places them can scale
 * them alike.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What is seen in the sky.</summary>
public static class Skies
{
    public static readonly Model[] Clouds = Model.Variants("Cloud", 3, (make, dice) =>
    {
        make.Finish = Finish.Far;
        make.TakesShade = false;
        make.CastsShadow = false;
        make.IsOffGround = true;
        // The upper end is left out for whole numbers, as where Rows picks a model by index, so
        // there are 4 or 5 clumps.
        int clumps = dice.Range(4, 6);
        for (int i = 0; i < clumps; i++)
        {
            // 1 in the middle of the row and less towards its ends, which makes the outer clumps
            // smaller. With 5 clumps the middle one gets 1 and the first 1 - 2 / 5 * 1.3 = 0.48.
            float middle = 1 - MathF.Abs(i - (clumps - 1) / 2f) / clumps * 1.3f;
            float radius = 0.42f + 0.5f * middle * dice.Range(0.8f, 1.1f);
            make.Ball(new Vector3(radius * 1.15f, radius * 0.82f, radius * 0.7f),
                new Vector3((i - (clumps - 1) / 2f) * 0.78f, radius * 0.5f, dice.Range(-0.15f, 0.15f)), Color.White,
                low: Color.FromHex("E6F1FF"));
        }
    });

    /// <summary>A low sun, to look out from behind hills.</summary>
    public static readonly Model EveningSun = new("Evening sun", make =>
    {
        make.Finish = Finish.Heavenly;
        make.CastsShadow = false;
        make.IsOffGround = true;
        make.Cutout(Outlines.Circle(1, 40), 0.1f, default, Color.FromHex("FFF6CC"), low: Color.FromHex("FFD37A"));
    });

    /// <summary>With a ring like the brim of a hat.</summary>
    public static readonly Model Planet = new("Planet", make =>
    {
        make.Finish = Finish.Heavenly;
        make.CastsShadow = false;
        make.IsOffGround = true;
        make.Ball(1, default, Color.FromHex("FFD9A8"), low: Color.FromHex("C8629A"));
        make.Within(default, new Vector3(14, 0, -16), () => make.Tube(Rings.Level(1.7f, 0, 24), 0.1f, Color.FromHex("8FE6E8"), steps: 2));
    });

    public static readonly Model Moon = new("Moon", make =>
    {
        make.IsOffGround = true;
        make.Finish = Finish.Heavenly;
        make.CastsShadow = false;
        make.Cutout(Outlines.Circle(1, 32), 0.1f, default, Color.FromHex("FFF3C9"), low: Color.FromHex("FFE29A"));
        // Z is a crater's radius here, not its depth. Distance from the middle plus radius has to
        // stay below 1, or a crater would stick out over the moon's rim.
        foreach (Vector3 crater in (ReadOnlySpan<Vector3>)[new(-0.35f, 0.25f, 0.2f), new(0.3f, -0.3f, 0.26f), new(0.38f, 0.42f, 0.12f)])
        {
            make.Cutout(Outlines.Circle(crater.Z, 16), 0.1f, new Vector3(crater.X, crater.Y, -0.03f), Color.FromHex("F6DF9F"), round: 0.01f);
        }
    });

    public static readonly Model Star = new("Star", make =>
    {
        make.Finish = Finish.Glowing;
        make.CastsShadow = false;
        make.Cutout(Outlines.Star(0.3f), 0.06f, default, Color.FromHex("FFF6CF"), round: 0.03f, low: Color.FromHex("FFD98A"));
    });
}
