/*
 * Fills a scene's air with particles and hangs light rays in it. The particle methods differ only
 * in their settings: each hands the private Add a name, a place, an area and a callback, and Add
 * creates the object, sets what they have in common and then runs the callback. AddRays goes its
 * own way and creates one line renderer for each ray. The width passed in sets both how far an
 * effect spreads and how much of it there is, so that a wide stage is not thinner than a narrow
 * one.
 */
using System.Numerics;
using Bravonauts.Content.Effects;

namespace Bravonauts.Content.Sets;

/// <summary>What floats in the air of a place, and what stands in its sky.</summary>
public static class Airs
{
    /// <summary>
    /// Shared by dust, bubbles and stars. Only the alpha changes: a speck that lives 4 seconds
    /// fades in during the first and out during the last, so none pops up or vanishes at once.
    /// </summary>
    private static readonly Gradient ComeAndGo =
        new((0, Color.White.WithAlpha(0)), (0.25f, Color.White), (0.75f, Color.White), (1, Color.White.WithAlpha(0)));

    /// <summary>Specks that catch the light.</summary>
    public static ParticleSystem AddDust(Scene scene, float width, Color color) =>
        Add(scene, "Dust", new Vector3(0, 2.4f, 1), new Vector3(width + 6, 4.6f, 8), dust =>
    {
        (dust.SharedMaterial, dust.addsLight) = (EffectPictures.Soft, true);
        (dust.ratePerSecond, dust.lifetime, dust.size) = (width * 0.45f, (4, 8), (0.035f, 0.085f));
        (dust.spread, dust.speed, dust.gravity) = ((0, 180), (0.05f, 0.2f), 0);
        dust.startColors = new Gradient(color.WithAlpha(0.35f), color);
        dust.colorOverLife = ComeAndGo;
    });

    public static ParticleSystem AddFireflies(Scene scene, float width) =>
        Add(scene, "Fireflies", new Vector3(0, 1.4f, 3.5f), new Vector3(width + 8, 2.4f, 6), flies =>
    {
        (flies.SharedMaterial, flies.addsLight) = (EffectPictures.Glow, true);
        (flies.ratePerSecond, flies.lifetime, flies.size) = (width * 0.22f, (2.5f, 5), (0.22f, 0.36f));
        (flies.spread, flies.speed) = ((0, 180), (0.15f, 0.5f));
        flies.startColors = new Gradient(Color.FromHex("FFE98A"), Color.FromHex("D8F58A"));
        // Two flashes in one life: bright at 0.2 and 0.6, dim but not gone at 0.4. A fly that
        // lives 5 seconds shines at 1 and at 3.
        flies.colorOverLife = new Gradient((0, Color.White.WithAlpha(0)), (0.2f, Color.White), (0.4f, Color.White.WithAlpha(0.2f)),
            (0.6f, Color.White), (1, Color.White.WithAlpha(0)));
    });

    public static ParticleSystem AddSnowfall(Scene scene, float width) =>
        Add(scene, "Snowfall", new Vector3(0, 7.5f, 2), new Vector3(width + 12, 1, 14), snow =>
    {
        snow.SharedMaterial = EffectPictures.Dot;
        // At a middle life of 8 seconds there are about 17.6 flakes for each unit of width, so
        // this limit is reached at a width of about 34. Raise it for wider scenes, or the snow
        // gets thinner.
        snow.maximum = 600;
        snow.ratePerSecond = width * 2.2f;
        // Tuned to the height: at speed 1 a flake sinks about 7.8 in 8 seconds, and it starts
        // around 7.5. Whoever raises the area has to lengthen this too.
        snow.lifetime = (7, 9);
        snow.size = (0.05f, 0.12f);
        (snow.towards, snow.spread, snow.speed) = (Vector3.Normalize(new Vector3(0.22f, -1, 0)), (0, 12), (0.8f, 1.2f));
        snow.startColors = new Gradient(Color.White.WithAlpha(0.8f), Color.White);
        snow.colorOverLife = new Gradient((0, Color.White.WithAlpha(0)), (0.08f, Color.White), (0.9f, Color.White), (1, Color.White.WithAlpha(0)));
    });

