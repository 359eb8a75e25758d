/*
 * Writes a small film to disk, plays it through the playback service, a scene component or the
 * onboarding scene, and checks what is on the screen and how the end is reported. Every picture
 * has one flat brightness, so a single byte of the current picture tells how far the film has
 * come. The tests share one service, the view that it created and a list that collects the end
 * events. Time moves only when the stage is run, so each check depends on the seconds run before
 * it.
 */
using Engine.Desktop;
using Quillory.StreamingAssets;

namespace Bravonauts.Places.Tests.Shell;

/// <summary>Shows films of 40 plain pictures, 20 a second, each a little brighter than the one before.</summary>
public sealed class FilmTests : GameTest
{
    private const int Size = 16;
    /// <summary>
    /// At 20 pictures a second this makes 2 seconds of film. The spans run in the tests are chosen
    /// around that length.
    /// </summary>
    private const int Count = 40;

    private readonly List<VideoPlaybackEndedEventArgs> ends = [];
    private readonly IVideoPlaybackService service;
    private readonly VideoPlaybackView view;

    /// <summary>
    /// Building the service puts its view into the persistent scene. The search includes inactive
    /// objects because the view is hidden while nothing plays.
    /// </summary>
    public FilmTests()
    {
        AllPlaces.Register(Stage);
        service = new VideoPlaybackServiceBuilder { videoPlaybackView = VideoViewTemplate.Path }.Build()!;
        view = Stage.Scenes.Persistent.FindAll<VideoPlaybackView>(includeInactive: true).Single();
    }

    /// <summary>
    /// All bytes of picture n are n times 5. After 1 second picture 20 is due, which gives about
    /// 100.
    /// </summary>
    private int Brightness => view.videoPlayer.Picture.Pixels[0];

    [Fact]
    public void A_film_runs_to_its_end_and_keeps_the_screen_awake_meanwhile()
    {
        string path = Film();
        service.PlayFullscreen(path, ends.Add);
        Stage.Run(1);
        Assert.InRange(Brightness, 95, 105);
        Assert.False(Stage.Get<Device>().MaySleep);
        // A request during a running film must be dropped without calling back; the callback would
        // fail the test.
        service.PlayFullscreen("another", _ => Assert.Fail("One at a time."));
        // Together with the first second this makes 2.1, just past the end of the film. The event
        // carries the path and a normalized position of 1, since the film ran out.
        Stage.Run(1.1f);
        Assert.Equal(new VideoPlaybackEndedEventArgs(VideoPlaybackEndedState.Completed, path, 1), ends.Single());
        Assert.True(Stage.Get<Device>().MaySleep);
        Assert.False(view.SceneObject.ActiveInHierarchy);
    }

