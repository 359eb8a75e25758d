using Bravonauts.Casting;
using Bravonauts.Steps;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Whoever lands on water goes under, comes up again, and goes on lying there at its ease.</summary>
public sealed class SplashDownActivity : Activity, IOfferableActivity
{
    [Required] public ResurfaceActorAction? resurfaceAction;

    /// <summary>A posture that lasts beyond this activity.</summary>
    public BehaviourDescriptor reclineBehaviourDescriptor = Can.Recline;

    /// <summary>Optional: carries the <see cref="IOfferableActivity"/> that gets everybody afterwards.</summary>
    public SceneObject? optionalNextOfferableActivityObject;

    private IOfferableActivity? next;

    public bool Offer(IActor actor)
    {
        if (Borrow(actor, UrgencyLevel.High) is not { } stay)
        {
            return false;
        }

        if (reclineBehaviourDescriptor.Run<ISimpleBehaviour>(actor).Behaviour is { } posture)
        {
            posture.Activate();
            PersistentBehaviours.AddBehaviour(actor, this, posture);
        }

        resurfaceAction!.DoAction(actor).Take(1).WhenEnded().Subscribe(_ => PassOn(stay)).AddTo(stay);
        return true;
    }

    protected override void OnStart() => next = optionalNextOfferableActivityObject.OrNull()?.Get<IOfferableActivity>();

    private void PassOn(Stay stay)
    {
        if (next?.Offer(stay.Actor) != true)
        {
            stay.Free();
        }
    }
}
