/*
 * Plays fingers and a mouse on a small scene and compares what the objects are told with an
 * expected transcript. AddToy makes a box with listeners, these write lines such as "Duck Down" to
 * the shared list, and Finger moves the pointer and plays the frames. The list keeps growing, so a
 * test with several gestures clears it in between or looks only at its end. Distinct is used where
 * a drag may repeat its Drag line over several frames.
 */
using System.Numerics;
using R3;

namespace Engine.Tests.Pointer;

public sealed class GestureTests : StageTest
{
    /// <summary>
    /// Shared with the listeners that AddToy adds. xUnit makes a new instance for each test, so it
    /// starts empty.
    /// </summary>
    private readonly List<string> heard = [];
    private readonly Finger finger;

    public GestureTests()
    {
        finger = new Finger(Stage);
        // The camera stands at z -10, so of two toys in line the one with the lower z is hit
        // first.
        Scene.Create("Eye").Add<Camera>().Transform.Position = new Vector3(0, 0, -10);
    }

    [Fact]
    public void A_tap_is_down_up_and_click_and_a_drag_begins_and_moves_in_one_frame()
    {
        SceneObject duck = AddToy("Duck", Vector3.Zero);
        finger.Tap(duck);
        Assert.Equal(["Duck Down", "Duck PotentialDrag", "Duck Up", "Duck Click"], heard);

        heard.Clear();
        Vector2 place = ScreenPlaces.Of(duck).Center;
        // A pull of 30 does not yet begin a drag, one of 40 does. The duck owns the drag itself
        // and is still under the finger at the end, so it is clicked as well.
        finger.Down(duck).MoveTo(place + new Vector2(30, 0));
        Assert.Equal(["Duck Down", "Duck PotentialDrag"], heard);
        finger.MoveTo(place + new Vector2(40, 0)).Up();
        Assert.Equal(["Duck Down", "Duck PotentialDrag", "Duck BeginDrag", "Duck Drag", "Duck Up", "Duck Click", "Duck EndDrag"], heard.Distinct());
    }

    [Fact]
    public void To_find_what_is_seen_under_a_finger_costs_no_memory()
    {
        SceneObject duck = new("Duck");
        for (int i = 0; i < 3; i++)
        {
            new SceneObject("Part", duck.Transform, new Vector3(0, 0, i)).Add<MeshRenderer>(it => it.mesh = Shapes.Ball(0.5f));
        }

        duck.Add<TouchedAsSeen>();
        Scene.Add(duck);
        Vector2 place = ScreenPlaces.Of(duck).Center;
        Pointers pointers = Stage.Get<Pointers>();
        // The parts stand at z 0, 1 and 2, so the first child is the nearest. This pick also warms
        // up the one measured next.
        Assert.Same(duck.Transform.Children[0].SceneObject, pointers.Pick(place).Object);
        Assert.Equal(0, Garbage.Of(() => pointers.Pick(place)));
    }

    [Fact]
    public void A_finger_that_slips_taps_and_a_drag_sets_out_late_without_a_leap()
    {
        SceneObject duck = AddToy("Duck", Vector3.Zero);
        Vector2 place = ScreenPlaces.Of(duck).Center;
        Vector2? clicked = null;
        // Begins with the press position, so that the first gap measured below runs from there.
        List<Vector2> seen = [place];
        duck.Get<ClickListener>()!.answer = (_, data) => clicked = data.Position;
        duck.Get<DragListener>()!.answer = (_, data) => seen.Add(data.Position);
        finger.Drag(place, place + new Vector2(30, 0), 0.2f);
        // The click names the place of the press, not the one 30 further on where the finger
        // lifted.
        Assert.Equal(place, clicked);
        Assert.DoesNotContain("Duck BeginDrag", heard);

        finger.Down(place).MoveTo(place + new Vector2(0, 120), 1).Wait(0.2f);
        Assert.Equal(place + new Vector2(0, 120), seen[^1]);
        // More than 30 has been pulled when the drag begins. The reported positions may not jump
        // that far at once, yet have to end up at the finger.
        Assert.True(seen.Zip(seen.Skip(1), Vector2.Distance).Max() < 7);
        finger.Up();
    }

