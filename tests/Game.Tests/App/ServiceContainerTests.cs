/*
 * Checks the services that the app shares: the container that finds them by type, the Singleton
 * base, the updater that ticks plain objects and the stack of back-button listeners. The small
 * classes at the end count their calls, so that a test can tell once from twice. Several tests
 * open another scene or destroy an object, since what has to outlast a scene and what has to go
 * with it is the main rule here.
 */
using Bravonauts.App;
using Quillory;
using Quillory.Core;
using Quillory.Inputs;

namespace Bravonauts.Tests.App;

public sealed class ServiceContainerTests : StageTest
{
    private interface IThing;

    [Fact]
    public void The_newest_service_holds_and_a_missing_one_costs_a_warning()
    {
        var second = new Thing();
        ServiceContainer.AddService<IThing>(new Thing());
        ServiceContainer.AddService<IThing>(second);
        Assert.Same(second, ServiceContainer.GetService<IThing>());
        // Replacing a service is not worth a message.
        Assert.Empty(Messages);

        // The key is the type named at registration. The objects were added as IThing, so asking
        // for Thing finds nothing.
        Assert.Null(ServiceContainer.GetService<Thing>());
        ServiceContainer.RemoveService<Thing>();
        Assert.Equal([$"No service exists for type {typeof(Thing)}", $"No service of type {typeof(Thing)} to remove"],
            Messages.Select(message => message.Text));
    }

    [Fact]
    public void Services_for_a_scene_go_with_it()
    {
        var lasting = new Thing();
        // No type is named, so this is filed under Thing and doesn't meet the IThing added next.
        ServiceContainer.AddService(lasting);
        ServiceContainer.AddServiceForActiveSceneDuration<IThing>(new Thing());
        Stage.Scenes.Open(new SceneDefinition("Next", 3, _ => { }));
        Assert.Null(ServiceContainer.GetService<IThing>());
        Assert.Same(lasting, ServiceContainer.GetService<Thing>());
    }

    [Fact]
    public void There_is_one_instance_until_it_is_destroyed()
    {
        OneOnly first = OneOnly.Instance;
        Stage.Scenes.Open(new SceneDefinition("Next", 3, _ => { }));
        Assert.Same(first, OneOnly.Instance);
        Assert.Equal("(Singleton) OneOnly", first.SceneObject.Name);
        // Initialising again has no effect: OnInitialize ran when the instance was made.
        first.Initialize();
        Assert.Equal(1, first.timesInitialized);

        first.SceneObject.Destroy();
        OneOnly second = OneOnly.Instance;
        Assert.NotSame(first, second);
        // The step lets the first object's destruction finish, which must not clear the instance
        // that has taken its place.
        Stage.Step();
        Assert.Same(second, OneOnly.Instance);
    }

    [Fact]
    public void Updatables_are_ticked_every_frame()
    {
        var counter = new Counter();
        ServiceUpdater.Instance.Add(counter);
        Stage.Step();
        Stage.Step();
        ServiceUpdater.Instance.Remove(counter);
        Stage.Step();
        Assert.Equal(2, counter.Count);
    }

    [Fact]
    public void Only_the_newest_listener_hears_the_way_back()
    {
        HardwareButtonService service = HardwareButtonService.Instance;
        var below = new Listener();
        var top = new Listener();
        service.PushListener(below);
        service.PushListener(top);
        Stage.Get<Keyboard>().Report(Key.Escape, isDown: true);
        Stage.Step();
        // The key is still held in this second step, yet the press counts once.
        Stage.Step();
        Assert.Equal((0, 1), (below.Count, top.Count));

        // Popping a listener that is not on top throws, but top is removed all the same. The next
        // pop therefore succeeds, and the last one throws because the stack is empty.
        Assert.Throws<InvalidOperationException>(() => service.PopListener(below));
        service.PopListener(below);
        Assert.Throws<InvalidOperationException>(() => service.PopListener(below));
    }

    [Fact]
    public void A_listener_that_went_with_its_scene_is_passed_over()
    {
        var below = new Listener();
        HardwareButtonService.Instance.PushListener(below);
        SplashScreen gone = Scene.Create("Splash").Add<SplashScreen>();
        HardwareButtonService.Instance.PushListener(gone);
        // Destroyed without being popped, so it is still on the stack when the key is pressed; the
        // press must go on to the listener below.
        gone.SceneObject.Destroy();
        Stage.Get<Keyboard>().Report(Key.Escape, isDown: true);
        Stage.Run(0.1f);
        Assert.Equal(1, below.Count);
    }

    private sealed class Thing : IThing;

    private sealed class OneOnly : Singleton<OneOnly>
    {
        public int timesInitialized;

        /// <summary>
        /// Counts how often the base class really initialises the instance.
        /// </summary>
        protected override void OnInitialize() => timesInitialized++;
    }

    private sealed class Counter : IUpdatable
    {
        public int Count { get; private set; }

        public void Update() => Count++;
    }

    private sealed class Listener : IHardwareButtonListener
    {
        public int Count { get; private set; }

        public void BackButton() => Count++;
    }
}
