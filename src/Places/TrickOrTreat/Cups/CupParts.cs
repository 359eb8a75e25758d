/*
 * Builds the models of the cups game from simple solids, each by a recipe that gets a
 * ModelBuilder. Cup and SmallCup share their body through Shape and differ in the eyes alone. The
 * origin of a cup lies in the middle of its open rim on the ground, and faces look towards
 * negative z. CupHeight and CupRadius also give CupsScene the measures for collider and obstacle,
 * so shape and physics change together.
 */
namespace Bravonauts.Places.TrickOrTreat;

/// <summary>What the game is played with: cups, what is under them, and a tea tray that flies.</summary>
internal static class CupParts
{
    /// <summary>
    /// The top of the outline in Shape. The raspberry ring up there reaches 1.43, a hair above it.
    /// </summary>
    public const float CupHeight = 1.42f;
    /// <summary>
    /// The widest point of the wall, at the rim on the ground. The raspberry band (0.8) and the
    /// handle stick out beyond it.
    /// </summary>
    public const float CupRadius = 0.78f;

    private static readonly Color Raspberry = Color.FromHex("C9546B");

    /// <summary>Upside down. The smaller ones look the same, but have no eyes to move.</summary>
    public static readonly Model Cup = new("Cup", make =>
    {
        Shape(make);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // CupFace looks for children named "Eye" and, in each, one named "Pupil", so the names
            // must stay. The eye is a part with its own origin in its middle: a blink scales it
            // there, and it closes on the spot.
            make.Part("Eye", new Vector3(side * 0.19f, 0.84f, -0.56f), eye =>
            {
                eye.Ball(new Vector3(0.155f, 0.19f, 0.09f), default, Bright.White);
                // CupFace moves this part up to 0.06 sideways or up and down, but keeps its depth,
                // so the -0.075 set here is what holds it in front of the white.
                eye.Part("Pupil", new Vector3(0, 0, -0.075f), pupil =>
                {
                    pupil.Ball(new Vector3(0.075f, 0.095f, 0.035f), default, Bright.Ink);
                    // The glint belongs to the pupil, and so it wanders along with the gaze.
                    pupil.Ball(0.024f, new Vector3(-0.025f, 0.04f, -0.028f), Bright.White);
                });
            });
        }
    });

    public static readonly Model SmallCup = new("Small cup", make =>
    {
        Shape(make);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Painted on as plain balls, not as named parts, so there is nothing here for a
            // CupFace to find.
            make.Ball(new Vector3(0.09f, 0.13f, 0.05f), new Vector3(side * 0.19f, 0.84f, -0.6f), Bright.Ink);
        }
    });

    /// <summary>Puts its tongue out, as its master does.</summary>
    public static readonly Model Pumpkin = new("Cheeky pumpkin", make =>
    {
        Color dark = Color.Lerp(TreatLook.Pumpkin, Bright.Cherry, 0.25f);
        // Nine ribs stand in a ring, 40 degrees apart, with the first one at the front (z =
        // -0.26). Colours alternate, but nine is odd: ribs 8 and 0 are neighbours and both get the
        // lighter one.
        for (int i = 0; i < 9; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 9);
            make.Ball(new Vector3(0.25f, 0.37f, 0.25f), new Vector3(sine * 0.26f, 0.38f, -cosine * 0.26f), i % 2 == 0 ? TreatLook.Pumpkin : dark);
        }

        make.Tube([new(0, 0.68f, 0), new(0.02f, 0.84f, 0), new(0.1f, 0.93f, 0)], 0.06f, Bright.Leaf, endRadius: 0.045f);
        make.Tube([new(0.02f, 0.78f, -0.05f), new(-0.2f, 0.84f, -0.16f), new(-0.3f, 0.72f, -0.28f)], 0.022f, Bright.Lime);
        // Holds for the shapes that follow, until it is set again: eyes and mouth glow, the tongue
        // below is shiny.
        make.Finish = Finish.Glowing;
        make.Cutout(Outlines.Circle(0.11f), 0.08f, new Vector3(-0.17f, 0.51f, -0.5f), TreatLook.Candlelight, round: 0.02f);
        make.Cutout([new(-0.12f, -0.04f), new(0.12f, 0.03f), new(0.11f, 0.09f), new(-0.12f, 0.03f)], 0.08f,
            new Vector3(0.17f, 0.5f, -0.49f), TreatLook.Candlelight, round: 0.012f);
        make.Cutout([new(-0.24f, 0.05f), new(-0.12f, -0.05f), new(0.12f, -0.05f), new(0.24f, 0.05f), new(0, 0.01f)], 0.08f,
            new Vector3(0, 0.29f, -0.5f), TreatLook.Candlelight, round: 0.012f);
        make.Finish = Finish.Shiny;
        make.Ball(new Vector3(0.075f, 0.13f, 0.04f), new Vector3(0.05f, 0.17f, -0.56f), TreatLook.Candy, new Vector3(-12, 0, 0));
    });

    /// <summary>A puddle, pips and what is left of the grin.</summary>
    public static readonly Model Mush = new("Smashed pumpkin", make =>
    {
        make.CastsShadow = false;
        make.Ball(new Vector3(0.72f, 0.05f, 0.56f), new Vector3(0, 0.02f, 0), TreatLook.Pumpkin);
        make.Ball(new Vector3(0.3f, 0.04f, 0.24f), new Vector3(0.62f, 0.02f, -0.3f), TreatLook.Pumpkin);
        make.Ball(new Vector3(0.24f, 0.04f, 0.2f), new Vector3(-0.66f, 0.02f, 0.22f), TreatLook.Pumpkin);
        // Every draw moves the generator on, so another call to dice, or a changed order, shifts
        // all later pieces too. An angle strays by at most 0.3 of a 40 degree step, that is 12
        // degrees, so neighbours stay at least 16 degrees apart.
        var dice = new RandomSource(16);
        for (int i = 0; i < 9; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + dice.Range(-0.3f, 0.3f)) / 9);
            float far = dice.Range(0.5f, 0.74f);
            // Even numbers give five pieces of shell, odd ones four pips.
            if (i % 2 == 0)
            {
                make.Ball(new Vector3(0.17f, 0.05f, 0.13f), new Vector3(sine * far, 0.1f, cosine * far),
                    Color.Lerp(TreatLook.Pumpkin, Bright.Cherry, 0.2f), new Vector3(dice.Range(-40f, 40f), i * 70, 24));
            }
            else
            {
                make.Ball(new Vector3(0.045f, 0.025f, 0.07f), new Vector3(sine * far, 0.08f, cosine * far), Bright.Cream, new Vector3(0, i * 50, 0));
            }
        }
    });

    /// <summary>Sits under the smallest cup of all.</summary>
    public static readonly Model Chick = new("Chick", make =>
    {
        make.Ball(new Vector3(0.17f, 0.17f, 0.16f), new Vector3(0, 0.17f, 0), Bright.Sun);
        make.Cutout([new(-0.05f, 0), new(0.05f, 0), new(0, -0.06f)], 0.08f, new Vector3(0, 0.17f, -0.18f), Bright.Tangerine, round: 0.015f);
        make.Tube([new(0, 0.32f, 0), new(0.02f, 0.39f, 0), new(0.06f, 0.42f, 0)], 0.014f, Bright.Tangerine);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.025f, 0.034f, 0.02f), new Vector3(side * 0.065f, 0.22f, -0.145f), Bright.Ink);
            make.Ball(new Vector3(0.05f, 0.08f, 0.08f), new Vector3(side * 0.16f, 0.16f, 0.01f), Bright.Honey);
        }
    });

    public static readonly Model Tray = new("Tea tray", make =>
    {
        make.IsOffGround = true;
        make.Turned([new(0, 0), new(0.72f, 0), new(0.86f, 0.14f), new(0.8f, 0.16f), new(0.7f, 0.07f), new(0, 0.07f)], default,
            Bright.Silver, round: 0.03f, sides: 32);
        make.Can(0.62f, 0.02f, new Vector3(0, 0.07f, 0), Raspberry, round: 0.01f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(side * 0.8f, 0.12f, -0.22f), new(side * 1.04f, 0.2f, -0.16f), new(side * 1.04f, 0.2f, 0.16f),
                new(side * 0.8f, 0.12f, 0.22f)], 0.045f, Bright.Sun);
            // The two jets hang below the origin, down to 0.02 - 0.3 = -0.28. Whoever places the
            // tray has to leave room for them.
            make.Turned([new(0, -0.3f), new(0.15f, -0.3f), new(0.1f, -0.1f), new(0.16f, 0), new(0, 0)],
                new Vector3(side * 0.4f, 0.02f, 0), Bright.Sun, round: 0.02f);
        }
    });

    private static void Shape(ModelBuilder make)
    {
        // The outline runs up neither side alone: from the middle of the ceiling (1.16) down the
        // inside to the rim, then up the outside to CupHeight and back to the middle. That makes a
        // hollow shell, with room for what is hidden below.
        make.Turned(
            [new(0, 1.16f), new(0.4f, 1.12f), new(0.58f, 0.7f), new(0.7f, 0), new(CupRadius, 0), new(0.77f, 0.1f), new(0.7f, 0.42f),
                new(0.62f, 0.86f), new(0.48f, 1.2f), new(0.36f, 1.3f), new(0.39f, CupHeight), new(0.3f, CupHeight),
                new(0.27f, 1.34f), new(0, 1.34f)],
            default,
            TreatLook.Candlelight,
            round: 0.035f,
            sides: 32);
        make.Turned([new(0.7f, 0.02f), new(0.8f, 0.02f), new(0.78f, 0.15f), new(0.7f, 0.15f)], default, Raspberry, round: 0.03f, sides: 32);
        make.Turned([new(0.3f, 1.32f), new(0.41f, 1.32f), new(0.42f, 1.43f), new(0.3f, 1.43f)], default, Raspberry, round: 0.025f, sides: 24);
        // Both ends sink into the wall, so that no gap shows. The handle is on the right, clear of
        // the face.
        make.Tube([new(0.58f, 1.02f, 0), new(0.84f, 1.04f, 0), new(0.97f, 0.82f, 0), new(0.9f, 0.56f, 0), new(0.64f, 0.46f, 0)], 0.075f, Raspberry);
        // The half step keeps the spot below the mouth free: the first dot sits at 15 degrees, the
        // last at 345. Each is turned by its own angle, so its flat side lies against the wall.
        for (int i = 0; i < 12; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 12);
            make.Ball(new Vector3(0.07f, 0.07f, 0.03f), new Vector3(sine * 0.715f, 0.3f, -cosine * 0.715f), TreatLook.Pumpkin,
                new Vector3(0, -360 * (i + 0.5f) / 12, 0));
        }

        make.Tube([new(-0.13f, 0.6f, -0.64f), new(0, 0.55f, -0.665f), new(0.13f, 0.6f, -0.64f)], 0.022f, Bright.Ink);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.08f, 0.055f, 0.03f), new Vector3(side * 0.33f, 0.63f, -0.55f), TreatLook.Candy, new Vector3(0, side * -30, 0));
        }
    }
}
