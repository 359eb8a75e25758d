/*
 * Opens a scene with nothing but the play-set camera and checks how it adapts to the window, how
 * it follows a borrowed view and that it comes home afterwards.
 */
using Bravonauts.Cameras;

namespace Bravonauts.Content.Tests.Kits;

public sealed class PlaySetCameraTests : StageTest
{
    private static readonly Vector3 Home = new(0, 2, -10);

    [Theory]
    [InlineData(1920, 1080, 0.9f)]
    [InlineData(1024, 768, 0.9f)]
    [InlineData(2520, 1080, 0.8f)]
    public void What_stands_at_the_sides_is_seen_in_a_window_of_any_shape(int width, int height, float expected)
    {
        Scene scene = Open();
        Camera camera = scene.Container.Require<Camera>("main");
        // Ten units deep is the camera's distance from z = 0.
        Vector3 atTheSide = camera.ViewportToWorld(new Vector3(0.9f, 0.5f, 10));
        // The detour over a square window makes the camera adapt to a real change of shape.
        Stage.Get<Screen>().SetShape(800, 800);
        Stage.Get<Screen>().SetShape(width, height);
        // In the widest shape more fits in at the sides, so the same point moves inwards to 0.8.
        Assert.Equal(expected, camera.WorldToViewport(atTheSide).X, 2);
    }

    [Fact]
    public void It_lends_itself_to_other_views_and_can_be_shaken()
    {
        Scene scene = Open();
        Transform camera = scene.Container.Require<Camera>("main").Transform;
        var close = new StaticCameraTarget(Quaternion.Identity, Vector3.Zero, 1);
        scene.Container.Require<ICameraTargetDirector>().AddNewCameraTarget(close);
        Stage.Run(5);
        Assert.True(camera.Position.Length() < 0.01f);
        scene.Container.Require<ICameraTargetDirector>().RemoveCameraTarget(close);
        scene.Container.Require<ICameraShaker>().ShakeCamera(1, 0.5f, fadeOut: true, Ease.Unset);
        Stage.Run(5);
        // The shake starts as the view is given back, so this covers both: the return and that the
        // shaking leaves no offset.
        Assert.True((camera.Position - Home).Length() < 0.01f);
    }

    private Scene Open() => Stage.Scenes.Open(new SceneDefinition("Set", 3, scene => PlaySetCamera.AddTo(scene, Home, pitch: 6)));
}
