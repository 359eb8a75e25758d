using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>A spiral down to the ground. Turns and radius grow with the height above it.</summary>
public readonly record struct GlideData(
    Vector3 groundHit,
    float glideHeightThreshold,
    float rotationsMultiplier,
    float radiusMultiplier,
    float g,
    Action<Vector3>? endedCallback);
