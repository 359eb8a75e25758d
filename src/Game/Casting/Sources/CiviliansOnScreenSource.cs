using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Gathers a crowd while something goes on: usually every civilian is offered when it begins, and then each second those whom the camera sees.
/// When it is over all are withdrawn.
/// </summary>
public abstract class CiviliansOnScreenSource : LiveActorSource
{
    private const float SecondsBetweenLooks = 1;

    public Trait? civilianTrait = Traits.Civilian;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Whether also those are offered first whom the camera doesn't see.</summary>
    protected virtual bool BeginsWithAll => true;

    protected void Gather(Observable<Unit> begin, Observable<Unit> end) =>
        begin.Select(_ => Civilians().Until(end)).Switch().Subscribe(Offer).AddTo(this);

    protected void WithdrawAll()
    {
        foreach (IActor actor in castingService.AllActors)
        {
            if (actor.Has(civilianTrait))
            {
                Withdraw(actor);
            }
        }
    }

    private Observable<IActor> Civilians()
    {
        Observable<Unit> look = Every.Seconds(SecondsBetweenLooks).Share();
        return castingService.FromEachActor(actor =>
        {
            Observable<IActor> seen = look.Where(_ => actor.IsSeenBy(mainCamera)).Select(_ => actor);
            return !actor.Has(civilianTrait) ? Observable.Empty<IActor>() : BeginsWithAll ? seen.StartWith(actor) : seen;
        });
    }
}

/// <summary>While a scene event lasts.</summary>
public sealed class CiviliansOnScreenDuringActiveSceneEventSource : CiviliansOnScreenSource
{
    public SceneEvent? activeSceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart()
    {
        Observable<Unit> ended = sceneEventsController.WhenEnded(activeSceneEvent);
        Gather(sceneEventsController.WhenStarted(activeSceneEvent), ended);
        ended.Subscribe(_ => WithdrawAll()).AddTo(this);
    }
}

/// <summary>From one scene event to another.</summary>
public sealed class CiviliansOnScreenFromOneShotSceneEventToEndEvent : CiviliansOnScreenSource
{
    public SceneEvent? startSceneEvent;
    public SceneEvent? stopSceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart()
    {
        Observable<Unit> started = sceneEventsController.When(startSceneEvent);
        Observable<Unit> stopped = sceneEventsController.When(stopSceneEvent);
        Gather(started, stopped);
        started.Select(_ => stopped.Take(1)).Switch().Subscribe(_ => WithdrawAll()).AddTo(this);
    }
}
