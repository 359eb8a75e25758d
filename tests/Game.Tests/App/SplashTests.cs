/*
 * Plays the splash screen and the animated logo on a simulated stage and checks what is visible
 * and audible at chosen moments. The constructor builds three picture groups and one screen over
 * them, and a listener on Complete sets the flag that the first two tests read at their end. Time
 * passes only through Stage.Run, so every check depends on the seconds run before it.
 */
using Bravonauts.App;
using Quillory.Core;
using Quillory.Inputs;

namespace Bravonauts.Tests.App;

public sealed class SplashTests : StageTest
{
    private readonly CanvasGroup[] groups = new CanvasGroup[3];
    private readonly SplashScreen splash;
    private bool isComplete;

    public SplashTests()
    {
        ServiceContainer.AddService<IHardwareButtonService>(HardwareButtonService.Instance);
        for (int i = 0; i < groups.Length; i++)
        {
            groups[i] = Scene.Create($"Splash {i}").Add<CanvasGroup>();
        }

        splash = Scene.Create("Splash").Add<SplashScreen>(screen => screen.splashGroups = groups);
        splash.Complete.Listen(() => isComplete = true);
    }

    [Fact]
    public void Each_picture_stays_and_fades_before_the_next()
    {
        // Times add up: full at 3.9 s, transparent at 5.3 s, replaced by the second picture at 5.6
        // s, and all three done by 16.6 s.
        Stage.Run(3.9f);
        Assert.Equal((1, true, false), (groups[0].alpha, groups[0].SceneObject.ActiveSelf, groups[1].SceneObject.ActiveSelf));
        Stage.Run(1.4f);
        Assert.Equal(0, groups[0].alpha);
        Stage.Run(0.3f);
        Assert.Equal((false, true), (groups[0].SceneObject.ActiveSelf, groups[1].SceneObject.ActiveSelf));
        Stage.Run(11);
        Assert.True(isComplete);
        Assert.All(groups, group => Assert.False(group.SceneObject.ActiveSelf));
    }

    [Fact]
    public void A_tap_or_a_key_goes_on_at_once()
    {
        Stage.Run(0.5f);
        new Finger(Stage).Tap(Spot.Viewport(0.5f, 0.5f));
        Stage.Run(1.6f);
        Assert.True(groups[1].SceneObject.ActiveSelf);
        // The tap has left the first picture, so two key presses leave the second and the third,
        // each with 1.6 s for the change.
        for (int i = 0; i < 2; i++)
        {
            Stage.Get<Keyboard>().Report(Key.Escape, isDown: true);
            Stage.Run(1.6f);
        }

        Assert.True(isComplete);
        // A key that comes after completion must not cause a warning or an error.
        Stage.Get<Keyboard>().Report(Key.Escape, isDown: true);
        Stage.Run(0.1f);
        Assert.DoesNotContain(Messages, message => message.Level > LogLevel.Info);
    }

    [Fact]
    public void A_moving_logo_vanishes_behind_its_colour_with_its_sound()
    {
        SceneObject logo = Scene.Create("Logo");
        AnimatedSplash animated = logo.Add<AnimatedSplash>(made =>
        {
            made.animator = logo.Add<Animator>(animator => animator.controller = new AnimatorController { Name = "Logo" }.Triggers("Play"));
            made.audioSource = logo.Add<AudioSource>();
            // Five seconds of silence, so the clip could not have run out by itself when the test
            // finds nothing playing after 1.6 s.
            made.audioClip = AudioClip.FromSamples("jingle", new float[48000 * 5], 48000);
            made.fadeOutRenderer = Scene.Create("Cover").Add<SpriteRenderer>(cover => cover.SceneObject.SetActive(false));
        });
        animated.Play();
        Stage.Run(0.5f);
        Assert.Single(Stage.Get<SoundSystem>().Playing);
        // The fade lasts one second: halfway, the volume has fallen to 0.5 and the cover's alpha
        // has risen to 0.5.
        animated.StopAndFadeOut(1);
        Stage.Run(0.5f);
        Assert.Equal(0.5f, animated.audioSource.Volume, 0.05f);
        Assert.Equal(0.5f, animated.fadeOutRenderer.color.A, 0.05f);
        Stage.Run(0.6f);
        Assert.Empty(Stage.Get<SoundSystem>().Playing);
        Assert.Equal(animated.backgroundColor, animated.fadeOutRenderer.color);
    }
}
