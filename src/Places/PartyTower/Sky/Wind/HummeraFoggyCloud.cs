/*
 * Bursts a cloud at the first entry that its trigger reports: it plays the sound, leaves a
 * particle burst in its place and destroys itself.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A cloud that bursts when somebody flies into it.</summary>
public sealed class HummeraFoggyCloud : Component
{
    private const float SecondsOfBurst = 5;

    [Required] public MonoActorColliderTrigger? colliderTrigger;

    /// <summary>A template.</summary>
    [Required] public ParticleSystem? burstParticleSystem;
    public string burstSoundGroup = "sfx_Zbv_phpt_balloonhunt_cloud_burst";

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart() => colliderTrigger!.OnEnterSelf.Subscribe(_ =>
    {
        audioService.PlaySoundGroup(burstSoundGroup, Transform.Position);
        // Spawned as an object of its own, because the cloud is gone at once while the burst still
        // has to play. It is cleared away after 5 seconds.
        ParticleSystem burst = burstParticleSystem!.Spawn(Transform.Position, Quaternion.Identity);
        burst.Play();
        burst.SceneObject.DestroyAfter(SecondsOfBurst);
        SceneObject.Destroy();
    }).AddTo(this);
}
