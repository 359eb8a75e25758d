/*
 * Puts two figures, an apple, a juice and a chair into a room, handles them with a simulated
 * finger and checks where they end up, how they look on the way and which sounds start. xUnit
 * makes a new instance for each test case, so the constructor gives each one a fresh room that has
 * already run for half a second. A test then moves the finger or sets positions directly, lets
 * stage time pass and reads traits, transforms or animator states. Where smoothness matters, a
 * callback in the draw phase compares one frame with the next.
 */
using Bravonauts.Behaviours;
using Bravonauts.Content.Figures.Faces;
using R3;

namespace Bravonauts.Content.Tests.Kits;

/// <summary>A child's first minute with a room: everything is done with a finger.</summary>
public sealed class HandlingTests : StageTest
{
    private readonly Finger finger;
    private readonly MonoActor kippo;
    private readonly MonoActor pip;
    private readonly MonoActor apple;
    private readonly MonoActor juice;
    private readonly SceneObject chair;
    /// <summary>
    /// Names of the clips in the order they started. It fills from the constructor on, so a test
    /// that counts sounds has to clear it first.
    /// </summary>
    private readonly List<string> sounds = [];

    public HandlingTests()
    {
        GameSounds.Register(Stage);
        Stage.Scenes.Open(new SceneDefinition("Room", 2, scene =>
        {
            SceneObject eye = scene.Create("Camera", new Vector3(0, 3, -12));
            eye.Transform.LocalEulerAngles = new Vector3(6, 0, 0);
            scene.Container.Bind(eye.Add<Camera>(camera => camera.fieldOfView = 30), "main");
            eye.Add<EventSystem>();
            SceneObject floor = scene.Create("Floor");
            // The box is one unit high around y = -0.5, which puts its top at y = 0, the height
            // the tests expect of whoever stands or lies on the ground.
            floor.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, 0.5f), new Vector3(17, 1, 8)));
            floor.Add<TouchInputComponent>();
            scene.Create("Ground").Add<NavSurface>();
            SceneObject services = PlaySetServices.AddTo(scene);
            PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -2.6f), new Vector3(15, 1, 1)));
            PlaySetHandling.AddWalks(services, floor);
            PlaySetHandling.AddSeats(Furniture.GardenChair.AddTo(scene, new Vector3(3, 0, 2.8f)), Traits.Sitting);
            services.Get<MonoCastingService>()!.startingCast =
            [
                Add(scene, CastFigure.Make(Heroes.Kippo), -2.5f),
                Add(scene, CastFigure.Make(People.Pip), 0.5f),
                Add(scene, Thing.Make(Food.Apple, Traits.Food), 4.2f),
                Add(scene, Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull), -4.2f),
            ];
        }));
        // The fields follow the order of the startingCast list above; a new member belongs at its
        // end, or these indices point at somebody else.
        MonoActor[] cast = Stage.Scenes.Active.FindAll<MonoCastingService>()[0].startingCast;
        kippo = cast[0];
        pip = cast[1];
        apple = cast[2];
        juice = cast[3];
        // This is the object that carries the sitting peg. Single throws once the room has a
        // second one.
        chair = Stage.Scenes.Active.FindAll<MonoSnapPeg>().Single(peg => peg.peggedTrait == Traits.Sitting).SceneObject;
        // Subscribed before the first run, so that sounds from the opening of the room are
        // recorded too.
        Stage.Get<SoundSystem>().Started.Subscribe(sound => sounds.Add(sound.Clip.Name));
        finger = new Finger(Stage);
        Stage.Run(0.5f);
    }

    private Camera Camera => Stage.Scenes.Active.Container.Require<Camera>("main");

    [Fact]
    public void Everybody_can_be_lifted_dropped_anywhere_and_is_soon_on_its_feet_again()
    {
        foreach (MonoActor actor in (MonoActor[])[kippo, pip, apple, juice])
        {
            // Near the top, at the left edge, at the right edge and near the bottom of the
            // picture, as viewport heights count from below.
            foreach (Vector2 place in (Vector2[])[new(0.5f, 0.95f), new(0.02f, 0.6f), new(0.97f, 0.3f), new(0.4f, 0.05f)])
            {
                sounds.Clear();
                finger.Down(actor);
                Assert.Contains(sounds, sound => sound.StartsWith("tap"));
                finger.MoveTo(Spot.Viewport(place.X, place.Y), 0.3f);
                Assert.True(actor.Has(Traits.Dragged));
                // The four seconds have to cover the fall, any hop aside and coming to rest.
                finger.Up().Wait(4);
                Assert.True(actor.Has(Traits.Idle), $"{actor.Name} at {place}");
                Assert.Equal(0, actor.Transform.Position.Y, 0.05f);
            }
        }
    }

    [Fact]
    public void What_still_grows_can_be_taken_and_what_ends_shrinks_and_leaves_nothing_behind()
    {
        // Growing and shrinking show on this child, not on the actor's own transform. Keeping it
        // in a variable lets the test go on watching it after the actor is destroyed.
        Transform body = apple.SceneObject.Find("Body")!.Transform;
        // Switching the object off and on again makes it grow in anew.
        apple.SceneObject.SetActive(false);
        apple.SceneObject.SetActive(true);
        Stage.Run(0.05f);
        Assert.InRange(body.LocalScale.Y, 0.01f, 0.7f);
        finger.Drag(apple, Spot.Viewport(0.5f, 0.6f)).Wait(3);
        Assert.Equal(1, body.LocalScale.Y, 0.01f);

        // The actor counts as destroyed at once, while its body stays a little longer to shrink;
        // half a second later that is gone as well.
        apple.DestroyIt();
        Stage.Run(0.05f);
        Assert.True(apple.IsDestroyed);
        Assert.InRange(body.LocalScale.Y, 0.1f, 0.99f);
        Stage.Run(0.5f);
        Assert.True(body.SceneObject.IsDestroyed);
    }

    [Fact]
    public void What_comes_twice_in_a_moment_has_its_full_size_in_the_end()
    {
        chair.Transform.LocalScale = new Vector3(2);
        // The second call comes a tenth of a second after the first. If it took the scale of that
        // moment as its goal, the chair would end smaller than 2.
        chair.Transform.GrowIn();
        Stage.Run(0.1f);
        chair.Transform.GrowIn();
        Stage.Run(1);
        Assert.Equal(2, chair.Transform.LocalScale.Y, 0.001f);
    }

    [Theory]
    [InlineData(-0.02f)]
    [InlineData(1.02f)]
    public void What_is_dropped_beyond_the_edge_of_the_picture_can_be_taken_again(float edge)
    {
        finger.Drag(apple, Spot.Viewport(edge, 0.3f)).Wait(3);
        Assert.InRange(Camera.WorldToViewport(apple.Place()).X, 0, 1);
        Assert.True(ScreenPlaces.TryFindTouchable(apple.SceneObject, out _));
    }

    [Fact]
    public void Who_comes_down_right_beside_the_picture_comes_into_it()
    {
        foreach ((MonoActor actor, float x) in ((MonoActor, float)[])[(apple, 5.3f), (kippo, -5.6f)])
        {
            actor.Transform.Position = new Vector3(x, 1, -2.4f);
            // Makes sure that the place really is out of reach; without this the later check could
            // pass with nobody having moved.
            Assert.False(ScreenPlaces.TryFindTouchable(actor.SceneObject, out _));
            finger.Wait(4);
            Assert.True(ScreenPlaces.TryFindTouchable(actor.SceneObject, out _), actor.Name);
            Assert.InRange(Camera.WorldToViewport(actor.Place()).X, 0, 1);
        }
    }

    [Fact]
    public void Who_is_cut_off_at_the_ground_s_front_edge_comes_into_the_picture_past_somebody_else()
    {
        // Kippo stands at the outer side and pip 0.7 units further in, so the way into the picture
        // leads past pip.
        kippo.Transform.Position = new Vector3(-4.3f, 0, -3);
        pip.Transform.Position = new Vector3(-3.6f, 0, -3);
        // A viewport x around 0 means that the left edge of the picture cuts through the figure.
        Assert.InRange(Camera.WorldToViewport(kippo.Place()).X, -0.05f, 0.05f);
        finger.Wait(6);
        Assert.InRange(Camera.WorldToViewport(kippo.Place()).X, 0.05f, 1);
    }

    [Fact]
    public void Who_hangs_from_a_finger_swings_with_joy_and_grumbles_when_it_is_forgotten()
    {
        finger.Down(kippo).MoveTo(Spot.Viewport(0.2f, 0.9f), 0.3f).Wait(2);
        Assert.Equal(Expressions.Happy.OffsetLocation, Face());
        Assert.Equal(0, LegsBehindHead(), 0.25f);
        // A quarter of the picture's width in 0.2 seconds to the right: the feet lag behind, so
        // their x is smaller than the head's and the difference turns negative.
        finger.MoveTo(Spot.Viewport(0.45f, 0.9f), 0.2f);
        Assert.True(LegsBehindHead() < -0.3f);
        finger.Wait(0.5f);
        Assert.Equal(Expressions.Laughing.OffsetLocation, Face());

        // Stops at the first cross face and gives up after 12 seconds. The assertion below is what
        // fails in that case, since the loop itself reports nothing.
        for (int seconds = 0; seconds < 12 && Face() != Expressions.Cross.OffsetLocation; seconds++)
        {
            finger.Wait(1);
        }

        Assert.Equal(Expressions.Cross.OffsetLocation, Face());
        finger.Up().Wait(3);
        // Once let go, the figure returns to its own mood, which need not be the happy face from
        // the start.
        Assert.Equal(Heroes.Kippo.Mood.OffsetLocation, Face());
        Assert.Equal(0, LegsBehindHead(), 0.2f);

        // With ground under its feet it walks along.
        finger.Down(kippo).MoveTo(Spot.Viewport(0.3f, 0.12f), 0.5f).MoveTo(Spot.Viewport(0.5f, 0.12f), 1);
        Assert.Contains(kippo.GetInChildren<Animator>()!.CurrentState(0).Name, (string[])["Walk", "Run"]);

        // Taken from the left foot alone; 0 means that it hangs straight below the head.
        float LegsBehindHead() => kippo.SceneObject.Find("FootLeft")!.Transform.Position.X - kippo.SceneObject.Find("Head")!.Transform.Position.X;

        // An expression is recognised by the texture offset that the face renderer is given, so
        // two expressions with the same offset could not be told apart here.
        Vector2 Face() => kippo.Get<PrefabReferences>()!.FaceRenderer!.Overrides.GetVector("_Offset").AsVector2();
    }

    [Fact]
    public void However_fast_the_finger_whoever_hangs_from_it_is_seen_right_there()
    {
        SoftBody soft = kippo.Get<SoftBody>()!;
        // The half second lets the figure settle under the finger before measuring starts, so the
        // lift itself is not counted.
        finger.Down(kippo).MoveTo(Spot.Viewport(0.2f, 0.9f), 0.3f).Wait(0.5f);
        float farthest = 0;
        Stage.On(FramePhase.Draw, () =>
        {
            // The point that should be under the finger lies soft.height above the body's origin.
            // It is taken through the body's matrix and then to the screen, so the distance is in
            // the same units as the finger's position.
            Vector3 held = Vector3.Transform(new Vector3(0, soft.height, 0), soft.body!.WorldMatrix);
            farthest = MathF.Max(farthest, Vector2.Distance(Camera.WorldToScreen(held).XY(), finger.Position));
        });
        finger.MoveTo(Spot.Viewport(0.9f, 0.8f), 0.1f).MoveTo(Spot.Viewport(0.3f, 0.9f), 0.2f);
        Assert.InRange(farthest, 0, 5);
    }

    [Fact]
    public void Nobody_pops_from_one_place_or_pose_to_another_while_it_is_handled()
    {
        // These hold the previous frame, as the callback overwrites them after comparing. What is
        // kept is therefore the longest step between two frames and not the whole way.
        Transform head = kippo.SceneObject.Find("Head")!.Transform;
        (Vector3 place, Quaternion pose) = (head.Position, head.Rotation);
        (float farthest, float mostTurned) = (0, 0);
        Stage.On(FramePhase.Draw, () =>
        {
            farthest = MathF.Max(farthest, Vector3.Distance(place, head.Position));
            mostTurned = MathF.Max(mostTurned, Rotations.Angle(pose, head.Rotation));
            (place, pose) = (head.Position, head.Rotation);
        });

        // Covers a lift and a fall, sitting down, and being pulled off the chair again.
        finger.Drag(kippo, Spot.Viewport(0.6f, 0.9f), 0.4f).Wait(3);
        finger.Drag(kippo, chair, 0.5f).Wait(1);
        finger.Drag(kippo, Spot.Viewport(0.3f, 0.2f), 0.5f).Wait(3);
        // The limits are per frame: under one unit of way and 35 degrees of turn for the head.
        Assert.InRange(farthest, 0, 0.95f);
        Assert.InRange(mostTurned, 0, 35);
    }

    [Theory]
    [InlineData(0, 130, 0)]
    [InlineData(0, 180, 0)]
    [InlineData(-80, 0, 0)]
    [InlineData(0, 160, 24)]
    public void Who_is_turned_late_in_a_frame_is_seen_to_turn(float pitch, float yaw, float littleMore)
    {
        // The test turns the actor's transform and watches the soft body's, which may follow over
        // several frames.
        Transform body = kippo.Get<SoftBody>()!.body!;
        Quaternion before = body.Rotation;
        float mostTurned = 0;
        Stage.On(FramePhase.Draw, () =>
        {
            mostTurned = MathF.Max(mostTurned, Rotations.Angle(before, body.Rotation));
            before = body.Rotation;
        });
        Every.LateFrame.Take(1).Subscribe(_ => kippo.Transform.Rotation *= Rotations.FromEuler(pitch, yaw, 0));
        // Comes three frames after the first turn. With littleMore = 0 it multiplies by no
        // rotation and changes nothing.
        Every.LateFrame.Skip(3).Take(1).Subscribe(_ => kippo.Transform.Rotation *= Rotations.FromEuler(0, littleMore, 0));
        Stage.Run(0.6f);
        // At least 5 degrees shows that the body turned while it was watched, at most 35 that it
        // did not jump there in one frame.
        Assert.InRange(mostTurned, 5, 35);
        Assert.Equal(0, Rotations.Angle(kippo.Get<PrefabReferences>()!.View!.Rotation, body.Rotation), 1f);
    }

    /// <summary>As a hand does that takes him from the finger.</summary>
    [Fact]
    public void Who_is_turned_upside_down_while_he_hangs_is_seen_to_swing_there()
    {
        finger.Down(kippo).MoveTo(Spot.Viewport(0.5f, 0.8f), 0.3f).Wait(0.5f);
        Transform body = kippo.Get<SoftBody>()!.body!;
        // Position is measured here and not rotation: the figure is held up at its height, so
        // turning it over carries the body's origin a long way.
        Vector3 before = body.Position;
        float farthest = 0;
        Stage.On(FramePhase.Draw, () =>
        {
            farthest = MathF.Max(farthest, Vector3.Distance(before, body.Position));
            before = body.Position;
        });
        // Happens in the late part of the frame, after which little is left before drawing to
        // smooth the turn.
        Every.LateFrame.Take(1).Subscribe(_ => kippo.Transform.Rotation *= Rotations.FromEuler(0, 0, 170));
        Stage.Run(0.3f);
        // The lower limit rules out that the body stays where it was, the upper one that it
        // arrives in a single frame.
        Assert.InRange(farthest, 0.01f, 0.5f);
    }

    [Fact]
    public void A_dropped_thing_bounces_and_then_lies_still_and_shows_its_front()
    {
        Transform body = apple.SceneObject.Find("Body")!.Transform;
        // No wait follows, because the recording has to begin with the fall.
        finger.Drag(apple, Spot.Viewport(0.6f, 0.8f));
        List<float> heights = [];
        for (int frame = 0; frame < 120; frame++)
        {
            Stage.Step();
            heights.Add(body.Position.Y);
        }

        // The first frame near the ground. With heights 2, 1, 0.03, 0.4, 0 it is index 2, and the
        // highest value from there on, 0.4, is the bounce. Without a landing the index is -1 and
        // Skip leaves out nothing.
        int landing = heights.FindIndex(height => height < 0.05f);
        Assert.InRange(heights.Skip(landing).Max(), 0.15f, 0.8f);
        Assert.Equal(0, heights[^1], 0.01f);
        // DeltaAngle takes the shorter way round, so 359 degrees counts as 1 off and not as 359.
        Assert.Equal(0, Rotations.DeltaAngle(0, body.Children[0].EulerAngles.Y), 5f);
    }

    [Fact]
    public void A_finger_puts_somebody_on_a_chair_with_a_click_and_pulls_it_off()
    {
        finger.Down(kippo).MoveTo(chair, 0.6f).Wait(0.2f);
        // The finger is still down here: sitting and its click come on reaching the chair, not on
        // letting go.
        Assert.True(kippo.Has(Traits.Sitting));
        Assert.Contains(sounds, sound => sound.StartsWith("peg_on"));
        finger.Up().Wait(1).Tap(kippo).Wait(0.3f);
        // Layer 1 shows that the tap got a reaction, and the next line that the figure kept its
        // seat meanwhile.
        Assert.NotEqual("Idle", kippo.GetInChildren<Animator>()!.CurrentState(1).Name);
        Assert.True(kippo.Has(Traits.Sitting));

        finger.Drag(kippo, Spot.Viewport(0.4f, 0.9f)).Wait(4);
        Assert.True(kippo.Has(Traits.Idle));
        Assert.False(kippo.Has(Traits.Sitting));
    }

    [Theory]
    [InlineData(0.9f)]
    [InlineData(2.5f)]
    public void A_chair_and_a_hand_take_what_comes_near_and_keep_it_while_the_finger_goes_on_to_them(float seconds)
    {
        SceneObject hand = pip.Get<PrefabReferences>()!.RightHandAnchor!.SceneObject;
        foreach ((MonoActor actor, SceneObject goal) in ((MonoActor, SceneObject)[])[(kippo, chair), (apple, hand)])
        {
            finger.Down(actor).MoveTo(Spot.Viewport(0.5f, 0.9f), 0.3f);
            // Cleared after the lift, so that the counts below cover the approach alone.
            sounds.Clear();
            finger.MoveTo(goal, seconds);
            // One check serves both goals, which is why either trait will do.
            Assert.True(actor.Has(Traits.Pegged) || actor.Has(Traits.Sitting));
            Assert.Single(sounds, sound => sound.StartsWith("peg_on"));
            Assert.DoesNotContain(sounds, sound => sound.StartsWith("peg_off"));

            // Far from the others: whoever stands beside somebody takes only what is let go there.
            finger.MoveTo(Spot.Viewport(0.15f, 0.9f), 0.3f);
            Assert.True(actor.Has(Traits.Dragged));
            finger.Up().Wait(2);
        }
    }

    /// <summary>One child points at the chair, another lowers the friend until it covers it, a third puts its feet there.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.8f)]
    [InlineData(1.6f)]
    [InlineData(2.4f)]
    public void However_high_somebody_is_held_over_a_chair_it_sits_down_there(float fingerAboveSeat)
    {
        // The point above the seat is projected to the screen, as the finger knows no depth. At
        // 2.4 it is well above the chair and must still lead onto it.
        finger.Drag(kippo, Camera.WorldToScreen(chair.Transform.Position + new Vector3(0, fingerAboveSeat, 0)).XY()).Wait(1);
        Assert.True(kippo.Has(Traits.Sitting));
    }

    [Fact]
    public void Who_is_put_on_a_taken_chair_stands_before_it_and_the_other_keeps_it()
    {
        finger.Drag(kippo, chair).Wait(1);
        finger.Drag(pip, chair, 0.3f).Wait(2);
        Assert.True(kippo.Has(Traits.Sitting));
        Assert.True(pip.Has(Traits.Idle));
        // Height 0 shows that pip stands on the ground and not on the seat or on kippo.
        Assert.Equal(0, pip.Transform.Position.Y, 0.05f);
    }

    [Fact]
    public void Who_is_carried_over_a_chair_stays_with_the_finger()
    {
        // Starts on the ground in front of the chair, at the same x.
        kippo.Transform.Position = chair.Transform.Position with { Y = 0, Z = -0.5f };
        finger.Down(kippo).MoveTo(Spot.Viewport(0.75f, 0.9f), 0.5f).MoveTo(Spot.Viewport(0.95f, 0.3f), 0.5f).MoveTo(Spot.Viewport(0.4f, 0.4f), 0.5f);
        // The finger was not lifted, so losing this trait would mean that the chair had taken the
        // figure on the way.
        Assert.True(kippo.Has(Traits.Dragged));
    }

    [Fact]
    public void Where_somebody_is_put_down_others_make_room()
    {
        finger.Drag(kippo, Spot.Viewport(0.5f, 0.6f)).Wait(3);
        finger.Drag(pip, Spot.Viewport(0.5f, 0.6f)).Wait(3);
        Assert.True(MathF.Abs(kippo.Transform.Position.X - pip.Transform.Position.X) > 0.8f);
        // A yaw of 180 degrees looks towards the camera at z = -12, so both have to face the child
        // again, give or take 30 degrees.
        Assert.All([kippo, pip],
            actor => Assert.True(actor.Has(Traits.Idle) && MathF.Abs(Rotations.DeltaAngle(180, actor.Transform.EulerAngles.Y)) < 30));
    }

    [Fact]
    public void Of_two_who_land_together_one_hops_aside_and_then_both_rest()
    {
        // Same x, one unit apart in depth: they do not stand in one spot, yet one covers the
        // other, so the gap is wanted in x.
        kippo.Transform.Position = new Vector3(1, 1, -1);
        pip.Transform.Position = new Vector3(1, 1, 0);
        Stage.Run(2);
        float apart = kippo.Transform.Position.X - pip.Transform.Position.X;
        Assert.True(MathF.Abs(apart) > 0.8f);
        int hops = 0;
        // Counts each time either of them stops being idle; values of true are filtered out,
        // including one that may come on subscribing.
        kippo.GetTrait(Traits.Idle).Merge(pip.GetTrait(Traits.Idle)).Where(isIdle => !isIdle).Subscribe(_ => hops++);
        Stage.Run(4);
        // The gap is compared exactly, so the smallest drift during these four seconds fails the
        // test.
        Assert.Equal((0, apart), (hops, kippo.Transform.Position.X - pip.Transform.Position.X));
    }

    [Fact]
    public void Who_is_taken_while_he_hops_aside_comes_down_and_stays_down()
    {
        Scene scene = Stage.Scenes.Active;
        ICastingService casting = scene.Container.Require<ICastingService>();
        MakesRoom room = scene.FindAll<MakesRoom>().Single();
        kippo.Transform.Position = new Vector3(1, 1, -1);
        pip.Transform.Position = new Vector3(1, 1, 0);
        // Ownership tells that the hop has been given out and to whom; which of the two it is
        // stays open.
        Assert.True(Happens(() => casting.IsOwner(kippo, room) || casting.IsOwner(pip, room), within: 3));
        MonoActor hopper = casting.IsOwner(kippo, room) ? kippo : pip;
        // The taking must happen in mid-air, or there would be no interrupted hop to test.
        Assert.True(Happens(() => hopper.Transform.Position.Y > 0.5f, within: 0.5f));
        Assert.True(scene.Create("Taker").Add<Taker>().Take(hopper));
        // With the hop cut short, the figure still has to reach the ground, and the second after
        // that shows whether it stays there.
        Assert.True(Happens(() => hopper.Transform.Position.Y < 0.01f, within: 0.4f));
        Stage.Run(1);
        Assert.Equal(0, hopper.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void Who_is_left_behind_somebody_steps_out_to_be_seen()
    {
        pip.Transform.Position = new Vector3(0, 0, 3.5f);
        kippo.Transform.Position = new Vector3(0, 0, -1);
        Stage.Run(7);
        // Compared on the screen and not in the world, because with different depths the picture
        // decides who is hidden.
        Assert.True(MathF.Abs(Camera.WorldToScreen(pip.Place()).X - Camera.WorldToScreen(kippo.Place()).X) > 50);
    }

    [Theory]
    [InlineData(0.7f, 1)]
    [InlineData(0.45f, 0.1f)]
    public void Who_is_led_over_the_ground_comes_to_the_very_place_where_the_finger_ends(float end, float seconds)
    {
        finger.Down(Spot.Viewport(0.44f, 0.14f)).MoveTo(Spot.Viewport(end, 0.14f), seconds).Up().Wait(4);
        // Either figure may be the one that was led, so the one nearest to the goal is examined.
        Vector3 seen = Camera.WorldToViewport(new[] { kippo, pip }.MinBy(actor => MathF.Abs(Camera.WorldToViewport(actor.Place()).X - end))!.Place());
        Assert.Equal(end, seen.X, 0.015f);
    }

    [Fact]
    public void Who_comes_to_somebody_that_dances_hops_aside()
    {
        pip.Transform.Position = new Vector3(1, 0, -1);
        // Without this trait pip counts as busy. The distance below holds whichever of the two
        // gives way.
        pip.RemoveTrait(Traits.Idle);
        kippo.Transform.Position = new Vector3(1, 1, -1);
        Stage.Run(2.5f);
        Assert.True(Vector3.Distance(kippo.Transform.Position, pip.Transform.Position) > 0.8f);
    }

    [Fact]
    public void Whatever_is_dropped_at_one_place_lies_side_by_side()
    {
        foreach (MonoActor dropped in (MonoActor[])[apple, juice, kippo])
        {
            finger.Drag(dropped, Spot.Viewport(0.5f, 0.1f)).Wait(2);
        }

        // Names the three pairs, so that the first thing is also compared with the last.
        Assert.All([(apple, juice), (juice, kippo), (kippo, apple)],
            pair => Assert.True(Vector3.Distance(pair.Item1.Transform.Position, pair.Item2.Transform.Position) > 0.7f));
    }

    [Fact]
    public void A_tap_on_the_floor_sends_whom_the_child_used_last()
    {
        // The tap makes pip the one used last, and the wait lets the reaction to it end before the
        // floor is tapped.
        finger.Tap(pip).Wait(3);
        var place = new Vector3(2, 0, -1);
        finger.Tap(Camera.WorldToScreen(place).XY()).Wait(4);

        Assert.True(Vector3.Distance(pip.Transform.Position, place) < 0.2f);
        Assert.True(pip.Has(Traits.Idle));
    }

    [Fact]
    public void Food_and_drink_go_from_the_floor_into_a_hand_and_from_there_into_the_mouth()
    {
        finger.Tap(apple).Wait(5);
        Assert.Same(apple, InHandOf(kippo));
        List<float> sizes = [];
        // A destroyed apple is noted as 0, so the list can run on to the end. Leaving the using
        // block removes the callback.
        using (Stage.On(FramePhase.Draw, () => sizes.Add(apple.Exists() ? apple.Transform.LocalScale.Y : 0)))
        {
            finger.Tap(kippo).Wait(5);
        }

        // Each bite leaves less of it.
        Assert.Equal(sizes.OrderDescending(), sizes);
        // Wants a size in between, as a single jump from 1 to 0 would also be in descending order.
        Assert.Contains(sizes, static size => size is > 0.2f and < 0.9f);
        Assert.True(apple.IsDestroyed);

        finger.Drag(juice, kippo.Get<PrefabReferences>()!.RightHandAnchor!.SceneObject).Wait(1);
        Assert.Same(juice, InHandOf(kippo));
        // This time the tap goes to the thing in the hand and not to the figure that holds it.
        finger.Tap(juice).Wait(5);
        Assert.True(juice.IsDestroyed);
        Assert.Null(InHandOf(kippo));
    }

    [Fact]
    public void Who_is_left_alone_with_a_drink_drinks_it_in_the_end()
    {
        finger.Drag(juice, pip.Get<PrefabReferences>()!.RightHandAnchor!.SceneObject).Wait(3);
        Assert.Same(juice, InHandOf(pip));
        // Stage time without a touch, long enough for the figure to start drinking by itself.
        finger.Wait(90);
        Assert.True(juice.IsDestroyed);
        Assert.Null(InHandOf(pip));
    }

    [Fact]
    public void Who_sleeps_takes_nothing_and_it_falls_to_the_ground()
    {
        // The short idle time lets pip fall asleep within the two seconds that follow.
        Naps.AddTo(Stage.Scenes.Active, Traits.Humanoid).idleTime = 1;
        finger.Wait(2);
        Assert.True(pip.Has(Traits.Sleeping));

        finger.Drag(apple, Camera.WorldToScreen(pip.Place("face")).XY(), 0.3f).Wait(0.1f);
        // Checked right after the drop, so a hand that closed only for a moment or a short waking
        // would show.
        Assert.Equal((null, true), (InHandOf(pip), pip.Has(Traits.Sleeping)));
        finger.Wait(4);
        Assert.True(apple.Has(Traits.Idle));
    }

    /// <summary>A child brings food to the mouth or the tummy, past the hand or from the other side.</summary>
    [Theory]
    [InlineData("rightHand")]
    [InlineData("spine")]
    [InlineData("face")]
    public void Somebody_takes_what_is_brought_to_any_part_of_it(string part)
    {
        foreach (MonoActor thing in (MonoActor[])[apple, juice])
        {
            finger.Drag(thing, Camera.WorldToScreen(kippo.Get<AnchoringComponent>()!.GetPosition(part)).XY()).Wait(1);
            Assert.Same(thing, InHandOf(kippo));
            // Pulled out again, so that the hand is empty for the next thing.
            finger.Drag(thing, Spot.Viewport(0.5f, 0.8f)).Wait(2);
            Assert.Null(InHandOf(kippo));
        }
    }

    [Fact]
    public void What_goes_in_and_out_of_a_hand_keeps_its_size()
    {
        Vector3 size = apple.Transform.WorldScale;
        // Five rounds let a small error of scale at each change of parent add up until the
        // comparison sees it.
        for (int round = 0; round < 5; round++)
        {
            finger.Drag(apple, kippo.Get<PrefabReferences>()!.RightHandAnchor!.SceneObject, 0.2f).Wait(0.3f);
            Assert.Same(apple, InHandOf(kippo));

            // The tap squeezes the hand as well.
            finger.Tap(kippo).Drag(apple, Spot.Viewport(0.4f, 0.8f), 0.2f).Wait(1.5f);
        }

        Assert.True(Vector3.Distance(size, apple.Transform.WorldScale) < 0.001f);
    }

    private static MonoActor Add(Scene scene, SceneObject member, float x)
    {
        // The position is set before the member joins the scene, so it starts there and does not
        // have to move.
        member.Transform.Position = new Vector3(x, 0, -0.5f);
        scene.Add(member);
        return member.Get<MonoActor>()!;
    }

    /// <summary>
    /// Looks at the right hand alone and gives null when that is empty.
    /// </summary>
    private static IActor? InHandOf(MonoActor actor) =>
        actor.GetActorComponent<INewInventoryComponent>()!.HeldActorCollection[Traits.RightHand].Value;

    /// <summary>Wants somebody, and does nothing with him.</summary>
    private sealed class Taker : Activity
    {
        /// <summary>
        /// True if the actor could be borrowed; the loan is not given back here.
        /// </summary>
        public bool Take(IActor actor) => Borrow(actor) != null;
    }
}
