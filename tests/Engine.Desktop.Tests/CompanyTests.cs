/*
 * Checks when Company decides that nobody is there, and how the sound fades before that. The tests
 * keep their own clock in now: Play moves it on in half seconds, running the stage and calling
 * Look at each step, so minutes pass without waiting.
 */
using Engine.Tests;
using SDL;

namespace Engine.Desktop.Tests;

public sealed class CompanyTests : StageTest
{
    private readonly Company company;
    private TimeSpan now;

    public CompanyTests() => company = new Company(Stage);

    private SoundChannel Sounds => Stage.Get<SoundSystem>().Master;

    [Theory]
    [InlineData(SDL_EventType.SDL_EVENT_MOUSE_MOTION, true)]
    [InlineData(SDL_EventType.SDL_EVENT_KEY_DOWN, true)]
    [InlineData(SDL_EventType.SDL_EVENT_FINGER_DOWN, true)]
    [InlineData(SDL_EventType.SDL_EVENT_WINDOW_EXPOSED, true)]
    [InlineData(SDL_EventType.SDL_EVENT_CLIPBOARD_UPDATE, false)]
    [InlineData(SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED, false)]
    public void A_game_left_open_fades_and_rests_until_somebody_comes(SDL_EventType sign, bool isSomebody)
    {
        Play(minutes: 9.5f);
        Assert.Equal((false, 1), (company.HasLeft, Sounds.Volume));
        // This reaches 9.95 minutes: the sound is already silent, but HasLeft stays false until
        // ten minutes have passed.
        Play(minutes: 0.45f);
        Assert.Equal((false, 0), (company.HasLeft, Sounds.Volume));
        Play(minutes: 0.1f);
        Assert.True(company.HasLeft);

        // Hear takes the event, and the Look after it shows whether HasLeft has changed.
        company.Hear(sign, now);
        company.Look(now);
        Assert.Equal(!isSomebody, company.HasLeft);
        // This is 1.2 seconds, three steps of the clock, and enough for the volume to return.
        Play(minutes: 0.02f);
        Assert.Equal(isSomebody ? 1 : 0, Sounds.Volume);
    }

    [Fact]
    public void A_film_needs_no_touch()
    {
        Stage.Get<Device>().MaySleep = false;
        // Time during which the device may not sleep must not count: 30 and 9 minutes would
        // otherwise be far beyond ten.
        Play(minutes: 30);
        Stage.Get<Device>().MaySleep = true;
        Play(minutes: 9);
        Assert.Equal((false, 1), (company.HasLeft, Sounds.Volume));
    }

    private void Play(float minutes)
    {
        for (TimeSpan end = now + TimeSpan.FromMinutes(minutes); now < end; now += TimeSpan.FromSeconds(0.5))
        {
            Stage.Run(0.5f);
            company.Look(now);
        }
    }
}
