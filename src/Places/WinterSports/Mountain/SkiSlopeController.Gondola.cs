using R3;
using IAction = Bravonauts.Triggers.IAction;

namespace Bravonauts.Places.WinterSports;

/// <summary>What happens below as soon as a hero is on the way up: clouds come, and the others gather to watch.</summary>
public sealed partial class SkiSlopeController
{
    private const float SecondsUntilOverlay = 7;
    private const float SecondsOfOverlayAbove = 1;
    private const float SecondsBetweenCalls = 1;
    private const float ArrivalRadius = 1;

    private readonly Subject<IActor> draggedActors = new();

    private IGondola gondola = null!;

    /// <summary>Whom the finger holds when somebody goes up: there is no child any more to hold them.</summary>
    public Observable<IActor> Actors => draggedActors;

    public Observable<IActor> LostActor => Observable.Never<IActor>();

    private void FollowTheGondola()
    {
        gondola = gondolaObject!.Get<IGondola>()!;
        ReadOnlyObservableValue<bool> hasHero = gondola.HeldActor.Select(held => held?.Has(heroTrait) == true).ToValue(this);
        hasHero.Where(static isIn => isIn).Subscribe(_ => TriggerActorsDragged()).AddTo(this);
        hasHero.Subscribe(CloudTransitionVisibility).AddTo(this);
        FadeTransitionOverlay(hasHero);

        // No finger gets through to him, but he sees that he is meant.
        screenBlocker!.Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => gondolaObject.Get<AnswersTouch>()?.Answer()).AddTo(this);
        screenBlocker.Get<ITouchInputComponent>()!.OnPointerDown.Where(_ => gondola.HeldActor.Value != null)
            .Select(_ => waveBehaviourDescriptor.Play(gondola.HeldActor.Value!)).Switch().Subscribe().AddTo(this);
        gondola.HeldActor.Where(held => held?.Has(heroTrait) == true).Subscribe(rider => BeginTrip(rider!)).AddTo(this);
    }

    private void TriggerActorsDragged()
    {
        IActivity drag = dragActivityObject!.Get<IActivity>()!;
        foreach (IActor actor in CastingService.AllActors.Where(actor => CastingService.IsOwner(actor, drag)).ToArray())
        {
            draggedActors.OnNext(actor);
        }
    }

    private void CloudTransitionVisibility(bool isUnderWay)
    {
        screenBlocker!.SetActive(isUnderWay);
        cloudParticles!.SetActive(isUnderWay);
    }

    /// <summary>The picture is hidden only while the car is near the top. However the ride ends, it comes back.</summary>
    private void FadeTransitionOverlay(Observable<bool> hasHero)
    {
        IAction fadeIn = overlayFadeInObject!.Get<IAction>()!;
        IAction fadeOut = overlayFadeOutObject!.Get<IAction>()!;
        hasHero.Select(static isIn => After.Seconds(isIn ? SecondsUntilOverlay : SecondsOfOverlayAbove).Select(_ => isIn)).Switch()
            .Merge(refused.Select(static _ => After.Seconds(SecondsOfOverlayAbove)).Switch().Select(static _ => false))
            .DistinctUntilChanged()
            .Select(isHidden => (isHidden ? fadeIn : fadeOut).ActionStream()).Switch()
            .Subscribe().AddTo(this);
    }

    private void BeginTrip(IActor rider)
    {
        audioService.TriggerCustomEvent(stopAmbientSfxCustomEvent, Transform);
        sceneEventsController.StartEvent(skiSlopeActiveSceneEvent!);

        // Up here he belongs to the car and then to the slope. Whoever gets him before the run is over has called it off.
        Observable<bool> calledOff = CastingService.GetActorOwnerStream(rider).Skip(1).Where(owner => owner != this).AsUnitObservable()
            .Merge(rider.OnDestroyed.Do(GoOnWithout).AsUnitObservable()).Select(static _ => false);
        var end = new Subject<bool>();
        finishedSkiing.Where(hero => hero == rider).Select(static _ => true).Merge(calledOff).Take(1).Subscribe(hasFinished =>
        {
            end.OnNext(hasFinished);
            if (hasFinished)
            {
                sceneEventsController.OneShot(skiierFinishedOneShotSceneEvent!);
            }

            sceneEventsController.EndEvent(skiSlopeActiveSceneEvent!);
            audioService.TriggerCustomEvent(playAmbientSfxCustomEvent, Transform);
        }).AddTo(this);
        ManageOtherHeroes(rider, end);
    }

    /// <summary>The picture belongs to somebody else then: it would stay up here.</summary>
    private void GoOnWithout(IActor gone)
    {
        if (CastingService.AllActors.FirstOrDefault(actor => actor != gone && actor.Has(heroTrait)) is { } other)
        {
            activityTracker.SignalAsActive(other);
        }
    }

    /// <summary>Calls them again and again until each has come once. When the run is over, nobody has to come any more.</summary>
    private void ManageOtherHeroes(IActor rider, Observable<bool> end)
    {
        List<(IActor Hero, Vector3 Spot)> missing =
        [
            .. CastingService.AllActors.Where(actor => actor != rider && actor.Has(heroTrait) && !actor.Has(skierTrait))
                .Zip(otherHeroSpots.Select(static spot => spot.Position)),
        ];
        Every.Seconds(SecondsBetweenCalls, first: 0).TakeWhile(_ => missing.Count > 0).Until(end).Subscribe(_ => missing.RemoveAll(call =>
        {
            if (Borrow(call.Hero, UrgencyLevel.High) is not { } stay)
            {
                return false;
            }

            Watch(stay, call.Spot, end);
            return true;
        })).AddTo(this);
    }

    private void Watch(Stay stay, Vector3 spot, Observable<bool> end)
    {
        IActor hero = stay.Actor;
        stay.Mark(Traits.Waiting);
        Stay coming = CastingService.BeginStay(hero, this);
        coming.Undo(() => hero.SwitchWalkingOff(isInWay: true));
        coming.Activate(walkBehaviourDescriptor);
        goToBehaviourDescriptor.GoTo(hero, spot, ArrivalRadius)
            .SelectMany(_ => turnToBehaviourDescriptor.Turn(hero, topOfSlopePoint!.Position))
            .SelectMany(_ => waveBehaviourDescriptor.Play(hero))
            .Subscribe(_ => coming.Dispose()).AddTo(coming);
        end.Subscribe(hasFinished => stay.FreeAfter(hasFinished ? happyBehaviourDescriptor.Play(hero) : Observable.Return(Unit.Default))).AddTo(stay);
    }
}

/// <summary>Lets go at once of whoever is offered: their own activity had no time to.</summary>
public sealed class PutsDown : Activity
{
    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;

    protected override void OnStart() =>
        actorSourceObject!.Get<IActorSource>()!.Actors.Subscribe(actor => Borrow(actor, UrgencyLevel.High)?.Free()).AddTo(this);
}
