using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Turns the child's taps into places to go to.</summary>
public interface INavigationTargetSource
{
    Observable<NavTargetData> NavTargetStream { get; }
}

/// <summary>Says who could go there, the best first.</summary>
public interface IActorsToCastStrategy
{
    IEnumerable<IActor> ActorsToCast(NavTargetData target);
}

public interface INavigationCondition
{
    bool PassesCondition(IActor actor, NavTargetData target);
}

/// <summary>One way of getting somewhere: walking, jumping, swinging …</summary>
public interface INavigationStrategy
{
    /// <summary>Emits when the journey is over: whether the actor got there.</summary>
    Observable<bool> NavigateToTarget(IActor actor, NavTargetData target);

    /// <summary>Whether somebody else may take the actor on its way.</summary>
    bool CanCast(IActor actor);
}

/// <summary>What happens on arrival.</summary>
public interface INavigationEndStrategy
{
    /// <summary>Answers whether it took charge of the actor.</summary>
    bool TryEndNavigation(IActor actor, IEnumerable<ITrait> navTargetTraits);
}

/// <summary>A step that does something to one actor, or around it. Emits once when it is done.</summary>
public interface IActorActionActivityComponent
{
    Observable<Unit> DoAction(IActor actor);
}
