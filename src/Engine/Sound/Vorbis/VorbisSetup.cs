using System.Buffers.Binary;
using System.Numerics;

namespace Engine;

/// <summary>What the head of a file tells about all that follows.</summary>
internal sealed class VorbisSetup
{
    /// <summary>A packet begins with its kind and a name. Only the heads have odd kinds.</summary>
    private const int KindAndName = 7;
    private const int MostKept = 4;

    /// <summary>
    /// Sounds that were made by one program in one way have the same, so it is worked out once. That takes longer than to read most sounds,
    /// and leaves more behind.
    /// </summary>
    private static readonly List<VorbisSetup> Known = [];

    private readonly byte[] head;
    private readonly byte[] books;
    private readonly Mode[] modes;

    private VorbisSetup(ReadOnlySpan<byte> head, ReadOnlySpan<byte> books)
    {
        (this.head, this.books) = (head.ToArray(), books.ToArray());
        Channels = head[11];
        Rate = BinaryPrimitives.ReadInt32LittleEndian(head[12..]);
        TonesToSamples[] transforms = [new TonesToSamples(1 << (head[28] & 15) >> 1), new TonesToSamples(1 << (head[28] >> 4) >> 1)];

        var reader = new BitReader(books[KindAndName..]);
        var codes = new Codebook[reader.Read(8) + 1];
        for (int i = 0; i < codes.Length; i++)
        {
            codes[i] = new Codebook(ref reader);
        }

        // Numbers that nobody has found a use for.
        for (int left = reader.Read(6) + 1; left > 0; left--)
        {
            reader.Read(16);
        }

        var floors = new FloorCurve[reader.Read(6) + 1];
        for (int i = 0; i < floors.Length; i++)
        {
            floors[i] = new FloorCurve(ref reader, codes);
        }

        var residues = new Residue[reader.Read(6) + 1];
        for (int i = 0; i < residues.Length; i++)
        {
            residues[i] = new Residue(ref reader, codes);
        }

        var mixes = new Mix[reader.Read(6) + 1];
        for (int i = 0; i < mixes.Length; i++)
        {
            mixes[i] = ReadMix(ref reader, floors, residues);
        }

        modes = new Mode[reader.Read(6) + 1];
        for (int i = 0; i < modes.Length; i++)
        {
            bool isLong = reader.ReadFlag();
            reader.Read(32);
            modes[i] = new Mode(isLong, transforms[isLong ? 1 : 0], mixes[reader.Read(8)]);
        }

        if (reader.HasEnded)
        {
            throw new InvalidDataException("The head of the sound is cut off.");
        }
    }

    public int Channels { get; }

    public int Rate { get; }

    /// <summary>Of any piece.</summary>
    public int MostTones => modes.Max(static mode => mode.Transform.Count);

    /// <param name="head">The first packet.</param>
    /// <param name="books">The third one.</param>
    public static VorbisSetup Of(ReadOnlySpan<byte> head, ReadOnlySpan<byte> books)
    {
        lock (Known)
        {
            foreach (VorbisSetup setup in Known)
            {
                if (setup.books.AsSpan().SequenceEqual(books) && setup.head.AsSpan().SequenceEqual(head))
                {
                    return setup;
                }
            }

            var added = new VorbisSetup(head, books);
            if (Known.Count == MostKept)
            {
                Known.RemoveAt(0);
            }

            Known.Add(added);
            return added;
        }
    }

    /// <summary>As many bits as the number takes.</summary>
    public static int BitsFor(int number) => 32 - BitOperations.LeadingZeroCount((uint)number);

    /// <summary>How the next piece is written down.</summary>
    public Mode ReadMode(ref BitReader reader)
    {
        Mode mode = modes[reader.Read(BitsFor(modes.Length - 1))];
        if (mode.IsLong)
        {
            // How long the pieces before and after it are, which they say themselves.
            reader.Read(2);
        }

        return mode;
    }

    private Mix ReadMix(ref BitReader reader, FloorCurve[] floors, Residue[] residues)
    {
        reader.Read(16);
        if (reader.ReadFlag())
        {
            throw new InvalidDataException("It is no mono or stereo sound.");
        }

        var pairs = new (int Middle, int Side)[reader.ReadFlag() ? reader.Read(8) + 1 : 0];
        int bits = BitsFor(Channels - 1);
        for (int i = 0; i < pairs.Length; i++)
        {
            pairs[i] = (reader.Read(bits), reader.Read(bits));
        }

        reader.Read(2 + 8);
        return new Mix(pairs, floors[reader.Read(8)], residues[reader.Read(8)]);
    }

    internal sealed record Mode(bool IsLong, TonesToSamples Transform, Mix Mix);

    /// <param name="Pairs">Channels of which one holds what both have in common, and the other how they differ: the last pair is to be
    /// parted first.</param>
    internal sealed record Mix((int Middle, int Side)[] Pairs, FloorCurve Floor, Residue Residue);
}
