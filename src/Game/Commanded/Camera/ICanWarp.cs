using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>Goes along when an endless world is moved back to its middle.</summary>
public interface ICanWarp
{
    void Warp(Vector3 shift);
}
