namespace Engine;

/// <summary>
/// The switch for all pointer events. While a scene has one and it is off, presses reach nobody, and running ones are lost.
/// A scene without one hears every press.
/// </summary>
public sealed class EventSystem : Component
{
    /// <summary>In screen pixels. The finger of a three-year-old slips nearly as far on most taps, whatever the screen's size.</summary>
    public const int UsualDragThreshold = Screen.Height / 30;

    /// <summary>How far a finger moves, in screen pixels, before its press becomes a drag.</summary>
    public int dragThreshold = UsualDragThreshold;

    protected internal override void OnWake() => Stage.Get<Pointers>().Add(this);

    protected internal override void OnDestroy() => Stage.Get<Pointers>().Remove(this);
}
