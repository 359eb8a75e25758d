/*
 * Builds the star panel in code and wires it to the TargetPracticeStarUI that runs it. AddTo lays
 * out a board with a rim of lamps, a row of hollow places, a hidden row of great stars below, one
 * hidden new star and a burst of sparkles. It then hands them over, and the caller's author
 * callback comes last, so it can still change what was set here.
 */
using quillory.prototyping.ui;

namespace Bravonauts.Places.Funfair;

/// <summary>The panel at the top of the picture, with a place for each star of a level.</summary>
internal static class StarPanel
{
    private const float SlotSize = 96;
    private const float BigSize = 300;
    private const int Slots = 3;
    private const int Lamps = 14;

    private static readonly Vector2 Size = new(430, 132);

    /// <summary>
    /// Opacity falls from full to none in a narrow band about a star distance of 0.1, which gives a
    /// smooth edge: at 0.1 it is 0.5 * 0.55 = 0.275.
    /// </summary>
    private static readonly Sprite Hollow = new(Dots.Picture("Place of a star", 128, 128, static place =>
        SquirtLook.Night.WithAlpha(Math.Clamp(0.5f - (Dots.ToStar(place * 2 - Vector2.One, 0.82f, depth: 0.54f) - 0.1f) * 64, 0, 1) * 0.55f)));

    public static TargetPracticeStarUI AddTo(Scene scene, Action<TargetPracticeStarUI> author)
    {
        SceneObject root = scene.Create("Stars");
        UIRect safe = root.AddCanvas(5).AddSafeArea();
        Image panel = safe.AddElement<Image>("Panel", Size, author: static it =>
        {
            (it.sprite, it.color, it.takesRays) = (Drawn.Bar(Size.Y), SquirtLook.Sunset, false);
            it.Box.PinTo(new Vector2(0.5f, 1), new Vector2(0, -10));
        });
        // Being 36 smaller each way, the board leaves a rim 18 wide, and the lamps sit in the
        // middle of it.
        panel.AddElement<Image>("Board", Size - new Vector2(36),
            author: static it => (it.sprite, it.color, it.takesRays) = (Drawn.Bar(Size.Y - 36), SquirtLook.Cream, false));
        List<Image> lights = [.. Enumerable.Range(0, Lamps).Select(i => Add(panel, "Light", LampPlace(i), 15, Drawn.Disc))];
        List<Image> slots = [.. Enumerable.Range(0, Slots).Select(i => Add(panel, "Place", new Vector2((i - 1) * 112, 0), SlotSize, Hollow))];
        // The middle star hangs 60 lower than its neighbours, which stand 330 to either side.
        List<Image> displays = [.. Enumerable.Range(0, Slots)
            .Select(i => Add(panel, "Great star", new Vector2((i - 1) * 330, i == 1 ? -430 : -370), BigSize, Drawn.Star))];
        Image big = Add(panel, "New star", new Vector2(0, -390), BigSize, Drawn.Star);
        // Append makes a new sequence, so the new star is hidden with the others but does not join
        // the displays list.
        displays.Append(big).ToList().ForEach(static star => star.SceneObject.SetActive(false));
        lights.ForEach(static light => light.color = SquirtLook.Lamp);
        SceneObject sparkles = scene.Create("Sparkles", new Vector3(0, 3.6f, -2));
        ParticleSystem sparkle = sparkles.AddParticles("Sparkle", default, static it =>
        {
            it.SharedMaterial = EffectPictures.Twinkle;
            it.loops = false;
            it.duration = 0.3f;
            it.bursts = [new ParticleBurst(18)];
            it.spread = (0, 180);
            it.radius = (0.6f, 1.3f);
            it.speed = (0.5f, 1.6f);
            it.lifetime = (0.4f, 0.9f);
            it.size = (0.16f, 0.42f);
        });
        return root.Add<TargetPracticeStarUI>(it =>
        {
            (it.starContainer, it.newStar, it.sparkleEffect) = (panel.Box, big, sparkle);
            (it.emptyStarSlots, it.allStarsDisplaySlots, it.lights) = (slots, displays, lights);
            (it.lightOn, it.lightOff) = (SquirtLook.Lamp, Color.Lerp(SquirtLook.Sunset, SquirtLook.Night, 0.35f));
            (it.glowingStarSprite, it.emptyStarSprite) = (Drawn.Star, Hollow);
            author(it);
        });
    }

    private static Image Add(Image panel, string name, Vector2 at, float size, Sprite sprite) =>
        panel.AddElement<Image>(name, new Vector2(size), at, it => (it.sprite, it.takesRays) = (sprite, false));

    /// <summary>Half of them along the upper edge, half along the lower one, in one round.</summary>
    private static Vector2 LampPlace(int i)
    {
        // Lamps has to be even. With 14, lamps 0 to 6 run from x -144 to 144 at y 57, and 7 to 13
        // run back from 144 to -144 at y -57.
        const int row = Lamps / 2;
        int column = i < row ? i : Lamps - 1 - i;
        return new Vector2((column - (row - 1) / 2f) * 48, (i < row ? 1 : -1) * (Size.Y / 2 - 9));
    }
}
