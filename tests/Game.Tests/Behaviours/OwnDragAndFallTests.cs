/*
 * Lets fingers drag a performer and lets a brick and a feather fall, with the behaviours added to
 * the actor as components. The drag tests connect OnDragBegin to Activate themselves, then move a
 * Finger and compare its position with the actor's place "drag" on the screen. The fall tests run
 * the stage in short stretches and look at height and traits between them. Stop has to clear the
 * traits at once in both groups, so it is checked without a further step.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Behaviours;

/// <summary>Drags and falls that lie on the actor itself and need no asset.</summary>
public sealed class OwnDragAndFallTests : BehaviourTest
{
    private readonly Trait dragged = new() { Name = "Dragged" };

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_legs_runs_after_the_finger_and_others_are_lifted_everywhere(bool hasLegs)
    {
        // Gives the one with legs something to walk on.
        PlaySet.Create("Ground").Add<NavSurface>();
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, performer =>
        {
            performer.Add<NavAgent>();
            performer.Add<MovementComponent>();
            // Both cases have the same agent and movement, so the kind of drag component alone
            // decides whether he walks.
            FingerDrag added = hasLegs ? performer.Add<DragBehaviour>() : performer.Add<NonWalkingDragBehaviour>();
            (added.draggedTrait, added.inAirTrait, added.groundLayers) = (dragged, InAir, 1 << Layers.Default);
            performer.Find("Head")!.Transform.LocalPosition = new Vector3(0.3f, 1.6f, 0);
        });
        // Looks the behaviour up by its tag "Drag", which has to find either of the two
        // components.
        IDragBehaviour drag = new BehaviourDescriptor { mustHaves = [new() { Name = "Drag" }] }.Run<IDragBehaviour>(kippo).Behaviour!;
        using IDisposable begun = kippo.Get<TouchInputComponent>()!.OnDragBegin.Subscribe(finger => drag.Activate((0, finger, [])));
        Finger.Down(kippo).MoveTo(Camera.WorldToScreen(new Vector3(2.5f, 0, -2)).XY());
        Stage.Run(0.3f);

        // After 0.3 s the walker is still behind the finger, while the lifted one is already under
        // it. Both count as dragged.
        bool isWithFinger = MathF.Abs(Camera.WorldToScreen(kippo.Place("drag")).X - Finger.Position.X) < 0.5f;
        Assert.Equal((!hasLegs, true), (isWithFinger, kippo.Has(dragged)));

        // With the finger high in the picture there is no ground to run on, so even the one with
        // legs must be lifted, within 0.1 s.
        Finger.MoveTo(Spot.Viewport(0.4f, 0.9f));
        Stage.Run(0.1f);
        Assert.True(Vector2.Distance(Camera.WorldToScreen(kippo.Place("drag")).XY(), Finger.Position) < 0.5f);
        Assert.True(kippo.Has(InAir));
        drag.Stop();
        Assert.Equal((false, false), (kippo.Has(dragged), kippo.Has(InAir)));
        kippo.DestroyIt();
        Stage.Step();
        // A destroyed actor's drag refuses with false and doesn't throw.
        Assert.False(drag.Activate((0, new PointerData(), [])));
    }

    [Fact]
    public void Whom_two_fingers_pull_stays_with_the_first()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero, performer =>
        {
            performer.Add<NonWalkingDragBehaviour>(drag => (drag.draggedTrait, drag.inAirTrait) = (dragged, InAir));
            performer.Find("Head")!.Transform.LocalPosition = new Vector3(0, 1.6f, 0);
        });
        IDragBehaviour drag = kippo.Get<NonWalkingDragBehaviour>()!;
        using IDisposable begun = kippo.Get<TouchInputComponent>()!.OnDragBegin.Take(1).Subscribe(finger => drag.Activate((0, finger, [])));
        // A second finger with its own index. Take(1) above lets just the first touch start the
        // drag, so what is tested is that the other finger's moves don't disturb it.
        var other = new Finger(Stage, 1);
        Finger.Down(kippo);
        other.Down(kippo);
        Finger.MoveTo(Spot.Viewport(0.3f, 0.9f));
        other.MoveTo(Spot.Viewport(0.8f, 0.8f));
        Assert.Equal(0, Vector2.Distance(Camera.WorldToScreen(kippo.Place("drag")).XY(), Finger.Position), 0.5f);
    }

    [Fact]
    public void A_brick_drops_when_its_ground_is_gone_and_knocks_but_only_then()
    {
        List<PlayingSound> knocks = Listen(NonAnimatedFallBehaviour.DropSFXTag);
        SceneObject shelf = PlaySet.Create("Shelf");
        // Centre 2.5 and height 1 put the top of the shelf at 3, exactly where the brick lies.
        shelf.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 2.5f, 0), new Vector3(2, 1, 2)));
        MonoActor brick = AddActor("Brick", new Vector3(0, 3, 0),
            it => it.Add<NonAnimatedFallBehaviour>(fall => (fall.inAirTrait, fall.fallingTrait) = (InAir, Falling)));
        NonAnimatedFallBehaviour fall = brick.Get<NonAnimatedFallBehaviour>()!;
        Stage.Run(0.1f);
        // With the shelf still there, the active fall must neither move the brick audibly nor
        // knock.
        fall.Activate();
        Stage.Run(0.3f);
        Assert.Empty(knocks);

        shelf.Destroy();
        // Looks at the brick on its way down; the next 0.4 s take it to the ground, 3 below.
        Stage.Run(0.4f);
        Assert.Equal((true, true), (brick.Has(InAir), brick.Has(Falling)));
        Stage.Run(0.4f);

        // It asks for two knocks, so close together that they are one.
        Assert.Equal((false, false, 1), (brick.Has(InAir), brick.Has(Falling), knocks.Count));
        Assert.Equal(0, brick.Transform.Position.Y, 0.001f);

        // The fall is over, so the trait is put on by hand to show that Stop takes it away even
        // then.
        brick.AddTrait(InAir);
        fall.Stop();
        Assert.False(brick.Has(InAir));
    }

    [Fact]
    public void A_feather_sinks_evenly_and_stays_where_it_is_stopped()
    {
        MonoActor feather = AddActor("Feather", new Vector3(0, 4, 0), it => it.Add<FloatingFallBehaviour>(fall => fall.traitsToAdd = [InAir]));
        Stage.Run(0.1f);
        FloatingFallBehaviour sink = feather.Get<FloatingFallBehaviour>()!;
        sink.Activate();
        Stage.Run(2.5f);
        // From 4 to 2 in 2.5 s makes 0.8 a second.
        Assert.Equal(2, feather.Transform.Position.Y, 0.05f);
        Assert.True(feather.Has(InAir));
        sink.Stop();
        Stage.Run(0.5f);
        // Stopping leaves the feather hanging at its height: it takes away the trait, but doesn't
        // bring it to the ground.
        Assert.Equal(2, feather.Transform.Position.Y, 0.05f);
        Assert.False(feather.Has(InAir));
    }
}
