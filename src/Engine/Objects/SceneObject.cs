using System.Numerics;
using R3;

namespace Engine;

/// <summary>
/// A thing with a place, a name and components. A new one sleeps until it is put into a running scene;
/// one that stays asleep is a template, to be copied with
/// <see cref="Spawning.Spawn(SceneObject, Vector3, Quaternion, Transform?, Action{SceneObject}?)"/>.
/// </summary>
public sealed class SceneObject : IDestroyable
{
    private readonly List<Component> components = [];
    private Subject<Unit>? destroyed;
    private bool activeSelf = true;
    private bool wasToldToEnd;

    /// <param name="at">Its place, as its parent sees it.</param>
    public SceneObject(string name, Transform? parent = null, Vector3 at = default)
    {
        Name = name;
        Transform = new Transform();
        Transform.Attach(this);
        components.Add(Transform);
        if (parent != null)
        {
            Transform.SetParent(parent, keepWorldPose: false);
        }

        if (at != default)
        {
            Transform.LocalPosition = at;
        }
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>See <see cref="Layers"/>.</summary>
    public int Layer
    {
        get;
        set
        {
            if (field == value)
            {
                return;
            }

            field = value;
            foreach (Component component in components)
            {
                (component as Collider)?.MarkChanged();
            }
        }
    }

    public Transform Transform { get; }

    /// <summary>The scene it stands in, or none for a template.</summary>
    public Scene? Scene { get; private set; }

    public Stage Stage => Scene?.Stage ?? Stage.Current;

    public bool IsTemplate => Scene == null;

    public bool IsDestroyed { get; private set; }

    /// <summary>The object's own switch; see <see cref="ActiveInHierarchy"/>.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>Switched on, and all its parents too.</summary>
    public bool ActiveInHierarchy { get; private set; } = true;

    public IReadOnlyList<Component> Components => components;

    /// <summary>The names from the root down, for messages.</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.SceneObject.Path}/{Name}" : Name;

    /// <summary>Emits once when the object ends, also with its scene, and also if it never woke.</summary>
    public Observable<Unit> WhenDestroyed => IsGone ? Observable.Return(Unit.Default) : destroyed ??= new Subject<Unit>();

    /// <summary>The end of the frame in which it was destroyed has passed.</summary>
    internal bool IsGone { get; private set; }

    public void SetActive(bool active)
    {
        if (activeSelf == active)
        {
            return;
        }

        activeSelf = active;
        RefreshActive();
    }

    /// <summary>Adds a component. On an object that is awake it is injected, awake and enabled when the call returns.</summary>
    public T Add<T>(Action<T>? author = null) where T : Component, new()
    {
        var component = new T();
        Add(component, author == null ? null : added => author((T)added));
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)OwnTypes.Make(type);
        Add(component, null);
        return component;
    }

    /// <summary>The first component of this class or interface.</summary>
    public T? Get<T>() where T : class
    {
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is T found && !components[i].IsDestroyed)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>All of this class or interface on this object, in component order.</summary>
    public List<T> GetAll<T>() where T : class
    {
        List<T> found = [];
        Collect(found);
        return found;
    }

