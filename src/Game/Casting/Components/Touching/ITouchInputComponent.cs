using R3;

namespace Bravonauts.Casting;

/// <summary>What the child's fingers do to an actor or a prop.</summary>
public interface ITouchInputComponent : IActorComponent, IPropComponent
{
    Observable<PointerData> OnDragBegin { get; }

    Observable<PointerData> OnDragUpdate { get; }

    Observable<PointerData> OnDragEnd { get; }

    Observable<PointerData> OnPointerDown { get; }

    /// <summary>A press that hardly moved, or a pull that moves nothing: small children swipe over a door, or tug at it.</summary>
    Observable<PointerData> OnPointerClick { get; }

    /// <summary>Hands clicks on to whatever lies behind.</summary>
    bool ForwardClicks { get; set; }

    /// <summary>Takes over a drag that began elsewhere.</summary>
    void ForceBeginDrag(PointerData pointer);

    void Pause(bool pause);

    /// <summary>
    /// This finger carries it, or turns it; none when it is let go. Whichever others begin to pull meanwhile have to wait until that one has
    /// left the screen. An actor or a prop that no finger has takes a pull as a tap.
    /// </summary>
    void KeepFor(PointerData? finger);
}

public static class ITouchInputComponentExtensions
{
    /// <summary>
    /// Each finger that lets go of what it has carried until then. What carries the trait no longer tells: whoever had it may have
    /// heard of the end first.
    /// </summary>
    public static Observable<PointerData> LetsGoOf(this ITouchInputComponent touch, IActor carried, ITrait draggedTrait) =>
        touch.OnDragEnd.WithLatestFrom(touch.OnDragUpdate.Select(_ => carried.Has(draggedTrait)), static (finger, wasCarried) => (finger, wasCarried))
            .Where(static end => end.wasCarried).Select(static end => end.finger);
}
