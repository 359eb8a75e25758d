/*
 * Tests what a group does when it is asked to play: which clip it takes, at which object, how
 * loud, and when it refuses. Play returns the sound or null, and much here is about that null:
 * pauses, crowds, sight, bustle and hushing. Most refusals depend on time since an earlier sound
 * or touch, so tests move the stage between calls and tap with a Finger to count as played with.
 * Next puts a short wait before a call, so that a repeat is not refused merely for coming at once.
 */
using System.Numerics;
using R3;

namespace Engine.Tests;

public class SoundGroupTests : SoundTest
{
    [Fact]
    public void A_sound_lasts_as_long_as_its_clip_and_reports_its_end_without_a_device()
    {
        AddSteady("pop", 0.5f, 0.5f);
        SoundGroup group = Group("sfx_pop", new SoundGroupData { clips = ["pop"] });
        var ends = new List<long>();
        group.Play()!.Ended.Subscribe(_ => ends.Add(Stage.Clock.Frame));
        Stage.Step();
        Stage.Step();
        // The first step starts the sound, the second moves it by one frame of 800 samples.
        Assert.Equal(800, Sounds.Playing[0].Position);
        Stage.Run(0.45f);
        Assert.True(group.IsPlaying);
        Stage.Run(0.1f);
        Assert.False(group.IsPlaying);
        // The clip lasts 30 frames, and one more goes by before it moves. The end comes once,
        // although no device takes any samples.
        Assert.Equal([31L], ends);

        // Twice as high is over in half the time; the clock's scale does not matter.
        group.Pitch = 2;
        Stage.Clock.TimeScale = 0;
        group.Play();
        // At double pitch the clip takes 0.25 seconds, so it still sounds after 0.24 and is over
        // after 0.28.
        Stage.Run(0.24f);
        Assert.True(group.IsPlaying);
        Stage.Run(0.04f);
        Assert.False(group.IsPlaying);
    }

    [Fact]
    public void While_a_place_is_set_up_only_loops_and_music_begin()
    {
        AddSteady("click", 0.5f, 0.5f);
        AddSteady("overture", 0.5f, 5);
        Sounds.IsHushed = true;
        Assert.Null(Group("sfx_click", new SoundGroupData { clips = ["click"] }).Play());
        Assert.NotNull(Group("sfx_wheel_loop", new SoundGroupData { clips = ["click"], loop = true }).Play());
        // Neither a loop nor a bus is set for the overture, yet it counts as music and may begin.
        Assert.NotNull(Group("mus_overture", new SoundGroupData { clips = ["overture"] }).Play());
        Sounds.IsHushed = false;
        Assert.NotNull(Sounds.FindGroup("sfx_click")!.Play());
    }

    [Fact]
    public void One_can_stop_a_whole_group_or_only_what_was_started_at_one_object()
    {
        AddSteady("hum", 0.5f, 1);
        SoundGroup group = Group("hum", new SoundGroupData { clips = ["hum"], loop = true });
        Transform here = Scene.Create("Here").Transform;
        Transform there = Scene.Create("There").Transform;
        PlayingSound first = group.Play(here)!;
        PlayingSound other = group.Play(there, follow: false)!;
        Stage.Run(3);
        PlayingSound second = group.Play(here)!;
        // A loop started again at the same object replaces the one before; the one at the other
        // object goes on.
        Assert.Equal([false, true, true], new[] { first, second, other }.Select(sound => sound.IsPlaying));

        int ends = 0;
        other.Ended.Subscribe(_ => ends++);
        group.Stop(there);
        // A stopped sound counts as over at once, but its end is reported only with the next step.
        Assert.Equal((false, true, 0), (other.IsPlaying, second.IsPlaying, ends));
        Stage.Step();
        Assert.Equal(1, ends);

        // A loop ends with its object, anything else plays out.
        SoundGroup once = Group("once", new SoundGroupData { clips = ["hum"] });
        once.Play(here);
        once.Play(here, delay: 0.5f);
        Stage.Step();
        here.SceneObject.Destroy();
        Stage.Run(0.5f);
        Assert.False(group.IsPlaying);
        // The group's loop is gone, and what sounds is the first "once", which lasts one second.
        Assert.Single(Sounds.Playing, sound => sound.IsPlaying);
        Stage.Run(0.5f);
        // The delayed one was given up with its object. Had it begun at 0.5 seconds, it would
        // sound until 1.5.
        Assert.Empty(Sounds.Playing);

        // Nobody could ever stop a loop that begins at an object which has gone.
        Assert.Null(group.Play(here));
        Assert.NotNull(once.Play(here));
    }

