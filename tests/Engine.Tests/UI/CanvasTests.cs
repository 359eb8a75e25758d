/*
 * Checks where canvas elements lie, what is painted and what a touch hits. The canvas measures
 * 1920 × 1080 units with its middle at (960, 540), from which the expected numbers follow. Painted
 * gives the quads in drawing order, while Pointers.Pick gives the topmost object at a screen
 * point, so the tests can hold drawing and touching against each other.
 */
using System.Numerics;

namespace Engine.Tests.UI;

public sealed class CanvasTests : CanvasTest
{
    [Fact]
    public void Elements_keep_to_their_anchors_when_the_parent_grows()
    {
        UIRect panel = Canvas.AddElement<UIRect>("Panel", new Vector2(400, 200), new Vector2(100, 0));
        UIRect corner = panel.AddElement<UIRect>("Corner", new Vector2(20));
        // Both anchors sit in the panel's upper right corner, (200, 100) from its middle, so the
        // offset of -30 gives (170, 70). Grown to 600 × 400 the corner is at (300, 200), which
        // gives (270, 170).
        corner.AnchorMin = corner.AnchorMax = Vector2.One;
        corner.AnchoredPosition = new Vector2(-30, -30);
        UIRect filling = panel.AddElement<UIRect>("Filling", default);
        filling.Stretch();
        // Moves only the lower left edges inward: 400 - 10 by 200 - 20 leaves 390 × 180, and the
        // margins remain when the panel grows.
        filling.OffsetMin = new Vector2(10, 20);

        Assert.Equal(new Vector3(170, 70, 0), corner.Transform.LocalPosition);
        Assert.Equal(new Vector2(390, 180), filling.Size);
        panel.Size = new Vector2(600, 400);
        Assert.Equal(new Vector3(270, 170, 0), corner.Transform.LocalPosition);
        Assert.Equal(new Vector2(590, 380), filling.Size);
        Assert.Equal(new Vector2(10, 20), filling.OffsetMin);

        // Moving the transform moves the element, and the other way round.
        corner.Transform.LocalPosition = new Vector3(0, 0, 5);
        // The panel's middle is (300, 200) away from the anchor in its corner, and the anchored
        // position is counted from there.
        Assert.Equal(new Vector2(-300, -200), corner.AnchoredPosition);
        // Changing the parent keeps the place in the world, (1060, 540), so the anchored position
        // is worked out anew from the canvas corner: 1060 - 1920 and 540 - 1080.
        corner.Transform.SetParent(Canvas.Transform);
        Assert.Equal(new Vector3(960 + 100, 540, 5), corner.Transform.Position);
        Assert.Equal(new Vector2(100 - 960, -540), corner.AnchoredPosition);
    }

    /// <summary>
    /// Match 1 keeps the height of 1080 and match 0 the width of 1920. In between the blend is
    /// geometric: at 0.5 the width is the square root of 1440 × 1920, about 1662.8.
    /// </summary>
    [Theory]
    [InlineData(16, 9, 1, 1920, 1080)]
    [InlineData(4, 3, 1, 1440, 1080)]
    [InlineData(4, 3, 0, 1920, 1440)]
    [InlineData(4, 3, 0.5f, 1662.8f, 1247.1f)]
    public void A_scaled_canvas_keeps_its_width_its_height_or_a_bit_of_both(int width, int height, float match, float unitsAcross, float unitsUp)
    {
        CanvasScaler scaler = Canvas.SceneObject.Add<CanvasScaler>();
        scaler.Match = match;
        Stage.Get<Screen>().SetShape(width, height);
        Assert.Equal(unitsAcross, Canvas.Box.Size.X, 0.1f);
        Assert.Equal(unitsUp, Canvas.Box.Size.Y, 0.1f);
        Assert.Equal(1080 / unitsUp, Canvas.ScaleFactor, 3);

        UIRect corner = Canvas.AddElement<UIRect>("Corner", new Vector2(10));
        corner.AnchorMin = corner.AnchorMax = Vector2.One;
        // The anchored corner must land in the corner of the screen in pixels, whatever the scale
        // factor is.
        Assert.Equal(new Vector2(Stage.Get<Screen>().Width, 1080), ScreenPlaces.Of(corner.SceneObject).Center, new Near(0.1f));
    }

