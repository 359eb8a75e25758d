/*
 * Adds the configured traits to the actor when switched on and removes them when work is disposed.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Carries traits as long as it is on, and none of them before.</summary>
public sealed class SimpleTraitBehaviourSo : BehaviourSo<SimpleTraitBehaviour, SimpleTraitBehaviourSo>
{
    public List<Trait> traits = [];

    protected override void Register(IActor actor, SimpleTraitBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleTraitBehaviour(IActor actor, SimpleTraitBehaviourSo settings) : SimpleBehaviour<SimpleTraitBehaviourSo>(actor, settings)
{
    /// <summary>
    /// Clears the traits at the start, so an actor that already carries one loses it until the
    /// behaviour is on.
    /// </summary>
    protected internal override void Begin() => Actor.RemoveTraits(Settings.traits);

    protected override void OnActive(CompositeDisposable work)
    {
        Actor.AddTraits(Settings.traits);
        work.Add(Disposable.Create(() => Actor.RemoveTraits(Settings.traits)));
    }
}