    [Fact]
    public void One_record_lives_from_press_to_release()
    {
        SceneObject duck = AddToy("Duck", Vector3.Zero);
        SceneObject pond = AddToy("Pond", new Vector3(3, 0, 5));
        HashSet<PointerData> records = [];
        List<(bool IsDragging, string Under)> ends = [];
        duck.Get<DragListener>()!.answer = (_, data) =>
        {
            records.Add(data);
            // Takes the duck out from under the finger, so that the hit names the pond and not the
            // dragged object itself.
            duck.Transform.Position = new Vector3(0, 50, 0);
            if (data.IsDragging)
            {
                ends.Add((data.IsDragging, data.Hit.Object?.Name ?? "nothing"));
            }
        };

        finger.Drag(duck, pond);
        PointerData record = Assert.Single(records);
        Assert.Equal(duck, record.PressHit.Object);
        Assert.Equal((true, "Pond"), ends[^1]);
        Assert.Equal("Eye", record.PressCamera!.SceneObject.Name);
        Assert.Equal(ScreenPlaces.Of(pond).Center, record.Position);
        Assert.False(record.IsDragging);

        duck.Transform.Position = Vector3.Zero;
        // A tap tells PotentialDrag too, which is enough to bring the new press's record to the
        // drag listener.
        finger.Tap(duck);
        Assert.Equal(2, records.Count);
    }

    [Fact]
    public void Press_click_and_drag_each_find_their_own_nearest_handler()
    {
        SceneObject wall = AddToy("Wall", Vector3.Zero);
        SceneObject brick = AddToy("Brick", new Vector3(0, 0, -1), wall, "click");
        finger.Tap(brick);
        // Brick has no press or drag listener, so those events go up to its parent, while the
        // click stops at Brick.
        Assert.Equal(["Wall Down", "Wall PotentialDrag", "Wall Up", "Brick Click"], heard);

        // A drag that belongs to another object takes the press away: no tap when it ends on the same button.
        heard.Clear();
        SceneObject button = AddToy("Button", new Vector3(0, 0, -2), wall, "press click");
        Vector2 place = ScreenPlaces.Of(button).Center;
        finger.Down(button).MoveTo(place + new Vector2(50, 0)).MoveTo(place).Up();
        // Button Up falls between the wall's BeginDrag and its first Drag, before the finger
        // lifts.
        Assert.Equal(["Button Down", "Wall PotentialDrag", "Wall BeginDrag", "Button Up", "Wall Drag", "Wall EndDrag"], heard.Distinct());
    }

    [Fact]
    public void A_pull_at_what_no_drag_moves_is_a_tap_as_soon_as_it_is_one()
    {
        SceneObject button = AddToy("Button", Vector3.Zero, hears: "press click");
        Vector2 place = ScreenPlaces.Of(button).Center;
        Vector2? clicked = null;
        button.Get<ClickListener>()!.answer = (_, data) => clicked = data.Position;
        finger.Down(button).MoveTo(place + new Vector2(60, 0));
        // The click comes while the finger is still down and names the press position; the long
        // way out and back adds no second one.
        Assert.Equal(place, clicked);
        finger.MoveTo(place + new Vector2(600, 0)).MoveTo(place).Up();
        Assert.Equal(["Button Down", "Button Click", "Button Up"], heard);
    }

    [Fact]
    public void Who_slides_off_a_button_takes_the_press_back()
    {
        SceneObject leave = AddToy("Leave", Vector3.Zero, hears: "press click");
        Button button = leave.Add<Button>();
        Vector2 place = ScreenPlaces.Of(leave).Center;
        // With a Button component the click waits for the release: 600 away it is lost, 40 away it
        // is still given. Setting answersPulls brings back the click during the pull, so sliding
        // off no longer cancels it.
        finger.Drag(place, place + new Vector2(600, 0));
        Assert.Equal(["Leave Down", "Leave Up"], heard);

        finger.Drag(place, place + new Vector2(40, 0));
        Assert.Equal("Leave Click", heard[^1]);

        heard.Clear();
        button.answersPulls = true;
        finger.Drag(place, place + new Vector2(600, 0));
        Assert.Equal(["Leave Down", "Leave Click", "Leave Up"], heard);
    }

