/*
 * Builds the counter's picture in code and hands its parts to a StoneCollectUIController, which
 * does the moving. One canvas carries the dimming image, the sliding row, the big number with its
 * sparkles, and the trail that flies from the number to the row. MakeSlot makes one place as a
 * template, which the controller copies to fill the row. The stone's sprites are drawn once, from
 * a formula in Draw.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>The row of gems on the screen, with the big number that flies to it.</summary>
internal static class GemCounter
{
    private const float SlotSize = 74;
    private const float Gap = 10;

    /// <summary>A stone seen from the front; in two halves.</summary>
    private static readonly Sprite Whole = Draw("Gem icon", static _ => true);
    private static readonly Sprite Upper = Draw("Gem icon's upper half", static at => at.Y > 0.1f);
    /// <summary>
    /// Split at 0.1, the stone's widest height; &gt; and &lt;= leave no point in both halves or in
    /// neither.
    /// </summary>
    private static readonly Sprite Lower = Draw("Gem icon's lower half", static at => at.Y <= 0.1f);

    public static StoneCollectUIController AddTo(Scene scene, Voltan voltan, ActivityController celebration)
    {
        SceneObject shown = scene.Create("Gem counter's canvas");
        Canvas canvas = shown.AddCanvas(9);
        Image fade = canvas.AddElement<Image>("Dim", Vector2.Zero,
            author: static image => (image.color, image.takesRays) = (Color.Black.WithAlpha(0), false));
        fade.Box.Stretch();
        UIRect panel = AddPanel(canvas);
        UIRect number = canvas.AddElement<UIRect>("Number", new Vector2(500, 500));
        Label outline = AddLabel(number, "Outline", 430);
        Label fill = AddLabel(number, "Fill", 380);
        // A child of the number, so it grows, shrinks and is switched off with it.
        ParticleSystem sparkles = AddStars(number, "Sparkles", static stars =>
        {
            (stars.ratePerSecond, stars.radius, stars.speed) = (26, (170, 270), (30, 130));
            (stars.lifetime, stars.size) = ((0.5f, 0.9f), (24, 64));
        });
        // A child of the canvas instead, since it flies after the number has been switched off.
        ParticleSystem trail = AddStars(canvas, "Trail", static stars =>
        {
            (stars.ratePerSecond, stars.radius) = (130, (0, 16));
            (stars.lifetime, stars.size) = ((0.35f, 0.6f), (26, 74));
        });
        return scene.Create("Gem counter").Add<StoneCollectUIController>(it =>
        {
            (it.canvas, it.counterPanelRect, it.slot) = (shown, panel, MakeSlot());
            it.numberRect = number;
            it.numberOutline = outline;
            it.numberFill = fill;
            it.fadeImage = fade;
            (it.particlesStatic, it.particlesOverDistance) = (sparkles, trail);
            (it.aSource, it.energyBricksCelebrationActivityController, it.voltan) =
                (it.SceneObject.Add<AudioSource>(static source => source.bus = "Voices"), celebration, voltan);
        });
    }

    /// <summary>They come as long as it plays, to all sides.</summary>
    private static ParticleSystem AddStars(Component parent, string name, Action<ParticleSystem> author) =>
        parent.AddElement<ParticleImage>(name, default).SceneObject.Add<ParticleSystem>(stars =>
        {
            (stars.SharedMaterial, stars.playsOnEnable, stars.loops) = (EffectPictures.Star, false, true);
            (stars.towards, stars.spread, stars.spin) = (Vector3.UnitY, (0, 180), (-160, 160));
            stars.sizeOverLife = Curve.Through((0, 0.3f), (0.3f, 1), (1, 0));
            // Runs last, so the caller's settings win over those above.
            author(stars);
        });

    /// <summary>Below an edge of its own, which slides with it.</summary>
    private static UIRect AddPanel(Canvas canvas)
    {
        UIRect edge = canvas.AddElement<UIRect>("Upper edge", Vector2.Zero);
        edge.AnchorMin = edge.AnchorMax = new Vector2(0.5f, 1);
        // -74 × 0.5 - 14 = -51: the row's middle hangs 51 below the top edge, which leaves 14 free
        // above it. With the offset held here, the row itself rests at zero and the controller can
        // slide it from there.
        edge.AnchoredPosition = new Vector2(0, -SlotSize * 0.5f - 14);
        // Ten places of 74 + 10 make 840. The ten is fixed here, apart from the controller's
        // Capacity.
        UIRect panel = edge.AddElement<UIRect>("Gems", new Vector2((SlotSize + Gap) * 10, SlotSize));
        panel.SceneObject.Add<RowLayout>(static it => (it.spacing, it.alignment) = (Gap, Alignment.MiddleCenter));
        return panel;
    }

    private static Label AddLabel(UIRect number, string name, float size) => number.AddElement<Label>(name, new Vector2(600, 600), author: label =>
    {
        (label.style.fontSize, label.style.alignment, label.style.alignsByShape) = ((int)size, Alignment.MiddleCenter, true);
        label.takesRays = false;
    });

    private static StoneCounterUIElement MakeSlot()
    {
        var slot = new SceneObject("Gem's place") { Layer = Layers.UI };
        Image hole = slot.Add<Image>(static it => (it.sprite, it.color, it.takesRays) = (Whole, SpaceLook.Violet.WithAlpha(0.55f), false));
        hole.Box.SizeDelta = new Vector2(SlotSize);
        // The stone lies in the hole and the halves in the stone, so hiding the stone leaves the
        // empty hole.
        Image body = Add(hole, "Stone", Whole, SlotSize);
        return slot.Add<StoneCounterUIElement>(it =>
            (it.baseImage, it.colorBlob1, it.colorBlob2) =
                (body, Add(body, "Upper", Upper, SlotSize * 0.8f), Add(body, "Lower", Lower, SlotSize * 0.8f)));

        static Image Add(Image parent, string name, Sprite sprite, float size) =>
            parent.AddElement<Image>(name, new Vector2(size), author: image => (image.sprite, image.takesRays) = (sprite, false));
    }

    private static Sprite Draw(string name, Func<Vector2, bool> isIn) => new(Dots.Shape(name, 128, at =>
    {
        // A cut stone: flat on top, pointed below.
        float upper = MathF.Max(at.Y - 0.62f, MathF.Abs(at.X) - 0.9f + MathF.Max(0, at.Y - 0.1f) * 0.62f);
        // The sides meet in a point at Y = -0.9 and are 0.9 from the middle at Y = 0.1, where the
        // upper part takes over. 0.74 is about 1 / √(1 + 0.9²), which turns the slope into a
        // distance.
        float lower = (MathF.Abs(at.X) - 0.9f * (at.Y + 0.9f)) * 0.74f;
        float stone = MathF.Max(upper, at.Y < 0.1f ? lower : -1);
        // Below 0 is inside: the point (0, 0) gives max(-0.62, -0.60) = -0.60. Points of the other
        // half get 1, which is outside.
        return isIn(at) ? stone : 1;
    }));
}
