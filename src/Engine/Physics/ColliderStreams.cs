/*
 * Holds one set of subjects for trigger overlaps and one for contacts. Tell sends a change to the
 * matching subject, and Complete ends them all when the collider is destroyed. Collider creates
 * this on the first request for a stream, so until then it is null.
 */
using R3;

namespace Engine;

/// <summary>What one collider's touches are told to, for those who ask for streams.</summary>
internal sealed class ColliderStreams
{
    public Touched<Collider> Trigger { get; } = new();

    public Touched<Contact> Contact { get; } = new();

    public void Complete()
    {
        Trigger.Complete();
        Contact.Complete();
    }

    internal sealed class Touched<T>
    {
        public Subject<T> Enter { get; } = new();

        public Subject<T> Stay { get; } = new();

        public Subject<T> Exit { get; } = new();

        /// <summary>
        /// Anything but Enter and Stay goes to Exit.
        /// </summary>
        public void Tell(TouchChange change, T value) =>
            (change switch { TouchChange.Enter => Enter, TouchChange.Stay => Stay, _ => Exit }).OnNext(value);

        public void Complete()
        {
            Enter.OnCompleted();
            Stay.OnCompleted();
            Exit.OnCompleted();
        }
    }
}

internal enum TouchChange
{
    Enter,
    Stay,
    Exit,
}
