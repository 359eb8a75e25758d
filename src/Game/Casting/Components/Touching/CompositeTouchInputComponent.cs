/*
 * Merges the touch streams of several members into one set of subjects. AddComponent wires a
 * member in until its end signal comes, RemoveComponent gives such a signal, and a pause silences
 * the repeated events without pausing the members. KeepFor goes to all members, a forced drag to
 * the first alone.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Several touch components as one, for things that were joined and move together.</summary>
public sealed class CompositeTouchInputComponent : ITouchInputComponent
{
    private readonly Subject<ITouchInputComponent> removedComponent = new();
    private readonly List<ITouchInputComponent> members = [];
    private readonly Subject<PointerData> onDragBegin = new();
    private readonly Subject<PointerData> onDragUpdate = new();
    private readonly Subject<PointerData> onDragEnd = new();
    private readonly Subject<PointerData> onPointerDown = new();
    private readonly Subject<PointerData> onPointerClick = new();
    private bool paused;

    public bool ForwardClicks { get; set; }

    public Observable<PointerData> OnDragBegin => onDragBegin;

    public Observable<PointerData> OnDragUpdate => onDragUpdate;

    public Observable<PointerData> OnDragEnd => onDragEnd;

    public Observable<PointerData> OnPointerDown => onPointerDown;

    public Observable<PointerData> OnPointerClick => onPointerClick;

    /// <summary>Repeats what the member hears until <paramref name="until"/> emits or the member is removed.</summary>
    public void AddComponent(ITouchInputComponent component, Observable<Unit> until)
    {
        Observable<Unit> end = until.Merge(removedComponent.Where(removed => removed == component).AsUnitObservable());
        members.Add(component);
        // The member is in the list by now, so an until that emits at once still finds it to
        // remove. The end is subscribed to here and again in each Repeat, so until has to emit for
        // each of these subscriptions.
        end.Take(1).Subscribe(_ => members.Remove(component));
        Repeat(component.OnDragBegin, onDragBegin, end);
        Repeat(component.OnDragUpdate, onDragUpdate, end);
        Repeat(component.OnDragEnd, onDragEnd, end);
        Repeat(component.OnPointerClick, onPointerClick, end);
        Repeat(component.OnPointerDown, onPointerDown, end);
    }

    /// <summary>
    /// Only a signal: the subscriptions made in AddComponent do the removing. For a component that
    /// was not added, nothing happens.
    /// </summary>
    public void RemoveComponent(ITouchInputComponent component) => removedComponent.OnNext(component);

    public void Pause(bool pause) => paused = pause;

    public void KeepFor(PointerData? finger) => members.ForEach(member => member.KeepFor(finger));

    /// <summary>By the first member, with which all the others move.</summary>
    public void ForceBeginDrag(PointerData pointer)
    {
        if (!paused && members.Count > 0)
        {
            members[0].ForceBeginDrag(pointer);
        }
    }

    /// <summary>
    /// The pause is asked at each event. What comes meanwhile is dropped, not kept for later.
    /// </summary>
    private void Repeat(Observable<PointerData> from, Subject<PointerData> to, Observable<Unit> end) =>
        from.Until(end).Where(_ => !paused).Subscribe(to.OnNext);
}
