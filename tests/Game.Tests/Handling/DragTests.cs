/*
 * Drags actors with one or two simulated fingers and checks where they are, which traits they
 * carry and who owns them. The activity under test is reached through the inherited Drag, to which
 * tests hand floors, walls and limits before or during a drag. Moving a finger also advances the
 * stage, so most checks follow a move directly. Podium plays a rival owner that gives an actor
 * back only when told to.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Handling;
using Bravonauts.Navigation;
using R3;

namespace Bravonauts.Tests.Handling;

public sealed class DragTests : HandlingTest
{
    [Theory]
    [InlineData(1920, 1080, 0.02f)]
    [InlineData(1024, 768, 0.5f)]
    [InlineData(700, 1200, 0.1f)]
    public void A_dragged_actor_is_under_the_finger_in_every_frame(int width, int height, float seconds)
    {
        // The shape is set before anything is projected, since the viewport spots below depend on
        // it.
        Stage.Get<Screen>().SetShape(width, height);
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();

        Finger.Down(kippo).MoveTo(Spot.Viewport(0.5f, 0.7f));
        Assert.Equal((nameof(NewDragActivity), true, true), (OwnerOf(kippo), kippo.Has(Dragged), kippo.Place().Y > 0.5f));
        foreach (Vector2 goal in (Vector2[])[new(0.2f, 0.9f), new(0.8f, 0.6f)])
        {
            Finger.MoveTo(Spot.Viewport(goal.X, goal.Y), seconds);
            // The tolerance is in screen units and the same for all shapes and speeds, so a drag
            // that lags behind a fast finger fails.
            Assert.True(Vector2.Distance(OnScreen(kippo.Place("drag")), Finger.Position) < 0.5f);
        }

        Stage.Step();
        Assert.True(kippo.Has(InAir));
        Finger.Up();
        Assert.Equal((nameof(IdleActivity), false, false), (OwnerOf(kippo), kippo.Has(Dragged), kippo.Has(InAir)));
    }

    [Fact]
    public void It_lifts_with_the_first_movement_also_when_it_is_held_low_and_follows_sideways()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();

        Finger.Down(kippo).MoveTo(OnScreen(new Vector3(0.6f, 0.7f, 0)));
        // The finger is only 0.7 above the ground, and still the first movement has to raise the
        // actor by 0.1.
        Assert.Equal(0.1f, kippo.Place().Y, 0.01f);
        Finger.MoveTo(OnScreen(new Vector3(2, 0.7f, 0)), 0.2f);
        Assert.Equal(2, kippo.Place().X, 0.05f);
        Assert.True(kippo.Has(InAir));
    }

    [Fact]
    public void Over_a_floor_it_stands_where_the_finger_points_and_of_two_floors_on_the_nearer()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        // Both tops lie at y = 0, since a box of height 1 is centred at -0.5. This floor reaches
        // from z = -10 to 10 and the shelf from 30 to 50, so the point at z = -2 belongs to the
        // floor.
        Drag.AddGroundCollider(AddBox("Floor", new Vector3(0, -0.5f, 0), new Vector3(40, 1, 20)));
        Drag.AddGroundCollider(AddBox("Shelf", new Vector3(0, -0.5f, 40), new Vector3(40, 1, 20)));

        Finger.Down(kippo).MoveTo(OnScreen(new Vector3(3, 0, -2)), 0.2f);

        Assert.True((kippo.Place() - new Vector3(3, 0, -2)).Length() < 0.05f);
    }

    [Fact]
    public void Floors_that_come_and_go_are_floors_for_the_finger_too()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        // The raft isn't handed to Drag directly: it registers as a surface, and this setter
        // passes it on.
        PlaySet.Create("Floors").Add<DragActivityFloorSetter>(setter => setter.dragActivity = Drag);
        Collider raft = AddBox("Raft", new Vector3(0, -0.5f, -3), new Vector3(10, 1, 2));
        raft.SceneObject.Add<RegisterableNavSurfaceData>(surface =>
            (surface.colliders, surface.touchInputComponent) = ([raft], raft.SceneObject.Add<TouchInputComponent>()));
        Stage.Step();

        Finger.Down(kippo).MoveTo(OnScreen(new Vector3(1, 0, -3)), 0.2f);
        Assert.True((kippo.Place() - new Vector3(1, 0, -3)).Length() < 0.05f);
        raft.SceneObject.Destroy();
        Stage.Step();
        // With the raft gone, the same depth on the screen no longer leads to z = -3, and the
        // actor is back at z = 0.
        Finger.MoveTo(OnScreen(new Vector3(2, 0, -3)), 0.1f);
        Assert.Equal(0, kippo.Place().Z, 0.05f);
    }

    [Fact]
    public void Walls_and_limits_hold_a_dragged_actor_back()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Drag.dragWalls.Add(AddBox("Wall", new Vector3(6, 3, 0), new Vector3(4, 8, 4)));
        Drag.SetDragConstraints([new MovementConstraint { direction = [MovementConstraint.Direction.Left], value = new Vector3(-2, 0, 0) }]);

        Finger.Down(kippo).MoveTo(OnScreen(new Vector3(7, 3, 0)), 0.2f);
        // The wall reaches from x = 4 to x = 8. The finger points inside it at 7, and the actor is
        // put at the nearer face, 8.
        Assert.Equal(8, kippo.Place("drag").X, 0.01f);
        Finger.MoveTo(OnScreen(new Vector3(-5, 3, 0)), 0.2f);
        Assert.Equal(-2, kippo.Place("drag").X, 0.01f);
        Drag.SetDragConstraints(null);
        // The finger already points at height 3, so the goal is 0.1 higher to make it move; the
        // lifted limit shows with that movement.
        Finger.MoveTo(OnScreen(new Vector3(-5, 3.1f, 0)), 0.2f);
        Assert.Equal(-5, kippo.Place("drag").X, 0.01f);
    }

    [Fact]
    public void Others_get_a_dragged_actor_when_they_need_it_and_the_finger_gets_it_back_when_they_let_it_go()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        var podium = new Podium();
        Finger.Down(kippo).MoveTo(Spot.Viewport(0.5f, 0.7f), 0.1f);

        Assert.False(Casting.TryCast(kippo, podium, UrgencyLevel.Low, true).Result);
        Assert.True(Casting.TryCast(kippo, podium, UrgencyLevel.Normal, true).Result);
        Assert.False(kippo.Has(Dragged));
        // The drag asks for the actor again while the finger moves, but the podium doesn't yield
        // yet and keeps it.
        Finger.MoveTo(Spot.Viewport(0.6f, 0.7f), 0.1f);
        Assert.Equal(nameof(Podium), OwnerOf(kippo));

        podium.Yields = true;
        Finger.MoveTo(Spot.Viewport(0.7f, 0.7f), 0.1f);
        Assert.Equal(nameof(NewDragActivity), OwnerOf(kippo));
    }

    [Fact]
    public void Who_hears_of_an_actors_next_owner_finds_no_trace_of_the_last_one()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        var heard = new List<string>();
        // Skip(1) drops the owner that the stream reports on subscribing. Each entry then holds
        // the new owner and the traits the actor has at that very moment.
        Casting.GetActorOwnerStream(kippo).Skip(1).Subscribe(owner =>
            heard.Add($"{owner.GetType().Name}: {string.Join(' ', kippo.Traits.ActiveTraits.OfType<Trait>().Select(trait => trait.Name))}"));
        Stage.Run(0.1f);
        // The idle trait must be there first, or the empty list expected for the first change
        // would prove nothing.
        Assert.True(kippo.Has(Idle));

        Finger.Down(kippo).MoveTo(Spot.Viewport(0.5f, 0.7f), 0.1f);
        Assert.True(kippo.Has(Dragged) && kippo.Has(InAir));
        Casting.TryCast(kippo, new Podium { Yields = true }, UrgencyLevel.Normal, true);
        Finger.MoveTo(Spot.Viewport(0.6f, 0.7f), 0.1f).Up();

        // Nothing after a colon means that the last owner's traits were gone before the change was
        // announced. The drag appears twice because the podium yields at the next movement.
        Assert.Equal([$"{nameof(NewDragActivity)}: ", $"{nameof(Podium)}: ", $"{nameof(NewDragActivity)}: ", $"{nameof(IdleActivity)}: "], heard);
    }

    [Fact]
    public void When_two_fingers_pull_the_first_has_it_and_then_the_other()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        var other = new Finger(Stage, 1);
        Stage.Step();

        Finger.Down(kippo).MoveTo(Spot.Viewport(0.4f, 0.8f));
        other.Down(kippo).MoveTo(Spot.Viewport(0.7f, 0.7f));
        Assert.True(Vector2.Distance(OnScreen(kippo.Place("drag")), Finger.Position) < 0.5f);
        Finger.Up();
        // The other finger has been down all the time and takes over with its next movement,
        // without a new Down.
        other.MoveTo(Spot.Viewport(0.8f, 0.7f));
        Assert.True(Vector2.Distance(OnScreen(kippo.Place("drag")), other.Position) < 0.5f);
        other.Up();
        Assert.False(kippo.Has(Dragged));
    }

    protected override void Build(Scene scene)
    {
        // The raft test needs this service for its registered surface.
        base.Build(scene);
        scene.Create("Surfaces").Add<NavDataProviderService>();
    }

    private Collider AddBox(string name, Vector3 center, Vector3 size)
    {
        SceneObject box = PlaySet.Create(name);
        // The layer keeps the box out of ordinary ray hits; the drag knows it because the collider
        // is handed over or registered.
        box.Layer = Layers.IgnoreRays;
        return box.Add<BoxCollider>(collider => (collider.Center, collider.Size) = (center, size));
    }

    private sealed class Podium : IActivity
    {
        public bool Yields { get; set; }

        /// <summary>
        /// The answer depends on Yields alone, whatever the urgency of the request.
        /// </summary>
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(Yields, actor);
    }
}
