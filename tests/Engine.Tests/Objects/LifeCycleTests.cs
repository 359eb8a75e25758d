/*
 * Checks when and in what order the engine calls a component's hooks as objects are created,
 * hidden, moved, destroyed or ended with their scene. The tests build objects in the scene from
 * StageTest, advance it a frame at a time with Stage.Step, and compare recorded strings with the
 * expected sequence. Witness records its own hooks in Told and can act from inside a hook through
 * OnTold. Usual, First and Last write into one list handed to several components, so that the
 * order across objects shows. The lists only grow, so a test clears them once its setup is done
 * and only later calls matter.
 */
using System.Numerics;
using R3;

namespace Engine.Tests.Objects;

public sealed class LifeCycleTests : StageTest
{
    [Fact]
    public void A_component_added_in_a_running_scene_wakes_at_once_and_starts_before_its_first_update()
    {
        var witness = Scene.Create("Lamp").Add<Witness>();
        // No frame has run yet, so both entries come from within Add itself.
        Assert.Equal(["wake", "enable"], witness.Told);

        Stage.Step();
        Assert.Equal(["wake", "enable", "start", "update", "late update"], witness.Told);
    }

    [Fact]
    public void A_hidden_object_sleeps_until_it_is_shown_and_can_be_hidden_again()
    {
        SceneObject parent = Scene.Create("Cupboard");
        parent.SetActive(false);
        // The cup itself is active; only the hidden parent keeps it asleep.
        var witness = Scene.Create("Cup", parent.Transform).Add<Witness>();
        Stage.Step();
        // Even a whole frame brings no hook, so waking itself is put off, not only enabling.
        Assert.Empty(witness.Told);

        parent.SetActive(true);
        Assert.Equal(["wake", "enable"], witness.Told);
        parent.SetActive(false);
        // The cup was shown and hidden between two frames, so this step finds it inactive and
        // brings neither start nor update.
        Stage.Step();
        Assert.Equal(["wake", "enable", "disable"], witness.Told);
    }

    [Fact]
    public void A_destroyed_object_counts_as_gone_at_once_but_ends_with_the_frame()
    {
        SceneObject pumpkin = Scene.Create("Pumpkin");
        SceneObject candle = Scene.Create("Candle", pumpkin.Transform);
        var witness = candle.Add<Witness>();
        var ended = new List<string>();
        candle.WhenDestroyed.Subscribe(_ => ended.Add("stream"));
        Stage.Step();
        witness.Told.Clear();

        pumpkin.Destroy();
        // The cast hides the static type, so the question is asked as for a reference known only
        // as object. The component is two steps away from what was destroyed: it sits on the child
        // of the pumpkin.
        Assert.False(((object)witness).Exists());
        // Gone is not yet ended: the hooks wait for the end of the frame, which comes with the
        // next step.
        Assert.Empty(witness.Told);

        Stage.Step();
        Assert.Equal(["disable", "destroy"], witness.Told);
        Assert.Equal(["stream"], ended);
        Assert.Null(Scene.Find("Candle"));
    }

    /// <summary>
    /// The first moment is no hook name, so the car's witness ignores it and the test moves the
    /// duck itself between Destroy and the step. The other two are told during the step, while the
    /// car is being ended.
    /// </summary>
    [Theory]
    [InlineData("at once")]
    [InlineData("disable")]
    [InlineData("destroy")]
    public void Who_leaves_a_destroyed_object_in_time_lives_on_and_the_scene_can_end(string moment)
    {
        SceneObject car = Scene.Create("Car");
        SceneObject wheel = Scene.Create("Wheel", car.Transform);
        SceneObject duck = Scene.Create("Duck", car.Transform);
        var rider = duck.Add<Witness>();
        car.Add<Witness>(witness => witness.OnTold = told =>
        {
            if (told == moment)
            {
                duck.Transform.SetParent(null);
            }
        });
        Stage.Step();

        car.Destroy();
        if (moment == "at once")
        {
            duck.Transform.SetParent(null);
        }

        Stage.Step();
        // The car ended in the step before. Clearing here and stepping once more shows whether the
        // rider still gets updates afterwards.
        rider.Told.Clear();
        Stage.Step();
        // The wheel made no move to leave, so it shares the fate of the car in all three cases.
        Assert.True(wheel.IsDestroyed);

        // When the car itself is told of its end, all that hung on it has ended.
        bool isInTime = moment != "destroy";
        Assert.Equal(isInTime, duck.Exists());
        Assert.Equal(isInTime ? ["update", "late update"] : [], rider.Told);

        // A duck that got away hangs on nothing, yet it still belongs to the old scene and has to
        // end when that closes.
        Stage.Scenes.Open(new SceneDefinition("Next", 3, _ => { }));
        Assert.True(duck.IsDestroyed);
    }

