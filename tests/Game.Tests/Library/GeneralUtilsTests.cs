/*
 * Checks general helpers for numbers, colours, mail links, timed actions, screen geometry, paths
 * and segments. Most are called once and compared with worked values. The timed ones return
 * routines that run on an Actor component while the stage advances, and they report to a shared
 * list. Scene objects serve the camera, path and child tests, which need real transforms.
 */
using System.Numerics;
using quillory;

namespace Bravonauts.Tests.Library;

public sealed class GeneralUtilsTests : StageTest
{
    /// <summary>
    /// Holds progress from 0 to 1 in the order it was reported; the negative numbers mark
    /// callbacks, so they cannot be mistaken for progress.
    /// </summary>
    private readonly List<float> told = [];

    [Fact]
    public void Numbers_wrap_and_carry_over()
    {
        // The two ends behave differently: -1 wraps to the limit, while the limit itself wraps to
        // 0.
        Assert.Equal((1, 0.75f, 0), (Utils.Loop(-1, 1), Utils.Loop(-0.25f, 1), Utils.Loop(1, 1)));
        // Unlike the % operator, Mod gives a result that is not negative for -1 and -0.5.
        Assert.Equal((2, 0, 1.5f), (Utils.Mod(-1, 3), Utils.Mod(5, -1), Utils.Mod(-0.5f, 2)));
        // Remapping goes on beyond the range: 3 is one and a half times the way from 0 to 2, so 10
        // + 1.5 * 10 = 25. Normalize in the next line stops at 1 instead.
        Assert.Equal(25, Utils.RemapValue(3, 0, 2, 10, 20));
        Assert.Equal((1, 0.5f), (Utils.Normalize(7, 2, 4), Utils.Normalize(3, 2, 4)));
    }

    [Fact]
    public void Colours_survive_the_way_through_text()
    {
        Assert.Equal(new Color(1, 0.50196f, 0), Utils.ColorFromHex("ff8000"));
        // All 256 values are tried because value / 255f can come back slightly too small, and
        // cutting off the fraction would then give the number below.
        for (int value = 0; value < 256; value++)
        {
            Assert.Equal($"{value:X2}FF00", Utils.ToHex(new Color(value / 255f, 1, 0)));
        }

        Assert.ThrowsAny<IndexOutOfRangeException>(() => Utils.ColorFromHex("FF80"));
        Assert.True(Utils.IsHexString("09afAF") && !Utils.IsHexString("0g"));
    }

    [Fact]
    public void Mail_links_escape_what_they_are_given()
    {
        Uri? opened = null;
        // Replacing the opener catches the address instead of starting a mail program.
        Stage.Get<Device>().Opener = uri => opened = uri;
        Utils.SendEmail("help@example.org", "Ä + b&c");
        // The letter takes two bytes in UTF-8, hence %C3%84. A bare & would begin a new field and
        // cut the subject short.
        Assert.Equal("mailto:help@example.org?subject=%C3%84%20%2B%20b%26c", opened!.AbsoluteUri);
        // A question mark inside the address must not be able to add a field such as another
        // recipient.
        Utils.SendEmail("help@example.org?bcc=all@example.org", "Hello");
        Assert.DoesNotContain("bcc", opened.AbsoluteUri);
    }

    [Fact]
    public void Timed_actions_begin_at_once_and_end_on_1()
    {
        Component actor = Scene.Create("Actor").Add<Actor>();
        actor.StartRoutine(Utils.DoActionForDuration(0, told.Add, () => told.Add(-1)));
        actor.StartRoutine(Utils.DoAfter(-1, () => told.Add(-2)));
        // No stage time has passed: with a duration of 0 the action gets 1 straight away and then
        // the end callback runs, and a negative delay does not wait either.
        Assert.Equal([1, -1, -2], told);

        told.Clear();
        actor.StartRoutine(Utils.DoActionForDuration(0.5f, told.Add, () => told.Add(-1)));
        Assert.Equal([0], told);
        Stage.Run(0.6f);
        Assert.Equal((1, -1), (told[^2], told[^1]));
        // Half a second at about 60 steps a second gives some 30 values, to which the first 0 and
        // the end mark are added.
        Assert.InRange(told.Count, 31, 33);
    }

    [Fact]
    public void A_conditional_action_ends_with_its_condition()
    {
        bool goesOn = true;
        Scene.Create("Actor").Add<Actor>().StartRoutine(Utils.DoActionForDurationWhileTrue(1, told.Add, () => goesOn));
        Stage.Run(0.5f);
        goesOn = false;
        int count = told.Count;
        Stage.Run(1);
        Assert.Equal(count, told.Count);
        // The last value stays near the half where the condition failed; there is no closing call
        // with 1.
        Assert.InRange(told[^1], 0.4f, 0.6f);
    }

