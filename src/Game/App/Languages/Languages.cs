using System.Text.Json;
using System.Text.Json.Serialization;

namespace Bravonauts.App;

/// <summary>
/// All words that adults read, by term, in every language that has a file in the shipped folder "Words".
/// The chosen language is remembered.
/// </summary>
public sealed class Languages : StageSystem
{
    /// <summary>Stands in wherever another language lacks a word.</summary>
    private const string Fallback = "English";

    private const string Preference = "Language";

    private readonly SortedDictionary<string, Language> languages = new(StringComparer.Ordinal);
    private readonly ObservableValue<string> current = new(Fallback);
    private readonly HashSet<string> missing = [];

    /// <summary>By its English name, such as "Arabic".</summary>
    public ReadOnlyObservableValue<string> Current => current;

    public bool IsRightToLeft => CurrentCode == "ar";

    /// <summary>Such as "ar".</summary>
    public string CurrentCode => languages.TryGetValue(current.Value, out Language? language) ? language.Code : "en";

    public IReadOnlyCollection<string> Enabled => languages.Keys;

    public void Choose(string language)
    {
        if (languages.ContainsKey(language))
        {
            Stage.Get<Preferences>().SetText(Preference, language);
            current.Value = language;
        }
    }

    /// <summary>
    /// The words for a term such as "Languages/English", ready for a <see cref="Label"/>: those of Arabic are shaped and turned around.
    /// A term that nobody has translated stands for itself.
    /// </summary>
    public string Translate(string term) => RightToLeft.Arrange(Find(term));

    /// <summary>
    /// As <see cref="Translate"/>, broken into lines that fit. Only who reads from right to left needs that: labels break all others by
    /// themselves.
    /// </summary>
    public string TranslateInLines(string term, Func<string, bool> fits) => RightToLeft.ArrangeLines(Find(term), fits);

    /// <summary>Adds words that are the same in every language, unless a file translates them.</summary>
    public void Add(string term, string words)
    {
        if (languages.TryGetValue(Fallback, out Language? fallback))
        {
            fallback.Words.TryAdd(term, words);
        }
    }

    protected override void OnOpen()
    {
        string folder = Path.Combine(Stage.Get<Folders>().Shipped, "Words");
        foreach (string file in Directory.Exists(folder) ? Directory.GetFiles(folder, "*.json") : [])
        {
            Guard.Run(() => languages[Path.GetFileNameWithoutExtension(file)] = Read(file), file);
        }

        // Each is called by its own name in all of them.
        foreach ((string name, Language language) in languages)
        {
            Add($"Languages/{name}", language.Name ?? name);
        }

        string[] wanted = [Stage.Get<Preferences>().GetText(Preference), .. Stage.Get<Device>().Languages, Fallback];
        current.Value = Array.Find(wanted, languages.ContainsKey) ?? Fallback;
    }

    private static Language Read(string file) =>
        JsonSerializer.Deserialize(File.ReadAllText(file), LanguageJson.Default.Language) ?? throw new JsonException("The file is empty.");

    private string Find(string term)
    {
        if ((Find(current.Value, term) ?? Find(Fallback, term)) is { } words)
        {
            return words;
        }

        if (missing.Add(term))
        {
            Log.Warning($"There are no words for '{term}'.");
        }

        return term;
    }

    private string? Find(string name, string term) => languages.GetValueOrDefault(name)?.Words.GetValueOrDefault(term);
}

/// <param name="Name">What it calls itself, such as "Deutsch".</param>
internal sealed record Language(string Code, Dictionary<string, string> Words, string? Name = null);

/// <summary>How files of words are read. The code is made at build time, so that the app's start need not find it out.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
[JsonSerializable(typeof(Language))]
internal sealed partial class LanguageJson : JsonSerializerContext;
