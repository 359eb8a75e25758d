/*
 * Drives the toy by calling its handlers directly, as a finger would, and reads the outcome from
 * the pitch of the music bus. The constructor builds one toy for each test from a button, a
 * record, a hand and three variations. The panel test stands apart and uses only its own slide
 * controller.
 */
using Bravonauts.Mixing;
using Bravonauts.Tests.TapToys;

namespace Bravonauts.Tests.Mixing;

public sealed class MixItUpTests : ToyTest
{
    private readonly MixItUpMixerController toy;

    public MixItUpTests() => toy = AddToy();

    private float Pitch => Stage.Get<SoundSystem>().Bus("MixItUp_Music").Pitch;

    [Fact]
    public void A_tap_starts_the_record_and_scratches_it_and_then_it_runs_at_its_own_speed()
    {
        // A begin and an end with no dragging between them make a tap. The pitch is still 0 after
        // 0.3 seconds and has reached 0.75, the record's own speed, by 0.8.
        toy.HandleRecordDragBegin();
        toy.HandleRecordDragEnd();
        Stage.Run(0.3f);
        Assert.Equal((true, 0), (toy.IsActive.Value, Pitch));
        Stage.Run(0.5f);
        Assert.Equal(0.75f, Pitch);
        toy.HandlePlayButtonTapped();
        Assert.False(toy.IsActive.Value);
    }

    /// <summary>
    /// Pitch is the turn per frame times -0.2: -2.5 degrees give 0.5 and 5 degrees give -1. Ten
    /// degrees would give 2 but stop at the upper limit of 1.5.
    /// </summary>
    [Theory]
    [InlineData(-2.5f, 0.5f)]
    [InlineData(-10, 1.5f)]
    [InlineData(5, -1)]
    [InlineData(0, 0)]
    public void The_music_follows_the_record_under_the_finger(float degrees, float pitch)
    {
        toy.HandleRecordDragBegin();
        toy.HandleRecordDragging(new PointerData());
        for (int i = 0; i < 100; i++)
        {
            toy.recordTransform!.Rotate(new(0, 0, degrees));
            Stage.Step();
            Assert.Equal(pitch, Pitch, 0.01f);
        }

        toy.HandleRecordDragEnd();
        // Letting go after a drag restores the speed at once, with no step in between.
        Assert.Equal(0.75f, Pitch);
    }

    [Fact]
    public void The_next_toy_plays_something_else()
    {
        // If picks were even among three clips and could repeat, 20 rounds would pass by luck only
        // about 3 times in 10000.
        for (int i = 0; i < 20; i++)
        {
            string before = toy.musicSource!.clip!.Name;
            toy.RandomizeMusicLoop();
            Assert.NotEqual(before, toy.musicSource.clip.Name);
        }
    }

    [Fact]
    public void The_panel_slides_in_and_out_and_takes_no_order_meanwhile()
    {
        UIRect panel = Room.Create("Panel").Add<UIRect>();
        MixItUpUIController slides = Room.Create("Slides")
            .Add<MixItUpUIController>(it => (it.mixerView, it.rectTransform) = (panel.SceneObject, panel));
        Assert.False(panel.SceneObject.ActiveSelf);
        slides.Show();
        // The panel is still sliding in, so this order is dropped together with its callback:
        // "early" must not turn up in `Heard`.
        slides.Hide(() => Heard.Add("early"));
        Stage.Run(0.8f);
        Assert.Equal((0, true), (panel.AnchoredPosition.Y, panel.SceneObject.ActiveSelf));
        slides.Hide(() => Heard.Add("hidden"));
        Stage.Run(0.3f);
        Assert.Equal(["hidden"], Heard);
        Assert.False(panel.SceneObject.ActiveSelf);
    }

    private MixItUpMixerController AddToy()
    {
        MixItUpPlayButton button = Room.Create("Button")
            .Add<MixItUpPlayButton>(it => (it.playImage, it.pauseImage) = (AddBox("Play"), AddBox("Pause")));
        return Room.Create("Toy").Add<MixItUpMixerController>(it =>
        {
            (it.playButton, it.recordTransform, it.rightHandTransform) = (button, AddBox("Record").Transform, AddBox("Hand").Transform);
            it.musicVariations = [AddSound("one", 2), AddSound("two", 2), AddSound("three", 2)];
            it.musicSource = it.SceneObject.Add<AudioSource>();
        });
    }
}
