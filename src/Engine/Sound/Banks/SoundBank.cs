using System.Text.Json;

namespace Engine;

/// <summary>
/// Sounds as data: which names exist and what they do. Content fills one in code or loads it from a JSON file
/// with the same fields; <see cref="SoundSystem.Add"/> makes it playable.
/// </summary>
public sealed class SoundBank : DataAsset
{
    private readonly Dictionary<string, AudioClip> opened = [];
    private string folder = "";

    /// <summary>How loud each bus is beside the others. A bus that is not listed has 1.</summary>
    public Dictionary<string, float> buses = [];

    /// <summary>
    /// The buses that lie behind the others, and how much of each remains while something is heard in front of them: music that gives
    /// way to voices. With 1 a bus only doesn't count as the front.
    /// </summary>
    public Dictionary<string, float> givesWay = [];

    /// <summary>
    /// How much remains on a bus of what goes on and on, such as machines, wind, and the steps of a crowd. The name "" stands for
    /// all that goes to no bus.
    /// </summary>
    public Dictionary<string, float> wearsOff = [];
    public Dictionary<string, SoundGroupData> groups = [];
    public Dictionary<string, PlaylistData> playlists = [];

    /// <summary>What happens, in this order, when a name is fired.</summary>
    public Dictionary<string, List<SoundAction>> events = [];
    public Dictionary<string, MixerParameterData> parameters = [];

    /// <summary>
    /// Reads a bank whose clips lie beside the file; "pop_*" stands for all takes of a clip, "pop_1", "pop_2" and so on.
    /// A broken file is logged and gives an empty bank.
    /// </summary>
    public static SoundBank Load(string path)
    {
        try
        {
            using FileStream file = File.OpenRead(path);
            SoundBank bank = JsonSerializer.Deserialize(file, SoundBankJson.Default.SoundBank) ?? new SoundBank();
            if (Array.Exists((object?[])[bank.buses, bank.givesWay, bank.wearsOff, bank.groups, bank.playlists, bank.events,
                bank.parameters], static part => part == null))
            {
                throw new JsonException("One of its lists is null.");
            }

            bank.folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
            bank.FindTakes();
            return bank;
        }
        catch (Exception exception) when (exception is JsonException or IOException or NotSupportedException or UnauthorizedAccessException)
        {
            Log.Error($"The sounds of '{path}' are missing: {exception.Message}");
            return new SoundBank();
        }
    }

    /// <summary>Offers a clip that was made in code to the groups, by its name.</summary>
    public void Add(AudioClip clip) => opened[clip.Name] = clip;

    /// <summary>A clip by name: one that was added, or the file of that name beside the bank's own.</summary>
    public AudioClip Clip(string name)
    {
        if (!opened.TryGetValue(name, out AudioClip? clip))
        {
            clip = new AudioClip(Path.Combine(folder, Path.HasExtension(name) ? name : name + ".ogg"));
            opened.Add(name, clip);
        }

        return clip;
    }

    /// <summary>Reads a clip in the background: the first one takes far longer than all others, and no touch should wait for it.</summary>
    internal void WarmUp()
    {
        if (groups.Values.SelectMany(group => group.clips).FirstOrDefault() is { } first)
        {
            Clip(first).Samples.DecodeInBackground();
        }
    }

    /// <summary>Gives the memory of all clips back. What still sounds keeps its own until its end.</summary>
    internal void Release()
    {
        foreach (AudioClip clip in opened.Values)
        {
            clip.Release();
        }
    }

    private void FindTakes()
    {
        ILookup<string, string> takes = Directory.EnumerateFiles(folder, "*.ogg", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file)[..^4].Replace('\\', '/'))
            .Order(StringComparer.Ordinal)
            .ToLookup(name => name.TrimEnd(['0', '1', '2', '3', '4', '5', '6', '7', '8', '9']) + '*');
        foreach ((string name, SoundGroupData group) in groups)
        {
            group.clips = [.. group.clips.SelectMany(clip => clip.EndsWith('*') ? takes[clip] : [clip])];
            if (group.clips.Count == 0)
            {
                Log.Error($"The sound '{name}' has no clip in '{folder}'.");
            }
        }
    }
}
