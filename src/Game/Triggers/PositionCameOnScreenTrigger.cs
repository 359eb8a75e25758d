using R3;

namespace Bravonauts.Triggers;

/// <summary>Fires when one of several points comes into the picture.</summary>
public sealed class PositionCameOnScreenTrigger : Component, ITrigger
{
    private const float SecondsBetweenLooks = 0.25f;

    public List<Transform> targets = [];

    /// <summary>The fewest seconds between two firings.</summary>
    public float throttleTrigger;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public Observable<Unit> Triggered => field ??= Observable.Merge(targets.Select(IsSeen))
        .Where(static isSeen => isSeen)
        .ThrottleFirst(throttleTrigger)
        .AsUnitObservable();

    private ReadOnlyObservableValue<bool> IsSeen(Transform target) => Every.Seconds(SecondsBetweenLooks, first: 0)
        .Select(_ => mainCamera.Sees(target.Position))
        .ToValue(this);
}
