using System.Numerics;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Answers every second tap, beginning with the first, with particles and a sound.</summary>
public sealed class BapBrickOnClickEffects : Component
{
    public ParticleSystem? particles;

    /// <summary>The brick's own place if it is not set.</summary>
    public Transform? particleSpawnPoint;
    public Quaternion particleRotation = Quaternion.Identity;

    /// <summary>Its sound group.</summary>
    public string sound = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    private bool isOn;

    protected override void OnStart() => SceneObject.Taps().Subscribe(_ => Answer()).AddTo(this);

    private void Answer()
    {
        isOn = !isOn;
        if (!isOn)
        {
            return;
        }

        particles?.Burst((particleSpawnPoint ?? Transform).Position, particleRotation);
        if (sound.Length > 0)
        {
            audioService.PlaySoundGroup(sound, Transform.Position);
        }
    }
}