    [Fact]
    public void A_pull_is_a_tap_also_where_drags_are_told_but_nobody_cares_for_them()
    {
        SceneObject door = AddToy("Door", Vector3.Zero, hears: "press click");
        DragTeller teller = door.Add<DragTeller>(it => it.heard = heard);
        Vector2 place = ScreenPlaces.Of(door).Center;
        // While IsLed is unset the pull counts as a click and BeginDrag is told after it; once it
        // is set, the drag is told and no click.
        finger.Drag(place, place + new Vector2(600, 0));
        Assert.Equal(["Door Down", "Door Click", "Door BeginDrag", "Door Up"], heard);

        heard.Clear();
        teller.IsLed = true;
        finger.Drag(place, place + new Vector2(600, 0));
        Assert.Equal(["Door Down", "Door BeginDrag", "Door Up"], heard);
    }

    [Fact]
    public void A_running_drag_can_be_handed_to_something_made_in_that_moment()
    {
        SceneObject menu = AddToy("Menu", Vector3.Zero);
        SceneObject? brick = null;
        menu.Get<DragListener>()!.answer = (kind, data) =>
        {
            if (kind == PointerEvent.Drag && brick == null)
            {
                brick = AddToy("Brick", new Vector3(0, 3, 0));
                // The Drag and EndDrag that follow go to DragTarget. Menu has already had its
                // BeginDrag, so the handler sends one to the new target itself; Menu, being
                // destroyed, hears neither Up nor EndDrag.
                data.DragTarget = brick;
                Assert.True(brick.Send(PointerEvent.BeginDrag, data));
                menu.Destroy();
            }
        };

        finger.Down(menu).MoveTo(new Vector2(960, 700)).MoveTo(new Vector2(960, 720)).Up();
        Assert.Equal(["Menu Down", "Menu PotentialDrag", "Menu BeginDrag", "Menu Drag", "Brick BeginDrag", "Brick Drag", "Brick EndDrag"], heard.Distinct());
    }

    [Theory]
    [InlineData("focus")]
    [InlineData("switch")]
    [InlineData("touch")]
    public void A_lost_finger_ends_its_drag_without_a_click(string loss)
    {
        SceneObject duck = AddToy("Duck", Vector3.Zero);
        EventSystem events = Scene.Create("Events").Add<EventSystem>();
        finger.Down(duck).MoveTo(new Vector2(1010, 540));
        // Leaves only what the loss itself causes in the list.
        heard.Clear();
        switch (loss)
        {
            case "focus":
                Stage.Get<Device>().SetFocus(false);
                break;
            case "switch":
                events.Enabled = false;
                break;
            default:
                Stage.Get<Pointers>().Report(new PointerSample(0, PointerPhase.Lost, default));
                break;
        }

        Stage.Step();
        Assert.Equal(["Duck Up", "Duck EndDrag"], heard);

        finger.MoveTo(new Vector2(990, 540)).Up();
        // The later move and release belong to no press any more and tell nothing, so the count
        // stays at the two lines above.
        Assert.Equal(2, heard.Count);
        events.Enabled = true;
        finger.Tap(duck);
        Assert.Contains("Duck Click", heard);
    }

    [Fact]
    public void A_release_that_ends_the_object_clicks_nothing_in_its_place()
    {
        AddToy("Behind", new Vector3(0, 0, 4));
        SceneObject balloon = AddToy("Balloon", Vector3.Zero);
        balloon.Get<PressListener>()!.answer = (kind, _) =>
        {
            if (kind == PointerEvent.Up)
            {
                // The click would come after Up. By then the balloon is gone, and the toy behind
                // it must not inherit the click.
                balloon.DestroyNow();
            }
        };
        finger.Tap(balloon);
        Assert.Equal(["Balloon Down", "Balloon PotentialDrag", "Balloon Up"], heard);
    }

    [Fact]
    public void Fingers_hold_their_own_things_and_can_be_asked_for_all_frame()
    {
        SceneObject left = AddToy("Left", new Vector3(-3, 0, 0));
        SceneObject right = AddToy("Right", new Vector3(3, 0, 0));
        var second = new Finger(Stage, 1) { PlaysStage = false };
        Pointers pointers = Stage.Get<Pointers>();

        // This finger plays no frames of its own, so its 0.25 of waiting and dragging runs within
        // the 0.5 of the other finger's drag.
        second.Wait(0.05f).Drag(right, new Vector2(1500, 800), 0.2f);
        finger.Drag(left, new Vector2(300, 800), 0.5f);
        // Sorted by name, because the right toy is let go first.
        Assert.Equal(["Left EndDrag", "Right EndDrag"], heard.Where(line => line.EndsWith("EndDrag")).Order());
        Assert.Empty(pointers.Touches);

        // Down and up within one frame still take a frame each.
        List<string> seen = [];
        Stage.On(FramePhase.Update, () => seen.Add($"{pointers.Main.Id} {pointers.Main.WentDown} {pointers.Main.IsHeld} {pointers.Main.WentUp}"));
        pointers.Report(new PointerSample(PointerData.Mouse, PointerPhase.Down, new Vector2(5, 5)));
        pointers.Report(new PointerSample(PointerData.Mouse, PointerPhase.Up, new Vector2(5, 5)));
        Stage.Run(0.05f);
        Assert.Equal(["-1 True True False", "-1 False False True", "-1 False False False"], seen);
    }

