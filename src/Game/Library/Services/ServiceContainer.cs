using R3;

namespace Quillory.Core;

/// <summary>
/// Services that exist outside any scene, by the type under which they were added. The app loader fills it at start-up.
/// Scene components get their services injected instead.
/// </summary>
public static class ServiceContainer
{
    private static Registry Services => Stage.Current.Get<Registry>();

    /// <summary>A later service of the same type replaces the earlier one.</summary>
    public static void AddService<T>(T provider) where T : class => Services.Providers[typeof(T)] = provider;

    /// <summary>As <see cref="AddService"/>, but gone as soon as any scene ends.</summary>
    public static void AddServiceForActiveSceneDuration<T>(T provider) where T : class
    {
        AddService(provider);
        Services.UntilSceneEnds.Add(typeof(T));
    }

    public static T? GetService<T>() where T : class
    {
        if (Services.Providers.TryGetValue(typeof(T), out object? provider))
        {
            return (T)provider;
        }

        Log.Warning($"No service exists for type {typeof(T)}");
        return null;
    }

    public static void RemoveService<T>() => RemoveService(typeof(T));

    public static void RemoveService(Type type) => Services.Remove(type);

    private sealed class Registry : StageSystem
    {
        public Dictionary<Type, object> Providers { get; } = [];

        public List<Type> UntilSceneEnds { get; } = [];

        public void Remove(Type type)
        {
            if (!Providers.Remove(type))
            {
                Log.Warning($"No service of type {type} to remove");
            }
        }

        protected override void OnOpen() => Stage.Scenes.Unloaded.Subscribe(_ =>
        {
            UntilSceneEnds.ForEach(Remove);
            UntilSceneEnds.Clear();
        });
    }
}
