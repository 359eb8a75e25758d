/*
 * Passes the actor and the container on to each listed adder in list order; a collection can
 * itself contain collections.
 */
using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>Several behaviours that are always given together.</summary>
public sealed class BehaviourCollection : BehaviourAdder
{
    public List<BehaviourAdder> behaviours = [];

    public override void AddActorBehaviour(IActor actor, Container diContainer) =>
        behaviours.ForEach(behaviour => behaviour.AddActorBehaviour(actor, diContainer));
}
