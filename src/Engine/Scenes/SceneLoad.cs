using System.Diagnostics;

namespace Engine;

/// <summary>A scene change under way.</summary>
public sealed class SceneLoad : IWait
{
    /// <summary>What a load may take of a frame, so that the loading picture stays smooth.</summary>
    private static readonly TimeSpan ShareOfFrame = TimeSpan.FromMilliseconds(8);

    private readonly Scene? scene;
    private readonly Action<string>? tellBuilt;
    private readonly Action<Scene>? finish;
    private readonly SceneDefinition? definition;
    private IEnumerator<float>? steps;
    private bool isBuilt;

    internal SceneLoad(SceneDefinition definition, Scene scene, Action<string> tellBuilt, Action<Scene> finish)
    {
        this.scene = scene;
        this.tellBuilt = tellBuilt;
        this.finish = finish;
        this.definition = definition;
    }

    private SceneLoad(Exception error)
    {
        Fail(error);
        Log.Error(error.Message);
    }

    public float Progress { get; private set; }

    internal string? SceneName => definition?.Name;

    /// <summary>Whether the built scene may take the place of the active one. Until then it waits.</summary>
    public bool MayActivate { get; set; } = true;

    /// <summary>The scene is built and waits only for <see cref="MayActivate"/>.</summary>
    public bool IsReady => isBuilt || IsDone;

    /// <summary>It has ended, well or not.</summary>
    public bool IsDone { get; private set; }

    bool IWait.IsOver => IsDone;

    public string? Error { get; private set; }

    /// <summary>The <see cref="Exception.HResult"/> of what went wrong; −1 for none.</summary>
    public int ErrorCode { get; private set; } = -1;

    internal static SceneLoad Failed(Exception error) => new(error);

    internal void GiveUp()
    {
        if (!IsDone)
        {
            IsDone = true;
            steps?.Dispose();
        }
    }

    /// <summary>Builds the whole scene inside this call: for who is not seen yet, so that no picture stops later on.</summary>
    public void BuildNow()
    {
        while (!IsReady)
        {
            BuildOneStep();
        }
    }

    internal void Advance(bool inOneGo)
    {
        long start = Stopwatch.GetTimestamp();
        while (!IsReady && (inOneGo || Stopwatch.GetElapsedTime(start) < ShareOfFrame))
        {
            BuildOneStep();
        }

        if (!IsDone && isBuilt && MayActivate)
        {
            IsDone = true;
            finish!(scene!);
        }
    }

    private void BuildOneStep()
    {
        try
        {
            steps ??= definition!.Build(scene!).GetEnumerator();
            if (steps.MoveNext())
            {
                Progress = steps.Current;
                return;
            }

            Progress = 1;
            isBuilt = true;
            tellBuilt!(scene!.Name);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, scene!.Name);
            Fail(exception);
        }
    }

    private void Fail(Exception exception)
    {
        Error = exception.Message;
        ErrorCode = exception.HResult;
        IsDone = true;
    }
}
