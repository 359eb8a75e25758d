/*
 * Models for the sea floor and the beach, put together from simple shapes by lambdas that draw on
 * a ModelBuilder. The weeds take their chance from the dice that Model.Variants hands in, while
 * the chest and the corals make their own with a fixed seed, so their shapes repeat. Coral is the
 * recipe behind the three corals, which give it only a name and a colour.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What grows and lies on the ground of the sea, and a beach.</summary>
public static class SeaThings
{
    public static readonly Model[] Weeds = Model.Variants("Seaweed", 3, (make, dice) =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.8f;
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * 0.3f;
            float height = dice.Range(1.3f, 3f);
            // The sign alternates from stalk to stalk, so neighbours, only 0.3 apart, bend
            // opposite ways at the same height.
            float sway = dice.Range(0.12f, 0.25f) * (i % 2 == 0 ? 1 : -1);
            Color color = Color.Lerp(Color.FromHex("3FB58E"), Color.FromHex("8FD672"), dice.Value);
            make.Tube([new(x, -0.1f, 0), new(x + sway, height * 0.33f, 0), new(x - sway, height * 0.66f, 0),
                new(x + sway * 0.5f, height, 0)], 0.14f, color, 0.04f);
        }
    });

    public static readonly Model[] Corals =
        [Coral("Pink coral", Color.FromHex("FF8FA8")), Coral("Orange coral", Color.FromHex("FFA662")),
            Coral("Violet coral", Color.FromHex("B78BF0"))];

    public static readonly Model Shell = new("Shell", make =>
    {
        for (int i = 0; i < 7; i++)
        {
            float angle = (i - 3) * 24;
            // Each rib's centre lies as high as its half height, 0.21, so its lower end stays on
            // the pivot. Turned from -72 to 72 degrees in steps of 24, the ribs open as a fan from
            // one point.
            make.Within(default, new Vector3(0, 0, -angle),
                () => make.Ball(new Vector3(0.07f, 0.21f, 0.08f), new Vector3(0, 0.21f, 0), i % 2 == 0 ? Bright.Rose : Bright.Cream));
        }

        make.Ball(new Vector3(0.14f, 0.08f, 0.09f), new Vector3(0, 0.05f, 0), Bright.Rose);
    });

    public static readonly Model Starfish = new("Starfish", make =>
    {
        make.Finish = Finish.Dull;
        make.Cutout(Outlines.Star(0.3f, 5, 0.45f), 0.12f, new Vector3(0, 0.07f, 0), Bright.Tangerine, new Vector3(80, 0, 0), round: 0.06f);
    });

    public static readonly Model TreasureChest = new("Treasure chest", make =>
    {
        make.Block(new Vector3(1.2f, 0.5f, 0.8f), default, Bright.Toffee, round: 0.05f);
        foreach (float x in (ReadOnlySpan<float>)[-0.45f, 0.45f])
        {
            make.Block(new Vector3(0.12f, 0.52f, 0.84f), new Vector3(x, 0, 0), Bright.Sun, round: 0.03f);
        }

        var dice = new RandomSource(2);
        for (int i = 0; i < 14; i++)
        {
            make.Can(0.1f, 0.035f, new Vector3(dice.Range(-0.45f, 0.45f), 0.48f + dice.Range(0, 0.1f), dice.Range(-0.28f, 0.28f)),
                Bright.Sun, new Vector3(dice.Range(-30f, 30f), 0, dice.Range(-30f, 30f)), round: 0.012f);
        }

        // The part's origin is near the back edge of the box, so turning it swings the lid there.
        // The 65 degrees are within the part: its own turn is still zero while the lid stands
        // open.
        make.Part("Lid", new Vector3(0, 0.5f, 0.38f), lid => lid.Within(default, new Vector3(65, 0, 0), () =>
        {
            // Clamping the sine flattens the lower half of the outline: where it is -1 the height
            // is 0, not -0.34. That leaves a half round, drawn out to the box's length of 1.2.
            lid.Cutout(Outlines.Around(18, angle => new Vector2(MathF.Cos(angle) * 0.4f, Math.Max(0, MathF.Sin(angle)) * 0.34f)), 1.2f,
                new Vector3(0, 0, -0.4f), Bright.Toffee, new Vector3(0, 90, 0), round: 0.04f);
            lid.Block(new Vector3(0.2f, 0.2f, 0.08f), new Vector3(0, -0.08f, -0.8f), Bright.Sun, round: 0.03f);
        }));
        make.Obstacle(new Vector3(1.2f, 0.55f, 0.8f), default);
    });

    private static Model Coral(string name, Color color) => new(name, make =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.8f;
        // The length of the name is the seed, so renaming can change the branches: 10 for the pink
        // one, 12 for the other two, which share a shape.
        var dice = new RandomSource(name.Length);
        for (int i = 0; i < 7; i++)
        {
            float angle = (i - 3) * 0.3f;
            float length = dice.Range(0.55f, 1f);
            var top = new Vector3(MathF.Sin(angle) * length, MathF.Cos(angle) * length, dice.Range(-0.2f, 0.2f));
            make.Tube([default, top * 0.55f + new Vector3(0, 0.05f, 0), top], 0.1f, color, 0.075f);
            make.Ball(0.11f, top, Color.Lerp(color, Color.White, 0.35f));
        }
    });
}
