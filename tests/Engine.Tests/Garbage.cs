namespace Engine.Tests;

internal static class Garbage
{
    /// <summary>
    /// The bytes that an action allocates on this thread at least. A collection meanwhile, perhaps for a test on another
    /// thread, counts what is left of this thread's buffer too: the action then runs again.
    /// </summary>
    public static long Of(Action action)
    {
        const int Tries = 10;
        long least = long.MaxValue;
        for (int i = 0; i < Tries && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}