    [Fact]
    public void The_volume_belongs_to_the_group_and_fades_while_nothing_plays()
    {
        AddSteady("rain", 0.5f, 1);
        SoundGroup group = Group("rain", new SoundGroupData { clips = ["rain"], loop = true });
        // A fade of no seconds sets the volume at once, so the next one rises from 0.
        group.FadeTo(0, 0);
        group.FadeTo(1, 1);
        Stage.Run(0.5f);
        group.Play();
        Stage.Step();
        // Halfway through the fade the group stands at 0.5, although nothing played until now; the
        // clip's own 0.5 halves that again.
        Assert.Equal(0.5f * 0.5f, Hear(10)[9], 0.01f);
        group.FadeTo(0, 0.5f);
        Stage.Run(0.6f);
        Hear(4800);
        // The samples before let the volume run down. A loop at volume 0 is silent but goes on, so
        // it can be faded in again.
        Assert.Equal(0, Hear(10)[9]);
        Assert.True(group.IsPlaying);
    }

    [Fact]
    public void Variations_change_and_only_so_many_sound_at_once()
    {
        AddSteady("a", 0.1f, 1);
        AddSteady("b", 0.1f, 1);
        AddSteady("c", 0.1f, 1);
        SoundGroup group = Group("click", new SoundGroupData { clips = ["a", "b", "c"], voices = 3 });
        string[] heard = [.. Enumerable.Range(0, 30).Select(_ => Next(group).Clip.Name)];
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.Equal(["a", "b", "c"], heard.Distinct().Order());
        Assert.Equal("b", group.Play("b")!.Clip.Name);
        // The clips last a second and begin 0.05 seconds apart, so without the limit about twenty
        // would sound together.
        Assert.Equal(3, Sounds.Playing.Count(sound => sound.IsPlaying));
        Assert.Equal(["a", "b", "c"], group.Variations.Select(variation => variation.Name));
    }

    [Fact]
    public void Nobody_laughs_again_at_once_unless_touched_and_of_a_crowd_only_some_are_heard()
    {
        AddSteady("sound", 0.1f, 0.1f);
        Transform[] friends = [.. Enumerable.Range(0, 5).Select(_ => Scene.Create("Friend").Transform)];
        SoundGroup laugh = Group("laugh", new SoundGroupData { clips = ["sound"], pause = 10 });
        Stage.Run(1);
        // The pause belongs to each object: five friends laugh within a quarter of a second.
        Assert.All(friends, friend => Assert.NotNull(Next(laugh, friend)));
        Stage.Run(8);
        // Only some 8 of the 10 seconds have passed for this friend. The tap lifts the pause.
        Assert.Null(laugh.Play(friends[0]));
        new Finger(Stage).Tap(Spot.Viewport(0.5f, 0.5f));
        Assert.NotNull(laugh.Play(friends[0]));
        Stage.Run(3);
        // Three seconds later the tap no longer helps, and the pause counts from the laugh after
        // it. The second friend last laughed 11 seconds ago and may do so again.
        Assert.Null(laugh.Play(friends[0]));
        Assert.NotNull(laugh.Play(friends[1]));

        // The same two are heard as long as they walk; then others are.
        SoundGroup step = Group("step", new SoundGroupData { clips = ["sound"], crowd = 2 });
        for (int i = 0; i < 5; i++)
        {
            // A round takes 5 * 0.05 + 0.4 = 0.65 seconds, and over that time the two keep their
            // places. After more than a second without a step, further down, a place is free.
            Assert.Equal([true, true, false, false, false], friends.Select(friend => Next(step, friend) != null));
            Stage.Run(0.4f);
        }

        Stage.Run(0.5f);
        Assert.NotNull(step.Play(friends[4]));
    }

