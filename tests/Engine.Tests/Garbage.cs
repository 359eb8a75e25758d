namespace Engine.Tests;

internal static class Garbage
{
    /// <summary>
    /// The bytes that an action allocates on this thread. A collection meanwhile, perhaps for a test on another thread,
    /// counts what is left of this thread's buffer too: the action then runs again.
    /// </summary>
    public static long Of(Action action)
    {
        const int Tries = 20;
        long bytes = 0;
        for (int i = 0; i < Tries; i++)
        {
            int collections = GC.CollectionCount(0);
            long before = GC.GetAllocatedBytesForCurrentThread();
            action();
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            if (GC.CollectionCount(0) == collections)
            {
                break;
            }
        }

        return bytes;
    }
}
