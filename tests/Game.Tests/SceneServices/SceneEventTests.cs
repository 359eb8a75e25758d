/*
 * Covers scene events and named streams: counting of active events, the delayed notice about where
 * the child came from, and streams that follow the scene being played. Open builds a scene with
 * the loading service bound and a SceneEventsController in place before the test adds its own
 * components. What subscribers hear is gathered in one list and compared in order.
 */
using Bravonauts.App;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Tests.SceneServices;

public sealed class SceneEventTests : StageTest
{
    private readonly SceneEvent party = new() { Name = "Party" };
    private readonly List<string> heard = [];

    [Fact]
    public void An_event_that_began_twice_ends_twice()
    {
        SceneEventsController events = Scene.Create("Services").Add<SceneEventsController>();
        events.ActiveEventStarted.Subscribe(started => heard.Add($"+{events.ActiveEvents.Contains(started)}")).AddTo(events);
        events.ActiveEventEnded.Subscribe(ended => heard.Add($"-{events.ActiveEvents.Contains(ended)}")).AddTo(events);

        // Ending an event that has not begun is ignored and tells nobody.
        events.EndEvent(party);
        events.StartEvent(party);
        events.StartEvent(party);
        // This one only shares the name. It is another instance, so it takes nothing off the count
        // of the party begun twice.
        events.EndEvent(new SceneEvent { Name = "Party" });
        events.EndEvent(party);
        events.EndEvent(party);

        // A starting event is already among the active ones when it is announced. After the first
        // end one start is still open, hence "-True"; the second end removes it before telling,
        // hence "-False".
        Assert.Equal(["+True", "+True", "-True", "-False"], heard);
    }

    /// <summary>
    /// Only an origin equal to the emitter's mainMenu keeps it quiet. With no origin at all (null)
    /// the event is still sent.
    /// </summary>
    [Theory]
    [InlineData("Garden", true)]
    [InlineData(null, true)]
    [InlineData("MainMenu", false)]
    public void A_scene_hears_soon_that_the_child_does_not_come_from_the_menu(string? origin, bool isTold)
    {
        var loading = Ways.From(origin);
        Scene scene = Open(loading, (services, _) =>
            services.Add<SceneLoadedSceneEventEmitter>(emitter => (emitter.mainMenu, emitter.comingFromSubsceneSceneEvent) = ("MainMenu", party)));
        scene.Container.Require<ISceneEventsController>().OneShotEvents.Subscribe(told => heard.Add(told.ToString()!));

        // The notice comes between 0.4 and 0.7 seconds after the scene opens, which leaves room to
        // subscribe after opening it.
        Stage.Run(0.4f);
        Assert.Empty(heard);
        Stage.Run(0.3f);
        Assert.Equal(isTold ? ["Party"] : [], heard);
    }

    [Fact]
    public void A_stream_that_an_asset_names_is_always_that_of_the_playing_scene()
    {
        // The event object is made once and outlives both scenes, so it has to look up the current
        // scene's stream on each use.
        var ring = new UnitScriptableStreamEvent { Name = "Ring" };
        for (int visit = 1; visit <= 2; visit++)
        {
            Open(new Ways(), (services, _) => services.Add<StreamsManager>());
            ring.Subscribe(_ => heard.Add("ring"));
            ring.GetObservable().Subscribe(_ => heard.Add("observed"));
            ring.Emit(Unit.Default);
            // Each visit adds two entries, one per way of subscribing. If the first visit's
            // subscribers were still listening, the second would bring the count to 6 instead of
            // 4.
            Assert.Equal(2 * visit, heard.Count);
        }
    }

    [Fact]
    public void A_name_keeps_its_type_and_everybody_hears_the_notice_first()
    {
        StreamsManager streams = Scene.Create("Services").Add<StreamsManager>();
        streams.Notifications.Subscribe(notice => heard.Add($"notice {notice.Value}"));
        streams.Subscribe<int>("Score", value => heard.Add($"score {value}"));

        streams.Emit("Score", 3, addToHistory: false);
        // The first use fixed "Score" to int, so asking for it as string gives null and logs the
        // mismatch checked below.
        Assert.Null(streams.GetOrCreateObservable<string>("Score"));
        streams.GetOrCreateObservable<int>("Score")!.Subscribe(_ => heard.Add("after the end"));
        streams.SceneObject.Destroy();
        Stage.Step();
        // After the manager is destroyed the named stream is silent for both its subscribers, but
        // Notifications still passes the value on.
        streams.Emit("Score", 4, addToHistory: false);

        Assert.Equal(["notice 3", "score 3", "notice 4"], heard);
        Assert.Equal("StreamsManager: Type mismatch for key Score. Expected System.Int32, but got System.String.", Assert.Single(TakeErrors()));
    }

    private Scene Open(ISceneLoadingService loading, Action<SceneObject, Scene> build) => Stage.Scenes.Open(new SceneDefinition("Play", 3, scene =>
    {
        scene.Container.Bind(loading);
        SceneObject services = scene.Create("Services");
        services.Add<SceneEventsController>();
        build(services, scene);
    }));
}
