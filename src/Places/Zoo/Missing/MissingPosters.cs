/*
 * Shows the lost animals twice, on a sign that stands in the scene and on a canvas in the corner
 * of the screen. AddTo takes the pictures once and hands the same list of faces to both, so that
 * an animal looks alike in either place. AddSign and AddScreen only build and wire up:
 * LostAnimalSign and LostAnimalUI receive the slots, the two colours and the gate. The gate has to
 * know its count of lost animals by then, because the screen gets one slot for each.
 */
using Bravonauts.Menus;
using Bravonauts.Music;
using Bravonauts.Quests;

namespace Bravonauts.Places.Zoo;

/// <summary>Who is missing: on the board beside the gate, and in the corner of the picture.</summary>
internal static class MissingPosters
{
    private const float SlotSize = 108;
    private const float FaceSize = 92;

    private static readonly Color Missing = Color.FromHex("F2703D");
    private static readonly Color Home = Color.FromHex("58B368");

    public static void AddTo(Scene scene, ZooGateActivity gate, HiddenAnimalsActivity hidden, BirdSongPodiumActivity podium)
    {
        (List<AnimalIconMapping> faces, Sprite gatePicture) = ZooAnimal.TakePictures(scene, GateModels.House);
        AddSign(scene, gate, faces);
        AddScreen(scene, gate, hidden, podium, faces, gatePicture);
    }

    private static void AddSign(Scene scene, ZooGateActivity gate, List<AnimalIconMapping> faces)
    {
        SceneObject sign = GateModels.Sign.AddTo(scene, new Vector3(-13.2f, 0, 3.7f), -6);
        sign.AnswerTouch("sfx_knock", swing: 3);
        // The sign's model has to bring a child called Icons, whose children are the places for
        // the faces. They are switched off before the sign component gets them.
        SceneObject icons = sign.Find("Icons")!;
        icons.SetActive(false);
        sign.Add<LostAnimalSign>(it =>
        {
            (it.iconsParent, it.zooGate, it.iconMappings) = (icons, gate, faces);
            // Each place under Icons becomes one slot, in the order of the children. The ticks are
            // looked up by name in the model, while border and face are made here, the face with
            // no sprite yet.
            it.iconSlots = [.. icons.Transform.Children.Select(static place => place.SceneObject).ToList()
                .Select(static slot => new LostAnimalSign.IconSlot
            {
                borderSpriteRenderer = AddSprite(slot, "Border", 1.06f, -0.01f, Drawn.Disc),
                spriteRenderer = AddSprite(slot, "Animal", 0.94f, -0.04f, null),
                missingTick = slot.Find("Missing"),
                collectedTick = slot.Find("Home"),
                missingColor = Missing,
                collectedColor = Home,
            })];
        });
    }

    /// <summary>
    /// A smaller z lies nearer to the viewer, so the face at -0.04 covers the border at -0.01.
    /// </summary>
    private static SpriteRenderer AddSprite(SceneObject slot, string name, float size, float before, Sprite? sprite) =>
        new SceneObject(name, slot.Transform, new Vector3(0, 0, before))
            .Add<SpriteRenderer>(it => (it.sprite, it.size) = (sprite, new Vector2(size)));

    private static void AddScreen(Scene scene, ZooGateActivity gate, HiddenAnimalsActivity hidden, BirdSongPodiumActivity podium,
        List<AnimalIconMapping> faces, Sprite gatePicture)
    {
        var fromCorner = new Vector2(-22);
        Canvas canvas = scene.Create("Missing animals").AddCanvas(8);
        UIRect row = canvas.AddIconRow("Faces", IconRow.RightCorner, new Vector2(SlotSize * 4, SlotSize), spacing: 14, fromCorner);
        // The row and the gate's picture share one corner, so both begin transparent and let
        // touches through.
        CanvasGroup icons = row.SceneObject.Add<CanvasGroup>(Hide);
        Image wayHome = canvas.AddElement<Image>("Gate", new Vector2(SlotSize * 1.25f), author: image =>
        {
            (image.sprite, image.color) = (Drawn.Disc, ZooLook.Yellow);
            image.Box.PinTo(IconRow.RightCorner, fromCorner);
        });
        AddPicture(wayHome, "Picture", FaceSize * 1.4f, gatePicture);
        CanvasGroup gateIcon = wayHome.SceneObject.Add<CanvasGroup>(Hide);

        canvas.SceneObject.Add<LostAnimalUI>(it =>
        {
            (it.iconsParent, it.gateIcon, it.iconMappings) = (icons, gateIcon, faces);
            (it.zooGate, it.hiddenAnimalsActivity, it.birdSongPodiumActivity) = (gate, hidden, podium);
            it.iconSlots = [.. Enumerable.Range(0, gate.lostAnimalCount).Select(_ => AddSlot(row))];
        });

        static void Hide(CanvasGroup group) => (group.alpha, group.blocksRays) = (0, false);
    }

    private static LostAnimalUI.IconSlot AddSlot(UIRect row)
    {
        Image border = row.AddElement<Image>("Face", new Vector2(SlotSize), author: static image => image.sprite = Drawn.Disc);
        Image face = AddPicture(border, "Animal", FaceSize, null);
        Image star = border.AddElement<Image>("Star", new Vector2(46), new Vector2(34, -34),
            static image => (image.sprite, image.color, image.takesRays) = (Star, ZooLook.Yellow, false));
        return new()
        {
            border = border,
            animalIcon = face,
            starIcon = star.SceneObject.Add<CanvasGroup>(static group => group.alpha = 0),
            missingColor = Missing,
            collectedColor = Home,
        };
    }

    private static readonly Sprite Star = new(Dots.Shape("Found star", 96, static place =>
    {
        // Measured from the y axis, so that one tip lies on it.
        float angle = MathF.Atan2(place.X, place.Y);
        // Goes from 0 at a tip to 1 in the notch between two. The 1.5 keeps the remainder of a
        // negative angle above zero: angle 0 gives 1.5 % 1 - 0.5 = 0 and a radius of 0.95, a tenth
        // of a turn gives 2 % 1 - 0.5 = -0.5, so corner 1 and a radius of 0.46.
        float corner = MathF.Abs(((angle / MathF.Tau * 5 % 1) + 1.5f) % 1 - 0.5f) * 2;
        // Negative inside the star, zero on its edge.
        return place.Length() - float.Lerp(0.46f, 0.95f, 1 - corner);
    }));

    private static Image AddPicture(Image on, string name, float size, Sprite? picture) =>
        on.AddElement<Image>(name, new Vector2(size), author: image => (image.sprite, image.takesRays) = (picture, false));
}
