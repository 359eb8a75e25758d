/*
 * Checks that Standstills gives a signal when a story is played with for about a minute and its
 * Progress stays the same. The constructor makes a fresh Tale for each test and counts the signals
 * in helps. Play supplies the touches, while a bare Stage.Run lets time pass without any.
 */
using System.Numerics;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Tests.Stories;

/// <summary>Help comes to who plays for long in vain, and to nobody else.</summary>
public sealed class StandstillTests : StageTest
{
    private readonly Tale tale;
    private int helps;

    public StandstillTests()
    {
        tale = new SceneObject("Tale").Add<Tale>();
        tale.Standstills().Subscribe(_ => helps++).AddTo(tale);
    }

    [Fact]
    public void After_a_minute_of_play_without_progress_help_comes_until_there_is_some()
    {
        tale.Progress = 1;
        Play(seconds: 55);
        Assert.Equal(0, helps);
        Play(seconds: 10);
        Assert.Equal(1, helps);
        Play(seconds: 10);
        Assert.Equal(2, helps);

        // New progress starts the minute again: another 55 seconds bring no further help.
        tale.Progress = 2;
        Play(seconds: 55);
        Assert.Equal(2, helps);
    }

    [Fact]
    public void Nothing_is_helped_on_that_waits_for_nobody_or_that_nobody_plays_with()
    {
        // First there is play but no Progress, then Progress but no play. Neither may bring help.
        Play(seconds: 120);
        tale.Progress = 1;
        Stage.Run(120);
        Assert.Equal(0, helps);
    }

    /// <summary>
    /// Taps once at the start of every 5 seconds. Other lengths are rounded up, so 12 would give
    /// three taps and 15 seconds.
    /// </summary>
    private void Play(int seconds)
    {
        for (; seconds > 0; seconds -= 5)
        {
            new Finger(Stage).Tap(Vector2.One);
            Stage.Run(5);
        }
    }

    private sealed class Tale : Component, IStory
    {
        public object? Progress { get; set; }
    }
}
