using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.Weather;

namespace Bravonauts.Content.Kits;

/// <summary>Wind over a play-set: leaves fly by, and one hears how strong it is. Windmills turn with it.</summary>
public static class Breeze
{
    private static readonly float[] Strengths = [0.3f, 0.7f, 1, 1.5f, 2];

    /// <param name="left">The middle of the play-set's left edge: there the leaves come from.</param>
    public static Wind AddTo(Scene scene, Vector3 left, Color leaf, Color otherLeaf)
    {
        SceneObject wind = scene.Create("Wind", left);
        ParticleSystem flying = wind.AddParticles("Leaves", new Vector3(0, 2.8f, 0), it =>
        {
            (it.SharedMaterial, it.towards, it.area) = (EffectPictures.Leaf, Vector3.UnitX, new Vector3(0.5f, 5, 4));
            it.ratePerSecond = 1.6f;
            it.lifetime = 8;
            it.speed = (1.8f, 3);
            it.spread = (0, 14);
            it.size = (0.16f, 0.28f);
            it.rotation = (0, 360);
            it.spin = (-140, 140);
            it.startColors = new Gradient(leaf, otherLeaf);
        });
        return wind.Add<Wind>(it =>
        {
            (it.leafParticles, it.windValues) = (flying, [.. Strengths]);
            (it.lowWind, it.mediumWind, it.strongWind) = (Sound("wind_low_loop"), Sound("wind_medium_loop"), Sound("wind_strong_loop"));
        });

        AudioSource Sound(string clip) =>
            new SceneObject(clip, wind.Transform)
                .Add<AudioSource>(source => (source.clip, source.loop) = (GameSounds.ClipOf("Weather", clip), true));
    }
}
