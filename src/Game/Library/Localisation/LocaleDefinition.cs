namespace Bravonauts.Library;

/// <summary>A language that texts can be in.</summary>
/// <param name="UniqueIdentifier">Its key in the file of texts, such as "EN".</param>
/// <param name="SystemLanguage">As the device names it: see <see cref="Device.Language"/>.</param>
/// <param name="LanguageString">As people read it.</param>
/// <param name="Locales">Cultures that use it, such as "en-US".</param>
public sealed record LocaleDefinition(string UniqueIdentifier, string SystemLanguage, string LanguageString, string[] Locales)
{
    public static LocaleDefinition Default { get; } = new("EN", "English", "English", ["en-US", "en-GB", "en-IE"]);

    public override string ToString() => LanguageString;
}

/// <summary>One text in all its languages, by their identifiers.</summary>
public sealed record StringItemDefinition(string Key)
{
    public Dictionary<string, string> Translations { get; } = new(StringComparer.Ordinal);

    public override string ToString() => Key;
}
