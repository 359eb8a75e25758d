/*
 * Exercises IAudioService as the room provides it, with a "ring" of one second, a "buzz" and a
 * group that doesn't exist. The tests cover observed sounds and how they end, delayed cues,
 * steering a looping sound, and the choice between a map's group and its event. Sounds gives what
 * was started, in order.
 */
using Bravonauts.Sounds;
using Bravonauts.Tests.TapToys;
using R3;

namespace Bravonauts.Tests.Sounds;

public sealed class AudioServiceTests : ToyTest
{
    private readonly IAudioService audio;
    private readonly Transform bell;

    public AudioServiceTests()
    {
        audio = Room.Container.Require<IAudioService>();
        bell = Room.Create("Bell").Transform;
        AddSound("ring", seconds: 1);
        AddSound("buzz");
    }

    /// <summary>
    /// The answer is true if the sound ran out or was stopped at this object, and false if its
    /// group was stopped everywhere or is unknown.
    /// </summary>
    [Theory]
    [InlineData("ring", "nothing", true)]
    [InlineData("ring", "stop there", true)]
    [InlineData("ring", "stop everywhere", false)]
    [InlineData("unheard of", "nothing", false)]
    public void Who_observes_a_sound_hears_whether_its_group_was_stopped(string group, string deed, bool answer)
    {
        Observable<bool> play = audio.ObservePlaySoundGroup(group, bell, follow: true);
        Stage.Run(0.1f);
        // Asking for the stream plays nothing; the sound starts on subscription.
        Assert.Empty(Sounds);

        List<bool> answers = [];
        int ends = 0;
        play.Subscribe(answers.Add, _ => ends++);
        Stage.Run(0.5f);
        switch (deed)
        {
            case "stop there":
                audio.StopSoundGroup(group, bell);
                break;
            case "stop everywhere":
                audio.StopSoundGroup(group);
                break;
        }

        // Together with the half second before, this outlasts the ring, so the case without a stop
        // ends by itself.
        Stage.Run(1);
        Assert.Equal([answer], answers);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_cue_sounds_in_time_even_if_its_object_has_gone()
    {
        // The delay is in milliseconds: the ring is still missing at 1.4 seconds and has started
        // by 1.6.
        audio.PlaySoundData(new SoundData("ring", bell, Follow: true, Delay: 1500));
        audio.PlaySoundData(new SoundData("buzz", bell, Follow: true, Delay: 0));
        audio.PlaySoundData(new SoundData("unheard of", bell, Follow: true, Delay: 0));
        // The bell goes while the ring is still waiting, so a delayed cue must not depend on its
        // object being alive.
        bell.SceneObject.Destroy();
        Stage.Run(1.4f);
        Assert.Equal(["buzz"], Sounds);
        Stage.Run(0.2f);
        Assert.Equal(["buzz", "ring"], Sounds);
    }

    [Fact]
    public void A_steered_sound_has_its_own_volume_and_its_groups_pitch()
    {
        IPlaySoundResult steered = audio.AdjustableLoopingSoundGroupStream("ring", bell, follow: true);
        // An unknown group still gives a result that takes updates, so callers need no null check,
        // unlike with GetSoundGroupAudioSources below.
        audio.AdjustableLoopingSoundGroupStream("unheard of", bell, follow: true).UpdateVolumeAndPitch(1, 1);
        steered.UpdateVolumeAndPitch(0.25f, 2);
        // The volume is read from the one playing sound, whereas the pitch of 2 must reach all the
        // sources of the group.
        Assert.Equal(0.25f, Stage.Get<SoundSystem>().Playing.Single().Volume);
        Assert.All(audio.GetSoundGroupAudioSources("ring")!, source => Assert.Equal(2, source.Pitch));
        Assert.Null(audio.GetSoundGroupAudioSources("unheard of"));
    }

    /// <summary>
    /// The group is played if it is named and known; an empty or unknown one falls back to the
    /// event. With oldImplementation the event is used even though the group exists.
    /// </summary>
    [Theory]
    [InlineData("ring", false, "ring")]
    [InlineData("ring", true, "buzz")]
    [InlineData("", false, "buzz")]
    [InlineData("unheard of", false, "buzz")]
    public void A_map_plays_its_group_or_else_its_event(string group, bool oldImplementation, string heard)
    {
        new SoundMapPlayer(audio, oldImplementation).Play(new SoundMapSo { soundGroup = group, customEvent = "buzz" }, bell);
        Assert.Equal([heard], Sounds);
    }
}
