using System.Numerics;

namespace Engine;

/// <summary>A value that a finger sets by its place along the slider.</summary>
public sealed class Slider : Control, IPointerDownHandler, IDragHandler
{
    /// <summary>Grows from the start to the value. It fills its parent, which fills the slider.</summary>
    public UIRect? fill;

    /// <summary>Stands at the value, within its parent.</summary>
    public UIRect? handle;
    public bool isUpright;
    public bool takesWholeNumbers;
    public float lowest;
    public float highest = 1;
    public DesignerEvent<float> onChanged = new();

    [Authored]
    private float value;

    /// <summary>Code that writes another value is heard like a finger.</summary>
    public float Value
    {
        get => value;
        set
        {
            float allowed = Math.Clamp(takesWholeNumbers ? MathF.Round(value) : value, lowest, Math.Max(lowest, highest));
            if (allowed != this.value)
            {
                this.value = allowed;
                Show();
                onChanged.Raise(allowed);
            }
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Share
    {
        get => Scalars.InverseLerp(lowest, highest, value);
        set => Value = lowest + (highest - lowest) * value;
    }

    void IPointerDownHandler.OnPointerDown(PointerData data) => Follow(data);

    void IDragHandler.OnDrag(PointerData data) => Follow(data);

    protected internal override void OnEnable() => Show();

    private void Follow(PointerData data)
    {
        UIRect? track = handle.OrNull()?.Parent ?? Get<UIRect>();
        if (IsInteractable && track != null && track.TryGetLocalPoint(data.Position, data.PressCamera, out Vector2 local))
        {
            Vector2 share = (local - track.LocalRect.Min) / track.Size;
            Share = Math.Clamp(isUpright ? share.Y : share.X, 0, 1);
        }
    }

    private void Show()
    {
        if (fill.Exists())
        {
            fill.AnchorMin = Vector2.Zero;
            fill.AnchorMax = isUpright ? new Vector2(1, Share) : new Vector2(Share, 1);
        }

        if (handle.Exists())
        {
            handle.AnchorMin = isUpright ? new Vector2(0.5f, Share) : new Vector2(Share, 0.5f);
            handle.AnchorMax = handle.AnchorMin;
        }
    }
}
