using System.Collections;

namespace Quillory.Crosspromo;

/// <summary>
/// Something that takes a while. It goes on by one step each time it is advanced, and is done when that answers false.
/// A routine that yields it advances it once a frame, and disposes it in the end; what it found can still be read.
/// </summary>
public abstract class StepwiseRequest<T> : IEnumerator<T?> where T : class
{
    public virtual T? Current { get; protected set; }

    object? IEnumerator.Current => Current;

    public abstract bool MoveNext();

    public virtual void Reset()
    {
    }

    /// <summary>Gives up what still goes on.</summary>
    public virtual void Dispose()
    {
    }
}
