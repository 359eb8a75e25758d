/*
 * Paints the pumpkin stickers dot by dot when the type is first used. Each is a stack of layers, a
 * shape and its colour, where the shape gives a place's distance to its edge, below zero inside.
 * Sticker asks the layers in turn for every dot and mixes their colours, and Filled turns
 * distances into soft coverage. Shapes are joined with Min and cut with Max, on a square from -1
 * to 1 with Y upwards.
 */
namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Eyes, mouths and more for pumpkins, each with a white rim as stickers have.</summary>
internal static class StickerPictures
{
    private const int Dots = 160;
    /// <summary>
    /// In the shapes' units: 0.09 × 80 is about 7 dots. A shape must end that far before 1, or the
    /// picture's border cuts its rim.
    /// </summary>
    private const float Rim = 0.09f;

    /// <summary>Dots of a picture to a unit of the world.</summary>
    private const float DotsPerUnit = 260;

    /// <summary>
    /// Must stand above All: static initializers run in the order of the text, and All copies this
    /// colour into its layers.
    /// </summary>
    private static readonly Color Ink = Bright.Ink;

    public static IReadOnlyList<Sprite> All { get; } =
    [
        Sticker("Eye", (Circle(0, 0, 0.8f), Bright.White), (Circle(0.12f, -0.1f, 0.42f), Ink), (Circle(-0.02f, 0.08f, 0.13f), Bright.White)),
        Sticker("Cat's eye", (Lens, Bright.Lime), (Scaled(Circle(0, 0, 0.5f), 0.34f, 1), Ink)),
        Sticker("Smile", (Smile, Ink)),
        Sticker("Toothy mouth", (Box(0, 0, 0.82f, 0.4f), Color.FromHex("7A1F45")), (Teeth, Bright.White)),
        Sticker("Nose", (Circle(0, 0, 0.62f), Bright.Cherry), (Circle(-0.2f, 0.24f, 0.14f), Bright.White)),
        Sticker("Moustache", (Moustache, Bright.Chocolate)),
        Sticker("Heart", (Heart, TreatLook.Candy)),
        Sticker("Star", (static at => Content.Modelling.Dots.ToStar(at, 0.86f, depth: 0.49f), Bright.Sun)),
        Sticker("Moon", (at => MathF.Max(ToCircle(at, 0, 0, 0.8f), -ToCircle(at, 0.42f, 0.18f, 0.62f)), Color.FromHex("FFE27A"))),
        Sticker("Spider", (Legs, Ink), (Circle(0, -0.05f, 0.46f), Bright.Grape), (Circle(-0.16f, 0.08f, 0.13f), Bright.White),
            (Circle(0.16f, 0.08f, 0.13f), Bright.White), (Circle(-0.14f, 0.06f, 0.06f), Ink), (Circle(0.18f, 0.06f, 0.06f), Ink)),
    ];

    /// <summary>
    /// Later layers cover earlier ones, so a pupil has to follow its eyeball.
    /// </summary>
    private static Sprite Sticker(string name, params (Func<Vector2, float> Distance, Color Color)[] layers) => new(
        Content.Modelling.Dots.Picture(name, Dots, Dots, at =>
        {
            Vector2 place = at * 2 - Vector2.One;
            // What no layer covers stays white, and that is the rim.
            Color color = Bright.White;
            float nearest = float.MaxValue;
            foreach ((Func<Vector2, float> distance, Color paint) in layers)
            {
                float off = distance(place);
                // The least distance to any layer joins them into one outline, so the rim runs
                // round the whole sticker and not round each layer.
                nearest = MathF.Min(nearest, off);
                color = Color.Lerp(color, paint, Filled(off));
            }

            return color.WithAlpha(Filled(nearest - Rim));
        }),
        pixelsPerUnit: DotsPerUnit);

    /// <summary>
    /// One unit is 80 dots, so an edge fades over a single dot: 0 gives 0.5, -0.00625 gives 1 and
    /// 0.00625 gives 0.
    /// </summary>
    private static float Filled(float distance) => Math.Clamp(0.5f - distance * Dots / 2, 0, 1);

    private static Func<Vector2, float> Circle(float x, float y, float radius) => at => ToCircle(at, x, y, radius);

