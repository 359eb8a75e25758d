using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>Sinks slowly whenever there is no ground below, like a balloon, and lands without a sound.</summary>
public sealed class SimpleFloatingFallBehaviourSo : BehaviourSo<SimpleFloatingFallBehaviour, SimpleFloatingFallBehaviourSo>
{
    public float baseFallSpeed = 5;

    /// <summary>The actor carries them in the air.</summary>
    public List<Trait> traitsToAdd = [];

    protected override void Register(IActor actor, SimpleFloatingFallBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleFloatingFallBehaviour(IActor actor, SimpleFloatingFallBehaviourSo settings)
    : FallWatch<SimpleFloatingFallBehaviourSo>(actor, settings, settings.baseFallSpeed, isLinear: true, [.. settings.traitsToAdd]);
