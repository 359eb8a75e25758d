/*
 * Builds headgear as actions that turn a profile of radius and height round the head and then add
 * trimmings. What sits firmly goes to make.Head. Bobbles, knobs, crest feathers and the small kite
 * go to make.Topping, a bone with its own origin, so heights there can't be compared with those on
 * the head. Trimmings repeat radii and tilts of the shell by hand, so a changed profile needs its
 * bands, dots and ribs changed too.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>What is worn on the head. Nothing comes lower than the brows.</summary>
public static class Hats
{
    // Of the bobble cap.
    private const int Ribs = 16;
    private const int Tufts = 14;

    /// <summary>A knitted cap, far too large, with a bobble that wobbles.</summary>
    public static Action<FigureBuilder> BobbleCap(Color cap, Color brim, Color bobble) => make =>
    {
        make.Head.Turned([new(0, 0.42f), new(0.3f, 0.42f), new(0.375f, 0.46f), new(0.385f, 0.58f), new(0.27f, 0.78f), new(0.1f, 0.85f),
            new(0, 0.85f)], default, cap, round: 0.13f, sides: 24);
        make.Head.Tube(Rings.Level(0.355f, 0.45f, 16), 0.068f, brim, steps: 2);
        for (int i = 0; i < Ribs; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Ribs);
            // The brim reaches 0.355 + 0.068 = 0.423 outwards, so a rib at radius 0.42 lies half
            // sunk in its surface. Its two points make a straight piece, for which one step is
            // enough.
            make.Head.Tube([new(cosine * 0.42f, 0.41f, sine * 0.42f), new(cosine * 0.42f, 0.49f, sine * 0.42f)], 0.017f,
                Color.Lerp(brim, Bright.White, 0.22f), steps: 1);
        }

        make.Topping.Ball(0.155f, new Vector3(0, 0.4f, 0), bobble);
        foreach (Vector3 tuft in Sunflower.OnBall(Tufts))
        {
            // With centres 0.115 out and a radius of 0.072, the tufts reach 0.187 and stand 0.032
            // proud of the smooth core.
            make.Topping.Ball(0.072f, new Vector3(0, 0.4f, 0) + tuft * 0.115f, bobble);
        }
    };

    /// <summary>A plain knitted cap with a turn-up.</summary>
    public static Action<FigureBuilder> Woolly(Color cap, Color turnUp) => make =>
    {
        make.Head.Turned([new(0, 0.42f), new(0.3f, 0.42f), new(0.345f, 0.46f), new(0.325f, 0.58f), new(0.2f, 0.7f), new(0, 0.73f)],
            new Vector3(0, 0, -0.01f), cap, round: 0.13f, sides: 20);
        make.Head.Tube(Rings.Level(0.328f, 0.46f, 14), 0.058f, turnUp, steps: 2);
        make.Topping.Ball(0.085f, new Vector3(0, 0.23f, 0), turnUp);
    };

    public static Action<FigureBuilder> Peaked(Color cap, Color peak) => make =>
    {
        make.Head.Turned([new(0, 0.43f), new(0.3f, 0.43f), new(0.335f, 0.46f), new(0.315f, 0.57f), new(0.18f, 0.665f), new(0, 0.68f)],
            new Vector3(0, 0, -0.01f), cap, round: 0.13f, sides: 20);
        make.Head.Ball(new Vector3(0.235f, 0.03f, 0.22f), new Vector3(0, 0.465f, 0.32f), peak, new Vector3(7, 0, 0));
        // The button is on the head and not on Topping, so unlike the bobbles of the other caps it
        // keeps still.
        make.Head.Ball(0.04f, new Vector3(0, 0.685f, -0.01f), peak);
    };

    /// <summary>For those who build: a hard shell with a ridge.</summary>
    public static Action<FigureBuilder> Helmet(Color shell, Color ridge) => make =>
    {
        // The profile runs out to 0.41 and back to 0.34 within 0.06 of height, which makes the
        // rim. The small rounding of 0.05, against 0.13 for the knitted caps, keeps that edge from
        // melting away.
        make.Head.Turned([new(0, 0.42f), new(0.36f, 0.42f), new(0.41f, 0.44f), new(0.34f, 0.48f), new(0.32f, 0.6f), new(0.2f, 0.71f),
            new(0, 0.74f)], new Vector3(0, 0, -0.01f), shell, round: 0.05f, sides: 22);
        make.Head.Ball(new Vector3(0.24f, 0.03f, 0.16f), new Vector3(0, 0.455f, 0.33f), shell, new Vector3(8, 0, 0));
        make.Head.Tube([new(0, 0.5f, 0.31f), new(0, 0.66f, 0.2f), new(0, 0.745f, 0), new(0, 0.66f, -0.21f), new(0, 0.5f, -0.32f)], 0.05f,
            ridge, steps: 3);
    };

    /// <summary>Straw, with a ribbon.</summary>
    public static Action<FigureBuilder> Brimmed(Color straw, Color ribbon) => make =>
    {
        make.Head.Turned([new(0, 0.45f), new(0.46f, 0.43f), new(0.485f, 0.455f), new(0.32f, 0.49f), new(0.29f, 0.66f), new(0.2f, 0.7f),
            new(0, 0.7f)], new Vector3(0, 0, -0.01f), straw, new Vector3(-5, 0, 0), round: 0.025f, sides: 22);
        make.Head.Tube(Rings.Level(0.3f, 0.515f, 14), 0.037f, ribbon, steps: 2);
    };

    /// <summary>For a birthday.</summary>
    public static Action<FigureBuilder> PartyCone(Color paper, Color dots) => make =>
    {
        make.Head.Turned([new(0, 0.56f), new(0.19f, 0.56f), new(0.02f, 0.96f), new(0, 0.96f)], default, paper,
            new Vector3(0, 0, -7), round: 0.015f, sides: 16);
        make.Topping.Ball(0.065f, new Vector3(0.06f, 0.44f, 0), dots);
        for (int i = 0; i < 5; i++)
        {
            float height = 0.6f + i * 0.06f;
            // The factor 0.425 is the slope of the cone, (0.19 - 0.02) / (0.96 - 0.56), so each
            // dot sits on the paper: the radius is 0.173 at height 0.6 and 0.071 at 0.84.
            Vector2 beside = Sunflower.Way(i + 0.5f) * (0.19f - (height - 0.56f) * 0.425f);
            // The cone leans by 7 degrees, whose tangent is about 0.12, so the dots shift sideways
            // as they climb: 0.06 at the lowest and 0.089 at the highest. A new tilt needs a new
            // factor.
            make.Head.Ball(0.032f, new Vector3(beside.X + (height - 0.1f) * 0.12f, height, beside.Y), dots);
        }
    };

    /// <summary>The handle of a humming top.</summary>
    public static Action<FigureBuilder> TopHandle(Color cap, Color knob) => make =>
    {
        make.Head.Turned([new(0, 0.41f), new(0.3f, 0.41f), new(0.37f, 0.43f), new(0.34f, 0.53f), new(0.15f, 0.63f), new(0.055f, 0.69f),
            new(0, 0.69f)], default, cap, round: 0.05f, sides: 24);
        make.Head.Tube(Rings.Level(0.362f, 0.435f, 14), 0.036f, knob, steps: 2);
        // The stalk of radius 0.05 carries on from the cap's neck, which narrows to 0.055. It
        // moves with Topping while the neck stays with the head.
        make.Topping.Can(0.05f, 0.2f, new Vector3(0, 0.13f, 0), cap, round: 0.02f);
        make.Topping.Ball(new Vector3(0.13f, 0.075f, 0.13f), new Vector3(0, 0.36f, 0), knob);
    };

    /// <summary>A flying cap with ear flaps, goggles pushed up, and a small kite that flutters on top.</summary>
    public static Action<FigureBuilder> FlyingCap(Color cap, Color trim) => make =>
    {
        make.Head.Turned([new(0, 0.42f), new(0.3f, 0.42f), new(0.352f, 0.44f), new(0.33f, 0.56f), new(0.19f, 0.68f), new(0, 0.7f)],
            new Vector3(0, 0, -0.015f), cap, round: 0.14f, sides: 24);
        foreach (float side in (float[])[-1, 1])
        {
            make.Head.Ball(new Vector3(0.055f, 0.17f, 0.13f), new Vector3(side * 0.315f, 0.32f, -0.05f), cap, new Vector3(0, 0, side * 4));
            make.Head.Can(0.115f, 0.08f, new Vector3(side * 0.135f, 0.545f, 0.27f), trim, new Vector3(68, side * 16, 0), round: 0.03f);
            // The housing's axis is its y and the lens is thin along z, so 68 degrees for one and
            // 68 - 90 = -22 for the other face the same way, forwards and up. Turn both or
            // neither.
            make.Head.Ball(new Vector3(0.083f, 0.083f, 0.03f), new Vector3(side * 0.147f, 0.574f, 0.345f), Color.FromHex("BDF0FF"),
                new Vector3(-22, side * 16, 0));
            // The shift of -0.03 isn't multiplied by side, so both glints lie on the same side of
            // their lenses, as from a single light.
            make.Head.Ball(new Vector3(0.02f, 0.032f, 0.01f), new Vector3(side * 0.147f - 0.03f, 0.6f, 0.37f), Bright.White,
                new Vector3(-22, side * 16, 30));
        }

        // The ring is moved back by 0.02 because the cap itself sits 0.015 behind the middle of
        // the head.
        make.Head.Tube([.. Rings.Level(0.345f, 0.5f, 14).Select(point => point - new Vector3(0, 0, 0.02f))], 0.03f, trim, steps: 2);
        make.Topping.Rod(new Vector3(0, 0.1f, -0.02f), new Vector3(0, 0.25f, -0.02f), 0.028f, cap);
        // The kite's lowest corner is at 0.34 - 0.17 = 0.17 and the stick ends at 0.25, so the
        // stick reaches into it and holds it.
        make.Topping.Cutout([new(0, -0.17f), new(0.15f, 0.04f), new(0, 0.17f), new(-0.15f, 0.04f)], 0.05f,
            new Vector3(0, 0.34f, -0.02f), trim, round: 0.022f);
    };

    /// <summary>A goose looks over the wearer's forehead.</summary>
    public static Action<FigureBuilder> GooseHood(Color feathers, Color beak) => make =>
    {
        make.Head.Turned([new(0, 0.38f), new(0.3f, 0.38f), new(0.385f, 0.42f), new(0.4f, 0.58f), new(0.26f, 0.8f), new(0, 0.84f)],
            new Vector3(0, 0, -0.03f), feathers, round: 0.16f, sides: 24);
        make.Head.Ball(new Vector3(0.39f, 0.36f, 0.31f), new Vector3(0, 0.27f, -0.13f), feathers);
        make.Head.Ball(new Vector3(0.2f, 0.062f, 0.26f), new Vector3(0, 0.49f, 0.4f), beak, new Vector3(8, 0, 0));
        // The lower half is shorter and tips down by 14 degrees against 8, so the beak stands
        // slightly open in front.
        make.Head.Ball(new Vector3(0.17f, 0.04f, 0.2f), new Vector3(0, 0.435f, 0.37f), Color.Lerp(beak, Bright.Ink, 0.2f), new Vector3(14, 0, 0));
        foreach (float side in (float[])[-1, 1])
        {
            make.Head.Ball(0.085f, new Vector3(side * 0.19f, 0.68f, 0.26f), Bright.White);
            // White, pupil and glint must each reach further forward than the last or they
            // disappear inside it: 0.345, 0.363 and 0.37. They also move towards the middle, so
            // the goose looks a little inwards.
            make.Head.Ball(0.048f, new Vector3(side * 0.18f, 0.69f, 0.315f), Bright.Ink);
            make.Head.Ball(0.015f, new Vector3(side * 0.165f, 0.71f, 0.355f), Bright.White);
        }

        for (int i = -1; i <= 1; i++)
        {
            // Three feathers in a fan: i sets both the place and the tilt, so the outer ones lean
            // 28 degrees away from the upright middle one, and all lean back by 20.
            make.Topping.Ball(new Vector3(0.045f, 0.13f, 0.045f), new Vector3(i * 0.05f, 0.37f, -0.05f), feathers, new Vector3(-20, 0, -i * 28));
        }
    };
}
