/*
 * Answers how much the advance of a left letter changes before a given right one, from the pair
 * adjustments in the font's GPOS table. The constructor walks the lookup list once and keeps the
 * offsets of the usable subtables. Between then asks them in the font's order until one has an
 * answer. Find reads either listed pairs or a grid of classes, with IndexIn, ClassIn and their
 * common Search to locate the entries.
 */
using System.Numerics;

namespace Engine;

/// <summary>Which letters stand nearer to each other than usual, or farther apart.</summary>
internal sealed class PairKerning
{
    private const int PairsKind = 2;
    private const int ElsewhereKind = 9;
    private const int HasAdvance = 4;

    private readonly FontTables font;
    private readonly int[] tables;

    public PairKerning(FontTables font)
    {
        this.font = font;
        // The spread runs the iterator to its end here. A font without the table leaves the list
        // empty, so Between gives 0.
        tables = font.Find("GPOS") is { } positions ? [.. FindTables(positions + font.Unsigned(positions + 8))] : [];
    }

    /// <summary>In the font's units, to be added to the advance of the left one.</summary>
    public int Between(int left, int right)
    {
        foreach (int table in tables)
        {
            int covered = IndexIn(table + font.Unsigned(table + 2), left);
            // A left letter that isn't covered, or a listed pair that is missing, lets the next
            // table try. A class grid has an answer for whatever pair it is asked, 0 included, and
            // ends the search.
            if (covered >= 0 && Find(table, covered, left, right) is { } found)
            {
                return found;
            }
        }

        return 0;
    }

    private IEnumerable<int> FindTables(int list)
    {
        for (int i = 0; i < font.Unsigned(list); i++)
        {
            int lookup = list + font.Unsigned(list + 2 + i * 2);
            for (int part = 0; part < font.Unsigned(lookup + 4); part++)
            {
                int kind = font.Unsigned(lookup);
                int table = lookup + font.Unsigned(lookup + 6 + part * 2);
                if (kind == ElsewhereKind)
                {
                    kind = font.Unsigned(table + 2);
                    // Counted from the wrapping table itself, so the real kind has to be read
                    // before the offset moves on.
                    table += font.Long(table + 4);
                }

                if (kind == PairsKind && (font.Unsigned(table + 4) & HasAdvance) != 0)
                {
                    yield return table;
                }
            }
        }
    }

    private int? Find(int table, int covered, int left, int right)
    {
        int format = font.Unsigned(table + 4);
        int values = SizeOf(format) + SizeOf(font.Unsigned(table + 6));
        // Fields lie in the order of their bits, two bytes each, so those of lower bits come
        // before the advance: format 5 puts it 2 bytes in, format 4 at 0.
        int advance = SizeOf(format & (HasAdvance - 1));
        if (font.Unsigned(table) == 2)
        {
            // Letters of the same class behave alike.
            int row = ClassIn(table + font.Unsigned(table + 8), left);
            int column = ClassIn(table + font.Unsigned(table + 10), right);
            return font.Signed(table + 16 + (row * font.Unsigned(table + 14) + column) * values + advance);
        }

        int pairs = table + font.Unsigned(table + 10 + covered * 2);
        int found = Search(pairs + 2, font.Unsigned(pairs), 2 + values, right);
        return found >= 0 && font.Unsigned(found) == right ? font.Signed(found + 2 + advance) : null;
    }

    private static int SizeOf(int format) => BitOperations.PopCount((uint)format) * 2;

    /// <summary>-1 for who isn't in the list.</summary>
    private int IndexIn(int list, int glyph)
    {
        int count = font.Unsigned(list + 2);
        if (font.Unsigned(list) == 1)
        {
            int at = Search(list + 4, count, 2, glyph);
            return at >= 0 && font.Unsigned(at) == glyph ? (at - list - 4) / 2 : -1;
        }

        int range = Search(list + 4, count, 6, glyph);
        // A range from 10 to 20 whose first index is 5 gives glyph 12 the index 7.
        return range >= 0 && glyph <= font.Unsigned(range + 2) ? font.Unsigned(range + 4) + glyph - font.Unsigned(range) : -1;
    }

    /// <summary>
    /// A glyph that no entry names belongs to class 0, so there is no failure value here.
    /// </summary>
    private int ClassIn(int list, int glyph)
    {
        if (font.Unsigned(list) == 1)
        {
            int index = glyph - font.Unsigned(list + 2);
            return index >= 0 && index < font.Unsigned(list + 4) ? font.Unsigned(list + 6 + index * 2) : 0;
        }

        int range = Search(list + 4, font.Unsigned(list + 2), 6, glyph);
        return range >= 0 && glyph <= font.Unsigned(range + 2) ? font.Unsigned(range + 4) : 0;
    }

    /// <summary>The last entry that doesn't begin with more than this, or -1. They are sorted.</summary>
    private int Search(int entries, int count, int size, int number)
    {
        // Entries before low begin with at most the number, those from high on with more. For 8
        // among 3, 7 and 12, low ends at 2 and the entry of 7 is returned.
        int low = 0;
        int high = count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (font.Unsigned(entries + middle * size) <= number)
            {
                low = middle + 1;
            }
            else
            {
                high = middle;
            }
        }

        return low == 0 ? -1 : entries + (low - 1) * size;
    }
}
