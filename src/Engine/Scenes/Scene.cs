namespace Engine;

/// <summary>Objects that come and go together, with the services they offer each other.</summary>
public sealed class Scene
{
    internal Scene(Stage stage, string name, int index, Container container)
    {
        Stage = stage;
        Name = name;
        Index = index;
        Container = container;
    }

    public Stage Stage { get; }

    public string Name { get; }

    public int Index { get; }

    public Container Container { get; }

    /// <summary>The objects without a parent, in scene order.</summary>
    public TransformChildren Roots => new(RootTransforms);

    /// <summary>Its objects are awake; what is added now wakes at once.</summary>
    public bool IsRunning { get; private set; }

    internal List<Transform> RootTransforms { get; } = [];

    /// <summary>Makes an empty object in this scene.</summary>
    public SceneObject Create(string name, Transform? parent = null)
    {
        var made = new SceneObject(name);
        if (parent != null)
        {
            made.Transform.SetParent(parent, keepWorldPose: false);
        }
        else
        {
            Add(made);
        }

        return made;
    }

    /// <summary>Takes in a sleeping tree, or one from another scene.</summary>
    public void Add(SceneObject root)
    {
        if (root.Transform.Parent != null)
        {
            throw new InvalidOperationException($"{root} hangs on another object.");
        }

        root.Scene?.RootTransforms.Remove(root.Transform);
        RootTransforms.Add(root.Transform);
        root.Enter(this);
    }

    /// <summary>The first object of exactly this name, inactive ones included.</summary>
    public SceneObject? Find(string name)
    {
        foreach (Transform root in Roots)
        {
            if (root.SceneObject.Find(name) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    public List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        foreach (Transform root in Roots)
        {
            root.SceneObject.CollectBelow(found, includeInactive);
        }

        return found;
    }

    /// <summary>Wakes all that was built so far, phase by phase.</summary>
    internal void Begin()
    {
        List<Component> components = FindAll<Component>(includeInactive: true);
        foreach (Component component in components)
        {
            if (component is IInstaller installer)
            {
                Guard.Run(() => installer.Install(Container), component);
            }
        }

        foreach (Component component in components)
        {
            component.InjectOnce(Container);
        }

        IsRunning = true;
        Awakening.WakeAndEnable(components);
    }

    internal void End()
    {
        while (RootTransforms.Count > 0)
        {
            RootTransforms[^1].SceneObject.DestroyNow();
        }

        IsRunning = false;
    }
}
