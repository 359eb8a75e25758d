using System.Numerics;

namespace Bravonauts.Casting;

public interface ILookAtComponent : IActorComponent
{
    void SetTarget(Vector3 point);

    /// <summary>Looks at this and that nearby.</summary>
    void LookAround();
}

public interface IActorViewComponent : IActorComponent
{
    /// <summary>The root of what one sees of the actor; it carries the animator.</summary>
    Transform View { get; }
}