    [Fact]
    public void Where_nobody_touches_anything_each_says_little_and_nothing_from_beside_the_picture()
    {
        AddSteady("sound", 0.1f, 0.1f);
        Sounds.Ear = Scene.Create("Camera").Add<Camera>();
        Transform friend = Scene.Create("Friend").Transform;
        friend.Position = new Vector3(0, 0, 10);
        Transform stranger = Scene.Create("Stranger").Transform;
        stranger.Position = new Vector3(100, 0, 10);
        // Both lines share this data. The yelp has no chatter, so the counts below include it each
        // time.
        var small = new SoundGroupData { clips = ["sound"], chatter = true };
        SoundGroup hey = Group("hey", small);
        SoundGroup hmm = Group("hmm", small);
        SoundGroup yelp = Group("yelp", new SoundGroupData { clips = ["sound"] });
        Stage.Run(1);
        Assert.Equal((3, 3), (Said(friend), Said(stranger)));
        Stage.Run(15);
        // The friend gets one of the two chatter lines and the yelp. The stranger outside the
        // picture gets only the yelp.
        Assert.Equal((2, 1), (Said(friend), Said(stranger)));
        Stage.Run(8);
        // Some 8 seconds after the last chatter the friend is still held back; 3 seconds later one
        // line is allowed again.
        Assert.Equal(1, Said(friend));
        Stage.Run(3);
        Assert.Equal(2, Said(friend));
        new Finger(Stage).Tap(Spot.Viewport(0.5f, 0.5f));
        // A touch lifts both limits, also for the stranger outside the picture.
        Assert.Equal((3, 3), (Said(friend), Said(stranger)));

        // Counting has effects: each line is really played, in this order, so an earlier line can
        // use up the chance of a later one.
        int Said(Transform who) => new[] { hey, hmm, yelp }.Count(line => Next(line, who) != null);
    }

    [Fact]
    public void Steps_beside_the_picture_are_not_heard()
    {
        AddSteady("step", 0.1f, 0.1f);
        SoundGroup step = Group("step", new SoundGroupData { clips = ["step"], onlyInView = true });
        Transform walker = Scene.Create("Walker").Transform;
        Sounds.Ear = Scene.Create("Camera").Add<Camera>();
        walker.Position = new Vector3(0, 0, 10);
        Assert.NotNull(step.Play(walker));
        walker.Position = new Vector3(100, 0, 10);
        Assert.Null(step.Play(walker));
    }

    [Fact]
    public void Nobody_says_two_things_at_once()
    {
        AddSteady("word", 0.5f, 1);
        SoundGroup hey = Group("hey", new SoundGroupData { clips = ["word"], bus = "Voices", interrupts = true });
        SoundGroup wow = Group("wow", new SoundGroupData { clips = ["word"], bus = "Voices", interrupts = true });
        SoundGroup step = Group("step", new SoundGroupData { clips = ["word"] });
        Transform one = Scene.Create("One").Transform;
        // The calls run from left to right, so the last word of the first speaker comes after the
        // step.
        PlayingSound[] heard = [Next(hey, one), Next(hey, Scene.Create("Other").Transform), Next(step, one), Next(wow, one)];
        Stage.Run(0.1f);
        // Only the first word is cut off: same object, same bus, and both groups interrupt. The
        // other speaker and the step on no such bus go on.
        Assert.Equal([false, true, true, true], heard.Select(sound => sound.IsPlaying));
    }

