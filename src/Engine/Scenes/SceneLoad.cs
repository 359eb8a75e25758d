namespace Engine;

/// <summary>A scene change under way.</summary>
public sealed class SceneLoad : IWait
{
    private readonly Scene? scene;
    private readonly SceneBuilder? builder;
    private readonly Action<string>? tellBuilt;
    private readonly Action<Scene>? finish;

    internal SceneLoad(Scene scene, SceneBuilder builder, Action<string> tellBuilt, Action<Scene> finish)
    {
        this.scene = scene;
        this.builder = builder;
        this.tellBuilt = tellBuilt;
        this.finish = finish;
    }

    private SceneLoad(Exception error)
    {
        Fail(error);
        Log.Error(error.Message);
    }

    public float Progress => IsReady ? 1 : builder!.Progress;

    /// <summary>Whether the built scene may take the place of the active one. Until then it waits.</summary>
    public bool MayActivate { get; set; } = true;

    /// <summary>The scene is built and waits only for <see cref="MayActivate"/>.</summary>
    public bool IsReady => IsDone || builder!.IsDone;

    /// <summary>It has ended, well or not.</summary>
    public bool IsDone { get; private set; }

    bool IWait.IsOver => IsDone;

    public string? Error { get; private set; }

    /// <summary>The <see cref="Exception.HResult"/> of what went wrong; −1 for none.</summary>
    public int ErrorCode { get; private set; } = -1;

    internal string? SceneName => scene?.Name;

    /// <summary>From the end of the building to its turn.</summary>
    internal Scene? Waiting => !IsDone && IsReady ? scene : null;

    internal static SceneLoad Failed(Exception error) => new(error);

    /// <summary>Builds the whole scene inside this call: for who is not seen yet, so that no picture stops later on.</summary>
    public void BuildNow()
    {
        if (!IsReady)
        {
            Build(null);
        }
    }

    internal void GiveUp()
    {
        if (!IsDone)
        {
            IsDone = true;
            builder!.GiveUp();
        }
    }

    /// <summary>Goes on building for so long, or to the end if no time is given, and changes scenes if that is due.</summary>
    internal void Advance(TimeSpan? shift)
    {
        if (!IsReady)
        {
            Build(shift);
        }

        if (!IsDone && IsReady && MayActivate)
        {
            IsDone = true;
            finish!(scene!);
        }
    }

    private void Build(TimeSpan? shift)
    {
        try
        {
            builder!.Work(shift);
            if (builder.IsDone)
            {
                tellBuilt!(scene!.Name);
            }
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
