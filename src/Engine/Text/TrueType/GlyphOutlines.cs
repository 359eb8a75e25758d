/*
 * Reads glyph outlines from the font's tables and flattens them into straight pieces for filling.
 * Box needs only the glyph's header, while AddLines decodes the contours, or calls itself for each
 * part of a composed glyph with the matrices multiplied. Points are transformed as they are read,
 * so curves are split in the target's pixels. Results go into the caller's list, and nothing is
 * kept between calls.
 */
using System.Numerics;

namespace Engine;

/// <summary>The shapes of letters: closed lines and curves, in the font's own units.</summary>
internal sealed class GlyphOutlines(FontTables font)
{
    /// <summary>In pixels. Nobody sees that a curve is made of straight lines.</summary>
    private const float LargestError = 0.04f;

    // What a point's byte says.
    private const int OnLine = 1;
    private const int ShortX = 2;
    private const int ShortY = 4;
    /// <summary>
    /// The byte behind the flag then says how many further points share it.
    /// </summary>
    private const int Repeats = 8;
    /// <summary>
    /// With the short bit set, this is the sign of a one-byte distance. Without it, it means no
    /// distance and no bytes; if neither bit is set, two signed bytes follow.
    /// </summary>
    private const int SameOrPositiveX = 16;
    private const int SameOrPositiveY = 32;

    // What a part of a composed letter says, such as the dots of an ä.
    private const int LongOffsets = 1;
    private const int HasScale = 8;
    private const int GoesOn = 32;
    private const int HasTwoScales = 64;
    private const int HasMatrix = 128;

    /// <summary>A letter of a damaged font may be a part of itself.</summary>
    private const int DeepestParts = 5;

    private readonly int glyphs = font["glyf"];
    private readonly int places = font["loca"];
    private readonly bool hasLongPlaces = font.Signed(font["head"] + 50) != 0;

    /// <summary>What the letter covers, or nothing for a space.</summary>
    public (int Left, int Bottom, int Right, int Top)? Box(int glyph) => Find(glyph) is { } at
        ? (font.Signed(at + 2), font.Signed(at + 4), font.Signed(at + 6), font.Signed(at + 8))
        : null;

    /// <summary>Adds the letter's outline as straight lines.</summary>
    /// <param name="placing">From the font's units to pixels.</param>
    public void AddLines(int glyph, Matrix3x2 placing, List<(Vector2 From, Vector2 To)> lines) => AddLines(glyph, placing, lines, depth: 0);

    private void AddLines(int glyph, Matrix3x2 placing, List<(Vector2 From, Vector2 To)> lines, int depth)
    {
        // The depth check ends the recursion when parts refer to each other in a circle; a glyph
        // without an outline adds nothing.
        if (depth > DeepestParts || Find(glyph) is not { } at)
        {
            return;
        }

        int contours = font.Signed(at);
        // A negative count marks a composed glyph. Both kinds go on after ten bytes: the count and
        // the four sides of the box.
        if (contours < 0)
        {
            AddParts(at + 10, placing, lines, depth + 1);
        }
        else
        {
            AddContours(at + 10, contours, placing, lines);
        }
    }

    private int? Find(int glyph)
    {
        int begin = Place(glyph);
        // A glyph ends where the next one begins, so two equal places mean that it has no outline.
        return Place(glyph + 1) > begin ? glyphs + begin : null;

        // Short entries hold half the distance: 150 stands for byte 300.
        int Place(int number) => hasLongPlaces ? font.Long(places + number * 4) : font.Unsigned(places + number * 2) * 2;
    }

    private void AddParts(int at, Matrix3x2 placing, List<(Vector2 From, Vector2 To)> lines, int depth)
    {
        int flags;
        do
        {
            flags = font.Unsigned(at);
            int part = font.Unsigned(at + 2);
            at += 4;
            bool isLong = (flags & LongOffsets) != 0;
            // Short offsets are signed bytes too: 0xFE moves the part by -2.
            Vector2 offset = isLong ? new Vector2(font.Signed(at), font.Signed(at + 2)) : new Vector2((sbyte)font.Byte(at), (sbyte)font.Byte(at + 1));
            at += isLong ? 4 : 2;
            Matrix3x2 shape = Matrix3x2.Identity;
            if ((flags & HasScale) != 0)
            {
                shape = Matrix3x2.CreateScale(font.Share(at));
                at += 2;
            }
            else if ((flags & HasTwoScales) != 0)
            {
                shape = Matrix3x2.CreateScale(font.Share(at), font.Share(at + 2));
                at += 4;
            }
            else if ((flags & HasMatrix) != 0)
            {
                shape = new Matrix3x2(font.Share(at), font.Share(at + 2), font.Share(at + 4), font.Share(at + 6), 0, 0);
                at += 8;
            }

            // Set after the scale, so the part's own scale doesn't shrink its offset. In the
            // product the part's matrix acts first, then the caller's placing.
            shape.Translation = offset;
            AddLines(part, shape * placing, lines, depth);
        }
        while ((flags & GoesOn) != 0);
    }

