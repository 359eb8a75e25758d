/*
 * Holds a group of language names for lookup by exact, case-sensitive match, and checks on request
 * that the group is not empty, names enabled languages and repeats none.
 */
using Bravonauts.App;
using Bravonauts.DeveloperTools;

namespace Bravonauts.Menus;

/// <summary>Languages that are written alike, by their English names.</summary>
public sealed class LanguageListSo : DataAsset, IValidatable
{
    [LocalisationString(LocalisationStringAttribute.Source.Language)] public List<string> languages = [];

    public bool ContainsLanguage(string language) => languages.Contains(language);

    public bool IsValid(out string[] errorMessages)
    {
        IReadOnlyCollection<string> enabled = Stage.Current.Get<Languages>().Enabled;
        List<string> messages = [];
        if (languages.Count == 0)
        {
            messages.Add($"No languages set in {Name}");
        }

        // Distinct keeps a wrong name that is listed twice to one message here; the repetition is
        // reported separately below.
        messages.AddRange(languages.Distinct().Where(language => !enabled.Contains(language))
            .Select(static language => $"Invalid language [{language}]"));
        if (languages.Distinct().Count() < languages.Count)
        {
            messages.Add($"Duplicate languages in {Name}");
        }

        errorMessages = [.. messages];
        return messages.Count == 0;
    }
}
