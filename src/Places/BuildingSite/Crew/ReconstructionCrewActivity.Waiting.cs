/*
 * Keeps the crew at their places between two constructions and lets an idle hero call the child to
 * the building. WatchCrew sets up the subscriptions once at the start: they send strayed members
 * back through WalkBack, and remember as signaller the hero who became idle last. OnUpdate then
 * decides each frame whether that hero is dropped, has to wait or gives a signal. WalkBack and
 * React borrow an actor before they move him, and hand him back when the behaviour ends.
 */
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>What the crew and the heroes do while a building stands.</summary>
public sealed partial class ReconstructionCrewActivity
{
    private const float SecondsBetweenFrights = 2.5f;
    private const float SecondsBetweenCalls = 2.5f;

    /// <summary>Squared distances from somebody's place.</summary>
    private const float CloseEnough = 0.55f;
    /// <summary>
    /// As plain distances that is 8 here, and about 0.74 for CloseEnough.
    /// </summary>
    private const float Far = 64;

    private IActor? signaller;
    private bool hasSignalled;
    private float nextSignalAt;

    protected override void OnUpdate()
    {
        if (signaller == null)
        {
            return;
        }

        if (!signaller.Exists() || !signaller.Has(idleTrait!))
        {
            signaller = null;
        }
        else if (!MayCall(signaller))
        {
            // The delay starts anew each frame while he may not call, so a whole one has to pass
            // once building and hero are both in view.
            nextSignalAt = Time.Now + timeoutDelay.GetRandomValue();
        }
        else if (Time.Now >= nextSignalAt)
        {
            // The first signal after he became idle is the salute; after that it is either of the
            // two.
            BehaviourDescriptor signal = !hasSignalled || Rng.Value > 0.5f ? salutBehaviour : showMusclesBehaviour;
            signal.Suggest(CastingService, signaller).Subscribe().AddTo(this);
            hasSignalled = true;
            nextSignalAt = Time.Now + timeoutDelay.GetRandomValue();
        }
    }

    private void WatchCrew()
    {
        foreach (ConstructionCrewSpot member in crew)
        {
            IActor worker = member.Actor!;
            // This look doesn't depend on boredom, but asks with low urgency. The one below asks
            // with high urgency, and a small offset is enough for it.
            Every.Seconds(SecondsBetweenCalls).Where(_ => DistanceFromSpot(member) > Far)
                .Subscribe(_ => WalkBack(member, UrgencyLevel.Low)).AddTo(this);
            worker.GetTrait(boredTrait!).Where(isBored => isBored && DistanceFromSpot(member) > CloseEnough)
                .Subscribe(_ => WalkBack(member, UrgencyLevel.High)).AddTo(this);
        }

        // Whoever of the heroes had something to do last calls the child to the building.
        CastingService.FromEachActor(actor => actor.Has(heroTrait!)
            ? actor.GetTrait(idleTrait!).Where(static isIdle => isIdle).Select(_ => actor) : Observable.Empty<IActor>())
            .Subscribe(hero => (signaller, hasSignalled, nextSignalAt) = (hero, false, Time.Now + timeoutDelay.GetRandomValue())).AddTo(this);
    }

    private bool IdleNotInAirNow(IActor actor) => actor.Exists() && actor.Has(idleTrait!) && !actor.Has(inAirTrait!);

    private static float DistanceFromSpot(ConstructionCrewSpot member) => Vector3.DistanceSquared(member.Actor!.Place(), member.spot!.Position);

    private void WalkBack(ConstructionCrewSpot member, UrgencyLevel urgency)
    {
        // While storeys are waiting or being carried nobody is sent back, as Employ needs the same
        // people.
        if (constructionQueue.IsEmpty && !member.Actor!.Has(inAirTrait!) && Borrow(member.Actor!, urgency) is { } stay)
        {
            // After 18 seconds at the latest (2 * 9) he is free again, even if his way is blocked.
            stay.FreeAfter(goToBehaviour.GoTo(member.Actor!, member.spot!.Position, SpotRadius).Until(After.Seconds(2 * MostSecondsOfWalk)));
        }
    }

    /// <summary>Everybody who has time, each a little later than the other.</summary>
    private void React(BehaviourDescriptor behaviour)
    {
        foreach (ConstructionCrewSpot member in crew)
        {
            if (IdleNotInAirNow(member.Actor!) && Borrow(member.Actor!) is { } stay)
            {
                stay.FreeAfter(After.Seconds(Rng.Range(0.1f, 0.25f)).SelectMany(_ => behaviour.Play(member.Actor!)));
            }
        }
    }

    private bool MayCall(IActor hero) => IsStanding && !Has(hero) && !IsHoldingBlock(hero)
        && mainCamera.Sees(visualBuilding!.Transform.Position) && mainCamera.Sees(hero.Place(AnchoringComponent.OwnAnchor));
}
