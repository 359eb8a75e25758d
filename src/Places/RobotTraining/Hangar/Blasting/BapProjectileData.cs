using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A projectile, and what it does to bricks.</summary>
public sealed class BapProjectileData : Component
{
    /// <summary>So far it reaches.</summary>
    public float maxRadius = 2;

    /// <summary>So far it acts at full strength.</summary>
    public float innerRadius = 0.8f;
    public float radialForceMultiplier = 400;
    public float torqueMultipler = 0.3f;

    /// <summary>Added to the push outwards.</summary>
    public Vector3 forwardForce;
    public ParticleSystem? primaryVfxPrefab;
    public SoundData? hitSoundData;
    public SoundData? fireSoundData;

    [Inject]
    private readonly IAudioService audioService = null!;

    public float MaxRadius => maxRadius;

    public float InnerRadius => innerRadius;

    public float RadialForceMultiplier => radialForceMultiplier;

    public float TorqueMultiplier => torqueMultipler;

    public Vector3 ForwardForce => forwardForce;

    public void FireSound() => Play(fireSoundData);

    public void HitSound() => Play(hitSoundData);

    public void CreateVFX(Vector3 position, Transform? parent) => primaryVfxPrefab?.Burst(position, Quaternion.Identity, parent);

    private void Play(SoundData? sound)
    {
        if (sound != null)
        {
            audioService.PlaySoundData(sound);
        }
    }
}

/// <summary>On each body: what a robot with that body shoots.</summary>
public sealed class VTDTBotBodyProjectileData : Component
{
    [Required] public BapProjectileData? projectileData;

    public BapProjectileData ProjectileData => projectileData!;
}

/// <summary>Loads the robot for each visit to the bricks.</summary>
public sealed class VTDTBotProjectileFeeder : Component
{
    [Required] public BotBuilder? builder;
    [Required] public BAPDestroyer? destroyer;
    [Required] public VTDTBotController? controller;

    protected override void OnStart() => controller!.InBuildAndPlay.Where(static isThere => isThere).Subscribe(_ =>
    {
        if (builder!.GetCurrentPart(BotBuilder.Body)?.GetInChildren<VTDTBotBodyProjectileData>() is { } load)
        {
            destroyer!.SetProjectilePrefab(load.ProjectileData);
        }
    }).AddTo(this);
}
