using System.Diagnostics;
using System.Runtime.ExceptionServices;

namespace Engine;

/// <summary>
/// Builds a scene bit by bit, though whoever describes it knows nothing of frames. The builder has a thread of his own, on which he works only
/// while the stage waits for him: so never do two change anything at the same time.
/// </summary>
internal sealed class SceneBuilder(Scene scene, Action<Scene> build)
{
    [ThreadStatic]
    private static SceneBuilder? here;

    [ThreadStatic]
    private static int busy;

    private readonly SemaphoreSlim builderMayWork = new(0);
    private readonly SemaphoreSlim stageMayGoOn = new(0);
    private Thread? builder;
    private ExceptionDispatchInfo? error;
    private long shiftEnds;
    private bool isGivenUp;

    public bool IsDone { get; private set; }

    /// <summary>The share that is done, if anybody tells.</summary>
    public float Progress { get; private set; }

    /// <summary>To be called for each object that a sleeping scene gets. See <see cref="WithoutRest"/>.</summary>
    public static void Rest() => here?.RestIfShiftIsOver();

    public static void Rest(float progress)
    {
        if (here != null)
        {
            here.Progress = progress;
            here.RestIfShiftIsOver();
        }
    }

    /// <summary>
    /// For whoever holds a lock meanwhile, or may be called by somebody who does. If the builder rested there, the stage might come to the same
    /// lock, and both would wait for ever.
    /// </summary>
    public static T WithoutRest<T>(Func<T> work)
    {
        busy++;
        try
        {
            return work();
        }
        finally
        {
            busy--;
        }
    }

    /// <summary>Puts an object into the scene that this code builds, if it builds one.</summary>
    public static bool TryAdd(SceneObject made)
    {
        if (here is not { } builder)
        {
            return false;
        }

        // This may be the start of a type, for which others wait.
        return WithoutRest(() =>
        {
            builder.Add(made);
            return true;
        });
    }

    /// <summary>Builds for so long, and until the next object stands. What goes wrong is thrown here.</summary>
    /// <param name="shift">None to build all that is left.</param>
    public void Work(TimeSpan? shift)
    {
        shiftEnds = shift is { } length ? Stopwatch.GetTimestamp() + (long)(length.TotalSeconds * Stopwatch.Frequency) : long.MaxValue;
        if (builder == null && shift == null)
        {
            Build();
        }
        else
        {
            SendToWork();
            stageMayGoOn.Wait();
        }

        error?.Throw();
    }

    /// <summary>Sends the builder home. What he has made never wakes.</summary>
    public void GiveUp()
    {
        if (builder != null && !IsDone && error == null)
        {
            isGivenUp = true;
            builderMayWork.Release();
            stageMayGoOn.Wait();
        }
    }

    private void Add(SceneObject made) => scene.Add(made);

    private void SendToWork()
    {
        if (builder != null)
        {
            builderMayWork.Release();
            return;
        }

        builder = new Thread(WorkInShifts) { IsBackground = true, Name = $"Builder of {scene.Name}" };
        builder.Start();
    }

    private void WorkInShifts()
    {
        scene.Stage.MakeCurrent();
        using (scene.Stage.Timekeeper.Thread.Enter())
        {
            Build();
        }

        stageMayGoOn.Release();
    }

    private void Build()
    {
        here = this;
        try
        {
            build(scene);
            IsDone = true;
        }
        catch (Exception exception)
        {
            error = ExceptionDispatchInfo.Capture(exception);
        }
        finally
        {
            here = null;
        }
    }

    private void RestIfShiftIsOver()
    {
        if (busy > 0)
        {
            return;
        }

        if (!isGivenUp && Stopwatch.GetTimestamp() >= shiftEnds)
        {
            stageMayGoOn.Release();
            builderMayWork.Wait();
        }

        if (isGivenUp)
        {
            throw new OperationCanceledException($"Nobody wants {scene.Name} any more.");
        }
    }
}
