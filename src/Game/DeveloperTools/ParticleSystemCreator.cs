/*
 * Spawns a particle system from a prefab and the settings below, to try them out in a running
 * scene. OnUpdate waits for the key and starts CreateAndPlayParticleSystem, which shows a ball,
 * waits, and replaces it with the system. Author copies the settings onto the system through the
 * spawn's prepare argument, before Play is called. Settings that are switched off or empty leave
 * the prefab's own values in place.
 */
using System.Numerics;

namespace Bravonauts.DeveloperTools;

/// <summary>Tries out particles: the space key shows a ball, which bursts into a system with these settings.</summary>
public sealed class ParticleSystemCreator : Component
{
    private const float SecondsAfterEnd = 1;

    [Required] public MeshRenderer? spherePrefab;
    [Required] public Transform? spawnPosition;

    /// <summary>Seconds until the ball bursts.</summary>
    public float delay;
    [Required] public ParticleSystem? prefab;
    public float particleSize = 1;
    public int particleAmount = 100;
    public float duration = 2;
    public List<Color> colorList = [new(1, 0, 0), new(0, 1, 0), new(0, 0, 1)];
    public bool randomizeColor = true;
    public Material? particleMaterial;

    /// <summary>Rows of pictures on the texture.</summary>
    public int textures;
    public float startVelocity;
    public float lifetime = 1;
    public bool useGravity;
    public bool looping;
    public bool burstMode = true;
    public int burstCount = 50;
    public AudioClip? particleSound;

    public async Task<ParticleSystem> CreateAndPlayParticleSystem()
    {
        // Taken once, before the wait, so that the system appears where the ball was even if the
        // spawn point has moved.
        Vector3 place = spawnPosition!.Position;
        MeshRenderer ball = spherePrefab!.Spawn(place, Quaternion.Identity);
        ball.Material.Color = Rng.Pick(colorList);
        await GameTime.Wait(delay);
        ball.SceneObject.Destroy();
        ParticleSystem created = prefab!.Spawn(place, prefab!.Transform.Rotation, prepare: Author);
        created.Play();
        if (particleSound != null)
        {
            created.SceneObject.Add<AudioSource>(source => source.clip = particleSound).Play();
        }

        // Looping systems go too: with a duration of 2 this one is destroyed after 3 seconds.
        created.SceneObject.DestroyAfter(duration + SecondsAfterEnd);
        return created;
    }

    protected override void OnUpdate()
    {
        if (Stage.Get<Keyboard>().WentDown(Key.Space))
        {
            // Nobody awaits the task, so pressing the key again during the delay starts a second
            // ball beside the first.
            _ = CreateAndPlayParticleSystem();
        }
    }

    private void Author(ParticleSystem system)
    {
        (system.maximum, system.duration, system.loops) = (particleAmount, duration, looping);
        // Size, lifetime and speed are ranges that end at the setting: a lifetime of 1 gives 0.7
        // to 1.
        system.size = (particleSize * 0.5f, particleSize);
        system.lifetime = (lifetime * 0.7f, lifetime);
        system.speed = (startVelocity * 0.25f, startVelocity);
        system.gravity = useGravity ? 1 : 0;
        system.sheetRows = Math.Max(1, textures);
        if (randomizeColor && colorList.Count > 0)
        {
            // Three colours give bands from 0 to 0.332, from 0.333 to 0.666 and from 0.667 to
            // 0.999; the gap of 0.001 is what makes the edges hard.
            system.startColors = InBands(colorList);
        }

        if (particleMaterial != null)
        {
            system.SharedMaterial = particleMaterial;
        }

        // The steady rate goes to 0, so that particles come from the burst alone.
        if (burstMode)
        {
            (system.ratePerSecond, system.bursts) = (0, [new ParticleBurst(burstCount)]);
        }
    }

    /// <summary>Equal bands with hard edges, so that no mixed colour comes out.</summary>
    private static Gradient InBands(List<Color> colors) => new([.. colors.SelectMany((color, i) =>
        new[] { ((float)i / colors.Count, color), ((i + 1f) / colors.Count - 0.001f, color) })]);
}
