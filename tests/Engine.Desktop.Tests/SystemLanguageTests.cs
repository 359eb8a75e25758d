/*
 * Checks the order of languages that SystemLanguage.FindAll reads from LANG and LANGUAGE. xUnit
 * makes a new instance for each case, so the fields keep the values from before it and Dispose
 * puts them back.
 */
using static SDL.SDL3;

namespace Engine.Desktop.Tests;

/// <summary>As Linux says it.</summary>
[Collection("SDL")]
public sealed class SystemLanguageTests : IDisposable
{
    private readonly string? language = SDL_getenv("LANG");

    /// <summary>A list of further ones, which many desktops set.</summary>
    private readonly string? others = SDL_getenv("LANGUAGE");

    /// <summary>
    /// English closes each list, and a language that isn't known, such as tlh, is left out.
    /// </summary>
    [Theory]
    [InlineData("de_DE.UTF-8", null, "German", "English")]
    [InlineData("de_DE.UTF-8", "fr", "German", "French", "English")]
    [InlineData("nb_NO.UTF-8", null, "Norwegian", "English")]
    [InlineData("tlh_KX.UTF-8", null, "English")]
    public void The_systems_own_language_comes_first(string system, string? furtherOnes, params string[] wanted)
    {
        Say("LANG", system);
        Say("LANGUAGE", furtherOnes);
        Assert.Equal(wanted, SystemLanguage.FindAll());
    }

    public void Dispose()
    {
        Say("LANG", language);
        Say("LANGUAGE", others);
    }

    /// <summary>
    /// Null removes the variable, so that one which wasn't set before isn't left behind empty.
    /// </summary>
    private static unsafe void Say(string name, string? value)
    {
        if (value == null)
        {
            SDL_UnsetEnvironmentVariable(SDL_GetEnvironment(), name);
        }
        else
        {
            SDL_SetEnvironmentVariable(SDL_GetEnvironment(), name, value, true);
        }
    }
}
