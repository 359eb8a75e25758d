namespace Engine;

/// <summary>
/// A part of a scene object. Override the hooks you need; only those cost anything.
/// Authored settings are public fields: content sets them before the component wakes.
/// </summary>
public abstract partial class Component : IDestroyable
{
    internal int PlaceInPhysicsSteps;
    internal int PlaceInUpdates;
    internal int PlaceInLateUpdates;

    private List<IDisposable>? owned;
    private int ownedBeforeCleaning = 16;
    private Life life;
    private bool isEnabled = true;
    private bool isOn;
    private bool isWaitingForStart;
    private bool isInjected;
    private bool wasToldToEnd;
    private bool hasEnded;

    protected Component() => Kind = ComponentKind.Of(GetType());

    private enum Life
    {
        Asleep,
        Awake,
        Started,
    }

    public SceneObject SceneObject { get; private set; } = null!;

    public Transform Transform { get; private set; } = null!;

    public Stage Stage => SceneObject.Stage;

    public bool IsDestroyed { get; private set; }

    public bool IsAwake => life != Life.Asleep;

    /// <summary>The component's own switch. Switching it off stops its updates, not its routines.</summary>
    public bool Enabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled != value)
            {
                isEnabled = value;
                RefreshOn();
            }
        }
    }

    /// <summary>Awake, switched on, and on an object that is active.</summary>
    public bool IsOn => isOn;

    internal ComponentKind Kind { get; }

    internal bool IsReadyForUpdates => isOn && life == Life.Started && !IsDestroyed;

    /// <summary>Ends with this component.</summary>
    public void Own(IDisposable subscription)
    {
        if (hasEnded)
        {
            subscription.Dispose();
            return;
        }

        owned ??= [];
        if (owned.Count >= ownedBeforeCleaning)
        {
            owned.RemoveAll(Subscriptions.IsOver);
            ownedBeforeCleaning = Math.Max(ownedBeforeCleaning, owned.Count * 2);
        }

        owned.Add(subscription);
    }

    /// <summary>Ends this component alone when the frame is over.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        wasToldToEnd = true;
        MarkDestroyed();
        if (SceneObject.Scene is { } scene)
        {
            scene.Stage.Destruction.Add(this);
        }
        else
        {
            ((IDestroyable)this).FinishDestruction();
        }
    }

    void IDestroyable.FinishDestruction()
    {
        End();
        SceneObject.Forget(this);
    }

    public T? Get<T>() where T : class => SceneObject.Get<T>();

    public T? GetInParents<T>() where T : class => SceneObject.GetInParents<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => SceneObject.GetInChildren<T>(includeInactive);

    public override string ToString() => $"{SceneObject?.Path} ({GetType().Name})";

    /// <summary>Runs once, when the object is first active, before anything else. Services have been injected.</summary>
    protected internal virtual void OnWake() { }

    protected internal virtual void OnEnable() { }

    /// <summary>Runs once before the first update, when all others of the scene are awake.</summary>
    protected internal virtual void OnStart() { }

    /// <summary>Runs every frame.</summary>
    protected internal virtual void OnUpdate() { }

    /// <summary>Runs every frame after tweens and animators.</summary>
    protected internal virtual void OnLateUpdate() { }

    /// <summary>Runs before every physics step.</summary>
    protected internal virtual void OnPhysicsStep() { }

    protected internal virtual void OnDisable() { }

    /// <summary>Runs when the component ends, if it ever woke.</summary>
    protected internal virtual void OnDestroy() { }

    internal void Attach(SceneObject host) => (SceneObject, Transform) = (host, host.Transform);

    internal void MarkDestroyed() => IsDestroyed = true;

    /// <summary>Its object was saved from an end that was not its own.</summary>
    internal void GoOnLiving() => IsDestroyed = wasToldToEnd;

    /// <returns>Whether it had not been injected before.</returns>
    internal bool InjectOnce(Container container)
    {
        if (isInjected)
        {
            return false;
        }

        isInjected = true;
        container.Inject(this);
        RequiredFields.Check(this);
        return true;
    }

    internal void RunWake()
    {
        if (life != Life.Asleep)
        {
            return;
        }

        life = Life.Awake;
        Guard.Run(this, static it => it.OnWake());
    }

    /// <summary>Brings the enable state in line with the object's and the component's own switch.</summary>
    internal void RefreshOn()
    {
        bool shouldBeOn = life != Life.Asleep && isEnabled && SceneObject.ActiveInHierarchy && !SceneObject.IsGone;
        if (shouldBeOn == isOn || (shouldBeOn && IsDestroyed))
        {
            return;
        }

        isOn = shouldBeOn;
        if (!isOn)
        {
            Stage.Updates.Remove(this);
            Guard.Run(this, static it => it.OnDisable());
            return;
        }

        Stage.Updates.Add(this);
        if (life == Life.Awake && !isWaitingForStart)
        {
            isWaitingForStart = true;
            Stage.Starts.Add(this);
        }

        Guard.Run(this, static it => it.OnEnable());
    }

    internal void RunStart()
    {
        isWaitingForStart = false;
        if (!isOn || IsDestroyed || life != Life.Awake)
        {
            return;
        }

        life = Life.Started;
        Guard.Run(this, static it => it.OnStart());
    }

    internal void SwitchOffForGood()
    {
        if (isOn)
        {
            isOn = false;
            Stage.Updates.Remove(this);
            Guard.Run(this, static it => it.OnDisable());
        }
    }

    internal void End()
    {
        if (hasEnded)
        {
            return;
        }

        IsDestroyed = true;
        hasEnded = true;
        SwitchOffForGood();
        if (life != Life.Asleep)
        {
            Guard.Run(this, static it => it.OnDestroy());
        }

        StopAllRoutines();
        CancelAllCalls();

        if (owned == null)
        {
            return;
        }

        List<IDisposable> ending = owned;
        owned = null;
        foreach (IDisposable subscription in ending)
        {
            Guard.Dispose(subscription, this);
        }
    }
}
