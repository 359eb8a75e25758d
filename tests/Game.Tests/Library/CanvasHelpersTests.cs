using System.Numerics;
using Bulka;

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
        ScrollRectNested inner = MakeView<ScrollRectNested>("Inner", outer.content.Transform);
        outer.vertical = inner.horizontal = false;
        inner.parentScrollRect = outer;
        Stage.Step();

        var finger = new Finger(Stage);
        Vector2 middle = Stage.Get<Screen>().Size / 2;
        finger.Drag(middle, middle + new Vector2(right, up), 0.3f);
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
        rectangle.Transform.Position = camera.ViewportToWorld(new Vector3(1, 0.5f, 10));
        Assert.Equal(2, rectangle.NumCornersVisible(camera));
        rectangle.Transform.Position = new Vector3(100, 0, 10);
        Assert.False(rectangle.IsPartiallyVisible(camera));
    }

    private static T MakeView<T>(string name, Transform parent) where T : ScrollView, new()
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
        });
        view.Transform.SetParent(parent, keepWorldPose: false);
        return view.Get<T>()!;
    }
}