    [Fact]
    public void Another_group_can_stand_in_for_a_while()
    {
        AddSteady("tock", 0.1f, 1);
        SoundGroup step = Group("step", new SoundGroupData { clips = ["tock"] });
        SoundGroup grass = Group("grass", new SoundGroupData { clips = ["tock"] });
        IDisposable meadow = Sounds.Replace("step", by: "grass");
        Assert.Same(grass, Sounds.FindGroup("step"));
        // The second replacement begins before the first ends, and they end in the order they
        // began. The name must lead to its own group afterwards.
        IDisposable nextMeadow = Sounds.Replace("step", by: "step");
        meadow.Dispose();
        nextMeadow.Dispose();
        Assert.Same(step, Sounds.FindGroup("step"));
    }

    [Fact]
    public void A_placed_sound_comes_a_little_from_its_side()
    {
        AddSteady("bell", 0.5f, 1);
        Scene.Create("Camera").Add<Camera>();
        SoundGroup placed = Group("placed", new SoundGroupData { clips = ["bell"], placed = true });
        SoundGroup anywhere = Group("anywhere", new SoundGroupData { clips = ["bell"] });
        anywhere.Play(new Vector3(-3, 0, 5));
        Stage.Step();
        // This group is not placed, so the position changes nothing about its loudness.
        Assert.Equal(0.5f, Hear(10)[9], 0.001f);
        anywhere.Stop();
        placed.Play(new Vector3(3, 0, 5));
        Stage.Step();
        Hear(100);
        Assert.InRange(Hear(10)[9], 0.25f, 0.45f);
    }

    [Fact]
    public void Beyond_the_edge_of_the_picture_a_third_of_a_placed_sound_is_heard()
    {
        AddSteady("engine", 0.6f, 3);
        Scene.Create("Camera").Add<Camera>();
        Transform car = Scene.Create("Car").Transform;
        car.Position = new Vector3(0, 0, 5);
        Group("engine", new SoundGroupData { clips = ["engine"], placed = true }).Play(car);
        Assert.Equal(0.6f, Loudest(), 0.01f);
        car.Position = new Vector3(60, 0, 5);
        Stage.Step();
        // One step after the jump the sound has hardly changed: it glides to its new loudness
        // instead of jumping there.
        Assert.InRange(Sounds.Playing[0].Loudness, 0.9f, 1);
        // A third of 0.6. Behind the camera, below, the same holds.
        Assert.Equal(0.2f, Loudest(), 0.01f);
        car.Position = new Vector3(0, 0, -5);
        Assert.Equal(0.2f, Loudest(), 0.01f);

        float Loudest()
        {
            // The glide needs time, and only the last 100 samples are judged.
            Stage.Run(0.3f);
            float[] output = new float[4000];
            Sounds.Mixer.Render(output);
            return output[^100..].Max();
        }
    }

    [Fact]
    public void What_stutters_is_heard_once_and_much_at_once_makes_no_bang()
    {
        AddSteady("clack", 0.9f, 0.5f);
        SoundGroup clack = Group("clack", new SoundGroupData { clips = ["clack"] });
        Transform cup = Scene.Create("Cup").Transform;
        // Three calls in one frame for the same group and object give one sound. A tenth of a
        // second later a repeat is allowed.
        Assert.Equal([true, false, false], Enumerable.Range(0, 3).Select(_ => clack.Play(cup) != null));
        Stage.Run(0.1f);
        Assert.NotNull(clack.Play(cup));
        clack.Stop();
        Stage.Step();

        string[] others = ["one", "two", "three"];
        Assert.All(others, name => Group(name, new SoundGroupData { clips = ["clack"] }).Play(cup));
        Stage.Step();
        // Three different groups are not a stutter, so all begin, but their volumes are lowered:
        // together 1.1 instead of 3.
        Assert.Equal(1.1f, Sounds.Playing.Where(static sound => sound.IsPlaying).Sum(static sound => sound.Volume), 0.01f);
    }

