/*
 * Replaces the song on the turntable by a known tone and measures the mixer's output while the
 * record, sliders and buttons are used. The constructor enters the scene, swaps the clip and mutes
 * the other sounds, so that what is heard comes from the tone. Hear collects samples while it
 * drives the scene step by step, and AssertTone reads pitch and direction from them. Other tests
 * look at the heroes' animators or at the height of a button instead.
 */
using Bravonauts.Mixing;
using Bravonauts.Places.PartyTower;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Listens to what comes out of the speaker while a finger plays with the record.</summary>
public sealed class TurntableSceneTests : PlaceTest
{
    /// <summary>
    /// The pitch at normal speed. At 48000 samples a second one period is 160 samples long.
    /// </summary>
    private const float Hertz = 300;

    private readonly SoundSystem sounds;
    private readonly AudioSource song;

    public TurntableSceneTests()
    {
        GoTo("PHPT_turntable", from: null);
        sounds = Stage.Get<SoundSystem>();
        Happens(() => !sounds.IsHushed, within: 5);

        // In place of the song a tone that rises slowly and falls fast: turned back it does the reverse.
        song = Here.FindAll<MixerController>().Single().ActiveAudioSource.Value!;
        // Climbs from -0.5 to just below 0.5 in 160 samples and drops back within one. The clip
        // holds 300 whole periods, so its end fits its beginning.
        song.clip = AudioClip.FromSamples("saw", [.. Enumerable.Range(0, 48000).Select(i => i * Hertz / 48000 % 1 - 0.5f)], 48000);
        song.Play();
        foreach (PlayingSound other in sounds.Playing.Where(sound => sound.Clip != song.clip))
        {
            other.Volume = 0;
        }

        // Covers sounds that start later, as the loop above reaches only those already playing. It
        // is subscribed after the song has started.
        sounds.Started.Subscribe(static other => other.Volume = 0);
        Stage.Run(1);
    }

    private SceneObject Record => Here.Find("Record")!;

    [Fact]
    public void The_music_follows_the_finger_on_the_record_there_and_back_and_stands_still_with_it()
    {
        MonoActor hero = Here.FindAll<MonoActor>().First(actor => actor.Has(Traits.Pintor));
        Vector3 facing = hero.Transform.Forward;

        Vector3 middle = Here.FindAll<Camera>().First().WorldToScreen(Record.Transform.Position);
        float angle = 90;
        AssertSounds(Hertz);
        Finger.Down(OnRecord());
        // One degree per frame, 60 a second, is normal speed: 1.5 degrees must sound at 450 Hz,
        // and -1 at 300 Hz backwards.
        Turn(degreesPerFrame: 1.5f, seconds: 0.5f);
        AssertSounds(Hertz * 1.5f, turning: 1.5f);
        Turn(degreesPerFrame: -1, seconds: 0.7f);
        AssertSounds(-Hertz, turning: -1);
        Assert.True(Vector3.Dot(facing, hero.Transform.Forward) < -0.9f);
        Finger.Wait(0.4f);
        AssertSounds(0);
        Finger.Up();
        Stage.Run(1);
        AssertSounds(Hertz);
        Assert.True(Vector3.Dot(facing, hero.Transform.Forward) > 0.9f);

        void Turn(float degreesPerFrame, float seconds)
        {
            for (int i = 0; i < seconds * 60; i++)
            {
                angle += degreesPerFrame;
                Finger.MoveTo(OnRecord());
            }
        }

        Vector2 OnRecord()
        {
            (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(angle));
            return new Vector2(middle.X, middle.Y) + new Vector2(sine, cosine) * 170;
        }

        // Turns by one frame for each block that is recorded, because a finger that rested during
        // the measurement would stop the tone.
        void AssertSounds(float hertz, float turning = 0) => AssertTone(hertz, Hear(() => Turn(turning, 1f / 60)));
    }

    [Fact]
    public void Who_touches_a_speaker_is_heard_by_both_heroes()
    {
        IAnimatorComponent[] legs =
            [.. Here.FindAll<HeroesOnTurntableActivity>()
                .Single().actors.Select(static hero => hero.GetActorComponent<IAnimatorComponent>()!)];
        Assert.All(legs, static running => Assert.NotEqual(0, running.Animator.GetFloat("walkSpeed")));
        Finger.Tap(Here.Find("Speaker tower")!);
        Assert.All(legs, static standing => Assert.Equal(0, standing.Animator.GetFloat("walkSpeed")));
        Assert.True(Happens(() => legs.All(static running => running.Animator.GetFloat("walkSpeed") != 0), within: 6));
    }

