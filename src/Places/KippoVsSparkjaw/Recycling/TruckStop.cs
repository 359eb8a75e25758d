using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// The truck's stop. As long as no rubbish lies about, the truck is called now and then while the child is here; a tap on the bell brings
/// it at once.
/// </summary>
public sealed class TruckStop : Component, ITrigger
{
    private const float SecondsBetweenLooks = 1;

    /// <summary>Seconds that the child has been here before the truck comes for the first time, and from one round to the next.</summary>
    public float firstPause = 2;
    public float pause = 8;

    [Required] public RecyclingTruckActivity? truck;

    /// <summary>The child is here when the camera is.</summary>
    [Required] public Collider? corner;

    /// <summary>Fills the truck with new bags and calls it.</summary>
    [Required] public SceneEvent? introSceneEvent;
    [Required] public SceneEvent? truckArriveSceneEvent;

    /// <summary>All is tidy again.</summary>
    [Required] public SceneEvent? binsCompleteSceneEvent;

    private readonly Subject<Unit> triggered = new();
    private Round round = Round.Tidy;
    private float patience;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private enum Round
    {
        Tidy,
        Called,
        Untidy,
    }

    public Observable<Unit> Triggered => triggered;

    private bool IsChildHere => MathF.Abs(mainCamera.Transform.Position.X - corner!.Bounds.Center.X) < corner.Bounds.Size.X / 2;

    protected override void OnStart()
    {
        patience = firstPause;
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Ring()).AddTo(this);
        sceneEventsController.When(truckArriveSceneEvent).Subscribe(_ => round = Round.Untidy).AddTo(this);
        sceneEventsController.When(binsCompleteSceneEvent).Subscribe(_ => (round, patience) = (Round.Tidy, pause)).AddTo(this);
        Every.Seconds(SecondsBetweenLooks)
            .Where(_ => round == Round.Tidy && truck!.IsAway && IsChildHere)
            .Subscribe(_ => Wait())
            .AddTo(this);
    }

    private void Wait()
    {
        patience -= SecondsBetweenLooks;
        if (patience <= 0)
        {
            Call();
        }
    }

    private void Call()
    {
        round = Round.Called;
        sceneEventsController.OneShot(introSceneEvent!);
    }

    private void Ring()
    {
        if (round == Round.Untidy || !truck!.IsAway)
        {
            return;
        }

        if (round == Round.Tidy)
        {
            Call();
        }

        triggered.OnNext(Unit.Default);
    }
}
