using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Brings an actor down to a landing point. Emits once, when it has landed, where that was.</summary>
public interface IFallStrategy
{
    Observable<FallTargetData> Fall(IActor actor, FallTargetData fallTargetData);
}

/// <summary>What happens after a landing.</summary>
public interface IFallEndStrategy
{
    /// <summary>Answers whether it took charge of the actor.</summary>
    bool TryEndFall(IActor actor, FallTargetData fallTargetData);
}