    [Theory]
    [InlineData("Button for the next song")]
    [InlineData("Button for the last song")]
    public void A_button_sinks_under_the_finger_but_not_out_of_sight_and_comes_up_again(string name)
    {
        MeshRenderer look = Here.Find(name)!.GetInChildren<MeshRenderer>()!;
        float rest = look.Bounds.Max.Y;
        Finger.Down(Here.Find(name)!).Wait(0.3f);
        // The top must sink by at least 0.1 and still stand 0.02 above the deck.
        Assert.InRange(look.Bounds.Max.Y, TurntableSet.DeckHeight + 0.02f, rest - 0.1f);
        Finger.Up().Wait(0.3f);
        Assert.Equal(rest, look.Bounds.Max.Y, 0.01f);
    }

    [Fact]
    public void A_resting_finger_stops_the_record_and_sliders_and_buttons_do_what_they_show()
    {
        Finger.Down(Record).Wait(1.5f);
        AssertTone(0, Hear(Stage.Step));
        Finger.Up();
        Stage.Run(1);
        AssertTone(Hertz, Hear(Stage.Step));

        TouchAnimal("Hare");
        AssertTone(Hertz * 1.5f, Hear(Stage.Step));
        TouchAnimal("Snail");
        AssertTone(Hertz / 2, Hear(Stage.Step));
        // Measured at the Snail's speed, which stays as it is, so only the Mouse's slider makes
        // the difference.
        float usual = Loudness();
        TouchAnimal("Mouse");
        Assert.True(Loudness() < usual * 0.4f);
        TouchAnimal("Elephant");

        // Only its deep tones are left: the fast fall has gone.
        Assert.True(Sharpness(Hear(Stage.Step)) < 0.02f);
        Finger.Tap(Here.Find("Button for the next song")!);
        Stage.Run(0.5f);
        Assert.Equal(0, song.Volume);
        Finger.Tap(Here.Find("Button for the last song")!);
        Stage.Run(0.5f);
        Assert.Equal(1, song.Volume);
    }

    /// <summary>
    /// The saw crosses zero twice in a period, so at 48000 samples a second the pitch is crossings
    /// * 24000 / length: 170 crossings in 13600 samples are 300 Hz. The cubes give the direction.
    /// Forwards, 159 rises of 1/160 add almost nothing against one fall of nearly -1, so the sum is
    /// negative; backwards it is positive. Without the cube, rises and falls would cancel out.
    /// </summary>
    private static void AssertTone(float hertz, float[] heard)
    {
        int crossings = 0;
        double way = 0;
        for (int i = 1; i < heard.Length; i++)
        {
            crossings += heard[i - 1] < 0 != heard[i] < 0 ? 1 : 0;
            way += Math.Pow(heard[i] - heard[i - 1], 3);
        }

        if (hertz == 0)
        {
            Assert.True(heard.Max() < 0.003f, $"{heard.Max()}");
            return;
        }

        Assert.Equal(MathF.Abs(hertz), crossings * 24000f / heard.Length, MathF.Abs(hertz) * 0.06f);
        Assert.Equal(-MathF.Sign(hertz), Math.Sign(way));
    }

    /// <summary>
    /// The steepest step between two neighbouring samples, which is large for the fall of the saw
    /// and small once high tones are filtered out.
    /// </summary>
    private static float Sharpness(float[] heard) => Enumerable.Range(1, heard.Length - 1).Max(i => MathF.Abs(heard[i] - heard[i - 1]));

    private float Loudness() => MathF.Sqrt(Hear(Stage.Step).Average(static sample => sample * sample));

    /// <summary>
    /// The wait gives the slider time to reach the animal before anything is measured.
    /// </summary>
    private void TouchAnimal(string name)
    {
        Finger.Tap(Here.Find(name)!);
        Stage.Run(1.5f);
    }

    /// <summary>
    /// Each play must advance one frame, to which the 1600 values rendered after it belong: two
    /// channels of 800 samples, of which the even indexes keep one. Twenty frames give 16000
    /// samples, and dropping the first 2400, three frames, leaves 13600 without the change that
    /// came before. ToArray is needed because the next round overwrites the same buffer.
    /// </summary>
    private float[] Hear(Action play)
    {
        float[] output = new float[1600];
        return [.. Enumerable.Range(0, 20).SelectMany(_ =>
        {
            play();
            sounds.Mixer.Render(output);
            return output.Where(static (_, i) => i % 2 == 0).ToArray();
        }).Skip(2400)];
    }
}
