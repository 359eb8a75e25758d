using Bravonauts.Casting;
using R3;

namespace Bravonauts.Seats;

/// <summary>
/// Lets those doze off who have nothing to do in the activity beside it. A tap wakes them for a moment; being busy or leaving ends the sleep.
/// </summary>
public sealed class SleepActivityComponent : Component
{
    /// <summary>Sleeping.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public BehaviourDescriptor wakeUpBehaviourDescriptor = new();

    /// <summary>Seconds until somebody dozes off.</summary>
    public RandomValueDefinition timeTillBehaviourActivation = new();
    public Trait? sleepingTrait = Traits.Sleeping;
    [Required] public Trait? busyTrait;

    [Inject]
    private readonly ICastingService castingService = null!;

    private IComposableActivity composableActivity = null!;

    protected override void OnWake() => composableActivity = Get<IComposableActivity>()!;

    protected override void OnStart() => composableActivity.WhileGiven(this, Watch, castingService.GetActorsOwnedByActivity(composableActivity));

    private CompositeDisposable Watch(IActor actor)
    {
        ReadOnlyObservableValue<bool> isBusy = actor.GetTrait(busyTrait!);
        Observable<Unit> dozesOff =
            isBusy.Select(busy => busy ? Observable.Empty<Unit>() : After.Seconds(timeTillBehaviourActivation.GetRandomValue())).Switch();
        Observable<bool> isDisturbedInSleep = isBusy.Where(busy => busy).Select(_ => EndSleep(actor))
            .Merge(actor.Clicks().Select(_ => actor.Has(sleepingTrait)));
        return new CompositeDisposable(
            Disposable.Create(() => simpleBehaviours.ActivateBehaviours(actor, false)),
            WakeUps(actor, isDisturbedInSleep.Where(wasAsleep => wasAsleep)).Subscribe(),
            dozesOff.Subscribe(_ => simpleBehaviours.ActivateBehaviours(actor, true)));
    }

    /// <summary>Answers whether it slept.</summary>
    private bool EndSleep(IActor actor)
    {
        bool wasAsleep = actor.Has(sleepingTrait);
        simpleBehaviours.ActivateBehaviours(actor, false);
        return wasAsleep;
    }

    /// <summary>Who is waking up already is not disturbed again.</summary>
    private Observable<Unit> WakeUps(IActor actor, Observable<bool> disturbed)
    {
        bool isWakingUp = false;
        return disturbed.Where(_ => !isWakingUp).SelectMany(_ =>
        {
            isWakingUp = true;
            return wakeUpBehaviourDescriptor.Play(actor).Do(onDispose: () => isWakingUp = false);
        });
    }
}
