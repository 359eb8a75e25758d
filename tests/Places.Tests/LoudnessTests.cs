using R3;

namespace Bravonauts.Places.Tests;

/// <summary>What a place sounds like while nobody touches it: its tune, and behind it whatever runs there.</summary>
public sealed class LoudnessTests : PlaceTest
{
    private const int Moments = 100;

    /// <summary>Whoever arrives is greeted, and a machine may be heard for some seconds.</summary>
    private const int FirstMoments = 40;

    /// <summary>In decibels. So far below it, noise doesn't cover a tune, not even on the speaker of a telephone.</summary>
    private const double Behind = 6;

    private static readonly string[] MusicBuses = ["Background", "Music", "Instruments"];

    public static TheoryData<string> Places => [.. AllPlaces.All.Select(place => place.Name)];

    [Theory]
    [MemberData(nameof(Places))]
    public void The_tune_is_heard_above_all_that_runs_there(string place)
    {
        LoudnessMeter music = Listen(place, toMusic: true);
        LoudnessMeter rest = Listen(place, toMusic: false);
        Assert.InRange(music.Mean, -30, -20);
        Assert.InRange(rest.Constant, -100, music.Mean - Behind);
        Assert.InRange(rest.Mean, -100, music.Mean + Behind);
    }

    [Fact]
    public void The_giant_record_is_as_loud_as_any_tune() => Assert.InRange(Listen("PHPT_turntable", toMusic: true).Mean, -21.5, -20);

    private LoudnessMeter Listen(string place, bool toMusic)
    {
        SoundSystem sounds = Stage.Get<SoundSystem>();
        using IDisposable listening = sounds.Started.Subscribe(sound => sound.Volume = IsMusic(sound) == toMusic ? sound.Volume : 0);
        GoTo(place, from: null);
        var meter = new LoudnessMeter();
        for (int moment = 0; moment < Moments; moment++)
        {
            if (moment == FirstMoments)
            {
                meter = new LoudnessMeter();
            }

            // Some fade their music in and out themselves.
            Array.ForEach(MusicBuses, bus => sounds.Bus(bus).IsMuted = !toMusic);
            meter.Listen(Stage);
        }

        return meter;

        bool IsMusic(PlayingSound sound) => Array.Exists(MusicBuses, bus => sound.Channel.LeadsTo(sounds.Bus(bus)));
    }
}
