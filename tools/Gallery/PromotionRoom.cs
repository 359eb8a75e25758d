/*
 * Shows the promotion views on a bare screen: a camera that clears to one colour, a scaled canvas
 * and an audio service. PromotionViews fills two areas of the canvas, a corner and a menu below
 * it, and then adds its button to the canvas itself.
 */
using Bravonauts.Content.Shell;
using Bravonauts.Sounds;

namespace Gallery;

/// <summary>What parents see of the maker's other apps, once the configuration has an address for them.</summary>
internal static class PromotionRoom
{
    public const string Name = "Promotion";

    public static void Build(Scene scene)
    {
        scene.Create("Camera").Add<Camera>(camera => (camera.clear, camera.backgroundColor) = (ClearMode.Color, Color.FromHex("7FC8F0")));
        Canvas canvas = scene.Create("Menu").Add<Canvas>();
        canvas.SceneObject.Add<CanvasScaler>();
        scene.Create("Sounds").Add<AudioService>();
        PromotionViews.AddTo(canvas.AddElement<UIRect>("Corner", new Vector2(1460, 600), new Vector2(-190, 230)));
        PromotionViews.AddProducts(canvas.AddElement<UIRect>("Menu", new Vector2(1460, 470), new Vector2(-190, -305)));
        PromotionViews.AddButton(canvas, new Vector2(780, 400));
    }
}
