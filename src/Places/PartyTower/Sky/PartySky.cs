/*
 * Assembles the backdrop from one dome definition, a modelled sun and a cloud material. AddTo is
 * the way in: the dome makes a lighting controller for the given transform, and a callback hands
 * it the colours for five times of day. After that a halo is hung on the controller's sun and a
 * row of clouds on the controller's own object, so both go where the dome goes. The caller gets
 * the controller back.
 */
using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.PartyTower;

/// <summary>The sky behind everything, which goes along with the camera: its colours, sun, moon and stars.</summary>
internal static class PartySky
{
    /// <summary>Of far clouds. The time of day tints them.</summary>
    public static readonly Material Clouds = new("Sky clouds", Shaders.Sprite);

    /// <summary>It dozes while others fly.</summary>
    private static readonly Model Sun = new("Pink sun", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Heavenly;
        // The radius swings between 5.15 and 6.65 twelve times round, which makes twelve rays of
        // ten points each.
        make.Flat(Outlines.Around(120,
            static angle => new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (5.9f + 0.75f * MathF.Cos(12 * angle))),
            new Vector3(0, 0, 0.6f), Color.FromHex("FFDCB4"));
        make.Ball(new Vector3(4.4f, 4.4f, 0.4f), default, Color.FromHex("FFF3B4"), low: Color.FromHex("FFA878"));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(side * 2.2f, 0.5f, -0.5f), new(side * 1.5f, 0, -0.5f), new(side * 0.8f, 0.5f, -0.5f)], 0.16f, Color.FromHex("8E4A5C"));
            make.Flat(Outlines.Ellipse(0.75f, 0.5f), new Vector3(side * 2.5f, -0.9f, -0.5f), Color.FromHex("FF9488"));
        }

        make.Tube([new(-0.9f, -1, -0.5f), new(0, -1.6f, -0.5f), new(0.9f, -1, -0.5f)], 0.16f, Color.FromHex("8E4A5C"));
    });

    /// <summary>
    /// Must stand below Sun: static fields are set in the order they stand, and this one takes the
    /// model at once.
    /// </summary>
    private static readonly SkyDome Dome =
        new(62, Sun, new Vector3(-17, 6, -3), new Vector3(17, 9, -3), new StarField(46, 33, new Vector2(-60, -14), new Vector2(60, 30)));

    /// <param name="eye">What the camera hangs on.</param>
    public static SceneLightingController AddTo(Scene scene, Transform eye)
    {
        SceneLightingController controller = Dome.AddTo(scene, eye, static it =>
        {
            // The same instance that the cloud sea draws with, so a mood's tint reaches those
            // clouds; a copy would miss it.
            it.tintSpriteMaterial = Clouds;
            (it.topPosition, it.bottomPosition) = (9, -34);
            // The moon is up at night alone, and at dusk there is neither sun nor moon.
            it.LightingSettingsList =
            [
                Mood(DayNightCycle.Morning, "FFC4DC", "5F7BE8", "FFFFFF"),
                Mood(DayNightCycle.Afternoon, "FFE2EE", "3F96F0", "FFFFFF"),
                Mood(DayNightCycle.Dusk, "FF9E8A", "6A48B4", "FFC9C2", hasSun: false),
                Mood(DayNightCycle.Night, "8A58C4", "1C2270", "9C94E0", hasSun: false, hasMoon: true),
                Mood(DayNightCycle.Dawn, "FFB8A8", "4A58C8", "FFD2DC"),
            ];
        });
        // Needs the sun that the dome has just made, so it comes after Dome.AddTo. At 26 wide it
        // is about twice as wide as the rays, which span 13.3.
        new SceneObject("Halo", controller.sun!.Transform, new Vector3(0, 0, 1)).Add<SpriteRenderer>(static it =>
            (it.sprite, it.size, it.color) =
                (new Sprite(EffectPictures.Glow.MainTexture!, pixelsPerUnit: 64), new Vector2(26),
                    Color.FromHex("FFF0CC").WithAlpha(0.8f)));
        AddCloudSea(controller.SceneObject);
        return controller;
    }

    /// <summary>A bank of clouds along the lower edge, however high one flies.</summary>
    private static void AddCloudSea(SceneObject dome)
    {
        const int clouds = 7;
        for (int i = 0; i < clouds; i++)
        {
            float size = i % 2 == 0 ? 22 : 18;
            // 7 / 2 is a whole-number division giving 3, so X runs evenly from -46.5 to 46.5.
            // Neighbours stand 15.5 apart while their half widths add up to 11 + 9 = 20, so they
            // overlap; Z alternates between -6 and -7 to keep those two at different depths.
            new SceneObject("Cloud sea", dome.Transform, new Vector3((i - clouds / 2) * 15.5f, -19.5f, -6 - i % 2)).Add<SpriteRenderer>(it =>
                (it.sprite, it.SharedMaterial, it.size) = (PaintedClouds.All[i % PaintedClouds.All.Length], Clouds, new Vector2(size, size * 0.5f)));
        }
    }

    private static SceneLightingSettings Mood(DayNightCycle time, string bottom, string top, string tint, bool hasSun = true,
        bool hasMoon = false) => new()
        {
            Name = $"Sky at {time}",
            dayNightCycle = time,
            bottomColor = Color.FromHex(bottom),
            topColor = Color.FromHex(top),
            spriteTintColor = Color.FromHex(tint),
            hasSun = hasSun,
            hasMoon = hasMoon,
        };
}
