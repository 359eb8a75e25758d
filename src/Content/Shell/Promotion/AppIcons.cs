/*
 * Draws the icons by formula instead of loading them. Draw asks for the colour of every dot; each
 * icon answers with a Paint that starts from a ground and lays shapes over it, later ones on top.
 * A shape is a number for each place: below 0 inside, 0 on the edge, above 0 outside. The larger
 * of two such numbers keeps what the shapes share, the smaller joins them, and Line, Star and
 * Ground supply the common ones.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Shell;

/// <summary>The icons of the maker's other apps, and the maker's own sign. Places run from (−1, −1) bottom left to (1, 1).</summary>
internal static class AppIcons
{
    /// <summary>
    /// Dots along each side. Cover uses it too, so edges stay one dot soft at another size.
    /// </summary>
    private const int Size = 256;

    private static readonly Color Ink = Color.FromHex("24304A");
    private static readonly Color Blue = Color.FromHex("2F6FE0");
    private static readonly Color Moonlight = Color.FromHex("FFE27A");
    private static readonly Color Blush = Color.FromHex("FF9F7A");
    private static readonly Color Starlight = Color.FromHex("FFF6D0");
    private static readonly Color Coral = Color.FromHex("FF6F61");
    private static readonly Color Rose = Color.FromHex("FFB3A3");
    private static readonly Color Sea = Color.FromHex("1E88C8");
    private static readonly Color Foam = Color.FromHex("3FA9E0");
    private static readonly Color Red = Color.FromHex("E8352E");
    private static readonly Color Skin = Color.FromHex("FFE9C9");
    private static readonly Color Night = Color.FromHex("3B2E8C");
    private static readonly Color Dusk = Color.FromHex("7A5BD6");
    private static readonly Color Sky = Color.FromHex("8FE3F2");
    private static readonly Color Mist = Color.FromHex("D9F8F4");
    private static readonly Color Amber = Color.FromHex("FFB020");
    private static readonly Color Sun = Color.FromHex("FFD65A");

    /// <summary>A white feather on a round blue ground.</summary>
    public static Texture MakersSign() => Draw("Quillory", place =>
    {
        // Turning the place by 40 degrees leans the feather the other way, clockwise, so the
        // shapes below can be written as if it stood upright.
        Vector2 along = Turn(place, 40);
        // Half the width of the feather: 0 at −0.4 and 0.78, and 0.3 in the middle at 0.19. The
        // clamp keeps the root from a negative number beyond both ends.
        float width = 0.3f * MathF.Sqrt(Math.Clamp((along.Y + 0.4f) * (0.78f - along.Y) * 2.9f, 0, 1));
        // Beyond the ends the width is 0, which would leave a faint line along the middle. The
        // second part cuts that off.
        float vane = MathF.Max(MathF.Abs(along.X) - width, MathF.Abs(along.Y - 0.19f) - 0.58f);
        return new Paint(Blue, place.Length() - 0.96f)
            .Add(Color.White, vane)
            .Add(Blue, Line(along, new Vector2(0.02f, -0.06f), new Vector2(0.34f, 0.2f), 0.022f))
            .Add(Blue, Line(along, new Vector2(-0.02f, 0.12f), new Vector2(-0.34f, 0.38f), 0.022f))
            .Add(Blue, Line(along, new Vector2(0, -0.4f), new Vector2(0, 0.56f), 0.018f))
            .Add(Color.White, Line(along, new Vector2(0, -0.74f), new Vector2(0, -0.4f), 0.034f));
    });

    /// <summary>A sleeping moon among stars.</summary>
    public static Texture Moonbeam() => Draw("Moonbeam", place =>
    {
        Vector2 face = place - new Vector2(0.02f, 0);
        // A disc of radius 0.62 with a bite of radius 0.5 taken out: 0.5 minus the distance is
        // above 0 inside the bite, and the larger number wins.
        float moon = MathF.Max(face.Length() - 0.62f, 0.5f - (face - new Vector2(0.36f, 0.18f)).Length());
        // The eye is a thin ring of radius 0.09, of which the bound on Y leaves only the lower
        // half, so that it looks closed.
        Paint paint = Ground(place, Night, Dusk).Add(Moonlight, moon)
            .Add(Ink, MathF.Max(MathF.Abs((place - new Vector2(-0.33f, 0.02f)).Length() - 0.09f) - 0.022f, place.Y - 0.02f))
            .Add(Blush, (place - new Vector2(-0.36f, -0.19f)).Length() - 0.06f);
        foreach ((float x, float y, float size) in (ReadOnlySpan<(float, float, float)>)[(0.3f, 0.28f, 0.17f), (0.62f, -0.02f, 0.1f),
            (0.58f, 0.62f, 0.09f), (-0.66f, 0.64f, 0.08f)])
        {
            paint = paint.Add(Starlight, Star(place - new Vector2(x, y), size));
        }

        return paint;
    });

    /// <summary>A shy octopus that looks out of the water.</summary>
    public static Texture Tidepool() => Draw("Tidepool", place =>
    {
        // With X folded to its positive side, one shape appears left and right alike: arms, eyes
        // and pupils are written once.
        Vector2 side = new(MathF.Abs(place.X), place.Y);
        // Height above the waterline, so everything below it counts as inside. The sea is added
        // after the body and hides its lower part.
        float wave = place.Y + 0.36f + 0.05f * MathF.Sin(place.X * 9);
        float arm = Line(side, new Vector2(0.62f, -0.5f), new Vector2(0.66f, -0.08f), 0.11f);
        return Ground(place, Sky, Mist)
            .Add(Coral, MathF.Min((place - new Vector2(0, 0.08f)).Length() - 0.5f, Line(place, new Vector2(0, 0), new Vector2(0, -0.7f), 0.44f)))
            .Add(Coral, arm)
            .Add(Rose, (side - new Vector2(0.66f, -0.06f)).Length() - 0.05f)
            .Add(Color.White, (side - new Vector2(0.19f, 0.1f)).Length() - 0.15f)
            .Add(Ink, (side - new Vector2(0.17f, 0.07f)).Length() - 0.085f)
            .Add(Color.White, (place - new Vector2(place.X < 0 ? -0.2f : 0.14f, 0.11f)).Length() - 0.03f)
            .Add(Sea, wave)
            .Add(Foam, MathF.Abs(wave + 0.16f) - 0.028f);
    });

    /// <summary>A drum that cannot keep still.</summary>
    public static Texture Drummer() => Draw("Drummer", place =>
    {
        // The drum is worked out upright around its own middle; −8 degrees here makes it lean 8 to
        // the left in the picture.
        Vector2 drum = Turn(place - new Vector2(0, -0.2f), -8);
        // Three times the height turns a circle into a flat oval, 0.57 to each side but only 0.19
        // up and down. Distances come out up to three times too large that way, which the halving
        // below partly makes up for.
        Vector2 top = new(drum.X, (drum.Y - 0.26f) * 3);
        // Straight sides, a flat top at 0.26 and a bowed bottom that reaches −0.48 in the middle
        // and −0.3 near the sides. The inner Max keeps the root from a negative number where X is
        // beyond the bow.
        float body = MathF.Max(MathF.Abs(drum.X) - 0.54f,
            MathF.Max(drum.Y - 0.26f, -drum.Y - 0.3f - 0.18f * MathF.Sqrt(MathF.Max(0, 1 - drum.X * drum.X / 0.29f))));
        // A zigzag between −0.3 and 0.02. The remainder is taken twice because % keeps the sign:
        // −1 becomes 1, so the pattern runs on evenly left of the middle.
        float lacing = MathF.Abs(drum.Y + 0.14f - 0.16f * MathF.Abs((drum.X * 2.8f % 2 + 2) % 2 - 1) * 2 + 0.16f) - 0.022f;
        return Ground(place, Amber, Sun)
            .Add(Red, body)
            .Add(Color.White, MathF.Max(lacing, body + 0.02f))
            .Add(Color.White, (top.Length() - 0.57f) * 0.5f)
            .Add(Skin, (top.Length() - 0.48f) * 0.5f)
            .Add(Ink, Line(place, new Vector2(-0.16f, 0.2f), new Vector2(-0.58f, 0.66f), 0.035f))
            .Add(Ink, Line(place, new Vector2(0.2f, 0.28f), new Vector2(0.5f, 0.74f), 0.035f))
            .Add(Blue, (place - new Vector2(-0.16f, 0.2f)).Length() - 0.085f)
            .Add(Blue, (place - new Vector2(0.2f, 0.28f)).Length() - 0.085f);
    });

    private static Texture Draw(string name, Func<Vector2, Paint> paintAt) =>
        Dots.Picture(name, Size, Size, place => paintAt(place * 2 - Vector2.One).Color);

    /// <summary>The square with round corners that icons stand on, darker towards its top.</summary>
    private static Paint Ground(Vector2 place, Color top, Color bottom)
    {
        // The sides lie at 0.98. Measuring from an inner square of half width 0.56 rounds the
        // corners: (0.98, 0) is on the edge, (0.98, 0.98) is about 0.17 outside.
        const float corner = 0.42f;
        Vector2 beyond = Vector2.Max(Vector2.Abs(place) - new Vector2(0.98f - corner), Vector2.Zero);
        return new Paint(Color.Lerp(bottom, top, (place.Y + 1) / 2), beyond.Length() - corner);
    }

    private static float Line(Vector2 place, Vector2 from, Vector2 to, float halfWidth)
    {
        Vector2 way = to - from;
        // How far along the line the nearest point lies. Held to 0 to 1, it stops at the ends and
        // makes them round. The two ends must differ, or this divides by 0.
        float share = Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(place, from + way * share) - halfWidth;
    }

    private static float Star(Vector2 place, float size)
    {
        // Counted from straight up in fifths of a turn, so whole numbers are the five tips.
        float angle = MathF.Atan2(place.X, place.Y) * 5 / MathF.Tau;
        // 0 at a tip and 1 halfway to the next, where the radius has shrunk to half: size 0.17 has
        // its notches at 0.085.
        float point = MathF.Abs(angle - MathF.Round(angle)) * 2;
        return place.Length() - size * (1 - 0.5f * point);
    }

    private static Vector2 Turn(Vector2 place, float degrees) => Vector2.Transform(place, Matrix3x2.CreateRotation(degrees * MathF.PI / 180));

    /// <summary>
    /// The colour of one dot, to which one shape after the other adds its own. Each covers where the distance to its edge is below 0.
    /// </summary>
    private readonly record struct Paint(Color Color)
    {
        /// <summary>
        /// The first shape sets how opaque the dot is. Add keeps that value, so later shapes cannot
        /// reach beyond the ground.
        /// </summary>
        public Paint(Color color, float distance) : this(color.WithAlpha(Cover(distance)))
        {
        }

        public Paint Add(Color color, float distance) => new(Color.Lerp(Color, color, Cover(distance)).WithAlpha(Color.A));

        /// <summary>
        /// The picture is 2 wide, so distance * Size / 2 counts in dots. The edge itself is half
        /// covered; half a dot further in it is full, half a dot out nothing.
        /// </summary>
        private static float Cover(float distance) => Math.Clamp(0.5f - distance * Size / 2, 0, 1);
    }
}
