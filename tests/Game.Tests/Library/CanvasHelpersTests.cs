/*
 * Tests canvas helpers: nested scroll views, visibility of rectangles, distance from screen
 * notches, and dragging of elements. Two tests send a simulated finger across the middle of the
 * screen and compare where the elements end up; they step the stage once before the first touch.
 * The others place rectangles or set the screen's shape and read the result directly. MakeView
 * builds the scroll views, the outer one first because the inner one hangs in its content.
 */
using System.Numerics;
using Bulka;
using quillory.prototyping.ui;
using quillory.prototyping_V2;

namespace Bravonauts.Tests.Library;

public sealed class CanvasHelpersTests : StageTest
{
    [Theory]
    [InlineData(300, 20, true)]
    [InlineData(20, 300, false)]
    public void A_drag_across_the_inner_view_scrolls_the_outer_one(float right, float up, bool movesOuter)
    {
        Canvas canvas = Scene.Create("Canvas").Add<Canvas>();
        ScrollView outer = MakeView<ScrollView>("Outer", canvas.Transform);
        ScrollRectNested inner = MakeView<ScrollRectNested>("Inner", outer.content.Transform, view => view.parentScrollRect = outer);
        // Each view keeps one axis: the outer scrolls sideways, the inner up and down. A sideways
        // drag that starts on the inner view is thus of no use to it and must reach the outer.
        outer.vertical = inner.horizontal = false;
        Stage.Step();

        var finger = new Finger(Stage);
        Vector2 middle = Stage.Get<Screen>().Size / 2;
        finger.Drag(middle, middle + new Vector2(right, up), 0.3f);
        // The limit of 50 lies between the two parts of the drag, 300 and 20, so the small
        // sideways slip does not count as scrolling.
        Assert.Equal((movesOuter, !movesOuter), (outer.content.AnchoredPosition.X > 50, inner.content.AnchoredPosition.Y > 50));
        Assert.Equal((0, 0), (outer.content.AnchoredPosition.Y, inner.content.AnchoredPosition.X));
    }

    [Fact]
    public void Corners_on_the_lower_edges_count_and_on_the_upper_ones_not()
    {
        Camera camera = Scene.Create("Camera").Add<Camera>();
        UIRect rectangle = Scene.Create("Sign").Add<UIRect>();
        rectangle.Size = new Vector2(1, 1);
        rectangle.Transform.Position = new Vector3(0, 0, 10);
        Assert.True(rectangle.IsFullyVisible(camera));
        // The sign's middle, not a corner, is put on the right edge of the view, so its two left
        // corners are inside and its two right ones outside.
        rectangle.Transform.Position = camera.ViewportToWorld(new Vector3(1, 0.5f, 10));
        Assert.Equal(2, rectangle.NumCornersVisible(camera));
        rectangle.Transform.Position = new Vector3(100, 0, 10);
        Assert.False(rectangle.IsPartiallyVisible(camera));
    }

    /// <summary>
    /// The safe area starts at 132 of 2400 and ends at 2268, which gives 0.055 and 0.945; its lower
    /// edge is 108 / 1080 = 0.1. The row adds the same margins to its own padding of 10: 142 at the
    /// sides and 118 below. The horizontal case leaves the vertical values as they were.
    /// </summary>
    [Theory]
    [InlineData(SafeArea.AffectedDimension.All, "<0.055, 0.1> <0.945, 1>", 142, 10, 118)]
    [InlineData(SafeArea.AffectedDimension.Horizontal, "<0.055, 0> <0.945, 1>", 142, 10, 10)]
    public void Elements_keep_out_of_notches(SafeArea.AffectedDimension dimension, string anchors, int left, int top, int bottom)
    {
        // The shape is set before the components are added, so they find the notches when they
        // start.
        Stage.Get<Screen>().SetShape(2400, 1080, new Rect(132, 108, 2136, 972));
        Canvas canvas = Scene.Create("Canvas").Add<Canvas>();
        UIRect bar = canvas.AddElement<UIRect>("Bar", default, author: box => box.Stretch());
        bar.SceneObject.Add<SafeAreaBoundsSetter>(safe => safe.dimension = dimension);
        RowLayout row = canvas.AddElement<RowLayout>("Row", default, author: it => it.padding = new Edges(10));
        row.SceneObject.Add<SafeAreaScrollPadding>(safe => safe.dimension = dimension);
        Assert.Equal(anchors, $"{bar.AnchorMin} {bar.AnchorMax}");
        Assert.Equal(new Edges(left, left, top, bottom), row.padding);
    }

    /// <summary>
    /// The finger grabs 30 left of the middle and ends 200 right of it. Dynamic keeps that
    /// distance, so the middle ends at 230; Static brings the middle under the finger, at 200.
    /// </summary>
    [Theory]
    [InlineData(CanvasInputHandler.DragOffsetType.Dynamic, 30)]
    [InlineData(CanvasInputHandler.DragOffsetType.Static, 0)]
    public void An_element_goes_with_the_finger_by_the_point_that_was_grabbed_or_by_its_middle(CanvasInputHandler.DragOffsetType type, float offset)
    {
        Canvas canvas = Scene.Create("Canvas").Add<Canvas>();
        Image piece = canvas.AddElement<Image>("Piece", new Vector2(100, 100));
        CanvasInputHandler input = piece.SceneObject.Add<CanvasInputHandler>(it => (it.canDragRectTransform, it.dragOffsetType) = (true, type));
        List<string> told = [];
        input.OnPointerClickEvent.Listen(_ => told.Add("click"));
        input.OnDragRectTransformUpdate.Listen((place, _, _) => told.Add("moved"));
        input.OnDragEndEvent.Listen(_ => told.Add("end"));
        Stage.Step();

        var finger = new Finger(Stage);
        Vector2 middle = Stage.Get<Screen>().Size / 2;
        finger.Tap(middle).Drag(middle - new Vector2(30, 0), middle + new Vector2(200, 100), 0.3f);
        Assert.Equal(200 + offset, piece.Box.AnchoredPosition.X, 1f);
        Assert.Equal(100, piece.Box.AnchoredPosition.Y, 1f);
        // Moves are reported many times during the drag; Distinct keeps the first of each kind and
        // so the order of the kinds.
        Assert.Equal(["click", "moved", "end"], told.Distinct());
        // The velocity can still be read after the finger is lifted. The drag covers 230 in 0.3
        // seconds, far above the limit.
        Assert.True(input.DragVelocity.X > 100);
    }

    /// <summary>
    /// Makes a view of 800 with content of 3000, so there is room to scroll both ways. The scroll
    /// component is added last because its settings need the content's rectangle, and the author
    /// runs after the defaults and can change them. Parenting without keeping the world pose places
    /// the view relative to its new parent.
    /// </summary>
    private static T MakeView<T>(string name, Transform parent, Action<T>? author = null) where T : ScrollView, new()
    {
        var view = new SceneObject(name) { Layer = Layers.UI };
        view.Add<Image>().Box.Size = new Vector2(800, 800);
        var content = new SceneObject("Content", view.Transform) { Layer = Layers.UI };
        UIRect box = content.Add<UIRect>();
        box.Size = new Vector2(3000, 3000);
        view.Add<T>(scroll =>
        {
            scroll.content = box;
            scroll.movement = ScrollMovement.Unrestricted;
            author?.Invoke(scroll);
        });
        view.Transform.SetParent(parent, keepWorldPose: false);
        return view.Get<T>()!;
    }
}
