using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Whoever comes from the menu is greeted with its first notes, unless the place has music of its own for that.</summary>
public sealed class GreetingTests : PlaceTest
{
    [Theory]
    [InlineData("BuildAndPlay", true)]
    [InlineData("BWS_Main", true)]
    [InlineData("KAH_outdoor", false)]
    [InlineData("kaf_Park", false)]
    public void Only_one_music_greets(string place, bool isGreeted)
    {
        Stage.Scenes.Open("MainMenu");
        Stage.Run(2);
        List<string> heard = [];
        using IDisposable ear = Stage.Get<SoundSystem>().Started.Subscribe(sound => heard.Add(sound.Clip.Name));
        GoTo(place, "MainMenu");
        Stage.Run(4);
        Assert.True(isGreeted == heard.Exists(static name => name.Contains("signature", StringComparison.Ordinal)), string.Join(' ', heard));
    }
}
