using R3;

namespace Bravonauts.SceneServices;

/// <summary>Tells of the colliders themselves. There is no stream of what was not chosen, and "self" makes no difference.</summary>
public abstract class BasicColliderTrigger : ColliderTrigger
{
    public Observable<Collider>? OnEnter { get; private set; }

    public Observable<Collider>? OnStay { get; private set; }

    public Observable<Collider>? OnExit { get; private set; }

    public Observable<Collider>? OnEnterSelf { get; private set; }

    public Observable<Collider>? OnStaySelf { get; private set; }

    public Observable<Collider>? OnExitSelf { get; private set; }

    protected override void OnWake()
    {
        OnEnter = DoOnEnter ? Entering.Share() : null;
        OnStay = DoOnStay ? Staying.Share() : null;
        OnExit = DoOnExit ? Leaving.Share() : null;
        OnEnterSelf = DoOnEnterSelf ? Entering.Share() : null;
        OnStaySelf = DoOnStaySelf ? Staying.Share() : null;
        OnExitSelf = DoOnExitSelf ? Leaving.Share() : null;
    }
}
