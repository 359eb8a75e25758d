namespace Engine;

/// <summary>Which glyph stands for a character.</summary>
internal sealed class CharacterMap
{
    private const int RangesFormat = 4;

    private readonly FontTables font;
    private readonly int ends;

    /// <summary>Bytes of each of the four lists, which lie one behind the other: ends, begins, shifts, and places of further lists.</summary>
    private readonly int size;

    public CharacterMap(FontTables font)
    {
        this.font = font;
        int map = font["cmap"];
        int ranges = Enumerable.Range(0, font.Unsigned(map + 2))
            .Select(i => map + font.Long(map + 8 + i * 8))
            .FirstOrDefault(at => font.Unsigned(at) == RangesFormat);
        if (ranges == 0)
        {
            throw new InvalidDataException("The font has no list of characters that we can read.");
        }

        size = font.Unsigned(ranges + 6);
        ends = ranges + 14;
    }

    /// <summary>0 if the font lacks it.</summary>
    public int Find(char character)
    {
        int begins = ends + size + 2;
        for (int at = 0; at < size; at += 2)
        {
            if (font.Unsigned(ends + at) < character)
            {
                continue;
            }

            int begin = font.Unsigned(begins + at);
            if (begin > character)
            {
                return 0;
            }

            int shift = font.Unsigned(begins + size + at);
            int further = begins + size * 2 + at;
            if (font.Unsigned(further) is var distance and > 0)
            {
                int listed = font.Unsigned(further + distance + (character - begin) * 2);
                return listed == 0 ? 0 : (listed + shift) & 0xFFFF;
            }

            return (character + shift) & 0xFFFF;
        }

        return 0;
    }
}
