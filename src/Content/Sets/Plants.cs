/*
 * Makes bushes, grass, flowers, stones, a mushroom and a planted bed as models that rest on y 0.
 * Bushes, grass and stones come in variants, whose recipes draw sizes, places or colours from the
 * dice they are given; tulips and daisies share a recipe and differ by name and colour. Settings
 * such as Finish belong to the builder and hold for the shapes that follow, so they come before
 * the shapes they are meant for.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What grows and lies about on the ground.</summary>
public static class Plants
{
    public static readonly Model[] Bushes = Model.Variants("Bush", 3, (make, dice) =>
    {
        make.Detail = 0.7f;
        make.Finish = Finish.Dull;
        for (int i = 0; i < 5; i++)
        {
            float radius = dice.Range(0.34f, 0.5f);
            // Balls 0.36 apart overlap into one bush. Those with an even i sink into the ground:
            // radius 0.4 puts the middle at 0.248 and the underside at -0.132. The others are
            // lifted by 0.16 to make the outline bumpy.
            make.Ball(
                new Vector3(radius, radius * 0.95f, radius),
                new Vector3((i - 2) * 0.36f, radius * 0.62f + (i % 2) * 0.16f, dice.Range(-0.2f, 0.15f)),
                Color.Lerp(Calm.Leaves, Calm.LightLeaves, dice.Value * 0.7f),
                low: Calm.DeepLeaves);
        }
    });

    public static readonly Model[] BerryBushes = Model.Variants("Berry bush", 2, (make, dice) =>
    {
        make.Detail = 0.7f;
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(0.75f, 0.6f, 0.6f), new Vector3(0, 0.45f, 0), Calm.Leaves, low: Calm.DeepLeaves);
        make.Ball(new Vector3(0.5f, 0.42f, 0.45f), new Vector3(0.5f, 0.34f, -0.1f), Calm.LightLeaves, low: Calm.DeepLeaves);
        make.Finish = Finish.Shiny;
        for (int i = 0; i < 9; i++)
        {
            // Before it is normalised, z is fixed at -0.9, so the berries stay on the front.
            // Scaling by 0.76, 0.61 and 0.61 sets them 0.01 outside the large ball of leaves;
            // anyone changing that ball must change these too.
            Vector3 way = Vector3.Normalize(new Vector3(dice.Range(-0.9f, 0.9f), dice.Range(-0.1f, 0.9f), -0.9f));
            make.Ball(0.06f, new Vector3(0, 0.45f, 0) + way * new Vector3(0.76f, 0.61f, 0.61f), Bright.Pink);
        }
    });

    public static readonly Model[] Grass = Model.Variants("Grass", 3, (make, dice) =>
    {
        make.Detail = 0.7f;
        make.Finish = Finish.Dull;
        make.CastsShadow = false;
        for (int i = 0; i < 5; i++)
        {
            // Blades fan out from the middle: times 150, the outer ones lean by 27 degrees and the
            // middle one by none, give or take 4.5.
            float lean = (i - 2) * 0.09f + dice.Range(-0.03f, 0.03f);
            float height = dice.Range(0.2f, 0.36f);
            make.Turned([new(0.045f, 0), new(0.035f, height * 0.6f), new(0, height)],
                new Vector3((i - 2) * 0.055f, 0, dice.Range(-0.04f, 0.04f)), Calm.LightLeaves, new Vector3(0, 0, -lean * 150),
                round: 0.01f, sides: 5, low: Calm.Grass);
        }
    });

    public static readonly Model[] Tulips =
        [Tulip("Red tulip", Bright.Cherry), Tulip("Yellow tulip", Bright.Sun), Tulip("Pink tulip", Bright.Pink),
            Tulip("Violet tulip", Calm.Lilac)];

    public static readonly Model[] Daisies =
        [Daisy("Daisy", Bright.White, Bright.Sun), Daisy("Blue daisy", Bright.Sky, Bright.Cream),
            Daisy("Rose daisy", Bright.Rose, Bright.Sun)];

    public static readonly Model Mushroom = new("Mushroom", make =>
    {
        make.Can(0.07f, 0.2f, default, Bright.Cream);
        // Begins at 0.16 while the stem goes up to 0.2, so that the two join without a gap.
        make.Turned([new(0, 0), new(0.2f, 0), new(0.19f, 0.08f), new(0, 0.2f)], new Vector3(0, 0.16f, 0), Bright.Cherry, round: 0.07f);
        foreach (Vector3 at in (ReadOnlySpan<Vector3>)[new(-0.07f, 0.3f, -0.11f), new(0.09f, 0.29f, -0.11f), new(0.01f, 0.345f, -0.03f)])
        {
            make.Ball(0.028f, at, Bright.White);
        }
    });

    public static readonly Model[] Stones = Model.Variants("Stone", 3, (make, dice) =>
    {
        make.Detail = 0.7f;
        make.Finish = Finish.Dull;
        for (int i = 0; i < 2; i++)
        {
            float size = 0.36f - i * 0.14f;
            // Sunk by 0.04 because the tilt lifts an edge: 6 degrees on a half length of 0.288
            // make about 0.03.
            make.Block(new Vector3(size * dice.Range(1.2f, 1.6f), size, size * 1.1f), new Vector3(i * 0.34f, -0.04f, -i * 0.1f), Calm.Stone,
                new Vector3(0, dice.Range(0, 90), dice.Range(-6, 6)), round: size * 0.4f, low: Calm.DarkStone);
        }
    });

    /// <summary>Flowers in a border of bricks, two units long.</summary>
    public static readonly Model FlowerBed = new("Flower bed", make =>
    {
        make.Detail = 0.6f;
        Color[] colors = [Calm.Brick, Calm.Peach, Calm.Brick, Calm.Peach, Calm.Brick];
        for (int i = 0; i < 5; i++)
        {
            make.Brick(1, 1, 1, new Vector3((i - 2) * BrickGrid.Stud, 0, -0.3f), colors[i]);
        }

        make.Finish = Finish.Dull;
        make.Block(new Vector3(1.95f, 0.16f, 0.6f), new Vector3(0, 0, 0.1f), Calm.Soil, round: 0.06f);
        // One colour for each round of the loop below; a longer loop would run past the end of the
        // array.
        Color[] blossoms = [Bright.Pink, Bright.Sun, Bright.White, Bright.Tangerine, Bright.Pink, Bright.Sun, Calm.Lilac];
        for (int i = 0; i < 7; i++)
        {
            float x = (i - 3) * 0.27f;
            // Reads as (i * 3) % 4, which gives 0, 3, 2, 1, 0, 3, 2 and so heights from 0.42 to
            // 0.6. Neighbours differ, and the row looks unplanned though no dice are used.
            float height = 0.42f + i * 3 % 4 * 0.06f;
            float z = i % 2 * 0.2f;
            make.Ball(new Vector3(0.17f, 0.13f, 0.15f), new Vector3(x, 0.22f, z), Calm.Leaves, low: Calm.DeepLeaves);
            make.Rod(new Vector3(x, 0.1f, z), new Vector3(x, height, z), 0.02f, Calm.Leaves);
            make.Ball(new Vector3(0.1f, 0.085f, 0.1f), new Vector3(x, height + 0.04f, z), blossoms[i]);
        }
    });

    private static Model Tulip(string name, Color color) => new(name, make =>
    {
        make.Finish = Finish.Dull;
        make.CastsShadow = false;
        make.Rod(default, new Vector3(0, 0.34f, 0), 0.022f, Calm.Leaves);
        make.Turned([new(0.02f, 0), new(0.05f, 0.12f), new(0, 0.3f)], new Vector3(0.03f, 0, 0), Calm.LightLeaves,
            new Vector3(0, 0, -28), round: 0.02f, sides: 6);
        // The outline goes up to the rim at 0.17 and back down to 0.13 in the middle, which leaves
        // the blossom hollow at the top.
        make.Turned([new(0, 0), new(0.085f, 0.03f), new(0.085f, 0.12f), new(0.055f, 0.17f), new(0, 0.13f)], new Vector3(0, 0.33f, 0),
            color, round: 0.04f, sides: 10);
    });

    private static Model Daisy(string name, Color petals, Color heart) => new(name, make =>
    {
        make.Finish = Finish.Dull;
        make.CastsShadow = false;
        make.Rod(default, new Vector3(0.02f, 0.24f, 0), 0.016f, Calm.Leaves);
        // Moves the origin to the tip of the stem and tilts it, so that petals and heart can be
        // placed as if the flower stood upright and still turn together.
        make.Within(new Vector3(0.02f, 0.26f, 0), new Vector3(35, 0, 0), () =>
        {
            make.Cutout(Outlines.Star(0.11f, 7, 0.62f), 0.03f, default, petals, round: 0.012f);
            make.Ball(new Vector3(0.042f, 0.042f, 0.03f), new Vector3(0, 0, -0.012f), heart);
        });
    });
}
