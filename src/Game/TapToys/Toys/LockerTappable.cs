using System.Numerics;
using Bravonauts.Sounds;

namespace Bravonauts.TapToys;

/// <summary>A chest of drawers with a surprise in each.</summary>
public sealed class LockerTappable : Component
{
    private const float SecondsOpen = 2;
    private const float SecondsOfEffect = 5;

    public List<LockerParticleMapping> LockerParticleMappings = [];

    /// <summary>Seconds to slide out, and again to slide in.</summary>
    public float openDuration = 1;
    public float openAmount = 0.7f;

    /// <summary>Where in the drawer the surprise appears.</summary>
    public Vector3 vfxOffset = new(0, 0.5f, 0);
    public string openDrawerSoundGroup = "";
    public string closeDrawerSoundGroup = "";
    public string genericParticleSoundGroup = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>Nothing happens if the drawers that chance has chosen are all out.</summary>
    public void OpenRandomDrawer()
    {
        if (LockerParticleMappings.Count == 0)
        {
            return;
        }

        LockerParticleMapping mapping = Rng.Pick(LockerParticleMappings);
        if (mapping.drawers.Count > 0 && mapping.particles.Count > 0)
        {
            Transform drawer = Rng.Pick(mapping.drawers);
            Open(drawer, Rng.Pick(mapping.particles), mapping);
        }
    }

    private void Open(Transform drawer, ParticleSystem surprise, LockerParticleMapping mapping)
    {
        mapping.drawers.Remove(drawer);
        audioService.PlaySoundGroup(openDrawerSoundGroup, Vector3.Zero);
        Vector3 shut = drawer.LocalPosition;
        Vector3 open = shut + Vector3.Transform(new Vector3(0, 0, openAmount), drawer.LocalRotation);
        new TweenSequence()
            .Append(drawer.MoveLocalTo(open, openDuration))
            .Call(() => Show(surprise, drawer))
            .Wait(SecondsOpen)
            .Append(drawer.MoveLocalTo(shut, openDuration))
            .Call(() => mapping.drawers.Add(drawer))
            .OnComplete(() => audioService.PlaySoundGroup(closeDrawerSoundGroup, Vector3.Zero));
    }

    private void Show(ParticleSystem surprise, Transform drawer)
    {
        ParticleSystem shown = surprise.Spawn(drawer, copy => copy.Transform.LocalPosition = vfxOffset);
        shown.Play();
        shown.SceneObject.DestroyAfter(SecondsOfEffect);
        audioService.PlaySoundGroup(genericParticleSoundGroup, Vector3.Zero);
    }
}

/// <summary>Drawers that are in, and the surprises that may be in them.</summary>
[Authored]
public sealed class LockerParticleMapping
{
    public List<Transform> drawers = [];
    public List<ParticleSystem> particles = [];
}
