using Bravonauts.Casting;
using R3;

namespace Bravonauts.SceneServices;

/// <summary>
/// Tells which <typeparamref name="T"/> comes into a trigger, stays in it and leaves it, once for each of its colliders.
/// "Self" leaves out those whose collider hangs on a part of them. A stream that was not chosen ends at once.
/// </summary>
public abstract class GenericColliderTrigger<T> : ColliderTrigger where T : class
{
    private readonly Subject<Unit> onStop = new();

    public Observable<T> OnEnter => field ??= DoOnEnter ? Carriers(Entering) : Observable.Empty<T>();

    public Observable<T> OnStay => field ??= DoOnStay ? Carriers(Staying) : Observable.Empty<T>();

    public Observable<T> OnExit => field ??= DoOnExit ? Carriers(Leaving) : Observable.Empty<T>();

    public Observable<T> OnEnterSelf => field ??= DoOnEnterSelf ? Themselves(Entering) : Observable.Empty<T>();

    public Observable<T> OnStaySelf => field ??= DoOnStaySelf ? Themselves(Staying) : Observable.Empty<T>();

    public Observable<T> OnExitSelf => field ??= DoOnExitSelf ? Themselves(Leaving) : Observable.Empty<T>();

    /// <summary>Ends the streams that somebody listens to, for good.</summary>
    public void Stop() => onStop.OnNext(Unit.Default);

    private Observable<T> Carriers(Observable<Collider> others) => Found(others.Select(static other => other.GetInParents<T>()));

    private Observable<T> Themselves(Observable<Collider> others) => Found(others.Select(static other => other.Get<T>()));

    private Observable<T> Found(Observable<T?> candidates) => candidates.OfType<T?, T>().Until(onStop).Share();
}

public sealed class MonoActorColliderTrigger : GenericColliderTrigger<MonoActor>;

public sealed class RigidbodyColliderTrigger : GenericColliderTrigger<Body>;
