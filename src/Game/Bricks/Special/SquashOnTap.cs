using System.Numerics;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Lets a special brick give way under every tap, whatever else it does.</summary>
public sealed class SquashOnTap : Component
{
    private Tween? squash;

    protected override void OnStart() => SceneObject.Taps().Subscribe(_ =>
    {
        squash?.Complete();
        squash = Transform.Spring(new Vector3(0.08f, -0.14f, 0.08f));
    }).AddTo(this);
}
