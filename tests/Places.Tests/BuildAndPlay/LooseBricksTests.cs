/*
 * Disturbs the loose bricks of the scene, gives them six seconds, and then watches them for one
 * more. Loose picks the bodies that physics moves, and AssertRest compares their places over that
 * second.
 */
using System.Numerics;
using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.Tests.BuildAndPlay;

/// <summary>Loose bricks come to rest, whatever is put into their midst, and so does whoever stands on them.</summary>
public sealed class LooseBricksTests : PlaceTest
{
    private readonly Scene scene;

    public LooseBricksTests() => scene = Stage.Scenes.Open(SceneName.BuildAndPlay);

    [Fact]
    public void Who_stands_on_a_loose_brick_stands_still_after_another_clicked_in_there()
    {
        Stage.Run(4);
        MonoActor guest = scene.FindAll<BapComposableFirstStructures>().Single().attachedActorMappings.Single().actor!;
        Finger.Drag(Spot.Viewport(0.725f, 0.48f), Spot.Viewport(0.5f, 0.5f), 1);
        Stage.Run(6);
        Assert.True(guest.Has(Traits.OnBricks));
        AssertRest();
    }

    [Fact]
    public void Bricks_under_somebodys_feet_get_out()
    {
        Stage.Run(2);
        MonoActor kippo = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Kippo));
        // Kept as an array, because Loose searches the scene again whenever it is enumerated.
        Body[] bricks = [.. Loose()];
        Assert.NotEmpty(bricks);
        for (int i = 0; i < bricks.Length; i++)
        {
            // One above the other, starting 0.2 over the feet: 0.2, 1.2, 2.2 and so on, so that
            // they don't start inside one another.
            bricks[i].Transform.Position = kippo.Place() + new Vector3(-0.3f, 0.2f + i, 0.3f);
        }

        Stage.Run(6);
        AssertRest();
        Assert.All(Loose(), static brick =>
            Assert.True(brick.WorldCenter.Y > 0.1f, $"{brick.SceneObject} is in the ground, at {brick.WorldCenter}."));
    }

    /// <summary>
    /// OfType drops bricks without a body, and kinematic bodies are left out because physics
    /// doesn't move them.
    /// </summary>
    private IEnumerable<Body> Loose() =>
        scene.FindAll<BuildYourOwnBrick>().Select(static brick => brick.brickRigidbody).OfType<Body>()
            .Where(static body => !body.isKinematic);

    private void AssertRest()
    {
        const float farthest = 0.02f;
        (Body Brick, Vector3 Place)[] before = [.. Loose().Select(static brick => (brick, brick.Transform.Position))];
        for (int i = 0; i < Clock.FramesPerSecond; i++)
        {
            Stage.Step();
            Assert.All(before, static it =>
                Assert.True(Vector3.Distance(it.Brick.Transform.Position, it.Place) < farthest,
                    $"{it.Brick.SceneObject} at {it.Place} finds no rest."));
        }
    }
}
