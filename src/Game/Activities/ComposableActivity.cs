using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Activities;

/// <summary>
/// Lends actors to an activity action: it takes whom the action asks for, answers for them, and frees whom the action lets go.
/// </summary>
[RunOrder(Start = StartOrder.Hosts)]
public sealed class ComposableActivity : Activity, ITraitQueryable
{
    /// <summary>Every actor carries these while it is here.</summary>
    public List<Trait> actorTraitsToAdd = [];
    public ActivityTraits? activityTraits;

    /// <summary>Carries the <see cref="IActivityAction"/>.</summary>
    [Required] public SceneObject? activityActionObject;

    /// <summary>Whether actors may go on with what they kept doing, as far as the helper allows it.</summary>
    public bool allowPersistence;

    /// <summary>Has a say, after the action, when somebody else wants an actor.</summary>
    public ActivityCastingResponse? castingResponse;
    public bool allowHoldRequest;

    private readonly ObservableValue<bool> no = new(false);

    private IActivityAction activityAction = null!;

    protected override PersistentBehavioursHelper? Keeps => allowPersistence ? persistentBehavioursHelper : null;

    public override CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        activityAction.CastingResponse(actor, scenlet, urgencyLevel, allowPersistentBehaviours)
        && castingResponse?.GetCastingResponse(actor, scenlet, urgencyLevel, allowPersistentBehaviours).Result != false
            ? base.RequestActor(actor, scenlet, urgencyLevel, allowPersistentBehaviours)
            : new CastingResponse(false, actor);

    public override bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        allowHoldRequest && (holdBehaviour == null || LetHold(actor, holdableActor, anchor, holdBehaviour));

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits?.GetTrait(trait) ?? no;

    protected override void OnWake() => activityAction = activityActionObject!.Get<IActivityAction>()!;

    protected override void OnStart()
    {
        activityAction.Added.Subscribe(Mark).AddTo(this);
        activityAction.Released.Subscribe(Free).AddTo(this);
        activityAction.Requests.Subscribe(request => request.Respond(Borrow(request.Actor, UrgencyLevel.High) != null, this)).AddTo(this);
    }

    private void Mark(IActor actor)
    {
        Stay stay = CastingService.BeginStay(actor, this);
        actorTraitsToAdd.ForEach(stay.Mark);
    }
}
