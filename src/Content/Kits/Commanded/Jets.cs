using System.Numerics;
using Bravonauts.Content.Effects;

namespace Bravonauts.Content.Kits;

/// <summary>What comes out below the boots of somebody who flies, and what it sounds like.</summary>
public static class Jets
{
    public static readonly Color Flame = Color.FromHex("8FF4FF");

    /// <summary>Silent until somebody raises its volume.</summary>
    public static AudioSource AddSound(SceneObject flyer, bool isPlaced = false) => flyer.Add<AudioSource>(it =>
    {
        it.clip = GameSounds.ClipOf("Commanded", "jets_loop");
        it.loop = true;
        it.placed = isPlaced;
        it.Volume = 0;
    });

    /// <param name="embers">What the flame turns into.</param>
    public static ParticleSystem AddTo(SceneObject foot, Color embers) => foot.Add<ParticleSystem>(jet =>
    {
        jet.SharedMaterial = EffectPictures.Soft;
        jet.addsLight = true;
        jet.loops = true;
        jet.emits = false;
        (jet.towards, jet.spread, jet.speed) = (-Vector3.UnitY, (0, 9), (2.2f, 3.4f));
        (jet.ratePerSecond, jet.lifetime, jet.size) = (38, (0.14f, 0.3f), (0.16f, 0.32f));
        jet.startColors = new Gradient(Color.White, Flame);
        jet.sizeOverLife = Curve.Through((0, 1), (1, 0.2f));
        jet.colorOverLife = new Gradient((0, Color.White), (1, embers.WithAlpha(0)));
    });
}
