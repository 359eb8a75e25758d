using R3;

namespace Engine;

/// <summary>
/// Names a template that is loaded when it is needed. Each use holds it until it is released;
/// without a use the memory is free again.
/// </summary>
[Authored]
public sealed class TemplateReference
{
    public string path = "";

    public TemplateReference()
    {
    }

    public TemplateReference(string path) => this.path = path;

    public bool IsSet => path.Length > 0;
}

/// <summary>One use of a template: it is there at once, or some frames later.</summary>
public sealed class TemplateLoad : IDisposable
{
    private readonly Subject<TemplateLoad> ended = new();

    internal TemplateLoad(string path) => Path = path;

    public string Path { get; }

    public SceneObject? Template { get; private set; }

    public bool IsDone { get; private set; }

    public string? Error { get; private set; }

    public bool IsReleased { get; private set; }

    /// <summary>Emits once when the load has ended, well or not; at once if it has already.</summary>
    public Observable<TemplateLoad> Ended => IsDone ? Observable.Return(this) : ended;

    /// <summary>Gives the template back. A load under way then comes to nothing.</summary>
    public void Dispose() => IsReleased = true;

    internal void Finish(SceneObject? template)
    {
        Template = template;
        Error = template == null ? $"There is no template '{Path}'." : null;
        IsDone = true;
        ended.OnNext(this);
        ended.OnCompleted();
    }
}

/// <summary>Loads templates by reference: one a frame, so that a crowd of them does not stop the picture.</summary>
public sealed class Templates : StageSystem
{
    private readonly Queue<TemplateLoad> waiting = new();
    private readonly HashSet<string> loaded = [];

    public TemplateLoad Load(TemplateReference reference)
    {
        var load = new TemplateLoad(reference.path);
        if (loaded.Contains(reference.path))
        {
            load.Finish(Find(reference.path));
        }
        else
        {
            waiting.Enqueue(load);
        }

        return load;
    }

    protected override void OnOpen() => Stage.On(FramePhase.Device, LoadNext);

    private void LoadNext()
    {
        while (waiting.TryDequeue(out TemplateLoad? next))
        {
            if (next.IsReleased)
            {
                continue;
            }

            SceneObject? template = Find(next.Path);
            if (template != null)
            {
                loaded.Add(next.Path);
            }

            next.Finish(template);
            return;
        }
    }

    private SceneObject? Find(string path) => Stage.Get<Resources>().Get<SceneObject>(path);
}
