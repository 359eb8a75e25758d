/*
 * Checks the small components that turn taps, time, visibility, scene events and calls into
 * designer events. Most tests follow one pattern: Say makes an event that writes a word to Heard,
 * the component is set up with it, and the words are compared in order. Complaints about a wrong
 * setup or index are read from Messages instead.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;

namespace Bravonauts.Tests.TapToys;

public sealed class EventTests : ToyTest
{
    [Fact]
    public void Anything_that_is_seen_can_be_made_to_answer_a_tap()
    {
        SceneObject chest = AddBox("Chest");
        AddBox("Lid").Transform.SetParent(chest.Transform);
        // Set after SetParent, since the place is relative to the chest.
        chest.Find("Lid")!.Transform.LocalPosition = new Vector3(0, 2, 0);
        chest.Add<OnTapEvent>(tap => tap.tapEvent = Say("chest"));
        SceneObject poster = Room.Create("Poster");
        poster.Transform.SetPositionAndRotation(new Vector3(-3, 0, 0), Rotations.FromEuler(0, 0, 45));
        poster.Add<SpriteRenderer>(picture => picture.sprite = new Sprite(new Texture("White", 1, 1, [255, 255, 255, 255]), pixelsPerUnit: 1));
        poster.Add<OnTapEvent>(tap => tap.tapEvent = Say("poster"));
        Stage.Step();

        Finger.Tap(chest);
        Finger.Tap(chest.Find("Lid")!);
        Finger.Drag(chest, Spot.Viewport(0.9f, 0.9f));
        Finger.Tap(poster);
        // The tap on the lid counts for its parent, and a drag that starts on the chest counts
        // like a tap. The poster has no collider added here and is found by its turned sprite.
        Assert.Equal(["chest", "chest", "chest", "poster"], Heard);
    }

    [Fact]
    public void A_list_tells_which_one_was_tapped()
    {
        SceneObject[] drums = [AddBox("Low", -2), AddBox("High", 2), AddBox("Stone")];
        drums[0].Add<TouchInputComponent>();
        drums[1].Add<TouchInputComponent>();
        Array.ForEach(drums, drum => drum.Add<BoxCollider>());
        Room.Create("Band").Add<OnTapEventFromList>(list =>
        {
            list.tappableObjects = [.. drums];
            list.onTapEvent.Call(Heard, (heard, drum) => heard.Add(drum.Name));
        });
        Stage.Step();
        // The object without a touch component is reported and left out, and the others in the
        // list still work.
        Assert.Equal("Stone does not have an ITouchInputComponent attached", Assert.Single(Messages).Text);

        Finger.Tap(drums[1]).Tap(drums[2]).Tap(drums[0]);
        Assert.Equal(["High", "Low"], Heard);
    }

    [Fact]
    public void Timers_add_up_until_they_are_stopped()
    {
        TimedEvent timer = Room.Create("Clock")
            .Add<TimedEvent>(made => (made.timerValue, made.repeating, made.onTimerComplete) = (2, true, Say("tick")));
        timer.OneShotTimer(5);
        Stage.Run(4.9f);
        Assert.Empty(Heard);
        Stage.Run(2.2f);
        // The one-shot fires at 5 seconds. As the timer repeats, it goes on with its own value of
        // 2 and fires again at 7.
        Assert.Equal(2, Heard.Count);
        timer.StartTimer();
        Stage.Run(2.1f);
        // Starting does not replace the running timer: one fires at 9 seconds, the other at 9.1.
        Assert.Equal(4, Heard.Count);
        timer.RestartTimer();
        Stage.Run(2.1f);
        // Restarting drops both earlier timers, which were due at about 11 and 11.1 seconds, and
        // leaves one that fires at 11.2.
        Assert.Equal(5, Heard.Count);
        timer.StopTimer();
        Stage.Run(5);
        Assert.Equal(5, Heard.Count);
    }

    /// <summary>
    /// With 0 seconds the repeat would be due again at once, so stopping from within the event has
    /// to take effect before the next round.
    /// </summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(0)]
    public void A_timer_can_be_stopped_by_its_own_event(float seconds)
    {
        TimedEvent timer = Room.Create("Clock")
            .Add<TimedEvent>(made => (made.timerValue, made.repeating, made.onTimerComplete) = (seconds, true, Say("tick")));
        timer.onTimerComplete.Call(timer, own => own.StopTimer());
        timer.StartTimer();
        Stage.Run(2);
        Assert.Single(Heard);
    }

    [Fact]
    public void Coming_into_view_and_leaving_it_is_told()
    {
        SceneObject bird = AddBox("Bird", 90);
        bird.Add<OnVisibleEvent>(view => (view.onVisible, view.onInvisible) = (Say("seen"), Say("gone")));
        IfOnScreenEvent gate = bird.Add<IfOnScreenEvent>(relay => relay.designerEvent = Say("sings"));
        // Starting out of view tells nothing, not even "gone". The gate passes its event on in the
        // middle round alone, when the bird is in view.
        foreach (float x in (float[])[90, 0, 90])
        {
            bird.Transform.Position = new Vector3(x, 0, 0);
            Stage.Run(0.1f);
            gate.TryDoEvent();
        }

        Assert.Equal(["seen", "sings", "gone"], Heard);
    }

    [Fact]
    public void A_scene_event_is_answered_unless_another_is_under_way()
    {
        var (knock, night) = (new SceneEvent { Name = "Knock" }, new SceneEvent { Name = "Night" });
        ISceneEventsController events = Room.Container.Require<ISceneEventsController>();
        Room.Create("Door").Add<OnOneShotSceneEvent>(answers => answers.events =
        [
            new() { sceneEvent = knock, cannotHaveActiveSceneEvents = [night], onSceneEvent = Say("open") },
            new() { sceneEvent = knock, onSceneEvent = Say("bark") },
        ]);
        FireOneshotSceneEvent hand = Room.Create("Hand").Add<FireOneshotSceneEvent>(fire => fire.sceneEvent = knock);
        Stage.Step();

        events.StartEvent(night);
        hand.FireEvent();
        events.EndEvent(night);
        hand.FireEvent();
        // During the night only the second answer is free to react. Afterwards both do, in the
        // order of the list.
        Assert.Equal(["bark", "open", "bark"], Heard);
    }

    [Fact]
    public void Lists_and_switches_take_turns()
    {
        EventList list = Room.Create("List").Add<EventList>(made => made.events = [Say("0"), Say("1"), Say("2")]);
        list.NextAndIterate();
        list.NextAndIterate();
        list.NextAndIterate();
        list.CurentAndIterate();
        list.DoCurrentEvent();
        // NextAndIterate steps on and then fires, wrapping round: 1, 2, 0. CurentAndIterate fires
        // 0 and then steps on, so DoCurrentEvent gives 1.
        Assert.Equal("12001", string.Concat(Heard));

        list.DoIndex(3);
        Assert.Equal("Event list index out of range", Assert.Single(Messages).Text);

        Heard.Clear();
        ToggleDesignerEvent lamp = Room.Create("Lamp").Add<ToggleDesignerEvent>(made => (made.toggle_TRUE, made.toggle_FALSE) = (Say("T"), Say("F")));
        lamp.Toggle();
        lamp.Toggle();
        lamp.Toggle(true);
        lamp.Toggle();
        // The switch begins as true, so the first toggle says F. Setting it to true when it is
        // true already still fires T.
        Assert.Equal("FTTF", string.Concat(Heard));
    }

    [Fact]
    public void A_counter_stops_at_its_limit_and_says_so()
    {
        Label label = Room.Create("Menu").Add<Canvas>().AddElement<Label>("Count", new Vector2(100, 50));
        SimpleCounter_Text counter =
            label.SceneObject.Add<SimpleCounter_Text>(made =>
                (made.useMax, made.optionalMax, made.maximumReached) = (true, 3, Say("full")));
        for (int i = 0; i < 4; i++)
        {
            counter.Change(1);
            Heard.Add(label.text);
        }

        // The event comes before the text is read, so "full" stands ahead of "3". The fourth
        // change leaves the count at 3 but says "full" again.
        Assert.Equal(["1", "2", "full", "3", "full", "3"], Heard);
    }
}
