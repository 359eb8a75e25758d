/*
 * Runs the action that pushes bricks up through a hole, alone in a small activity built here. It
 * follows one brick from below the floor to its place, gives it to another owner, and expects a
 * new one to follow.
 */
using Bravonauts.Activities;
using Bravonauts.Places.SpaceStation;
using Bravonauts.Tests.Casting;

namespace Bravonauts.Places.Tests;

public sealed class BrickHoleTests : CastingTest
{
    [Fact]
    public void A_hole_shuts_behind_its_brick_and_brings_the_same_one_when_that_is_taken()
    {
        MonoActor template = Thing.Make(new Model("Brick", static make => make.Ball(0.2f, default, Color.White))).Get<MonoActor>()!;
        Transform hole = PlaySet.Create("Hole").Transform;
        SceneObject spawner = PlaySet.Carrier<BABSPropertyBrickSpawnActivityAction>(it =>
        {
            it.brickPrefab = template;
            it.spawnPoint = PlaySet.Point(new Vector3(0, -1, 0));
            it.endPoint = PlaySet.Point(Vector3.Zero);
            it.holeFloor = hole;
        });
        ComposableActivity host = New<ComposableActivity>(it => it.activityActionObject = spawner);
        // Caught early, while the hole is still open for the brick.
        Stage.Run(0.4f);
        Assert.True(hole.LocalScale.X > 0.9f);

        Stage.Run(1);
        IActor first = Assert.Single(Casting.AllActors);
        // At the top the brick lies at height 0 and the hole has shrunk to nothing.
        Assert.Equal((0, 0), (first.Place().Y, hole.LocalScale.X));

        // Taking the brick away is what calls for the next.
        Assert.True(Casting.TryCast(first, new Taker(), UrgencyLevel.Low, false).Result);
        Stage.Run(1.5f);
        IActor next = Assert.Single(Casting.AllActors, actor => actor != first);
        Assert.True(Casting.IsOwner(next, host));
        Assert.Equal(0, next.Place().Y);
    }
}
