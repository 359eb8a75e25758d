using Bravonauts.Sounds;

namespace Bravonauts.Shooting;

/// <summary>On every template of a projectile. Projectiles are used again and again.</summary>
public abstract class ShootingRangeProjectileBase : Component
{
    /// <summary>Those with the same name take each other's place.</summary>
    public string projectileID = "";
    public SoundData? onHitSoundData;

    [Inject]
    private readonly IAudioService audioService = null!;

    public string ProjectileID => projectileID;

    public void PlayOnHitSound()
    {
        if (onHitSoundData != null)
        {
            audioService.PlaySoundData(onHitSoundData);
        }
    }
}

public sealed class ShootingRangeProjectile : ShootingRangeProjectileBase;
