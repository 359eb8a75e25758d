/*
 * Wires triggers to their sources and records in which order and how often they fire. Sources are
 * a number, scene events, taps, an action that takes a second, and actors chosen by a trait.
 * Triggers are connected through the scene objects that carry them, and most tests run Stage.Step
 * once after the wiring and before the first stimulus. Wind and SlowAction are small components
 * that let a test control a value or a duration.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Tests.Triggers;

public sealed class TriggerTests : CastingTest
{
    private readonly SceneEvent on = new() { Name = "On" };
    private readonly SceneEvent off = new() { Name = "Off" };

    private ISceneEventsController Events => PlaySet.Container.Require<ISceneEventsController>();

    [Fact]
    public void A_number_fires_when_it_comes_to_be_as_compared()
    {
        SceneObject wind = PlaySet.Create("Wind");
        ObservableValue<float> strength = wind.Add<Wind>().Strength;
        List<float> fired = [];
        New<FloatTrigger>(it => (it.referenceObject, it.comparisonType, it.targetFloatValue) = (wind, FloatTrigger.ComparisonType.Greater, 5))
            .Triggered.Subscribe(_ => fired.Add(strength.Value));
        Stage.Step();
        // The trigger fires when the comparison becomes true, not while it stays true. 6 fires, 7
        // does not because 6 was already above 5, 4 makes it ready again, and 8 fires.
        foreach (float value in new float[] { 3, 6, 7, 4, 8 })
        {
            strength.Value = value;
        }

        Assert.Equal([6, 8], fired);
    }

    [Fact]
    public void A_switch_of_two_triggers_tells_only_changes()
    {
        SceneObject turnOn = New<SceneEventTrigger>(it => it.triggerEvents.Add(on)).SceneObject;
        SceneObject turnOff = New<SceneEventTrigger>(it => it.triggerEvents.Add(off)).SceneObject;
        var adapter = New<TrueFalseTriggerAdapter>(it => (it.trueTriggerObjects, it.falseTriggerObjects) = ([turnOn], [turnOff]));
        var whenOff = New<TriggerOnBoolState>(it => (it.boolTriggerObject, it.triggerWhenTrue) = (adapter.SceneObject, false));
        // Both streams write into one list, so their order is checked as well as their number.
        List<string> told = [];
        adapter.Triggered.Subscribe(state => told.Add($"{state}"));
        whenOff.Triggered.Subscribe(_ => told.Add("off"));
        Stage.Step();
        // The second "on" and the second "off" change nothing and must stay silent. Five events
        // thus give three changes, and the change to false also fires whenOff.
        foreach (SceneEvent happening in new[] { on, on, off, off, on })
        {
            Events.OneShot(happening);
        }

        Assert.Equal(["True", "False", "off", "True"], told);
    }

    [Fact]
    public void Quick_fingers_fire_once_and_some_triggers_only_ever_once()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, template => template.Add<OnTapTrigger>());
        List<string> fired = [];
        kippo.Get<OnTapTrigger>()!.Triggered.Subscribe(_ => fired.Add("tap"));
        New<ActorTappedTrigger>(it => (it.actor, it.onePress) = (kippo, true)).Triggered.Subscribe(_ => fired.Add("first"));
        Stage.Step();
        var finger = new Finger(Stage);
        // The second tap comes 0.2 s after the first and is swallowed. The third comes another 0.5
        // s later and counts for OnTapTrigger, while the trigger with onePress has already had its
        // one turn.
        finger.Tap(kippo).Wait(0.2f).Tap(kippo).Wait(0.5f).Tap(kippo);
        Assert.Equal(["tap", "first", "tap"], fired);
    }

    [Fact]
    public void An_action_that_is_started_again_is_done_once()
    {
        SceneObject start = New<SceneEventTrigger>(it => it.triggerEvents.Add(on)).SceneObject;
        SceneObject slow = New<SlowAction>().SceneObject;
        int done = 0;
        New<ActionPerformedTrigger>(it => (it.triggerObject, it.actionObject) = (start, slow)).Triggered.Subscribe(_ => done++);
        Stage.Step();
        Events.OneShot(on);
        Stage.Run(0.6f);
        // The action needs 1 s and is started again after 0.6 s. The first run would have ended at
        // 1.0 s, yet nothing is done at 1.2 s, because the restart replaced it. The second run
        // ends at 1.6 s, before the check at 1.7 s.
        Events.OneShot(on);
        Stage.Run(0.6f);
        Assert.Equal(0, done);
        Stage.Run(0.5f);
        Assert.Equal(1, done);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void Actors_that_come_fire_once_or_whenever_they_come_again(bool repeated, int expected)
    {
        var here = new Trait { Name = "Here" };
        (MonoActor a, MonoActor b) = (AddActor("A", Vector3.Zero), AddActor("B", Vector3.UnitX));
        SceneObject source = New<TraitBasedActorSource>(it => it.mustHaveTraits.Add(here)).SceneObject;
        int fired = 0;
        New<ActorInAreaTrigger>(it => (it.actorSourceObject, it.repeatedTriggering) = (source, repeated)).Triggered.Subscribe(_ => fired++);
        Stage.Step();
        // Three arrivals: A comes, leaves and comes again, then B comes. With repeated triggering
        // each of them fires; without it, just the first.
        a.AddTrait(here);
        a.RemoveTrait(here);
        a.AddTrait(here);
        b.AddTrait(here);
        Assert.Equal(expected, fired);
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        // The Events property takes the controller from the scene's container, so the scene must
        // have one before a test sends its first event.
        scene.Create("Events").Add<SceneEventsController>();
    }

    private sealed class Wind : Component, IReferenceFloat
    {
        /// <summary>
        /// Can be written by the test, while the trigger sees the same object as read-only through
        /// Value.
        /// </summary>
        public ObservableValue<float> Strength { get; } = new(0);

        public ReadOnlyObservableValue<float> Value => Strength;
    }

    private sealed class SlowAction : Component, IAction
    {
        public Observable<Unit> ActionStream() => After.Seconds(1);
    }
}
