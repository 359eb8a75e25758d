using Bravonauts.Casting;
using R3;

namespace Bravonauts.Activities;

/// <summary>The ground of all activity actions: it asks for actors, and knows when they come and go.</summary>
public abstract class MonoActivityAction : Component, IActivityAction
{
    private readonly Subject<IActivityActionRequest> requests = new();
    private readonly Subject<(IActor Actor, bool IsAccepted, IActivity Activity)> responses = new();
    private readonly Subject<IActor> release = new();
    private readonly Subject<IActor> released = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    public virtual Observable<IActivityActionRequest> Requests => requests;

    public virtual Observable<IActor> Added => responses.Where(response => response.IsAccepted).Select(response => response.Actor);

    public virtual Observable<IActor> Released => released;

    /// <summary>All answers, refusals included.</summary>
    protected Observable<(IActor Actor, bool IsAccepted, IActivity Activity)> Responses => responses;

    public abstract bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours);

    public virtual void ReleaseActor(IActor actor) => release.OnNext(actor);

    protected void RequestActor(IActor actor) => requests.OnNext(new ActivityActionRequest(actor, this, ReceiveResponse));

    private void ReceiveResponse((IActor Actor, bool IsAccepted, IActivity Activity) response)
    {
        (IActor actor, bool isAccepted, IActivity activity) = response;
        if (isAccepted && !castingService.IsOwner(actor, activity))
        {
            Log.Warning($"{activity} does not own {actor}. Ownership changed before response was received.");
            isAccepted = false;
        }

        if (isAccepted)
        {
            // Before anybody hears of the actor: who is told may let it go at once.
            Stay stay = castingService.BeginStay(actor, activity);
            stay.Undo(() => released.OnNext(actor));
            release.Where(let => let == actor).Subscribe(_ => stay.Dispose()).AddTo(stay);
        }

        responses.OnNext((actor, isAccepted, activity));
    }
}

public static class ActivityActionExtensions
{
    /// <summary>Emits each time the action and this actor part.</summary>
    public static Observable<IActor> WhenActorReleased(this MonoActivityAction activityAction, IActor actor) =>
        activityAction.Released.Where(released => released == actor);
}
