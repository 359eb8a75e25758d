/*
 * Checks cameras and what depends on their view: converting between pixels, viewport and world,
 * picking, counting points that no mesh hides, and telling renderers when they come into view.
 * NewCamera puts each camera at (0, 1, -10), looking along positive z, and the expected numbers
 * follow from that place. The screen is 1920 by 1080, so (960, 540) is its middle. The test of a
 * renderer's own material needs no camera.
 */
using System.Numerics;
using R3;

namespace Engine.Tests.Drawing;

public sealed class CameraTests : StageTest
{
    /// <summary>
    /// The second case lies outside the viewport's 0 to 1 and the third has almost no depth; both
    /// must survive the way back.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.5f, 10)]
    [InlineData(-1.5f, 2, 3)]
    [InlineData(1, 0, 0.01f)]
    public void A_point_converted_there_and_back_at_the_same_depth_stays_put(float x, float y, float depth)
    {
        Camera camera = NewCamera();
        camera.Transform.EulerAngles = new Vector3(12, 5, 0);
        Vector3 there = camera.ViewportToWorld(new Vector3(x, y, depth));
        Vector3 back = camera.WorldToViewport(there);
        Assert.True((back - new Vector3(x, y, depth)).Length() < 1e-3f, $"{back}");
    }

    [Fact]
    public void Pixels_start_bottom_left_and_rays_lead_into_the_scene()
    {
        Camera camera = NewCamera();
        Vector3 topRight = camera.ScreenToWorld(new Vector3(1920, 1080, 10));
        // Depth 10 from a camera at z -10 ends at z 0. Y above the camera's own 1 shows that
        // pixels count upwards.
        Assert.True(topRight is { X: > 0, Y: > 1 } && MathF.Abs(topRight.Z) < 1e-4f);

        Ray ray = camera.ScreenRay(new Vector2(960, 540));
        Assert.True(ray.Direction.IsNear(Vector3.UnitZ));
        Assert.Equal(-10 + camera.near, ray.Origin.Z, 4);
        // The camera's own position has depth 0, and dividing by that would give infinity or NaN.
        Assert.True(float.IsFinite(camera.WorldToViewport(camera.Transform.Position).X));
    }

    [Fact]
    public void A_finger_meets_first_what_the_last_camera_draws()
    {
        int above = Layers.Named("Above");
        (Camera first, Camera last) = (NewCamera(), NewCamera());
        (first.layerMask, last.layerMask, last.depth) = (1 << Layers.Default, 1 << above, 1);
        Scene.Create("Near", new Vector3(0, 1, 0)).Add<BoxCollider>();
        Scene.Create("Far, but drawn last", new Vector3(0, 1, 5)).Add<BoxCollider>().SceneObject.Layer = above;
        Stage.Step();
        // Both boxes lie on the ray through the middle. The nearer one loses, because depth 1
        // makes the other box's camera draw later.
        Assert.Equal("Far, but drawn last", Stage.Get<Pointers>().Pick(new Vector2(960, 540)).Object?.Name);
    }

    [Fact]
    public void A_mesh_hides_what_is_behind_it_and_nothing_beside_or_before_it()
    {
        Camera camera = NewCamera();
        Scene.Create("Post")
            .Add<MeshRenderer>(it =>
                (it.mesh, it.SharedMaterial) = (Shapes.Box(new Vector3(1, 4, 1)), new Material("Wood", Shaders.Plastic)));
        Stage.Step();
        Visibility sight = Stage.Get<Visibility>();

        Vector3 behind = new(0, 1, 5);
        Vector3 beside = new(2, 1, 5);
        Vector3 before = new(0, 1, -3);
        Assert.Equal(0, sight.CountSeen(camera, [behind], fewest: 1, static _ => true));
        // The post reaches 0.5 to either side, and the line of sight to the point beside it passes
        // at about x = 2 * 10 / 15 = 1.3.
        Assert.Equal(2, sight.CountSeen(camera, [beside, before], fewest: 2, static _ => true));
        // Two of the three are seen, but a count below fewest comes back as 0.
        Assert.Equal(0, sight.CountSeen(camera, [behind, beside, before], fewest: 3, static _ => true));
        // Answering false for the post keeps it from hiding anything, so the point behind it
        // counts as well.
        Assert.Equal(3, sight.CountSeen(camera, [behind, beside, before], fewest: 3, static _ => false));
    }

    [Fact]
    public void A_renderer_hears_when_it_comes_into_view_and_leaves_it()
    {
        NewCamera();
        // A single point has bounds without any extent, and they still have to count as in view.
        var box = Scene.Create("Box").Add<MeshRenderer>(renderer => renderer.mesh = new Mesh("Point") { Positions = [Vector3.Zero] });
        var seen = new List<bool>();
        box.SeenChanged.Subscribe(seen.Add);
        Stage.Step();
        box.Transform.Position = new Vector3(100, 0, 0);
        Stage.Step();
        // Behind the camera now, after being off to the side: still unseen, so no second false is
        // sent.
        box.Transform.Position = new Vector3(0, 0, -20);
        Stage.Step();
        box.Transform.Position = Vector3.Zero;
        Stage.Step();
        // Disabling tells the listener directly, with no step after it.
        box.Enabled = false;

        Assert.Equal([true, false, true, false], seen);
    }

    [Fact]
    public void A_renderers_own_material_leaves_the_shared_one_alone()
    {
        var shared = new Material("Red", Shaders.Plastic) { Color = Color.Red };
        var first = Scene.Create("First").Add<MeshRenderer>(renderer => renderer.SharedMaterial = shared);
        var second = Scene.Create("Second").Add<MeshRenderer>(renderer => renderer.SharedMaterial = shared);

        first.Material.Color = Color.Blue;
        Assert.Equal(Color.Red, second.SharedMaterial!.Color);
        // Reading Material gave the first renderer a copy and put it where the shared one had
        // been.
        Assert.Same(first.Material, first.SharedMaterial);
        Assert.Same(shared, second.SharedMaterial);
    }

    private Camera NewCamera() => Scene.Create("Camera", new Vector3(0, 1, -10)).Add<Camera>();
}
