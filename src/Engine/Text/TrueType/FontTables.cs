using System.Buffers.Binary;
using System.Text;

namespace Engine;

/// <summary>The tables of a TrueType file, and its numbers by their place in the file.</summary>
internal sealed class FontTables
{
    private const int HeaderSize = 12;
    private const int EntrySize = 16;

    private readonly byte[] data;
    private readonly Dictionary<string, int> starts = [];

    public FontTables(byte[] data)
    {
        this.data = data;
        for (int i = 0, at = HeaderSize; i < Unsigned(4); i++, at += EntrySize)
        {
            starts[Encoding.ASCII.GetString(data, at, 4)] = (int)BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(at + 8));
        }
    }

    /// <summary>Where a table begins that every font has.</summary>
    public int this[string table] => Find(table) ?? throw new InvalidDataException($"The font has no table '{table}'.");

    public int? Find(string table) => starts.TryGetValue(table, out int start) ? start : null;

    public byte Byte(int at) => data[at];

    public int Unsigned(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));

    public int Signed(int at) => BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(at));

    public int Long(int at) => BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(at));

    /// <summary>A share with 14 bits behind the point.</summary>
    public float Share(int at) => Signed(at) / 16384f;
}
