using System.Globalization;
using System.Text.Json;

namespace Bravonauts.Library;

/// <summary>
/// Stands in for a server: the values lie in a JSON file in the data folder, an object such as
/// <c>{ "set_lets_go_button_color_string": "#FFC61A" }</c>. Without the file there are none.
/// </summary>
public sealed class RemoteValues(string file) : IRemoteConfig
{
    public event Action<IRemoteConfig> RemoteConfigUpdatedEvent
    {
        add => Published.Add(value);
        remove => Published.Remove(value);
    }

    /// <summary>The file holds one set only.</summary>
    public string Environment { get; set; } = "production";

    private PublishedValues Published => field ??= new PublishedValues(this);

    public void SetDefaults(IReadOnlyDictionary<string, object> newDefaults) => Published.Defaults = newDefaults;

    /// <summary>Reads the file. A broken one changes nothing; the answer says what is wrong with it.</summary>
    public string? Fetch()
    {
        string? failure = null;
        Dictionary<string, object> values = Published.Values;
        try
        {
            values = File.Exists(file) ? Read(File.ReadAllText(file)) : [];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException)
        {
            failure = exception.Message;
        }

        Published.Publish(values);
        return failure;
    }

    /// <summary>Text, whole numbers as <c>long</c>, other numbers as <c>double</c>, or <c>bool</c>.</summary>
    public bool TryGetValue<T>(string key, out T? value) => Published.TryGet(key, out value);

    /// <summary>The value as text, whatever it was written as; empty for none.</summary>
    public string GetText(string key) => Convert.ToString(Published.Find(key), CultureInfo.InvariantCulture) ?? "";

    private static Dictionary<string, object> Read(string text)
    {
        using var document = JsonDocument.Parse(text,
            new JsonDocumentOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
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
}
