/*
 * Checks PlayedInVain, which sends a running number each time somebody plays on without getting
 * anywhere. Every test subscribes helps to the stream of one Tale and then drives a finger, mostly
 * through Play. Changing the Tale's Progress or StoryPlace changes what counts as being in vain.
 * The order of the steps matters, since the numbers depend on all the play since the last
 * progress.
 */
using System.Numerics;
using Bravonauts.Stories;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Stories;

public sealed class VainPlayTests : CastingTest
{
    private readonly List<int> helps = [];

    /// <summary>
    /// Made at first use and kept, so the tests and the subscription share the same Tale.
    /// </summary>
    private Tale Story => field ??= New<Tale>();

    [Fact]
    public void Whoever_plays_on_and_gets_nowhere_is_helped_again_and_again()
    {
        Story.PlayedInVain().Subscribe(helps.Add);
        Play(seconds: 45, everySeconds: 9);
        Assert.Empty(helps);
        Play(seconds: 16, everySeconds: 0.4f);
        Assert.Equal([1, 2], helps);

        Story.Progress = "a step";
        Play(seconds: 45, everySeconds: 2);
        Assert.Equal(2, helps.Count);
        Play(seconds: 9, everySeconds: 2);
        // Progress sets the numbering back, so the next help is a 1 again and not a 3.
        Assert.Equal([1, 2, 1], helps);
    }

    [Fact]
    public void Who_never_rests_for_a_second_is_helped_in_a_shorter_pause()
    {
        Story.PlayedInVain().Subscribe(helps.Add);
        // The finger is down for 0.4 seconds and up for 0.35, so no pause reaches a second. Help
        // must come all the same.
        while (Time.Now < 65)
        {
            Finger.Down(new Vector2(5, 5));
            Stage.Run(0.4f);
            Finger.Up();
            Stage.Run(0.35f);
        }

        Assert.Equal([1, 2], helps);
    }

    [Fact]
    public void Whoever_has_something_else_in_mind_is_left_in_peace_after_some_helps()
    {
        Story.PlayedInVain().Subscribe(helps.Add);
        Play(seconds: 130, everySeconds: 2);
        Assert.Equal([1, 2, 3, 4, 5], helps);
        Play(seconds: 12, everySeconds: 2);
        // After five helps the numbering starts again at 1, though Progress has not changed.
        Assert.Equal([1, 2, 3, 4, 5, 1], helps);
    }

    /// <summary>
    /// Each row takes away one condition: the progress, the sight of the place, or the play. In the
    /// last row Play taps once and then lets 90 seconds pass.
    /// </summary>
    [Theory]
    [InlineData(true, true, null)]
    [InlineData(true, false, "a step")]
    [InlineData(false, true, "a step")]
    public void Nobody_is_helped_without_a_finger_a_story_or_a_sight_of_it(bool plays, bool isSeen, string? progress)
    {
        (Story.Progress, Story.StoryPlace) = (progress, new Vector3(isSeen ? 0 : 900, 0, 0));
        Story.PlayedInVain().Subscribe(helps.Add);
        Play(seconds: 90, everySeconds: plays ? 3 : 90);
        Assert.Empty(helps);
    }

    [Theory]
    [InlineData(null, 1)]
    [InlineData("what was held has led on", 0)]
    public void Whoever_holds_something_is_helped_only_when_it_is_put_down_in_vain(string? then, int expected)
    {
        Story.PlayedInVain().Subscribe(helps.Add);
        Play(seconds: 48, everySeconds: 2);
        Finger.Down(new Vector2(5, 5));
        Stage.Run(4);
        // About 52 seconds have gone by, but nothing may come while the finger is down.
        Assert.Empty(helps);

        Finger.Up();
        // A null leaves Progress as it was, so the help that was held back arrives after the
        // release. A new value cancels it.
        Story.Progress = then ?? Story.Progress;
        Stage.Run(2);
        Assert.Equal(expected, helps.Count);
    }

    /// <summary>
    /// Works in whole intervals, each beginning with a tap: 45 seconds at every 2 make 23 taps. The
    /// interval must be longer than 0.07 seconds, or the run would get a negative time.
    /// </summary>
    private void Play(float seconds, float everySeconds)
    {
        for (float played = 0; played < seconds; played += everySeconds)
        {
            Finger.Tap(new Vector2(5, 5));
            Stage.Run(everySeconds - 0.07f);
        }
    }

    private sealed class Tale : Component, IStory
    {
        public object? Progress { get; set; } = "the beginning";

        /// <summary>
        /// Stays null in most tests, and help comes there too, so a story without a place does not
        /// count as out of sight.
        /// </summary>
        public Vector3? StoryPlace { get; set; }
    }
}
