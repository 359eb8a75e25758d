namespace Bravonauts.Casting;

/// <summary>
/// When a finger lets go, seats, tables and hooks of several owners may be in reach. Each owner bids for what was let go with how far off
/// in the picture it is, and they try in this order.
/// </summary>
internal sealed class LetGoBids : StageSystem
{
    private readonly List<(IActor Actor, float Distance)> bids = [];
    private long frame;

    public void Add(IActor actor, float distance)
    {
        if (frame != Stage.Clock.Frame)
        {
            frame = Stage.Clock.Frame;
            bids.Clear();
        }

        bids.Add((actor, distance));
    }

    /// <summary>How many others go first. To be asked in the frame after the finger let go.</summary>
    public int CountNearer(IActor actor, float distance)
    {
        int nearer = 0;
        foreach ((IActor wanted, float other) in bids)
        {
            nearer += wanted == actor && other < distance ? 1 : 0;
        }

        return nearer;
    }
}
