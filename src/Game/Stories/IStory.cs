using System.Numerics;

namespace Bravonauts.Stories;

/// <summary>
/// For a component with something to play that leads somewhere: a raid to be won, a house to be built, a race. Whoever plays in vain for a
/// while can get help: see <see cref="VainPlay"/>. A rehearsal complains when a story in the picture stands still for longer.
/// </summary>
public interface IStory
{
    /// <summary>
    /// How far it is: its phase, rounds, pieces in place … Whatever is new about it means that it got on, so leave out what changes by
    /// itself. None as long as there is nothing for a child to do.
    /// </summary>
    object? Progress { get; }

    /// <summary>Where it is played, if not all over the place: only as long as that is in the picture it has to get on.</summary>
    Vector3? StoryPlace => null;
}
