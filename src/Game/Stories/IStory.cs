namespace Bravonauts.Stories;

/// <summary>
/// For a component with something to play that leads somewhere: a raid to be won, a house to be built, a race. A
/// rehearsal complains when it stands still for long though a child tries it. Whoever plays with something else is left in peace.
/// </summary>
public interface IStory
{
    /// <summary>
    /// How far it is: its phase, rounds, pieces in place … Whatever is new about it means that it got on, so leave out what changes by
    /// itself. None as long as there is nothing for a child to do.
    /// </summary>
    object? Progress { get; }

    /// <summary>What a finger touches that tries it. None if it fills the picture, and leaves nothing else to play with.</summary>
    IEnumerable<object?>? Toys { get; }
}
