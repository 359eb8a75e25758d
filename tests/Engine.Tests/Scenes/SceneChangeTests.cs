/*
 * Checks how scenes are built, woken, swapped and supplied with services. A test gives a
 * SceneDefinition to Define and asks for it by name with Load or Expect, or passes it to Open; the
 * definition's callback then fills the new scene. The small components at the end make the hidden
 * steps visible: Teller reports its life cycle together with the active scene, User takes services
 * in, Provider and Maker bind them, and Server keeps spawning. Failures arrive through TakeErrors,
 * so tests that provoke one have to collect it there.
 */
using R3;

namespace Engine.Tests.Scenes;

public sealed class SceneChangeTests : StageTest
{
    [Fact]
    public void The_old_scene_ends_while_it_is_active_and_the_new_one_wakes_before_the_notices()
    {
        var told = new List<string>();
        Scene.Create("Old").Add<Teller>(teller => teller.Tell = told.Add);
        Stage.Scenes.Unloaded.Subscribe(name => told.Add($"unloaded {name}"));
        Stage.Scenes.ActiveChanged.Subscribe(change => told.Add($"active {change.Old?.Name} to {change.New.Name}"));
        Stage.Scenes.Loaded.Subscribe(scene => told.Add($"loaded {scene.Name}"));
        Stage.Scenes.Define(new SceneDefinition("Next", 3, scene => scene.Create("New").Add<Teller>(teller => teller.Tell = told.Add)));

        SceneLoad load = Stage.Scenes.Load("Next", activate: false);
        // With activate off the load stops at ready: it is not done, and the old scene stays until
        // MayActivate is set.
        Assert.True(Happens(() => load.IsReady, within: 10));

        Assert.False(load.IsDone);
        load.MayActivate = true;
        // Drops what was told during the setup, so that the list holds only the one step in which
        // the scenes change.
        told.Clear();
        Stage.Step();

        // The name after "in" is the active scene at that moment. The old object still ends in
        // Test, while the new one wakes when Next is active already but before ActiveChanged and
        // Loaded tell of it. Its start comes last.
        Assert.Equal(
            ["Old disables in Test", "Old ends in Test", "unloaded Test", "New wakes in Next", "active Test to Next",
                "loaded Next", "New starts in Next"],
            told);
    }

    /// <summary>
    /// Each cake that is destroyed makes the server spawn another, so emptying the scene creates
    /// new objects in the middle of it. A persistent server even outlives the change.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_scene_ends_though_something_in_it_is_served_anew_whenever_it_goes(bool isServerPersistent)
    {
        Server server = (isServerPersistent ? Stage.Scenes.Persistent : Scene).Create("Counter").Add<Server>(it => it.cake = new SceneObject("Cake"));
        Scene.Find("Cake(Clone)")!.Destroy();
        Stage.Step();
        Assert.Equal(2, server.Served);

        Assert.Equal("Next", Stage.Scenes.Open(new SceneDefinition("Next", 3, _ => { })).Name);
        // The upper bound lies far below the 1000 at which Server gives up by itself, so it must
        // be the scene change that ends the chain.
        Assert.InRange(server.Served, 3, 20);
        Assert.Empty(Scene.Roots);
    }

    [Fact]
    public void Installers_bind_before_anything_is_injected_and_hidden_ones_count_too()
    {
        Stage.Scenes.Open(new SceneDefinition("Services", 4, scene =>
        {
            // User is created before Provider, and Provider is hidden. User can get its services
            // only if the installers of all objects, hidden ones included, have run before the
            // first injection.
            scene.Create("User").Add<User>();
            scene.Create("Provider").Add<Provider>();
            scene.Find("Provider")!.SetActive(false);
        }));

        User user = Stage.Scenes.Active.FindAll<User>().Single();
        Assert.NotNull(user.Provider);
        Assert.Equal(3.5f, user.Depth);
        Assert.Null(user.Missing);
    }

    [Fact]
    public void What_installers_and_services_make_at_the_start_wakes_with_the_scene()
    {
        Scene scene = Stage.Scenes.Open(new SceneDefinition("Workshop", 4, scene => scene.Create("Maker").Add<Maker>()));
        Assert.Equal(["By the installer", "By the service"],
            scene.FindAll<User>().FindAll(user => user.IsAwake).Select(user => user.SceneObject.Name));
        // No Provider exists here, so each of the two users lacks Provider and Depth, which makes
        // 2 × 2 errors. Missing is optional and reports nothing.
        Assert.Equal(4, TakeErrors().Length);
    }

    [Fact]
    public void Two_stages_on_one_thread_keep_their_own_time()
    {
        Stage.Run(1);
        // The second stage is created last and its clock stands at 0. The component waking in the
        // first stage must still read 1, so Time has to follow the stage that is at work and not
        // the newest one.
        using (var other = new Stage())
        {
            float woke = 0;
            Stage.Scenes.Open(new SceneDefinition("Next", 4, scene => scene.Create("New").Add<Teller>(teller => teller.Tell = _ => woke = Time.Now)));
            Assert.Equal(1, woke, 3);
        }

        Assert.Equal(1, Time.Now, 3);
    }

