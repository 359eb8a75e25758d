namespace Bravonauts.Casting;

/// <summary>The one record of which activity owns each actor of a scene.</summary>
public interface ICastingService
{
    /// <summary>The cast in order of joining.</summary>
    ReadOnlyObservableList<IActor> AllActors { get; }

    /// <summary>
    /// Asks for an actor. Nobody's actor is granted at once; otherwise its owner decides. All stays with the owner end before the activity
    /// is on record.
    /// </summary>
    CastingResponse TryCast(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours);

    bool SuggestBehaviour(IActor actor, IBehaviourSuggestion behaviourSuggestion);

    bool SuggestBehaviour(IActor actor, INonEphemeralBehaviourSuggestion behaviourSuggestion, bool activate);

    bool IsOwner(IActor requestActor, IActivity activity);

    /// <summary>Hands an actor back to the base activity. From anyone but its owner this does nothing.</summary>
    void Free(IActor actor, IActivity activity);

    /// <summary>Takes in an actor made at run time, for its own activity or for the base one.</summary>
    void RegisterActor(IActor actor, IActivity? activity = null);

    ReadOnlyObservableValue<IActivity> GetActorOwnerStream(IActor actor);

    ITraitQueryable GetActivityTraits(IActivity activity);

    /// <summary>To tie things to the time for which the activity has the actor. If it doesn't have it, the stay is over at once.</summary>
    Stay BeginStay(IActor actor, IActivity activity);
}
