/*
 * Builds the pumpkins, the table where one is decorated, the bar of stickers and the two round
 * buttons. AddTo is the way in: it makes the views, then the StickerTable that gets them, and last
 * the StickerController, which copies stickers from a pumpkin to the table and back. Both get the
 * same surfaces and the same button for being ready. Sorting orders tie the masks to the stickers,
 * so they must agree with StickerParent, which draws stickers one above its base order.
 */
using Bravonauts.Menus;
using Bravonauts.Triggers;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Three pumpkins without a face, and all that a face needs.</summary>
internal static class PumpkinStickers
{
    private const int OverEverything = 10;
    private const float SmallSize = 0.52f;

    /// <summary>To each side of the middle one.</summary>
    private const int Ribs = 3;
    /// <summary>
    /// The centres of the seven ribs lie from -3 * 0.42 = -1.26 to 1.26, and half a rib more makes
    /// 1.68 to each side. That must stay below the halfSize of 1.8 given to MakeOutline, or the
    /// outline is cut off.
    /// </summary>
    private const float RibWidth = 0.42f;

    /// <summary>Stickers float before the pumpkin, so seen from there its outline is smaller: from near by more than on the street.</summary>
    private const float OutlineOnTable = 0.89f;
    private const float OutlineOnStreet = 0.96f;

    /// <summary>Where stickers stick on a pumpkin of full size.</summary>
    private static readonly Vector3 Front = new(0, 0, -0.72f);

    private static readonly Model Pumpkin = new("Pumpkin without a face", make =>
    {
        make.IsOffGround = true;
        for (int i = -Ribs; i <= Ribs; i++)
        {
            make.Ball(new Vector3(RibSize(i), 0.5f), new Vector3(i * RibWidth, 0, i * i * 0.02f), TreatLook.Pumpkin, low: Color.FromHex("E8641E"));
        }

        make.Tube([new(0, 1.05f, 0), new(0.05f, 1.4f, 0), new(0.3f, 1.55f, 0)], 0.13f, Bright.Leaf);
    });

    /// <summary>What lies beyond it isn't seen of a sticker.</summary>
    private static readonly Sprite Outline = MakeOutline(halfSize: 1.8f);

    /// <param name="isDecorating">On as long as the child sees nothing but a pumpkin.</param>
    public static void AddTo(Scene scene, IReadOnlyList<Vector3> places, SceneEvent isDecorating)
    {
        List<SceneObject> surfaces = [.. places.Select(place => AddPumpkin(scene, place))];
        SceneObject table = AddTable(scene, out Transform editing);
        Canvas canvas = scene.Create("Sticker bar").Add<Canvas>(it => it.sortingOrder = 2);
        canvas.SceneObject.Add<CanvasScaler>();
        ScrollView row = AddBar(canvas);
        SceneObject done = AddRoundButton(canvas, "Pumpkin is ready", new Vector2(1, 1), Bright.Leaf, Drawn.Onward);
        // The trigger that StickerController listens to through setInactiveTriggerObjects; without
        // it, the button wouldn't bring the stickers onto the pumpkin.
        done.Add<ButtonTrigger>();
        SceneObject vacuum = AddRoundButton(canvas, "Vacuum cleaner", new Vector2(1, 0), TreatLook.Candy, Drawn.Again);
        vacuum.Get<Button>()!.answersPulls = true;

        // Before the controller: stickers can only be put on a table that is there.
        scene.Create("Sticker table").Add<StickerTable>(it =>
        {
            it.table = table;
            it.bar = canvas.SceneObject.Add<UIView>(static view => view.startsHidden = true);
            it.surfaces = surfaces;
            it.done = done;
            it.isDecorating = isDecorating;
            // The middle place, index 1 of three. An empty list would throw here.
            it.view = PlaySetViews.CloseUp(scene, places[places.Count / 2], width: 9);
        });
        scene.Create("Stickers").Add<StickerController>(it =>
        {
            (it.stickerSurfaceObjects, it.setInactiveTriggerObjects) = (surfaces, [done]);
            it.stickerPrefabs = [.. StickerPictures.All.Select(MakeSticker)];
            (it.stickerButtonScrollRect, it.stickerButtonParent, it.stickerButtonPrefab) = (row, row.content, MakeButton());
            (it.stickerEditingParent, it.stickerEditingParentSortOrder) = (editing, OverEverything);
            (it.hooverButton, it.hooverParticles) = (vacuum.Get<Button>(), Particles.DustPuff.Get<ParticleSystem>());
        });
    }

