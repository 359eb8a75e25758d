using Engine;
using R3;

namespace Engine.Tests.Objects;

public sealed class LifeCycleTests : StageTest
{
    [Fact]
    public void A_component_added_in_a_running_scene_wakes_at_once_and_starts_before_its_first_update()
    {
        var witness = Scene.Create("Lamp").Add<Witness>();
        Assert.Equal(["wake", "enable"], witness.Told);

        Stage.Step();
        Assert.Equal(["wake", "enable", "start", "update", "late update"], witness.Told);
    }

    [Fact]
    public void A_hidden_object_sleeps_until_it_is_shown_and_can_be_hidden_again()
    {
        SceneObject parent = Scene.Create("Cupboard");
        parent.SetActive(false);
        var witness = Scene.Create("Cup", parent.Transform).Add<Witness>();
        Stage.Step();
        Assert.Empty(witness.Told);

        parent.SetActive(true);
        Assert.Equal(["wake", "enable"], witness.Told);
        parent.SetActive(false);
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
        Assert.False(((object)witness).Exists());
        Assert.Empty(witness.Told);

        Stage.Step();
        Assert.Equal(["disable", "destroy"], witness.Told);
        Assert.Equal(["stream"], ended);
        Assert.Null(Scene.Find("Candle"));
    }

    [Fact]
    public void What_a_start_creates_starts_in_the_same_frame_after_all_others()
    {
        var order = new List<string>();
        Scene.Create("First").Add<Starter>(starter => starter.OnStarted = () =>
        {
            order.Add("first");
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
            made.Add<Last>(last => last.Order = order);
            made.Add<Usual>(usual => usual.Order = order);
            made.Add<First>(first => first.Order = order);
        }

        Stage.Step();
        string[] expected = ["First a", "First b", "First c", "Usual a", "Usual b", "Usual c", "Last a", "Last b", "Last c"];
        Assert.Equal([.. expected.Select(told => "start " + told), .. expected.Select(told => "update " + told)], order);
    }

    [Fact]
    public void An_exception_costs_only_the_callback_it_happened_in()
    {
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

        protected internal override void OnStart() => Order.Add($"start {GetType().Name} {SceneObject.Name}");

        protected internal override void OnUpdate() => Order.Add($"update {GetType().Name} {SceneObject.Name}");
    }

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
        public List<string> Told { get; } = [];

        protected internal override void OnWake() => Told.Add("wake");

        protected internal override void OnEnable() => Told.Add("enable");

        protected internal override void OnStart() => Told.Add("start");

        protected internal override void OnUpdate() => Told.Add("update");

        protected internal override void OnLateUpdate() => Told.Add("late update");

        protected internal override void OnDisable() => Told.Add("disable");

        protected internal override void OnDestroy() => Told.Add("destroy");
    }
}
