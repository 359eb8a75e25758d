using R3;

namespace Bravonauts.App;

public enum KeyValueStorageID
{
    Playthru,
}

public interface IKeyValueStorage
{
    bool Write<T>(string key, T data);

    /// <summary>False, and the type's default, for what was never written. A value is read as the type it was written with.</summary>
    bool Read<T>(string key, out T? data);
}

/// <summary>Small facts that the scenes of one play-through leave each other. The main menu ends it.</summary>
public sealed class PlaythruPersistentKeyValueStorage : Component, IInstaller, IKeyValueStorage
{
    public string clearSceneName = "MainMenu";

    private readonly Dictionary<string, object?> data = new(StringComparer.Ordinal);

    public void Install(Container container) => container.Bind<IKeyValueStorage>(this, KeyValueStorageID.Playthru);

    public bool Write<T>(string key, T value)
    {
        data[key] = value;
        return true;
    }

    public bool Read<T>(string key, out T? value)
    {
        bool isThere = data.TryGetValue(key, out object? stored);
        value = isThere ? (T?)stored : default;
        return isThere;
    }

    protected override void OnStart()
    {
        Own(Stage.Scenes.Loaded.Subscribe(scene => ClearFor(scene.Name, "load")));
        Own(Stage.Scenes.Unloaded.Subscribe(name => ClearFor(name, "unload")));
    }

    private void ClearFor(string sceneName, string notice)
    {
        if (sceneName == clearSceneName)
        {
            data.Clear();
            Log.Info($"[PlaythruPersistentKeyValueStorage] Clearing data on scene {notice} {sceneName}");
        }
    }
}