    [Fact]
    public void What_is_hung_on_something_gone_stands_by_itself_and_ends_with_the_scene()
    {
        SceneObject peg = Scene.Create("Peg", new Vector3(0, 2, 0));
        peg.Destroy();
        // The step completes the destruction, so the peg has fully ended before anything is hung
        // on it.
        Stage.Step();

        SceneObject hat = Scene.Create("Hat");
        // The hat's local position is zero and is kept, so it lands where the peg last stood, at
        // (0, 2, 0). The copy takes the (5, 0, 0) given to Spawn as its place in the world.
        hat.Transform.SetParent(peg.Transform, keepWorldPose: false);
        SceneObject copy = hat.Spawn(new Vector3(5, 0, 0), Quaternion.Identity, peg.Transform);
        Assert.Equal((new Vector3(0, 2, 0), new Vector3(5, 0, 0)), (hat.Transform.Position, copy.Transform.Position));
        Assert.Equal((hat, copy), (Scene.Find("Hat"), Scene.Find("Hat(Clone)")));

        Stage.Scenes.Open(new SceneDefinition("Next", 3, _ => { }));
        Assert.True(hat.IsDestroyed && copy.IsDestroyed);
    }

    [Fact]
    public void A_component_that_has_ended_ends_once_and_begins_nothing_anew()
    {
        SceneObject lamp = Scene.Create("Lamp");
        var witness = lamp.Add<Witness>();
        var other = lamp.Add<Witness>();
        Stage.Step();
        // This ends the component alone; the lamp and the other witness live on.
        witness.Destroy();
        Stage.Step();
        witness.Told.Clear();

        // Four ways to stir a component that has ended: switching it off, switching it on, a call
        // after no delay, and a routine, which has to come back already over.
        witness.Enabled = false;
        witness.Enabled = true;
        witness.CallLater("ring", 0, () => witness.Told.Add("ring"));
        Assert.True(witness.StartRoutine(new List<int> { 1, 2 }.GetEnumerator()).IsOver);
        Stage.Run(0.1f);
        Assert.Empty(witness.Told);

        // The component is asked to end, and then its whole object ends at once before that
        // request had its frame. Single allows other entries but only one "destroy".
        other.Destroy();
        lamp.DestroyNow();
        Stage.Step();
        Assert.Single(other.Told, "destroy");
    }

    [Fact]
    public void Hiding_reaches_all_below_though_one_of_them_leaves_meanwhile()
    {
        SceneObject shelf = Scene.Create("Shelf");
        SceneObject ball = Scene.Create("Ball", shelf.Transform);
        // For hooks other than "disable" the ball is set to the parent it already has, so it
        // leaves the shelf only while the shelf is being hidden. A walk over the children that was
        // upset by this could miss the doll.
        ball.Add<Witness>(witness => witness.OnTold = told => ball.Transform.SetParent(told == "disable" ? null : ball.Transform.Parent));
        var doll = Scene.Create("Doll", shelf.Transform).Add<Witness>();

        shelf.SetActive(false);
        Assert.Equal(["wake", "enable", "disable"], doll.Told);
    }

    [Fact]
    public void Who_is_moved_from_one_hidden_place_to_another_before_its_turn_is_hidden_too()
    {
        SceneObject cupboard = Scene.Create("Cupboard");
        cupboard.SetActive(false);
        SceneObject shelf = Scene.Create("Shelf");
        Witness doll = null!;
        // The shelf's witness wakes before the doll exists, hence the question mark. Later it is
        // told "disable" and moves the doll to the cupboard, so the doll is hidden before and
        // after the move and must still hear "disable" exactly once.
        shelf.Add<Witness>(witness => witness.OnTold = told => doll?.Transform.SetParent(cupboard.Transform));
        doll = Scene.Create("Doll", shelf.Transform).Add<Witness>();

        shelf.SetActive(false);
        Assert.Equal(["wake", "enable", "disable"], doll.Told);
    }

