using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A string of lamps with a pattern of its own.</summary>
public abstract class LightShowPattern : Component, IFlashable
{
    /// <summary>Seconds from one change to the next.</summary>
    public float flashInterval = 0.3f;
    public bool lightsIsActiveOnStart;
    public Color offColor;
    public Color onColor;
    [Required] public LightShowPool? lightShowPool;

    protected IReadOnlyList<LightPool> Lamps { get; private set; } = [];

    public abstract Observable<Unit> Flash();

    public void SetAllLights(bool state)
    {
        foreach (LightPool lamp in Lamps)
        {
            Light(lamp, state);
        }
    }

    protected override void OnWake()
    {
        Lamps = lightShowPool!.LightPools;
        SetAllLights(lightsIsActiveOnStart);
    }

    protected void Light(LightPool lamp, bool state)
    {
        lamp.Glow.SetActive(state);
        lamp.BulbSpriteRenderer.color = state ? onColor : offColor;
    }
}

/// <summary>All lamps change at once, each from what it is.</summary>
public sealed class LightShowFlashAll : LightShowPattern
{
    /// <summary>Below 0: one beat for each lamp.</summary>
    public float flashDuration = -1;

    public override Observable<Unit> Flash() => FlashPatterns.Blink(flashInterval, flashDuration, Turn, () => SetAllLights(false));

    protected override void OnWake()
    {
        base.OnWake();
        flashDuration = flashDuration < 0 ? flashInterval * Lamps.Count : flashDuration;
    }

    private void Turn()
    {
        foreach (LightPool lamp in Lamps)
        {
            Light(lamp, !lamp.Glow.ActiveSelf);
        }
    }
}

/// <summary>Every other lamp is lit, and then the others.</summary>
public sealed class LightShowFlashEveryOther : LightShowPattern
{
    /// <inheritdoc cref="LightShowFlashAll.flashDuration"/>
    public float flashDuration = -1;

    public override Observable<Unit> Flash()
    {
        int dark = 0;
        return FlashPatterns.Blink(flashInterval, flashDuration, Swap, () => SetAllLights(false));

        void Swap()
        {
            for (int i = 0; i < Lamps.Count; i++)
            {
                Light(Lamps[i], i % 2 != dark);
            }

            dark = 1 - dark;
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        flashDuration = flashDuration < 0 ? flashInterval * Lamps.Count : flashDuration;
    }
}

/// <summary>One lit lamp runs along the string.</summary>
public sealed class LightShowLeftToRight : LightShowPattern
{
    public override Observable<Unit> Flash() => FlashPatterns.Chase(Lamps, flashInterval, Light);
}

/// <summary>And back.</summary>
public sealed class LightShowRightToLeft : LightShowPattern
{
    public override Observable<Unit> Flash() => FlashPatterns.Chase([.. Lamps.Reverse()], flashInterval, Light);
}

/// <summary>Leaves it to chance which of several sets flashes.</summary>
public sealed class LightShowFlashRandom : Component, IFlashable
{
    /// <summary>Each carries an <see cref="IFlashable"/>.</summary>
    public List<SceneObject> lightShowObjs = [];

    private IEnumerable<IFlashable> LightShows => lightShowObjs.Select(static carrier => carrier.Get<IFlashable>()!);

    public Observable<Unit> Flash() => lightShowObjs.Count == 0 ? Observable.Return(Unit.Default) : Rng.Pick([.. LightShows]).Flash();

    public void SetAllLights(bool state)
    {
        foreach (IFlashable lights in LightShows)
        {
            lights.SetAllLights(state);
        }
    }
}