    [Fact]
    public void Much_within_a_second_is_heard_but_of_those_who_speak_and_walk_then_only_who_is_touched()
    {
        AddSteady("sound", 0.1f, 0.1f);
        var voice = new SoundGroupData { clips = ["sound"], bus = "Voices", interrupts = true };
        SoundGroup[] voices = [.. Enumerable.Range(0, 8).Select(i => Group($"yelp{i}", voice))];
        SoundGroup step = Group("step", new SoundGroupData { clips = ["sound"], crowd = 1 });
        SoundGroup bell = Group("bell", new SoundGroupData { clips = ["sound"] });
        // Eight groups and a new friend for each, so neither pauses nor stutter can be the reason
        // that only four are heard.
        Assert.Equal(4, voices.Count(yelp => yelp.Play(Scene.Create("Friend").Transform) != null));
        Stage.Run(0.5f);
        Transform friend = Scene.Create("Friend").Transform;
        // Half a second later the voice and the step with a crowd are still refused, while the
        // bell is not held back.
        Assert.Equal((false, false, true), (voices[0].Play(friend) != null, step.Play(friend) != null, bell.Play(friend) != null));
        new Finger(Stage).Tap(Spot.Viewport(0.5f, 0.5f));
        Assert.NotNull(voices[0].Play(friend));
        Stage.Run(1);
        Assert.Equal((true, true), (voices[0].Play(friend) != null, step.Play(friend) != null));
    }

    [Fact]
    public void However_much_is_heard_who_speaks_may_go_on_and_calls_are_never_left_out()
    {
        AddSteady("sound", 0.1f, 0.1f);
        (SoundGroup effort, SoundGroup yay, SoundGroup call) = (Speech("effort", false), Speech("yay", false), Speech("call", true));
        (Transform hero, Transform friend) = (Scene.Create("Hero").Transform, Scene.Create("Friend").Transform);
        Enumerable.Range(0, 4).ToList().ForEach(i => Group($"bell{i}", new SoundGroupData { clips = ["sound"] }).Play());
        // The bells and this effort make the bustle in which the friend's line below is left out.
        Assert.NotNull(effort.Play(hero));
        Stage.Run(0.5f);
        // The hero has just spoken and may go on; the friend has not and is refused, unless the
        // line leads.
        Assert.Equal((false, true, true), (yay.Play(friend) != null, yay.Play(hero) != null, call.Play(friend) != null));

        SoundGroup Speech(string name, bool leads) =>
            Group(name, new SoundGroupData { clips = ["sound"], bus = "Voices", interrupts = true, leads = leads });
    }

    [Fact]
    public void Who_was_left_out_in_the_bustle_is_heard_as_soon_as_it_is_over()
    {
        AddSteady("sound", 0.1f, 0.1f);
        SoundGroup yelp = Group("yelp", new SoundGroupData { clips = ["sound"], bus = "Voices", interrupts = true, pause = 10, chatter = true });
        (Transform hero, Transform friend) = (Scene.Create("Hero").Transform, Scene.Create("Friend").Transform);
        Stage.Run(20);
        Assert.NotNull(yelp.Play(hero));
        Stage.Run(1);
        // Refused because of the hero's yelp a second ago, not because of a pause of the friend's
        // own.
        Assert.Null(yelp.Play(friend));
        Stage.Run(1);
        // The hero is now held by the pause of 10 seconds. The friend is heard, so the refusal did
        // not start a pause.
        Assert.Equal((false, true), (yelp.Play(hero) != null, yelp.Play(friend) != null));
    }

    [Fact]
    public void What_is_to_come_later_is_no_reason_to_be_silent_now()
    {
        AddSteady("clack", 0.1f, 0.1f);
        SoundGroup clack = Group("clack", new SoundGroupData { clips = ["clack"] });
        Transform cup = Scene.Create("Cup").Transform;
        clack.Play(cup, delay: 0.5f);
        Assert.NotNull(clack.Play(cup));
        Stage.Run(0.52f);
        // The delayed clack has begun just now, so one more at the same cup counts as a stutter.
        Assert.Null(clack.Play(cup));
    }

