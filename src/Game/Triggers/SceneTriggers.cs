using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Triggers;

/// <summary>Fires when one of these scene events happens.</summary>
public sealed class SceneEventTrigger : Component, ITrigger
{
    public List<SceneEvent> triggerEvents = [];

    private readonly Subject<Unit> triggered = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    public Observable<Unit> Triggered => triggered;

    protected override void OnStart() =>
        sceneEventsController.OneShotEvents.Where(triggerEvents.Contains).AsUnitObservable().Subscribe(triggered.OnNext).AddTo(this);
}

/// <summary>Fires once for each listener, so many seconds after it began to listen.</summary>
public sealed class TimerTrigger : Component, ITrigger
{
    public float durationSeconds;

    public Observable<Unit> Triggered => field ??= After.Seconds(durationSeconds);
}

/// <summary>Fires when a number comes to be as compared, and at once if it is so from the start.</summary>
[RunOrder(Start = StartOrder.Triggers)]
public sealed class FloatTrigger : Component, ITrigger
{
    public ComparisonType comparisonType;
    public float targetFloatValue;

    /// <summary>Carries the <see cref="IReferenceFloat"/>.</summary>
    [Required] public SceneObject? referenceObject;

    private readonly Subject<Unit> triggered = new();

    private IReferenceFloat floatReference = null!;

    public enum ComparisonType
    {
        Equal = 0,
        Less = 1,
        Greater = 2,
        LessOrEqual = 3,
        GreaterOrEqual = 4,
    }

    public Observable<Unit> Triggered => triggered;

    protected override void OnWake() => floatReference = referenceObject!.Get<IReferenceFloat>()!;

    protected override void OnStart() =>
        floatReference.Value.Select(Compare).DistinctUntilChanged().Where(holds => holds).AsUnitObservable().Subscribe(triggered.OnNext).AddTo(this);

    private bool Compare(float value) => comparisonType switch
    {
        ComparisonType.Less => value < targetFloatValue,
        ComparisonType.Greater => value > targetFloatValue,
        ComparisonType.LessOrEqual => value <= targetFloatValue,
        ComparisonType.GreaterOrEqual => value >= targetFloatValue,
        _ => value == targetFloatValue,
    };
}
