/*
 * Describes garden models as recipes that put simple solids into a ModelBuilder, with the ground
 * at y = 0 and the fronts of the buildings towards negative z. Finish is set on the builder before
 * the shapes it is meant for, so the order of steps matters. Spots, obstacles and touching shapes
 * hold plain numbers that fit each other: whoever moves one has to move its neighbours too. Fixed
 * seeds make the irregular pieces come out alike each time. TreeHouse is completed by BuildHut and
 * BuildCrown, and its window comes from HouseParts.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What makes a garden a garden.</summary>
public static class GardenThings
{
    /// <summary>An arched gateway of bricks with roses. One can stand on its flat top: the spot "Perch".</summary>
    public static readonly Model Gateway = new("Gateway", make =>
    {
        const float height = 2.7f;
        make.Detail = 0.7f;
        // A width of 2.9 with an opening of 1.5 leaves a pier from x = 0.75 to 1.45 on either
        // side. The bricks and obstacles below are placed to suit these piers.
        make.Cutout(Outlines.Gateway(2.9f, height, 1.5f, 2.15f), 0.7f, new Vector3(0, height / 2, 0), Calm.Peach, round: 0.05f,
            low: Color.FromHex("EDB48E"));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (int layer = 0; layer < 5; layer++)
            {
                // Bricks 0.3 high at steps of 0.42 let the wall show for 0.12 between them. They
                // are 0.8 deep against the wall's 0.7 and so stand out by 0.05 in front and
                // behind.
                make.Block(new Vector3(layer % 2 == 0 ? 0.74f : 0.56f, 0.3f, 0.8f), new Vector3(side * 1.12f, 0.02f + layer * 0.42f, 0),
                    layer % 2 == 0 ? Calm.Brick : Color.FromHex("E59A82"), round: 0.05f);
            }
        }

        make.Block(new Vector3(3.3f, 0.2f, 0.95f), new Vector3(0, height - 0.05f, 0), Calm.Brick, round: 0.06f);
        // The slab starts at height - 0.05 and is 0.2 thick, so its top, where the pegs belong, is
        // at height + 0.15.
        make.Pegs(8, 2, new Vector3(0, height + 0.15f, 0), Calm.Brick);
        make.Finish = Finish.Dull;
        var dice = new RandomSource(4);
        for (int i = 0; i < 15; i++)
        {
            // A garland up one side and over the arch.
            float share = i / 14f;
            // In radians, about a centre at y = 1.45. Before the random shift the first ball is
            // near x = 0.9, y = 0.96 and the last near x = -0.82, y = 2.06.
            float angle = float.Lerp(-0.5f, 2.5f, share);
            Vector3 at = new Vector3(MathF.Cos(angle) * 1.02f, 1.45f + MathF.Sin(angle) * 1.02f, -0.42f) + dice.InBall() * 0.1f;
            make.Ball(dice.Range(0.15f, 0.23f), at, Calm.Leaves, Calm.DeepLeaves);
            // A blossom reaches 0.19 + 0.085 = 0.275 to the front, past the largest ball of leaves
            // with 0.23, so it is never swallowed.
            make.Ball(0.085f, at + new Vector3(dice.Range(-0.1f, 0.1f), dice.Range(-0.02f, 0.12f), -0.19f), i % 3 == 0 ? Bright.White : Bright.Pink);
        }

        make.Spot("Perch", new Vector3(0, height + 0.23f, 0));
        // Two piers and a lintel instead of one box keep the way through free. The lintel spans
        // 2.43 to 2.93, and 2.93 is also the height of "Perch".
        make.Obstacle(new Vector3(0.7f, height, 0.7f), new Vector3(-1.1f, 0, 0));
        make.Obstacle(new Vector3(0.7f, height, 0.7f), new Vector3(1.1f, 0, 0));
        make.Obstacle(new Vector3(3.3f, 0.5f, 0.95f), new Vector3(0, height - 0.27f, 0));
    });

    public static readonly Model Pond = new("Pond", make =>
    {
        make.Finish = Finish.Dull;
        make.CastsShadow = false;
        var dice = new RandomSource(8);
        for (int i = 0; i < 15; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 15);
            float size = dice.Range(0.3f, 0.46f);
            // Each stone takes its rolls in the order size, tint, turn; changing that order
            // rearranges the whole rim.
            make.Block(new Vector3(size, 0.2f, size * 0.8f), new Vector3(cosine * 1.35f, -0.03f, sine * 0.85f),
                Color.Lerp(Calm.Stone, Calm.Sand, dice.Value * 0.6f), new Vector3(0, dice.Range(0, 90), 0), round: 0.09f);
        }

        make.Finish = Finish.Shiny;
        // The profile has only two points, from the rim to a middle 0.001 higher, so this is a
        // surface without an underside.
        make.Turned([new(1.22f, 0), new(0, 0.001f)], new Vector3(0, 0.05f, 0), Calm.Water, round: 0, sides: 24);
        make.Finish = Finish.Dull;
        make.Can(0.2f, 0.03f, new Vector3(-0.45f, 0.05f, -0.2f), Calm.Leaves, round: 0.01f);
        make.Can(0.16f, 0.03f, new Vector3(0.5f, 0.05f, 0.25f), Calm.LightLeaves, round: 0.01f);
        // Shares x and z with the first leaf, on which it sits.
        make.Ball(new Vector3(0.09f, 0.07f, 0.09f), new Vector3(-0.45f, 0.12f, -0.2f), Bright.Pink);
    });

    public static readonly Model SteppingStone = new("Stepping stone", make =>
    {
        make.Finish = Finish.Dull;
        // The profile leaves the axis below and returns to it above, which closes the body. Sunk
        // by 0.02, the stone rises just 0.05 above the ground.
        make.Turned([new(0, 0), new(0.52f, 0), new(0.5f, 0.06f), new(0, 0.07f)], new Vector3(0, -0.02f, 0),
            Color.FromHex("E9DCC3"), round: 0.04f, sides: 9);
    });

    /// <summary>A bird house on a post.</summary>
    public static readonly Model BirdHouse = new("Bird house", make =>
    {
        make.Can(0.06f, 1.5f, default, Calm.Paper);
        make.Block(new Vector3(0.46f, 0.5f, 0.4f), new Vector3(0, 1.5f, 0), Calm.Powder);
        make.Cutout([new(-0.23f, 0), new(0.23f, 0), new(0, 0.25f)], 0.38f, new Vector3(0, 1.98f, 0), Calm.Powder, round: 0.02f);
        // The gable climbs 0.25 over 0.23, about 47 degrees, and the boards lean 46 to follow it.
        // Opposite signs let them meet at the ridge.
        make.Block(new Vector3(0.42f, 0.07f, 0.54f), new Vector3(-0.15f, 2.06f, 0), Calm.Brick, new Vector3(0, 0, 46), round: 0.03f);
        make.Block(new Vector3(0.42f, 0.07f, 0.54f), new Vector3(0.15f, 2.06f, 0), Calm.Brick, new Vector3(0, 0, -46), round: 0.03f);
        make.Cutout(Outlines.Circle(0.1f, 16), 0.04f, new Vector3(0, 1.82f, -0.2f), Calm.Dusk, round: 0.01f);
        make.Rod(new Vector3(0, 1.64f, -0.18f), new Vector3(0, 1.64f, -0.34f), 0.025f, Calm.Paper);
    });

    /// <summary>Seen from its back, upright. The parts "Left wing" and "Right wing" turn about its body.</summary>
    public static readonly Model[] Butterflies =
        [MakeButterfly(Bright.Tangerine, Bright.Sun), MakeButterfly(Bright.Blue, Bright.Sky), MakeButterfly(Bright.Pink, Bright.White)];

    public static readonly Model LetterBox = new("Letter box", make =>
    {
        make.Can(0.06f, 0.85f, default, Calm.Slate);
        // Centred at 1.05 and 0.44 high, the box begins at 0.83 and so takes in the top of the
        // post at 0.85.
        make.Cutout(Outlines.Arched(0.42f, 0.44f), 0.6f, new Vector3(0, 1.05f, 0), Bright.Cherry, round: 0.04f);
        make.Block(new Vector3(0.26f, 0.05f, 0.03f), new Vector3(0, 1.07f, -0.31f), Bright.Ink, round: 0.01f);
        make.Block(new Vector3(0.04f, 0.3f, 0.16f), new Vector3(0.24f, 1.1f, 0.05f), Bright.Sun, round: 0.015f);
    });

    /// <summary>An old tree for climbing, with a hut in its fork, a ladder and a bough for a swing: the spot "Swing".</summary>
    public static readonly Model TreeHouse = new("Tree house", make =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.75f;
        make.Tube([new(0, -0.1f, 0), new(0.1f, 1.2f, 0), new(-0.05f, 2.6f, 0.1f), new(0, 4.4f, 0.1f)], 0.5f, Calm.Bark, 0.3f);
        for (int i = 0; i < 6; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 1.05f + 0.3f);
            // Steps of 1.05 radians are about a sixth of a turn, so six roots go once around the
            // trunk, thinning outwards.
            make.Rod(new Vector3(cosine * 0.25f, 0.4f, sine * 0.25f), new Vector3(cosine * 0.85f, 0.02f, sine * 0.75f), 0.2f, Calm.Bark, 0.08f);
        }

        make.Tube([new(-0.1f, 2.2f, 0), new(-1.3f, 3.15f, -0.2f), new(-3.1f, 3.35f, -0.3f)], 0.2f, Calm.Bark, 0.12f);
        // Between its last two points the bough passes here at about y = 3.28, so the spot lies a
        // little below its middle line.
        make.Spot("Swing", new Vector3(-2.5f, 3.2f, -0.3f));
        BuildHut(make);
        BuildCrown(make);
        // Only the trunk gets an obstacle; hut, ladder and bough have none.
        make.Obstacle(new Vector3(1, 4, 1), default);
        make.Spot("High perch", new Vector3(0.4f, 7.4f, -0.4f));
        // Seats belong to the deck from BuildHut: planks starting at 2.3 and 0.12 thick give 2.42,
        // and z = -1.3 is 0.1 behind the front edge.
        make.Spot("Deck seat 1", new Vector3(0.2f, 2.42f, -1.3f));
        make.Spot("Deck seat 2", new Vector3(1.12f, 2.42f, -1.3f));
        make.Spot("Bough perch", new Vector3(-1.5f, 3.42f, -0.25f));
    });

    private static Model MakeButterfly(Color wing, Color spot) => new("Butterfly", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Ball(new Vector3(0.035f, 0.15f, 0.035f), default, Bright.Ink);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(side * 0.01f, 0.13f, 0), new(side * 0.04f, 0.22f, 0), new(side * 0.09f, 0.26f, 0)], 0.01f, Bright.Ink);
            // The part's origin is in the body and its balls lie off to one side, so a turning
            // wing stays attached at its root.
            make.Part(side < 0 ? "Left wing" : "Right wing", default, half =>
            {
                half.Ball(new Vector3(0.15f, 0.13f, 0.015f), new Vector3(side * 0.17f, 0.1f, 0), wing);
                half.Ball(new Vector3(0.11f, 0.1f, 0.015f), new Vector3(side * 0.13f, -0.08f, 0), wing);
                // Centred in the wing but thicker, 0.02 against 0.015, a spot shows on both faces.
                half.Ball(new Vector3(0.06f, 0.055f, 0.02f), new Vector3(side * 0.2f, 0.12f, 0), spot);
                half.Ball(new Vector3(0.04f, 0.04f, 0.02f), new Vector3(side * 0.14f, -0.08f, 0), spot);
            });
        }
    });

    private static void BuildHut(ModelBuilder make)
    {
        make.Finish = Finish.Dull;
        for (int i = 0; i < 7; i++)
        {
            make.Block(new Vector3(0.36f, 0.12f, 1.7f), new Vector3(-0.65f + i * 0.37f, 2.3f, -0.55f),
                i % 2 == 0 ? Calm.Plank : Calm.LightPlank, round: 0.03f);
        }

        // Both braces run from the trunk to the underside of the deck at 2.3.
        make.Rod(new Vector3(0, 1.5f, -0.3f), new Vector3(1.2f, 2.3f, -1), 0.08f, Calm.Bark);
        make.Rod(new Vector3(0, 1.5f, -0.3f), new Vector3(-0.5f, 2.3f, -1), 0.08f, Calm.Bark);
        // From here y = 0 is the upper side of the deck, 2.3 + 0.12.
        make.Within(new Vector3(0.55f, 2.42f, -0.5f), default, () =>
        {
            for (int i = 0; i < 5; i++)
            {
                make.Block(new Vector3(0.34f, 1.15f, 0.1f), new Vector3((i - 2) * 0.35f, 0, -0.5f),
                    i % 2 == 0 ? Calm.Butter : Calm.Peach, round: 0.03f);
            }

            make.Block(new Vector3(1.7f, 1.1f, 0.9f), default, Calm.Peach);
            HouseParts.Window(make, new Vector3(0.28f, 0.62f, -0.56f), 0.66f, 0.62f, Bright.White, isLit: false);
            make.Finish = Finish.Shiny;
            make.Cutout([new(-1.05f, 0), new(1.05f, 0), new(0, 0.75f)], 1.35f, new Vector3(0, 1.12f, -0.1f), Calm.Brick, round: 0.08f);
            // The roof is 1.35 deep around z = -0.1, which puts its front at -0.775. The heart's
            // front is at -0.82 and so stays visible.
            make.Cutout(Outlines.Heart(0.42f), 0.06f, new Vector3(0, 1.4f, -0.79f), Bright.White, round: 0.02f);
        });
        make.Finish = Finish.Dull;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(-0.5f + side * 0.24f, 0, -1.75f), new Vector3(-0.5f + side * 0.24f, 2.75f, -1.38f), 0.05f, Calm.LightPlank);
        }

        for (int i = 0; i < 7; i++)
        {
            // The rails lean 0.37 over a height of 2.75, which makes 0.046 for each step of 0.34.
            // Change one of these alone and the rungs leave the rails. The last rung is at 2.34,
            // just below the deck's top.
            make.Rod(new Vector3(-0.74f, 0.3f + i * 0.34f, -1.71f + i * 0.046f),
                new Vector3(-0.26f, 0.3f + i * 0.34f, -1.71f + i * 0.046f), 0.04f, Calm.Plank);
        }
    }

    private static void BuildCrown(ModelBuilder make)
    {
        make.Finish = Finish.Dull;
        var dice = new RandomSource(11);
        make.Ball(new Vector3(2.1f, 1.15f, 1.3f), new Vector3(-0.1f, 5.2f, 0.5f), Calm.Leaves, low: Calm.DeepLeaves);
        for (int i = 0; i < 9; i++)
        {
            float angle = MathF.Tau * i / 9;
            float radius = dice.Range(0.7f, 0.95f);
            // Nine balls ring the big one on an ellipse, with their middles between 4.75 and 5.2,
            // so the edge of the crown is uneven.
            var at = new Vector3(MathF.Cos(angle) * 1.9f - 0.1f, 4.85f + dice.Range(-0.1f, 0.35f), 0.4f + MathF.Sin(angle) * 0.95f);
            make.Ball(new Vector3(radius, radius * 0.8f, radius * 0.9f), at,
                Color.Lerp(Calm.Leaves, Calm.LightLeaves, dice.Range(0.05f, 0.45f)), low: Calm.DeepLeaves);
        }

        make.Ball(new Vector3(1.1f, 0.8f, 0.9f), new Vector3(0.5f, 6, 0.3f), Calm.LightLeaves, low: Calm.Leaves);
        make.Ball(new Vector3(0.9f, 0.65f, 0.8f), new Vector3(-0.9f, 5.9f, 0.2f), Calm.LightLeaves, low: Calm.Leaves);
        // Foliage at the far end of the bough, apart from the crown; it has to follow the bough's
        // last point.
        make.Ball(new Vector3(0.6f, 0.48f, 0.55f), new Vector3(-2.75f, 3.75f, -0.1f), Calm.LightLeaves, low: Calm.Leaves);
    }
}
