using System.Buffers.Binary;

namespace Engine;

/// <summary>Short codes for what is frequent, long ones for what is rare. Each stands for a number, and in some books for a row of values.</summary>
internal sealed class Codebook
{
    private const int Mark = 0x564342;

    /// <summary>Nearly all codes are this short, and found at once.</summary>
    private const int QuickBits = 9;

    private const int LongestCode = 32;

    private readonly byte[] lengths;

    /// <summary>By the next bits of the packet: the number they begin with, or -1 where the code is longer.</summary>
    private readonly short[] quick = new short[1 << QuickBits];

    /// <summary>The long codes in ascending order, their first bit on top.</summary>
    private readonly uint[] longCodes;
    private readonly short[] longNumbers;

    public Codebook(ref BitReader reader)
    {
        bool isBook = reader.Read(24) == Mark;
        Dimensions = reader.Read(16);
        int count = reader.Read(24);
        if (!isBook || count > short.MaxValue)
        {
            throw new InvalidDataException("A book of codes is damaged.");
        }

        lengths = new byte[count];
        ReadLengths(ref reader);
        (longCodes, longNumbers) = MakeCodes();
        Values = ReadValues(ref reader);
    }

    /// <summary>How many values a code stands for.</summary>
    public int Dimensions { get; }

    /// <summary>Those of one number after those of the other. Empty in books of mere numbers.</summary>
    public float[] Values { get; }

    public int Read(ref BitReader reader)
    {
        uint bits = reader.Peek();
        int number = quick[bits & ((1 << QuickBits) - 1)];
        if (number < 0)
        {
            int place = Array.BinarySearch(longCodes, Reverse(bits));
            number = longNumbers[Math.Max(0, place < 0 ? ~place - 1 : place)];
        }

        reader.Skip(lengths[number]);
        return number;
    }

    /// <summary>The first bit of a packet is the lowest, that of a code the highest.</summary>
    private static uint Reverse(uint bits)
    {
        bits = ((bits >> 1) & 0x55555555) | ((bits & 0x55555555) << 1);
        bits = ((bits >> 2) & 0x33333333) | ((bits & 0x33333333) << 2);
        bits = ((bits >> 4) & 0x0F0F0F0F) | ((bits & 0x0F0F0F0F) << 4);
        return BinaryPrimitives.ReverseEndianness(bits);
    }

    private static float ReadFloat(ref BitReader reader)
    {
        int bits = reader.Read(32);
        float value = MathF.ScaleB(bits & 0x1FFFFF, ((bits >> 21) & 0x3FF) - 788);
        return bits < 0 ? -value : value;
    }

    private void ReadLengths(ref BitReader reader)
    {
        bool isOrdered = reader.ReadFlag();
        if (!isOrdered)
        {
            bool hasGaps = reader.ReadFlag();
            for (int i = 0; i < lengths.Length; i++)
            {
                lengths[i] = hasGaps && !reader.ReadFlag() ? (byte)0 : (byte)(reader.Read(5) + 1);
            }

            return;
        }

        byte length = (byte)(reader.Read(5) + 1);
        for (int first = 0; first < lengths.Length; length++)
        {
            // Behind the end of a file that is cut off all counts are zero, and this would go on for ever.
            if (length > LongestCode)
            {
                throw new InvalidDataException("A book of codes is cut off.");
            }

            int count = reader.Read(VorbisSetup.BitsFor(lengths.Length - first));
            lengths.AsSpan(first, count).Fill(length);
            first += count;
        }
    }

    /// <summary>Each number takes the lowest code of its length that no other one begins with.</summary>
    private (uint[] Codes, short[] Numbers) MakeCodes()
    {
        quick.AsSpan().Fill(-1);
        var rare = new SortedList<uint, short>();

        // The lowest free code of each length, the first bit on top.
        Span<uint> free = stackalloc uint[LongestCode + 1];
        free.Clear();
        bool isFirst = true;
        for (int number = 0; number < lengths.Length; number++)
        {
            int length = lengths[number];
            if (length == 0)
            {
                continue;
            }

            int from = length;
            while (!isFirst && from > 0 && free[from] == 0)
            {
                from--;
            }

            if (from == 0)
            {
                throw new InvalidDataException("A book has too many codes.");
            }

            uint code = isFirst ? 0 : free[from];
            free[from] = 0;
            for (int rest = isFirst ? 1 : from + 1; rest <= length; rest++)
            {
                free[rest] = code + (1u << (LongestCode - rest));
            }

            isFirst = false;
            if (length > QuickBits)
            {
                rare.Add(code, (short)number);
                continue;
            }

            for (uint bits = Reverse(code); bits < quick.Length; bits += 1u << length)
            {
                quick[bits] = (short)number;
            }
        }

        return ([.. rare.Keys], [.. rare.Values]);
    }

    private float[] ReadValues(ref BitReader reader)
    {
        int kind = reader.Read(4);
        if (kind == 0)
        {
            return [];
        }

        float least = ReadFloat(ref reader);
        float step = ReadFloat(ref reader);
        int bits = reader.Read(4) + 1;
        bool addsUp = reader.ReadFlag();
        int[] steps = new int[kind == 1 ? CountForGrid() : lengths.Length * Dimensions];
        for (int i = 0; i < steps.Length; i++)
        {
            steps[i] = reader.Read(bits);
        }

        float[] values = new float[lengths.Length * Dimensions];
        for (int number = 0; number < lengths.Length; number++)
        {
            float last = 0;
            int rest = number;
            for (int i = 0; i < Dimensions; i++)
            {
                int place = number * Dimensions + i;
                (rest, int onGrid) = Math.DivRem(rest, steps.Length);
                values[place] = steps[kind == 1 ? onGrid : place] * step + least + last;
                last = addsUp ? values[place] : 0;
            }
        }

        return values;
    }

    /// <summary>So many values in each direction, if all numbers are to lie on a grid.</summary>
    private int CountForGrid()
    {
        int count = 1;
        while (HasRoomFor(count + 1))
        {
            count++;
        }

        return count;
    }

    private bool HasRoomFor(int count)
    {
        long all = 1;
        for (int i = 0; i < Dimensions && all <= lengths.Length; i++)
        {
            all *= count;
        }

        return all <= lengths.Length;
    }
}
