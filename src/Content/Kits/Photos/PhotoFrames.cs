using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Photos;

namespace Bravonauts.Content.Kits;

/// <summary>A screen for photos: white frames before a flash that covers everything.</summary>
internal static class PhotoFrames
{
    private const float Border = 34;

    public static (Canvas Canvas, Image Background) AddScreen(Scene scene)
    {
        Canvas canvas = scene.Create("Photos").AddCanvas(5);
        Image background = canvas.AddElement<Image>("Flash", default, author: it => it.color = Color.White.WithAlpha(0));
        (background.Box.AnchorMin, background.Box.AnchorMax, background.Box.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        background.SceneObject.Add<HeardWhenTouched>();
        return (canvas, background);
    }

    /// <summary>A frame as one has in an album. Its picture is a part of it.</summary>
    public static RenderTexturePhotoDisplay.Display AddFrame(Canvas canvas, Vector2 size)
    {
        Image frame = canvas.AddElement<Image>("Frame", size + new Vector2(2 * Border, 3.4f * Border),
            author: it => (it.color, it.takesRays) = (Bright.White, false));
        Image picture = frame.AddElement<Image>("Picture", size, new Vector2(0, Border * 0.7f));
        return new RenderTexturePhotoDisplay.Display { image = picture, root = frame.Box };
    }
}
