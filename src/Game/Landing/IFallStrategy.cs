using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Brings an actor down to a landing point. Emits once, when it has landed, where that was.</summary>
public interface IFallStrategy
{
    Observable<FallTargetData> Fall(IActor actor, FallTargetData fallTargetData);
}