    private void AddContours(int at, int count, Matrix3x2 placing, List<(Vector2 From, Vector2 To)> lines)
    {
        // Each entry is the number of a contour's last point, itself included: 3 and 7 mean eight
        // points, cut into 0 to 3 and 4 to 7.
        int[] ends = [.. Enumerable.Range(0, count).Select(i => font.Unsigned(at + i * 2))];
        (Vector2 Place, bool IsOnLine)[] points = ReadPoints(at + count * 2, count == 0 ? 0 : ends[^1] + 1, placing);
        int first = 0;
        foreach (int end in ends)
        {
            AddContour(points.AsSpan(first..(end + 1)), lines);
            first = end + 1;
        }
    }

    private (Vector2 Place, bool IsOnLine)[] ReadPoints(int at, int count, Matrix3x2 placing)
    {
        // Skips the glyph's instructions, whose length stands in the first two bytes.
        at += 2 + font.Unsigned(at);
        byte[] flags = new byte[count];
        for (int i = 0; i < count; i++)
        {
            byte flag = font.Byte(at++);
            int again = (flag & Repeats) != 0 ? font.Byte(at++) : 0;
            // A flag at i = 5 that repeats 3 times fills 5 to 8; i becomes 8, and the loop goes on
            // with 9.
            flags.AsSpan(i, again + 1).Fill(flag);
            i += again;
        }

        // All x distances lie before the y distances, so this call must come first to move the
        // position on to them.
        int[] xs = ReadCoordinates(ref at, flags, ShortX, SameOrPositiveX);
        int[] ys = ReadCoordinates(ref at, flags, ShortY, SameOrPositiveY);
        return [.. flags.Select((flag, i) => (Vector2.Transform(new Vector2(xs[i], ys[i]), placing), (flag & OnLine) != 0))];
    }

    /// <summary>Each is written as its distance from the one before.</summary>
    private int[] ReadCoordinates(ref int at, byte[] flags, int isShort, int sameOrPositive)
    {
        int[] found = new int[flags.Length];
        int last = 0;
        for (int i = 0; i < flags.Length; i++)
        {
            bool isMarked = (flags[i] & sameOrPositive) != 0;
            if ((flags[i] & isShort) != 0)
            {
                int step = font.Byte(at++);
                last += isMarked ? step : -step;
            }
            else if (!isMarked)
            {
                last += font.Signed(at);
                at += 2;
            }

            found[i] = last;
        }

        return found;
    }

    /// <summary>Points beside the line pull it towards them. Between two of these lies one on the line that nobody wrote down.</summary>
    private static void AddContour(ReadOnlySpan<(Vector2 Place, bool IsOnLine)> points, List<(Vector2 From, Vector2 To)> lines)
    {
        if (points.Length < 2)
        {
            return;
        }

        (Vector2 last, bool endsOnLine) = points[^1];
        // Starts at the last point if that is on the line, so the first step of the loop already
        // closes the shape. If both ends lie beside the line, it starts halfway between them.
        Vector2 start = endsOnLine ? last : points[0].IsOnLine ? points[0].Place : (last + points[0].Place) / 2;
        Vector2 pen = start;
        Vector2? pull = null;
        foreach ((Vector2 place, bool isOnLine) in points)
        {
            if (isOnLine)
            {
                AddCurve(pen, pull, place, lines);
                (pen, pull) = (place, null);
            }
            else
            {
                if (pull is { } before)
                {
                    // Pulls at (0, 4) and (4, 4) give a point on the line at (2, 4), where one
                    // curve ends and the next begins.
                    Vector2 between = (before + place) / 2;
                    AddCurve(pen, before, between, lines);
                    pen = between;
                }

                pull = place;
            }
        }

        // Uses up a pull that is left over from the last point and leads back to the start.
        AddCurve(pen, pull, start, lines);
    }

    private static void AddCurve(Vector2 from, Vector2? pull, Vector2 to, List<(Vector2 From, Vector2 To)> lines)
    {
        // Without a pull the middle lies halfway, the bend below is about zero, and a single piece
        // comes out.
        Vector2 middle = pull ?? (from + to) / 2;
        // More bend gives more pieces: from (0, 0) over (4, 8) to (8, 0) the length is 16, 16 /
        // 0.32 is 50, and its root of 7.07 rounds up to 8.
        int steps = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt((from - 2 * middle + to).Length() / (8 * LargestError))));
        Vector2 last = from;
        for (int i = 1; i <= steps; i++)
        {
            float share = (float)i / steps;
            Vector2 next = Vector2.Lerp(Vector2.Lerp(from, middle, share), Vector2.Lerp(middle, to, share), share);
            lines.Add((last, next));
            last = next;
        }
    }
}
