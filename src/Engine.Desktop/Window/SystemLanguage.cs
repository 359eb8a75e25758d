using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The language that the system is set to.</summary>
internal static unsafe class SystemLanguage
{
    private static readonly Dictionary<string, string> Names = new()
    {
        ["ar"] = "Arabic",
        ["da"] = "Danish",
        ["de"] = "German",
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

    /// <summary>In English; "English" for languages that the app has no word for.</summary>
    public static string Find()
    {
        int count;
        SDL_Locale** locales = SDL_GetPreferredLocales(&count);
        if (locales == null)
        {
            return "English";
        }

        string? code = count > 0 ? PtrToStringUTF8(locales[0]->language) : null;
        SDL_free(locales);
        return code != null && Names.TryGetValue(code, out string? name) ? name : "English";
    }
}