    private static SceneObject AddPumpkin(Scene scene, Vector3 place)
    {
        // The model's origin is in its middle, so it is raised by 1.15 * 0.52 = 0.598. The middle
        // rib reaches 1.2 * 0.52 = 0.624 down and so sinks in a little.
        SceneObject pumpkin = Pumpkin.AddTo(scene, place + new Vector3(0, 1.15f * SmallSize, 0), 0, SmallSize);
        pumpkin.Add<BoxCollider>(body => body.Size = new Vector3(3, 2.3f, 1.4f));
        pumpkin.AddTouchBox(default, new Vector3(3, 2.6f, 1.2f));
        pumpkin.Add<AnswersTouch>(it => it.soundGroup = "sfx_tot_lantern");
        SceneObject front = new("Front", pumpkin.Transform, Front);
        // Empty, but its halfSize goes along with each copy and so decides on the table, too, what
        // falls. The border is an ellipse: (1.2, 0.8) divided by it has a length of about 1.06, so
        // a sticker there falls.
        StickerParent first = new SceneObject("Stickers", front.Transform).Add<StickerParent>(it => it.halfSize = new Vector2(1.55f, 1.1f));
        // Beside the stickers and not among them: Apply destroys the old StickerParent, and the
        // mask has to outlast it. Order 1 is the surface's base order 0 plus the 1 that
        // StickerParent adds.
        AddMask(front.Transform, OutlineOnStreet, sortingOrder: 1);
        pumpkin.Add<MonoStickerSurface>(it =>
        {
            (it.surfaceParent, it.initialStickerParent) = (front.Transform, first);
            it.promptWobbleEvent.Call(pumpkin.Get<AnswersTouch>()!, static answer => answer.Answer());
        });
        return pumpkin;
    }

