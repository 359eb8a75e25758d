/*
 * Sends the scene loading service from scene to scene and checks what is seen and heard on the
 * way, and what happens when a scene fails. Pond is built at once, Broken throws, and Endless is
 * never finished, which holds the loading scene open while a test looks at it. GoTo only asks for
 * the change; the stage must then be stepped or run before Active tells where the game has
 * arrived. IsShown and Width look in the active scene, so during a change they see the loading
 * scene.
 */
using System.Runtime.CompilerServices;
using R3;

namespace Bravonauts.Places.Tests.Shell;

/// <summary>Plays the real loading scene between small scenes.</summary>
public sealed class SceneChangeTests : GameTest
{
    public SceneChangeTests()
    {
        AllPlaces.Register(Stage);
        Stage.Scenes.Define(new SceneDefinition("Pond", 50, _ => { }));
        Stage.Scenes.Define(new SceneDefinition("Broken", 51, _ => throw new TimeoutException("The planks don't come.")));
        // The builder gives 0.25 again and again and does not come to its end. The loading scene
        // takes that as progress, a quarter of the way.
        Stage.Scenes.Define(new SceneDefinition("Endless", 52, _ => Enumerable.Repeat(0.25f, int.MaxValue)));
    }

    private ISceneLoadingService Service => Stage.Container.Require<ISceneLoadingService>();

    private string Active => Stage.Scenes.Active.Name;

    /// <summary>
    /// A value outside the named ones, here 99, must lead to the planet, and AllBlue shows none of
    /// the names. The whole list is compared, so Error and Bar have to stay hidden too.
    /// </summary>
    [Theory]
    [InlineData(TransitionViewType.AllBlack, "Circle")]
    [InlineData(TransitionViewType.BlueLoading, "Planet")]
    [InlineData((TransitionViewType)99, "Planet")]
    [InlineData(TransitionViewType.PurpleCurtains, "Purple curtains")]
    [InlineData(TransitionViewType.GreenCurtains, "Green curtains")]
    [InlineData(TransitionViewType.KippoCurtains, "Kippo curtains")]
    [InlineData(TransitionViewType.AllBlue, null)]
    public void Each_way_of_changing_shows_its_own_view(TransitionViewType view, string? shown)
    {
        GoTo("Endless", view);
        Stage.Run(0.4f);
        string[] all = ["Circle", "Planet", "Purple curtains", "Green curtains", "Kippo curtains", "Error", "Bar"];
        Assert.Equal(shown == null ? [] : [shown], all.Where(IsShown));
    }

    [Theory]
    [InlineData(TransitionViewType.AllBlack, "000000")]
    [InlineData(TransitionViewType.AllBlue, "2E8FE6")]
    [InlineData(TransitionViewType.BlueLoading, "2E8FE6", true)]
    [InlineData(TransitionViewType.GreenCurtains, null)]
    public void The_last_colour_clears_away_from_the_new_scene(TransitionViewType view, string? color, bool hasFace = false)
    {
        Image cover = Stage.Scenes.Persistent.Find("Colour")!.Get<Image>()!;
        GoTo("Pond", view);
        // Goes frame by frame to stop at the very first one in which Pond is active. A longer run
        // could miss the cover, which is gone 0.6 s later.
        for (int frames = 0; frames < 300 && Active != "Pond"; frames++)
        {
            Stage.Step();
        }

        Assert.Equal(color != null, cover.SceneObject.ActiveInHierarchy);
        Assert.Equal(hasFace, cover.SceneObject.Find("Face")!.ActiveInHierarchy);
        Assert.True(color == null
            || (cover.color.WithAlpha(1) == Color.FromHex(color) && cover.SceneObject.GetInParents<CanvasGroup>()!.alpha > 0.9f));
        Stage.Run(0.6f);
        Assert.False(cover.SceneObject.ActiveInHierarchy);
    }

    [Fact]
    public void A_change_works_after_slow_motion_and_tells_where_the_child_comes_from()
    {
        // Time stands still when the change is asked for. It must go through all the same, leave
        // the scale at 1 and call back exactly once.
        Time.Scale = 0;
        int calls = 0;
        Service.LoadScene(new SceneLoadingRequest("Pond", false, TransitionViewType.BlueLoading, "Garden"), () => calls++);
        Stage.Run(2);
        Assert.Equal(("Pond", 1, 1f), (Active, calls, Time.Scale));
        Assert.Equal("Garden", Service.LatestSceneLoadingRequest!.OriginScene);
    }

