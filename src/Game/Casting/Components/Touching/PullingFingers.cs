namespace Bravonauts.Casting;

/// <summary>
/// Nobody is in two places: while one finger carries a thing, others that pull at it wait until that one has left the screen,
/// and nobody hears of their drags before.
/// </summary>
internal sealed class PullingFingers
{
    private readonly List<(PointerData Finger, PointerData For)> waiting = [];

    /// <summary>None while nobody is carried.</summary>
    public PointerData? Carrier { get; set; }

    public bool MayBegin(PointerData finger)
    {
        if (Carrier is not { IsLifted: false } || Carrier == finger)
        {
            return true;
        }

        waiting.Add((finger, Carrier));
        return false;
    }

    public bool IsWaiting(PointerData finger) => IndexOf(finger) >= 0;

    /// <summary>True once: when the finger needn't wait any longer.</summary>
    public bool MayBeginNow(PointerData finger)
    {
        int index = IndexOf(finger);
        if (index < 0 || !waiting[index].For.IsLifted)
        {
            return false;
        }

        waiting.RemoveAt(index);
        return MayBegin(finger);
    }

    /// <summary>True if it has waited in vain.</summary>
    public bool GivesUp(PointerData finger)
    {
        int index = IndexOf(finger);
        if (index < 0)
        {
            return false;
        }

        waiting.RemoveAt(index);
        return true;
    }

    private int IndexOf(PointerData finger)
    {
        for (int i = 0; i < waiting.Count; i++)
        {
            if (waiting[i].Finger == finger)
            {
                return i;
            }
        }

        return -1;
    }
}
