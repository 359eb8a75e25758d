/*
 * Tests how finger movements become clicks, swipes and drags on touch components, and how these
 * are paused, forwarded, handed over or joined. Listen subscribes to an actor's pointer streams
 * and writes each event to the shared list as kind and name, for example "click Kippo". The tests
 * steer Finger and compare that list, so its order matters as much as its content. Layout changes
 * need a Stage.Step before the finger goes down. Two tests need no list: one follows the data of a
 * dragged thing, the other counts clicks on a composite.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Casting;

public sealed class TouchTests : CastingTest
{
    /// <summary>
    /// The test framework creates a new instance for each test, so the list starts empty every
    /// time.
    /// </summary>
    private readonly List<string> heard = [];

    /// <summary>A small finger slips, swipes and tugs. Only who comes along was not tapped.</summary>
    [Fact]
    public void Whatever_no_drag_moves_takes_a_pull_as_a_tap()
    {
        ITouchInputComponent kippo = Listen(AddActor("Kippo", Vector3.Zero));
        Assert.Equal(1, Clicks(30, 0.1f));
        Assert.Equal(1, Clicks(400, 0.1f));
        Assert.Equal(1, Clicks(400, 1));
        // The finger is still down when the focus goes, so the pull is broken off and must not
        // count as a tap. The focus returns before the finger is lifted.
        Finger.Down(((Component)kippo).SceneObject).MoveTo(Finger.Position + new Vector2(400, 0), 0.1f);
        Stage.Get<Device>().SetFocus(false);
        Stage.Step();
        Assert.DoesNotContain("click Kippo", heard);
        Stage.Get<Device>().SetFocus(true);
        Finger.Up();
        // Listen has already subscribed to Kippo's drag streams and the pulls above were still
        // taps, so listening alone does not claim a pull. Calling KeepFor with the drag's data
        // does, and Take(1) limits that to the next drag.
        kippo.OnDragBegin.Take(1).Subscribe(kippo.KeepFor);
        Assert.Equal(0, Clicks(400, 0.1f));

        // A thing tells at once, unless somebody leads it.
        SceneObject door = PlaySet.Create("Door", new Vector3(3, 1, 0));
        door.Add<BoxCollider>();
        TouchInputComponent touch = door.Add<TouchInputComponent>();
        touch.OnPointerClick.Subscribe(_ => heard.Add("click Door"));
        Stage.Step();
        Finger.Down(door).MoveTo(Finger.Position + new Vector2(60, 0));
        // The finger is still down here: the door clicks during the pull, and neither moving back
        // nor lifting may add a second click.
        Assert.Equal(["click Door"], heard);
        Finger.MoveTo(Finger.Position - new Vector2(60, 0)).Up();
        Assert.Single(heard);
        // For the door, a subscriber to its drag updates is enough to suppress the click. Once the
        // subscription is disposed, the same drag clicks again and the count rises to 2.
        using (touch.OnDragUpdate.Subscribe(_ => { }))
        {
            Finger.Drag(door, Spot.Viewport(0.5f, 0.9f));
            Assert.Single(heard);
        }

        Finger.Drag(door, Spot.Viewport(0.5f, 0.9f));
        Assert.Equal(2, heard.Count);

        // Clears the list before and after, so one gesture never leaks into the next count or into
        // the checks that follow.
        int Clicks(float pixels, float seconds)
        {
            heard.Clear();
            Finger.Down(((Component)kippo).SceneObject);
            Finger.MoveTo(Finger.Position + new Vector2(pixels, 0), seconds).Up();
            int clicks = heard.Count(static what => what == "click Kippo");
            heard.Clear();
            return clicks;
        }
    }

    /// <summary>What a finger touches may lie on a part of the thing behind.</summary>
    [Fact]
    public void Clicks_pass_through_whatever_forwards_them()
    {
        MonoActor window = AddActor("Window", new Vector3(0, 0, -4));
        MonoActor curtain = AddActor("Curtain", new Vector3(0, 0, -2));
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, it =>
        {
            // With the actor's own collider off, the finger can only hit the child. The click must
            // still find its way up to Kippo. The child's box is centred at 0.8 and 1.6 high, so
            // it reaches from 0 to 1.6.
            it.Get<BoxCollider>()!.Enabled = false;
            SceneObject belly = new("Belly", it.Transform) { Layer = it.Layer };
            belly.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.8f, 0), new Vector3(1, 1.6f, 1)));
        });
        Listen(kippo);
        foreach (MonoActor pane in new[] { window, curtain })
        {
            Listen(pane);
            pane.Get<TouchInputComponent>()!.ForwardClicks = true;
        }

        Stage.Step();
        window.Get<TouchInputComponent>()!.Pause(true);
        Finger.Tap(window);
        // Pausing the window does not stop it from forwarding. The click passes the curtain as
        // well and reaches Kippo alone, without a "down" before it.
        Assert.Equal(["click Kippo"], heard);

        window.Get<TouchInputComponent>()!.ForwardClicks = false;
        Finger.Tap(window);
        // Paused and no longer forwarding, the window swallows the tap: nothing is added for it or
        // for those behind.
        Assert.Single(heard);
        window.Get<TouchInputComponent>()!.Pause(false);
        Finger.Tap(window);
        Assert.Equal(["click Kippo", "down Window", "click Window"], heard);
    }

    [Fact]
    public void A_drag_goes_on_with_the_thing_to_which_it_is_handed()
    {
        MonoActor drawer = AddActor("Drawer", Vector3.Zero);
        MonoActor brick = AddActor("Brick", new Vector3(3, 0, 0));
        TouchInputComponent touch = brick.Get<TouchInputComponent>()!;
        Listen(brick);
        List<Vector2> swipes = [];
        touch.OnSwipe.Subscribe(swipes.Add);
        // The drawer passes its pointer data on as soon as its drag begins, and from then on the
        // brick reports the events although the finger went down on the drawer.
        drawer.Get<TouchInputComponent>()!.OnDragBegin.Subscribe(touch.ForceBeginDrag);
        Stage.Step();

        // A paused brick refuses the handover, so neither a begin nor an end is heard.
        touch.Pause(true);
        Finger.Drag(drawer, Spot.Viewport(0.5f, 0.9f), 0.1f);
        Assert.Empty(heard);
        touch.Pause(false);
        Finger.Down(drawer);
        Vector2 start = Finger.Position;
        Finger.MoveTo(start + new Vector2(60, -20)).Up();
        Assert.Equal(["begin Brick", "drag Brick", "end Brick"], heard);
        // The swipe spans the whole way from where the finger went down on the drawer, not from
        // the handover.
        Assert.Equal([new Vector2(60, -20)], swipes);
    }

    [Fact]
    public void A_dragged_thing_is_led_by_the_finger_but_never_into_the_ground()
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(0, 1, 0));
        ITouchInputComponent touch = kippo.Get<TouchInputComponent>()!;
        var isActive = new ObservableValue<bool>(true);
        (Vector3 Place, Hit Ground, bool IsGroundThere) led = default;
        new DragBehaviourDraggedDataStream(isActive, touch.OnDragUpdate, kippo.Get<AnchoringComponent>()!, Camera, 1 << Layers.Default)
            .DraggedDataStream.Subscribe(data => led = data);
        Finger.Down(kippo).MoveTo(Place(3, 4));
        Assert.True(Vector3.Distance(new Vector3(3, 4, 0), led.Place) < 0.01f);
        Finger.MoveTo(Place(-2, 0.5f));
        // The finger asks for a height of 0.5, but the thing is held at 2.6 while the ground below
        // is found at 0. Sideways it still follows to -2.
        Assert.True(Vector3.Distance(new Vector3(-2, 2.6f, 0), led.Place) < 0.01f);
        Assert.Equal((true, 0), (led.IsGroundThere, MathF.Round(led.Ground.Point.Y, 3)));
        isActive.Value = false;
        Finger.MoveTo(Place(3, 4));
        // While inactive the stream sends nothing, so the last place remains although the finger
        // has moved to 3.
        Assert.Equal(-2, led.Place.X, 0.01f);

        // Turns a point on the plane z = 0, where Kippo stands, into a screen position, so targets
        // can be given in world units.
        Spot Place(float x, float y) => Camera.WorldToScreen(new Vector3(x, y, 0)).XY();
    }

    [Fact]
    public void Joined_things_are_touched_as_one()
    {
        (MonoActor wall, MonoActor roof) = (AddActor("Wall", Vector3.Zero), AddActor("Roof", new Vector3(3, 0, 0)));
        var house = new CompositeTouchInputComponent();
        int clicks = 0;
        house.OnPointerClick.Subscribe(_ => clicks++);
        house.AddComponent(wall.Get<TouchInputComponent>()!, wall.SceneObject.WhenDestroyed);
        house.AddComponent(roof.Get<TouchInputComponent>()!, roof.SceneObject.WhenDestroyed);
        Stage.Step();
        Finger.Tap(wall).Tap(roof);
        Assert.Equal(2, clicks);

        house.Pause(true);
        Finger.Tap(wall);
        house.Pause(false);
        house.RemoveComponent(roof.Get<TouchInputComponent>()!);
        // The tap on the paused wall was not counted, and the removed roof no longer counts
        // either, so only the last tap on the wall raises 2 to 3.
        Finger.Tap(roof).Tap(wall);
        Assert.Equal(3, clicks);

        bool isDragged = false;
        house.OnDragBegin.Subscribe(_ => isDragged = true);
        // No finger is involved: the composite must announce the drag itself when it is forced.
        house.ForceBeginDrag(new PointerData());
        Assert.True(isDragged);
    }

    private ITouchInputComponent Listen(MonoActor actor)
    {
        ITouchInputComponent touch = actor.GetActorComponent<ITouchInputComponent>()!;
        string name = actor.Name;
        Stream(touch.OnPointerDown, "down");
        Stream(touch.OnPointerClick, "click");
        Stream(touch.OnDragBegin, "begin");
        Stream(touch.OnDragUpdate, "drag");
        Stream(touch.OnDragEnd, "end");
        return touch;

        void Stream(Observable<PointerData> events, string kind) => events.Subscribe(_ => heard.Add($"{kind} {name}"));
    }
}
