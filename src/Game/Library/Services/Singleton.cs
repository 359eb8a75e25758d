namespace Quillory.Core;

/// <summary>
/// A component of which the app has one, made on first use and kept across scenes:
/// <c>class Thing : Singleton&lt;Thing&gt;</c>, then <c>Thing.Instance</c>.
/// </summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    public event Action? Initialized;

    /// <summary>One that was placed in a scene by hand is not found: this makes its own.</summary>
    public static T Instance
    {
        get
        {
            Dictionary<Type, Component> instances = Stage.Current.Get<SingletonInstances>().ByType;
            if (instances.TryGetValue(typeof(T), out Component? living) && living.Exists())
            {
                return (T)living;
            }

            // It wakes before it is known here, so its own set-up must not ask for the instance.
            T made = Stage.Current.Scenes.Persistent.Create($"(Singleton) {typeof(T).Name}").Add<T>();
            instances[typeof(T)] = made;
            return made;
        }
    }

    public bool IsInitialized { get; private set; }

    /// <summary>Happens by itself on waking; once.</summary>
    public void Initialize()
    {
        if (IsInitialized)
        {
            return;
        }

        OnInitialize();
        IsInitialized = true;
        Initialized?.Invoke();
    }

    protected virtual void OnInitialize() { }

    protected override void OnWake() => Initialize();

    protected override void OnDestroy()
    {
        // A newer one may have taken its place already.
        Dictionary<Type, Component> instances = Stage.Get<SingletonInstances>().ByType;
        if (instances.GetValueOrDefault(typeof(T)) == this)
        {
            instances.Remove(typeof(T));
        }
    }
}

internal sealed class SingletonInstances : StageSystem
{
    public Dictionary<Type, Component> ByType { get; } = [];
}
