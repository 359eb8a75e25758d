/*
 * Shows a striped sprite only where a pulsing round mask covers it. Mask and picture are siblings
 * on the stand, so the mask can grow without stretching the stripes. The tap handler works on the
 * picture alone.
 */
namespace Gallery;

/// <summary>A flat picture in the scene, seen through a round mask. A tap changes its colour.</summary>
internal static class PicturesExhibit
{
    private static readonly Sprite Stripes = new(Dots.Picture("Stripes", 128, 128, place =>
        MathF.Sin((place.X + place.Y) * 24) > 0 ? Color.FromHex(Toy.Yellow) : Color.FromHex(Toy.Orange)));

    /// <summary>
    /// The distance minus 1 is negative inside the circle, zero on its rim and positive outside.
    /// </summary>
    private static readonly Sprite Hole = new(Dots.Shape("Hole", 128, place => place.Length() - 1));

    public static void Build(Stand stand)
    {
        var mask = new SceneObject("Mask", stand.Top, new Vector3(0, 1, 0));
        mask.Add<SpriteMask>(added => added.sprite = Hole);
        mask.Transform.ScaleTo(1.6f, 1.5f).Ease(Ease.InOutSine).LoopForever(TweenLoop.Yoyo);
        var picture = new SceneObject("Picture", stand.Top, new Vector3(0, 1, 0));
        SpriteRenderer stripes = picture.Add<SpriteRenderer>(added =>
        {
            added.sprite = Stripes;
            added.size = new Vector2(2);
            added.maskInteraction = MaskInteraction.VisibleInside;
        });
        picture.Add<BoxCollider>(box => box.Size = new Vector3(1.6f, 1.6f, 0.1f));
        stripes.WhenTapped(tapped =>
        {
            tapped.color = Color.FromHex(Toy.Colors[Rng.Range(0, 5)]);
            // Completes only the picture's tweens, so a new punch starts from rest. The endless
            // pulse belongs to the mask's transform and runs on.
            Tweens.Complete(tapped.Transform);
            tapped.Transform.PunchRotation(new Vector3(0, 0, 40), 0.6f);
        });
    }
}
