/*
 * Checks how text is broken into lines, measured, tagged and painted, and which letters the fonts
 * hold. Most tests put a Label on the Canvas, set its text and style, and read label.Layout for
 * lines, pens and size, or the painted quads for what reaches the screen. Split cuts a text where
 * its layout breaks it, and Sketch turns painted quads back into rows of marks. One test goes
 * below all this and reads the tables of a font file directly.
 */
using System.Numerics;
using Engine.Tests.UI;

namespace Engine.Tests.Text;

public sealed class TextTests : CanvasTest
{
    [Fact]
    public void A_text_wraps_at_blanks_and_its_lines_joined_again_do_not()
    {
        Label label = Canvas.AddElement<Label>("Label", new Vector2(300, 400));
        label.style.fontSize = 40;
        label.text = "one two three four five six seven eight nine";
        List<string> lines = Split(label);
        Assert.True(lines.Count >= 3);
        // Nothing is lost at a break: the blank stays at the end of the line it closes, as the
        // next check shows.
        Assert.Equal(label.text, string.Concat(lines));
        Assert.All(lines.SkipLast(1), line => Assert.EndsWith(" ", line));

        // Each piece has fitted into a line before, so with breaks written between them the count
        // must stay the same. A blank before a break must not open another line.
        lines.Reverse();
        label.text = string.Join('\n', lines);
        Assert.Equal(lines.Count, label.Layout.LineCount);
        // Blanks and line breaks paint nothing, so there is one quad for each letter.
        Assert.Equal(label.text.Count(char.IsLetter), Painted().Count);
    }

    [Fact]
    public void A_letter_of_a_damaged_font_that_contains_itself_ends_some_time()
    {
        using Stream stream = typeof(Font).Assembly.GetManifestResourceStream("Fonts/Nunito-Bold.ttf")!;
        byte[] data = new byte[stream.Length];
        stream.ReadExactly(data);
        // The letter has to be one that fonts usually compose of others, here a base letter and
        // its dots, as the patch below rewrites a reference to a part.
        Assert.True(new FontFace(data).TryFind('ä', out Glyph letter));
        var font = new FontTables(data);
        // In a TrueType font this field of the head table gives the format of loca: 0 means 16-bit
        // places stored at half their value, hence the doubling below, and otherwise they are
        // 32-bit.
        bool hasLongPlaces = font.Signed(font["head"] + 50) != 0;
        int at = font["glyf"] + (hasLongPlaces ? font.Long(font["loca"] + letter.Number * 4) : font.Unsigned(font["loca"] + letter.Number * 2) * 2);
        // A glyph starts with its number of contours, which is negative if it is composed of other
        // glyphs.
        Assert.True(font.Signed(at) < 0, "It isn't composed.");
        // Ten bytes of header and two of flags come before the number of the first part. Writing
        // the letter's own number there makes it contain itself, so following the parts without a
        // limit would never end.
        System.Buffers.Binary.BinaryPrimitives.WriteUInt16BigEndian(data.AsSpan(at + 12), (ushort)letter.Number);
        List<(Vector2, Vector2)> lines = [];
        new GlyphOutlines(font).AddLines(letter.Number, Matrix3x2.Identity, lines);
        Assert.NotEmpty(lines);
    }

    [Fact]
    public void A_question_mark_after_a_blank_stays_with_its_word()
    {
        Label label = Canvas.AddElement<Label>("Label", new Vector2(300, 400));
        label.style.fontSize = 40;
        label.text = "Quitter ce jardin";
        // Leaves room for the text as measured, plus 1, so the added mark can't fit. Breaking at
        // the last blank would put "?" on a line alone; instead "jardin" has to go down with it.
        label.Box.Size = new Vector2(label.Layout.Size.X + 1, 400);
        label.text += " ?";
        Assert.Equal(["Quitter ce ", "jardin ?"], Split(label));
    }

