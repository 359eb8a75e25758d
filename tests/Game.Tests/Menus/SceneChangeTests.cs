/*
 * Checks how one scene leads to the next: the request a loader makes, the delays and curtains
 * before it, the message after a failed load and the way a new scene is revealed. Open builds each
 * scene with the same ways bound as ISceneLoadingService, so a request survives the change of
 * scene and can be read by the test or by the next scene. Time moves only through Stage.Run, and
 * the checks before and after a run show when a request goes out. UICONST.PreviousScene is static
 * and is shared beyond a single scene.
 */
using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.Menus;
using Bravonauts.Sounds;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Tests.Menus;

public sealed class SceneChangeTests : StageTest
{
    private readonly Ways ways = new();

    [Fact]
    public void A_loader_takes_the_child_through_the_view_of_the_way_and_remembers_what_it_left()
    {
        SceneLoader loader = Open("KAH_outdoor").Add<SceneLoader>(it =>
        {
            it.thisScene = "KAH_outdoor";
            var indoor = new SceneAndName(SceneName.KippoladAtHome_indoor, "KAH_indoor");
            it.allScenes = [indoor, new SceneAndName(SceneName.BuildAndPlay, "BuildAndPlay")];
            // The indoor scene is mapped twice, and the first mapping has to win. BuildAndPlay has
            // none and gets BlueLoading instead.
            it.sceneToTransitionViewMappings = [new(indoor, TransitionViewType.KippoCurtains), new(indoor, TransitionViewType.AllBlack)];
        });

        loader.LoadScene(SceneName.KippoladAtHome_indoor, false);
        Stage.Run(0.3f);
        Assert.Equal(new SceneLoadingRequest("KAH_indoor", false, TransitionViewType.KippoCurtains, "KAH_outdoor"), ways.LatestSceneLoadingRequest);

        loader.LoadScene(SceneName.BuildAndPlay, false);
        Stage.Run(0.3f);
        Assert.Equal(TransitionViewType.BlueLoading, ways.LatestSceneLoadingRequest!.TransitionViewType);

        // KippoHq is missing from allScenes, so no request may go out and the one for BuildAndPlay
        // remains the latest.
        loader.LoadScene(SceneName.KippoHq, false);
        Stage.Run(0.3f);
        Assert.Equal("BuildAndPlay", ways.LatestSceneLoadingRequest!.SceneToLoad);

        // Nothing is added to this second scene, so the remembered name is left behind by the
        // loader of the first.
        Open("KAH_indoor");
        Assert.Equal(SceneName.KippoladAtHome_outdoor, UICONST.PreviousScene);
    }

    /// <summary>
    /// The codes are written as uint because these hex values are too large for an int. The
    /// unchecked cast keeps their bits, so 0xFFFFFFFF arrives as -1, which has no message of its
    /// own and gets the generic one.
    /// </summary>
    [Theory]
    [InlineData(0x80070027, "disk")]
    [InlineData(0x80131505, "time")]
    [InlineData(0xFFFFFFFF, "other")]
    public void After_a_failed_load_the_main_menu_says_why_and_forgets_it(uint code, string message)
    {
        // Has to be in place before the menu opens, since the loader finds the failure in the
        // latest request.
        ways.LatestSceneLoadingRequest =
            new SceneLoadingRequest("MainMenu", false, TransitionViewType.AllBlack, null, ErrorRecovering: true,
                LastSceneLoadingErrorCode: unchecked((int)code));
        var messages = new MessagePanel();
        Open("MainMenu", root =>
        {
            root.Add<SceneLoader>(it =>
            {
                it.errorMessageController = messages;
                // The fake panel records the names of these objects, so they have to match the
                // message column of the rows.
                it.downloadingInsufficientDiskSpaceErrorMessage = new SceneObject("disk");
                it.downloadingConnectionTimeoutErrorMessage = new SceneObject("time");
                it.downloadingGenericErrorMessage = new SceneObject("other");
            });
        });
        Stage.Run(0.1f);

        Assert.Equal([message], messages.Shown);
        // With the request cleared, the next visit to the menu does not report the same failure
        // again.
        Assert.Null(ways.LatestSceneLoadingRequest);
    }