    [Fact]
    public void Screen_edges_are_found_by_straight_and_turned_cameras()
    {
        var camera = Scene.Create("Camera", new Vector3(0, 0, -10)).Add<Camera>();
        var point = new Vector3(1, 2, 3);
        Assert.Equal(1, camera.WorldToViewport(Utils.ScreenTopPosition(camera, point)).Y, 3);
        Assert.Equal(0, camera.WorldToViewport(Utils.ScreenLeftPosition(camera, point)).X, 3);
        // Bulka has a helper of the same name, written in full here, that must find the same edge.
        Assert.Equal(0, camera.WorldToViewport(Bulka.Utils.ScreenLeftPosition(camera, point)).X, 3);

        camera.Transform.EulerAngles = new Vector3(10, 25, 0);
        Vector3 edge = Utils.ScreenRightPosition(camera, point);
        Assert.Equal(1, camera.WorldToViewport(edge).X, 3);
        // A cross product of zero means that the point was moved along the camera's own right
        // axis. With a turned camera, moving along the world's X would not pass.
        Assert.Equal(0, Vector3.Cross(edge - point, camera.Transform.Right).Length(), 3);
    }

    /// <summary>
    /// Inside means above 0 and up to 1, so the left border is out and the right one in. No camera
    /// is given and the depth is negative, so neither may matter.
    /// </summary>
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(0, 0.5f, false)]
    [InlineData(1.0001f, 0.5f, false)]
    public void The_screens_upper_and_right_border_belong_to_it(float x, float y, bool isInside) =>
        Assert.Equal(isInside, Utils.CheckViewportPointInsideScreen(null!, new Vector3(x, y, -3)));

    [Fact]
    public void The_screen_rectangle_of_a_box_counts_from_the_top()
    {
        var camera = Scene.Create("Camera").Add<Camera>();
        Rect rect = Utils.GetScreenRect(Bounds.FromCenter(new Vector3(0, 2, 10), new Vector3(2, 2, 0)), camera);
        Assert.Equal(rect.Width, rect.Height, 1);
        // The box's upper edge is at y = 3. WorldToScreen counts from the bottom, so its height is
        // taken from the screen's to count from the top.
        Assert.Equal(Screen.Height - camera.WorldToScreen(new Vector3(0, 3, 10)).Y, rect.Y, 1);
        Assert.InRange(rect.Y, 0, Screen.Height / 2);
    }

    [Fact]
    public void A_plane_behind_the_ray_counts_only_when_asked()
    {
        // The wall is 5 ahead and the ray points away from it. Vector3.Zero is the answer when
        // there is no hit, as also for a ray parallel to the wall, even if hits behind are
        // allowed.
        Plane wall = Planes.Through(new Vector3(0, 0, 5), Vector3.UnitZ);
        var away = new Ray(Vector3.Zero, -Vector3.UnitZ);
        Assert.Equal(Vector3.Zero, Utils.GetPlaneAndRayIntersectionPoint(wall, away, false));
        Assert.Equal(new Vector3(0, 0, 5), Utils.GetPlaneAndRayIntersectionPoint(wall, away, true));
        Assert.Equal(Vector3.Zero, Utils.GetPlaneAndRayIntersectionPoint(wall, new Ray(Vector3.Zero, Vector3.UnitX), true));
    }

    [Fact]
    public void The_closest_point_may_lie_between_the_places_of_a_path()
    {
        Transform[] path = [Place(0, 0), Place(4, 0), Place(4, 4)];
        // Given transforms, the helper measures to the lines between them: (1, -2) falls on the
        // first line at (1, 0), and a point past the end is held at the last place. Given plain
        // positions, as in the third check, it picks the nearest position itself.
        Assert.Equal(new Vector3(1, 0, 0), Utils.FindClosestPointOnPath(new Vector3(1, -2, 0), path));
        Assert.Equal(new Vector3(4, 4, 0), Utils.FindClosestPointOnPath(new Vector3(5, 6, 0), path));
        Assert.Equal(new Vector3(0, 0, 0), Utils.FindClosestPointOnPath(new Vector3(1, -2, 0), [.. path.Select(place => place.Position)]));

        Transform Place(float x, float y)
        {
            return Scene.Create("Place", new Vector3(x, y, 0)).Transform;
        }
    }

    [Fact]
    public void Segments_that_touch_have_no_distance_and_parallel_ones_never_meet()
    {
        Vector2 a = new(0, 0), b = new(2, 0), c = new(2, 3), d = new(0, 1), e = new(2, 1);
        Assert.True(Utils.DoSegmentsIntersect2D(a, b, b, c));
        Assert.Equal(0, Utils.SqrDistanceBetweenTwoSegments2D(a, b, b, c));
        // A segment lies wholly on itself, but parallel segments count as not intersecting.
        Assert.False(Utils.DoSegmentsIntersect2D(a, b, a, b));
        Assert.Equal(1, Utils.SqrDistanceBetweenTwoSegments2D(a, b, d, e), 5);
    }

    [Fact]
    public void Children_are_gone_at_once_without_waking_first()
    {
        SceneObject box = Scene.Create("Box");
        // Under an inactive parent the toy is not woken. Removing the children must not wake it on
        // the way, and must detach them before the next step, as the empty list shows.
        box.SetActive(false);
        var toy = Scene.Create("Toy", box.Transform).Add<Actor>();
        Scene.Create("Other", box.Transform);
        Utils.DestroyAllChildren(box.Transform);
        Assert.Empty(box.Transform.Children);
        Stage.Step();
        Assert.True(toy is { IsDestroyed: true, IsAwake: false });
    }

    /// <summary>
    /// Adds nothing of its own; it gives routines a component to run on.
    /// </summary>
    private sealed class Actor : Component;
}
