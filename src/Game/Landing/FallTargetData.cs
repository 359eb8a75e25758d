using System.Numerics;
using Bravonauts.Casting;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Where a falling actor lands, and what the areas there are.</summary>
public sealed record FallTargetData(Vector3 FallTarget, IEnumerable<ITrait> FallTargetTraits);
