/*
 * Opens real places, taps points given as fractions of the picture, and checks that a sound or a
 * movement answers. Each place first runs for a while, so that it is ready for the finger.
 */
using Bravonauts.Casting;
using Bravonauts.Content.Kits;
using Bravonauts.Content.Sets;
using Bravonauts.PackingAway;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Whatever is seen answers, and whatever calls is to be seen.</summary>
public sealed class AnswersTests : PlaceTest
{
    [Theory]
    [InlineData("MainMenu", 0.15f, 0.93f, "star")]
    [InlineData("MainMenu", 0.32f, 0.3f, "boing_small")]
    [InlineData("TOT_main", 0.22f, 0.75f, "knock")]
    public void A_tap_beside_all_toys_is_heard(string place, float x, float y, string answer)
    {
        Stage.Scenes.Open(place);
        Stage.Run(place == "MainMenu" ? 1 : 25);
        // Collected from here on, so sounds made while the place was opening can't pass for an
        // answer to the tap.
        List<string> heard = [];
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(sound => heard.Add(sound.Clip.Name));
        Finger.Tap(Spot.Viewport(x, y));
        Stage.Run(0.1f);
        Assert.Contains(heard, clip => clip.Contains(answer, StringComparison.Ordinal));
    }

    [Fact]
    public void A_far_thing_hops_when_it_is_tapped()
    {
        Stage.Scenes.Open("PHPT_main");
        Stage.Run(4);
        Transform moon = Here.Find("Moon")!.Transform;
        Vector3 size = moon.LocalScale;
        Finger.Tap(Spot.Viewport(0.38f, 0.88f));
        // The hop is short, so it is looked for during 0.3 s instead of at one fixed moment.
        // Afterwards the moon must be back at its size.
        Assert.True(Happens(() => moon.LocalScale != size, within: 0.3f));
        Stage.Run(1.5f);
        Assert.Equal(size.Y, moon.LocalScale.Y, 0.001f);
    }
}
