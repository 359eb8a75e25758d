using Bravonauts.Casting;

namespace Bravonauts.BrickBuilding;

/// <summary>Owns those who stand on the pegs beside it.</summary>
public sealed class PegBasedAcivity : Component, IActivity
{
    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => new(false, actor);
}
