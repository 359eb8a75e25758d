using System.Numerics;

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

    /// <summary>All that is in it goes now: there is no need to save anybody.</summary>
    public bool IsEnding { get; private set; }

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

    public SceneObject Create(string name, Vector3 place)
    {
        SceneObject made = Create(name);
        made.Transform.Position = place;
        return made;
    }

    /// <summary>Takes in a sleeping tree, or one from another scene.</summary>
    public void Add(SceneObject root)
    {
        if (root.IsGone)
        {
            return;
        }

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
        foreach (IInstaller installer in FindAll<IInstaller>(includeInactive: true))
        {
            Guard.Run(() => installer.Install(Container), installer);
        }

        List<Component> components = InjectAll();
        IsRunning = true;
        Awakening.WakeAndEnable(components);
    }

    /// <summary>Services may make objects of their own when they are first asked for: these belong to the scene like all others.</summary>
    private List<Component> InjectAll()
    {
        List<Component> components;
        bool hasNew;
        do
        {
            components = FindAll<Component>(includeInactive: true);
            hasNew = false;
            foreach (Component component in components)
            {
                hasNew |= component.InjectOnce(Container);
            }
        }
        while (hasNew);

        return components;
    }

    /// <summary>
    /// Ends all objects. Some are put here anew whenever they go: what comes meanwhile ends after all that was there,
    /// with whoever sends it, and from then on nothing wakes any more.
    /// </summary>
    internal void End()
    {
        const int mostRounds = 10;
        IsEnding = true;
        for (int round = 0; round < mostRounds && RootTransforms.Count > 0; round++)
        {
            for (int i = RootTransforms.Count - 1; i >= 0; i--)
            {
                // Whoever ends may take others along.
                if (i < RootTransforms.Count)
                {
                    RootTransforms[i].SceneObject.DestroyNow();
                }
            }

            IsRunning = false;
        }

        IsRunning = false;
        RootTransforms.Clear();
    }
}
