/*
 * Draws the tile that PlayPackRow gives the carousel as its item prefab. Make stacks shadow, pegs,
 * edge, picture and frame from back to front, puts the play button and the badge on top, and ties
 * them all to one CarouselItem. The private Add makes each image deaf to taps, and the picture and
 * the play button's rim are then switched on again by hand. The sprites are static and shared by
 * all tiles, and nearly all measures follow from the size that is passed in.
 */
using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>A picture in a white frame, which is a brick: it has pegs on top.</summary>
internal static class PlayPackTileTemplate
{
    /// <summary>
    /// Width of the white border: the picture is smaller than the tile by this much on each side,
    /// 620 - 2 * 28 = 564.
    /// </summary>
    private const float Rim = 28;
    private const float Thickness = 10;
    /// <summary>
    /// Radius of the frame's corners on the canvas. The sprites' pixelsPerUnit is worked out from
    /// it, so half a texture is drawn this large.
    /// </summary>
    private const float Roundness = 90;

    private static readonly Color Shade = Color.FromHex("CFE0EF");
    private static readonly Color Sun = Color.FromHex("FFC928");
    private static readonly Color Cherry = Color.FromHex("EB3B36");

    /// <summary>A ring, cut so that it becomes a frame with round corners at every size.</summary>
    private static readonly Sprite Frame =
        new(Dots.Shape("Frame", 256, place => MathF.Abs(place.Length() - 0.83f) - 0.15f),
            pixelsPerUnit: Sprite.DefaultPixelsPerUnit * 128 / Roundness)
        {
            // 127 of 256 pixels on each side are corner, which leaves 2 in the middle to stretch.
            // The corners thus keep their shape at any tile size.
            Border = new Vector4(127),
        };

    private static readonly Sprite Shadow =
        new(Dots.Stencil("Shadow", 128, place => 0.3f * Math.Clamp((1 - place.Length()) * 2.2f, 0, 1)),
            pixelsPerUnit: Sprite.DefaultPixelsPerUnit * 64 / (Roundness * 1.3f))
        {
            // The same cut as in the frame: 128 - 2 * 63 leaves 2 pixels to stretch.
            Border = new Vector4(63),
        };

    private static readonly Sprite Star = new(EffectPictures.Star.MainTexture!);

    public static CarouselItem Make(float size)
    {
        SceneObject tile = new("Tile") { Layer = Layers.UI };
        // Anchored to the middle of the parent's left edge, the same point to which PlayPackRow
        // pins the parent of the tiles.
        UIRect box = tile.Add<UIRect>(it => (it.AnchorMin, it.AnchorMax, it.Size) = (new Vector2(0, 0.5f), new Vector2(0, 0.5f), new Vector2(size)));
        Add(box, "Shadow", Shadow, Color.FromHex("0C3A66"), new Vector2(size + 70), new Vector2(0, -26));
        UIRect face = box.AddElement<UIRect>("Face", new Vector2(size));
        // Shares of the tile's width, evenly spaced about the middle: at 620 the pegs stand at
        // -186, -62, 62 and 186.
        foreach (float place in (float[])[-0.3f, -0.1f, 0.1f, 0.3f])
        {
            Add(face, "Peg", Drawn.Bar(36), Shade, new Vector2(92, 60), new Vector2(place * size, size / 2 + 4));
            // Both bars end at the same height, size / 2 + 34, so the white one covers the upper
            // half of the shaded one. Move them together.
            Add(face, "Peg's top", Drawn.Bar(30), Color.White, new Vector2(92, 30), new Vector2(place * size, size / 2 + 19));
        }

        // The frame's own sprite once more, darker and 10 lower, gives the brick its thickness.
        Add(face, "Edge", Frame, Shade, new Vector2(size), new Vector2(0, -Thickness));
        Image picture = Add(face, "Picture", null, Color.White, new Vector2(size - Rim * 2));
        // Nothing else on the face takes taps, so without this the thumbnail button would have
        // nothing to be hit on.
        picture.takesRays = true;
        SceneObject frame = Add(face, "Frame", Frame, Color.White, new Vector2(size)).SceneObject;
        // Beside the face and not inside it, so that its CanvasGroup can fade the buttons without
        // the picture. They start out unseen, with alpha 0.
        UIRect buttons = box.AddElement<UIRect>("Buttons", new Vector2(size));
        CarouselItem item = tile.Add<CarouselItem>();
        (item.thisItemRectTransform, item.thumbnailRectTransform, item.thumbnailImage) = (box, picture.Box, picture);
        (item.thumbnailButton, item.playButton) = (face.SceneObject.Add<Button>(), AddPlayButton(buttons, size));
        (item.canvasGroup, item.buttonsCanvasGroup, item.squareThumbnailFrame) =
            (tile.Add<CanvasGroup>(), buttons.SceneObject.Add<CanvasGroup>(), frame);
        item.buttonsCanvasGroup.alpha = 0;
        item.newBadge = AddBadge(box, size);
        CarouselDragEvents drags = tile.Add<CarouselDragEvents>();
        item.dragEventsCollection = tile.Add<CarouselDragEventsCollection>(it => it.carouselDragEventsList = [drags]);
        return item;
    }

    private static Button AddPlayButton(UIRect buttons, float size)
    {
        // At size 620 the middle lies at -270, so the button of 196 hangs out 58 below the tile.
        Image rim = Add(buttons, "Play", Drawn.Disc, Color.White, new Vector2(196), new Vector2(0, -size / 2 + 40));
        rim.takesRays = true;
        Add(rim, "Face", Drawn.Disc, Sun, new Vector2(160));
        Add(rim, "Icon", Drawn.Play, Color.White, new Vector2(96), new Vector2(8, 0));
        return rim.SceneObject.Add<Button>();
    }

    private static CarouselBadgeAnimation AddBadge(UIRect tile, float size)
    {
        // One number serves for both axes: at 620 the badge sits at (260, 260), over the upper
        // right corner.
        Image circle = Add(tile, "New", Drawn.Disc, Cherry, new Vector2(150), new Vector2(size / 2 - 50));
        Image star = Add(circle, "Star", Star, Color.White, new Vector2(110));
        circle.SceneObject.SetActive(false);
        // The animation sits on the tile and not on the circle, because the circle is switched off
        // until the badge is shown.
        return tile.SceneObject.Add<CarouselBadgeAnimation>(it => (it.circle, it.star) = (circle.Box, star.Box));
    }

    private static Image Add(Component parent, string name, Sprite? sprite, Color color, Vector2 size, Vector2 at = default) =>
        parent.AddElement<Image>(name, size, at, image => (image.sprite, image.color, image.takesRays) = (sprite, color, false));
}
