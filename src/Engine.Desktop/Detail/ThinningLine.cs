namespace Engine.Desktop;

/// <summary>Thins meshes aside, one after the other: a new place has a hundred of them, and each worker keeps its room from mesh to mesh.</summary>
internal static class ThinningLine
{
    /// <summary>More would be done sooner, but each takes some megabytes.</summary>
    private const int MostWorkers = 2;

    private static readonly Queue<(Mesh Mesh, TaskCompletionSource<List<DetailLevel>> Result)> Waiting = [];
    private static int workers;
    private static int thinned;

    public static Task<List<DetailLevel>> Join(Mesh mesh)
    {
        var result = new TaskCompletionSource<List<DetailLevel>>();
        lock (Waiting)
        {
            Waiting.Enqueue((mesh, result));
            if (workers < MostWorkers)
            {
                workers++;
                Task.Run(Work);
            }
        }

        return result.Task;
    }

    /// <summary>For whoever takes only one picture, and wants to see what stays to be seen.</summary>
    /// <returns>How many meshes were ever thinned.</returns>
    public static int WaitForAll()
    {
        lock (Waiting)
        {
            while (workers > 0)
            {
                Monitor.Wait(Waiting);
            }

            return thinned;
        }
    }

    private static void Work()
    {
        using var thinner = new MeshThinner();
        while (TryTakeNext(out (Mesh Mesh, TaskCompletionSource<List<DetailLevel>> Result) next))
        {
            try
            {
                next.Result.SetResult(thinner.Thin(next.Mesh));
            }
            catch (Exception exception)
            {
                // This mesh is drawn in full then.
                next.Result.SetException(exception);
            }
        }
    }

    private static bool TryTakeNext(out (Mesh Mesh, TaskCompletionSource<List<DetailLevel>> Result) next)
    {
        lock (Waiting)
        {
            if (Waiting.TryDequeue(out next))
            {
                thinned++;
                return true;
            }

            workers--;
            Monitor.PulseAll(Waiting);
            return false;
        }
    }
}