    /// <summary>
    /// The second case has colours of three digits, by name, and of eight digits in quotes. In the
    /// third, an unknown tag and an unknown colour stay visible as they were typed.
    /// </summary>
    [Theory]
    [InlineData("<b>bold</b> plain", "bold plain")]
    [InlineData("<color=#FBB>a</color><color=red>b</color><color=\"#00FF0080\">c</color>", "abc")]
    [InlineData("1 < 2 <nothing> <color=mauve>", "1 < 2 <nothing> <color=mauve>")]
    public void Tags_are_obeyed_and_everything_else_is_text(string text, string shown)
    {
        Label tagged = Canvas.AddElement<Label>("Tagged", new Vector2(2000, 100));
        Label plain = Canvas.AddElement<Label>("Plain", new Vector2(2000, 100));
        tagged.text = text;
        plain.text = shown;
        // Without this the expected text of the third case would be searched for tags too.
        plain.style.readsTags = false;
        Assert.Equal(plain.Layout.Letters.Count, tagged.Layout.Letters.Count);
        // Bold letters are wider, while colours must leave the width alone.
        Assert.Equal(text.Contains("<b>"), tagged.Layout.Size.X > plain.Layout.Size.X);
    }

    [Fact]
    public void Hidden_letters_keep_their_room()
    {
        Label ghost = Canvas.AddElement<Label>("Ghost", new Vector2(900, 100));
        ghost.text = "<color=#0000>he</color>lp";
        Label whole = Canvas.AddElement<Label>("Whole", new Vector2(900, 100));
        whole.text = "help";
        // Letter 2 is the "l", the first after the hidden ones. Its pen is the same in both labels
        // only if "he" still takes up its width.
        Assert.Equal(whole.Layout.Letters[2].Pen, ghost.Layout.Letters[2].Pen);
        // The fourth digit of #0000 is the alpha, so the tint is fully transparent.
        Assert.Equal(0, ghost.Layout.Letters[0].Tint(ghost.color).A);
    }

    [Fact]
    public void A_text_shrinks_to_fit_its_box_and_stands_in_its_middle()
    {
        Label label = Canvas.AddElement<Label>("Label", new Vector2(200, 60));
        label.text = "Bravonauts";
        label.style.wraps = false;
        label.style.fitsBox = true;
        label.style.smallestSize = 10;
        label.style.alignment = Alignment.MiddleCenter;
        // The lower limit matters too: the text must shrink only as far as the width of 200
        // demands, not down to the smallest size.
        Assert.InRange(label.Layout.Size.X, 180, 200);
        Assert.InRange(label.Layout.Size.Y, 0, 60);

        Rect[] letters = [.. Painted().Select(quad => quad.Place)];
        // The box is centred on (960, 540). Across, the middle lies between the left edge of the
        // first letter and the right edge of the last; for the height the capital alone is
        // measured.
        Assert.Equal(960, (letters[0].X + letters[^1].Max.X) / 2, 1.5f);
        Assert.Equal(540, letters[0].Center.Y, 1.5f);
    }

    [Fact]
    public void The_fonts_have_every_letter_that_the_languages_need()
    {
        string latin = "ABCXYZabcxyz0123456789ÄÖÜäöüßẞÀÂÆÇÉÈÊËÎÏÔŒÙÛŸàâæçéèêëîïôœùûÿ¿¡ÑñÁÍÓÚáíóúŁŐřŞğİı.,:;!?„“”‘’«»…–—€%&@#+-×=/()[]{}<>_|*'\"";
        // Joins the missing letters, so a failure names them.
        Assert.Equal("", string.Concat(latin.Where(letter => !Font.Rounded.Has(letter))));
        IEnumerable<char> arabic = Enumerable.Range(0xFE80, 0xFEFC - 0xFE80 + 1).Select(code => (char)code);
        Assert.All(arabic, letter => Assert.True(Font.Arabic.Has(letter), $"{(int)letter:X}"));
        // This letter is in the Arabic range above, so Has answers for the one font and doesn't
        // look into another.
        Assert.False(Font.Rounded.Has('\uFEE2'));
    }

