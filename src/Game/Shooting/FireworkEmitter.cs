/*
 * Launches rockets on request and bursts them where their flight ends. LaunchFireWork only pushes
 * a start and an end into a subject; the chain built in OnStart gives each pair a random wait,
 * flies a rocket and hands it to Burst. The subject keeps nothing, so launches asked for before
 * OnStart are lost.
 */
using System.Numerics;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Shooting;

/// <summary>Sends rockets from one place to another, where they burst.</summary>
public sealed class FireworkEmitter : Component
{
    private const float LongestWait = 0.5f;

    [Required] public SceneObject? fireworkRocketPrefab;
    [Required] public ParticleSystem? fireworkExplosionSFX;

    /// <summary>Units per second.</summary>
    public float fireworkMinSpeed = 8;
    public float fireworkMaxSpeed = 12;
    public SoundData? fireworkLaunchSoundData;
    public SoundData? fireworkExplosionSoundData;

    private readonly Subject<(Vector3 Start, Vector3 End)> fireworkLaunch = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    public void LaunchFireWork(Vector3 startPosition, Vector3 endPosition) => fireworkLaunch.OnNext((startPosition, endPosition));

    /// <summary>
    /// SelectMany lets flights overlap: each launch has its own wait, so several asked for together
    /// spread out.
    /// </summary>
    protected override void OnStart() => fireworkLaunch
        .SelectMany(way => After.Seconds(Rng.Range(0, LongestWait)).SelectMany(_ => Fly(way.Start, way.End)))
        .Subscribe(Burst)
        .AddTo(this);

    private Observable<Transform> Fly(Vector3 start, Vector3 end)
    {
        Transform rocket = fireworkRocketPrefab!.Spawn(start, Quaternion.Identity).Transform;
        Play(fireworkLaunchSoundData);
        // SpeedBased turns the random number into a speed: 24 units at 8 take 3 seconds.
        return rocket.MoveTo(end, Rng.Range(fireworkMinSpeed, fireworkMaxSpeed)).SpeedBased().ToObservable(emitOnKill: true).Select(_ => rocket);
    }

    private void Burst(Transform rocket)
    {
        Play(fireworkExplosionSoundData);
        fireworkExplosionSFX!.Burst(rocket.Position, Quaternion.Identity);
        // Comes last, because the burst still reads the rocket's position.
        rocket.SceneObject.Destroy();
    }

    private void Play(SoundData? sound)
    {
        if (sound != null)
        {
            audioService.PlaySoundData(sound);
        }
    }
}
