/*
 * Plays through the life of props: falling, being dragged, lying in hands or on a counter, flying,
 * and being cleared away. Build adds the owners for idle, dragged and ownerless props and the prop
 * service that passes props between them. AddProp assembles a prop while it is inactive, wakes it
 * and registers it; AddPizza and the balloon and boulder tests choose its behaviours.
 * AddActorWithHands gives an actor three pegs, and the tests move props there either with the
 * finger or through the snap peg service.
 */
using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Tests.Casting;

/// <summary>The child takes a pizza from the air, drops it, gives it to somebody and takes it back.</summary>
public sealed class PropTests : CastingTest
{
    /// <summary>
    /// Build already uses some of these while the base constructor runs. They are ready by then
    /// only because they are set by initialisers.
    /// </summary>
    private readonly Trait resting = new() { Name = "Resting" };
    private readonly Trait dragged = new() { Name = "Dragged" };
    private readonly Trait falling = new() { Name = "Falling" };
    private readonly PegType hand = new() { Name = "Hand" };
    private readonly PropSlotSize small = new() { Name = "Small" };

    private IPropService Props => PlaySet.Container.Require<IPropService>();

    private ISnapPegService PegService => PlaySet.Container.Require<ISnapPegService>();

    [Fact]
    public void A_prop_falls_to_the_ground_follows_the_finger_and_falls_again()
    {
        MonoProp pizza = AddPizza(new Vector3(0, 3, 0));
        Stage.Run(0.1f);
        Assert.True(pizza.Has(falling));
        // Two seconds are ample for a fall from a height of 3.
        Stage.Run(2);
        Assert.False(pizza.Has(falling));
        Assert.Equal(0, pizza.Transform.Position.Y, 2);

        var finger = new Finger(Stage);
        finger.Down(pizza.SceneObject).MoveTo(Spot.Viewport(0.7f, 0.6f), 0.5f);
        Assert.True(pizza.Has(dragged));
        // The prop is compared with the finger in viewport coordinates, since its world position
        // depends on the depth of the drag plane.
        Vector3 seen = PlaySet.Container.Require<Camera>("main").WorldToViewport(pizza.Transform.Position);
        Assert.Equal(0.7f, seen.X, 2);
        Assert.Equal(0.6f, seen.Y, 2);

        finger.Up();
        Stage.Run(2);
        Assert.True(pizza.Has(resting));
        Assert.Equal(0, pizza.Transform.Position.Y, 2);
    }

    [Fact]
    public void A_prop_dragged_into_a_hand_stays_there_until_the_child_pulls_it_out()
    {
        MonoProp pizza = AddPizza(new Vector3(-2, 0, 0));
        MonoActor kippo = AddActorWithHands(new Vector3(2, 0, 0));
        var hands = kippo.Get<ActorPropHandler>()!;
        Stage.Run(0.5f);

        var finger = new Finger(Stage);
        finger.Down(pizza.SceneObject).MoveTo(((MonoSnapPeg)hands.AllPegs[1]).SceneObject, 0.8f);
        // The three pegs are only 0.6 apart, so the test accepts whichever of them catches the
        // pizza on the way.
        Assert.Contains(hands.AllPegs, peg => peg.PeggedProps.Value == (IProp)pizza);
        Assert.Same(hands, Props.GetPropOwner(pizza));
        finger.Up();

        finger.Down(pizza.SceneObject).MoveTo(Spot.Viewport(0.2f, 0.5f), 0.8f);
        // The finger is still down. Pulling the pizza out must empty the hand and make it a
        // dragged prop again in the same movement.
        Assert.DoesNotContain(hands.AllPegs, peg => peg.PeggedProps.Value != null);
        Assert.True(pizza.Has(dragged));
        finger.Up();
        Stage.Run(2);
        Assert.True(pizza.Has(resting));
    }

    [Fact]
    public void A_holder_that_gives_a_prop_away_has_its_hand_free()
    {
        MonoProp pizza = AddPizza(Vector3.Zero);
        MonoActor kippo = AddActorWithHands(new Vector3(2, 0, 0));
        var hands = kippo.Get<ActorPropHandler>()!;
        ISnapPeg left = hands.AllPegs[0];
        Stage.Run(0.1f);
        PegService.SuggestPropPegging(pizza, "base", left, isManual: false);
        Assert.Same(pizza, left.PeggedProps.Value);

        // The new owner is asked for through the service and not through the hands, so the old
        // holder has to clear its peg when it learns of the loss.
        Assert.True(Props.TryNewOwner(pizza, null, PlaySet.FindAll<NullPropOwner>().Single(), urgent: false).Result);
        Assert.True(left.IsEmpty());
    }

