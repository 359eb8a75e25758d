using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The stage as one sees it from the road. As long as nobody drives, a tap leads there, and now and then it calls.</summary>
public sealed class ConcertStopTimeoutAndTransitionTrigger : Component
{
    private const float SecondsBetweenCalls = 6;

    public SceneEvent concertTransitionSceneEvent = RoadEvents.ToTheConcert;
    [Required] public TouchInputComponent? tappable;

    /// <summary>Invites the child to tap.</summary>
    public DesignerEvent onTimeout = new();

    [Inject]
    private readonly IDrivingManager drivingManager = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    protected override void OnStart()
    {
        tappable!.AnswersPulls = false;
        tappable.OnPointerClick.Where(_ => !drivingManager.IsDriving.Value)
            .Subscribe(_ => sceneEvents.OneShot(concertTransitionSceneEvent)).AddTo(this);
        drivingManager.IsDriving.Skip(1)
            .Select(isDriving => isDriving
                ? Observable.Never<Unit>()
                : Every.Seconds(SecondsBetweenCalls, first: 0).Until(sceneEvents.When(concertTransitionSceneEvent)))
            .Switch().Subscribe(_ => onTimeout.Raise()).AddTo(this);
    }
}
