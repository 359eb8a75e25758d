/*
 * Builds two flat canvases in code: a row of cat faces in the right corner, and a veil over the
 * picture, on a canvas numbered one higher. AddCounter hands the counter its row and the slot that
 * MakeSlot builds. AddBlocker returns the veil's CanvasGroup, which starts invisible and lets
 * touches through, so its caller has to change alpha and blocksRays before it hides or blocks
 * anything.
 */
using Bravonauts.Menus;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What lies flat on the picture: the faces of the cats that are still missing, and what hides the change of levels.</summary>
internal static class RescueScreen
{
    private const float FaceSize = 112;
    private const float HeadSize = 84;

    /// <summary>Below the way home.</summary>
    private const int OverPlay = 8;

    public static AnimalsToRescueCounter AddCounter(Scene scene)
    {
        Canvas canvas = scene.Create("Counter").AddCanvas(OverPlay);
        UIRect row = canvas.AddIconRow("Faces", IconRow.RightCorner, new Vector2(FaceSize * 6, FaceSize), spacing: 18, new Vector2(-22));
        return canvas.SceneObject.Add<AnimalsToRescueCounter>(it => (it.iconsParent, it.iconSlotPrefab) = (row.Transform, MakeSlot()));
    }

    public static CanvasGroup AddBlocker(Scene scene)
    {
        Canvas canvas = scene.Create("Blocker").AddCanvas(OverPlay + 1);
        Image veil = canvas.AddElement<Image>("Veil", default, author: image =>
        {
            image.color = AcademyRooms.Mulberry;
            image.Box.Stretch();
        });
        AddCat(veil, 340);
        veil.SceneObject.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_cat_asked");
        return veil.SceneObject.Add<CanvasGroup>(it => (it.alpha, it.blocksRays, it.interactable) = (0, false, false));
    }

    /// <summary>A pale shape, and over it the cat as it looks when it is home.</summary>
    private static AnimalRescueIconSlot MakeSlot()
    {
        var slot = new SceneObject("Face") { Layer = Layers.UI };
        slot.Add<UIRect>().Size = new Vector2(FaceSize);
        Image disc = slot.Add<Image>(image => (image.sprite, image.color, image.takesRays) = (Drawn.Disc, AcademyRooms.Cream, false));
        disc.AddElement<Image>("Missing", new Vector2(HeadSize),
            author: image => (image.sprite, image.color, image.takesRays) =
                (CatPictures.Shape, AcademyRooms.Mulberry.WithAlpha(0.35f), false));
        Image home = AddCat(disc, HeadSize);
        // The group lies on the cat only, not on the disc: raising its alpha from 0 brings out the
        // cat while the disc and the pale shape stay as they are.
        return slot.Add<AnimalRescueIconSlot>(it => it.animalIcon = home.SceneObject.Add<CanvasGroup>(group => group.alpha = 0));
    }

    /// <summary>
    /// The picture takes no rays, so a touch on the big cat goes to the veil, which holds the
    /// sound.
    /// </summary>
    private static Image AddCat(Image on, float size) =>
        on.AddElement<Image>("Cat", new Vector2(size), author: image => (image.sprite, image.takesRays) = (CatPictures.Cat, false));
}
