/*
 * Hides bloomObject at the start and shows it at the first ApplyWater, together with whatever
 * particles, sound and scene event are set. ApplyWater only reports to a subject; the subscription
 * made in OnStart does the rest.
 */
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Blooms when it is first watered.</summary>
public sealed class WaterableSpriteBloom : Component, IWaterableActorComponent
{
    [Required] public SceneObject? bloomObject;
    public SoundData? onBloomSoundData;
    public ParticleSystem? onBloomParticles;
    public SceneEvent? onBloomSceneEvent;

    /// <summary>
    /// Keeps nothing for later: water that comes before OnStart has subscribed is lost.
    /// </summary>
    private readonly Subject<Unit> waterings = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    public Vector3 Position => Transform.Position;

    public void ApplyWater() => waterings.OnNext(Unit.Default);

    protected override void OnStart()
    {
        bloomObject!.SetActive(false);
        // Take(1) ends the subscription after one watering, so later ones don't repeat the
        // effects.
        waterings.Take(1).Subscribe(_ => Bloom()).AddTo(this);
    }

    private void Bloom()
    {
        bloomObject!.SetActive(true);
        onBloomParticles?.Burst(Position, Quaternion.Identity);
        // Sound, particles and event are each optional; only bloomObject must be set.
        if (onBloomSoundData != null)
        {
            audioService.PlaySoundData(onBloomSoundData);
        }

        if (onBloomSceneEvent != null)
        {
            sceneEvents.OneShot(onBloomSceneEvent);
        }

        Transform.PunchRotation(new Vector3(3, 0, 3), 1, vibrato: 7).Ease(Ease.OutQuad);
    }
}
