/*
 * Checks behaviours that carry an actor with the finger, put things into its hand or seat it on a
 * peg. Each test gives a performer a behaviour made from an asset, activates it, and compares
 * traits, positions and peg contents before and after Stop. For drags, DragWith plays the part of
 * the activity: it starts the behaviour on the first movement of the finger, which stays down for
 * the moves that follow. Several tests change the hand or the seat behind the behaviour's back, so
 * that its own record and the real state differ.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.Tests.Behaviours;

public sealed class DragHoldPegTests : BehaviourTest
{
    private readonly Trait dragged = new() { Name = "Dragged" };
    private readonly Trait full = new() { Name = "HandFull" };

    [Theory]
    [InlineData(1920, 1080, 0.02f)]
    [InlineData(700, 1200, 0.3f)]
    public void A_carried_actor_hangs_exactly_under_the_finger_and_comes_down_in_the_world(int width, int height, float seconds)
    {
        // The shape is set before any position is worked out, because viewport spots and world
        // points are turned into pixels of this screen.
        Stage.Get<Screen>().SetShape(width, height);
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        // With no ground layers nothing counts as ground, so the actor is carried through the air
        // everywhere.
        IDragBehaviour drag = GiveDrag(kippo, groundLayers: 0);
        DragWith(drag, kippo, Spot.Viewport(0.5f, 0.7f));

        foreach (Vector2 goal in (Vector2[])[new(0.2f, 0.9f), new(0.8f, 0.75f)])
        {
            Finger.MoveTo(Spot.Viewport(goal.X, goal.Y), seconds);
            // The anchor must be within half a pixel of the finger as soon as the move ends, for
            // the quick moves as well as the slow ones, and it must stay in the plane z = 0.
            Assert.True(Vector2.Distance(Camera.WorldToScreen(kippo.Place("drag")).XY(), Finger.Position) < 0.5f);
            Assert.Equal(0, kippo.Place("drag").Z, 0.001f);
        }

        Stage.Step();
        Assert.Equal((true, true), (kippo.Has(dragged), kippo.Has(InAir)));
        drag.Stop();
        // Stop takes both traits away at once, without a step in between.
        Assert.Equal((false, false, false), (kippo.Has(dragged), kippo.Has(InAir), drag.IsActive.Value));
        Vector3 place = kippo.Transform.Position;
        Finger.MoveTo(Spot.Viewport(0.3f, 0.7f), 0.1f);
        Assert.Equal(place, kippo.Transform.Position);
    }

    [Fact]
    public void Over_ground_it_runs_to_where_the_finger_points_and_into_the_air_it_comes_along()
    {
        PlaySet.Create("Ground").Add<NavSurface>();
        // On the ground the drag makes the actor walk, so this performer also gets an agent and a
        // movement component.
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, performer =>
        {
            performer.Add<NavAgent>();
            performer.Add<MovementComponent>();
        });
        IDragBehaviour drag = GiveDrag(kippo, 1 << Layers.Default);
        DragWith(drag, kippo, Camera.WorldToScreen(new Vector3(2.5f, 0, -2)).XY());

        Stage.Run(0.3f);
        // After 0.3 s it has covered only part of the 2.5 units, so it runs there and does not
        // jump.
        Assert.InRange(kippo.Transform.Position.X, 0.3f, 1);
        Stage.Run(1.5f);
        Assert.True(Vector3.Distance(kippo.Transform.Position, new Vector3(2.5f, 0, -2)) < 0.3f);

        // The finger has caught it by its feet now.
        Finger.MoveTo(Camera.WorldToScreen(new Vector3(-2.5f, 0, -2)).XY(), 1);
        // Checked with no extra time after the finger's move: an actor that has been caught keeps
        // up with the finger and no longer runs after it.
        Assert.Equal(-2.5f, kippo.Transform.Position.X, 0.1f);

        Finger.MoveTo(Spot.Viewport(0.4f, 0.9f));
        Assert.True(Vector2.Distance(Camera.WorldToScreen(kippo.Place("drag")).XY(), Finger.Position) < 0.5f);
        drag.Stop();
    }

    [Fact]
    public void Limits_hold_a_carried_actor_and_a_new_drag_brings_its_own()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        IDragBehaviour drag = GiveDrag(kippo, groundLayers: 0);
        // Holds the drag anchor at x = 1, although the finger goes on to the right edge of the
        // view.
        var fence = new MovementConstraint { direction = [MovementConstraint.Direction.Right], value = new Vector3(1, 0, 0) };
        DragWith(drag, kippo, Spot.Viewport(0.9f, 0.9f), fence);
        Assert.Equal(1, kippo.Place("drag").X, 0.001f);

        drag.Stop();
        DragWith(drag, kippo, Spot.Viewport(0.8f, 0.9f));
        // Without limits the anchor gets beyond 2, which shows that the fence of the first drag is
        // not carried over.
        Assert.True(kippo.Place("drag").X > 2);
        kippo.DestroyIt();
        Assert.False(drag.IsActive.Value);
    }

    [Fact]
    public void Arms_and_traits_follow_what_the_hand_holds_however_it_came_out_of_it()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        MonoActor apple = AddActor("Apple", new Vector3(3, 0, 0));
        PegToHoldMapping rightHand = RightHand();
        IHoldActorBehaviour hold = Give<IHoldActorBehaviour>(kippo, new TargetedHoldBehaviourSo { pegToHoldMapping = rightHand });
        ISimpleBehaviour pose = Give<ISimpleBehaviour>(kippo,
            new SimpleHoldAnimationBehaviourSo { pegToHoldMappings = [rightHand, new PegToHoldMapping { holdId = full }] });
        // Switched on once, before anything is held; from then on the pose follows the hand by
        // itself.
        pose.Activate();

        Assert.True(hold.IsPegOpen());
        Assert.True(hold.Activate((apple, "base")).Result);
        // The hand is full, so the pear is refused and the apple stays.
        Assert.False(hold.Activate((AddActor("Pear", new Vector3(4, 0, 0)), "base")).Result);
        Assert.Equal((true, false), (HasArmUp(kippo), hold.IsPegOpen()));

        // The apple leaves through the inventory and not through the behaviour. Arm and trait must
        // follow and the peg must open, yet the behaviour stays active and can take the apple
        // again below.
        kippo.Get<NewActorInventoryActivity>()!.RemoveActor(apple, Casting.GetActorOwner(kippo), free: true);
        Assert.Equal((false, true, true), (HasArmUp(kippo), hold.IsPegOpen(), hold.IsActive.Value));

        Assert.True(hold.Activate((apple, "base")).Result);
        Assert.True(HasArmUp(kippo));
        hold.Stop();
        Assert.Equal((false, false, true), (HasArmUp(kippo), hold.IsActive.Value, apple.Transform.Parent == null));
    }

    [Fact]
    public void A_seated_actor_leaves_only_the_peg_that_is_still_its_own()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        MonoActor twirlo = AddActor("Twirlo", new Vector3(3, 0, 0));
        MonoSnapPeg seat = New<MonoSnapPeg>();
        var riding = new Trait();
        IPeggedBehaviour sit = Give<IPeggedBehaviour>(kippo, new TargetedPegBehaviourSo { optionalTraits = [riding] });

        Assert.True(sit.Activate((seat, "base", true)));
        Assert.Equal((true, kippo), (kippo.Has(riding), seat.PeggedActors.Value));
        sit.Stop();
        Assert.Equal((false, null), (kippo.Has(riding), seat.PeggedActors.Value));

        sit.Activate((seat, "base", true));
        // The seat changes hands without the behaviour being told. Its Stop must then take back
        // its own trait but leave Twirlo seated.
        seat.UnpegActor();
        seat.PegActor(twirlo, "base", true);
        Assert.False(sit.Activate((seat, "base", true)));
        sit.Stop();
        Assert.Equal((false, twirlo), (kippo.Has(riding), seat.PeggedActors.Value));
    }

    [Fact]
    public void Who_changes_seats_leaves_the_first_free_and_keeps_it_if_the_other_is_taken()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        MonoSnapPeg[] seats = [New<MonoSnapPeg>(), New<MonoSnapPeg>()];
        var seated = new Trait();
        // Both seats give the same trait, so leaving the first must not strip the actor of what
        // the second has given.
        Array.ForEach(seats, seat => seat.peggedTrait = seated);
        IPeggedBehaviour sit = Give<IPeggedBehaviour>(kippo, new TargetedPegBehaviourSo());
        sit.Activate((seats[0], "base", true));
        Assert.True(sit.Activate((seats[1], "base", true)));
        Assert.Equal((null, kippo, true, seats[1].Transform),
            (seats[0].PeggedActors.Value, seats[1].PeggedActors.Value, kippo.Has(seated), kippo.Transform.Parent));

        seats[0].PegActor(AddActor("Twirlo", new Vector3(3, 0, 0)), "base", true);
        // The wanted seat is taken, so the change is refused before the present seat is given up.
        Assert.False(sit.Activate((seats[0], "base", true)));
        Assert.Equal(kippo, seats[1].PeggedActors.Value);
    }

    /// <summary>
    /// Makes a new mapping at each call. The controller has a single arm parameter, so both
    /// directions of the right arm drive it.
    /// </summary>
    private PegToHoldMapping RightHand() => new()
    {
        holdId = Hand,
        holdTraits = [full],
        holdAnimPreset = new HoldPresetSo { whichArms = HoldPresetSo.Arms.Right, rightArmVerticalParam = "arm", rightArmHorizontalParam = "arm" },
    };

    private bool HasArmUp(MonoActor actor)
    {
        bool isUp = actor.Get<AnimatorComponent>()!.Animator.GetBool("isHoldingItem");
        // The raised arm and the trait come from the same hold, so they must agree whenever a test
        // asks.
        Assert.Equal(isUp, actor.Has(full));
        return isUp;
    }

    private IDragBehaviour GiveDrag(IActor actor, int groundLayers) =>
        Give<IDragBehaviour>(actor, new TargetedDragBehaviourSo { draggedTrait = dragged, inAirTrait = InAir, groundLayers = groundLayers });

    /// <summary>As a drag activity does it: with the first movement of the finger.</summary>
    private void DragWith(IDragBehaviour drag, MonoActor actor, Spot goal, params MovementConstraint[] limits)
    {
        // Lifts the finger from an earlier drag first, so that the next touch counts as a new one.
        Finger.Up();
        using IDisposable begun = actor.Get<TouchInputComponent>()!.OnDragBegin.Subscribe(finger => drag.Activate((0, finger, [.. limits])));
        // The subscription must exist before the finger goes down. It ends with this method, so
        // later touches do not activate the behaviour again, while the drag already begun goes on.
        Finger.Down(actor).MoveTo(goal);
    }
}
