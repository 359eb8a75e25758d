/*
 * Lets in the actors on its list, passing over entries that no longer exist; an empty list lets in
 * nobody.
 */
namespace Bravonauts.Casting;

public sealed class SpecificActorsFilter : Component, IActorFilter
{
    public List<MonoActor> allowedActors = [];

    public bool IsAllowed(IActor actor) => allowedActors.Exists(allowed => allowed.Exists() && (IActor)allowed == actor);
}
