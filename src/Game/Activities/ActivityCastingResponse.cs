using Bravonauts.Casting;

namespace Bravonauts.Activities;

/// <summary>
/// Decides whether another activity may take an actor away. Others may have a say too, so it only answers: what the actor has to end
/// before it goes is up to its owner.
/// </summary>
public interface IActivityCastingResponse
{
    CastingResponse GetCastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours);
}

public abstract class ActivityCastingResponse : Component, IActivityCastingResponse
{
    public abstract CastingResponse GetCastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours);
}

public sealed class AlwaysTrueActivityCastingResponse : ActivityCastingResponse
{
    public override CastingResponse GetCastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        new(true, actor);
}

public sealed class AlwaysFalseActivityCastingResponse : ActivityCastingResponse
{
    public override CastingResponse GetCastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        new(false, actor);
}

/// <summary>Refuses every activity that lacks one of the traits, and gives all others the same answer.</summary>
public sealed class GenericActivityCastingResponse : ActivityCastingResponse
{
    public bool defaultResponse;
    public List<Trait> activityTraits = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    public override CastingResponse GetCastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        new(defaultResponse && castingService.GetActivityTraits(activity).HasAll(activityTraits), actor);
}
