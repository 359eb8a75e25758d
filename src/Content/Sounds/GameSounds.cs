namespace Bravonauts.Content;

/// <summary>All sounds of the game, as sounds.json names them, and the voices.</summary>
public static class GameSounds
{
    private const float VoiceSpread = 0.025f;

    /// <summary>Of those who sleep, beside those who talk.</summary>
    private const float LoudnessOfSleepers = 0.4f;

    /// <summary>Seconds until the same figure laughs again by itself: otherwise one hears it pant.</summary>
    private const float PauseBetweenLaughs = 10;

    /// <summary>The same for what frightens or hurts somebody again and again while nobody plays.</summary>
    private const float PauseBetweenCries = 25;

    private static readonly string[] Cries = ["_yelp", "_oof", "_woah"];

    /// <summary>What people say to themselves and each other. Cries, bites and all that belongs to a movement are always heard.</summary>
    private static readonly string[] Chatter = ["_hey", "_hmm", "_happy", "_yay", "_laugh", "_giggle", "_taunt", "_threaten", "_angry", "_surprised"];

    /// <summary>With what villains announce themselves and their end.</summary>
    private static readonly string[] Announcements = ["_battle_cry", "_threaten", "_taunt", "_defeat"];

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "Sounds");

    public static string List => Path.Combine(Folder, "sounds.json");

    /// <summary>The lists of all kits, or of all places: each has its sounds beside it.</summary>
    public static IEnumerable<string> ListsOf(string what) => Path.Combine(AppContext.BaseDirectory, what) is var folder && Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, "sounds.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        : [];

    /// <summary>A recording of one kit, for those who change its pitch as it runs.</summary>
    public static AudioClip ClipOf(string kit, string name) => ClipIn(Path.Combine("Kits", kit), name);

    /// <summary>The same of a pack: "Places/AtHome".</summary>
    public static AudioClip ClipIn(string folder, string name) => new(Path.Combine(AppContext.BaseDirectory, folder, "Sounds", name + ".ogg"));

    public static void Add(Stage stage, IEnumerable<string> lists)
    {
        foreach (string list in lists)
        {
            stage.Get<SoundSystem>().Add(SoundBank.Load(list));
        }
    }

    public static SoundBank Register(Stage stage)
    {
        Add(stage, ListsOf("Kits"));
        SoundBank bank = SoundBank.Load(List);
        if (Directory.Exists(Path.Combine(Folder, "voices")))
        {
            AddVoices(bank);
        }

        AddNumbers(stage.Get<Resources>());
        stage.Get<SoundSystem>().Add(bank);
        return bank;
    }

    /// <summary>For those who count aloud: "numbers/English/one" is the clip "VO/English/one".</summary>
    private static void AddNumbers(Resources resources)
    {
        string folder = Path.Combine(Folder, "numbers");
        foreach (string language in Directory.Exists(folder) ? Directory.GetDirectories(folder) : [])
        {
            foreach (string file in Directory.GetFiles(language, "*.ogg"))
            {
                resources.Add($"VO/{Path.GetFileName(language)}/{Path.GetFileNameWithoutExtension(file)}", new AudioClip(file));
            }
        }
    }

    /// <summary>The files "kippo_yay_1" and "kippo_yay_2" are the takes of the group "vo_Zbv_kippo_yay".</summary>
    private static void AddVoices(SoundBank bank)
    {
        foreach (IGrouping<string, string> takes in Directory.EnumerateFiles(Path.Combine(Folder, "voices"), "*.ogg")
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .Order(StringComparer.Ordinal)
            .GroupBy(name => "vo_Zbv_" + name.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9').TrimEnd('_')))
        {
            bool isSleeper = takes.Key.EndsWith("_loop", StringComparison.Ordinal);
            bank.groups.TryAdd(takes.Key, new SoundGroupData
            {
                clips = [.. takes.Select(name => $"voices/{name}")],
                bus = "Voices",
                pitchSpread = VoiceSpread,
                placed = true,
                interrupts = true,
                leads = IsAnyOf(Announcements, takes.Key),
                loop = isSleeper,
                volume = isSleeper ? LoudnessOfSleepers : 1,
                chatter = IsAnyOf(Chatter, takes.Key),
                pauseAtRest = IsAnyOf(Cries, takes.Key) ? PauseBetweenCries : 0,
                pause = takes.Key.EndsWith("_laugh", StringComparison.Ordinal) ? PauseBetweenLaughs : 0,
            });
        }
    }

    private static bool IsAnyOf(string[] lines, string group) => Array.Exists(lines, line => group.EndsWith(line, StringComparison.Ordinal));
}
