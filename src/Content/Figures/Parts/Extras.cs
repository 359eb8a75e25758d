/*
 * Makes accessories as actions that add shapes to a FigureBuilder when they are run. Close-fitting
 * things go straight to Chest, Hips or Head, while the scarf's end, the kite cloak and the ribbon
 * tail go to the Cloak and Tail bones through make.On. Most offsets are plain numbers that suit
 * one size of trunk; ShoulderBag and Rucksack take the girth instead and derive theirs from it.
 * Nothing here checks whether an accessory fits the body it is put on.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>What somebody wears or carries beside clothes. Loose things hang on bones of their own, so they follow the body.</summary>
public static class Extras
{
    /// <summary>A bib over a skirt with round corners.</summary>
    private static readonly Vector2[] ApronOutline =
    [
        new(0, -0.2f), new(0.12f, -0.195f), new(0.195f, -0.165f), new(0.222f, -0.1f), new(0.22f, -0.01f), new(0.175f, 0.045f),
        new(0.14f, 0.1f), new(0.132f, 0.24f), new(0.1f, 0.28f),
        new(-0.1f, 0.28f), new(-0.132f, 0.24f), new(-0.14f, 0.1f), new(-0.175f, 0.045f), new(-0.22f, -0.01f), new(-0.222f, -0.1f),
        new(-0.195f, -0.165f), new(-0.12f, -0.195f),
    ];

    public static Action<FigureBuilder> YarnReel(Color yarn) => make =>
        make.Hips.Within(new Vector3(0.21f, 0.08f, 0.29f), new Vector3(90, 38, 0), () =>
    {
        // Within places and turns what is added to make.Hips while its callback runs, so these
        // numbers are the reel's own, with y along its axis. The turn of 90 degrees lays that axis
        // flat. A piece added outside the callback would land at the hips' origin.
        make.Hips.Can(0.1f, 0.13f, new Vector3(0, -0.065f, 0), yarn, round: 0.03f);
        make.Hips.Can(0.125f, 0.035f, new Vector3(0, 0.06f, 0), Bright.Cream, round: 0.015f);
        make.Hips.Tube(Rings.Level(0.062f, 0.1f, 10), 0.024f, yarn, steps: 2);
        make.Hips.Can(0.125f, 0.035f, new Vector3(0, -0.095f, 0), Bright.Cream, round: 0.015f);
    });

    public static Action<FigureBuilder> Scarf(Color one, Color other) => make =>
    {
        Vector3[] ring = Rings.Level(0.2f, 0.405f, 12);
        make.Chest.Tube(ring, 0.064f, one, steps: 2);
        for (int i = 0; i < 12; i += 2)
        {
            // Every other gap of the ring gets a short rod from a quarter to three quarters of its
            // length, thicker than the scarf (0.074 against 0.064) so that it shows as a stripe.
            // The loop's 12 must match the ring's and stay even, since i + 1 is read as well.
            make.Chest.Rod(Vector3.Lerp(ring[i], ring[i + 1], 0.25f), Vector3.Lerp(ring[i], ring[i + 1], 0.75f), 0.074f, other);
        }

        // Its end falls over a wide shoulder and hangs free below.
        ReadOnlySpan<(float Behind, float Lean)> fall = [(-0.07f, 42), (-0.15f, 28), (-0.19f, 8), (-0.19f, 0), (-0.185f, -4)];
        // The pieces step down by 0.092 but are 0.115 high, so they overlap and look like one
        // cloth. The table bends them: a lean of 42 degrees over the shoulder goes down to about
        // none where the end hangs. As fall is a span, no lambda in this loop may capture it.
        for (int i = 0; i < fall.Length; i++)
        {
            make.On(Skeleton.Cloak).Block(new Vector3(0.17f, 0.115f, 0.06f),
                new Vector3(0.15f + i * 0.022f, -0.08f - i * 0.092f, fall[i].Behind), i % 2 == 0 ? one : other,
                new Vector3(fall[i].Lean, 0, 12), 0.025f);
        }
    };

    /// <summary>Four corners wide: behind the head, at both sides and far down.</summary>
    public static Action<FigureBuilder> KiteCloak(Color cloth, Color ribs) => make =>
    {
        ModelBuilder cloak = make.On(Skeleton.Cloak);
        cloak.Cutout([new(0, -0.8f), new(0.8f, 0.06f), new(0.2f, 0.19f), new(-0.2f, 0.19f), new(-0.8f, 0.06f)], 0.05f,
            new(0, -0.02f, -0.06f), cloth, round: 0.024f);
        // Three sheets share one place, each smaller and 0.01 thicker than the one before, so
        // their faces are never level and the smaller one stays visible. What remains to be seen
        // of this sheet is a band in the ribs' colour.
        cloak.Cutout([new(0, -0.62f), new(0.6f, 0.03f), new(0, 0.1f), new(-0.6f, 0.03f)], 0.06f, new(0, -0.02f, -0.06f), ribs, round: 0.024f);
        cloak.Cutout([new(0, -0.5f), new(0.47f, 0.02f), new(0, 0.06f), new(-0.47f, 0.02f)], 0.07f, new(0, -0.02f, -0.06f), cloth, round: 0.024f);
    };

    /// <summary>The tail of a kite.</summary>
    public static Action<FigureBuilder> RibbonTail(Color ribbon, Color bows) => make =>
    {
        ModelBuilder tail = make.On(Skeleton.Tail);
        Vector3[] way = [new(0.05f, -0.18f, -0.08f), new(0.28f, -0.34f, -0.14f), new(0.48f, -0.22f, -0.16f),
            new(0.68f, -0.3f, -0.16f), new(0.84f, -0.12f, -0.14f)];
        tail.Tube(way, 0.022f, ribbon);
        // The first point is where the tail leaves the body and gets no bow. The other four
        // alternate, beginning with the bows' colour at 1.
        for (int i = 1; i < way.Length; i++)
        {
            foreach (float side in (float[])[-1, 1])
            {
                // The two loops lie on a line that slants by about 20 degrees (0.022 over 0.06).
                // Their own turns are 0 and 40 degrees, which is 20 to either side of that slant,
                // so the bow looks pinched in the middle.
                tail.Ball(new Vector3(0.068f, 0.048f, 0.03f), way[i] + new Vector3(side * 0.06f, side * 0.022f, 0),
                    i % 2 == 0 ? ribbon : bows, new Vector3(0, 0, side * 20 + 20));
            }

            tail.Ball(0.03f, way[i], bows);
        }
    };

    public static Action<FigureBuilder> Apron(Color cloth) => make =>
    {
        // The depth of 0.185 suits a chest like that of Bodies.Jumper, which is 0.35 deep. On a
        // round trunk such as Bodies.Belly, with a radius of up to 0.325, the cloth would vanish
        // inside.
        make.Chest.Cutout(ApronOutline, 0.045f, new Vector3(0, 0, 0.185f), cloth, round: 0.02f);
        make.Chest.Cutout([new(-0.06f, -0.055f), new(0.06f, -0.055f), new(0.105f, -0.02f), new(0.11f, 0.05f), new(-0.11f, 0.05f),
            new(-0.105f, -0.02f)], 0.03f, new Vector3(0, -0.05f, 0.21f), Color.Lerp(cloth, Bright.Toffee, 0.25f), round: 0.013f);
        make.Chest.Tube(Rings.Level(0.16f, 0.415f, 14), 0.025f, cloth, steps: 2);
    };

    /// <summary>Round the chest of a jumper.</summary>
    public static Action<FigureBuilder> Stripe(Color color) => make =>
    {
        // The outline is drawn in units of one and then scaled to 0.2 by 0.14. With the tube's
        // 0.05 it reaches 0.25 by 0.19, which is 0.015 more than the jumper's half width and half
        // depth. The last corner repeats the first to close the loop.
        Vector3[] round = [.. ((Vector2[])[new(1, 0.3f), new(0.82f, 0.83f), new(0.45f, 1), new(0, 1), new(-0.45f, 1), new(-0.82f, 0.83f),
            new(-1, 0.3f), new(-1, -0.3f), new(-0.82f, -0.83f), new(-0.45f, -1), new(0.45f, -1), new(0.82f, -0.83f), new(1, 0.3f)])
            .Select(corner => new Vector3(corner.X * 0.2f, 0.17f, corner.Y * 0.14f))];
        make.Chest.Tube(round, 0.05f, color, steps: 3);
    };

    /// <summary>Something sewn on the chest.</summary>
    public static Action<FigureBuilder> Badge(Vector2[] outline, Color color) => make =>
        make.Chest.Cutout(outline, 0.035f, new Vector3(0, 0.2f, 0.178f), color, round: 0.012f);

    /// <summary>Hangs at the left hip from a strap across the chest.</summary>
    /// <param name="girth">How far the chest reaches to the front.</param>
    public static Action<FigureBuilder> ShoulderBag(Color bag, Color strap, float girth) => make =>
    {
        // Bag and strap end share this distance, so they stay together for any girth: 0.18 puts
        // both at x = -0.28. The bag hangs on the hips but the strap on the chest, so they part a
        // little when one bone turns against the other.
        float side = girth + 0.1f;
        make.Hips.Block(new Vector3(0.11f, 0.21f, 0.27f), new Vector3(-side, -0.12f, 0.03f), bag, round: 0.045f);
        make.Hips.Block(new Vector3(0.13f, 0.1f, 0.28f), new Vector3(-side, -0.01f, 0.03f), Color.Lerp(bag, Bright.White, 0.25f), round: 0.04f);
        make.Chest.Tube([new(0.17f, 0.39f, -0.04f), new(0.15f, 0.35f, girth * 0.75f), new(0, 0.2f, girth + 0.012f),
            new(-side * 0.72f, 0.03f, girth * 0.72f), new(-side, -0.08f, 0.06f)], 0.026f, strap, steps: 3);
    };

    /// <summary>Looks out at both sides.</summary>
    public static Action<FigureBuilder> Rucksack(Color bag, Color straps, float girth) => make =>
    {
        // The middle lies 0.1 behind the back while half the depth is 0.12, so the bag sinks in by
        // 0.02 and leaves no gap.
        make.Chest.Block(new Vector3(0.5f, 0.46f, 0.24f), new Vector3(0, -0.02f, -girth - 0.1f), bag, round: 0.1f);
        make.Chest.Block(new Vector3(0.3f, 0.2f, 0.1f), new Vector3(0, 0.02f, -girth - 0.24f), straps, round: 0.04f);
        foreach (float side in (float[])[-1, 1])
        {
            make.Chest.Tube([new(side * 0.14f, 0.4f, -0.06f), new(side * 0.15f, 0.36f, girth * 0.7f),
                new(side * 0.16f, 0.2f, girth + 0.005f), new(side * 0.2f, 0.04f, girth * 0.75f)], 0.03f, straps, steps: 3);
        }
    };

    /// <summary>Round glasses. One sees the whole eye through them.</summary>
    public static Action<FigureBuilder> Glasses(Color frame) => make =>
    {
        foreach (float side in (float[])[-1, 1])
        {
            // Each rim is a flat oval in its own frame, turned 12 degrees outwards to follow the
            // curve of the face.
            make.Head.Within(new Vector3(side * 0.122f, 0.275f, 0.262f), new Vector3(0, side * 12, 0), () =>
                make.Head.Tube(Rings.Closed(14, static way => new Vector3(way.X * 0.098f, way.Y * 0.108f, 0)), 0.015f, frame, steps: 2));
            make.Head.Rod(new Vector3(side * 0.215f, 0.295f, 0.24f), new Vector3(side * 0.31f, 0.28f, 0.02f), 0.014f, frame);
        }

        // The rims end about 0.026 from the middle, so a bridge from -0.03 to 0.03 touches both.
        make.Head.Rod(new Vector3(-0.03f, 0.29f, 0.272f), new Vector3(0.03f, 0.29f, 0.272f), 0.014f, frame);
    };

    /// <summary>From ear to ear, below the mouth.</summary>
    public static Action<FigureBuilder> Beard(Color hair) => make =>
    {
        // Nine balls, 0.39 radians apart, reach almost 90 degrees to either side. The middle one
        // is lowest and furthest forward (height -0.015, depth 0.21); the outer ones end at x =
        // 0.275 and height 0.168.
        for (int i = -4; i <= 4; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 0.39f);
            make.Head.Ball(new Vector3(0.075f, 0.085f, 0.07f), new Vector3(sine * 0.275f, 0.17f - cosine * 0.185f, 0.01f + cosine * 0.2f), hair);
        }
    };

    public static Action<FigureBuilder> Moustache(Color hair) => make =>
    {
        foreach (float side in (float[])[-1, 1])
        {
            // Each half is 0.078 long to either side but only 0.062 off the middle, so the two
            // meet under the nose.
            make.Head.Ball(new Vector3(0.078f, 0.03f, 0.03f), new Vector3(side * 0.062f, 0.163f, 0.256f), hair, new Vector3(0, side * 8, side * -14));
        }
    };

    public static Action<FigureBuilder> Ruff(Color cloth) => make =>
    {
        make.Chest.Tube(Rings.Level(0.27f, 0.42f, 18, wave: 0.035f), 0.062f, cloth, steps: 2);
        make.Chest.Can(0.25f, 0.08f, new Vector3(0, 0.38f, 0), cloth, round: 0.035f);
    };
}
