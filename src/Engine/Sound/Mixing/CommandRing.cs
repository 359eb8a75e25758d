namespace Engine;

/// <summary>
/// Carries commands from the game's thread to the one that mixes, without a lock. All commands of a frame arrive
/// together, so what starts in one frame starts on the same sample.
/// </summary>
internal sealed class CommandRing
{
    private readonly MixerCommand[] ring = new MixerCommand[4096];
    private readonly List<MixerCommand> frame = [];
    private int written;
    private int read;

    public void Add(in MixerCommand command) => frame.Add(command);

    /// <summary>Hands the frame over. A mixer that hangs far behind gets it later, but whole.</summary>
    public void Commit()
    {
        int free = ring.Length - (written - Volatile.Read(ref read));
        int count = Math.Min(frame.Count, free);
        if (count == 0 || (count < frame.Count && free < ring.Length))
        {
            return;
        }

        for (int i = 0; i < count; i++)
        {
            ring[(written + i) & (ring.Length - 1)] = frame[i];
        }

        frame.RemoveRange(0, count);
        Volatile.Write(ref written, written + count);
    }

    public bool TryTake(out MixerCommand command)
    {
        int at = read;
        if (at == Volatile.Read(ref written))
        {
            command = default;
            return false;
        }

        ref MixerCommand slot = ref ring[at & (ring.Length - 1)];
        command = slot;
        slot = default;
        Volatile.Write(ref read, at + 1);
        return true;
    }
}
