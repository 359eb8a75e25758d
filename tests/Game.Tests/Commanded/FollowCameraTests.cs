/*
 * Lets a camera follow a hero along the x axis past two focus points, at x = 0 and x = 20. The
 * constructor creates the hero, the points and the camera and notes each announced point in
 * `announced`. Each test then moves or destroys the hero, or calls the camera directly, and lets
 * the stage run before it looks at the result. Most of them run for two or three seconds first, so
 * that the camera has come to rest before anything is measured.
 */
using System.Numerics;
using Bravonauts.Commanded;
using quillory.prototyping;

namespace Bravonauts.Tests.Commanded;

public sealed class FollowCameraTests : StageTest
{
    private readonly List<CameraFocusPoint> announced = [];
    private readonly Transform hero;
    private readonly CameraDemo camera;

    public FollowCameraTests()
    {
        hero = Scene.Create("Hero").Transform;
        CameraFocusPoint[] points = [.. new[] { 0f, 20f }.Select(x =>
        {
            return Scene.Create("Focus point", new Vector3(x, 2, 0)).Add<CameraFocusPoint>(it => it.SquareScreenOffset = 5);
        })];
        SceneObject eye = Scene.Create("Camera");
        eye.Add<Camera>();
        camera = eye.Add<CameraDemo>(it => (it.focusPoints, it.TargetTransform) = (points, hero));
        camera.OnFocusPointChange.Listen(announced.Add);
    }

    /// <summary>
    /// The hero's place as a share of the window's width, so the bounds in the tests hold for
    /// whatever distance the camera has.
    /// </summary>
    private float HeroOnScreen => camera.Get<Camera>()!.WorldToViewport(hero.Position).X;

    /// <summary>
    /// The shapes are 1.78, 1.33 and 2.22 wide for a height of 1. At 1.33 the camera stands 25 - 20
    /// = 5 farther off than at the widest, which is the `SquareScreenOffset` of the points; 1.78
    /// lies between them with 0.24.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 20.24f)]
    [InlineData(1440, 1080, 25)]
    [InlineData(2400, 1080, 20)]
    public void A_squarer_window_shows_all_from_farther_off(int width, int height, float distance)
    {
        Stage.Get<Screen>().SetShape(width, height);
        Stage.Run(0.1f);
        // Nothing runs between this call and the check, so the camera has to be in its place at
        // once and must not glide there.
        camera.ResetCamera();
        Assert.Equal(-distance, camera.Transform.Position.Z, 0.01f);
    }

    [Fact]
    public void Whoever_walks_on_stays_well_inside_and_comes_to_the_next_corner()
    {
        Stage.Run(2);
        // About 300 steps of 0.03 each. The place is checked after each one, so a short lag or
        // jump on the way is noticed too.
        for (; hero.Position.X < 9; hero.Position += new Vector3(0.03f, 0, 0))
        {
            Stage.Step();
            Assert.InRange(HeroOnScreen, 0.1f, 0.92f);
        }

        // Halfway between the points is x = 10. The hero stops just past 9 and only the first
        // point is known; at 11 the second is added, and neither is announced twice.
        Assert.Equal([camera.focusPoints[0]], announced);
        hero.Position = new Vector3(11, 0, 0);
        Stage.Run(3);
        Assert.Equal(camera.focusPoints, announced);
        Assert.Equal(0.165f, HeroOnScreen, 0.01f);

        hero.Position = new Vector3(60, 0, 0);
        Stage.Run(3);
        // The hero is 40 beyond the last point, but the camera stays 1.5 past it.
        Assert.Equal(21.5f, camera.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void It_shakes_and_comes_to_rest_where_it_was()
    {
        Stage.Run(3);
        Vector3 rest = camera.Transform.Position;
        camera.Shake(1, 2);
        Stage.Run(0.2f);
        // A shorter shake comes 0.2 s into the first. The camera must still be off its place 0.2 s
        // later, unsettled 0.9 s after the first call and settled after 1.4 s.
        camera.Shake(0.2f);
        Stage.Run(0.2f);
        Assert.InRange(Vector3.Distance(rest, camera.Transform.Position), 0.001f, 0.35f);
        bool isSettled = false;
        camera.WaitForSettle(() => isSettled = true);
        Stage.Run(0.5f);
        Assert.False(isSettled);
        Stage.Run(0.5f);
        Assert.True(isSettled);
        Assert.True(Vector3.Distance(rest, camera.Transform.Position) < 1e-3f);
    }

    [Fact]
    public void However_fast_it_was_when_it_was_held_up_it_sets_out_gently()
    {
        Stage.Run(2);
        hero.Position = new Vector3(18, 0, 0);
        Stage.Run(0.2f);
        // Switched off while it hurries after a hero who has jumped 18 ahead, so it has speed that
        // it could keep.
        camera.Enabled = false;
        Stage.Run(0.5f);
        float rest = camera.Transform.Position.X;
        camera.Enabled = true;
        Stage.Step();
        // The first step may neither go back nor cover more than 0.1, which speed kept from before
        // the pause would exceed.
        Assert.InRange(camera.Transform.Position.X - rest, 0, 0.1f);
        Stage.Run(3);
        Assert.InRange(HeroOnScreen, 0.1f, 0.92f);
    }

    [Fact]
    public void An_endless_world_can_be_moved_under_it()
    {
        Stage.Run(3);
        Vector3 before = camera.Transform.Position;
        var shift = new Vector3(0, 0, 500);
        // Camera, hero and points are all shifted before the next step. If one were left behind,
        // the camera would see a jump of 500 and set out after it.
        camera.Warp(shift);
        hero.Position += shift;
        Array.ForEach(camera.focusPoints, point => point.Transform.Position += shift);
        Stage.Step();
        Assert.True(Vector3.Distance(before + shift, camera.Transform.Position) < 1e-2f);
    }

    [Fact]
    public void Without_a_target_it_stands()
    {
        Stage.Run(3);
        Vector3 before = camera.Transform.Position;
        hero.SceneObject.Destroy();
        Stage.Run(1);
        // Compared without tolerance: with its target destroyed the camera must not even drift.
        Assert.Equal(before, camera.Transform.Position);
    }
}
