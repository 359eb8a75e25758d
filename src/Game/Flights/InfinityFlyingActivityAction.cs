using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Flights;

/// <summary>A sky without end: it tells by how much all must jump when the flyer has left its middle.</summary>
public interface IEndlessSky
{
    Observable<Vector3> OnLimitsPassed { get; }
}

/// <summary>Steers one flyer through a sky without end. When the sky jumps back to its middle, flyer, goal and camera jump with it.</summary>
public sealed class InfinityFlyingActivityAction : FlyingActivityAction
{
    public MonoActor? flyingActor;

    /// <summary>Carries the <see cref="IEndlessSky"/>.</summary>
    public SceneObject? backgroundController;
    public bool useEnterActorSource;

    /// <summary>Carries the <see cref="IActorSource"/> of those who come flying by themselves. They wait where they are.</summary>
    public SceneObject? enterActorSourceObject;

    private readonly SerialDisposable reattaching = new();

    [Inject(Optional = true)]
    private readonly ICameraDriver? cameraDriver;

    private IActor? activeActor;
    private Transform? parentBefore;
    private bool isDetached;

    protected override void OnStart()
    {
        base.OnStart();
        reattaching.AddTo(this);
        Released.Where(actor => actor == activeActor).Subscribe(_ => activeActor = null).AddTo(this);
        backgroundController.OrNull()?.Get<IEndlessSky>()?.OnLimitsPassed.Subscribe(Shift).AddTo(this);
        if (useEnterActorSource)
        {
            enterActorSourceObject!.Get<IActorSource>()!.Actors.Subscribe(actor => Ask(actor, activity => Fly(actor, activity))).AddTo(this);
        }

        Observable.Merge(detectors.Select(static detector => detector.OnPointerDown)).Subscribe(Press).AddTo(this);
        ITouchInputComponent? touch = flyingActor.OrNull()?.Get<ITouchInputComponent>();
        touch?.OnPointerDown.Where(_ => activeActor == (IActor)flyingActor!).Subscribe(finger => Steer(flyingActor!, finger, touch)).AddTo(this);
    }

    private void Press(PointerData finger)
    {
        if (activeActor != null)
        {
            Lead(activeActor, finger);
        }
        else if (flyingActor.Exists())
        {
            Ask(flyingActor!, activity =>
            {
                Fly(flyingActor!, activity);
                Lead(flyingActor!, finger);
            });
        }
    }

    private void Fly(IActor actor, IActivity activity)
    {
        activeActor = actor;
        TakeOff(actor, activity);
    }

    private void Lead(IActor actor, PointerData finger)
    {
        Send(actor, PlaceOf(finger));
        Steer(actor, finger);
    }

    private void Shift(Vector3 offset)
    {
        if (activeActor is not { } actor || GoalOf(actor) is not { } goal)
        {
            return;
        }

        // For one frame it hangs on nothing that could pull it back. A second jump in that time must not forget on what it hung.
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        parentBefore = isDetached ? parentBefore : anchoring.GetActorParent();
        isDetached = true;
        anchoring.PauseTweens();
        anchoring.SetActorParent(null);
        anchoring.SetPosition(anchoring.GetPosition("default") + offset, "default");
        cameraDriver?.TeleportBy(offset);
        Send(actor, goal + offset);
        actor.GetActorComponent<IInfiniteFlyingComponent>()!.TeleportBy(offset);
        reattaching.Disposable = After.Frames().Where(_ => actor.Exists()).Subscribe(_ =>
        {
            isDetached = false;
            anchoring.SetActorParent(parentBefore.OrNull());
            anchoring.ResumeTweens();
        });
    }
}
