/*
 * Builds the models of the snow hill from code: each Model holds a recipe that adds rods, balls,
 * cutouts and sheets to a maker. Hill and Lane both take their heights from SnowPlan.HeightAt, the
 * rule that also shapes the ways, so snow, ice and sliders agree; change the form there and not
 * here. Lane is a method because it needs the points of a way, while the other models are fixed.
 * The sled also carries named spots that mark its seats.
 */
namespace Bravonauts.Places.WinterFun;

/// <summary>The hill with its two ways down, the tunnel, the jump, and the sled.</summary>
internal static class SnowLook
{
    public const float SeatSpacing = 0.72f;

    private static readonly Color White = Color.FromHex("FFF8FC");
    private static readonly Color Shade = Color.FromHex("D9C4E8");
    private static readonly Color Ice = Color.FromHex("BFD8F6");

    public static readonly Model Hill = new("Snow hill", make =>
    {
        // The snow is about 4.29 high at this place, just off the level top, so a pole that begins
        // at 4.2 is stuck in it.
        make.Rod(new Vector3(0.9f, SnowPlan.Height - 0.1f, 0.7f), new Vector3(0.9f, SnowPlan.Height + 2.1f, 0.7f), 0.045f, WinterFunLook.Wood);
        make.Cutout([new(0, 0), new(0.95f, 0.26f), new(0, 0.52f)], 0.05f, new Vector3(0.94f, SnowPlan.Height + 1.5f, 0.7f),
            WinterFunLook.Cherry, round: 0.015f);
        (make.Finish, make.CastsShadow) = (Finish.Dull, false);
        // A little wider than the hill. Out there HeightAt gives 0, and the 0.02 taken off below
        // sinks the border of the sheet under the ground instead of leaving a visible edge.
        Vector2 reach = SnowPlan.HillReach * 1.02f;
        make.Sheet(
            at =>
            {
                float x = (at.X * 2 - 1) * reach.X;
                float z = (at.Y * 2 - 1) * reach.Y;
                // HeightAt wants places in the world, while the sheet counts from the middle of
                // the hill. The model therefore fits only when it stands at SnowPlan.Hill,
                // unturned and unscaled.
                return new Vector3(x, SnowPlan.HeightAt(SnowPlan.Hill.X + x, SnowPlan.Hill.Z + z) - 0.02f, z);
            },
            48,
            40,
            White,
            low: Shade);
    });

    public static readonly Model Sled = new("Sled", make =>
    {
        make.IsOffGround = true;
        foreach (float side in (ReadOnlySpan<float>)[-0.3f, 0.3f])
        {
            make.Tube([new(side, 0.05f, -1.15f), new(side, 0.05f, 0.95f), new(side, 0.16f, 1.25f), new(side, 0.42f, 1.3f)],
                0.045f, WinterFunLook.Cherry);
            foreach (float z in (ReadOnlySpan<float>)[-0.85f, 0, 0.8f])
            {
                // The struts lean inwards, from 0.3 at the runner to 0.27 under the planks.
                make.Rod(new Vector3(side, 0.05f, z), new Vector3(side * 0.9f, 0.28f, z), 0.035f, WinterFunLook.Wood);
            }
        }

        foreach (float x in (ReadOnlySpan<float>)[-0.24f, 0, 0.24f])
        {
            make.Block(new Vector3(0.2f, 0.06f, 2.3f), new Vector3(x, 0.27f, -0.02f), Bright.Honey, round: 0.02f);
        }

        make.Tube([new(-0.3f, 0.42f, 1.3f), new(0, 0.5f, 1.36f), new(0.3f, 0.42f, 1.3f)], 0.04f, WinterFunLook.Cherry);
        for (int i = 0; i < 3; i++)
        {
            // From front to back, at 0.72, 0 and -0.72. The planks end at 0.30, so a seat lies
            // just above the wood.
            make.Spot("Seat", new Vector3(0, 0.33f, (1 - i) * SeatSpacing));
        }
    });

    /// <summary>Rings of snow over whoever slides through.</summary>
    public static readonly Model Tunnel = new("Snow tunnel", make =>
    {
        make.Finish = Finish.Dull;
        for (int ring = 0; ring < 4; ring++)
        {
            bool isEnd = ring is 0 or 3;
            // The rings stand 0.7 apart but are 0.72 deep, so they overlap and leave no gap. The
            // end rings are thicker outside only; the opening is the same all the way through.
            make.Cutout(Vault(isEnd ? 1.75f : 1.6f, 1.12f), 0.72f, new Vector3(0, 0, (ring - 1.5f) * 0.7f), isEnd ? Color.White : White,
                round: 0.1f, low: isEnd ? White : Shade);
        }

        foreach ((float side, float z) in (ReadOnlySpan<(float, float)>)[(-1.75f, -1), (1.75f, -0.9f), (1.8f, 0.7f), (-1.8f, 0.8f)])
        {
            make.Ball(new Vector3(0.55f, 0.36f, 0.7f), new Vector3(side, 0, z), White, low: Shade);
        }
    });