    private static float ToCircle(Vector2 at, float x, float y, float radius) => Vector2.Distance(at, new Vector2(x, y)) - radius;

    /// <summary>
    /// The half sizes include the rounding and must not be below it. For the mouth at (0.82, 0),
    /// outside is (0.16, -0.24), so the result is 0.16 - 0.16 = 0: just on the edge.
    /// </summary>
    private static Func<Vector2, float> Box(float x, float y, float halfWidth, float halfHeight) => at =>
    {
        const float round = 0.16f;
        Vector2 outside = Vector2.Abs(at - new Vector2(x, y)) - new Vector2(halfWidth - round, halfHeight - round);
        return Vector2.Max(outside, Vector2.Zero).Length() + MathF.Min(MathF.Max(outside.X, outside.Y), 0) - round;
    };

    /// <summary>
    /// Stretching distorts distances; the smaller factor keeps them from coming out too long. The
    /// cat's pupil becomes 0.17 by 0.5.
    /// </summary>
    private static Func<Vector2, float> Scaled(Func<Vector2, float> shape, float x, float y) => at => shape(at / new Vector2(x, y)) * MathF.Min(x, y);

    private static float Lens(Vector2 at) => MathF.Max(ToCircle(at, 0, -0.55f, 1), ToCircle(at, 0, 0.55f, 1));

    private static float Smile(Vector2 at) => MathF.Max(MathF.Abs(Vector2.Distance(at, new Vector2(0, 0.35f)) - 0.75f) - 0.11f, at.Y + 0.02f);

    private static float Teeth(Vector2 at)
    {
        const float width = 0.34f;
        // Repeats one tooth every 0.34: an X of 0.4 is 0.06 from the middle of the next one.
        float inTooth = at.X - MathF.Round(at.X / width) * width;
        // Leaves a gap of 0.12 above and below the middle, then a steep term ends both rows at
        // about 0.32.
        return MathF.Max(MathF.Max(MathF.Abs(inTooth) - 0.14f, MathF.Abs(at.X) - 0.66f),
            0.12f - MathF.Abs(at.Y) + MathF.Max(0, MathF.Abs(at.Y) - 0.3f) * 9);
    }

    private static float Moustache(Vector2 at)
    {
        Vector2 half = new(MathF.Abs(at.X), at.Y);
        return MathF.Min(ToCircle(half / new Vector2(0.5f, 0.42f), 0.62f, 0.1f, 0.6f) * 0.42f, ToCircle(half, 0.62f, 0.12f, 0.2f));
    }

    private static float Heart(Vector2 at)
    {
        Vector2 half = new(MathF.Abs(at.X), at.Y);
        // Distance to the slanting side that runs up from the tip at (0, -0.75); mirroring X gives
        // the other side.
        float tip = Vector2.Dot(half - new Vector2(0, -0.75f), Vector2.Normalize(new Vector2(0.82f, -0.57f)));
        return MathF.Min(ToCircle(half, 0.36f, 0.22f, 0.4f), MathF.Max(tip, MathF.Max(half.Y - 0.3f, half.X + half.Y - 0.62f)));
    }

    private static float Legs(Vector2 at)
    {
        Vector2 half = new(MathF.Abs(at.X), at.Y);
        float nearest = float.MaxValue;
        for (int i = 0; i < 3; i++)
        {
            // Knees lie at 0.54, 0.12 and -0.3. The legs start at 0.2, hidden under the body,
            // which is painted later.
            float up = 0.42f - i * 0.42f;
            nearest = MathF.Min(nearest,
                MathF.Min(ToLine(half, new Vector2(0.2f, 0), new Vector2(0.58f, up + 0.12f)),
                    ToLine(half, new Vector2(0.58f, up + 0.12f), new Vector2(0.8f, up - 0.2f))));
        }

        return nearest - 0.05f;
    }

    private static float ToLine(Vector2 at, Vector2 from, Vector2 to)
    {
        // Clamping keeps to the piece between both ends and so rounds them. The ends must differ,
        // as their squared distance is the divisor.
        float share = Math.Clamp(Vector2.Dot(at - from, to - from) / (to - from).LengthSquared(), 0, 1);
        return Vector2.Distance(at, Vector2.Lerp(from, to, share));
    }
}
