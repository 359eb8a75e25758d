/*
 * Trees of several kinds, made from tubes, balls and turned profiles. Leafy, blossoming, autumn
 * and apple trees share BuildLeafy and differ in their colours and dice; poplars, pines and
 * birches have recipes of their own. Chance is drawn from the dice in the order of the calls, so
 * adding or moving a draw changes what comes after it in the same tree.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Trees, about three times as high as a figure.</summary>
public static class Trees
{
    /// <summary>Round crowns in clumps.</summary>
    public static readonly Model[] Leafy =
        Model.Variants("Leafy tree", 3, (make, dice) => BuildLeafy(make, dice, Calm.Leaves, Calm.LightLeaves, Calm.DeepLeaves));

    public static readonly Model[] Blossoming = Model.Variants("Blossom tree", 2, (make, dice) =>
        BuildLeafy(make, dice, Color.FromHex("F5A9C4"), Color.FromHex("FFD6E2"), Color.FromHex("D888AE")));

    public static readonly Model[] Autumnal = Model.Variants("Autumn tree", 2, (make, dice) =>
        BuildLeafy(make, dice, Color.FromHex("EE9A48"), Color.FromHex("F8C660"), Color.FromHex("CF6A42")));

    public static readonly Model Apple = new("Apple tree", make =>
    {
        // The seed is fixed because the apples below have fixed places, which must meet the
        // surface of this one crown. Another seed, or another order of draws in BuildLeafy, moves
        // the leaves but not the apples.
        var dice = new RandomSource(5);
        BuildLeafy(make, dice, Calm.Leaves, Calm.LightLeaves, Calm.DeepLeaves);
        // Has to follow BuildLeafy, which sets the finish to dull.
        make.Finish = Finish.Shiny;
        foreach (Vector3 at in (ReadOnlySpan<Vector3>)[new(-0.75f, 2.35f, -0.86f), new(0.1f, 2.2f, -1.12f), new(0.82f, 2.5f, -0.8f),
            new(-0.2f, 3.05f, -0.98f), new(0.45f, 3.3f, -0.72f)])
        {
            make.Ball(0.13f, at, Bright.Cherry);
        }
    });

    public static readonly Model[] Poplars = Model.Variants("Poplar", 2, (make, dice) =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.7f;
        make.Can(0.13f, 0.9f, default, Calm.Bark);
        float height = dice.Range(3.1f, 3.7f);
        // The shoulder is a share of the height, at least 3.1 * 0.68 = 2.1, so it stays above the
        // point at 0.9 and the profile keeps rising. The crown begins at 0.6 and hides the top of
        // the trunk, which is 0.9 high.
        make.Turned([new(0, 0), new(0.42f, 0.25f), new(0.58f, 0.9f), new(0.42f, height * 0.68f), new(0, height)], new Vector3(0, 0.6f, 0),
            Calm.Leaves, round: 0.9f, low: Calm.DeepLeaves);
    });

    public static readonly Model[] SnowyPines = Model.Variants("Snowy pine", 2, (make, dice) =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.7f;
        make.Can(0.16f, 0.7f, default, Calm.Bark);
        float grown = dice.Range(0.92f, 1.12f);
        for (int i = 0; i < 4; i++)
        {
            float radius = (1.08f - i * 0.23f) * grown;
            // Tiers are at most 0.68 * 1.12 = 0.76 apart but 1.12 high, so each reaches into the
            // next and no gap shows between them.
            var at = new Vector3(0, 0.45f + i * 0.68f * grown, 0);
            make.Turned(
                [new(0, 0.16f), new(radius * 0.75f, 0.1f), new(radius, 0), new(radius * 0.94f, 0.14f), new(radius * 0.42f, 0.62f), new(0, 1.12f)],
                at,
                Color.FromHex("6BB39A"),
                round: 0.12f,
                low: Color.FromHex("3F8A83"));
            // The snow follows the upper slope slightly outside it, or the green would cover it:
            // at height 0.62 it has 0.5 of the radius where the tier has 0.42.
            make.Turned([new(radius * 0.74f, 0.34f), new(radius * 0.5f, 0.62f), new(0, 1.2f)], at, Calm.Snow, round: 0.14f);
        }
    });

    public static readonly Model[] Birches = Model.Variants("Birch", 2, (make, dice) =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.65f;
        for (int i = 0; i < 2; i++)
        {
            // -1 for the first stem and 1 for the second, so that they lean apart.
            float side = i * 2 - 1;
            var top = new Vector3(side * 0.4f + dice.Range(-0.1f, 0.1f), 2.4f + i * 0.3f, 0);
            make.Tube([new(side * 0.1f, 0, 0), new(side * 0.18f, 1.1f, 0), top], 0.1f, Calm.Paper, 0.05f);
            for (int mark = 0; mark < 4; mark++)
            {
                // The marks move outwards as they climb, to keep to the leaning stem: from 0.12 at
                // height 0.35 to 0.18 at 1.49. They lie on its near side only.
                make.Block(new Vector3(0.1f, 0.035f, 0.04f),
                    new Vector3(side * (0.12f + mark * 0.02f), 0.35f + mark * 0.38f, -0.085f), Calm.Dusk, round: 0.01f);
            }

            make.Ball(new Vector3(0.62f, 0.9f, 0.6f), top + new Vector3(0, 0.2f, 0), Calm.LightLeaves, low: Calm.Leaves);
            make.Ball(new Vector3(0.42f, 0.5f, 0.42f), top + new Vector3(side * 0.3f, -0.35f, -0.15f), Calm.LightLeaves, low: Calm.Leaves);
        }
    });

    /// <summary>
    /// Builds from the ground up: trunk, roots, bough, a large ball as the core of the crown, then
    /// clumps around and on top of it. It sets Finish and Detail itself, so a caller's own choice
    /// has to come afterwards.
    /// </summary>
    private static void BuildLeafy(ModelBuilder make, RandomSource dice, Color leaves, Color light, Color deep)
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.65f;
        float bend = dice.Range(-0.12f, 0.12f);
        // Only the middle bends. Foot and top stay at x = 0, beneath the crown.
        make.Tube([new(0, -0.05f, 0), new(bend, 0.7f, 0), new(0, 1.7f, 0)], 0.22f, Calm.Bark, 0.16f);
        for (int i = 0; i < 4; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 1.57f + 0.5f);
            make.Rod(new Vector3(cosine * 0.1f, 0.2f, sine * 0.1f), new Vector3(cosine * 0.36f, 0.01f, sine * 0.36f), 0.1f, Calm.Bark, 0.05f);
        }

        make.Rod(new Vector3(0, 1.2f, 0), new Vector3(0.55f, 1.9f, -0.1f), 0.09f, Calm.Bark);
        make.Ball(new Vector3(1.12f, 0.95f, 1), new Vector3(0, 2.75f, 0), leaves, low: deep);
        const int clumps = 6;
        for (int i = 0; i < clumps; i++)
        {
            // Chance shifts a clump by at most a fifth of its 60 degree step, 12 degrees, so
            // neighbours stay at least 36 degrees apart and the ring has no large hole.
            float angle = MathF.Tau * (i + dice.Range(-0.2f, 0.2f)) / clumps;
            float radius = dice.Range(0.5f, 0.68f);
            var center = new Vector3(MathF.Cos(angle) * 0.85f, 2.45f + dice.Range(-0.15f, 0.35f), MathF.Sin(angle) * 0.65f);
            make.Ball(new Vector3(radius, radius * 0.88f, radius), center, Color.Lerp(leaves, light, dice.Range(0.1f, 0.5f)), low: deep);
        }

        // Its top is at 3.45 + 0.55 = 4, and the peg below starts at 3.95 to sink into it. Move or
        // resize one and the other has to follow.
        make.Ball(new Vector3(0.66f, 0.55f, 0.62f), new Vector3(dice.Range(-0.3f, 0.3f), 3.45f, -0.1f), light, low: leaves);
        make.Ball(new Vector3(0.5f, 0.42f, 0.45f), new Vector3(dice.Range(-0.5f, 0.5f), 2.95f, -0.75f), light, low: leaves);

        // Built, not grown: a peg on top, and a joint where the bough is plugged in.
        make.Can(BrickGrid.PegRadius, BrickGrid.PegHeight + 0.05f, new Vector3(0, 3.95f, -0.1f), light, round: 0.025f);
        // Centred where the bough starts, at height 1.2, so it covers that end.
        make.Ball(0.13f, new Vector3(0, 1.2f, 0), Calm.Bark);
        make.Can(0.075f, 0.07f, new Vector3(0, 1.2f, -0.17f), Calm.Plank, new Vector3(-90, 0, 0), round: 0.02f);
    }
}
