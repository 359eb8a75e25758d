using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>How long the villain keeps away, in seconds.</summary>
[Authored]
public sealed class CacklorActivityCooldownSettings
{
    /// <summary>The child looks at a stall.</summary>
    public float minSceneResetCooldown = 70;
    public float maxSceneResetCooldown = 110;

    /// <summary>He was beaten, and the child is still there.</summary>
    public float minDefeatedCooldown = 90;
    public float maxDefeatedCooldown = 140;
}

/// <summary>A stall that can be robbed.</summary>
/// <param name="CameraTarget">The part of the park in which it stands.</param>
/// <param name="SnapPeg">On its counter.</param>
/// <param name="PropType">What lies there.</param>
/// <param name="PeggedPropTrait">What it carries as long as it does.</param>
public sealed record CacklorActivityCooldownRefs(IInGameCameraController CameraController, CameraTarget CameraTarget, ISnapPeg SnapPeg,
    Trait PropType, Trait PeggedPropTrait)
{
    public bool IsInView => CameraController.CurrentCameraTarget.Value == CameraTarget;
}

/// <summary>
/// When one stall is robbed: first when somebody takes from its counter what the child has seen there, then now and then while the child
/// looks at it.
/// </summary>
public sealed class CacklorActivityCooldown
{
    private readonly ReadOnlyObservableValue<bool> active;
    private readonly CacklorActivityCooldownSettings settings;
    private readonly CacklorActivityCooldownRefs refs;

    public CacklorActivityCooldown(ReadOnlyObservableValue<bool> active, CacklorActivityCooldownSettings settings, CacklorActivityCooldownRefs refs)
    {
        (this.active, this.settings, this.refs) = (active, settings, refs);
        Observable<Unit> taken = PropTakenFromCounterPegStream().Share();
        ActivateCacklorStream = taken.Merge(SceneTimerStream().Merge(CacklorDefeatedCooldownStream()).Since(taken)).Where(_ => !this.active.Value);
    }

    public Observable<Unit> ActivateCacklorStream { get; }

    private Observable<Unit> PropTakenFromCounterPegStream() => refs.SnapPeg.PeggedActors
        .Where(thing => thing != null && thing.Has(refs.PropType) && refs.IsInView)
        .Select(thing => thing!.GetTrait(refs.PeggedPropTrait).SkipWhile(static isThere => !isThere).Where(static isThere => !isThere)
            .Merge(thing!.OnDestroyed.Select(static _ => false)))
        .Merge()
        .Take(1)
        .AsUnitObservable();

    /// <summary>Who is still here when a raid ends waits for the longer rest: only a new look begins this one.</summary>
    private Observable<Unit> SceneTimerStream() => refs.CameraController.CurrentCameraTarget
        .Select(target => target == refs.CameraTarget && !active.Value
            ? After.Seconds(Rng.Range(settings.minSceneResetCooldown, settings.maxSceneResetCooldown))
            .Until(active.Where(static isActive => isActive))
            : Observable.Empty<Unit>())
        .Switch();

    private Observable<Unit> CacklorDefeatedCooldownStream() => active
        .Select(isActive => isActive
            ? Observable.Empty<Unit>() : After.Seconds(Rng.Range(settings.minDefeatedCooldown, settings.maxDefeatedCooldown)))
        .Switch()
        .Where(_ => refs.IsInView);
}
