namespace Engine;

/// <summary>
/// The fine shape of the tones, which the <see cref="FloorCurve"/> lifts to their loudness. Up to eight passes, each finer, add up.
/// </summary>
internal sealed class Residue
{
    private const int Passes = 8;
    private const int Scattered = 0;
    private const int Woven = 2;

    private readonly int kind;
    private readonly int begin;
    private readonly int end;
    private readonly int partSize;
    private readonly Codebook classes;

    /// <summary>For each class of parts, what each pass reads.</summary>
    private readonly Codebook?[][] books;

    public Residue(ref BitReader reader, Codebook[] all)
    {
        kind = reader.Read(16);
        begin = reader.Read(24);
        end = reader.Read(24);
        partSize = reader.Read(24) + 1;
        int count = reader.Read(6) + 1;
        classes = all[reader.Read(8)];
        int[] passes = new int[count];
        for (int i = 0; i < count; i++)
        {
            passes[i] = reader.Read(3) | (reader.ReadFlag() ? reader.Read(5) << 3 : 0);
        }

        books = new Codebook?[count][];
        for (int i = 0; i < count; i++)
        {
            books[i] = new Codebook?[Passes];
            for (int pass = 0; pass < Passes; pass++)
            {
                books[i][pass] = (passes[i] & (1 << pass)) != 0 ? all[reader.Read(8)] : null;
            }
        }
    }

    /// <summary>Woven channels lie in one row, value by value.</summary>
    public bool IsWoven => kind == Woven;

    /// <summary>A packet may end early: then the rest is silent.</summary>
    /// <param name="rows">One behind the other, each as long as the others; all zero.</param>
    /// <param name="isSilent">For each row.</param>
    /// <param name="found">Room for the classes of all parts.</param>
    public void Read(ref BitReader reader, Span<float> rows, scoped ReadOnlySpan<bool> isSilent, ref byte[] found)
    {
        int rowLength = rows.Length / isSilent.Length;
        int parts = (Math.Min(end, rowLength) - begin) / partSize;
        if (parts <= 0 || !isSilent.Contains(false))
        {
            return;
        }

        // The last code tells of parts that are no longer there.
        int room = parts + classes.Dimensions;
        if (found.Length < room * isSilent.Length)
        {
            found = new byte[room * isSilent.Length];
        }

        for (int pass = 0; pass < Passes; pass++)
        {
            for (int part = 0; part < parts; part++)
            {
                for (int row = 0; row < isSilent.Length && pass == 0 && part % classes.Dimensions == 0; row++)
                {
                    if (!isSilent[row])
                    {
                        ReadClasses(ref reader, found.AsSpan(row * room + part, classes.Dimensions));
                    }
                }

                for (int row = 0; row < isSilent.Length; row++)
                {
                    if (!isSilent[row] && books[found[row * room + part]][pass] is { } book)
                    {
                        Add(ref reader, book, rows.Slice(row * rowLength + begin + part * partSize, partSize));
                    }
                }

                if (reader.HasEnded)
                {
                    return;
                }
            }
        }
    }

    private void ReadClasses(ref BitReader reader, Span<byte> found)
    {
        int all = classes.Read(ref reader);
        for (int i = found.Length - 1; i >= 0; i--)
        {
            (all, int one) = Math.DivRem(all, books.Length);
            found[i] = (byte)one;
        }
    }

    private void Add(ref BitReader reader, Codebook book, Span<float> part)
    {
        int count = part.Length / book.Dimensions;
        for (int i = 0; i < count; i++)
        {
            ReadOnlySpan<float> values = book.Values.AsSpan(book.Read(ref reader) * book.Dimensions, book.Dimensions);
            if (reader.HasEnded)
            {
                return;
            }

            for (int j = 0; j < values.Length; j++)
            {
                part[kind == Scattered ? i + j * count : i * values.Length + j] += values[j];
            }
        }
    }
}