    [Fact]
    public void A_counter_in_the_scene_is_drawn_where_it_stands()
    {
        Camera eye = Scene.Create("Eye", new Vector3(0, 0, -10)).Add<Camera>();
        SceneLabel counter = Scene.Create("Counter").Add<SceneLabel>();
        counter.text = "7";
        counter.Transform.Position = new Vector3(2, 1, 0);
        var painting = new Painting();
        counter.Paint(painting, eye);
        Assert.Equal(4, painting.Corners.Length);
        // Corners 0 and 2 lie opposite each other, so their mean is the middle of the digit's
        // quad. The tolerance is there because a glyph needn't sit exactly in the middle of its
        // line.
        Assert.Equal(counter.Transform.Position, (painting.Corners[0].Position + painting.Corners[2].Position) / 2,
            (a, b) => Vector3.Distance(a, b) < 0.03f);
        Assert.True(counter.Bounds.Contains(painting.Corners[0].Position));
    }

    [Fact]
    public void Letters_are_drawn_as_they_are_written()
    {
        Label label = Canvas.AddElement<Label>("Label", new Vector2(400, 100));
        label.style.fontSize = 60;
        label.style.alignment = Alignment.MiddleCenter;
        label.text = "Böse8";
        const string word = """
            ...........................#....##............................................##..........
            ...###############........###..####......................................###########......
            ...####........####.....................................................####......####....
            ...####.........###....................................................####.......####....
            ...####........####.......#########.......##########.....#########......###.......####....
            ...##############.......####....#####...####......#.....###......###.....###########......
            ...################....####.......###...####...........###.......###....#############.....
            ...####.........####...###........####....#########....##############..####........###....
            ...####.........####...###........###...........####...###.............###.........####...
            ...####........#####...#####.....####............###...####........#...####.......####....
            ...###############.......##########.....###########......###########.....############.....
            """;
        // 180 / 2 gives 90 columns and 44 / 4 gives 11 rows, the measure of the drawing above.
        string drawn = Sketch(new Rect(870.3f, 519.3f, 180, 44), dot: new Vector2(2, 4));

        // A dot on an edge may be drawn or not.
        Assert.True(word.Zip(drawn).Count(static dot => dot.First != dot.Second) < 10, drawn);
    }

    /// <summary>What the canvas draws in a part of the screen, with a mark for each dot.</summary>
    private string Sketch(Rect part, Vector2 dot)
    {
        var painting = new Painting();
        Canvas.Paint(painting);
        PaintCorner[] corners = painting.Corners.ToArray();
        // Single throws unless exactly one stretch has a texture, so the part can be read from one
        // set of pixels.
        Texture letters = painting.Stretches.ToArray().Select(static stretch => stretch.Look.Texture).OfType<Texture>().Single();
        // Y grows upwards, so rows are counted down from the top edge, and each dot is tested at
        // its centre. With a top at 563.3 and dots 4 high, row 1 is read at 561.3 and row 11 at
        // 521.3.
        return string.Join('\n', Enumerable.Range(1, (int)(part.Height / dot.Y)).Select(row =>
            string.Concat(Enumerable.Range(0, (int)(part.Width / dot.X)).Select(column =>
                IsInked(new Vector2(part.X + (column + 0.5f) * dot.X, part.Max.Y - (row - 0.5f) * dot.Y)) ? '#' : '.'))));

        // Four corners in a row make one quad, and its corners 0 and 2 span it. The share is the
        // place within the quad from 0 to 1; leaving out 1 gives an edge between two touching
        // quads to one of them.
        bool IsInked(Vector2 place) => corners.Chunk(4).Any(quad =>
        {
            Vector2 min = quad[0].Position.XY();
            Vector2 share = (place - min) / (quad[2].Position.XY() - min);
            if (share.X is < 0 or >= 1 || share.Y is < 0 or >= 1)
            {
                return false;
            }

            Vector2 at = quad[0].TexturePlace + share * (quad[2].TexturePlace - quad[0].TexturePlace);
            // A pixel has four bytes, of which the last is its alpha. More than half counts as
            // ink.
            return letters.Pixels[((int)(at.Y * letters.Height) * letters.Width + (int)(at.X * letters.Width)) * 4 + 3] > 127;
        });
    }

    /// <summary>
    /// Cuts the text at the start of each line. The last line has no successor and runs to the end
    /// of the text.
    /// </summary>
    private static List<string> Split(Label label)
    {
        TextLayout layout = label.Layout;
        return [.. Enumerable.Range(0, layout.LineCount).Select(line =>
            label.text[layout.LineStart(line)..(line + 1 < layout.LineCount ? layout.LineStart(line + 1) : label.text.Length)])];
    }
}
