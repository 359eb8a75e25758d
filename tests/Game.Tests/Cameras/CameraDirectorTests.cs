/*
 * Checks which view gets the camera and how the drivers carry the camera there. Targets go to the
 * director, which picks the one with the highest priority; the driver on the rig then moves
 * towards it, either softly over time or in one step per view. Open builds both in a scene with a
 * default target, the tests add and remove others, and AssertAt compares the place of the rig once
 * time has passed. The last test stands apart and checks points along the edge of the picture.
 */
using System.Numerics;
using Bravonauts.Cameras;

namespace Bravonauts.Tests.Cameras;

public sealed class CameraDirectorTests : StageTest
{
    private static readonly Vector3 Home = new(0, 2, -10);

    [Fact]
    public void The_highest_priority_has_the_camera_and_gives_it_back()
    {
        (CameraTargetPriorityDirector director, SmoothCameraDriver driver) = Open(Still(Home, 0), rig => rig.Add<SmoothCameraDriver>(Soft));
        Stage.Run(2);
        AssertAt(Home, driver);

        ICameraTarget close = Still(new Vector3(3, 2, -4), 5);
        // Neither of these may take the camera: -1 is below the default view, and 0 only equals
        // it. If one did, the camera would be drawn towards 8 or 9 instead of 3.
        director.AddNewCameraTarget(Still(new Vector3(9, 9, 9), -1));
        director.AddNewCameraTarget(Still(new Vector3(8, 8, 8), 0));
        director.AddNewCameraTarget(close);
        Stage.Run(0.1f);
        // After a tenth of a second the camera is under way but not there, which shows that it
        // glides and does not jump.
        Assert.InRange(driver.Transform.Position.X, 0.01f, 2);
        Stage.Run(2);
        AssertAt(new Vector3(3, 2, -4), driver);

        Assert.True(director.RemoveCameraTarget(close));
        // The answer tells whether the target was there, so a second removal gives false and does
        // no harm.
        Assert.False(director.RemoveCameraTarget(close));
        Stage.Run(2);
        AssertAt(Home, driver);
    }

    [Fact]
    public void A_target_that_ends_gives_the_camera_back()
    {
        (CameraTargetPriorityDirector director, SmoothCameraDriver driver) = Open(Still(Home, 0), rig => rig.Add<SmoothCameraDriver>(Soft));
        SceneObject stand = Stage.Scenes.Active.Create("Stand", new Vector3(5, 0, 0));
        MonoStaticCameraTarget view = stand.Add<MonoStaticCameraTarget>(target => target.priority = 3);
        director.AddNewCameraTarget(view);
        // Adding the same target twice must not leave a second entry behind when it ends.
        director.AddNewCameraTarget(view);
        Stage.Run(0.2f);
        // Nobody removes the view by hand: the end of its object has to take it out of the
        // director, leaving the default one.
        stand.Destroy();
        Stage.Run(2);

        AssertAt(Home, driver);
        Assert.Single(director.CameraTargetCollection);
    }

