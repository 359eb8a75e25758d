/*
 * Builds cheap models of distant things, grouped into arrays for a funfair, a town and a sea. Far
 * wraps a build callback and runs Begin first, which sets the builder up for distant models; the
 * houses come from Model.Variants and so call Begin themselves. The viewer is on the -z side, and
 * whatever has to be seen, such as windows, lamps and the clock, is put there. Stripes, Flag and
 * Lamps are shared pieces; Lamps asks a function for the place of each bulb, often the same curve
 * that shaped the model.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What stands far behind a stage, to be a landscape's <see cref="Landscape.Skyline"/>. Nobody gets there, so it costs little.</summary>
public static class Backdrops
{
    /// <summary>Tents with flags, a wheel, a tower to slide down and a railway over humps, all with lamps.</summary>
    public static readonly Model[] Funfair =
    [
        Far("Far big top", static make =>
        {
            Stripes(make, 2.4f, 1.5f, Bright.Cherry);
            make.Turned([new(0, 0), new(2.75f, 0), new(1.2f, 0.9f), new(0.1f, 2.1f), new(0, 2.1f)], new Vector3(0, 1.5f, 0),
                Calm.Brick, round: 0.05f, sides: 14);
            // The roof's tip is at 1.5 + 2.1 = 3.6, so the pole starts 0.05 inside it.
            Flag(make, new Vector3(0, 3.55f, 0), Bright.Sun);
            // Follows the front of the brim, which has a radius of 2.75: the middle lamp is at z
            // -2.7, the outermost at x 2.04 and z -1.72. The root never gets a negative number, as
            // share - 0.5 is at most 0.5 and 3 * 0.25 is below 1.
            Lamps(make, 9, static share => new Vector3((share - 0.5f) * 4.6f, 1.55f, -2.7f * MathF.Sqrt(1 - 3 * (share - 0.5f) * (share - 0.5f))));
        }),
        Far("Far ferris wheel", static make =>
        {
            const float radius = 2.7f;
            var hub = new Vector3(0, 3.4f, 0);
            make.Rod(hub, new Vector3(-1.5f, 0, 0.2f), 0.12f, Calm.Slate);
            make.Rod(hub, new Vector3(1.5f, 0, 0.2f), 0.12f, Calm.Slate);
            // 25 points for 24 pieces: the last falls on the first and closes the ring.
            make.Tube([.. Enumerable.Range(0, 25).Select(i => OnRim(i / 24f))], 0.09f, Calm.Lilac, steps: 1);
            for (int i = 0; i < 8; i++)
            {
                make.Rod(hub, OnRim(i / 8f), 0.05f, Calm.Lilac);
                // Cabins hang 0.3 below the rim, not on the spoke's line. The lowest ends at 0.7 -
                // 0.3 - 0.32 = 0.08, just clear of the ground, so neither the radius nor the
                // cabins can grow much.
                make.Ball(new Vector3(0.38f, 0.32f, 0.3f), OnRim(i / 8f) - new Vector3(0, 0.3f, 0),
                    new[] { Calm.Peach, Calm.Mint, Calm.Butter, Calm.Powder }[i % 4]);
            }

            // 16 lamps at half steps fall between the 8 spokes and never on one.
            Lamps(make, 16, static share => OnRim(share) - new Vector3(0, 0, 0.12f));

            // Share 0 is the top, and a full turn is 1. A static function cannot capture hub, so
            // its height 3.4 is written again here and must be changed together with it.
            static Vector3 OnRim(float share) => new(MathF.Sin(share * MathF.Tau) * radius, 3.4f + MathF.Cos(share * MathF.Tau) * radius, 0);
        }),
        Far("Far slide tower", static make =>
        {
            Stripes(make, 0.85f, 4, Bright.Teal);
            make.Turned([new(0, 0), new(1.15f, 0), new(0.1f, 1.5f), new(0, 1.5f)], new Vector3(0, 4, 0), Calm.Brick, round: 0.05f, sides: 12);
            Flag(make, new Vector3(0, 5.4f, 0), Bright.Pink);
            make.Tube([.. Enumerable.Range(0, 28).Select(static i => Winding(i / 27f))], 0.2f, Calm.Butter, steps: 1);
            Lamps(make, 8, static share => Winding(share * 0.95f) + new Vector3(0, 0.3f, -0.1f));

            // 15.7 is about five times pi, so the slide winds two and a half times around, from
            // the front at y 3.9 to the back on the ground. At 1.15 from the middle it clears the
            // wall, which has a radius of 0.85.
            static Vector3 Winding(float share) => new(MathF.Sin(share * 15.7f) * 1.15f, 3.9f * (1 - share), -MathF.Cos(share * 15.7f) * 1.15f);
        }),
        Far("Far railway", static make =>
        {
            const int posts = 13;
            for (int i = 0; i < posts; i++)
            {
                // Divided by one less than the number of posts, so that the first stands at share
                // 0 and the last at 1, the two ends of the track.
                Vector3 top = Track(i / (posts - 1f));
                make.Rod(top with { Y = 0 }, top, 0.06f, Calm.Paper);
            }

            make.Tube([.. Enumerable.Range(0, 40).Select(static i => Track(i / 39f))], 0.1f, Calm.Brick, steps: 1);
            for (int i = 0; i < 3; i++)
            {
                // The colours are picked by i itself, so a fourth carriage needs a fourth colour
                // or the index runs out of the array.
                make.Ball(new Vector3(0.34f, 0.24f, 0.25f), Track(0.3f + i * 0.075f) + new Vector3(0, 0.26f, 0),
                    new[] { Calm.Butter, Calm.Mint, Calm.Powder }[i]);
            }

            Lamps(make, 10, static share => Track(share) + new Vector3(0, 0.16f, -0.1f));

            // Two waves, as 12.6 is about four times pi, and they flatten to half their height
            // towards the end. The track starts at 3, dips to about 0.56 at a quarter and ends at
            // 2.35, so it stays above the ground.
            static Vector3 Track(float share) => new((share - 0.5f) * 8, 1.7f + 1.3f * MathF.Cos(share * 12.6f) * (1 - 0.5f * share), 0);
        }),
    ];

    /// <summary>Old houses wall to wall under steep roofs, and a clock tower among them.</summary>
    public static readonly Model[] Town =
    [
        .. Model.Variants("Far houses", 4, static (make, dice) =>
        {
            // Model.Variants does not pass through Far, so the settings for distant models are
            // made here.
            Begin(make);
            // The left edge of the next house. Each one moves it on by its own width, so the walls
            // touch whatever the dice say; the row of three is 3.6 to 4.8 long.
            float x = -2.1f;
            for (int i = 0; i < 3; i++)
            {
                float width = dice.Range(1.2f, 1.6f);
                float height = dice.Range(1.9f, 3.3f);
                float middle = x + width / 2;
                // The range has to match the number of colours, here and for the roofs below.
                Color wall = new[] { Calm.Butter, Calm.Peach, Calm.Powder, Calm.Mint, Calm.Lilac, Calm.Paper }[dice.Range(0, 6)];
                make.Block(new Vector3(width, height, 1.4f), new Vector3(middle, 0, 0), wall, round: 0.04f);
                // The roof juts out by 0.1 on each side, so neighbouring roofs overlap and leave
                // no slit.
                make.Cutout([new(-width / 2 - 0.1f, 0), new(width / 2 + 0.1f, 0), new(0, 1.05f)], 1.5f, new Vector3(middle, height, 0),
                    new[] { Calm.Brick, Calm.Slate, Calm.Dusk }[dice.Range(0, 3)], round: 0.03f);
                make.Finish = Finish.Glowing;
                // Two windows to a floor, and only whole floors count: a height of 3 gives 3.5,
                // cut to 3, so 6 windows. The top row ends 0.12 below its floor's 0.85, so it
                // stays under the roof.
                for (int window = 0; window < 2 * (int)(height / 0.85f); window++)
                {
                    // Warm light for a value below 0.6, otherwise a pale blue pane.
                    Color light = dice.Value < 0.6f ? Calm.LampLight : Color.FromHex("BFD8EE");
                    make.Block(new Vector3(0.24f, 0.38f, 0.05f),
                        new Vector3(middle + (window % 2 - 0.5f) * width * 0.48f, 0.35f + window / 2 * 0.85f, -0.71f), light, round: 0.02f);
                }

                // Back to the distant finish, or the next house would have glowing walls.
                make.Finish = Finish.Far;
                x += width;
            }
        }),
        Far("Far clock tower", static make =>
        {
            make.Block(new Vector3(1.3f, 4.3f, 1.3f), default, Calm.Paper, round: 0.05f);
            make.Block(new Vector3(1.5f, 0.18f, 1.5f), new Vector3(0, 4.3f, 0), Calm.Peach, round: 0.05f);
            make.Turned([new(0, 0), new(0.95f, 0), new(0.08f, 1.6f), new(0, 1.6f)], new Vector3(0, 4.45f, 0), Calm.Slate, round: 0.04f, sides: 8);
            make.Finish = Finish.Glowing;
            make.Cutout(Outlines.Circle(0.46f, 20), 0.05f, new Vector3(0, 3.6f, -0.66f), Calm.LampLight, round: 0.01f);
            // Put back before the hands, so that they stay dark on the glowing face. They lie at z
            // -0.7, in front of the face at -0.66.
            make.Finish = Finish.Far;
            make.Rod(new Vector3(0, 3.6f, -0.7f), new Vector3(0, 3.92f, -0.7f), 0.03f, Bright.Ink);
            make.Rod(new Vector3(0, 3.6f, -0.7f), new Vector3(0.2f, 3.5f, -0.7f), 0.03f, Bright.Ink);
        }),
    ];

    /// <summary>Boats, an island and a lighthouse, for a landscape with <see cref="Landscape.Water"/>.</summary>
    public static readonly Model[] Sea =
    [
        Boat("Far red boat", Bright.Cherry, Calm.Cloud),
        Boat("Far blue boat", Calm.Slate, Calm.Butter),
        Far("Far island", static make =>
        {
            // Its middle is at y 0, so the lower half is under the water and only a flat hump
            // shows.
            make.Ball(new Vector3(2, 0.6f, 1.1f), default, Calm.Sand);
            make.Tube([new(0.2f, 0.5f, 0), new(0.4f, 1.4f, 0), new(0.75f, 2.1f, 0)], 0.1f, Calm.Brick, steps: 2);
            for (int i = 0; i < 6; i++)
            {
                (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 6);
                // Each leaf starts at the trunk's upper end, rises by 0.2 and droops to 0.25 below
                // it. In depth they spread only 0.6 as far as sideways, which is hardly seen from
                // afar.
                make.Tube([new(0.75f, 2.1f, 0), new(0.75f + cosine * 0.6f, 2.3f, sine * 0.4f), new(0.75f + cosine, 1.85f, sine * 0.6f)],
                    0.1f, Calm.Leaves, 0.03f, steps: 2);
            }
        }),
        Far("Far lighthouse", static make =>
        {
            make.Ball(new Vector3(1.6f, 0.55f, 1), default, Calm.Slate);
            for (int i = 0; i < 5; i++)
            {
                // Each ring is 0.055 narrower than the one below. They are 0.7 high but only 0.68
                // apart, so they overlap and leave no gap.
                float radius = 0.6f - i * 0.055f;
                make.Can(radius, 0.7f, new Vector3(0, 0.35f + i * 0.68f, 0), i % 2 == 0 ? Bright.White : Bright.Cherry, round: 0.02f);
            }

            make.Turned([new(0, 0), new(0.5f, 0), new(0.06f, 0.5f), new(0, 0.5f)], new Vector3(0, 4.25f, 0), Bright.Cherry, round: 0.03f, sides: 12);
            // Fills the space between the top ring, which ends at 3.77, and the cap at 4.25.
            make.Bulb(0.27f, new Vector3(0, 4.02f, 0), Calm.LampLight);
        }),
    ];

    private static Model Far(string name, Action<ModelBuilder> build) => new(name, make =>
    {
        Begin(make);
        build(make);
    });

    private static Model Boat(string name, Color hull, Color sail) => Far(name, make =>
    {
        // The keel is at -0.1, below the water's level at 0, so the boat seems to float in it and
        // not to stand on it.
        make.Cutout([new(-1.1f, 0.45f), new(-0.75f, -0.1f), new(0.7f, -0.1f), new(1.2f, 0.5f)], 0.6f, new Vector3(0, 0, 0), hull, round: 0.06f);
        make.Rod(new Vector3(0, 0.3f, 0), new Vector3(0, 2.9f, 0), 0.05f, Calm.Brick);
        make.Cutout([new(0.1f, 0), new(1.05f, 0), new(0.1f, 2)], 0.05f, new Vector3(0, 0.7f, 0), sail, round: 0.02f);
        // A quarter of the hull's colour is mixed in, so that the two sails can be told apart.
        make.Cutout([new(-0.1f, 0), new(-0.1f, 1.6f), new(-0.85f, 0)], 0.05f, new Vector3(0, 0.75f, 0), Color.Lerp(sail, hull, 0.25f), round: 0.02f);
    });

    /// <summary>
    /// Has to run before anything is added, as the settings hold for what follows. With +z as the
    /// unseen side and less detail these models are meant to be seen from the front only, so do not
    /// turn them round.
    /// </summary>
    private static void Begin(ModelBuilder make)
    {
        make.Finish = Finish.Far;
        make.CastsShadow = false;
        make.UnseenSide = Vector3.UnitZ;
        make.Detail = 0.6f;
    }

    /// <summary>A round wall.</summary>
    private static void Stripes(ModelBuilder make, float radius, float height, Color color)
    {
        const int panels = 12;
        for (int i = 0; i < panels; i++)
        {
            // Only the front half is built: the panels' middles go from -82.5 to 82.5 degrees in
            // steps of 15, where 0 faces the viewer.
            float angle = (i + 0.5f) * 180f / panels - 90;
            (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(angle));
            // A panel is as wide as its piece of the arc, and 6 percent more so that the flat
            // panels leave no gaps. It is turned against its angle to face outwards.
            make.Block(new Vector3(MathF.PI * radius / panels * 1.06f, height, 0.1f), new Vector3(sine, 0, -cosine) * radius,
                i % 2 == 0 ? Color.Lerp(color, Calm.Paper, 0.35f) : Calm.Paper, new Vector3(0, -angle, 0), round: 0.02f);
        }
    }

    private static void Flag(ModelBuilder make, Vector3 foot, Color color)
    {
        make.Rod(foot, foot + new Vector3(0, 0.9f, 0), 0.035f, Calm.Paper);
        // The cloth ends at 0.52 + 0.36 = 0.88, just below the top of the pole at 0.9, and points
        // towards +x.
        make.Cutout([new(0, 0), new(0, 0.36f), new(0.6f, 0.18f)], 0.04f, foot + new Vector3(0, 0.52f, 0), color, round: 0.01f);
    }

    private static void Lamps(ModelBuilder make, int count, Func<float, Vector3> place)
    {
        for (int i = 0; i < count; i++)
        {
            // The function gets the middle of each lamp's share: with 8 lamps 0.0625 up to 0.9375,
            // never 0 or 1. So on a closed ring no two lamps meet, and on an open curve none sits
            // on the very end.
            make.Bulb(0.085f, place((i + 0.5f) / count), i % 2 == 0 ? Calm.LampLight : Color.FromHex("FFE3A0"));
        }
    }
}
