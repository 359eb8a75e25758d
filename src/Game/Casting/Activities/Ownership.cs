namespace Bravonauts.Casting;

/// <summary>Who has an actor, and the stays that end before somebody else has it.</summary>
internal sealed class Ownership(IActivity first)
{
    private readonly List<Stay> stays = [];

    /// <summary>Over, but the next owner is not yet on record.</summary>
    private readonly List<Stay> leaving = [];

    public ObservableValue<IActivity> Owner { get; } = new(first);

    /// <summary>The owner has let the actor go and is ending its work. Whoever reacts to that comes too late.</summary>
    public bool IsPromised { get; private set; }

    public void Add(Stay stay)
    {
        stays.RemoveAll(static known => known.IsOver);
        stays.Add(stay);
    }

    public void EndStays()
    {
        foreach (Stay stay in stays.ToArray().Reverse())
        {
            stay.End();
            if (stays.Remove(stay))
            {
                leaving.Add(stay);
            }
        }
    }

    public void PassOn(IActivity next)
    {
        if (next == Owner.Value)
        {
            return;
        }

        IsPromised = true;
        EndStays();
        IsPromised = false;
        Owner.Value = next;
        Announce();
    }

    /// <summary>The actor comes to its end. Nobody gets it any more.</summary>
    public void Close()
    {
        IsPromised = true;
        EndStays();
    }

    /// <summary>Tells those who waited until the actor had left.</summary>
    public void Announce()
    {
        Stay[] gone = [.. leaving];
        leaving.Clear();
        Array.ForEach(gone, static stay => stay.Announce());
    }
}
