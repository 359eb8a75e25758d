/*
 * Builds two overlays, each on its own canvas within the safe area. AddCounter returns a counter
 * whose row stays empty until NewGroup fills it from the template made here. AddHurry returns a
 * button without a click handler, so what a tap does is up to the caller.
 */
using Bravonauts.Menus;
using quillory.prototyping.ui;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What lies over the picture: the walls still to come, and the button for those who can't wait.</summary>
internal static class PoseWallScreen
{
    private const float IconSize = 84;

    private static readonly Sprite Icon = new(Dots.Picture("Little wall", 128, 128, static place =>
    {
        Vector2 at = place * 2 - Vector2.One;
        // Negative inside a rounded square that reaches 0.6 + 0.32 = 0.92 from the middle; the
        // centre gives -0.32.
        float wall = Vector2.Max(Vector2.Abs(at) - new Vector2(0.6f), Vector2.Zero).Length() - 0.32f;
        float man = MathF.Min(Vector2.Distance(at, new Vector2(0, 0.42f)) - 0.2f, Limb(at, new(0, 0.2f), new(0, -0.1f)) - 0.15f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            man = MathF.Min(man, MathF.Min(Limb(at, new(0, 0.08f), new(side * 0.5f, 0.36f)) - 0.09f,
                Limb(at, new(side * 0.06f, -0.1f), new(side * 0.32f, -0.6f)) - 0.1f));
        }

        // The figure is cream where man is below zero; around it the wall shows, white within 0.12
        // of its edge. A dot is 2/128 wide, about 1/60, so the factor 60 fades an edge over
        // roughly one dot.
        Color color = Color.Lerp(Bright.Cream, wall > -0.12f ? Color.White : ZuviaWallSet.Raspberry, Math.Clamp(man * 60, 0, 1));
        return color.WithAlpha(Math.Clamp(0.5f - wall * 60, 0, 1));
    }));

    public static HoleInTheWallCounter AddCounter(Scene scene)
    {
        UIRect row = AddCanvas(scene, "Walls to come")
            .AddIconRow("Row", IconRow.Middle, new Vector2(900, IconSize), spacing: 10, new Vector2(0, -28));
        SceneObject template = new("Little wall") { Layer = Layers.UI };
        template.Add<UIRect>().SizeDelta = new Vector2(IconSize);
        // A child of the slot, so that switching the picture off leaves the slot's width in the
        // row.
        Image picture = template.Get<UIRect>()!.AddElement<Image>("Picture", new Vector2(IconSize),
            author: image => (image.sprite, image.takesRays) = (Icon, false));
        HoleInTheWallIconSlot slot = template.Add<HoleInTheWallIconSlot>(it => it.wallIcon = picture);
        return row.SceneObject.Add<HoleInTheWallCounter>(it => (it.iconsParent, it.iconSlotPrefab) = (row, slot));
    }

    /// <summary>Where a thumb is.</summary>
    public static Button AddHurry(Scene scene)
    {
        const float size = 190;
        UIRect safe = AddCanvas(scene, "Hurry");
        Image rim = safe.AddElement<Image>("Hurry button", new Vector2(size), author: image =>
        {
            image.sprite = Drawn.Disc;
            image.Box.PinTo(new Vector2(1, 0), new Vector2(-34, 34));
        });
        // Face and arrows take no rays, so a touch lands on the rim, which carries the button.
        Image face = rim.AddElement<Image>("Face", new Vector2(size * 0.88f),
            author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Disc, Bright.Tangerine, false));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            face.AddElement<Image>("Arrow", new Vector2(size * 0.44f), new Vector2(side * size * 0.15f, 0),
                image => (image.sprite, image.takesRays) = (Drawn.Onward, false));
        }

        rim.SceneObject.Add<ButtonSound>();
        return rim.SceneObject.Add<Button>(static it => it.answersPulls = true);
    }

    private static UIRect AddCanvas(Scene scene, string name) => scene.Create(name).AddCanvas(1).AddSafeArea();

    /// <summary>
    /// Distance to the stroke's middle line, from which callers subtract half the width. The clamp
    /// rounds the ends: (0, 0.5) against (0, 0.2) to (0, -0.1) gives -1, held at 0, so 0.3. The two
    /// ends must differ, as their squared distance is the divisor.
    /// </summary>
    private static float Limb(Vector2 at, Vector2 from, Vector2 to)
    {
        Vector2 way = to - from;
        return Vector2.Distance(at, from + way * Math.Clamp(Vector2.Dot(at - from, way) / way.LengthSquared(), 0, 1));
    }
}