    /// <summary>Hides the street, so that there is nothing of it to draw.</summary>
    private static readonly Model Cloth = new("Cloth", make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Heavenly);
        make.Flat(Outlines.Rectangle(30, 16), default, Color.Lerp(TreatLook.Midnight, TreatLook.Bottle, 0.15f));
        Color faint = Color.Lerp(TreatLook.Midnight, TreatLook.Bottle, 0.45f);
        for (int i = 0; i < 77; i++)
        {
            // 11 columns by 7 rows, every second row shifted by half a column. For i = 12, column
            // 1 and row 1 give x = (1 - 5 + 0.5) * 1.7 = -5.95 and y = (1 - 3) * 1.3 = -2.6.
            var place = new Vector3((i % 11 - 5 + i / 11 % 2 * 0.5f) * 1.7f, (i / 11 - 3) * 1.3f, -0.02f);
            make.Flat(i % 2 == 0 ? Outlines.Star(0.2f) : Outlines.Circle(0.09f, 12), place, faint, new Vector3(0, 0, i * 20));
        }
    });

    /// <summary>The big pumpkin before a dark cloth.</summary>
    private static SceneObject AddTable(Scene scene, out Transform editing)
    {
        SceneObject table = scene.Create("Table for stickers");
        SceneObject cloth = Cloth.Make(table.Transform, new Vector3(0, 0, 1.6f));
        cloth.AddTouchBox(default, new Vector3(30, 16, 0.1f));
        cloth.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_tap", default));
        SceneObject pumpkin = new("Big pumpkin", table.Transform);
        Pumpkin.Make(pumpkin.Transform);
        pumpkin.AddTouchBox(default, new Vector3(2.9f, 2.3f, 0.9f));
        pumpkin.Add<AnswersTouch>(it => it.soundGroup = "sfx_tot_lantern");
        // Inactive whenever the table is, which is how StickerController knows that it may prompt.
        editing = new SceneObject("Stickers on it", table.Transform, Front).Transform;
        // Stickers on the table have the order 10 + 1, so this mask leaves those on the street
        // alone.
        AddMask(new SceneObject("Front", table.Transform, Front).Transform, OutlineOnTable, OverEverything + 1);
        return table;
    }

    /// <param name="sortingOrder">Of the stickers that it is for.</param>
    private static void AddMask(Transform front, float size, int sortingOrder)
    {
        SceneObject outline = new("Outline", front);
        outline.Transform.LocalScale = new Vector3(size);
        outline.Add<SpriteMask>(it => (it.sprite, it.fromSortingOrder, it.toSortingOrder) = (Outline, sortingOrder, sortingOrder));
    }

    /// <summary>Half the width and half the height.</summary>
    private static Vector2 RibSize(int rib) => new(RibWidth, 1.2f - rib * rib * 0.035f);

    private static Sprite MakeOutline(float halfSize)
    {
        const int dots = 128;
        // 128 dots for 3.6 units are about 35.6 a unit, which gives the outline the size of the
        // model until AddMask scales it.
        return new Sprite(Dots.Shape("Outline of a pumpkin", dots, ToOutline), pixelsPerUnit: dots / (2 * halfSize));

        float ToOutline(Vector2 place)
        {
            float nearest = float.MaxValue;
            for (int i = -Ribs; i <= Ribs; i++)
            {
                // Below 0 inside a rib, 0 on its edge, above 0 outside; the least of them
                // describes all ribs together. At 0.9 above the centre, the middle rib gives 0.9 /
                // 1.2 - 1 = -0.25, so that is inside.
                nearest = MathF.Min(nearest, ((place * halfSize - new Vector2(i * RibWidth, 0)) / RibSize(i)).Length() - 1);
            }

            return nearest;
        }
    }

    private static MonoSticker MakeSticker(Sprite picture)
    {
        SceneObject sticker = new("Sticker");
        SpriteRenderer look = sticker.Add<SpriteRenderer>(it => it.sprite = picture);
        TouchInputComponent touch = sticker.AddTouchBox(default, new Vector3(picture.Size * 0.9f, 0.06f));
        sticker.Add<HeardWhenTouched>();
        // Has to follow AddTouchBox, which makes the child that Find looks for.
        return sticker.Add<MonoSticker>(it =>
        {
            (it.spriteRenderer, it.touchInputComponent, it.touchColliders) = (look, touch, [sticker.Find("Touch box")!]);
            (it.flickAwayTrailPrefab, it.flickAwayParticlePrefab) = (Trail, Particles.Sparkle.Get<ParticleSystem>());
            // LetGo raises this as well, so a sticker also pulses when it is put down.
            it.tappedEvent.Call(sticker.Transform, static place => place.PunchScale(new Vector3(0.25f, 0.25f, 0), 0.4f));
        });
    }

    /// <summary>
    /// A template: each flicked sticker gets a copy as its child, which therefore flies along.
    /// </summary>
    private static readonly SceneObject Trail = new SceneObject("Sticker trail").Add<TrailRenderer>(it =>
    {
        it.lifetime = 0.4f;
        it.startWidth = 0.3f;
        it.startColor = Bright.Sun.WithAlpha(0.8f);
        it.endColor = Bright.Sun.WithAlpha(0);
    }).SceneObject;

    private static ScrollView AddBar(Canvas canvas)
    {
        // Spans the bottom but ends 190 before the right edge, as the vacuum cleaner takes 150 +
        // 22 = 172 there.
        Image panel = canvas.AddElement<Image>("Bar", default, author: image =>
        {
            (image.sprite, image.color) = (BarParts.Plate, TreatLook.Bottle);
            (image.Box.AnchorMin, image.Box.AnchorMax, image.Box.Pivot) = (Vector2.Zero, new Vector2(1, 0), new Vector2(0.5f, 0));
            (image.Box.OffsetMin, image.Box.OffsetMax) = (new Vector2(24, 16), new Vector2(-190, 180));
        });
        panel.SceneObject.Add<HeardWhenTouched>();
        ScrollView row = panel.AddRow();
        // StickerController gets this from the scroll view's own object, so it can't sit on the
        // panel.
        row.SceneObject.Add<DragsOfBar>();
        return row;
    }

    private static StickerButton MakeButton()
    {
        Image item = BarParts.MakeItem(new Vector2(140));
        // The first picture only fills the template; StickerButton.Setup replaces it in each copy.
        Image picture = item.AddPicture(StickerPictures.All[0], new Vector2(120));
        item.SceneObject.Add<ButtonSound>(it => it.soundGroup = "sfx_tap");
        return item.SceneObject.Add<StickerButton>(it => (it.stickerButton, it.stickerImage) = (item.Get<Button>(), picture));
    }

    private static SceneObject AddRoundButton(Canvas canvas, string name, Vector2 corner, Color color, Sprite sign)
    {
        const float size = 150;
        Image disc = canvas.AddElement<Image>(name, new Vector2(size), author: image =>
        {
            (image.sprite, image.color) = (Drawn.Disc, color);
            // Inwards from the corner: 22 down at the top, 22 up at the bottom. Sideways it goes
            // left, which suits right corners only.
            image.Box.PinTo(corner, new Vector2(-22, corner.Y > 0 ? -22 : 22));
        });
        disc.AddPicture(sign, new Vector2(size * 0.6f));
        disc.SceneObject.Add<Button>();
        disc.SceneObject.Add<ButtonSound>();
        return disc.SceneObject;
    }
}
