using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Flies to a point. Answers once whether it got there.</summary>
public sealed class FlyToBehaviourSo : BehaviourSo<FlyToBehaviour, FlyToBehaviourSo>
{
    /// <summary>The actor carries it on the way.</summary>
    public Trait? traitToAdd = Traits.Flying;

    /// <summary>For those who read it. The flight itself goes by the settings of the actor's own flight component.</summary>
    public FlySettingsSo? flySettingsSo;

    protected override void Register(IActor actor, FlyToBehaviour behaviour)
    {
        actor.AddBehaviour<IMoveToBehaviour>(behaviour);
        actor.AddBehaviour<IGoToBehaviour>(behaviour);
        actor.AddBehaviour<ITargetedEphemeralBehaviour<(Vector3, float, float), bool>>(behaviour);
    }
}

public sealed class FlyToBehaviour(IActor actor, FlyToBehaviourSo settings)
    : ActorBehaviour<FlyToBehaviourSo>(actor, settings), IMoveToBehaviour, IGoToBehaviour, ITargetedEphemeralBehaviour<(Vector3, float, float), bool>
{
    private const float OwnSpeed = -1;
    private const float UsualRadius = 0.01f;

    private readonly Runs runs = new();

    public ReadOnlyObservableValue<bool> IsActive => runs.IsAnyOn;

    public Observable<bool> Activate(Vector3 target) => Activate((target, OwnSpeed, UsualRadius));

    /// <summary>The number is the speed.</summary>
    public Observable<bool> Activate((Vector3, float) target) => Activate((target.Item1, target.Item2, UsualRadius));

    /// <summary>The numbers are the speed and how near is near enough. All who wait for the same answer share one flight.</summary>
    public Observable<bool> Activate((Vector3, float, float) target) =>
        runs.Run(() => Need<IFlyComponent>().FlyToWhileFacingDestination(target.Item1, target.Item2, target.Item3), static () => false)
            .Until(Actor.OnDestroyed);

    public override void Stop() => runs.Stop();

    protected internal override void Begin() =>
        runs.IsAnyOn.Where(_ => Actor.Exists()).Subscribe(isFlying => Actor.Set(Settings.traitToAdd, isFlying)).AddTo(Lifetime);
}

/// <summary>Flies after a moving point, and calls back when it has caught up.</summary>
public sealed class TargetedFlyToBehaviourSo : BehaviourSo<TargetedFlyToBehaviour, TargetedFlyToBehaviourSo>
{
    /// <summary>The actor carries it on the way.</summary>
    public Trait? traitToAdd = Traits.Flying;

    protected override void Register(IActor actor, TargetedFlyToBehaviour behaviour) => actor.AddBehaviour<IFlyAfterBehaviour>(behaviour);
}

public sealed class TargetedFlyToBehaviour(IActor actor, TargetedFlyToBehaviourSo settings)
    : SwitchedBehaviour<TargetedFlyToBehaviourSo>(actor, settings), IFlyAfterBehaviour
{
    private readonly SerialDisposable following = new();

    public bool Activate((Observable<Vector3>, Action<bool>) target)
    {
        if (!SwitchOn())
        {
            return false;
        }

        (Observable<Vector3> points, Action<bool> arrived) = target;
        following.Disposable = points.Subscribe(point =>
        {
            Actor.Set(Settings.traitToAdd, true);
            Need<IFlyComponent>().SetDestination(point, hasArrived =>
            {
                Actor.Set(Settings.traitToAdd, false);
                arrived(hasArrived);
            });
        });
        return true;
    }

    protected override void OnActive(CompositeDisposable work) => work.Add(Disposable.Create(() =>
    {
        following.Disposable = null;
        if (Actor.Exists())
        {
            Actor.Set(Settings.traitToAdd, false);
            Need<IFlyComponent>().Cancel();
        }
    }));
}

/// <summary>Flies a stunt along a path that counts from where the actor is. Answers once when it is over.</summary>
public sealed class PathTweenToBehaviourSo : BehaviourSo<PathTweenToBehaviour, PathTweenToBehaviourSo>
{
    [Required] public PathTweenSettingsSo? pathSettings;

    protected override void Register(IActor actor, PathTweenToBehaviour behaviour)
    {
        actor.AddBehaviour<ITargetedEphemeralBehaviour<float, bool>>(behaviour);
        actor.AddBehaviour<IEphemeralBehaviour<bool>>(behaviour);
    }
}

public sealed class PathTweenToBehaviour(IActor actor, PathTweenToBehaviourSo settings)
    : ActorBehaviour<PathTweenToBehaviourSo>(actor, settings), ITargetedEphemeralBehaviour<float, bool>, IEphemeralBehaviour<bool>
{
    private readonly Runs runs = new();

    public ReadOnlyObservableValue<bool> IsActive => runs.IsAnyOn;

    private PathTweenToSettingsVo Path => Settings.pathSettings!.settings;

    public Observable<bool> Activate() => Activate(Path.Speed);

    /// <summary>At so many units a second. A path that another flight breaks off has no answer of its own.</summary>
    public Observable<bool> Activate(float speed) =>
        runs.Run(() => Need<IFlyComponent>().PathTweenToWithSmoothEnd(Path, Path.pathEndDrift, speed).DefaultIfEmpty(false),
            static () => false).Until(Actor.OnDestroyed);

    public override void Stop() => runs.Stop();
}
