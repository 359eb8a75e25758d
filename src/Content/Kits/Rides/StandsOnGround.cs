using System.Numerics;

namespace Bravonauts.Content.Kits;

/// <summary>A spot that comes down to the ground below it when the scene begins.</summary>
public sealed class StandsOnGround : Component
{
    private static readonly int Ground = 1 << Layers.Default;

    protected override void OnStart()
    {
        if (Stage.Get<PhysicsWorld>().Raycast(new Ray(Transform.Position, -Vector3.UnitY), out Hit hit, mask: Ground))
        {
            Transform.Position = hit.Point;
        }
    }
}
