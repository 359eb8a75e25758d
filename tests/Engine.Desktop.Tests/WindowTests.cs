/*
 * Checks the arithmetic behind a window, without opening one: how many game frames FramePacer
 * gives for the time that passed, where PictureFrame puts the picture and its bars, and how large
 * FirstSize makes a new window. The pacer keeps state between calls, so each test makes its own.
 */
using System.Numerics;

namespace Engine.Desktop.Tests;

public sealed class WindowTests
{
    /// <summary>
    /// About one second passes in each case. At 144 pictures many get no frame, at 30 each gets
    /// about two.
    /// </summary>
    [Theory]
    [InlineData(60, 60)]
    [InlineData(59.94, 60)]
    [InlineData(144, 60)]
    [InlineData(30, 60)]
    public void The_game_runs_at_one_speed_on_every_screen(double picturesPerSecond, int expected)
    {
        var pacer = new FramePacer();
        int frames = 0;
        for (int i = 0; i < picturesPerSecond; i++)
        {
            frames += pacer.Take(1 / picturesPerSecond);
        }

        Assert.InRange(frames, expected - 1, expected + 1);
    }

    [Fact]
    public void A_screen_of_60_pictures_with_a_little_jitter_gets_one_frame_each_time()
    {
        var pacer = new FramePacer();
        double shown = 0;
        var random = new Random(1);
        for (int i = 1; i <= 600; i++)
        {
            // Each picture is up to a fifth late, so the gaps vary between 0.8 and 1.2 sixtieths
            // while the delay never adds up.
            double now = i + 0.2 * random.NextDouble();
            Assert.Equal(1, pacer.Take((now - shown) / 60));
            shown = now;
        }
    }

    [Fact]
    public void Time_lost_in_a_hitch_is_not_made_up_for()
    {
        var pacer = new FramePacer();
        Assert.InRange(pacer.Take(3), 1, 4);
        // Three seconds would be 180 frames. Those beyond the first few must not be handed out by
        // later calls either.
        Assert.InRange(pacer.Take(1 / 60.0), 0, 2);
    }

    [Fact]
    public void Behind_a_closed_curtain_even_a_long_hitch_is_made_up_for()
    {
        var pacer = new FramePacer();
        // 0.2 seconds * 60 = 12 frames, all at once; a longer gap is still cut, to 30 at most.
        Assert.Equal(12, pacer.Take(0.2, isHidden: true));
        Assert.InRange(pacer.Take(3, isHidden: true), 12, 30);
    }

    [Theory]
    [InlineData(1280, 720, 0, 0, 1280, 720)]
    [InlineData(1024, 768, 0, 0, 1024, 768)]
    [InlineData(2560, 1080, 308, 0, 1944, 1080)]
    [InlineData(600, 800, 0, 175, 600, 450)]
    public void Windows_of_odd_shapes_get_bars(int width, int height, int left, int bottom, int pictureWidth, int pictureHeight)
    {
        // 2560 by 1080 is too wide: the picture gets 1080 * 1.8 = 1944, and (2560 - 1944) / 2 =
        // 308 is left on each side.
        var frame = PictureFrame.Fit(width, height, PictureShapes.Usual);
        Assert.Equal(new PictureFrame(left, bottom, pictureWidth, pictureHeight, height), frame);
        Assert.Equal(new Vector2(0, 1080), frame.ToScreen(new Vector2(left, height - bottom - pictureHeight), new Vector2(1920, 1080)));
        Assert.Equal(new PictureFrame(0, 0, width, height, height), PictureFrame.Fit(width, height, PictureShapes.All));
    }

    /// <summary>
    /// The data gives the width of the screen first, but Fit takes its height first. On 1366 by 768
    /// the height is 768 - 88 = 680 and the width 680 * 1280 / 720 = 1208, rounded down. A scale of
    /// 2 doubles the wish and the gap: 1440 - 176 = 1264.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1080, 1280, 720)]
    [InlineData(1366, 768, 768, 1208, 680)]
    [InlineData(1366, 768, 700, 1173, 660)]
    [InlineData(1024, 1366, 1366, 1024, 576)]
    [InlineData(3840, 2160, 2160, 2560, 1440, 2)]
    [InlineData(2880, 1800, 1720, 2560, 1440, 2)]
    [InlineData(2560, 1440, 1440, 2247, 1264, 2)]
    public void A_window_is_as_large_on_any_screen_and_leaves_room_for_the_bars_of_a_small_one(
        int screenWidth, int screenHeight, int freeHeight, int width, int height, float scale = 1) =>
        Assert.Equal((width, height), FirstSize.Fit(1280, 720, screenHeight, screenWidth, freeHeight, scale));

    /// <summary>
    /// The answer is held between 1 and, for this picture, 6 times, which is 7680 by 4320.
    /// </summary>
    [Theory]
    [InlineData(-1, 1)]
    [InlineData(3, 3)]
    [InlineData(1000, 6)]
    public void Pictures_are_as_large_as_can_be_drawn(int wished, int times) =>
        Assert.Equal(times, PictureFrame.Fit(1280, 720, PictureShapes.Usual).TimesWithin(wished));
}
