using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Room for work that is soon over, outside of the collector's heap: play leaves next to nothing there, so it would be long until
/// someone clears away several megabytes.
/// </summary>
internal sealed unsafe class WorkRoom<T> : IDisposable
    where T : unmanaged
{
    private T* start;
    private int size;

    ~WorkRoom() => NativeMemory.Free(start);

    public ref T this[int index] => ref new Span<T>(start, size)[index];

    /// <summary>Grows if need be. What is in it then is anything.</summary>
    public Span<T> Take(int count)
    {
        if (size < count)
        {
            Free();
            int wanted = (int)BitOperations.RoundUpToPowerOf2((uint)count);
            start = (T*)NativeMemory.Alloc((nuint)wanted, (nuint)sizeof(T));
            size = wanted;
        }

        return new Span<T>(start, count);
    }

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        NativeMemory.Free(start);
        start = null;
        size = 0;
    }
}
