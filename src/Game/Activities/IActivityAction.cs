using Bravonauts.Casting;
using R3;

namespace Bravonauts.Activities;

/// <summary>
/// Does something with actors without being an activity. It asks its host for them, and the host, which owns them,
/// frees them when the action lets them go.
/// </summary>
public interface IActivityAction
{
    /// <summary>One for each actor it wants. The host answers at once.</summary>
    Observable<IActivityActionRequest> Requests { get; }

    /// <summary>Whom it was granted.</summary>
    Observable<IActor> Added { get; }

    /// <summary>Who has left it: let go, taken away from the host, or destroyed.</summary>
    Observable<IActor> Released { get; }

    /// <summary>Whether the host may give the actor to another activity.</summary>
    bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours);

    void ReleaseActor(IActor actor);
}

public interface IActivityActionRequest
{
    IActor Actor { get; }

    IActivityAction ActivityAction { get; }

    /// <summary>The host's answer, with itself as the activity.</summary>
    void Respond(bool isAccepted, IActivity activity);
}

public sealed class ActivityActionRequest(IActor actor, IActivityAction activityAction,
    Action<(IActor Actor, bool IsAccepted, IActivity Activity)> response)
    : IActivityActionRequest
{
    public IActor Actor => actor;

    public IActivityAction ActivityAction => activityAction;

    public void Respond(bool isAccepted, IActivity activity) => response((actor, isAccepted, activity));
}