    [Fact]
    public void What_outlasts_scenes_serves_them_all()
    {
        Stage.Scenes.Populate(scene =>
        {
            scene.Create("User").Add<User>();
            scene.Create("Provider").Add<Provider>();
        });
        Stage.Scenes.Open(new SceneDefinition("Next", 4, scene => scene.Create("Guest").Add<User>()));

        User user = Stage.Scenes.Persistent.FindAll<User>().Single();
        Assert.NotNull(user.Provider);
        Assert.Same(user.Provider, Stage.Scenes.Active.FindAll<User>().Single().Provider);
    }

    [Fact]
    public void A_service_offered_twice_is_reported_unless_both_are_equal()
    {
        Scene.Container.Bind(2f, "dragZPlane");
        Scene.Container.Bind(2f, "dragZPlane");
        // Only this third binding differs, so there is one error, and the first value stays in
        // force.
        Scene.Container.Bind(5f, "dragZPlane");
        Assert.Contains("dragZPlane", Assert.Single(TakeErrors()));
        Assert.Equal(2f, Scene.Container.Get<float>("dragZPlane"));
    }

    [Fact]
    public void A_plain_object_gets_its_arguments_in_order_and_the_rest_from_the_container()
    {
        Scene.Container.Bind("word");
        // A bare null has no type to infer, so the type is written out. The string is not among
        // the arguments and comes from the container.
        var made = Scene.Container.Create<Plain>(Argument.Of(1f), Argument.Of<Component?>(null), Argument.Of(2f));
        Assert.Equal((1f, 2f, null, "word"), (made.First, made.Second, made.Component, made.Word));
    }

    /// <summary>
    /// "Nowhere" is never defined, and the builder of "Slow" throws. The codes are greater than
    /// int.MaxValue, hence the cast to uint before they are compared.
    /// </summary>
    [Theory]
    [InlineData("Nowhere", 0x80131577)]
    [InlineData("Slow", 0x80131505)]
    public void A_scene_that_cannot_be_built_is_an_error_and_the_old_one_plays_on(string name, uint code)
    {
        Stage.Scenes.Define(new SceneDefinition("Slow", 4, _ => throw new TimeoutException("The planks don't come.")));
        SceneLoad load = Stage.Scenes.Load(name);
        Stage.Step();
        Assert.True(load.IsDone);
        Assert.Equal(code, (uint)load.ErrorCode);
        Assert.Single(TakeErrors());
        Assert.Same(Scene, Stage.Scenes.Active);
    }

    /// <summary>
    /// Expect builds ahead in small portions while the old scene plays. Going to Next, or to Stop
    /// with Next as the scene after it, uses the 40 planks already built; going to Other throws
    /// them away.
    /// </summary>
    [Theory]
    [InlineData("Next", "Next")]
    [InlineData("Stop", "Next")]
    [InlineData("Other", null)]
    public void A_scene_that_is_expected_is_built_while_the_last_one_plays_and_given_up_if_the_child_goes_elsewhere(string chosen, string? onwards)
    {
        var told = new List<string>();
        int planks = 0;
        Stage.Scenes.Define(new SceneDefinition("Next", 4, scene =>
        {
            for (int i = 0; i < 40; i++)
            {
                scene.Create("Plank").Add<Teller>(teller => teller.Tell = told.Add);
                planks++;
                Thread.Sleep(1);
            }
        }));
        Stage.Scenes.Define(new SceneDefinition("Stop", 5, _ => { }));
        Stage.Scenes.Define(new SceneDefinition("Other", 6, _ => { }));

        Stage.Scenes.Expect("Next");
        Assert.True(Happens(() => planks > 0, within: 10));

        // The sleeps stretch the building over at least 40 milliseconds, so a count between 1 and
        // 39 shows that it was interrupted and not done in one go.
        Assert.InRange(planks, 1, 39);
        if (onwards != null)
        {
            Assert.True(Happens(
                () =>
                {
                    // The wish is repeated in every round until all planks stand.
                    Stage.Scenes.Expect("Next");
                    return planks == 40;
                },
                within: 10));
        }

        Assert.Same(Scene, Stage.Scenes.Active);
        // The planks exist by now, but none has woken, since their scene is not active yet.
        Assert.Empty(told);
        Stage.Scenes.Load(chosen, onwards: chosen == "Stop" ? onwards : null);
        Stage.Step();
        Assert.Equal(chosen, Stage.Scenes.Active.Name);
        // After Next or Stop all 40 planks are kept and none may be added. After Other nothing is
        // kept, so a later load has to build 40 new ones on top of the count so far.
        int kept = onwards == null ? 0 : planks;
        int soFar = planks;
        Assert.True(Happens(() => Stage.Scenes.Active.Name == "Next" || Stage.Scenes.Load("Next").IsDone, within: 10));

        Assert.Equal(40 - kept, planks - soFar);
        Assert.Equal("Plank wakes in Next", told[0]);
    }

