using R3;

namespace BulkaValorix.VFX;

public enum RangeTypes
{
    /// <summary>Every other lamp, then the rest.</summary>
    Intercalated,

    /// <summary>Has no pattern of its own: the lamps stay as they are.</summary>
    Single,

    /// <inheritdoc cref="Single"/>
    Chain,
}

/// <summary>Lamps in a row that blink in turn.</summary>
public sealed class BlinkInRange : Component
{
    public List<SceneObject> sprites = [];
    public RangeTypes rangeType;

    /// <summary>Seconds between two changes.</summary>
    public float interval;
    public bool enableOnStart;

    private readonly ObservableValue<bool> active = new();
    private bool odd = true;

    public void ActiveBlink(bool activate)
    {
        active.Value = activate;
        if (!activate)
        {
            sprites.ForEach(static sprite => sprite.SetActive(false));
        }
    }

    protected override void OnStart()
    {
        active.While(() => Every.Seconds(interval)).Subscribe(_ => Blink()).AddTo(this);
        if (enableOnStart)
        {
            ActiveBlink(true);
        }
    }

    private void Blink()
    {
        if (rangeType != RangeTypes.Intercalated)
        {
            return;
        }

        for (int i = 0; i < sprites.Count; i++)
        {
            sprites[i].SetActive(i % 2 == 1 == odd);
        }

        odd = !odd;
    }
}
