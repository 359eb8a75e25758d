/*
 * Sends bursts of rings 6 units along local Z while they grow and fade. OnWake fills a pool with
 * hidden copies of the template; Emit takes the next one at each interval and gives it a Travel
 * routine of its own, which shows it, moves it and hides it.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Rings that leave the dish one after the other and grow on their way.</summary>
internal sealed class RadioWaves : Component
{
    private const int PoolSize = 20;
    private const float Reach = 6;
    private const float FirstSize = 0.5f;
    private const float LastSize = 6;

    /// <summary>A template.</summary>
    [Required] public SpriteRenderer? waveParticlePrefab;

    /// <summary>Seconds between two waves.</summary>
    public float interval = 0.1f;

    /// <summary>Units a second.</summary>
    public float speed = 10;

    private readonly SpriteRenderer[] waveParticlesPool = new SpriteRenderer[PoolSize];
    private int pointer;

    public void EmitWaves(int count) => StartRoutine(Emit(count));

    protected override void OnWake()
    {
        for (int i = 0; i < PoolSize; i++)
        {
            waveParticlesPool[i] = waveParticlePrefab!.Spawn(Transform);
            waveParticlesPool[i].SceneObject.SetActive(false);
        }
    }

    /// <summary>
    /// A ring whose routine is cut short doesn't reach its own hiding at the end of Travel.
    /// </summary>
    protected override void OnDisable() => Array.ForEach(waveParticlesPool, static wave => wave.SceneObject.SetActive(false));

    private IEnumerator Emit(int count)
    {
        for (int i = 0; i < count; i++)
        {
            // Goes round the pool without asking whether the ring is free. With the defaults a
            // ring travels 6 / 10 = 0.6 seconds and its turn comes again after 20 * 0.1 = 2
            // seconds at the earliest within a burst.
            pointer = (pointer + 1) % PoolSize;
            StartRoutine(Travel(waveParticlesPool[pointer]));
            yield return Wait.Seconds(interval);
        }
    }

    private IEnumerator Travel(SpriteRenderer wave)
    {
        wave.SceneObject.SetActive(true);
        float duration = Reach / speed;
        for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
        {
            float share = elapsed / duration;
            wave.Transform.LocalPosition = new Vector3(0, 0, Reach * share);
            wave.Transform.LocalScale = new Vector3(float.Lerp(FirstSize, LastSize, share));
            wave.color = wave.color.WithAlpha(1 - share * share);
            yield return null;
        }

        wave.SceneObject.SetActive(false);
    }
}