    [Fact]
    public void Frames_that_share_a_picture_build_at_a_wanted_scene_once()
    {
        int planks = 0;
        Stage.Scenes.Define(new SceneDefinition("Next", 4, scene =>
        {
            while (planks < 100)
            {
                planks++;
                scene.Create("Plank");
                Thread.Sleep(5);
            }
        }));
        Stage.Scenes.Load("Next");
        Stage.Step();
        int first = planks;
        // While this is set, frames pass without any building, so planks stays at first for the
        // whole 0.1 seconds. Once it is cleared, the load finishes.
        Stage.Scenes.IsCatchingUp = true;
        Stage.Run(0.1f);
        Assert.InRange(first, 1, 99);
        Assert.Equal(first, planks);

        Stage.Scenes.IsCatchingUp = false;
        Stage.Run(2);
        Assert.Equal("Next", Stage.Scenes.Active.Name);
    }

    /// <summary>
    /// The builder is paused while it is still making the shared value. Another thread that asks
    /// for the same value must get it without waiting for the builder to go on.
    /// </summary>
    [Fact]
    public void Nobody_waits_for_a_builder_who_rests()
    {
        Scene? site = null;
        var shared = new KeptForScenes<SceneObject>(() =>
        {
            SceneObject made = site!.Create("First");
            for (int i = 0; i < 30; i++)
            {
                Thread.Sleep(1);
                made = site.Create("Next");
            }

            return made;
        });
        Stage.Scenes.Define(new SceneDefinition("Next", 4, scene =>
        {
            site = scene;
            scene.Create(shared.Value.Name);
        }));
        Stage.Scenes.Expect("Next");
        // The factory creates its objects in site, so the other thread may ask for the value only
        // once the builder has set it.
        Assert.True(Happens(() => site != null, within: 10));

        var other = new Thread(() => _ = shared.Value);
        other.Start();
        // The time limit turns a deadlock into a failed test instead of a run that hangs.
        Assert.True(other.Join(TimeSpan.FromSeconds(10)));
    }

    /// <summary>
    /// The failure is reported once, though several frames pass, and it is remembered: the later
    /// Load carries the same message without another step.
    /// </summary>
    [Fact]
    public void A_scene_that_fails_while_it_is_expected_fails_for_who_asks_for_it()
    {
        Stage.Scenes.Define(new SceneDefinition("Slow", 4, _ => throw new TimeoutException("The planks don't come.")));
        Stage.Scenes.Expect("Slow");
        Stage.Run(0.1f);
        Assert.Single(TakeErrors());
        Assert.Equal("The planks don't come.", Stage.Scenes.Load("Slow").Error);
        Assert.Same(Scene, Stage.Scenes.Active);
    }

    private sealed class Plain(float first, Component? component, float second, string word)
    {
        public float First => first;

        public Component? Component => component;

        public float Second => second;

        public string Word => word;
    }

    private sealed class Provider : Component, IInstaller
    {
        public void Install(Container container)
        {
            container.Bind(this);
            container.Bind(3.5f, "depth");
        }
    }

    /// <summary>
    /// Makes one user while installing and another only when the lazy service is first asked for,
    /// which happens through its own injected Service.
    /// </summary>
    private sealed class Maker : Component, IInstaller
    {
        [field: Inject]
        public IReadOnlyList<int>? Service { get; private set; }

        public void Install(Container container)
        {
            SceneObject.Scene!.Create("By the installer").Add<User>();
            container.BindLazily<IReadOnlyList<int>>(_ =>
            {
                SceneObject.Scene!.Create("By the service").Add<User>();
                return [];
            });
        }
    }

    private sealed class User : Component
    {
        [field: Inject]
        public Provider? Provider { get; private set; }

        [field: Inject("depth")]
        public float Depth { get; private set; }

        [field: Inject(Optional = true)]
        public IDisposable? Missing { get; private set; }
    }

    private sealed class Server : Component
    {
        public SceneObject cake = null!;

        public int Served { get; private set; }

        protected internal override void OnWake() => Serve();

        private void Serve()
        {
            // Without an end to it the test would never end either.
            if (++Served < 1000)
            {
                // Every cake gets its own subscription, so its end leads to exactly one more call
                // of Serve.
                Own(cake.Spawn().WhenDestroyed.Subscribe(_ => Serve()));
            }
        }
    }

    private sealed class Teller : Component
    {
        [NotCopied]
        public Action<string> Tell = _ => { };

        protected internal override void OnWake() => Say("wakes");

        protected internal override void OnStart() => Say("starts");

        protected internal override void OnDisable() => Say("disables");

        protected internal override void OnDestroy() => Say("ends");

        /// <summary>
        /// The active scene is looked up at the moment of the call, which lets the tests see on
        /// which side of a change a callback ran.
        /// </summary>
        private void Say(string what) => Tell($"{SceneObject.Name} {what} in {Stage.Scenes.Active.Name}");
    }
}
