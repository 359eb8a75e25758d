using Bravonauts.App;

namespace Bulka;

/// <summary>Says the numbers from one to ten in the language that was chosen when it was made.</summary>
public sealed class NumberReader
{
    private const string audioPath = "VO";
    private const string englishAudioPath = $"{audioPath}/English";

    private static readonly string[] Words = ["one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten"];

    private readonly AudioSource audioSource;

    /// <summary>By number; the first place stays empty.</summary>
    private readonly AudioClip?[] numberVOs = new AudioClip?[Words.Length + 1];

    public NumberReader(AudioSource audioSource)
    {
        this.audioSource = audioSource;
        string language = Stage.Current.Get<Languages>().Current.Value;
        List<AudioClip> clips = FindClips(language);
        for (int number = 1; number < numberVOs.Length; number++)
        {
            string word = Words[number - 1];
            numberVOs[number] = clips.Find(clip => clip.Name.Contains(word, StringComparison.OrdinalIgnoreCase));
            if (numberVOs[number] == null)
            {
                Log.Error($"[NumberReader::InitializeNumbers] No localized audio for the number ({number}) in Language ({language})");
            }
        }
    }

    /// <summary>Says the number over whatever the source plays, and answers how many seconds that takes: 0 if it can't be said.</summary>
    public float Read(int number)
    {
        if (number < 1 || number >= numberVOs.Length)
        {
            Log.Warning($"[NumberReader::ReadNumber] Number to read is out of 1-10 range ({number})");
            return 0;
        }

        if (numberVOs[number] is not { } clip)
        {
            Log.Warning($"[NumberReader::ReadNumber] No localized AudioClip for number ({number})");
            return 0;
        }

        audioSource.PlayOnce(clip);
        return clip.Seconds;
    }

    private static List<AudioClip> FindClips(string language)
    {
        Resources resources = Stage.Current.Get<Resources>();
        List<AudioClip> clips = resources.GetAll<AudioClip>($"{audioPath}/{language}");
        if (clips.Count > 0)
        {
            return clips;
        }

        Log.Error($"[NumberReader::InitializeNumbers] No localized VO for ({language}), falling back to English");
        return resources.GetAll<AudioClip>(englishAudioPath);
    }
}
