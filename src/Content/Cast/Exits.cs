using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Content.Effects;
using Bravonauts.Sounds;
using BulkaValorix.VFX;

namespace Bravonauts.Content.Cast;

/// <summary>How friends and things leave a scene out of which a child may send them: swept up, or flung away.</summary>
public static class Exits
{
    /// <summary>Also where the picture has climbed with a tower.</summary>
    private const float AboveAllPictures = 14;

    /// <summary>A whirl of air at the feet that goes up.</summary>
    private static readonly MultiParticles Suction = MakeSuction();

    /// <param name="voice">Of those who have one: they enjoy it.</param>
    public static void Equip(SceneObject actor, SoundMapCollectionSo? voice = null)
    {
        actor.Add<HooverBehaviour>(it => (it.height, it.hooverParticles) = (AboveAllPictures, Suction));
        actor.Add<FlickDestroyBehaviour>(it => it.soundMaps = voice?.GetMap(SoundIds.Whee) is { } whee ? [whee] : []);
    }

    private static MultiParticles MakeSuction()
    {
        SceneObject whirl = new("Suction");
        ParticleSystem air = new SceneObject("Air", whirl.Transform).Add<ParticleSystem>(puffs =>
        {
            (puffs.duration, puffs.towards, puffs.spread) = (0.9f, Vector3.UnitY, (0, 8));
            (puffs.ratePerSecond, puffs.lifetime, puffs.speed) = (26, (0.5f, 0.9f), (2.5f, 5));
            (puffs.radius, puffs.size) = ((0.1f, 0.5f), (0.16f, 0.34f));
            puffs.SharedMaterial = EffectPictures.Soft;
            puffs.startColors = new Gradient(Color.White.WithAlpha(0.75f), Color.FromHex("DCE8FF").WithAlpha(0.5f));
            puffs.playsOnEnable = false;
        });
        return whirl.Add<MultiParticles>(all => all.particles.Add(air));
    }
}