    /// <summary>
    /// Null means that there is no request at all, as on a direct start. "MainMenu" is an origin
    /// but equals the controller's mainMenu, so it does not count as a stall.
    /// </summary>
    [Theory]
    [InlineData(null, false)]
    [InlineData("MainMenu", false)]
    [InlineData("jollop_highStriker", true)]
    public void The_fair_knows_who_comes_from_one_of_its_stalls(string? origin, bool isFromStall)
    {
        ways.LatestSceneLoadingRequest = origin == null ? null : new SceneLoadingRequest("jollop_main", false, TransitionViewType.AllBlack, origin);
        // Read directly after Add, without a step, so the answer has to be ready as soon as the
        // component is there.
        Assert.Equal(isFromStall, Open("jollop_main").Add<JollopSceneTransitionController>(it => it.mainMenu = "MainMenu").IsCommingFromSubscene);
    }

    [Fact]
    public void A_new_firing_begins_the_way_to_a_sub_scene_again()
    {
        var bell = new Bell();
        SceneObject root = Open("KAH_outdoor");
        SceneLoader loader = root.Add<SceneLoader>(it => it.allScenes = [new(SceneName.KippoladAtHome_indoor, "KAH_indoor")]);
        SceneObject curtain = root.Scene!.Create("Curtain");
        curtain.Add<Delay>();
        SceneObject button = root.Scene.Create("Bell");
        bell = button.Add<Bell>();
        root.Add<SubSceneLoadingController>(it =>
        {
            it.sceneLoader = loader;
            it.targetScene = SceneName.KippoladAtHome_indoor;
            it.triggers = [button];
            it.transitions = [curtain];
        });
        // Gives the controller time to subscribe; a ring before that would be lost.
        Stage.Run(0.1f);

        // The second ring comes at 0.6 seconds and restarts the curtain's delay of one second. At
        // 1.6 seconds the first ring would long have led on, yet nothing has been requested. By
        // 2.0 seconds the second has, and the count of 1 shows that the first was dropped.
        bell.Ring();
        Stage.Run(0.6f);
        bell.Ring();
        Stage.Run(1);
        Assert.Null(ways.LatestSceneLoadingRequest);
        Stage.Run(0.4f);
        Assert.Equal(1, ways.Count);
    }

    [Fact]
    public void An_actor_who_gets_there_leads_on_and_is_free_again()
    {
        LoadSceneQuest quest = null!;
        Open("KAH_outdoor", root =>
        {
            SceneLoader loader = root.Add<SceneLoader>(it => it.allScenes = [new(SceneName.KippoladAtHome_indoor, "KAH_indoor")]);
            quest = root.Add<LoadSceneQuest>(it => (it.sceneLoader, it.targetScene) = (loader, SceneName.KippoladAtHome_indoor));
        });
        // The quest is cold: half a second without a subscriber must not request a scene.
        // Subscribing starts it, and then one request and one Free are due.
        Observable<IActorQuest.QuestReturn> way = quest.StartQuest(null!, null!);
        Stage.Run(0.5f);
        Assert.Equal(0, ways.Count);
        List<IActorQuest.QuestReturn> ends = [];
        way.Subscribe(ends.Add);
        Stage.Run(0.5f);
        Assert.Equal(1, ways.Count);
        Assert.Equal([IActorQuest.QuestReturn.Free], ends);
    }

