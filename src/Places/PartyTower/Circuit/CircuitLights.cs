/*
 * Blinks the lamps of the circuit room in two ways. CircuitLightsFlashAll takes its lamps from a
 * pool when it wakes and flips them all at each step of a flash, while CircuitPuzzlePartyLight
 * turns each request for some seconds into a row of ticks that flip one sprite.
 */
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>All its lamps blink together.</summary>
public sealed class CircuitLightsFlashAll : Component, IFlashable
{
    public float flashInterval = 0.3f;

    /// <summary>Seconds; below 0 it blinks once for each lamp.</summary>
    public float flashDuration = -1;
    public bool lightsIsActiveOnStart;
    [Required] public GameObjLightsPool? gameObjLightsPool;

    public IReadOnlyList<SceneObject> LightPools { get; private set; } = [];

    public Observable<Unit> Flash() => FlashPatterns.Blink(flashInterval, flashDuration, Flip, () => SetAllLights(false), rest: 0);

    public void SetAllLights(bool state)
    {
        foreach (SceneObject lamp in LightPools)
        {
            lamp.SetActive(state);
        }
    }

    protected override void OnWake()
    {
        LightPools = gameObjLightsPool!.Glows;
        if (flashDuration < 0)
        {
            // Reckoned once on waking: 5 lamps at 0.3 seconds give 1.5 seconds.
            flashDuration = flashInterval * LightPools.Count;
        }

        SetAllLights(lightsIsActiveOnStart);
    }

    /// <summary>
    /// Each lamp is reversed from its own state, so they blink as one only if they were alike
    /// before.
    /// </summary>
    private void Flip()
    {
        foreach (SceneObject lamp in LightPools)
        {
            lamp.SetActive(!lamp.ActiveSelf);
        }
    }
}

/// <summary>One lamp that blinks for a while when it is asked to.</summary>
public sealed class CircuitPuzzlePartyLight : Component
{
    public float flashingInterval = 0.3f;
    [Required] public SpriteRenderer? lightSpriteRenderer;
    /// <summary>
    /// The next tick reverses this, so a caller who sets it to false makes the first tick light the
    /// lamp.
    /// </summary>
    public bool lightIsActive;

    private readonly Subject<float> flash = new();

    public void FlashForSeconds(float seconds) => flash.OnNext(seconds);

    /// <summary>
    /// Switch drops a running flash when a new one is asked for. Nothing resets the lamp at the
    /// end: it stays as the last tick left it.
    /// </summary>
    protected override void OnStart() => flash
        .Select(seconds => Every.Seconds(flashingInterval).Until(After.Seconds(seconds)))
        .Switch()
        .Subscribe(_ =>
        {
            lightIsActive = !lightIsActive;
            lightSpriteRenderer!.Enabled = lightIsActive;
        })
        .AddTo(this);
}