    [Fact]
    public void Nobody_hears_how_a_place_is_set_up()
    {
        List<string> heard = [];
        GoTo("KAH_outdoor", TransitionViewType.KippoCurtains);
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(sound => heard.Add(sound.Clip.Name));
        // Listening began right after the request, so a sound started while the place is loaded
        // and built would be in the list as well. Only the three below may be.
        for (int frames = 0; frames < 600 && Active != "KAH_outdoor"; frames++)
        {
            Stage.Step();
        }

        Stage.Run(0.2f);
        Assert.Equal(["garden", "beat_stroll", "garden_loop"], heard);
        Stage.Run(0.2f);
        Stage.Scenes.Active.Find("House")!.Transform.PlaySound("sfx_peg_on");
        Assert.StartsWith("peg_on", heard[^1]);
    }

    /// <summary>Other tests build a place at once. In the app it comes bit by bit.</summary>
    [Theory]
    [InlineData("KAH_outdoor")]
    [InlineData("KVS_main")]
    [InlineData("vuw_main")]
    public void In_a_place_that_was_built_bit_by_bit_everybody_answers(string place)
    {
        GoTo(place, TransitionViewType.KippoCurtains);
        Assert.True(Happens(() => Active == place, within: 60));
        Stage.Run(12);
        int heard = 0;
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(_ => heard++);
        MonoActor[] seen = [.. Stage.Scenes.Active.FindAll<MonoActor>().Where(static actor => ScreenPlaces.TryFindTouchable(actor.SceneObject, out _))];
        Assert.NotEmpty(seen);
        // Where is lazy, so an actor is tested again just before its tap: an earlier tap may have
        // removed or covered it since the list was made.
        foreach (MonoActor actor in seen.Where(static actor => actor.Exists() && ScreenPlaces.TryFindTouchable(actor.SceneObject, out _)))
        {
            heard = 0;
            Finger.Tap(actor.SceneObject).Wait(0.3f);
            Assert.True(heard > 0, $"{actor.Name} is silent.");
        }
    }

    [Fact]
    public void Of_two_quick_wishes_the_second_comes_true()
    {
        // Two requests come with no frame between them and a third 0.3 s later. Endless does not
        // finish, so Pond can only become active if a new wish cuts off the one under way.
        GoTo("Endless", TransitionViewType.AllBlue);
        GoTo("Endless", TransitionViewType.PurpleCurtains);
        Stage.Run(0.3f);
        GoTo("Pond", TransitionViewType.AllBlue);
        Stage.Run(1);
        Assert.Equal("Pond", Active);
    }

    /// <summary>Each place is built while another one is still played in, and the child may turn round.</summary>
    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void A_place_that_is_only_expected_changes_nothing_and_leaves_nothing(string sceneName)
    {
        GoTo("Pond", TransitionViewType.AllBlue);
        Stage.Run(2);
        object before = HowItIs();
        WeakReference built = Expect(AllPlaces.All.Single(place => place.Name == sceneName));
        Assert.True(built.IsAlive);
        Assert.Equal(before, HowItIs());

        GoTo(ShellScenes.Home, TransitionViewType.AllBlue);
        Stage.Run(2);
        // The first collection finds what has a finalizer, the wait lets those run, and the second
        // frees what they still held. Without that the scene could seem alive though nobody uses
        // it.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(built.IsAlive);

        object HowItIs() => (Time.Scale, Stage.Get<Screen>().Shapes, Stage.Get<Lighting>().Look, Stage.Get<Lighting>().Sun,
            Stage.Get<Visibility>().Cameras.Count, Stage.Get<SoundSystem>().Playing.Count());
    }

