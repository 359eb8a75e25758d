/*
 * Sets up the scene that the tests on handling actors share: a CastingTest play-set with one drag
 * activity working in the plane z = 0. Tests read the result through OwnerOf, and steer the finger
 * by turning places in the world into screen points with OnScreen. A subclass that overrides Build
 * has to call base.Build, or Drag finds nothing.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Handling;
using Bravonauts.Seats;
using Bravonauts.Tests.Casting;

namespace Bravonauts.Tests.Handling;

/// <summary>A play-set in which a finger drags actors.</summary>
public abstract class HandlingTest : CastingTest
{
    protected Trait Dragged { get; } = new() { Name = "Dragged" };

    protected Trait InAir { get; } = new() { Name = "InAir" };

    /// <summary>The drag activity shows it.</summary>
    protected Trait Dragging { get; } = new() { Name = "Dragging" };

    /// <summary>
    /// Single throws unless there is exactly one, so a test must not add a second drag activity.
    /// </summary>
    protected NewDragActivity Drag => PlaySet.FindAll<NewDragActivity>().Single();

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Drag").Add<NewDragActivity>(drag =>
        {
            (drag.draggedTrait, drag.inAirTrait, drag.zPlane) = (Dragged, InAir, 0);
            drag.activityTraits.traits.Add(Dragging);
        });
    }

    protected string OwnerOf(IActor actor) => Casting.GetActorOwner(actor).GetType().Name;

    /// <summary>Where on the screen an anchor of the actor is, above or beside it if wanted.</summary>
    protected Vector2 OnScreen(Vector3 place) => Camera.WorldToScreen(place).XY();

    /// <summary>
    /// Makes one peg for each place, in the order given.
    /// </summary>
    protected ComposablePeggedActivity AddSeats(Action<ComposablePeggedActivity>? author, params Vector3[] places)
    {
        SceneObject bench = PlaySet.Create("Bench");
        return bench.Add<ComposablePeggedActivity>(seats =>
        {
            foreach (Vector3 place in places)
            {
                SceneObject seat = PlaySet.Create("Seat", place);
                seats.snapPegs.Add(seat.Add<MonoSnapPeg>());
            }

            (seats.draggedTrait, seats.inAirTrait, seats.directorTrait) = (Dragged, InAir, new Trait { Name = "Director" });
            seats.cannotHaveActivityTraits.Add(Dragging);
            // Runs last, so a test can override the defaults set above.
            author?.Invoke(seats);
        });
    }
}
