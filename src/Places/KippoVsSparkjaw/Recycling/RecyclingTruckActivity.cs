using Bravonauts.Sounds;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// The recycling truck: called, it backs into the picture and says that it is there; when all its bags are gone, it drives off.
/// Its driver stays at the wheel. While it is here, nobody can call it a second time.
/// </summary>
public sealed class RecyclingTruckActivity : BusyActivity
{
    private const float SecondsFromIntroToCall = 8;

    [Required] public Transform? truckTransfrom;

    /// <summary>Units per second.</summary>
    public float enterSpeed = 4.5f;
    public Ease entranceTween = Ease.OutSine;

    /// <inheritdoc cref="enterSpeed"/>
    public float exitSpeed = 6;
    public Ease exitTween = Ease.InSine;
    [Required] public MonoActor? driver;
    [Required] public MonoSnapPeg? driverSeatPeg;

    public SimpleBehavioursActivactor sitBehaviour = new() { simpleBehaviourDescirptiors = [Can.Sit] };
    [Required] public Transform? offScreenPoint;
    [Required] public Transform? onScreenPoint;

    /// <summary>It comes a while after this.</summary>
    [Required] public SceneEvent? introSceneEvent;
    [Required] public SceneEvent? truckArriveSceneEvent;
    [Required] public SceneEvent? sparkjawAttackCompleteSceneEvent;

    /// <summary>Carries an <see cref="ITrigger"/> that brings it at once.</summary>
    [Required] public SceneObject? areaTriggerObject;
    public string reversingSoundGroup = "sfx_Zbv_kvs_recycling_truck_reversing_engine_idle";
    public string hornSoundGroup = "sfx_Zbv_kvs_recycling_truck_horn";
    public string drivingSoundGroup = "sfx_Zbv_kvs_recycling_truck_engine_moving_loop";

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>Out of the picture and ready for the next call.</summary>
    public bool IsAway { get; private set; } = true;

    /// <summary>From one point to another, beginning at once. Emits on arrival.</summary>
    public Observable<Unit> MoveTruck(Transform start, Transform end, float speed, Ease ease) => Cold.Defer(() =>
    {
        truckTransfrom!.Position = start.Position;
        return truckTransfrom.MoveTo(end.Position, speed).SpeedBased().Ease(ease).ToObservable().AsUnitObservable();
    });

    protected override void OnStart()
    {
        Stay atWheel = TakeIn(driver!);
        driverSeatPeg!.PegActor(driver!, "base", true);
        atWheel.Activate(sitBehaviour);

        Observable<Unit> calls = areaTriggerObject!.Get<ITrigger>()!.Triggered;
        Observable<Unit> callsToCome = sceneEventsController.When(introSceneEvent)
            .Select(_ => After.Seconds(SecondsFromIntroToCall).Until(calls)).Switch();
        calls.Merge(callsToCome).Where(_ => IsAway).SelectMany(_ => Arrive()).Subscribe().AddTo(this);
        sceneEventsController.When(sparkjawAttackCompleteSceneEvent).SelectMany(_ => Depart()).Subscribe().AddTo(this);
    }

    private Observable<Unit> Arrive()
    {
        IsAway = false;
        audioService.PlaySoundGroup(reversingSoundGroup, truckTransfrom, follow: true);
        return MoveTruck(offScreenPoint!, onScreenPoint!, enterSpeed, entranceTween).Do(_ =>
        {
            audioService.StopSoundGroup(reversingSoundGroup);
            sceneEventsController.OneShot(truckArriveSceneEvent!);
        });
    }

    private Observable<Unit> Depart()
    {
        audioService.PlaySoundGroup(hornSoundGroup, truckTransfrom!.Position);
        audioService.PlaySoundGroup(drivingSoundGroup, truckTransfrom, follow: true);
        return MoveTruck(onScreenPoint!, offScreenPoint!, exitSpeed, exitTween).Do(_ =>
        {
            audioService.StopSoundGroup(drivingSoundGroup);
            IsAway = true;
        });
    }
}
