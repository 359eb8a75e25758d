using Bravonauts.Casting;
using R3;

namespace Bravonauts.Activities;

/// <summary>
/// Lets several actions work on the same actors, as states: its host knows only the controller, and has an actor from its first
/// state to its last. Each state says which others may follow it, and which may go on beside it.
/// </summary>
public sealed class StateControllerActivityAction : Component, IActivityAction
{
    /// <summary>Of requests in the same frame, that of the first comes first.</summary>
    [Required] public List<StateActivityAction> stateActions = [];

    private readonly Dictionary<IActor, List<StateActivityAction>> actorStates = [];
    private readonly Subject<IActivityActionRequest> requests = new();
    private readonly Subject<IActor> added = new();
    private readonly Subject<IActor> released = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    public Observable<IActivityActionRequest> Requests => requests;

    public Observable<IActor> Added => added;

    public Observable<IActor> Released => released;

    public bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        StatesOf(actor).TrueForAll(state => state.activityAction!.CastingResponse(actor, activity, urgencyLevel, allowPersistentBehaviours));

    public void ReleaseActor(IActor actor)
    {
        foreach (StateActivityAction state in StatesOf(actor).ToArray())
        {
            state.activityAction!.ReleaseActor(actor);
        }
    }

    protected override void OnStart()
    {
        Observable.Merge(stateActions.Select(static (state, priority) =>
            state.activityAction!.Requests.Select(request => (State: state, Priority: priority, Request: request))))
            .BatchByFrame()
            .Subscribe(batch =>
            {
                foreach ((StateActivityAction state, _, IActivityActionRequest request) in batch.OrderBy(static asked => asked.Priority))
                {
                    Answer(state, request);
                }
            }).AddTo(this);
        foreach (StateActivityAction state in stateActions)
        {
            state.activityAction!.Added.Subscribe(actor => Enter(state, actor)).AddTo(this);
            state.activityAction.Released.Subscribe(actor => Leave(state, actor)).AddTo(this);
        }
    }

    private List<StateActivityAction> StatesOf(IActor actor) => actorStates.GetValueOrDefault(actor) ?? [];

    private void Answer(StateActivityAction state, IActivityActionRequest request)
    {
        List<StateActivityAction> present = StatesOf(request.Actor);
        if (present.Count == 0 && !state.mustAlreadyBeInParentStateToRequest)
        {
            requests.OnNext(new ActivityActionRequest(request.Actor, this, answer => request.Respond(answer.IsAccepted, answer.Activity)));
            return;
        }

        bool mayFollow = present.Count > 0 && !present.Contains(state) && present.TrueForAll(before => before.canTransitionTo.Contains(state.id));
        request.Respond(mayFollow, castingService.GetActorOwner(request.Actor));
    }

    private void Enter(StateActivityAction state, IActor actor)
    {
        if (actorStates.TryGetValue(actor, out List<StateActivityAction>? present))
        {
            present.Add(state);
        }
        else
        {
            actorStates.Add(actor, present = [state]);
            added.OnNext(actor);
        }

        foreach (StateActivityAction other in present.FindAll(other => other != state && !state.canCoexistWith.Contains(other.id)))
        {
            Log.Info($"[STATE CONTROLLER]: Stopping  {other.id}");
            other.activityAction!.ReleaseActor(actor);
        }
    }

    private void Leave(StateActivityAction state, IActor actor)
    {
        if (StatesOf(actor).Remove(state) && StatesOf(actor).Count == 0)
        {
            actorStates.Remove(actor);
            released.OnNext(actor);
        }
    }

    /// <summary>An action as one of the states.</summary>
    [Authored]
    public sealed class StateActivityAction
    {
        public string id = "";
        [Required] public MonoActivityAction? activityAction;

        /// <summary>Only for actors that have another state already.</summary>
        public bool mustAlreadyBeInParentStateToRequest;

        /// <summary>These go on when it begins. All others end.</summary>
        public List<string> canCoexistWith = [];

        /// <summary>Only these may begin while it lasts.</summary>
        public List<string> canTransitionTo = [];
    }
}