    [Theory]
    [InlineData(CanvasMode.Camera)]
    [InlineData(CanvasMode.World)]
    public void A_canvas_in_the_scene_is_touched_where_it_is_seen(CanvasMode mode)
    {
        SceneObject eye = Scene.Create("Eye");
        eye.Add<Camera>().depth = 3;
        eye.Transform.SetPositionAndRotation(new Vector3(4, 1, -20), Rotations.FromEuler(10, 30, 0));
        var hidden = new SceneObject("Board");
        Canvas board = hidden.Add<Canvas>(canvas => canvas.mode = mode);
        board.Box.Size = new Vector2(1920, 1080);
        hidden.Transform.LocalScale = new Vector3(0.01f);
        hidden.Transform.SetPositionAndRotation(new Vector3(8, -1, -10), Rotations.FromEuler(0, 40, 0));
        Scene.Add(hidden);
        Image star = board.AddElement<Image>("Star", new Vector2(80), new Vector2(300, -200));

        Vector2 seen = ScreenPlaces.Of(star.SceneObject).Center;
        Assert.Equal("Star", Stage.Get<Pointers>().Pick(seen).Object?.Name);
        Assert.Equal(star.Transform.Position, Stage.Get<Pointers>().Pick(seen).Point, new NearInWorld(0.05f));
        // In Camera mode the canvas fills the view in spite of the pose and scale it was given, so
        // the star is seen at its canvas units. In World mode the spot depends on that pose, so no
        // fixed number is compared.
        if (mode == CanvasMode.Camera)
        {
            Assert.Equal(new Vector2(960 + 300, 540 - 200), seen, new Near(0.5f));
        }

        // A thing in front of the board takes the touch.
        Scene.Create("Ball", Vector3.Lerp(eye.Transform.Position, star.Transform.Position, 0.5f)).Add<SphereCollider>();
        // The ball sits halfway between the eye and the star, on the same line of sight.
        Assert.Equal("Ball", Stage.Get<Pointers>().Pick(seen).Object?.Name);
    }

    [Fact]
    public void The_interface_covers_the_world_and_groups_let_touches_through()
    {
        Scene.Create("Eye").Add<Camera>().Transform.Position = new Vector3(0, 0, -10);
        Scene.Create("Ground").Add<BoxCollider>().Size = new Vector3(50, 50, 1);
        Image low = Canvas.AddElement<Image>("Low", new Vector2(300));
        Image high = Canvas.AddElement<Image>("High", new Vector2(100));
        CanvasGroup group = high.SceneObject.Add<CanvasGroup>();
        // A fully transparent image still takes touches; only blocksRays lets them through.
        high.color = Color.Clear;
        Pointers pointers = Stage.Get<Pointers>();
        var middle = new Vector2(960, 540);

        Assert.Equal("High", pointers.Pick(middle).Object?.Name);
        Assert.True(pointers.IsOverInterface(middle));
        group.blocksRays = false;
        Assert.Equal("Low", pointers.Pick(middle).Object?.Name);
        // Moves Low behind High in the order of siblings, which puts it on top, so High no longer
        // gets the touch even though its group blocks rays again.
        low.Transform.SiblingIndex = 1;
        group.blocksRays = true;
        Assert.Equal("Low", pointers.Pick(middle).Object?.Name);

        var outside = new Vector2(200, 540);
        Assert.Equal("Ground", pointers.Pick(outside).Object?.Name);
        Assert.False(pointers.IsOverInterface(outside));
        low.SceneObject.Layer = Layers.Default;
        // This point lies in Low, which reaches to 1110, but outside High, which ends at 1010, so
        // Low's layer alone decides the answer.
        Assert.False(pointers.IsOverInterface(new Vector2(1080, 540)));
    }

