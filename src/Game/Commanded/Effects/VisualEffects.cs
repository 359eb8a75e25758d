using System.Collections;
using System.Numerics;
using quillory;

namespace Bravonauts.Commanded;

/// <summary>
/// Shows dust, sparks, fireworks and flashes anywhere, as often as asked. A place has one, for all who are in it: <c>VisualEffects.Instance</c>.
/// Scales are those of the effect's own size.
/// </summary>
public sealed class VisualEffects : Component
{
    private const int MostFireworks = 15;
    private const int MostSnowHits = 15;
    private const int MostDustRings = 10;
    private const float SparksScale = 0.2f;
    private const float FireworksScale = 0.34f;
    private const float SnowScale = 0.34f;
    private const float SecondsOfFlash = 0.2f;

    private static readonly AnimatorName Explode = "Explode";

    [Required] public FocusCamera? cameraController;

    /// <summary>A ring about its own upright axis, which "Explode" lets grow and fade.</summary>
    [Required] public Animator? ringExplosionAnimator;
    [Required] public ParticleSystem? dustExplosionParticleSystem;
    [Required] public ParticleSystem? sparksExplosionParticleSystem;

    /// <summary>Hidden between two flashes.</summary>
    [Required] public Transform? blastLightGO;

    // What a place doesn't need may be left out.
    public ParticleSystem? sparklesParticleSystem;
    public ParticleSystem? fireworks;
    public ParticleSystem? snowHitParticles;

    /// <summary>Spreads over a surface: along its z axis that rises.</summary>
    public ParticleSystem? dustRingExplosionParticleSystem;

    /// <summary>Each of the fireworks has the next ones.</summary>
    public Gradient[] fireworksColors = [];

    private Pool? fireworksParticleSystems;
    private Pool? snowHitParticleSystems;
    private Pool? dustRingParticleSystems;
    private int fireworksCount;
    private int flashes;

    /// <summary>That of the running stage.</summary>
    public static VisualEffects? Instance => OneOfAKind<VisualEffects>.Instance;

    public void DoDustExplosion(Vector3 position, int particleCount, float scale) =>
        Burst(dustExplosionParticleSystem, position, particleCount, scale);

    public void DoSparksExplosion(Vector3 position, int particleCount, float scale) =>
        Burst(sparksExplosionParticleSystem, position, particleCount, scale * SparksScale);

    public void DoSparkles(Vector3 position, int particleCount, float scale) => Burst(sparklesParticleSystem, position, particleCount, scale);

    public void DoDustRingExplosion(Vector3 position, Vector3 normal, int particleCount, float scale) =>
        Burst(dustRingParticleSystems?.Next(), position, particleCount, scale, Rotations.Look(normal));

    public void DoSnowHitParticles(Vector3 position, Quaternion rotation, int particleCount, float scale) =>
        Burst(snowHitParticleSystems?.Next(), position, particleCount, scale * SnowScale, rotation);

    public void DoRingExplosion(Vector3 position, Quaternion rotation, float scale)
    {
        Transform ring = ringExplosionAnimator!.Transform;

        // There is only one, and the last blast may still be seen.
        ring.LeaveImage();
        ring.LocalScale = new Vector3(scale);
        ring.SetPositionAndRotation(position, rotation);
        ringExplosionAnimator.SetTrigger(Explode);
    }

    public void DoFireworks(Vector3 position, int particleCount, float scale)
    {
        if (fireworksParticleSystems?.Next() is not { } next)
        {
            return;
        }

        if (fireworksColors.Length > 0)
        {
            next.startColors = fireworksColors[fireworksCount++ % fireworksColors.Length];
        }

        Burst(next, position, particleCount, scale * FireworksScale);
        Stage.Get<SoundSystem>().Fire("fireworks", next.Transform);
    }

    /// <summary>A newer flash takes the light away from an older one.</summary>
    public void DoBlastLightEffect(Vector3 position, float scale)
    {
        blastLightGO!.Position = position;
        blastLightGO.LookAt(cameraController!.Transform.Position);
        StartRoutine(Flash(scale));
    }

    public void ShakeCamera(float magnitude, float settleDuration) => cameraController!.Shake(magnitude, settleDuration);

    protected override void OnWake()
    {
        OneOfAKind<VisualEffects>.Set(this);
        blastLightGO!.SceneObject.SetActive(false);
    }

    protected override void OnStart()
    {
        fireworksParticleSystems = Pool.Of(fireworks, MostFireworks);
        snowHitParticleSystems = Pool.Of(snowHitParticles, MostSnowHits);
        dustRingParticleSystems = Pool.Of(dustRingExplosionParticleSystem, MostDustRings);
    }

    protected override void OnDestroy() => OneOfAKind<VisualEffects>.Clear(this);

    private static void Burst(ParticleSystem? effect, Vector3 position, int particleCount, float scale, Quaternion? rotation = null)
    {
        if (effect == null)
        {
            return;
        }

        effect.Transform.LocalScale = new Vector3(scale);
        effect.Transform.SetPositionAndRotation(position, rotation ?? effect.Transform.Rotation);
        effect.Emit(particleCount);
    }

    private IEnumerator Flash(float scale)
    {
        int number = ++flashes;
        blastLightGO!.SceneObject.SetActive(true);
        for (float elapsed = 0; elapsed < SecondsOfFlash && number == flashes; elapsed += Time.Delta)
        {
            blastLightGO.LocalScale = new Vector3(scale * (1 - Easing.Quadratic.Out(elapsed / SecondsOfFlash)));
            yield return null;
        }

        if (number == flashes)
        {
            blastLightGO.SceneObject.SetActive(false);
        }
    }

    /// <summary>Equal effects that take turns, so that many can be seen at once.</summary>
    private sealed class Pool
    {
        private readonly ParticleSystem[] systems;
        private int last;

        private Pool(ParticleSystem source, int size)
        {
            systems = new ParticleSystem[size];
            systems[0] = source;
            for (int i = 1; i < size; i++)
            {
                systems[i] = source.Spawn(source.Transform.Parent);
            }
        }

        public static Pool? Of(ParticleSystem? source, int size) => source == null ? null : new Pool(source, size);

        public ParticleSystem Next()
        {
            last = (last + 1) % systems.Length;
            return systems[last];
        }
    }
}
