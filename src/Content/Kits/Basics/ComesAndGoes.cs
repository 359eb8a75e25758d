using System.Numerics;
using Bravonauts.Content.Effects;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Grows when it is switched on, and leaves a puff of dust when it is switched off or taken away: nothing large is there, or gone, from one
/// picture to the next. What also springs under a finger goes below it, or a touch would end the growing half-way.
/// </summary>
public sealed class ComesAndGoes : Component
{
    private const float SecondsToGrow = 0.35f;

    private Vector3 size;

    protected override void OnWake() => size = Transform.LocalScale;

    protected override void OnEnable() => Transform.ScaleTo(size, SecondsToGrow).From(Vector3.Zero).Ease(Ease.OutBack);

    protected override void OnDisable()
    {
        if (!SceneObject.Scene!.IsEnding)
        {
            Particles.DustPuff.Spawn(Transform.Position, Quaternion.Identity);
        }
    }
}
