using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Anything that can own actors: a seat, a ride, the child's finger, the idle state itself.
/// What an activity does not support it leaves out: the answer is then no.
/// </summary>
public interface IActivity
{
    /// <summary>
    /// Asked when <paramref name="scenlet"/> wants an actor that this activity owns. Saying yes gives it up:
    /// all own work on the actor has ended before the answer.
    /// </summary>
    CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours);

    /// <summary>Whether the owned actor may take the prop onto its peg. <paramref name="isManual"/>: the child moves it by hand.</summary>
    bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => false;

    bool CanActorReleaseProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => false;

    /// <summary>The same for a peg of the activity that belongs to no actor.</summary>
    bool CanNonActorHoldProp(IProp prop, ISnapPeg snapPeg, bool isManual) => false;

    bool CanNonActorReleaseProp(IProp prop, ISnapPeg snapPeg, bool isManual) => false;

    /// <summary>Proposes a behaviour that runs once. Accepting means calling its <c>Accept</c>.</summary>
    bool SuggestBehaviour(IActor actor, IBehaviourSuggestion behaviour) => false;

    /// <summary>Proposes to switch a lasting behaviour.</summary>
    bool SuggestBehaviour(IActor actor, INonEphemeralBehaviourSuggestion behaviour, bool activate) => false;

    /// <summary>Asked when the owned actor is to hold another one. Accepting means running the hold behaviour.</summary>
    bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor,
        IHoldBehaviour<(IActor, string), PegActorResponse> holdBehaviour) => false;
}

/// <summary>The activity to which every freed actor returns.</summary>
public interface IBaseLayerActivity : IActivity
{
    /// <summary>Told after this activity was recorded as the actor's owner.</summary>
    void HandleOrphanedActor(IActor actor);
}

/// <summary>An activity that bored actors can be offered to.</summary>
public interface IOfferableActivity : IActivity
{
    /// <summary>Answers whether it took the actor.</summary>
    bool Offer(IActor actor);
}

/// <summary>Tells which actors an owner should try to take, and which no longer qualify.</summary>
public interface IActorSource
{
    Observable<IActor> Actors { get; }

    Observable<IActor> LostActor { get; }
}

/// <summary>An activity whose actors other activities can take over.</summary>
public interface IComposableActivity : IActivity, IActorSource;

public interface ICompleteComposableActivity : IComposableActivity
{
    bool OfferToFree(IActor actor);
}