    [Fact]
    public void Who_is_frightened_again_and_again_is_heard_less_often_while_nobody_plays()
    {
        AddSteady("yelp", 0.1f, 0.1f);
        SoundGroup yelp = Group("yelp", new SoundGroupData { clips = ["yelp"], pauseAtRest = 20 });
        Transform friend = Scene.Create("Friend").Transform;
        // Calls come every 8 seconds. The one at 8 is still heard, those at 16 and 24 fall within
        // 20 seconds of it, and 32 is heard again; 40 and 48 are refused and 56 is heard.
        foreach (bool isHeard in (bool[])[true, true, false, false, true, false, false, true])
        {
            Assert.Equal(isHeard, yelp.Play(friend) != null);
            Stage.Run(8);
        }
    }

    [Fact]
    public void Who_misses_a_sound_learns_why_and_what_was_left_out_has_used_up_nothing()
    {
        AddSteady("sound", 0.1f, 0.1f);
        Sounds.Ear = Scene.Create("Camera").Add<Camera>();
        (Transform here, Transform beside, Transform gone) = (At(0), At(100), At(0));
        gone.SceneObject.Destroy();
        Stage.Run(0.1f);
        List<(string, Unheard)> reasons = [];
        using IDisposable asking = Sounds.LeftOut.Subscribe(asked => reasons.Add((asked.Sound.Name, asked.Reason)));

        SoundGroup laugh = Group("laugh", new SoundGroupData { clips = ["sound"], pause = 5, onlyInView = true });
        Assert.Null(laugh.Play(beside));
        Sounds.IsHushed = true;
        Assert.Null(laugh.Play(here));
        Sounds.IsHushed = false;
        // Heard despite a pause of 5 seconds: the two refusals before have not started it.
        Assert.NotNull(laugh.Play(here));
        // At once the reason is HasJustBegun, a second later it is Pauses. The order of these
        // calls is the order of the list below.
        Assert.Null(laugh.Play(here));
        Stage.Run(1);
        Assert.Null(laugh.Play(here));
        Assert.Null(Group("none", new SoundGroupData()).Play());
        Assert.Null(Group("hum", new SoundGroupData { clips = ["sound"], loop = true }).Play(gone));
        SoundGroup step = Group("step", new SoundGroupData { clips = ["sound"], crowd = 1 });
        Assert.Equal((true, false), (Next(step, here) != null, Next(step, At(1)) != null));
        Assert.Equal(
            [("laugh", Unheard.IsOutOfView), ("laugh", Unheard.IsHushed), ("laugh", Unheard.HasJustBegun), ("laugh", Unheard.Pauses),
                ("none", Unheard.HasNoClips), ("hum", Unheard.PlaceHasGone), ("step", Unheard.IsOneOfCrowd)], reasons);

        Transform At(float x)
        {
            Transform place = Scene.Create("Friend").Transform;
            place.Position = new Vector3(x, 0, 10);
            return place;
        }
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("[None]")]
    [InlineData("no such sound")]
    public void Unknown_names_are_silent(string? name)
    {
        Assert.Null(Sounds.FindGroup(name));
        Assert.Null(Sounds.FindPlaylist(name));
        Sounds.Fire(name, null);
        // Of the four names only the last is noted as missing; the others stand for no sound at
        // all.
        Assert.Equal(name == "no such sound", Sounds.Missing.Count > 0);
    }

    /// <summary>Twice at once is once.</summary>
    private PlayingSound Next(SoundGroup group, Transform? place = null)
    {
        // Three frames keep the call clear of the rule against stutter. The result may still be
        // null when the group refuses, and callers test for that.
        Stage.Run(0.05f);
        return group.Play(place)!;
    }
}
