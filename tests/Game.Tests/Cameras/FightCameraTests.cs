/*
 * Checks the camera and the limits on movement during a fight between a villain and a hero.
 * Prepare has to run first in each test: it makes the actors, the boundaries, a reference view and
 * the controller that ties them together. Enable then makes the camera follow the middle between
 * the two and keeps the hero inside the boundaries, and Disable undoes both. The tests move the
 * actors or make them run and look at where the rig or the runner ends up.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Handling;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Cameras;

public sealed class FightCameraTests : CastingTest
{
    private readonly Trait hero = new() { Name = "Hero" };
    private Reins reins = null!;
    private MonoActor villain = null!;
    private MonoActor fighter = null!;
    private SceneObject rig = null!;
    private FightCameraController fight = null!;

    [Fact]
    public void The_camera_keeps_to_fighters_who_are_near_each_other_and_goes_back_to_where_it_was()
    {
        Prepare();
        fight.Enable();
        // Enabling twice must count as once, since a single Disable further down ends the fight.
        fight.Enable();
        Stage.Run(4);
        // The middle of 0 and 3 is 1.5, to which the reference view adds its own height and depth.
        AssertAt(new Vector3(1.5f, 3, -16));

        Move(4, 7);
        AssertAt(new Vector3(5.5f, 3, -16));
        // The fighters are now 7 apart, more than the 5 allowed, so the camera stays where it was.
        // At 4 apart, in the next move, it follows again to the middle at 2.
        Move(0, 7);
        AssertAt(new Vector3(5.5f, 3, -16));
        Move(0, 4);
        AssertAt(new Vector3(2, 3, -16));
        Move(9, 11);
        // The middle would be 10, but the right boundary holds the camera at 8.
        AssertAt(new Vector3(8, 3, -16));

        fight.Disable();
        Stage.Run(4);
        // With the fight's view gone, the default target of the director has the camera again, and
        // moving the actors no longer matters.
        AssertAt(new Vector3(0, 2, -12));
        Move(0, 2);
        AssertAt(new Vector3(0, 2, -12));

        fight.Enable();
        Stage.Run(4);
        AssertAt(new Vector3(1, 3, -16));
    }

    [Fact]
    public void Heroes_stay_in_the_fight_until_it_is_over()
    {
        Prepare();
        fight.Enable();
        Assert.Equal(2, reins.Constraints?.Count);
        // The hero is stopped by the right boundary at 8. The villain, who lacks the trait, passes
        // it and gets to 12.
        Assert.Equal(8, RunsTo(fighter, 12), 0.1f);
        Assert.Equal(12, RunsTo(villain, 12), 0.1f);

        fight.Disable();
        // Null, rather than an empty list, is what lifts the constraints from dragging.
        Assert.Null(reins.Constraints);
        Assert.Equal(12, RunsTo(fighter, 12), 0.1f);
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        rig = scene.Create("Rig", new Vector3(0, 2, -12));
        // The camera has to settle within the four seconds that the tests wait, to the 0.05 that
        // AssertAt allows.
        rig.Add<SmoothCameraDriver>(driver =>
            (driver.smoothMovementSettings.positionDamping, driver.smoothMovementSettings.rotationDamping) = (10, 0.2f));
        rig.Add<CameraTargetPriorityDirector>(director =>
            director.defaultCameraTarget = new StaticCameraTarget(Quaternion.Identity, rig.Transform.Position, 0));
    }

    private void Prepare()
    {
        villain = AddActor("Villain", Vector3.Zero, AddFeet);
        fighter = AddActor("Hero", new Vector3(3, 0, 0), AddFeet, hero);
        reins = New<Reins>();
        CameraTarget view = PlaySet.Create("View").Add<CameraTarget>(it => it.settingsGroups.Add(new()
        {
            referenceCameraSettings = [new() { refAspectRatio = new Vector2(16, 9), position = new Vector3(0, 3, -16) }],
        }));
        fight = New<FightCameraController>(it =>
        {
            (it.actors, it.heroTrait, it.maxDistance) = ([villain, fighter], hero, 5);
            (it.leftBoundary, it.rightBoundary, it.forwardBoundary) = (At(-8, 0), At(8, 0), At(0, 2));
            (it.referenceSettings, it.constrainableDragActivity) = (view, reins.SceneObject);
        });
        // Gives the new components a step to start in before the fight is enabled.
        Stage.Step();

        Transform At(float x, float z) => PlaySet.Create("Boundary", new Vector3(x, 0, z)).Transform;
        static void AddFeet(SceneObject body)
        {
            body.Add<NavAgent>();
            body.Add<MovementComponent>();
        }
    }

    private void Move(float villainX, float heroX)
    {
        villain.Transform.Position = new Vector3(villainX, 0, 0);
        fighter.Transform.Position = new Vector3(heroX, 0, 0);
        Stage.Run(4);
    }

    private void AssertAt(Vector3 place) => Assert.True((rig.Transform.Position - place).Length() < 0.05f, $"{rig.Transform.Position}");

    /// <summary>
    /// Subscribing starts the run, and leaving the block ends it. Three seconds at speed 10 are
    /// enough for 30 units, so an actor that falls short of 12 was held back and not too slow.
    /// </summary>
    private float RunsTo(MonoActor actor, float x)
    {
        using (actor.GetActorComponent<IMovementComponent>()!.MoveAtSpeed(new Vector3(x, 0, 0), 10, usePathfinding: false).Subscribe())
        {
            Stage.Run(3);
        }

        return actor.Transform.Position.X;
    }

    /// <summary>
    /// Stands in for something that can be dragged and keeps the last constraints it was given, so
    /// that the test can read them.
    /// </summary>
    private sealed class Reins : Component, IConstrainableDrag
    {
        public List<MovementConstraint>? Constraints { get; private set; }

        public void SetDragConstraints(List<MovementConstraint>? constraints) => Constraints = constraints;
    }
}
