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

    /// <summary>Reads all effects in the background, so that the first touch already sounds.</summary>
    internal void ReadAhead(float longest)
    {
        List<AudioClip> clips = groups.Values.SelectMany(group => group.clips).Distinct().Select(Clip).ToList();
        var reading = new Thread(() =>
        {
            foreach (AudioClip clip in clips)
            {
                if (clip.Seconds <= longest)
                {
                    clip.Load();
                }
            }
        })
        {
            // Whatever else starts now is more urgent; a clip that is played before its turn reads itself.
            Priority = ThreadPriority.BelowNormal,
            IsBackground = true,
            Name = "Sounds",
        };
        reading.Start();
    }

    /// <summary>Gives the memory of long clips back.</summary>
    internal void Release(float longest)
    {
        foreach (AudioClip clip in opened.Values)
        {
            clip.ReleaseIfLongerThan(longest);
        }
    }

    private void FindTakes()
    {
        ILookup<string, string> takes = Directory.EnumerateFiles(folder, "*.ogg", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file)[..^4].Replace('\\', '/'))
            .Order(StringComparer.Ordinal)
            .ToLookup(name => name.TrimEnd(['0', '1', '2', '3', '4', '5', '6', '7', '8', '9']) + '*');
        foreach (SoundGroupData group in groups.Values)
        {
            group.clips = [.. group.clips.SelectMany(name => name.EndsWith('*') ? takes[name] : [name])];
        }
    }
}
