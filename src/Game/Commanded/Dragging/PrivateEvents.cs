/*
 * Typed events that keep their calls in a DesignerEvent, to which Slot forwards registering,
 * listening, raising and copying. A DesignerEvent carries one argument, so a slot with several
 * packs them into a named tuple in Raise and unpacks them again in the wrappers that its Call and
 * Listen put around the caller's delegate. SnapPeg holds three such slots and raises them from its
 * Handle methods, with itself as the peg.
 */
using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>
/// The event slots of commanded figures and their props, one type for each set of arguments.
/// Content fills them: <c>peg.OnItemAttach.Call(lamp, static (lamp, item, _) => lamp.Shine(item))</c>; code listens.
/// </summary>
public static partial class PrivateEvents
{
    public sealed class ObjectEvent : Slot<ObjectEvent, SceneObject?>;

    public sealed class PointerEventDataEvent : Slot<PointerEventDataEvent, PointerData>;

    public sealed class SnapPegEvent : Slot<SnapPegEvent, SnapPeg>;

    public sealed class DragUpdateEvent : Slot<DragUpdateEvent, (Vector3 Position, Quaternion Rotation, PointerData Pointer)>
    {
        /// <summary>
        /// The wrapper captures only the operation and gets the target back as its own argument.
        /// Were the target captured instead, a copied slot would still call the first object's
        /// target.
        /// </summary>
        public void Call<TTarget>(TTarget target, Action<TTarget, Vector3, Quaternion, PointerData> operation) where TTarget : class =>
            Call(target, (called, it) => operation(called, it.Position, it.Rotation, it.Pointer));

        /// <summary>
        /// The listener is wrapped in a new delegate, so keep the returned IDisposable: it is the
        /// handle that ends the listening.
        /// </summary>
        public IDisposable Listen(Action<Vector3, Quaternion, PointerData> listener) =>
            Listen(it => listener(it.Position, it.Rotation, it.Pointer));

        /// <summary>
        /// The doubled parentheses make one tuple, which selects the inherited one-argument Raise;
        /// without them this overload would call itself without end.
        /// </summary>
        public void Raise(Vector3 position, Quaternion rotation, PointerData pointer) => Raise((position, rotation, pointer));
    }

    public sealed class DragRectTransformUpdateEvent
        : Slot<DragRectTransformUpdateEvent, (Vector2 Position, Quaternion Rotation, PointerData Pointer)>
    {
        public void Call<TTarget>(TTarget target, Action<TTarget, Vector2, Quaternion, PointerData> operation) where TTarget : class =>
            Call(target, (called, it) => operation(called, it.Position, it.Rotation, it.Pointer));

        public IDisposable Listen(Action<Vector2, Quaternion, PointerData> listener) =>
            Listen(it => listener(it.Position, it.Rotation, it.Pointer));

        public void Raise(Vector2 position, Quaternion rotation, PointerData pointer) => Raise((position, rotation, pointer));
    }

    /// <summary>
    /// Item may be null, so whoever is called must allow for that; Peg may not.
    /// </summary>
    public sealed class ObjectAndSnapPegEvent : Slot<ObjectAndSnapPegEvent, (SceneObject? Item, SnapPeg Peg)>
    {
        public void Call<TTarget>(TTarget target, Action<TTarget, SceneObject?, SnapPeg> operation) where TTarget : class =>
            Call(target, (called, it) => operation(called, it.Item, it.Peg));

        public IDisposable Listen(Action<SceneObject?, SnapPeg> listener) => Listen(it => listener(it.Item, it.Peg));

        public void Raise(SceneObject? item, SnapPeg peg) => Raise((item, peg));
    }

    public sealed class Vector3IntEvent : Slot<Vector3IntEvent, (Vector3 Point, int Amount)>
    {
        public void Call<TTarget>(TTarget target, Action<TTarget, Vector3, int> operation) where TTarget : class =>
            Call(target, (called, it) => operation(called, it.Point, it.Amount));

        public IDisposable Listen(Action<Vector3, int> listener) => Listen(it => listener(it.Point, it.Amount));

        /// <summary>
        /// Raise(p, 3) travels as the single value (p, 3), and listeners receive p and 3 separately
        /// again.
        /// </summary>
        public void Raise(Vector3 point, int amount) => Raise((point, amount));
    }

    /// <summary>A <see cref="DesignerEvent{T}"/> with a name of its own. A copied object's slot calls that copy's own things.</summary>
    public abstract class Slot<TSelf, T> : ICopyable<TSelf>, ICallsContent where TSelf : Slot<TSelf, T>, new()
    {
        /// <summary>
        /// Not readonly, because CopyFor replaces it in the new slot.
        /// </summary>
        private DesignerEvent<T> calls = new();

        public bool IsHeard => calls.IsHeard;

        public IEnumerable<object> Targets => calls.Targets;

        public void Call<TTarget>(TTarget target, Action<TTarget, T> operation) where TTarget : class => calls.Call(target, operation);

        /// <summary>Answers from code, after content's calls. Disposing ends it.</summary>
        public IDisposable Listen(Action<T> listener) => calls.Listen(listener);

        public void Raise(T argument) => calls.Raise(argument);

        /// <summary>
        /// The new() constraint lets the base build the concrete slot type, so a subclass needs no
        /// copying code of its own. A subclass that adds state would lose it here, since only calls
        /// is carried over, through the map.
        /// </summary>
        TSelf ICopyable<TSelf>.CopyFor(CopyMap map) => new() { calls = ((ICopyable<DesignerEvent<T>>)calls).CopyFor(map) };
    }
}
