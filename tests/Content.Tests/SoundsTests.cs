/*
 * Plays the registered sound bank through the stage's sound system, to find names without a usable
 * sound and to check how events steer music.
 */
namespace Bravonauts.Content.Tests;

public class SoundsTests : StageTest
{
    private readonly SoundBank bank;

    public SoundsTests()
    {
        bank = GameSounds.Register(Stage);
    }

    [Fact]
    public void Every_name_has_its_sound_and_every_event_finds_what_it_steers()
    {
        SoundSystem sounds = Stage.Get<SoundSystem>();
        Transform somewhere = Scene.Create("Somewhere").Transform;
        // If the group or its playback is null, the comparison is false, so a missing sound fails
        // under its name.
        Assert.All(bank.groups.Keys, name => Assert.True(sounds.FindGroup(name)?.Play(somewhere)?.Clip.Seconds > 0.05f, name));
        Assert.All(bank.playlists.Values.SelectMany(playlist => playlist.tracks), track => Assert.True(bank.Clip(track).Seconds > 5, track));
        Assert.All(bank.events.Keys, name => sounds.Fire(name, somewhere));
        // Fire gives no result to check here; what it could not find shows up in Missing, so this
        // must come last.
        Assert.Empty(sounds.Missing);
    }

    [Fact]
    public void The_boom_box_takes_over_from_the_soft_music_and_gives_it_back()
    {
        SoundSystem sounds = Stage.Get<SoundSystem>();
        Transform box = Scene.Create("BoomBox").Transform;
        sounds.Fire("play_KAH_indoor_music", box);
        sounds.Fire("GhettoBlasterMusic", box);
        Stage.Run(1);
        // One second is enough to fade the playlist out, and three seconds after the stop event it
        // is back at full volume.
        Assert.Equal((0, true), (sounds.FindPlaylist("band_room")!.Volume, sounds.FindGroup("mus_ghettoBlaster")!.IsPlaying));
        sounds.Fire("stop_GhettoBlasterMusic", box);
        Stage.Run(3);
        Assert.Equal((1, false), (sounds.FindPlaylist("band_room")!.Volume, sounds.FindGroup("mus_ghettoBlaster")!.IsPlaying));
    }
}