    [Fact]
    public void What_a_start_creates_starts_in_the_same_frame_after_all_others()
    {
        var order = new List<string>();
        Scene.Create("First").Add<Starter>(starter => starter.OnStarted = () =>
        {
            order.Add("first");
            // Created while starts are under way, it has to wait for "second", which was already
            // in line, but not for the next frame.
            Scene.Create("Created").Add<Starter>(created => created.OnStarted = () => order.Add("created"));
        });
        Scene.Create("Second").Add<Starter>(starter => starter.OnStarted = () => order.Add("second"));

        Stage.Step();
        Assert.Equal(["first", "second", "created"], order);
    }

    [Fact]
    public void Kinds_start_and_update_in_their_stated_order_and_equals_in_that_of_the_scene()
    {
        var order = new List<string>();
        foreach (string name in new[] { "a", "b", "c" })
        {
            SceneObject made = Scene.Create(name);
            // The kinds are added in the reverse of their stated order, so the result cannot come
            // from the order of adding.
            made.Add<Last>(last => last.Order = order);
            made.Add<Usual>(usual => usual.Order = order);
            made.Add<First>(first => first.Order = order);
        }

        Stage.Step();
        string[] expected = ["First a", "First b", "First c", "Usual a", "Usual b", "Usual c", "Last a", "Last b", "Last c"];
        // All starts come before the first update, also across kinds.
        Assert.Equal([.. expected.Select(told => "start " + told), .. expected.Select(told => "update " + told)], order);
    }

    [Fact]
    public void Nobody_updates_twice_when_the_first_of_an_earlier_kind_comes_meanwhile()
    {
        var order = new List<string>();
        Scene.Create("a").Add<Usual>(usual => usual.Order = order);
        // The first component of kind First appears while updates are running, and its order of -5
        // puts it before Usual, which has had its turn. If the running pass lost its place through
        // this, "Usual a" would be updated again.
        Scene.Create("b").Add<Witness>(witness => witness.OnTold = told =>
        {
            if (told == "update")
            {
                Scene.Create("c").Add<First>(first => first.Order = order);
            }
        });

        Stage.Step();
        Assert.Single(order, "update Usual a");
    }

    [Fact]
    public void An_exception_costs_only_the_callback_it_happened_in()
    {
        // Broken is created before Fine, so its exception comes up while Fine still waits for its
        // start. The single logged error must name the object.
        Scene.Create("Broken").Add<Starter>(starter => starter.OnStarted = () => throw new InvalidOperationException("stuck"));
        var witness = Scene.Create("Fine").Add<Witness>();
        Stage.Step();

        Assert.Contains("update", witness.Told);
        Assert.Contains("Broken", Assert.Single(TakeErrors()));
    }

    private class Usual : Component
    {
        [NotCopied]
        public List<string> Order = [];

        /// <summary>
        /// GetType gives the derived name, so First and Last report as themselves through these
        /// inherited hooks.
        /// </summary>
        protected internal override void OnStart() => Order.Add($"start {GetType().Name} {SceneObject.Name}");

        protected internal override void OnUpdate() => Order.Add($"update {GetType().Name} {SceneObject.Name}");
    }

    /// <summary>
    /// Lower numbers run earlier; Usual states none and comes between -5 and 5.
    /// </summary>
    [RunOrder(Start = -5, Update = -5)]
    private sealed class First : Usual;

    [RunOrder(Start = 5, Update = 5)]
    private sealed class Last : Usual;

    private sealed class Starter : Component
    {
        [NotCopied]
        public Action OnStarted = () => { };

        protected internal override void OnStart() => OnStarted();
    }

    private sealed class Witness : Component
    {
        public Action<string> OnTold = _ => { };

        public List<string> Told { get; } = [];

        protected internal override void OnWake() => Tell("wake");

        protected internal override void OnEnable() => Tell("enable");

        protected internal override void OnStart() => Tell("start");

        protected internal override void OnUpdate() => Tell("update");

        protected internal override void OnLateUpdate() => Tell("late update");

        protected internal override void OnDisable() => Tell("disable");

        protected internal override void OnDestroy() => Tell("destroy");

        private void Tell(string what)
        {
            // The entry is written before the callback runs, so Told keeps the true order even
            // when the callback sets off further hooks.
            Told.Add(what);
            OnTold(what);
        }
    }
}
