using System.Numerics;

namespace Bravonauts.Casting;

public interface ILookAtComponent : IActorComponent
{
    void SetTarget(Vector3 point);

    /// <summary>Looks at this and that nearby.</summary>
    void LookAround();
}
