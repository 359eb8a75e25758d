using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The languages that the system is set to.</summary>
internal static unsafe class SystemLanguage
{
    private static readonly Dictionary<string, string> Names = new()
    {
        ["ar"] = "Arabic",
        ["da"] = "Danish",
        ["de"] = "German",
        ["en"] = "English",
        ["es"] = "Spanish",
        ["fi"] = "Finnish",
        ["fr"] = "French",
        ["it"] = "Italian",
        ["ja"] = "Japanese",
        ["ko"] = "Korean",
        ["nb"] = "Norwegian",
        ["nl"] = "Dutch",
        ["no"] = "Norwegian",
        ["pl"] = "Polish",
        ["pt"] = "Portuguese",
        ["ru"] = "Russian",
        ["sv"] = "Swedish",
        ["tr"] = "Turkish",
        ["zh"] = "Chinese",
    };

    /// <summary>In English, the best first, and English at the end. Those that the app has no word for are left out.</summary>
    public static List<string> FindAll()
    {
        List<string> found = [];
        int count;
        SDL_Locale** locales = SDL_GetPreferredLocales(&count);
        for (int i = 0; locales != null && i < count; i++)
        {
            if (PtrToStringUTF8(locales[i]->language) is { } code && Names.TryGetValue(code, out string? name))
            {
                found.Add(name);
            }
        }

        SDL_free(locales);
        found.Add("English");
        return found;
    }
}