    internal void Collect<T>(List<T> found) where T : class
    {
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is T match && !components[i].IsDestroyed)
            {
                found.Add(match);
            }
        }
    }

    /// <summary>Ends the object and all below it when the frame is over. It counts as gone at once.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        wasToldToEnd = true;
        MarkDestroyed();
        if (Scene is { } scene)
        {
            scene.Stage.Destruction.Add(this);
        }
        else
        {
            ((IDestroyable)this).FinishDestruction();
        }
    }

    public void DestroyAfter(float seconds) => Stage.Destruction.AddLater(this, seconds);

    /// <summary>Ends the object inside this call. Only for what nobody may see again, not even this frame.</summary>
    public void DestroyNow()
    {
        wasToldToEnd = true;
        ((IDestroyable)this).FinishDestruction();
    }

    void IDestroyable.FinishDestruction()
    {
        if (IsGone)
        {
            return;
        }

        // Again: something may have been hung on it since it was told to end.
        MarkDestroyed();
        SwitchOffTree();
        EndTree();
        Transform.Detach();
    }

    public override string ToString() => Path;

    /// <summary>Puts a sleeping tree into a scene. In a running scene everything active in it wakes inside this call.</summary>
    internal void Enter(Scene scene)
    {
        bool wasActive = ActiveInHierarchy;
        SetScene(scene);
        RefreshActiveFlags();
        if (!scene.IsRunning)
        {
            SceneBuilder.Rest();
            return;
        }

        Awakening.WakeNewTree(this, scene.Container);
        if (wasActive && !ActiveInHierarchy)
        {
            SwitchOffTree();
        }
    }

    internal void SetScene(Scene scene)
    {
        Scene = scene;
        foreach (Transform child in Transform.Children)
        {
            child.SceneObject.SetScene(scene);
        }
    }

    /// <summary>The parent or a switch has changed: wakes, enables and disables whatever that concerns.</summary>
    internal void RefreshActive()
    {
        bool wasActive = ActiveInHierarchy;
        RefreshActiveFlags();
        if (Scene is not { IsRunning: true })
        {
            return;
        }

        if (!ActiveInHierarchy)
        {
            // Even if it was hidden before: it may have left a parent that was just being switched off, before its own turn came.
            SwitchOffTree();
        }
        else if (!wasActive)
        {
            Awakening.WakeNewTree(this, Scene.Container);
        }
    }

    /// <summary>For a child that leaves a destroyed parent in time. One that was destroyed itself still ends: then the answer is false.</summary>
    internal bool GoOnLiving()
    {
        if (wasToldToEnd)
        {
            return false;
        }

        IsDestroyed = false;
        foreach (Component component in components)
        {
            component.GoOnLiving();
        }

        foreach (Transform child in Transform.Children)
        {
            child.SceneObject.GoOnLiving();
        }

        return true;
    }

    internal Component AddSleeping(Component component)
    {
        component.Attach(this);
        components.Add(component);
        return component;
    }

    internal void Forget(Component component) => components.Remove(component);

    private void Add(Component component, Action<Component>? author)
    {
        AddSleeping(component);
        author?.Invoke(component);
        if (Scene is { IsRunning: true } scene)
        {
            component.InjectOnce(scene.Container);
            if (ActiveInHierarchy)
            {
                component.RunWake();
                component.RefreshOn();
            }
        }
    }

    private void RefreshActiveFlags()
    {
        ActiveInHierarchy = activeSelf && (Transform.Parent?.SceneObject.ActiveInHierarchy ?? true);
        foreach (Transform child in Transform.Children)
        {
            child.SceneObject.RefreshActiveFlags();
        }
    }

    private void SwitchOffTree()
    {
        for (int i = 0; i < components.Count; i++)
        {
            if (IsDestroyed)
            {
                components[i].SwitchOffForGood();
            }
            else
            {
                components[i].RefreshOn();
            }

            components[i].StopAllRoutines();
        }

        ForEachChild(static child => child.SwitchOffTree());
    }

    /// <summary>Reaches every child, though some may leave meanwhile: then it looks again from the start, and may come to one twice.</summary>
    private void ForEachChild(Action<SceneObject> act)
    {
        TransformChildren children = Transform.Children;
        for (int i = 0; i < children.Count;)
        {
            Transform child = children[i];
            act(child.SceneObject);
            i = i < children.Count && children[i] == child ? i + 1 : 0;
        }
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (Component component in components)
        {
            component.MarkDestroyed();
        }

        foreach (Transform child in Transform.Children)
        {
            child.SceneObject.MarkDestroyed();
        }
    }

    private void EndTree()
    {
        if (IsGone)
        {
            return;
        }

        // It may have been hung here a moment ago, and not have been told yet.
        IsDestroyed = IsGone = true;
        ForEachChild(static child => child.EndTree());

        for (int i = 0; i < components.Count; i++)
        {
            components[i].End();
        }

        if (destroyed is { } ending)
        {
            destroyed = null;
            ending.OnNext(Unit.Default);
            ending.OnCompleted();
        }
    }
}