    /// <summary>
    /// They start near the ground and rise between 3.6 and 11 units, by the least and the greatest
    /// speed and life.
    /// </summary>
    public static ParticleSystem AddBubbles(Scene scene, float width) =>
        Add(scene, "Bubbles", new Vector3(0, 0.4f, 3), new Vector3(width + 8, 0.5f, 9), bubbles =>
    {
        bubbles.SharedMaterial = EffectPictures.Bubble;
        (bubbles.ratePerSecond, bubbles.lifetime, bubbles.size) = (width * 0.3f, (6, 10), (0.07f, 0.26f));
        (bubbles.towards, bubbles.spread, bubbles.speed) = (Vector3.UnitY, (0, 14), (0.6f, 1.1f));
        bubbles.startColors = new Gradient(Color.White.WithAlpha(0.7f), Color.White);
        bubbles.colorOverLife = ComeAndGo;
    });

    /// <summary>Stars that twinkle in turn, far behind all hills.</summary>
    public static void AddStars(Scene scene, float width, float lowest = 4)
    {
        // The area is set by its middle and its height: with lowest 4 these are 9.5 and 11. So
        // lowest must stay below this.
        const float highest = 15;
        Add(scene, "Stars", new Vector3(0, (lowest + highest) / 2, 58), new Vector3(width + 70, highest - lowest, 1), stars =>
        {
            (stars.SharedMaterial, stars.addsLight) = (EffectPictures.Twinkle, true);
            stars.maximum = 400;
            stars.ratePerSecond = width * 0.5f + 20;
            stars.lifetime = (4, 9);
            stars.size = (0.18f, 0.62f);
            // Stars stand still; they seem to twinkle because each one fades in and out at its own
            // time.
            stars.speed = 0;
            stars.startColors = new Gradient(Color.White, Color.FromHex("FFE7B0"));
            stars.colorOverLife = ComeAndGo;
        });
    }

    /// <summary>Broad rays from above, as under water or through a high window.</summary>
    /// <param name="length">From the ground up to where they come from: out of the picture.</param>
    public static void AddRays(Scene scene, float width, Color color, float length = 9)
    {
        var dice = new RandomSource(4);
        // Two rays at the least, and one more for every full 4 units: a width of 18 gives 6.
        int count = (int)(width / 4) + 2;
        for (int i = 0; i < count; i++)
        {
            // Each ray gets its own slot and a chance place inside it, so they neither bunch up
            // nor stand evenly. With a width of 18 the slots are 26 / 6, about 4.3 wide.
            float x = float.Lerp(-width / 2 - 4, width / 2 + 4, (i + dice.Value) / count);
            scene.Create("Ray", new Vector3(x, length + 0.5f, dice.Range(5f, 12f))).Add<LineRenderer>(light =>
            {
                (light.SharedMaterial, light.useWorldSpace, light.addsLight) = (EffectPictures.Beam, false, true);
                (light.startWidth, light.endWidth) = (dice.Range(0.7f, 1.6f), dice.Range(2.4f, 4f));
                (light.startColor, light.endColor) = (color, color.WithAlpha(0));
                // Points count from the ray's own object, as useWorldSpace is off. The last one is
                // length below the start, so the ray ends 0.5 above the ground for any length, and
                // the slant stays the same.
                light.SetPoints([.. Enumerable.Range(0, 7).Select(bit => new Vector3(bit * 0.32f, bit * -1.5f, 0) * (length / 9))]);
            });
        }
    }

    private static ParticleSystem Add(Scene scene, string name, Vector3 at, Vector3 area, Action<ParticleSystem> author)
    {
        return scene.Create(name, at).Add<ParticleSystem>(system =>
        {
            (system.loops, system.area, system.playedBefore) = (true, area, 9);
            // Runs last, so that a caller can override the three settings above.
            author(system);
        });
    }
}
