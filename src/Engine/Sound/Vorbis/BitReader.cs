using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads a packet bit by bit, the lowest of each byte first. Behind its end come zeros.</summary>
internal ref struct BitReader(ReadOnlySpan<byte> packet)
{
    private readonly ReadOnlySpan<byte> packet = packet;
    private ulong waiting;
    private int waitingCount;
    private int next;

    /// <summary>More was read than there is.</summary>
    public bool HasEnded { get; private set; }

    public int Read(int count)
    {
        int value = (int)(Peek() & ((1ul << count) - 1));
        Skip(count);
        return value;
    }

    public bool ReadFlag() => Read(1) != 0;

    /// <summary>The next 32 bits, which are still to be read.</summary>
    public uint Peek()
    {
        if (waitingCount < 32)
        {
            Fetch();
        }

        return (uint)waiting;
    }

    /// <summary>No more than were just looked at.</summary>
    public void Skip(int count)
    {
        waiting >>= count;
        waitingCount -= count;
        if (waitingCount < 0)
        {
            waitingCount = 0;
            HasEnded = true;
        }
    }

    private void Fetch()
    {
        if (packet.Length - next >= sizeof(uint))
        {
            waiting |= (ulong)BinaryPrimitives.ReadUInt32LittleEndian(packet[next..]) << waitingCount;
            waitingCount += 32;
            next += sizeof(uint);
            return;
        }

        while (next < packet.Length && waitingCount < 32)
        {
            waiting |= (ulong)packet[next++] << waitingCount;
            waitingCount += 8;
        }
    }
}
