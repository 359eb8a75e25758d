/*
 * Drags a fish with a simulated finger over the edge of a forbidden region and back, and checks
 * who owns it. Build provides the region, a box from x = 3 to x = 13, and the BoundedDragActivity
 * that knows it. At places the finger at a height of 3, so x alone decides whether it is in
 * bounds.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Handling;
using Bravonauts.Tests.Casting;

namespace Bravonauts.Tests.Handling;

public sealed class BoundedDragTests : CastingTest
{
    private readonly Trait dragged = new() { Name = "Dragged" };

    [Fact]
    public void It_lets_go_as_soon_as_the_finger_is_out_of_bounds_and_takes_it_again_only_with_a_new_drag()
    {
        MonoActor fish = AddActor("Fish", Vector3.Zero);
        Stage.Step();

        Finger.Down(fish).MoveTo(At(-2), 0.3f);
        Assert.Equal((true, false), (fish.Has(dragged), fish.Has(Traits.InAir)));
        Assert.Equal(-2, fish.Place("drag").X, 0.05f);
        Assert.True(fish.Transform.Forward.Z < -0.9f, "It turns its back on the child.");
        Finger.MoveTo(At(4), 0.3f);
        Assert.False(fish.Has(dragged));
        // The finger went on to x = 4, but the fish is let go at the edge.
        Assert.True(fish.Place().X < 3.1f, $"{fish.Place()}");
        // The finger is back in bounds but was never lifted, so the fish stays idle until a new
        // Down.
        Finger.MoveTo(At(0), 0.3f).Wait(0.1f);
        Assert.Same(IdleActivity, Casting.GetActorOwner(fish));
        Finger.Up();

        Finger.Down(fish).MoveTo(At(1), 0.3f);
        Assert.True(fish.Has(dragged));
        Finger.Up();
        Assert.Same(IdleActivity, Casting.GetActorOwner(fish));
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        SceneObject glass = scene.Create("Right of the glass");
        BoxCollider outside = glass.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(8, 2, 0), new Vector3(10, 20, 0.1f)));
        glass.Layer = Layers.IgnoreRays;
        scene.Create("Hand").Add<BoundedDragActivity>(hand => (hand.draggedTrait, hand.zPlane, hand.outOfBoundsColliders) = (dragged, 0, [outside]));
    }

    private Vector2 At(float x) => Camera.WorldToScreen(new Vector3(x, 3, 0)).XY();
}