    /// <summary>In a method of its own, or this thread itself would still know the scene.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference Expect(Place place)
    {
        WeakReference? built = null;
        // Defines the place again around its own builder, just to get hold of the scene. Only a
        // weak reference leaves the lambda, as a strong one could keep alive what the caller wants
        // to see collected.
        Stage.Scenes.Define(new SceneDefinition(place.Name, 53, scene =>
        {
            built = new WeakReference(scene);
            place.BuildWithWayHome(scene);
        }));
        bool isBuilt = false;
        using IDisposable telling = Stage.Scenes.Built.Subscribe(_ => isBuilt = true);
        Stage.Scenes.Expect(place.Name);
        Assert.True(Happens(() => isBuilt, within: 60));
        return built!;
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 8)]
    public void The_new_scene_waits_for_the_warm_up_but_not_for_ever(bool ends, int seconds)
    {
        var work = new TaskCompletionSource();
        Stage.Get<WarmUp>().Work = work.Task;
        GoTo("Pond", TransitionViewType.BlueLoading);
        Stage.Run(5);
        Assert.True(IsShown("Planet"));
        if (ends)
        {
            work.SetResult();
        }

        // Work that never ends holds the scene back for more than 5 s, as the planet shows above,
        // but for less than 5 + 8 = 13 s. Work that ends lets Pond in within 2 s.
        Stage.Run(seconds);
        Assert.Equal("Pond", Active);
    }

    [Fact]
    public void The_globe_answers_a_tap()
    {
        GoTo("Endless", TransitionViewType.BlueLoading);
        Stage.Run(0.5f);
        Finger.Tap(Spot.Viewport(0.5f, 0.55f)).Wait(0.1f);
        Assert.Contains(Stage.Get<SoundSystem>().Playing, sound => sound.Clip.Name.Contains("boing", StringComparison.Ordinal));
        Assert.NotEqual(1.15f, Stage.Scenes.Active.Find("Globe")!.Transform.LocalScale.X, 0.01f);
    }

    [Fact]
    public void The_bar_grows_with_a_download()
    {
        Service.LoadScene(new SceneLoadingRequest("Endless", true, TransitionViewType.BlueLoading, null));
        Stage.Run(0.4f);
        Assert.True(IsShown("Bar"));
        // Endless reports 0.25, so the fill has to be a quarter as wide as the mask. The bar is
        // there because this request is made with true, where GoTo passes false.
        Assert.Equal(Width("Mask") / 4, Width("Fill"), 0.01f);
    }

    [Fact]
    public void A_broken_scene_leads_home()
    {
        GoTo("Broken", TransitionViewType.GreenCurtains);
        Stage.Run(3);
        Assert.Equal(ShellScenes.Home, Active);
        Assert.Equal(Stage.Get<Languages>().Translate("Menu/took_too_long"),
            Stage.Scenes.Active.Find("Message")!.Find("Text")!.Find("Words")!.Get<Label>()!.text);
        Assert.Single(TakeErrors());

        Finger.Tap(Stage.Scenes.Active.Find("Well")!).Wait(0.5f);
        Assert.False(Stage.Scenes.Active.Find("Message")!.Get<UIView>()!.IsShown.Value);
    }

    [Fact]
    public void When_home_is_broken_too_a_button_tries_again()
    {
        Stage.Scenes.Define(new SceneDefinition(ShellScenes.Home, 2, _ => throw new InvalidOperationException("The roof is missing.")));
        GoTo("Broken", TransitionViewType.AllBlack);
        Stage.Run(10);
        Assert.True(IsShown("Error"));
        Assert.Equal(4, TakeErrors().Length);

        // Home is mended while the error is on show. No new request is made: the tap on Again
        // alone must lead there.
        Stage.Scenes.Define(new SceneDefinition(ShellScenes.Home, 2, _ => { }));
        Finger.Tap(Stage.Scenes.Active.Find("Again")!);
        Stage.Run(3);
        Assert.Equal(ShellScenes.Home, Active);
    }

    [Fact]
    public void Without_a_loading_scene_the_old_one_plays_on()
    {
        GoTo("Pond", TransitionViewType.AllBlue);
        Stage.Run(1);
        SceneLoadingRequest? before = Service.LatestSceneLoadingRequest;
        ((SceneLoadingService)Service).loadingScene = "Nowhere";
        Service.LoadScene(new SceneLoadingRequest("Endless", false, TransitionViewType.AllBlue, null), () => Assert.Fail("Nothing was loaded."));
        Stage.Run(1);
        Assert.Equal("Pond", Active);
        // A failed request must not replace the last one, so this has to be the same object and
        // not just an equal one.
        Assert.Same(before, Service.LatestSceneLoadingRequest);
        Assert.Single(TakeErrors());
    }

    private void GoTo(string scene, TransitionViewType view) => Service.LoadScene(new SceneLoadingRequest(scene, false, view, null));

    /// <summary>
    /// Gives false both for a hidden object and for a name that is not in the active scene.
    /// </summary>
    private bool IsShown(string name) => Stage.Scenes.Active.Find(name) is { ActiveInHierarchy: true };

    private float Width(string name) => Stage.Scenes.Active.Find(name)!.Get<UIRect>()!.Size.X;
}
