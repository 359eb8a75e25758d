using Bravonauts.Activities;

namespace Bravonauts.Places.PartyTower;

/// <summary>Gives everybody who comes one thing to keep, and lets them go with it.</summary>
public sealed class HoldActorPersistentActivityAction : SimpleActivityAction
{
    /// <summary>Optional: carries the <see cref="IActorFilter"/> of those who get something. The others just go.</summary>
    public SceneObject? actorFilterObject;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;

    /// <summary>Copied for each of them.</summary>
    [Required] public MonoActor? actorToBeHoldedPrefab;

    /// <summary>By which of its anchors the thing is held.</summary>
    public string holdActorAnchor = "hold";

    /// <summary>
    /// Marks for good who has got one. The source has to leave them out: whoever is free again would be taken again in the same moment,
    /// and never come to do anything else.
    /// </summary>
    [Required] public Trait? givenTrait;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    private IActivity? activity;

    protected override void OnResponse(IActor actor, IActivity activity, bool isAccepted) => this.activity = activity;

    protected override void OnActorAdded(IActor actor)
    {
        actor.AddTrait(givenTrait!);
        if (actorFilterObject.OrNull()?.Get<IActorFilter>()?.IsAllowed(actor) != false
            && holdBehaviourDescriptor.Run<IHoldActorBehaviour>(actor).Behaviour is { } hold)
        {
            MonoActor thing = actorToBeHoldedPrefab!.Spawn();
            castingService.RegisterActor(thing, activity);
            if (!persistentBehavioursService.Hold(actor, activity!, hold, thing, holdActorAnchor))
            {
                thing.DestroyIt();
            }
        }

        ReleaseActor(actor);
    }
}