    [Fact]
    public void A_prop_goes_with_whoever_held_it()
    {
        MonoProp pizza = AddPizza(Vector3.Zero);
        MonoActor kippo = AddActorWithHands(new Vector3(2, 0, 0));
        Stage.Run(0.1f);
        PegService.SuggestPropPegging(pizza, "base", kippo.Get<ActorPropHandler>()!.AllPegs[0], isManual: false);

        kippo.SceneObject.Destroy();
        Stage.Step();
        // The prop is not destroyed by the test itself; it has to leave the service together with
        // its holder.
        Assert.Empty(Props.AllProps);
    }

    [Fact]
    public void A_prop_that_ends_without_its_object_can_come_back()
    {
        MonoProp camera = AddPizza(Vector3.Zero);
        // DestroyIt then ends only the prop and leaves its object in the scene, so that it can be
        // registered again.
        camera.destroyOnDestroy = false;
        Finger.Down(camera.SceneObject).MoveTo(Spot.Viewport(0.7f, 0.6f), 0.3f);
        camera.DestroyIt();
        // The prop ends in the middle of a drag, and the drag must be over at once, without a
        // frame in between.
        Assert.Equal((0, false), (Props.AllProps.Count, camera.Has(dragged)));
        Finger.MoveTo(Spot.Viewport(0.5f, 0.6f), 0.3f).Up();
        // The finger was still down and moved on, which must not take up the ended prop again.
        Assert.False(camera.Has(dragged));

        Props.RegisterNewProp(camera, null);
        // A second registration of the same prop must not add a second entry.
        Props.RegisterNewProp(camera, null);
        Assert.Single(Props.AllProps);
        Finger.Down(camera.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.6f), 0.3f);
        Assert.True(camera.Has(dragged));
    }

    [Fact]
    public void A_counter_keeps_what_its_activity_accepts_until_the_child_pulls_it_off()
    {
        MonoProp pizza = AddPizza(new Vector3(-2, 0, 0));
        var served = new Trait { Name = "Served" };
        SceneObject counter = PlaySet.Create("Counter", new Vector3(2, 1, 0));
        MonoSnapPeg peg = counter.Add<MonoSnapPeg>(peg => peg.pegType = hand);
        // The counter is inactive while it is put together, so the handler wakes only when its
        // activity, traits and pegs are in place.
        counter.SetActive(false);
        Stall stall = counter.Add<Stall>();
        counter.Add<SnapPegCollection>(pegs => pegs.snapPegs.Add(peg));
        counter.Add<NonActorPropHandler>(handler => (handler.activity, handler.traits) = (counter, [served]));
        counter.SetActive(true);
        Stage.Run(0.5f);

        Finger.Drag(pizza.SceneObject, counter);
        // The stall is still closed and refuses the pizza, so the peg stays empty although the
        // finger brought it there.
        Assert.True(peg.IsEmpty());
        stall.IsOpen = true;
        // The pizza is first taken away, because a peg catches only what is moving towards it.
        Finger.Drag(pizza.SceneObject, Spot.Viewport(0.3f, 0.5f)).Drag(pizza.SceneObject, counter);
        Assert.Equal((pizza, true), (peg.PeggedProps.Value, pizza.Has(served)));

        Finger.Down(pizza.SceneObject).MoveTo(Spot.Viewport(0.3f, 0.5f), 0.5f);
        // Pulling the pizza off takes back the trait the counter gave it, even while the finger is
        // still down.
        Assert.Equal((true, false, true), (peg.IsEmpty(), pizza.Has(served), pizza.Has(dragged)));
    }

    [Fact]
    public void A_balloon_that_is_let_go_rises_out_of_sight_and_is_gone()
    {
        MonoProp balloon = AddProp<FloatingPropBehavioursActivator>(Vector3.Zero, it => it.Add<PropFloatBehaviour>());
        Stage.Run(0.5f);
        Finger.Down(balloon.SceneObject);
        Finger.MoveTo(Spot.Viewport(0.5f, 0.4f), 0.2f).Wait(0.2f);
        float height = balloon.Transform.Position.Y;
        Finger.Wait(1);
        // While the finger holds the balloon still, it must not rise.
        Assert.Equal(height, balloon.Transform.Position.Y, 3);

        Finger.Up();
        Stage.Run(1);
        // It rises by 2 in one second. The 10 seconds that follow would lift it by about 20 more,
        // far out of the camera's view.
        Assert.Equal(height + 2, balloon.Transform.Position.Y, 0.1f);
        Stage.Run(10);
        Assert.Equal((true, 0), (balloon.IsDestroyed, Props.AllProps.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_thrown_boulder_bursts_at_its_target_or_at_what_is_in_the_way(bool burstsEarly)
    {
        var thrown = new Trait { Name = "Thrown" };
        var hands = AddActorWithHands(new Vector3(-4, 0, 0)).Get<ActorPropHandler>()!;
        MonoProp boulder = AddProp<SimplePropBehavioursActivator>(new Vector3(-4, 0, 0), it =>
        {
            it.Add<PropFallBehaviour>();
            it.Get<BoxCollider>()!.IsTrigger = true;
            it.Add<Body>(body => body.isKinematic = true);
            it.Add<ThrowSystem>(flight => (flight.throwingTrait, flight.destroyEarlyFromCollision) = (thrown, burstsEarly));
        });
        // The wall is 0.2 thick and stands at x = 0, halfway between the thrower at -4 and the
        // target at 4.
        PlaySet.Create("Wall", new Vector3(0, 5, 0)).Add<BoxCollider>(box => box.Size = new Vector3(0.2f, 10, 4));
        Stage.Run(0.1f);

        PegService.SuggestPropPegging(boulder, "base", hands.AllPegs[1], isManual: false);
        // The hand lets go without freeing the prop, so that it does not start to fall before the
        // throw. PrepareForSystem then readies it for the flight system.
        Assert.True(hands.RemoveProp(boulder, freeProp: false));
        Props.PrepareForSystem(boulder);
        IPropSystem<Vector3> flight = boulder.GetPropSystem<IPropSystem<Vector3>, Vector3>()!;
        flight.Activate(boulder, new Vector3(4, 1, 0));
        float farthest = -4;
        // The limit of 600 frames ends the loop if the boulder never bursts; the check for
        // remaining props then fails instead of the test hanging.
        for (int frame = 0; frame < 600 && !boulder.IsDestroyed; frame++)
        {
            Assert.True(boulder.Has(thrown));
            // The position is noted before the step, so in the end it is the last one before the
            // burst.
            farthest = boulder.Transform.Position.X;
            Stage.Step();
        }

        // Bursting early, the boulder ends near the wall, between -1 and 2. Otherwise it passes
        // through the wall and gets to within 0.1 of x = 4.
        Assert.InRange(farthest, burstsEarly ? -1 : 3.9f, burstsEarly ? 2 : 4);
        Assert.Empty(Props.AllProps);
    }

    [Fact]
    public void What_ends_in_flight_bursts_no_more()
    {
        // In each frame until after the landing, also in the very one.
        for (int frames = 0; frames < 45; frames++)
        {
            MonoProp boulder = AddProp<SimplePropBehavioursActivator>(Vector3.Zero, static it =>
            {
                it.Add<PropFallBehaviour>();
                it.Add<ThrowSystem>(flight => flight.throwingTrait = new Trait { Name = "Thrown" });
            });
            boulder.GetPropSystem<IPropSystem<Vector3>, Vector3>()!.Activate(boulder, new Vector3(1, 0, 0));
            for (int i = 0; i < frames; i++)
            {
                Stage.Step();
            }

            // In the later rounds the boulder has already burst by itself, and only one still in
            // flight is ended by hand.
            if (!boulder.IsDestroyed)
            {
                boulder.DestroyIt();
            }

            // One more frame gives anything left over from the flight its chance to run. There is
            // no assertion: the test fails if something throws.
            Stage.Step();
        }
    }

    [Fact]
    public void What_lies_about_too_long_is_cleared_away_unless_somebody_takes_it_up()
    {
        var kind = new PropType { Name = "Pizza" };
        New<PropDestroyAfterIdleTimer>(timer => (timer.watchProps, timer.idleTrait, timer.fallingTrait) = ([kind], resting, falling));
        (MonoProp forgotten, MonoProp wanted) = (AddPizza(new Vector3(-2, 0, 0)), AddPizza(new Vector3(2, 0, 0)));
        (forgotten.propType, wanted.propType) = (kind, kind);
        Stage.Run(3);
        // Picking the second pizza up starts its time anew, while the first one lies on.
        Finger.Drag(wanted.SceneObject, Spot.Viewport(0.6f, 0.6f));
        Stage.Run(3);
        // The first has lain for more than 6 seconds, the second for about 3 since it was put
        // down. The timer's preset delay, which is not set here, has to fall between the two.
        Assert.Equal((true, false), (forgotten.IsDestroyed, wanted.IsDestroyed));
        Stage.Run(4);
        Assert.True(wanted.IsDestroyed);
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        SceneObject props = scene.Create("Props");
        // The idle owner marks what lies about with resting, which is how the tests see that a
        // prop has been let go and has settled.
        var idle = props.Add<IdlePropOwner>(owner => owner.idleTrait = resting);
        var none = props.Add<NullPropOwner>();
        props.Add<DragPropOwner>(owner => (owner.draggedtrait, owner.zDragPlane) = (dragged, 0));
        // The service needs both owners, so they are created before it.
        props.Add<MonoPropService>(service => (service.basePropOwner, service.nullPropOwner) = (idle, none));
    }

    private MonoProp AddPizza(Vector3 place) =>
        AddProp<SimplePropBehavioursActivator>(place, pizza => pizza.Add<PropFallBehaviour>(fall => fall.fallingTrait = falling));

    private MonoProp AddProp<TActivator>(Vector3 place, Action<SceneObject> author) where TActivator : Component, new()
    {
        SceneObject pizza = PlaySet.Create("Pizza", place);
        // The object stays inactive until its last component is added, so that none of them wakes
        // while others are missing.
        pizza.SetActive(false);
        pizza.Layer = Layers.Named("Props");
        // Centre 0.3 and height 0.6 put the underside of the box at the prop's origin, so a prop
        // on the floor is at y = 0.
        pizza.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.3f, 0), new Vector3(0.8f, 0.6f, 0.8f)));
        var prop = pizza.Add<MonoProp>(prop => prop.propSlotSize = small);
        pizza.Add<AnchoringComponent>(anchoring =>
        {
            // Only this anchor names the peg type hand, which the grips and the counter use too.
            // Tests therefore peg props by their base.
            anchoring.positions["base"] = new PegProperties { pegTransform = pizza.Transform, attachToPegTypes = [hand] };
            anchoring.positions["drag"] = new PegProperties { pegTransform = pizza.Transform };
            anchoring.groundLayers = 1 << Layers.Default;
        });
        pizza.Add<TouchInputComponent>();
        pizza.Add<PropDragBehaviour>(drag => drag.groundLayers = 1 << Layers.Default);
        pizza.Add<PropPegBehaviour>();
        author(pizza);
        pizza.Add<TActivator>();
        pizza.SetActive(true);
        // Registered without an owner, the prop goes to the service's care; this comes after
        // waking, when its behaviours are there.
        Props.RegisterNewProp(prop, null);
        return prop;
    }

    private MonoActor AddActorWithHands(Vector3 place)
    {
        MonoActor kippo = AddActor("Kippo", place);
        var mappings = new List<ActorPropHandler.PegToSlotMapping>();
        // The order sets the indices in AllPegs that the tests use: 0 is the left hand, 1 the
        // right and 2 both together.
        foreach ((ActorPropSlot slot, float x) in ((ActorPropSlot, float)[])[(ActorPropSlot.LeftHand, 0.6f),
            (ActorPropSlot.RightHand, -0.6f), (ActorPropSlot.TwoHand, 0)])
        {
            SceneObject grip = PlaySet.Create($"{slot}", kippo.Transform);
            // The grips are at height 1 and slightly in front of the body, on the camera's side.
            grip.Transform.LocalPosition = new Vector3(x, 1, -0.4f);
            mappings.Add(new ActorPropHandler.PegToSlotMapping { slot = slot, snapPeg = grip.Add<MonoSnapPeg>(peg => peg.pegType = hand) });
        }

        kippo.SceneObject.Add<SnapPegCollection>(pegs => pegs.snapPegs.AddRange(mappings.Select(mapping => mapping.snapPeg!)));
        // Props made by AddProp have the same size, small, so they count as fit for one hand.
        kippo.SceneObject.Add<ActorPropHandler>(hands => (hands.pegToSlotMappings, hands.oneHandSize) = (mappings, small));
        return kippo;
    }

    /// <summary>Takes and gives props while it is open.</summary>
    private sealed class Stall : Component, IActivity
    {
        /// <summary>
        /// It starts out false, so the stall neither takes nor gives up props until a test opens
        /// it.
        /// </summary>
        public bool IsOpen { get; set; }

        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(false, actor);

        public bool CanNonActorHoldProp(IProp prop, ISnapPeg snapPeg, bool isManual) => IsOpen;

        public bool CanNonActorReleaseProp(IProp prop, ISnapPeg snapPeg, bool isManual) => IsOpen;
    }
}
