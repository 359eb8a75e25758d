/*
 * Checks how MovementComponent moves an actor and how it reports the end of a way. Movement calls
 * return a stream that answers True on arrival and False when the way is refused or broken off;
 * Listen collects these answers under a name, in the order they come. Build adds a walkable ground
 * and a pond that may not be jumped into, and AddWalker supplies an actor with agent, obstacle and
 * legs.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Casting;

public sealed class MovementTests : CastingTest
{
    private readonly List<string> answers = [];

    [Fact]
    public void A_new_way_ends_the_one_before_and_goes_on()
    {
        MovementComponent legs = AddWalker(Vector3.Zero);
        Listen("walk", legs.WalkTo(new Vector3(8, 0, 0)));
        Stage.Run(0.5f);
        // The call alone ends the walk, before anybody subscribes to the new way. Its own answer
        // must still reach the listener that comes later.
        Observable<bool> run = legs.RunTo(new Vector3(-4, 0, 0));
        Assert.Equal(["walk False"], answers);
        Listen("run", run);
        Stage.Run(0.5f);
        Assert.Equal(3, legs.Get<NavAgent>()!.speed);
        Stage.Run(2);
        Assert.Equal(["walk False", "run True"], answers);
        Assert.Equal(-4, legs.Transform.Position.X, 0.15f);

        Listen("walk", legs.WalkTo(Vector3.Zero));
        Stage.Run(0.2f);
        legs.Stop();
        Assert.Equal(("walk False", 50), (answers[^1], legs.Get<NavAgent>()!.priority));
    }

    [Fact]
    public void Without_speed_it_is_there_at_once_but_never_on_forbidden_ground()
    {
        MovementComponent legs = AddWalker(Vector3.Zero);
        Listen("jump", legs.MoveAtSpeed(new Vector3(3, 0.5f, 0), 0));
        // The target lies at y = 0.5, but the walker is put on the ground at y = 0.
        Assert.Equal((3, 0), (legs.Transform.Position.X, MathF.Round(legs.Transform.Position.Y, 3)));
        // The pond is 4 wide around x = -7, so this target is in its middle. A refused jump leaves
        // the walker at x = 3.
        Listen("jump", legs.MoveAtSpeed(new Vector3(-7, 0, 0), 0));
        Listen("jump", legs.MoveAtSpeed(new Vector3(70, 0, 0), 0));
        Listen("stroll", AddWalker(new Vector3(0, 50, 0)).Wander(2));
        Assert.Equal((3, "jump True jump False jump False stroll False"), (legs.Transform.Position.X, string.Join(' ', answers)));
    }

    [Fact]
    public void Without_a_way_to_find_it_slides_there_through_the_air_unless_something_stops_it()
    {
        MovementComponent legs = AddWalker(Vector3.Zero);
        legs.SetConstraints([new MovementConstraint { direction = [MovementConstraint.Direction.Right], value = new Vector3(2, 0, 0) }]);
        Listen("slide", legs.MoveAtSpeed(new Vector3(5, 3, 0), 4, usePathfinding: false));
        Stage.Run(0.5f);
        Assert.False(legs.Get<NavAgent>()!.Enabled);
        Stage.Run(0.5f);
        // The constraint cuts the target from x = 5 to x = 2 before the slide starts. The way to
        // (2, 3, 0) is about 3.6 long and done within a second at speed 4; the uncut way of about
        // 5.8 would not be.
        Assert.Equal(("slide True", new Vector3(2, 3, 0)), (answers[^1], legs.Transform.Position));
        Listen("slide", legs.MoveAtSpeed(Vector3.Zero, 1, usePathfinding: false));
        Stage.Run(0.5f);
        // Killing the tween from outside must still give an answer, or the listener would wait for
        // ever.
        legs.Transform.KillTweens();
        Assert.Equal("slide False", answers[^1]);
    }

    [Fact]
    public void Its_speed_can_change_on_the_way()
    {
        MovementComponent legs = AddWalker(new Vector3(-5, 0, 0));
        var speed = new ObservableValue<float>(1);
        Listen("walk", legs.MoveAtSpeed(new Vector3(5, 0, 0), speed));
        Stage.Run(1);
        Assert.Equal(-4, legs.Transform.Position.X, 0.15f);
        speed.Value = 4;
        Stage.Run(1);
        // One second at speed 4 leads from about -4 to about 0; the tolerance leaves room for
        // speeding up.
        Assert.Equal(-0.3f, legs.Transform.Position.X, 0.4f);
        legs.Stop();
        Assert.Equal(["walk False"], answers);
    }

    [Fact]
    public void Whoever_walks_is_no_obstacle_also_when_it_was_made_one_meanwhile()
    {
        MovementComponent legs = AddWalker(Vector3.Zero);
        NavObstacle obstacle = legs.Get<NavObstacle>()!;
        legs.Disable(enableObstacle: true);
        Assert.Equal((true, false), (obstacle.Enabled, legs.Get<NavAgent>()!.Enabled));
        legs.Enable();
        // The obstacle is switched on again after Enable, so it is the walk itself that has to
        // switch it off.
        legs.SetObstacleState(true);
        Listen("walk", legs.WalkTo(Vector3.UnitX));
        Assert.Equal((false, true), (obstacle.Enabled, legs.Get<NavAgent>()!.Enabled));
    }

    [Fact]
    public void Who_has_not_woken_yet_can_be_stopped()
    {
        MonoActor sleeper = AddActor("Sleeper", Vector3.Zero, it =>
        {
            it.Add<NavAgent>();
            it.Add<MovementComponent>();
            it.SetActive(false);
        });
        // The actor is still inactive here. The wish to be disabled has to be kept until it wakes,
        // or waking would switch the agent on.
        sleeper.GetActorComponent<IMovementComponent>()!.Disable(enableObstacle: true);
        sleeper.SceneObject.SetActive(true);
        Assert.False(sleeper.Get<NavAgent>()!.Enabled);
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Ground").Add<NavSurface>();
        scene.Create("Pond", new Vector3(-7, 0, 0)).Add<NavArea>(area => (area.areaName, area.size) = ("NonWarpable", new Vector3(4, 2, 4)));
    }

    private void Listen(string name, Observable<bool> way) => way.Subscribe(answer => answers.Add($"{name} {answer}"));

    private MovementComponent AddWalker(Vector3 place)
    {
        MonoActor walker = AddActor("Walker", place, it =>
        {
            it.Add<NavAgent>();
            it.Add<NavObstacle>();
            it.Add<MovementComponent>();
        });
        Stage.Run(0.1f);
        return walker.Get<MovementComponent>()!;
    }
}
