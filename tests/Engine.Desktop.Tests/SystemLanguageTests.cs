using Engine.Desktop;
using static SDL.SDL3;

namespace Engine.Desktop.Tests;

[Collection("SDL")]
public sealed class SystemLanguageTests
{
    [Theory]
    [InlineData("de_DE.UTF-8", "German", "English")]
    [InlineData("nb_NO.UTF-8", "Norwegian", "English")]
    [InlineData("tlh_KX.UTF-8", "English")]
    public unsafe void The_systems_own_language_comes_first(string system, params string[] wanted)
    {
        string? before = SDL_getenv("LANG");
        Say(system);
        Assert.Equal(wanted, SystemLanguage.FindAll());
        Say(before ?? "C");

        static void Say(string language) => SDL_SetEnvironmentVariable(SDL_GetEnvironment(), "LANG", language, true);
    }
}
