using System.Globalization;
using System.Text.Json;

namespace Bravonauts.Library;

/// <summary>Settings that can change without a new build of the app.</summary>
public interface IRemoteConfig
{
    /// <summary>Raised whenever values have come; at once for who subscribes when there are some already.</summary>
    event Action<IRemoteConfig> RemoteConfigUpdatedEvent;

    /// <summary>Only a value of exactly this type: text, whole numbers as <c>long</c>, other numbers as <c>double</c>, or <c>bool</c>.</summary>
    bool TryGetValue<T>(string key, out T? value);
}

/// <summary>
/// Stands in for a server: the values lie in a JSON file in the data folder, an object such as
/// <c>{ "set_lets_go_button_color_string": "#FFC61A" }</c>. Without the file there are none.
/// </summary>
public sealed class RemoteValues(string file) : IRemoteConfig
{
    private Dictionary<string, object> values = [];
    private IReadOnlyDictionary<string, object> defaults = new Dictionary<string, object>();
    private Action<IRemoteConfig>? updated;
    private bool isReady;

    public event Action<IRemoteConfig> RemoteConfigUpdatedEvent
    {
        add
        {
            updated += value;
            if (isReady)
            {
                value(this);
            }
        }
        remove => updated -= value;
    }

    public void SetDefaults(IReadOnlyDictionary<string, object> newDefaults) => defaults = newDefaults;

    /// <summary>Reads the file. A broken one changes nothing; the answer says what is wrong with it.</summary>
    public string? Fetch()
    {
        string? failure = null;
        try
        {
            values = File.Exists(file) ? Read(File.ReadAllText(file)) : [];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            failure = exception.Message;
        }

        isReady = true;
        updated?.Invoke(this);
        return failure;
    }

    public bool TryGetValue<T>(string key, out T? value)
    {
        bool isThere = Find(key) is T;
        value = isThere ? (T?)Find(key) : default;
        return isThere;
    }

    /// <summary>The value as text, whatever it was written as; empty for none.</summary>
    public string GetText(string key) => Convert.ToString(Find(key), CultureInfo.InvariantCulture) ?? "";

    private static Dictionary<string, object> Read(string text)
    {
        using var document = JsonDocument.Parse(text, new JsonDocumentOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        if (document.RootElement.ValueKind != JsonValueKind.Object)
        {
            throw new JsonException("It holds no object.");
        }

        Dictionary<string, object> read = [];
        foreach (JsonProperty property in document.RootElement.EnumerateObject())
        {
            read[property.Name] = property.Value.ValueKind switch
            {
                JsonValueKind.True => true,
                JsonValueKind.False => false,
                JsonValueKind.Number => property.Value.TryGetInt64(out long whole) ? whole : property.Value.GetDouble(),
                JsonValueKind.String => property.Value.GetString()!,
                _ => property.Value.GetRawText(),
            };
        }

        return read;
    }

    private object? Find(string key) => values.TryGetValue(key, out object? value) || defaults.TryGetValue(key, out value) ? value : null;
}