    [Fact]
    public void A_stream_makes_its_object_a_handler_of_that_kind_only()
    {
        SceneObject wall = AddToy("Wall", Vector3.Zero);
        SceneObject lamp = AddToy("Lamp", new Vector3(0, 0, -1), wall, "");
        List<PointerData> clicks = [];
        // Lamp has no listeners, and subscribing to Click makes it a handler for clicks alone.
        // Down still goes up to Wall, and Send returns false for it here.
        lamp.When(PointerEvent.Click).Subscribe(clicks.Add);

        finger.Tap(lamp);
        Assert.Single(clicks);
        Assert.Equal(["Wall Down", "Wall PotentialDrag", "Wall Up"], heard);
        Assert.False(lamp.Send(PointerEvent.Down, new PointerData()));
        Assert.True(lamp.Send(PointerEvent.Click, new PointerData()));
        Assert.Equal(2, clicks.Count);
    }

    [Fact]
    public void A_resting_finger_taps_what_walks_away_under_it()
    {
        SceneObject beetle = AddToy("Beetle", Vector3.Zero);
        int taps = 0;
        beetle.When(PointerEvent.Click).Subscribe(_ => taps++);
        var finger = new Finger(Stage);

        finger.Down(beetle);
        // The beetle moves and the finger does not, so the release still counts as a tap. In the
        // drag after that the finger itself leaves the beetle, and no tap follows.
        beetle.Transform.Position = new Vector3(3, 0, 0);
        finger.Up();
        Assert.Equal(1, taps);
        finger.Drag(beetle, finger.Position);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_click_can_be_handed_on_to_whatever_lies_behind()
    {
        SceneObject glass = AddToy("Glass", new Vector3(0, 0, -3));
        AddToy("Stone", Vector3.Zero, null, "");
        AddToy("Duck", new Vector3(0, 0, 3));
        glass.Get<ClickListener>()!.answer = (_, data) =>
        {
            List<PointerHit> hits = [];
            data.Hit.Caster!.Cast(data.Position, hits);
            Assert.Equal(["Glass", "Stone", "Duck"], hits.Select(hit => hit.Object!.Name));
            // The search ends at the first object whose Send returns true. Stone has no listener
            // and returns false; Glass is skipped, as sending it the click would call this same
            // answer again.
            Assert.Equal("Duck", hits.First(hit => hit.Object != glass && hit.Object!.Send(PointerEvent.Click, data)).Object!.Name);
        };
        finger.Tap(glass);
        Assert.Equal("Duck Click", heard[^1]);
    }

    [Fact]
    public void A_handler_that_throws_does_not_stop_the_gesture()
    {
        SceneObject duck = AddToy("Duck", Vector3.Zero);
        duck.Get<PressListener>()!.answer = (_, _) => throw new InvalidOperationException("quack");
        finger.Tap(duck);
        Assert.Contains("Duck Click", heard);
        // The listener throws once for Down and once for Up.
        Assert.Equal(2, TakeErrors().Length);
    }

    private SceneObject AddToy(string name, Vector3 at, SceneObject? parent = null, string hears = "press click drag")
    {
        SceneObject toy = Scene.Create(name);
        // The parent comes first, so that the position set next is the toy's final place whatever
        // it hangs on.
        toy.Transform.SetParent(parent?.Transform);
        toy.Transform.Position = at;
        toy.Add<BoxCollider>();
        // An empty string must add no listener. Without RemoveEmptyEntries it would split into one
        // empty word, which would fall to the last arm and add a DragListener.
        foreach (string kind in hears.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Listener listener = kind switch
            {
                "press" => toy.Add<PressListener>(),
                "click" => toy.Add<ClickListener>(),
                _ => toy.Add<DragListener>(),
            };
            listener.heard = heard;
        }

        return toy;
    }
}