    [Fact]
    public void A_paused_camera_stands_and_then_goes_on_to_the_latest_view()
    {
        (CameraTargetPriorityDirector director, SmoothCameraDriver driver) = Open(Still(Home, 0), rig => rig.Add<SmoothCameraDriver>(Soft));
        Stage.Run(2);
        driver.PauseCameraMovement();
        // The view arrives during the pause and is sent once, so the driver must remember it to go
        // there later.
        director.AddNewCameraTarget(Still(Vector3.One, 1));
        Stage.Run(1);
        AssertAt(Home, driver);
        driver.ResumeCameraMovement();
        // Stopped time holds the camera as well, even though it has been resumed and has a new
        // goal.
        Time.Scale = 0;
        Stage.Run(0.5f);
        AssertAt(Home, driver);
        Time.Scale = 1;
        Stage.Run(2);
        AssertAt(Vector3.One, driver);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0.5f)]
    public void A_reactive_camera_makes_one_step_for_each_view(bool smoothing, float most)
    {
        (CameraTargetPriorityDirector director, ReactiveCameraDriver driver) =
            Open(Still(Vector3.Zero, 0), rig => rig.Add<ReactiveCameraDriver>(made =>
        {
            Soft(made);
            made.smoothing = smoothing;
        }));
        // The bounds for Y come before those for X, hence the named arguments. They turn the view
        // at (20, -3, 0) into (1, 0, 0).
        director.SetPositionClamp(minY: 0, maxY: 5, minX: -5, maxX: 1);
        director.SetUsePositionClamp(true);
        director.AddNewCameraTarget(Still(new Vector3(20, -3, 0), 1));
        // Read before any time passes: the driver has to move while the target is being added.
        float after = driver.Transform.Position.X;
        Stage.Run(0.5f);

        Assert.InRange(after, 0.001f, most);
        // The place is unchanged after half a second, so a single view gives a single step, even
        // where smoothing made it stop short of the goal.
        Assert.Equal(new Vector3(after, 0, 0), driver.Transform.Position);
    }

    [Fact]
    public void A_button_takes_the_camera_to_a_view_and_back()
    {
        (CameraTargetPriorityDirector director, SmoothCameraDriver driver) = Open(Still(Home, 0), rig => rig.Add<SmoothCameraDriver>(Soft));
        SceneObject view = Stage.Scenes.Active.Create("View");
        view.Add<MonoStaticCameraTarget>(target => target.priority = 1);
        Button button = Stage.Scenes.Active.Create("Menu").Add<Canvas>().AddElement<Button>("Look", new Vector2(100, 100));
        button.SceneObject.Add<CameraToggle>(toggle => (toggle.cameraTargetObject, toggle.button) = (view, button));
        Stage.Step();
        // The view lies at the origin, so clicks lead there, home and there again. Each press has
        // to undo the one before.
        foreach (Vector3 place in (Vector3[])[Vector3.Zero, Home, Vector3.Zero])
        {
            button.onClick.Raise();
            Stage.Run(2);
            AssertAt(place, driver);
        }
    }

    [Fact]
    public void A_view_that_the_scene_calls_for_twice_is_sent_away_at_once()
    {
        (_, SmoothCameraDriver driver) = Open(Still(Home, 0), rig => rig.Add<SmoothCameraDriver>(Soft));
        ComposableStaticCameraTarget view = Stage.Scenes.Active.Create("View").Add<ComposableStaticCameraTarget>(target =>
            (target.priority, target.useOffset, target.positionOffset) = (1, true, Vector3.One));
        view.AddCameraTarget();
        view.AddCameraTarget();
        Stage.Run(2);
        AssertAt(Vector3.One, driver);
        // One removal has to be enough after two calls to add. If the calls were counted, the
        // camera would stay at the view.
        view.RemoveCameraTarget();
        Stage.Run(2);
        AssertAt(Home, driver);
    }

    [Theory]
    [InlineData(CameraEdge.Top, 0.3f, 1)]
    [InlineData(CameraEdge.Bottom, 0.3f, 0)]
    [InlineData(CameraEdge.Left, 0, 0.3f)]
    [InlineData(CameraEdge.Right, 1, 0.3f)]
    public void Things_can_wait_just_outside_the_picture(CameraEdge edge, float x, float y)
    {
        Camera camera = Scene.Create("Camera", Home).Add<Camera>();
        // One number is used up by each of the two calls below. Both being 0.3, the points lie at
        // the same spot along the edge and differ only in their distance from it.
        Rng.Source.SetNext(0.3, 0.3);
        Vector3 seen = CameraEdgePositions.GetRandomPointOnEdge(camera, z: 5, edge, distance: 0);
        Vector3 outside = CameraEdgePositions.GetRandomPointOnEdge(camera, z: 5, edge, distance: 2);
        // The depth of 15 is the way from the camera at z -10 to the plane at z 5.
        Assert.True((new Vector3(x, y, 15) - camera.WorldToViewport(seen)).Length() < 1e-3f, $"{seen}");
        Assert.False(camera.Sees(outside));
        Assert.Equal(2, Vector3.Distance(seen, outside), 4);
    }

    /// <summary>
    /// These values let the camera settle within the two seconds that the tests wait, yet leave it
    /// visibly under way after a tenth of a second.
    /// </summary>
    private static void Soft(CameraDriver driver) =>
        (driver.smoothMovementSettings.positionDamping, driver.smoothMovementSettings.rotationDamping) = (20, 0.3f);

    private static StaticCameraTarget Still(Vector3 place, int priority) => new(Quaternion.Identity, place, priority);

    /// <summary>
    /// A damped camera draws near its goal without having to hit it exactly, so a small distance is
    /// allowed.
    /// </summary>
    private static void AssertAt(Vector3 place, Component rig) =>
        Assert.True((place - rig.Transform.Position).Length() < 0.01f, $"{rig.Transform.Position}");

    /// <summary>The director starts before the driver: the one view of a still target must not be lost.</summary>
    private (CameraTargetPriorityDirector Director, T Driver) Open<T>(ICameraTarget first, Func<SceneObject, T> addDriver) where T : CameraDriver
    {
        (CameraTargetPriorityDirector, T) made = default;
        // The callback fills in the result while the scene is being built, so it is ready only
        // after Open returns.
        Stage.Scenes.Open(new SceneDefinition("Cameras", 3, scene =>
        {
            CameraTargetPriorityDirector director = scene.Create("Director").Add<CameraTargetPriorityDirector>(it => it.defaultCameraTarget = first);
            made = (director, addDriver(scene.Create("Rig")));
        }));
        Stage.Step();
        return made;
    }
}
