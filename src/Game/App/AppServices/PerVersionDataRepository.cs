using System.Text.Json;
using System.Text.Json.Serialization;
using R3;

namespace Bravonauts.App;

public interface IPerVersionDataReposityory
{
    void SetFlag(string flag);

    bool IsFlagSet(string flag);
}

/// <summary>Marks that the next version of the app forgets, so that its novelties are shown as new again.</summary>
public sealed class PerVersionDataRepository : Component, IInstaller, IPerVersionDataReposityory
{
    private const string KeyPrefix = "PerVersionDataRepository_data";

    /// <summary>Keeps several stores apart.</summary>
    public string thisInstanceName = "";

    private HashSet<string> flags = [];

    private string Key => KeyPrefix + thisInstanceName;

    public void Install(Container container) => container.Bind<IPerVersionDataReposityory>(this);

    public void SetFlag(string flag) => flags.Add(flag);

    public bool IsFlagSet(string flag) => flags.Contains(flag);

    protected override void OnWake()
    {
        Load();
        Own(Stage.Get<Device>().Quitting.Subscribe(_ => Save()));
    }

    protected override void OnDestroy() => Save();

    private void Load()
    {
        Preferences preferences = Stage.Get<Preferences>();
        string text = preferences.GetText(Key);
        if (text.Length == 0)
        {
            return;
        }

        try
        {
            if (JsonSerializer.Deserialize(text, FlagsJson.Default.Stored) is { flags: not null } stored
                && stored.lastVersion == Stage.Get<Device>().AppVersion)
            {
                flags = [.. stored.flags];
                return;
            }
        }
        catch (JsonException)
        {
            Log.Warning($"The flags in {Key} can't be read and are forgotten.");
        }

        preferences.Delete(Key);
    }

    private void Save()
    {
        Preferences preferences = Stage.Get<Preferences>();
        preferences.SetText(Key, JsonSerializer.Serialize(new Stored(Stage.Get<Device>().AppVersion, [.. flags]), FlagsJson.Default.Stored));
        preferences.Save();
    }

    internal sealed record Stored(string lastVersion, string[] flags);
}

/// <summary>How the flags are read and written. The code is made at build time: finding it out takes memory for good.</summary>
[JsonSerializable(typeof(PerVersionDataRepository.Stored))]
internal sealed partial class FlagsJson : JsonSerializerContext;
