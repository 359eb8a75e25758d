/*
 * Paints the bubbles' pictures from formulas and hangs them over whatever is charged. The painters
 * describe shapes by a distance that is negative inside, mostly built from Box, and blend colours
 * around its zero. AddTo puts two groups under one parent, the bar and the battery sign, and hands
 * them with the hum to a ChargingBubble, which moves, shows and fills them from then on.
 */
using Bravonauts.Content;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Two speech bubbles over a car: an empty battery, and a bar with a flash on each side.</summary>
internal static class ChargeBubbleLook
{
    private const float BarWidth = 1.5f;

    /// <summary>Of the first car.</summary>
    private static readonly Color Paint = Bright.Teal;

    /// <summary>Thick as a cushion: lit above, in its own shade below, with an edge in the car's colour.</summary>
    private static readonly Sprite Bubble = new(Dots.Picture("Speech bubble", 256, 256, static place =>
    {
        Vector2 at = place * 2 - Vector2.One;
        float edge = ToBubble(at);
        // How much the distance grows a little further up and to the left: positive along the top
        // edge, negative along the bottom. The clamp lets it fade from full at the edge to nothing
        // 0.3 further in, so the middle stays flat.
        float slope = (ToBubble(at + new Vector2(-0.03f, 0.06f)) - edge) * Math.Clamp(1 + edge / 0.3f, 0, 1);
        Color inside = Color.Lerp(Color.Lerp(Bright.White, Color.FromHex("B9C4E6"), Math.Clamp(-slope * 9, 0, 0.8f)), Color.White,
            Math.Clamp(slope * 12, 0, 1));
        // The rim runs from -0.07 to 0, where the bubble ends. The factor 100 lets each change
        // take 0.01, little more than one dot of 256 across a width of 2.
        return Color.Lerp(inside, Color.Lerp(Paint, Bright.Ink, 0.15f - 0.25f * at.Y), Math.Clamp(0.5f + (edge + 0.07f) * 100, 0, 1))
            .WithAlpha(Math.Clamp(0.5f - edge * 100, 0, 1));
    }));

    private static readonly Sprite Flash = new(Dots.Shape("Flash", 64, static at =>
    {
        // Two slanting halves, one beside the other.
        float upper = MathF.Max(MathF.Abs(at.X - 0.08f - at.Y * 0.35f) - 0.3f * (1.1f - at.Y), MathF.Max(-0.12f - at.Y, at.Y - 0.92f));
        // Overlaps the upper half between -0.12 and 0.12, so the smaller distance joins both
        // without a gap.
        float lower = MathF.Max(MathF.Abs(at.X + 0.02f - at.Y * 0.35f) - 0.32f * (at.Y + 0.95f), MathF.Max(at.Y - 0.12f, -0.95f - at.Y));
        return MathF.Min(upper, lower);
    }));

    private static readonly Sprite Bar = new(Dots.Picture("Bar", 192, 48, static place =>
    {
        // Stretched like the picture, four to one, so that a rounding of 1 gives true half circles
        // at the ends.
        Vector2 at = (place * 2 - Vector2.One) * new Vector2(4, 1);
        // Only greys, from 0.82 below to 1 above: the renderer's colour tints them, and one sprite
        // serves groove, ground and filling.
        float shine = 0.82f + 0.18f * Math.Clamp(0.5f + (at.Y - 0.1f) * 1.6f, 0, 1);
        return new Color(shine, shine, shine, Math.Clamp(0.5f - Box(at, new Vector2(4, 1), 1) * 20, 0, 1));
    }), pivot: new Vector2(0, 0.5f));

    /// <summary>A battery with one red cell left.</summary>
    private static readonly Sprite EmptyBattery = new(Dots.Picture("Empty battery", 128, 64, static place =>
    {
        Vector2 at = (place * 2 - Vector2.One) * new Vector2(2, 1);
        // The absolute value turns a filled box into a band reaching 0.13 to both sides of its
        // edge. The band ends at 1.61 and the knob starts at 1.56, so they join.
        float shell = MathF.Min(MathF.Abs(Box(at + new Vector2(0.12f, 0), new Vector2(1.6f, 0.74f), 0.6f)) - 0.13f,
            Box(at - new Vector2(1.74f, 0), new Vector2(0.18f, 0.34f), 0.16f));
        float cell = Box(at + new Vector2(1.16f, 0), new Vector2(0.26f, 0.42f), 0.24f);
        return cell < 0 ? Bright.Cherry : Paint.WithAlpha(Math.Clamp(0.5f - shell * 20, 0, 1));
    }));

