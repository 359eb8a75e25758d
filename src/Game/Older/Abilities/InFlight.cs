using Bravonauts.Casting;
using Bravonauts.Hands;

namespace Bravonauts.Older;

/// <summary>Has a thing for itself while it flies: what is nobody's would fall, and a finger would stop it half-way.</summary>
public sealed class InFlight : IActivity
{
    private readonly ICastingService castingService;
    private readonly IActor thing;

    private InFlight(ICastingService castingService, IActor thing) => (this.castingService, this.thing) = (castingService, thing);

    /// <summary>Takes it out of whatever hand it is in. None if that is not allowed.</summary>
    public static InFlight? Take(ICastingService castingService, IActor thing)
    {
        var flight = new InFlight(castingService, thing);
        return castingService.TryCast(thing, flight, UrgencyLevel.High, allowPersistentBehaviours: false).Result ? flight : null;
    }

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        new(false, actor);

    /// <summary>From now on whatever it goes through notices that.</summary>
    public void CanHit() => SetTrigger(true);

    /// <summary>It is out of sight.</summary>
    public void PutAway(IActorCache? cache)
    {
        SetTrigger(false);
        cache.PutAway(thing);
    }

    private void SetTrigger(bool isTrigger)
    {
        if (castingService.IsOwner(thing, this) && thing.GetActorComponent<Collider>() is { } collider)
        {
            collider.IsTrigger = isTrigger;
        }
    }
}
