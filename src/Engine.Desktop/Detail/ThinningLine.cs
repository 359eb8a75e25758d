namespace Engine.Desktop;

/// <summary>Thins meshes aside, one after the other: a new place has a hundred of them, and each worker keeps its room from mesh to mesh.</summary>
internal static class ThinningLine
{
    /// <summary>More would be done sooner, but each takes some megabytes.</summary>
    private const int MostWorkers = 2;

    private static readonly Queue<(Mesh Mesh, TaskCompletionSource<List<DetailLevel>> Result)> Waiting = [];
    private static int workers;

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
            bool isMore = Waiting.TryDequeue(out next);
            workers -= isMore ? 0 : 1;
            return isMore;
        }
    }
}