    /// <summary>A ramp with a wide mouth: it laughs at whoever comes flying. Its lip is above its own middle.</summary>
    public static readonly Model Ramp = new("Snow ramp", make =>
    {
        make.Finish = Finish.Dull;
        // Drawn from the side and then turned by a quarter, so that the steep face under the lip
        // ends up at z 0.12. The eyes and the mouth below are placed by that number.
        make.Cutout([new(-2, 0), new(0.12f, 0), new(0.12f, 1.06f), new(-0.5f, 0.74f), new(-1.2f, 0.34f)], 1.5f, default, White,
            new Vector3(0, -90, 0), 0.08f, Shade);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(new Vector3(0.34f, 0.26f, 0.5f), new Vector3(side * 0.8f, 0, -0.5f), White, low: Shade);
            make.Ball(0.11f, new Vector3(side * 0.32f, 0.72f, 0.13f), Bright.Ink);
            make.Rod(new Vector3(side * 0.85f, 0, 0), new Vector3(side * 0.85f, 1.9f, 0), 0.035f, WinterFunLook.Wood);
            // The left pennant is turned round, so that both point away from the ramp.
            make.Cutout([new(0, 0), new(0.42f, 0.14f), new(0, 0.28f)], 0.04f, new Vector3(side * 0.85f, 1.6f, 0), WinterFunLook.Cherry,
                new Vector3(0, side < 0 ? 180 : 0, 0), 0.012f);
        }

        make.Tube([new(-0.36f, 0.48f, 0.14f), new(-0.2f, 0.34f, 0.15f), new(0.2f, 0.34f, 0.15f), new(0.36f, 0.48f, 0.14f)],
            0.045f, WinterFunLook.Cherry);
    });

    /// <summary>A heap that has seen many heads.</summary>
    public static readonly Model CrashHeap = new("Soft heap", make =>
    {
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(1.1f, 0.42f, 0.9f), default, White, low: Shade);
        make.Ball(new Vector3(0.6f, 0.3f, 0.6f), new Vector3(0.9f, 0, 0.2f), White, low: Shade);
    });

    /// <summary>Ice along a way, with a rim on either side.</summary>
    public static Model Lane(Vector3[] way) => new("Slide", make =>
    {
        make.Finish = Finish.Shiny;
        make.CastsShadow = false;
        make.TakesShade = false;
        make.IsOffGround = true;
        make.Sheet(
            at =>
            {
                float place = at.X * (way.Length - 1);
                // At the very end place is the last index. For 14 points that is 13, so from is
                // held at 12 and share becomes 1, which keeps from + 1 inside the array. A way
                // needs at least two points.
                int from = Math.Min((int)place, way.Length - 2);
                float share = place - from;
                Vector3 middle = Vector3.Lerp(way[from], way[from + 1], share);

                // Each cut across turns a little further: cuts of one direction for a whole piece would cross in the bends.
                Vector3 ahead = Vector3.Lerp(AheadAt(way, from), AheadAt(way, from + 1), share).Normalized();
                float aside = (at.Y - 0.5f) * 1.15f;
                // Level and square to the direction of travel, up to 0.575 to either side.
                Vector3 point = middle - new Vector3(ahead.Z, 0, -ahead.X) * aside;

                // Over the hill's own bends.
                float height = MathF.Max(middle.Y, SnowPlan.HeightAt(point.X, point.Z) + 0.07f);
                // The third power keeps the middle flat and lifts only the rims: 0 in the middle,
                // 0.0175 halfway out and 0.14 at the edge.
                return point with { Y = height + 0.02f + 0.14f * MathF.Pow(2 * MathF.Abs(at.Y - 0.5f), 3) };
            },
            (way.Length - 1) * 4,
            8,
            Ice);
    });

    /// <summary>
    /// From the point before to the point after, levelled. At either end the missing neighbour is
    /// replaced by the point itself; two equal neighbours would leave no direction.
    /// </summary>
    private static Vector3 AheadAt(Vector3[] way, int i) =>
        ((way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)]) with { Y = 0 }).Normalized();

    /// <summary>Half a ring that stands on the ground.</summary>
    private static Vector2[] Vault(float outer, float inner)
    {
        const int corners = 14;
        // Holds the outer arc from right to left in the first half and the inner arc from left to
        // right in the second, which makes one closed outline. With 14 corners the outer arc fills
        // 0 to 14 and the inner one is written backwards from 29 to 15.
        var outline = new Vector2[2 * (corners + 1)];
        for (int i = 0; i <= corners; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI * i / corners);
            outline[i] = new Vector2(cosine * outer, sine * outer * 1.12f);
            outline[^(i + 1)] = new Vector2(cosine * inner, sine * inner * 1.4f);
        }

        return outline;
    }
}
