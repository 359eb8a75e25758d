using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Slides;

/// <summary>Those who are offered to it have been bumped into: who was near falls over, the others just keep their balance.</summary>
public sealed class DominoeEffectActivity : Activity, IOfferableActivity
{
    [Required] public Transform? epicenter;

    /// <summary>Who is nearer than half of it falls.</summary>
    public float range = 1;
    public BehaviourDescriptor looseBalance = Can.LoseBalance;
    public BehaviourDescriptor fallBehaviour = Can.FallOver;

    protected override PersistentBehavioursHelper? Keeps => null;

    public bool Offer(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        Vector3 way = actor.Place() - epicenter!.Position;
        actor.GetActorComponent<IAnchoringComponent>()?.Face((way with { Y = 0 }).Normalized());
        stay.FreeAfter((way.Length() < range / 2 ? fallBehaviour : looseBalance).Play(actor));
        return true;
    }

    protected override PropMoves AllowedPropMoves => PropMoves.ActorRelease;
}
