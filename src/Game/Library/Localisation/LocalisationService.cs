/*
 * Looks up texts by key in the chosen language and tells listeners when that language changes.
 * OnInitialize loads the languages and the texts, picks the first language and registers console
 * commands for switching and inspection. After that the list of languages has at least one entry,
 * and the first is also the fallback of GetText. Loading problems are logged and leave the
 * defaults in place, so a lookup then returns its key.
 */
using Bravonauts.App;
using Quillory.Core;

namespace Bravonauts.Library;

public interface ILocalisationService
{
    event Action<LocaleDefinition>? LocaleChanged;

    LocaleDefinition CurrentLocale { get; set; }

    IReadOnlyCollection<LocaleDefinition> SupportedLocales { get; }

    string GetText(string key);
}

/// <summary>
/// Texts from the shipped files "Data/Localisation/Locales.xml" and "Strings.xml", for tools that bring their own.
/// The app's words come from <see cref="Languages"/>.
/// </summary>
public sealed class LocalisationService : Singleton<LocalisationService>, ILocalisationService
{
    private const string SupportedLocalesPath = "Data/Localisation/Locales";
    private const string StringItemsPath = "Data/Localisation/Strings";

    private List<LocaleDefinition> locales = [];
    private Dictionary<string, StringItemDefinition> textStrings = [];
    private LocaleDefinition currentLocale = LocaleDefinition.Default;

    public event Action<LocaleDefinition>? LocaleChanged;

    public IReadOnlyCollection<LocaleDefinition> SupportedLocales => locales;

    public LocaleDefinition CurrentLocale
    {
        get => currentLocale;
        set
        {
            // Compares the objects, not their contents: an equal record that was built separately
            // counts as a change.
            if (!ReferenceEquals(currentLocale, value))
            {
                // Set before the event, so that listeners who call GetText already get the new
                // language.
                currentLocale = value;
                LocaleChanged?.Invoke(value);
                Log.Info($"LocalisationService::SetCurrentLocale - Setting Locale to '{value.LanguageString}'.");
            }
        }
    }

    /// <summary>In the current language, else in the first one, else the key itself.</summary>
    public string GetText(string key)
    {
        // Before OnInitialize has run there are no texts, so the method returns here and does not
        // reach locales[0] on an empty list.
        if (!textStrings.TryGetValue(key, out StringItemDefinition? item))
        {
            Log.Warning($"LocalisationService::GetValueFrom - The key '{key}' does not exist in the localisation data set.");
            return key;
        }

        // An empty translation counts as missing. If "ok" has "OK" in EN, the first language, and
        // an empty text in DE, the current one, the result is "OK"; without the EN text it is
        // "ok".
        if (item.Translations.GetValueOrDefault(currentLocale.UniqueIdentifier) is { Length: > 0 } text)
        {
            return text;
        }

        Log.Warning($"LocalisationService::GetValueFrom - Cannot find StringItem value for '{key}' in locale '{currentLocale}'");
        return item.Translations.GetValueOrDefault(locales[0].UniqueIdentifier) is { Length: > 0 } first ? first : key;
    }

    public void OutputLocales() => Log.Info($"LocalisationService::Supported Locales\n{string.Join('\n', locales)}");

    protected override void OnInitialize()
    {
        // A null from Read, for a missing or broken file, becomes an empty list, which the next
        // step fills with the default language.
        locales = Read("LocalisationManager::ReadLocales", SupportedLocalesPath, LocaleDeserializer.Deserialize) ?? [];
        if (locales.Count == 0)
        {
            locales.Add(LocaleDefinition.Default);
        }

        textStrings = Read("LocalisationService::ReadStringsFrom", StringItemsPath, StringItemDeserializer.Deserialize) ?? [];
        // Sets the field and not the property, so LocaleChanged is not raised for the starting
        // language.
        currentLocale = locales[0];
        ConsoleView.RegisterCommand("set_lang", SetLanguage);
        ConsoleView.RegisterCommand("get_lang", _ => Log.Info($"Current Locale: {currentLocale}"));
        ConsoleView.RegisterCommand("get_string", ShowStrings);
    }

    /// <summary>Nothing from a file that is missing or broken.</summary>
    private T? Read<T>(string reader, string path, Func<Stream, T> read) where T : class
    {
        // The paths carry no extension; it is added here, while the log below shows the path
        // without it.
        string file = Path.Combine(Stage.Get<Folders>().Shipped, path + ".xml");
        if (!File.Exists(file))
        {
            return null;
        }

        // Whatever goes wrong while reading is logged and turned into null, so one broken file
        // does not keep the other from loading. Items read before the error are dropped with it.
        try
        {
            using FileStream stream = File.OpenRead(file);
            return read(stream);
        }
        catch (Exception exception)
        {
            Log.Error($"{reader} - An exception of type '{exception.GetType().Name}' occurred loading '{path}'");
            Log.Exception(exception, path);
            return null;
        }
    }

    private void SetLanguage(string[] args)
    {
        if (args.Length == 0)
        {
            // The command does nothing else without an argument; the current language stays.
            Log.Error("Please specify a language");
        }
        else if (locales.Find(locale => locale.UniqueIdentifier == args[0]) is { } chosen)
        {
            // Goes through the property, so listeners are told as with any other change. The
            // identifier has to match exactly: "en" does not find "EN".
            CurrentLocale = chosen;
        }
        else
        {
            Log.Error($"'{args[0]}' is not a recognised locale.");
        }
    }

    private void ShowStrings(string[] args)
    {
        // Without an argument all keys are listed; with one, the translations of that key in every
        // language it has.
        if (args.Length == 0)
        {
            Log.Info($"Strings Dataset:\n {string.Join('\n', textStrings.Keys)}");
        }
        else if (textStrings.TryGetValue(args[0], out StringItemDefinition? item))
        {
            Log.Info(string.Join('\n', item.Translations.Select(entry => $"Locale: {entry.Key} Translation: {entry.Value}")));
        }
        else
        {
            Log.Error($"'{args[0]}' is not a recognised localised string.");
        }
    }
}
