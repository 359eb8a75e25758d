/*
 * Checks how sound ids become sounds: through an actor's own voice collection, through a mapping
 * on an object, and at the moments of an animator state. Play and Animate build a model that sings
 * in rounds of one second and then rests, while AddBank supplies silent clips where real playback
 * is to be observed. Results are read from the sound system, the log or the list of a Voice.
 * ListenFrom must be called before the sounds it is to time.
 */
using Bravonauts.Sounds;
using Bravonauts.Tests.Behaviours;
using Bravonauts.Tests.Casting;
using quillory.bulkavalorix.sound;
using R3;

namespace Bravonauts.Tests.Sounds;

public sealed class ActorSoundTests : CastingTest
{
    private static readonly SoundId Hey = new() { Name = "hey" };
    private static readonly SoundId Hum = new() { Name = "hum" };
    private static readonly SoundId Bye = new() { Name = "bye" };

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 2)]
    public void An_actor_answers_in_its_own_voice_and_says_on_wish_what_is_missing(bool logs, int lines)
    {
        // The log shows names only up to the first underscore: this collection is told as Kippo,
        // and the actor Hero_New as Hero.
        var voice = new SoundMapCollectionSo { Name = "Kippo_soundMapCollection", LogEverything = logs };
        voice.Add(new SoundMapSo { Name = "Kippo_hey", soundId = Hey, customEvent = "kippo_says_hey" });
        SoundComponent sounds = AddActor("Hero_New", default, it => it.Add<SoundComponent>(own => own.collection = voice)).Get<SoundComponent>()!;
        Stage.Step();
        // Drops what was logged while starting, so that only the two calls below are counted.
        Messages.Clear();
        sounds.PlaySoundOnSelf(Hey);
        sounds.PlaySound(Hum, null);
        // No bank holds this event, so its turning up as missing proves that the voice's map was
        // used and the event asked for.
        Assert.Contains("kippo_says_hey", Stage.Get<SoundSystem>().Missing);
        // The lines wanted open with a colour tag, which sets them apart from other messages.
        string[] told = [.. Messages.Select(message => message.Text).Where(text => text.StartsWith('<'))];
        Assert.Equal(lines, told.Length);
        if (logs)
        {
            Assert.StartsWith("<color=#7AFF66><b>>>> Playing customEvent: <color=white>kippo_says_hey</color>, sound id: <color=white>hey</color>, on actor <color=white>Hero</color>", told[0]);
            Assert.StartsWith("<color=#FF9B49><b>>>> Sound map not found for id: <color=white>hum</color>, for actor <color=white>Hero</color>, collection: <color=white>Kippo</color>", told[1]);
        }
    }

    [Fact]
    public void All_who_are_startled_cry_out_at_once()
    {
        // Each bystander maps the same id to an event and group of its own, so one call per actor
        // ends in five separate sounds.
        SoundComponent[] crowd = [.. Enumerable.Range(0, 5).Select(number =>
        {
            var voice = new SoundMapCollectionSo { Name = $"Bystander{number}_soundMapCollection" };
            voice.Add(new SoundMapSo { Name = "yelp", soundId = SoundIds.Yelp, customEvent = $"yelp{number}" });
            AddBank($"yelp{number}");
            return AddActor($"Bystander {number}", default, it => it.Add<SoundComponent>(own => own.collection = voice)).Get<SoundComponent>()!;
        })];
        Stage.Step();
        List<double> heard = ListenFrom(Time.Now);
        Array.ForEach(crowd, someone => someone.PlaySoundOnSelf(SoundIds.Yelp));
        // The stage isn't run after the calls, so five zeros mean that no cry waits for a later
        // frame or for another cry.
        Assert.Equal([0, 0, 0, 0, 0], heard);
    }

    [Fact]
    public void Birds_call_at_random_and_never_soon()
    {
        AddBank("amb_birds");
        New<CallsNowAndThen>();
        List<double> heard = ListenFrom(Time.Now);
        Stage.Run(120);
        // Prepending 0 makes the wait before the first call count as a pause too. Calls at 10 and
        // 22, for example, give pauses of 10 and 12.
        double[] pauses = [.. heard.Zip(heard.Prepend(0), (call, before) => call - before)];
        // Pauses of about 8 to 25 seconds fit into 120 seconds at most 15 times and at least 4.
        Assert.InRange(pauses.Length, 4, 15);
        Assert.All(pauses, pause => Assert.InRange(pause, 7.9, 25.2));
        Assert.Distinct(pauses);
    }

    /// <summary>
    /// The state is heard for nearly three rounds and the timed sound is due halfway through each.
    /// Looping repeats only that one: the enter and exit sounds come once either way.
    /// </summary>
    [Theory]
    [InlineData(false, "hey hum bye")]
    [InlineData(true, "hey hum hum hum bye")]
    public void A_state_sounds_at_its_moments_once_or_in_each_round(bool inEachRound, string heard) =>
        Assert.Equal(heard, Play(new ValorixAnimatorStateSounds
        {
            RetriggerWhenStateLoops = inEachRound,
            playEnterSound = true,
            enterSoundId = Hey,
            playAnimTimeSound = true,
            whenToStartSound = 0.5f,
            TimedSoundId = Hum,
            playExitSound = true,
            exitSoundId = Bye,
        }));

    [Fact]
    public void Only_so_many_of_several_sounds_play_and_a_stop_before_the_start_is_an_error()
    {
        // Three moments are given but only two may play. The later rounds add nothing, since
        // retriggering is not switched on.
        Assert.Equal("hum hum", Play(new ValorixAnimatorStateSounds
        {
            playMultiAnimTimeSounds = true,
            numOfMultiSoundsToPlay = 2,
            whenToStartMultiSound1 = 0.2f,
            whenToStartMultiSound2 = 0.4f,
            whenToStartMultiSound3 = 0.6f,
            MultiSoundsTimedId = Hum,
        }));
        // The stop at 0.2 lies before the start at 0.6, so the sound is dropped altogether and the
        // error is logged once, not in each round.
        Assert.Equal("", Play(new ValorixAnimatorStateSounds
        {
            playAnimTimeSound = true,
            useStopTime = true,
            whenToStartSound = 0.6f,
            whenToStopSound = 0.2f,
            TimedSoundId = Hum
        }));
        Assert.Equal("Stop time must be greater than start time when Use Stop Time is selected.", Assert.Single(TakeErrors()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_a_voice_a_state_plays_groups_and_ends_them_with_itself(bool follows)
    {
        // The sound loops and would not end by itself, so silence after the exit shows that the
        // state stopped it.
        AddBank("humming", loop: true);
        // There is no SoundComponent here; the id is turned into a group by the mapping on the
        // object above the animator.
        SceneObject fridge = New<SoundIdMapping>(it => it.soundMappings.Add(new SoundMapping { id = Hum, soundGroup = "humming" })).SceneObject;
        Animator animator = Animate(fridge,
            new ValorixAnimatorStateSounds
            {
                SoundFollowsObject = follows,
                playEnterSound = true,
                stopEnterSoundOnExit = true,
                enterSoundId = Hum
            });
        Stage.Run(0.5f);
        Assert.Single(Stage.Get<SoundSystem>().Playing);
        animator.SetTrigger("Rest");
        Stage.Run(0.5f);
        Assert.Empty(Stage.Get<SoundSystem>().Playing);
    }

    private void AddBank(string group, bool loop = false)
    {
        var bank = new SoundBank
        {
            groups = { [group] = new SoundGroupData { clips = [group], loop = loop } },
            events = { [group] = [new PlaySound { group = group }] }
        };
        // One second of silence: 48000 samples at 48000 per second. The group, its clip and the
        // event that plays it share one name, so either way of asking reaches the same sound.
        bank.Add(AudioClip.FromSamples(group, new float[48000], 48000));
        Stage.Get<SoundSystem>().Add(bank);
    }

    /// <summary>When sounds begin, in seconds from then on.</summary>
    private List<double> ListenFrom(double start)
    {
        List<double> heard = [];
        // The list is returned while still empty and fills up as later sounds begin, so callers
        // read it after running the stage.
        Stage.Get<SoundSystem>().Started.Subscribe(_ => heard.Add(Time.Now - start));
        return heard;
    }

    /// <summary>What is heard in three rounds of a state of one second, and when it is left.</summary>
    private string Play(ValorixAnimatorStateSounds sounds)
    {
        SceneObject singer = New<Voice>().SceneObject;
        Animator animator = Animate(singer, sounds);
        // Stops short of the third round's end, after the halfway points at 0.5, 1.5 and 2.5
        // seconds. The last 0.1 seconds let the state be left, so that its exit sound is heard.
        Stage.Run(2.9f);
        animator.SetTrigger("Rest");
        Stage.Run(0.1f);
        return string.Join(' ', singer.Get<Voice>()!.Played);
    }

    /// <summary>A model below the object, which sings in rounds of one second until it rests.</summary>
    private static Animator Animate(SceneObject singer, ValorixAnimatorStateSounds sounds)
    {
        AnimatorController controller = new AnimatorController { Name = "Singer" }.Triggers("Rest");
        AnimatorLayer layer = controller.AddLayer("Body");
        AnimatorState sing = layer.AddState("Sing", Clip.Named("Sing", 1).Looping()).Hook(() => sounds);
        // A transition of length 0 leaves the state at once, so the exit sound doesn't wait for a
        // blend.
        sing.To(layer.AddState("Rest")).When("Rest").Over(0);
        // The animator sits on a child, so the state's sounds have to find the voice or mapping on
        // an object above it.
        return new SceneObject("Model", singer.Transform).Add<Animator>(it => it.controller = controller);
    }
}