    public static void AddTo(Scene scene, CarChargingActivity charging, SceneEvent isQuiet)
    {
        SceneObject bubble = scene.Create("Charging bubble");
        SceneObject bar = Part(bubble, "Bar bubble", new Vector3(0, 2.75f, 0));
        Picture(bar, "Bubble", default, Bubble, Bright.White, new Vector2(2.9f, 1.7f), order: 0);
        // The sprite's pivot is its left end, so places give where a bar begins: this one runs
        // from -0.83 to 0.83, the bar from -0.75 to 0.75.
        Picture(bar, "Groove", new Vector3(-BarWidth / 2 - 0.08f, 0.16f, 0), Bar, Paint, new Vector2(BarWidth + 0.16f, 0.52f), order: 1);
        Picture(bar, "Empty", new Vector3(-BarWidth / 2, 0.16f, 0), Bar, Color.Lerp(Paint, Bright.White, 0.72f),
            new Vector2(BarWidth, 0.34f), order: 1);
        // Has to start at full width, because ChargingBubble reads its size once and takes it for
        // a full charge.
        SpriteRenderer filling =
            Picture(bar, "Filling", new Vector3(-BarWidth / 2, 0.16f, 0), Bar, Bright.White, new Vector2(BarWidth, 0.34f), order: 2);
        SpriteRenderer[] flashes =
            [.. new[] { -1f, 1 }.Select(side =>
                Picture(bar, "Flash", new Vector3(side * 1.05f, 0.16f, 0), Flash, Bright.Sun, new Vector2(0.4f), order: 1))];
        SceneObject sign = Part(bubble, "Battery bubble", new Vector3(0, 2.75f, 0));
        Picture(sign, "Bubble", default, Bubble, Bright.White, new Vector2(1.7f, 1.4f), order: 0);
        Picture(sign, "Battery", new Vector3(0, 0.13f, 0), EmptyBattery, Color.White, new Vector2(1.05f, 0.52f), order: 1);
        AudioSource hum = bubble.Add<AudioSource>(it => (it.clip, it.loop) = (GameSounds.ClipIn("Places/KippoVsSparkjaw/Town", "charge_loop"), true));
        // Sits on an object of its own: bar and sign are switched off at times, and the rules have
        // to go on.
        scene.Create("Bubble's rules").Add<ChargingBubble>(it =>
        {
            it.chargerObject = charging.SceneObject;
            it.bubbleParentTransform = bubble;
            it.barSpriteObject = bar;
            it.indicatorSpriteObject = sign;
            (it.chargeProgressBar, it.chargingLoop, it.soundMuteSceneEvent) = (filling, hum, isQuiet);
            it.iconsToPulse = [.. flashes.Select(flash =>
                new ChargeIcon { electricIcon = flash, pulseSpeed = 2.5f, electricIconPulseGradient = new Gradient(Bright.Honey,
                    Bright.Sun) })];
        });
    }

    private static SceneObject Part(SceneObject parent, string name, Vector3 at) => new(name, parent.Transform, at);

    private static SpriteRenderer Picture(SceneObject parent, string name, Vector3 at, Sprite sprite, Color color, Vector2 size, int order) =>
        Part(parent, name, at).Add<SpriteRenderer>(it =>
        {
            it.sprite = sprite;
            it.color = color;
            it.size = size;
            it.sortingOrder = order + 1;
        });

    /// <summary>
    /// A cushion joined with a tail. The tail is 0.32 wide to each side at -0.3, inside the cushion
    /// that ends at -0.4, and runs to a point at -0.94.
    /// </summary>
    private static float ToBubble(Vector2 at) => MathF.Min(
        Box(at - new Vector2(0, 0.16f), new Vector2(0.94f, 0.56f), 0.4f),
        MathF.Max(MathF.Abs(at.X) * 0.9f - (at.Y + 0.94f) * 0.45f, at.Y + 0.3f));

    /// <summary>The distance from a rectangle with round corners.</summary>
    private static float Box(Vector2 at, Vector2 half, float round)
    {
        // Negative inside, zero on the edge. For the bar, with half (4, 1) and round 1, the middle
        // gives -1, the end (4, 0) gives 0 and the corner (4, 1) gives 0.41, so the corner stays
        // empty.
        Vector2 beyond = Vector2.Abs(at) - half + new Vector2(round);
        return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - round;
    }
}