    [Fact]
    public void Groups_fade_and_frames_cut_what_lies_in_them()
    {
        Image frame = Canvas.AddElement<Image>("Frame", new Vector2(200));
        frame.SceneObject.Add<RectMask>();
        frame.SceneObject.Add<CanvasGroup>().alpha = 0.5f;
        Image tile = frame.AddElement<Image>("Tile", new Vector2(100), new Vector2(100, 0));
        tile.SceneObject.Add<CanvasGroup>().alpha = 0.5f;
        frame.AddElement<Image>("Far", new Vector2(100), new Vector2(500, 0));

        // The frame reaches from 860 to 1060 and the tile from 1010 to 1110, so 50 units of the
        // tile are left. Its alpha is that of both groups multiplied, 0.5 × 0.5. Far lies wholly
        // outside and gives no quad.
        Assert.Equal(
            [(PackedColor.Of(new Vector4(1, 1, 1, 0.5f)), new Rect(860, 440, 200, 200)),
                (PackedColor.Of(new Vector4(1, 1, 1, 0.25f)), new Rect(1010, 490, 50, 100))],
            Painted());
        Assert.Equal(1, tile.Depth);
        Assert.Equal("Tile", Stage.Get<Pointers>().Pick(new Vector2(1050, 540)).Object?.Name);
        // Still within the tile's own rectangle but beyond the frame's edge: what is cut away
        // cannot be touched.
        Assert.False(Stage.Get<Pointers>().Pick(new Vector2(1070, 540)).Exists);

        // What no mask concerns is drawn whole.
        tile.isMaskable = false;
        Assert.Equal(new Rect(1010, 490, 100, 100), Painted()[1].Place);
    }

    [Fact]
    public void A_bar_keeps_its_round_ends_and_a_picture_its_shape()
    {
        Image bar = Canvas.AddElement<Image>("Bar", new Vector2(100, 40));
        bar.sprite = new Sprite(new Texture("Round", 30, 30)) { Border = new Vector4(10) };
        // The border of 10 keeps its size at the ends and the middle takes the rest, 100 - 20 by
        // 40 - 20. The nine quads come column by column, from low y to high.
        Assert.Equal(
            [new(910, 520, 10, 10), new(910, 530, 10, 20), new(910, 550, 10, 10),
                new(920, 520, 80, 10), new(920, 530, 80, 20), new(920, 550, 80, 10),
                new(1000, 520, 10, 10), new(1000, 530, 10, 20), new(1000, 550, 10, 10)],
            Painted().Select(static part => part.Place));

        (bar.sprite, bar.preservesAspect) = (new Sprite(new Texture("Star", 30, 30)), true);
        // A square picture in a bar of 100 × 40 shrinks to 40 × 40 and stays centred.
        Assert.Equal(new Rect(940, 520, 40, 40), Painted().Single().Place);
    }

    [Fact]
    public void A_panel_above_has_its_own_canvas_and_order()
    {
        Canvas.AddElement<Image>("Front", new Vector2(100));
        Canvas panel = Canvas.AddElement<Canvas>("Panel", new Vector2(500));
        // At the same sorting order the inner canvas takes its place among its siblings: moved
        // before Front, it lies below it and is painted along with the outer canvas.
        panel.Transform.SiblingIndex = 0;
        panel.AddElement<Image>("Back", new Vector2(100));
        Pointers pointers = Stage.Get<Pointers>();
        Assert.Equal("Front", pointers.Pick(new Vector2(960, 540)).Object?.Name);
        Assert.Equal(2, Painted().Count);

        panel.sortingOrder = 2;
        Assert.Equal("Back", pointers.Pick(new Vector2(960, 540)).Object?.Name);
        // With a sorting order of its own the panel is no longer part of what the outer canvas
        // paints; only Front remains.
        Assert.Single(Painted());
    }

    private sealed class Near(float distance) : IEqualityComparer<Vector2>
    {
        public bool Equals(Vector2 a, Vector2 b) => Vector2.Distance(a, b) <= distance;

        /// <summary>
        /// Being near is not transitive, so no hash of the coordinates could agree for each pair
        /// that counts as equal. A constant does.
        /// </summary>
        public int GetHashCode(Vector2 value) => 0;
    }

    private sealed class NearInWorld(float distance) : IEqualityComparer<Vector3>
    {
        public bool Equals(Vector3 a, Vector3 b) => Vector3.Distance(a, b) <= distance;

        public int GetHashCode(Vector3 value) => 0;
    }
}
