using System.Text.Json;

namespace Engine;

/// <summary>
/// Small things that outlive the app, by exact key. They lie in memory until <see cref="KeepIn"/> names a file;
/// from then on every change is on disk by the end of its frame. Two windows may share the file: each writes only what it changed.
/// </summary>
public sealed class Preferences : StageSystem
{
    private readonly SortedDictionary<string, JsonElement> values = new(StringComparer.Ordinal);
    private readonly HashSet<string> changed = new(StringComparer.Ordinal);
    private string? file;
    private bool mustSave;
    private bool hasWarned;

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key, int otherwise = 0) =>
        values.TryGetValue(key, out JsonElement value) && value.ValueKind == JsonValueKind.Number
            && value.TryGetInt32(out int number) ? number : otherwise;

    public string GetText(string key, string otherwise = "") =>
        values.TryGetValue(key, out JsonElement value) && value.ValueKind == JsonValueKind.String ? value.GetString()! : otherwise;

    public void SetInt(string key, int value) => Set(key, JsonSerializer.SerializeToElement(value, PreferencesJson.Default.Int32));

    public void SetText(string key, string value) => Set(key, JsonSerializer.SerializeToElement(value, PreferencesJson.Default.String));

    public void Delete(string key)
    {
        if (values.Remove(key))
        {
            Remember(key);
        }
    }

    /// <summary>Reads the file and keeps all changes in it. A broken file gives way to the last good one.</summary>
    public void KeepIn(string path)
    {
        file = path;
        SafeFile.ClearLeftovers(path);
        values.Clear();
        string? damage = null;
        foreach (string candidate in (string[])[path, path + ".old"])
        {
            if (TryRead(candidate, ref damage) is { } found)
            {
                foreach ((string key, JsonElement value) in found)
                {
                    values[key] = value;
                }

                Report(damage, "The ones from before the last change are back");
                return;
            }

            SetAside(candidate);
        }

        Report(damage, "No older copy could be read, so all begin anew");
    }

    /// <summary>Writes changes now. Happens by itself at the end of each frame and at the end of the app.</summary>
    public void Save()
    {
        if (!mustSave || file == null)
        {
            return;
        }

        mustSave = false;
        try
        {
            TakeOverFromOthers(file);
            KeepLastGoodOne(file);
            SafeFile.WriteText(file, JsonSerializer.Serialize(values, PreferencesJson.Default.SortedDictionaryStringJsonElement));
            changed.Clear();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            WarnOnce($"The preferences can't be written: {exception.Message}");
        }
    }

    protected override void OnOpen() => Stage.On(FramePhase.EndOfFrame, Save);

    protected override void OnClose()
    {
        // What could not be written before gets a last chance.
        mustSave |= hasWarned;
        Save();
    }

    /// <summary>A second window may be doing the same at this moment. Then that copy will do.</summary>
    private static void KeepLastGoodOne(string good)
    {
        try
        {
            if (File.Exists(good))
            {
                SafeFile.Copy(good, good + ".old");
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
        }
    }

    /// <summary>
    /// Otherwise the next change would copy the broken file over the last good one. A folder of that name would be in the way of all
    /// changes.
    /// </summary>
    private static void SetAside(string broken)
    {
        if (File.Exists(broken))
        {
            Guard.Run(() => File.Move(broken, broken + ".broken", overwrite: true));
        }
        else if (Directory.Exists(broken))
        {
            Guard.Run(() => Directory.Move(broken, $"{broken}.{DateTime.UtcNow.Ticks}.broken"));
        }
    }

    /// <summary>A full disk stays full, and preferences change often.</summary>
    private void WarnOnce(string text)
    {
        if (!hasWarned)
        {
            hasWarned = true;
            Log.Warning(text);
        }
    }

    private static void Report(string? damage, string rescue)
    {
        if (damage != null)
        {
            Log.Warning($"{damage} {rescue}; the damaged file's name now ends in \".broken\".");
        }
    }

    /// <param name="damage">What was wrong with the first file that could not be read.</param>
    private static SortedDictionary<string, JsonElement>? TryRead(string path, ref string? damage)
    {
        if (!File.Exists(path))
        {
            return null;
        }

        try
        {
            SortedDictionary<string, JsonElement> found =
                JsonSerializer.Deserialize(Read(path), PreferencesJson.Default.SortedDictionaryStringJsonElement) ?? throw new JsonException();

            // A text with half a letter can be read, but never written again.
            JsonSerializer.Serialize(found, PreferencesJson.Default.SortedDictionaryStringJsonElement);
            return found;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or ArgumentException)
        {
            damage ??= $"The settings in {Path.GetFileName(path)} are damaged, perhaps because the computer went off while they were written.";
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            damage ??= $"The settings in {Path.GetFileName(path)} can't be read: {exception.Message}";
        }

        return null;
    }

    /// <summary>A pipe looks like an empty file, but reading it would never end.</summary>
    private static string Read(string path) => new FileInfo(path).Length > 0 ? File.ReadAllText(path) : "";

    /// <summary>What another window has written since, unless this one changed it too.</summary>
    private void TakeOverFromOthers(string shared)
    {
        string? damage = null;
        if (TryRead(shared, ref damage) is not { } latest)
        {
            return;
        }

        foreach (string key in values.Keys.Where(key => !changed.Contains(key) && !latest.ContainsKey(key)).ToArray())
        {
            values.Remove(key);
        }

        foreach ((string key, JsonElement value) in latest.Where(entry => !changed.Contains(entry.Key)))
        {
            values[key] = value;
        }
    }

    private void Set(string key, JsonElement value)
    {
        values[key] = value;
        Remember(key);
    }

    private void Remember(string key)
    {
        changed.Add(key);
        mustSave = true;
    }
}
