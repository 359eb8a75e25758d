/*
 * Pushes an ice stone at a snowman and follows the snowman's scale: it shrinks to almost nothing,
 * an after-image is seen, and it grows back. The stone must stay near, and a mere tap must move it
 * too.
 */
using Bravonauts.Effects;

namespace Gallery.Tests;

public sealed class FrozenPondPlotTests() : PlaygroundTest("Frozen pond")
{
    [Fact]
    public void A_stone_that_a_finger_pushes_bowls_a_snowman_over_and_it_grows_again()
    {
        SceneObject stone = Plot.Find("Ice stone")!;
        SceneObject snowman = Plot.Find("Snowman")!;
        Finger.Drag(stone, Camera.WorldToScreen(snowman.Transform.Position).XY(), 0.3f);
        Assert.True(Happens(() => snowman.Transform.LocalScale.X < 0.1f, 2));
        Assert.Contains(Plot.FindAll<MeshRenderer>(), AfterImage.Is);
        Assert.True(Happens(() => snowman.Transform.LocalScale.X > 0.99f, 8));
        Assert.True(Vector3.Distance(stone.Transform.Position, snowman.Transform.Position) < 4, "It stays on the ice.");

        Vector3 before = stone.Transform.Position;
        Finger.Tap(stone).Wait(1);
        Assert.True(Vector3.Distance(before, stone.Transform.Position) > 0.5f);
    }

    private Camera Camera => Plot.Container.Require<Camera>("main");
}
