namespace Engine;

/// <summary>
/// The running engine: a clock, the phases of a frame, the systems that hang on them, and the open scenes.
/// It draws nothing and needs no window. One stage is current on a thread at a time.
/// </summary>
public sealed class Stage : IDisposable
{
    [ThreadStatic]
    private static Stage? current;

    private readonly PhaseCallbacks[] phases = new PhaseCallbacks[Enum.GetValues<FramePhase>().Length];
    private readonly Dictionary<Type, StageSystem> systems = [];
    private readonly List<StageSystem> systemsInOrder = [];
    private readonly ComponentUpdates updates = new();
    private readonly LogInbox messages;

    public Stage()
    {
        current = this;
        for (int i = 0; i < phases.Length; i++)
        {
            phases[i] = new PhaseCallbacks();
        }

        Container = new Container(null, "app");
        Container.Bind(this);
        messages = Get<LogInbox>();
        Destruction = new DestructionQueue(this);
        Scenes = new SceneSet(this);
        Timekeeper = Get<Timekeeper>();
    }

    public static Stage Current => current ?? throw new InvalidOperationException("No stage is open on this thread.");

    public Clock Clock { get; } = new();

    /// <summary>The app's container: it outlasts scenes, and each scene's container is a child of it.</summary>
    public Container Container { get; }

    public SceneSet Scenes { get; }

    internal Timekeeper Timekeeper { get; }

    internal StartQueue Starts { get; } = new();

    internal DestructionQueue Destruction { get; }

    internal ComponentUpdates Updates => updates;

    /// <summary>All that asks for the current stage in this call means this one.</summary>
    internal void MakeCurrent() => current = this;

    /// <summary>The system of this kind, made on first use.</summary>
    public T Get<T>() where T : StageSystem, new()
    {
        if (systems.TryGetValue(typeof(T), out StageSystem? found))
        {
            return (T)found;
        }

        var system = new T();
        systems.Add(typeof(T), system);
        systemsInOrder.Add(system);
        system.Open(this);
        return system;
    }

    /// <summary>Runs the callback in this phase of every frame from now on; disposing ends it.</summary>
    public IDisposable On(FramePhase phase, Action callback) => phases[(int)phase].Add(callback);

    /// <summary>Plays one frame of 1/60 s.</summary>
    public void Step()
    {
        current = this;
        messages.CallHome();
        using (Timekeeper.Thread.Enter())
        {
            PlayFrame();
        }
    }

    private void PlayFrame()
    {
        Clock.BeginFrame();
        Run(FramePhase.Device);
        Run(FramePhase.Pointer);
        while (Clock.TakePhysicsStep())
        {
            Run(FramePhase.BeforePhysicsStep);
            Starts.Run();
            updates.RunPhysicsSteps();
            Run(FramePhase.PhysicsUpdate);
            Run(FramePhase.PhysicsStreams);
            Run(FramePhase.Simulation);
            Run(FramePhase.Contacts);
        }

        Run(FramePhase.AfterPhysics);
        Starts.Run();
        updates.RunUpdates();
        Run(FramePhase.Update);
        Run(FramePhase.Routines);
        Run(FramePhase.Streams);
        Run(FramePhase.Tweens);
        Run(FramePhase.Navigation);
        Run(FramePhase.Animators);
        updates.RunLateUpdates();
        Run(FramePhase.LateUpdate);
        Run(FramePhase.LateStreams);
        Run(FramePhase.Following);
        Run(FramePhase.Particles);
        Run(FramePhase.Visibility);
        Run(FramePhase.Draw);
        Run(FramePhase.EndOfFrame);
        Run(FramePhase.Destruction);
        Destruction.Run();
        Run(FramePhase.Settled);
    }

    /// <summary>Plays as many frames as fit into this much real time.</summary>
    public void Run(float seconds)
    {
        for (int frames = (int)MathF.Round(seconds * Clock.FramesPerSecond); frames > 0; frames--)
        {
            Step();
        }
    }

    public void Dispose()
    {
        Stage? other = current == this ? null : current;
        current = this;
        Scenes.CloseAll();
        for (int i = systemsInOrder.Count - 1; i >= 0; i--)
        {
            Guard.Run(systemsInOrder[i].Close, this);
        }

        current = other;
    }

    private void Run(FramePhase phase) => phases[(int)phase].Run();
}