    [Fact]
    public void An_entrance_that_is_tapped_twice_closes_its_curtains_and_leads_on_once()
    {
        var cloth = new AnimatorController();
        // The controller has this one state, which stands for the closing of the curtains.
        cloth.AddLayer("Base").AddState("CurtainClose", Clip.Still("Closed", Pose.Rest));
        Button back = null!;
        Open("jollop_main", root =>
        {
            root.Add<AudioService>();
            Animator animator = root.Add<Animator>(it => it.controller = cloth);
            CurtainController curtains = root.Add<CurtainController>(it => it.animator = animator);
            SceneLoader loader = root.Add<SceneLoader>(it => it.allScenes = [new(SceneName.FunfairCapefolkHighStriker, "jollop_highStriker")]);
            back = root.Add<Button>();
            root.Add<FunfairMinigameSceneLoadingController>(it =>
            {
                it.sceneLoader = loader;
                it.targetScene = SceneName.FunfairCapefolkHighStriker;
                it.backButtom = back;
                it.curtains = curtains;
            });
        });
        Stage.Run(0.1f);

        back.Click();
        Stage.Run(0.5f);
        // The second tap falls into the closing. At 1.4 seconds after the first tap no request has
        // gone out yet, and 2 seconds later there is exactly one.
        back.Click();
        Stage.Run(0.9f);
        Assert.Equal(0, ways.Count);
        Stage.Run(2);
        Assert.Equal(1, ways.Count);
    }

    [Fact]
    public void A_scene_is_revealed_in_the_way_that_fits_where_the_child_comes_from()
    {
        // Set before Open, because the transition is chosen from it when the scene begins.
        UICONST.PreviousScene = SceneName.KippoladAtHome_indoor;
        Transform hole = null!;
        Open("KAH_outdoor", root =>
        {
            hole = root.Scene!.Create("Hole").Transform;
            BlackCircleSceneTransitionStrategy circle = root.Add<BlackCircleSceneTransitionStrategy>(it => it.maskTransform = hole);
            root.Add<SceneTransitionsUIController>(it => it.sceneToTransitionStrategyMappings =
                [new SceneToTransitionStrategyMapping { previousScene = SceneName.KippoladAtHome_indoor, sceneTransitionStrategy = circle }]);
        });

        // No time has run yet, so the circle must be at its starting size of 3 as soon as the
        // scene is open. It has closed to 0 after 1.3 seconds.
        Assert.Equal(3, hole.LocalScale.X);
        Stage.Run(1.3f);
        Assert.Equal(0, hole.LocalScale.X, 3);
    }

    /// <summary>
    /// Binds the service before build adds components that may need it. It lets no time pass, so a
    /// test can look at the first moment of a scene or run the stage itself.
    /// </summary>
    private SceneObject Open(string name, Action<SceneObject>? build = null)
    {
        SceneObject root = null!;
        Stage.Scenes.Open(new SceneDefinition(name, 2, scene =>
        {
            scene.Container.Bind<ISceneLoadingService>(ways);
            root = scene.Create("Root");
            build?.Invoke(root);
        }));
        return root;
    }

    private sealed class Bell : Component, ITrigger
    {
        /// <summary>
        /// A plain subject keeps nothing for later subscribers, so Ring reaches only those already
        /// listening.
        /// </summary>
        private readonly Subject<Unit> triggered = new();

        public Observable<Unit> Triggered => triggered;

        public void Ring() => triggered.OnNext(Unit.Default);
    }

    private sealed class Delay : Component, ITrigger
    {
        /// <summary>
        /// Each read makes a new delay, so a way that begins again waits its full second.
        /// </summary>
        public Observable<Unit> Triggered => After.Seconds(1);
    }

    private sealed class MessagePanel : IErrorMessageUIController
    {
        public List<string> Shown { get; } = [];

        /// <summary>
        /// The name is recorded on subscription and not on the call, so Shown proves that the
        /// message was really put up. The stream does not end, as if nobody had closed the message.
        /// </summary>
        public Observable<Unit> ErrorMessageObservable(SceneObject template) => Cold.Defer(() =>
        {
            Shown.Add(template.Name);
            return Observable.Never<Unit>();
        });

        public Observable<bool> ContinuableErrorMessageObservable(SceneObject template) => Observable.Never<bool>();

        public void ShowNonReactiveErrorMessage(SceneObject template) => Shown.Add(template.Name);
    }
}
