namespace Bravonauts.Menus;

/// <summary>One look for many texts, such as all headings, with what each group of languages needs. The last entry also serves all others.</summary>
public sealed class TextProfileSo : DataAsset
{
    public List<LanguageListTextPresetVo> presets = [];

    public TextPresetVo? GetPreset(string language) =>
        presets.Select(entry => entry.GetPreset(language)).FirstOrDefault(static preset => preset != null);

    public TextPresetVo GetFallbackPreset() => presets[^1].GetFallbackPreset();
}

[Authored]
public sealed record LanguageListTextPresetVo
{
    public LanguageListSo? languages;
    public TextPresetVo textPresetVo = new();

    /// <summary>A note for who reads the list. It decides nothing.</summary>
    public bool isFallback;

    /// <summary>For whoever reads the list, in its own colour.</summary>
    public string GroupName =>
        $"{textPresetVo.font?.Name ?? "No font set"}, {languages?.Name.Replace("_languageList", "") ?? "No language set"}{(isFallback ? ", Is Fallback" : "")}, <color=#{ColourProfileSo.HexOf(textPresetVo.color)}><b>Color</b></color>";

    public string FormatName => $"{textPresetVo.fontStyle}, {textPresetVo.minSize}-{textPresetVo.maxSize}, {textPresetVo.textAlignment}";

    public void SetFallback(bool value) => isFallback = value;

    public TextPresetVo? GetPreset(string language) => languages?.ContainsLanguage(language) == true ? textPresetVo : null;

    public TextPresetVo GetFallbackPreset() => textPresetVo;
}
