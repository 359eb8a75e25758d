/*
 * Judges an actor by its own traits at the moment of asking: all of one list, none of the other.
 */
namespace Bravonauts.Casting;

public sealed class TraitBasedActorFilter : Component, IActorFilter
{
    public List<Trait> mustHaveAll = [];
    public List<Trait> cannotHaveAny = [];

    public bool IsAllowed(IActor actor) =>
        actor.HasAll(mustHaveAll) && !actor.HasAny(cannotHaveAny);
}
