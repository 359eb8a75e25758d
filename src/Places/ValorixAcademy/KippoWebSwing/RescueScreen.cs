using Bravonauts.Menus;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What lies flat on the picture: the faces of the cats that are still missing, and what hides the change of levels.</summary>
internal static class RescueScreen
{
    private const float FaceSize = 112;
    private const float HeadSize = 84;

    /// <summary>Below the way home.</summary>
    private const int OverPlay = 8;

    /// <summary>A cat's head, to be tinted.</summary>
    private static readonly Sprite CatHead = new(Dots.Shape("Cat head", 128, static at =>
    {
        float x = MathF.Abs(at.X);
        float head = new Vector2(x, (at.Y + 0.18f) * 1.16f).Length() - 0.74f;

        // Each ear leans outwards: two slanting sides down to the head.
        float ear = MathF.Max(MathF.Max((0.1f - x) * 0.8f + (at.Y - 0.36f) * 0.6f, (x - 0.74f) * 0.98f + (at.Y - 0.36f) * 0.1f), -at.Y);
        return MathF.Min(head, MathF.Max(ear, at.Y - 0.86f));
    }));

    private static readonly Sprite CatFace = new(Dots.Shape("Cat face", 128, static at =>
    {
        float x = MathF.Abs(at.X);
        float eyes = new Vector2(x - 0.27f, at.Y + 0.06f).Length() - 0.085f;
        float nose = new Vector2(at.X, (at.Y + 0.26f) * 1.4f).Length() - 0.075f;
        float mouth = MathF.Max(MathF.Abs(new Vector2(x - 0.11f, at.Y + 0.33f).Length() - 0.11f) - 0.025f, at.Y + 0.35f);
        return MathF.Min(MathF.Min(eyes, nose), mouth);
    }));

    public static AnimalsToRescueCounter AddCounter(Scene scene)
    {
        Canvas canvas = AddCanvas(scene, "Counter", OverPlay);
        UIRect row = canvas.AddElement<UIRect>("Faces", new Vector2(FaceSize * 6, FaceSize), author: box =>
        {
            // Beside the way home there is room in tall windows, too.
            box.Pivot = box.AnchorMin = box.AnchorMax = Vector2.One;
            box.AnchoredPosition = new Vector2(-22);
        });
        row.SceneObject.Add<RowLayout>(it => (it.spacing, it.alignment) = (18, Alignment.MiddleRight));
        return canvas.SceneObject.Add<AnimalsToRescueCounter>(it => (it.iconsParent, it.iconSlotPrefab) = (row.Transform, MakeSlot()));
    }

    public static CanvasGroup AddBlocker(Scene scene)
    {
        Canvas canvas = AddCanvas(scene, "Blocker", OverPlay + 1);
        Image veil = canvas.AddElement<Image>("Veil", default, author: image =>
        {
            image.color = AcademyRooms.Mulberry;
            image.Box.Stretch();
        });
        return veil.SceneObject.Add<CanvasGroup>(it => (it.alpha, it.blocksRays, it.interactable) = (0, false, false));
    }

    private static Canvas AddCanvas(Scene scene, string name, int order)
    {
        Canvas canvas = scene.Create(name).Add<Canvas>(it => it.sortingOrder = order);
        canvas.SceneObject.Add<CanvasScaler>();
        return canvas;
    }

    /// <summary>A pale shape, and over it the cat as it looks when it is home.</summary>
    private static AnimalRescueIconSlot MakeSlot()
    {
        var slot = new SceneObject("Face") { Layer = Layers.UI };
        slot.Add<UIRect>().Size = new Vector2(FaceSize);
        Image disc = slot.Add<Image>(image => (image.sprite, image.color) = (Drawn.Disc, AcademyRooms.Cream));
        slot.Add<Button>();
        slot.Add<ButtonSound>(sound => sound.soundGroup = "sfx_cat_asked");
        disc.AddElement<Image>("Missing", new Vector2(HeadSize), author: image => (image.sprite, image.color, image.takesRays) = (CatHead, AcademyRooms.Mulberry.WithAlpha(0.35f), false));
        Image home = disc.AddElement<Image>("Home", new Vector2(HeadSize), author: image => (image.sprite, image.color, image.takesRays) = (CatHead, Bright.Honey, false));
        home.AddElement<Image>("Face", new Vector2(HeadSize), author: image => (image.sprite, image.color, image.takesRays) = (CatFace, Bright.Ink, false));
        return slot.Add<AnimalRescueIconSlot>(it => it.animalIcon = home.SceneObject.Add<CanvasGroup>(group => group.alpha = 0));
    }
}