    [Fact]
    public void A_film_is_found_by_its_file_or_else_by_its_key()
    {
        // Relative paths of films are resolved against the shipped folder, so it is pointed to
        // where Film writes.
        Stage.Get<Folders>().Shipped = Folder;
        var film = new StreamingAssetReference { relativePath = Path.GetFileName(Film()) };
        Stage.Get<Resources>().Add("Films/Test", film);
        // Four ways to name a film: a file, a key that is known, a key that is not, and nothing at
        // all. The last two must still report an end, as Stopped and without the loaded callback,
        // so a caller never waits in vain.
        foreach ((SerializablePlayableVideo video, bool exists) in ((SerializablePlayableVideo, bool)[])
            [(new() { streamingAssetVideo = film }, true), (new() { addressableVideo = "Films/Test" }, true),
                (new() { addressableVideo = "Films/None" }, false), (new(), false)])
        {
            bool isLoaded = false;
            ends.Clear();
            video.Play(service, ends.Add, () => isLoaded = true);
            Stage.Run(2.2f);
            Assert.Equal((exists, exists ? VideoPlaybackEndedState.Completed : VideoPlaybackEndedState.Stopped), (isLoaded, ends.Single().State));
        }

        // One message for each of the two failures, in the order of the loop.
        Assert.Equal(["Could not load video file.", "No video file provided."], TakeErrors());
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("no film")]
    [InlineData("cut off")]
    [InlineData("a broken picture")]
    public void A_film_that_cannot_be_shown_ends_too(string fault)
    {
        string path = Film();
        byte[] bytes = File.ReadAllBytes(path);
        switch (fault)
        {
            case "missing":
                path = "";
                break;
            case "no film":
                File.WriteAllText(path, "Once upon a time there was a text.");
                break;
            // The beginning is intact and only the last 100 bytes are gone, so the fault lies at
            // the end of the file.
            case "cut off":
                File.WriteAllBytes(path, bytes[..^100]);
                break;
            default:
                // The length stays the same, but 100 bytes at the end and 300 from the middle on
                // are zeroed, so the damage is in the content.
                bytes.AsSpan(^100..).Clear();
                bytes.AsSpan(bytes.Length / 2, 300).Clear();
                File.WriteAllBytes(path, bytes);
                break;
        }

        service.PlayFullscreen(path, ends.Add);
        // Longer than the whole film, so a fault that is noticed only during playback has shown
        // itself by now. Whatever the fault, there must be exactly one end event, one error and no
        // view left on the screen.
        Stage.Run(3);
        Assert.Equal(VideoPlaybackEndedState.Stopped, ends.Single().State);
        Assert.False(view.SceneObject.ActiveInHierarchy);
        Assert.Single(TakeErrors());
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    public void A_finger_pauses_jumps_and_leaves_on_every_screen(int width, int height)
    {
        Stage.Get<Screen>().SetShape(width, height);
        service.PlayFullscreen(Film(), ends.Add);
        Stage.Run(0.5f);
        // Paused at half a second, on picture 10, which has a brightness of 50. It must still be
        // there after 3 seconds, when the film would long have ended, and the controls have faded
        // out meanwhile.
        view.playPauseButton.Click();
        Stage.Run(3);
        Assert.InRange(Brightness, 45, 55);
        Assert.Equal(0, view.controlsGroup.alpha);

        // A touch on the picture brings the controls back, which the following taps need.
        Finger.Tap(view.pictureButton.SceneObject);
        Stage.Run(0.5f);
        Assert.Equal(1, view.controlsGroup.alpha);
        Finger.Tap(view.rewindButton.SceneObject);
        Assert.Equal(0, view.videoPlayer.Position);
        // 1.5 of 2 seconds is 0.75. The film then plays on for about 0.1 seconds, so the position
        // reported on leaving is near 0.8.
        view.videoPlayer.Position = 1.5f;
        Finger.Tap(view.playPauseButton.SceneObject);
        Stage.Run(0.1f);
        // Checked on each screen shape, since a button that is covered or off the screen could not
        // be reached by a finger.
        Assert.True(ScreenPlaces.TryFindTouchable(view.backButton.SceneObject, out _));
        Finger.Tap(view.backButton.SceneObject);
        Assert.InRange(ends.Single().NormalizedPlayBack, 0.75f, 0.9f);
    }

    /// <summary>
    /// The same tap on the skip button is made at both showings. At the first the film stays open
    /// and runs out, at the second it closes at once.
    /// </summary>
    [Fact]
    public void The_first_film_can_be_left_from_its_second_showing_on()
    {
        Stage.Get<Folders>().Shipped = Folder;
        Stage.Scenes.Define(new SceneDefinition("Next", 50, _ => { }));
        string film = Path.GetFileName(Film());
        foreach (bool canLeave in (bool[])[false, true])
        {
            Stage.Scenes.Open(new SceneDefinition("Intro", 5, scene =>
            {
                OnboardingVideoScene.Build(scene);
                // The manager is set up while the scene is being built, so its film and next scene
                // are in place before the stage runs.
                OnboardingVideoManager manager = scene.FindAll<OnboardingVideoManager>().Single();
                (manager.forceVideoPlayback, manager.nextScene) = (true, "Next");
                manager.onboardingVideo = new SerializablePlayableVideo { streamingAssetVideo = new StreamingAssetReference { relativePath = film } };
            }));
            Stage.Run(0.5f);
            Finger.Tap(view.skipButton.SceneObject);
            Assert.Equal(!canLeave, view.videoPlayer.IsOpen);
            // 3 seconds in all outlast the film, so the next scene must be reached whether the
            // film was skipped or not.
            Stage.Run(2.5f);
            Assert.Equal("Next", Stage.Scenes.Active.Name);
        }

        // The name of an event is the last word of its message. The first showing ends with
        // completed, the second with skipped.
        string[] told = Messages.Select(message => message.Text).Where(text => text.StartsWith("[AppEvent]"))
            .Select(text => text.Split(' ')[^1]).ToArray();
        Assert.Equal(["onboarding_video_played", "onboarding_video_completed", "onboarding_video_played", "onboarding_video_skipped"], told);
    }

    [Fact]
    public void Where_films_come_by_themselves_the_first_visit_shows_one_and_then_every_third()
    {
        Stage.Get<Folders>().Shipped = Folder;
        Stage.Scenes.Define(new SceneDefinition("Next", 50, _ => { }));
        string film = Path.GetFileName(Film());
        List<bool> shown = [];
        for (int visit = 0; visit < 5; visit++)
        {
            // The scene is built anew for each visit, so the number of visits has to be kept
            // outside it. Visits 0 and 3 show the film, and 1, 2 and 4 go on without it.
            Stage.Scenes.Open(new SceneDefinition("Intro", 5, scene =>
            {
                OnboardingVideoScene.Build(scene);
                OnboardingVideoManager manager = scene.FindAll<OnboardingVideoManager>().Single();
                (manager.IsValidPlatform, manager.nextScene) = (true, "Next");
                manager.onboardingVideo = new SerializablePlayableVideo { streamingAssetVideo = new StreamingAssetReference { relativePath = film } };
            }));
            // Enough to see whether a film was opened. The 3 seconds after it let the film run out
            // before the next visit.
            Stage.Run(0.1f);
            shown.Add(view.videoPlayer.IsOpen);
            Stage.Run(3);
            Assert.Equal("Next", Stage.Scenes.Active.Name);
        }

        Assert.Equal([true, false, false, true, false], shown);
    }

    /// <summary>
    /// Neither the service nor its view takes part here: the player draws into the image on its own
    /// object, and the setter gives it the file.
    /// </summary>
    [Fact]
    public void A_film_can_hang_in_a_scene()
    {
        Stage.Get<Folders>().Shipped = Folder;
        string film = Path.GetFileName(Film());
        SceneObject wall = Scene.Create("Wall");
        RawImage picture = wall.Add<RawImage>();
        wall.Add<FilmPlayer>();
        wall.Add<VideoPlayerStreamAssetSetter>(setter => setter.streamingAsset = new StreamingAssetReference { relativePath = film });
        Stage.Run(1);
        Assert.InRange(picture.texture!.Pixels[0], 95, 105);
    }

    [Fact]
    public void Without_a_film_the_child_goes_straight_on()
    {
        // No film is set up in this test, so the scene must lead home by itself within 2 seconds.
        Stage.Scenes.Open("OnboardingVideo");
        Stage.Run(2);
        Assert.Equal(ShellScenes.Home, Stage.Scenes.Active.Name);
    }

    /// <summary>
    /// Writes to the same path each time and so replaces the film before. Returns the full path;
    /// tests that need a relative one take the file name.
    /// </summary>
    private string Film()
    {
        string path = Path.Combine(Folder, "test.film");
        FilmFile.Write(path, Size, Size, 20, Enumerable.Range(0, Count).Select(picture =>
        {
            byte[] dots = new byte[Size * Size * 4];
            // The brightest picture has 39 times 5, or 195, which still fits into a byte. JPEG
            // loses a little, so the tests check ranges and not exact values.
            dots.AsSpan().Fill((byte)(picture * 5));
            return JpegFile.Pack(Size, Size, dots, quality: 90);
        }).ToList());
        return path;
    }
}
