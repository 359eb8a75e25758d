namespace Engine;

/// <summary>How loud each tone of a piece is, roughly: a line through a few points. What is left after it is the <see cref="Residue"/>.</summary>
internal sealed class FloorCurve
{
    /// <summary>Points of any curve fit into so much room.</summary>
    public const int MostPoints = 2 + 31 * 8;

    /// <summary>The other kind is older than all sounds that are still made.</summary>
    private const int ThroughPoints = 1;

    /// <summary>From as good as silent to full, in equal steps for the ear.</summary>
    private static readonly float[] Strengths =
        [.. Enumerable.Range(0, 256).Select(static level => (float)Math.Pow(10, (level - 255) * 140 / 256.0 / 20))];

    private readonly Group[] groups;
    private readonly int multiplier;

    /// <summary>Where each point lies, in the order of the file.</summary>
    private readonly int[] places;
    private readonly int[] inOrder;

    /// <summary>For each point the nearest ones to its left and right among those before it.</summary>
    private readonly (int Left, int Right)[] neighbours;

    public FloorCurve(ref BitReader reader, Codebook[] books)
    {
        if (reader.Read(16) != ThroughPoints)
        {
            throw new InvalidDataException("The sound was made with a program that is too old.");
        }

        int[] kinds = new int[reader.Read(5)];
        for (int i = 0; i < kinds.Length; i++)
        {
            kinds[i] = reader.Read(4);
        }

        var known = new Group[kinds.Length == 0 ? 0 : kinds.Max() + 1];
        for (int i = 0; i < known.Length; i++)
        {
            known[i] = new Group(ref reader, books);
        }

        groups = [.. kinds.Select(kind => known[kind])];
        multiplier = reader.Read(2) + 1;
        int bits = reader.Read(4);
        places = new int[2 + groups.Sum(static group => group.Points)];
        places[1] = 1 << bits;
        for (int i = 2; i < places.Length; i++)
        {
            places[i] = reader.Read(bits);
        }

        inOrder = [.. Enumerable.Range(0, places.Length).OrderBy(i => places[i])];
        neighbours = [.. Enumerable.Range(0, places.Length).Select(FindNeighbours)];
    }

    private int Levels => multiplier switch { 1 => 256, 2 => 128, 3 => 86, _ => 64 };

    /// <param name="heights">Room for the points, which <see cref="Apply"/> takes.</param>
    /// <returns>False for silence.</returns>
    public bool Read(ref BitReader reader, Span<int> heights)
    {
        if (!reader.ReadFlag())
        {
            return false;
        }

        int bits = VorbisSetup.BitsFor(Levels - 1);
        heights[0] = reader.Read(bits);
        heights[1] = reader.Read(bits);
        int next = 2;
        foreach (Group group in groups)
        {
            group.Read(ref reader, heights.Slice(next, group.Points));
            next += group.Points;
        }

        return !reader.HasEnded;
    }

    /// <summary>Multiplies what is left with the curve.</summary>
    public void Apply(Span<int> heights, Span<float> tones)
    {
        Span<bool> isBend = stackalloc bool[MostPoints];
        Unfold(heights, isBend);
        int from = 0;
        int height = heights[0] * multiplier;
        foreach (int point in inOrder.AsSpan(1))
        {
            if (isBend[point])
            {
                int nextHeight = heights[point] * multiplier;
                Draw(tones, from, height, places[point], nextHeight);
                (from, height) = (places[point], nextHeight);
            }
        }

        for (int i = from; i < tones.Length; i++)
        {
            tones[i] *= Strengths[height & 0xFF];
        }
    }

    private static void Draw(Span<float> tones, int from, int height, int to, int endHeight)
    {
        int width = to - from;
        int rise = endHeight - height;
        int step = Math.Sign(rise);
        int whole = rise / width;
        int part = Math.Abs(rise) - Math.Abs(whole * width);
        int rest = 0;
        for (int i = from; i < Math.Min(to, tones.Length); i++)
        {
            tones[i] *= Strengths[height & 0xFF];
            height += whole;
            rest += part;
            if (rest >= width)
            {
                rest -= width;
                height += step;
            }
        }
    }

    /// <summary>
    /// The file says how far each point lies off the line between its neighbours: up and down by turns, as long as there is room for both.
    /// </summary>
    private void Unfold(Span<int> heights, Span<bool> isBend)
    {
        isBend[0] = isBend[1] = true;
        for (int i = 2; i < places.Length; i++)
        {
            (int left, int right) = neighbours[i];
            int expected = Between(left, right, places[i], heights);
            int off = heights[i];
            isBend[i] = off != 0;
            if (off == 0)
            {
                heights[i] = expected;
                continue;
            }

            isBend[left] = isBend[right] = true;
            int above = Levels - expected;
            int room = Math.Min(above, expected) * 2;
            heights[i] = off < room
                ? expected + ((off & 1) == 0 ? off / 2 : -(off + 1) / 2)
                : above > expected ? off : Levels - 1 - off;
        }
    }

    private int Between(int left, int right, int place, Span<int> heights)
    {
        int rise = heights[right] - heights[left];
        int way = Math.Abs(rise) * (place - places[left]) / (places[right] - places[left]);
        return heights[left] + Math.Sign(rise) * way;
    }

    private (int Left, int Right) FindNeighbours(int point)
    {
        (int left, int right) = (0, 1);
        for (int i = 2; i < point; i++)
        {
            left = places[i] < places[point] && places[i] > places[left] ? i : left;
            right = places[i] > places[point] && places[i] < places[right] ? i : right;
        }

        return (left, right);
    }

    /// <summary>Some points that follow each other. One code may choose the books for all of them.</summary>
    private sealed class Group
    {
        private readonly int choiceBits;
        private readonly Codebook? choices;
        private readonly Codebook?[] books;

        public Group(ref BitReader reader, Codebook[] all)
        {
            Points = reader.Read(3) + 1;
            choiceBits = reader.Read(2);
            choices = choiceBits > 0 ? all[reader.Read(8)] : null;
            books = new Codebook?[1 << choiceBits];
            for (int i = 0; i < books.Length; i++)
            {
                int book = reader.Read(8) - 1;
                books[i] = book < 0 ? null : all[book];
            }
        }

        public int Points { get; }

        public void Read(ref BitReader reader, Span<int> heights)
        {
            int choice = choices?.Read(ref reader) ?? 0;
            foreach (ref int height in heights)
            {
                height = books[choice & (books.Length - 1)]?.Read(ref reader) ?? 0;
                choice >>= choiceBits;
            }
        }
    }
}
