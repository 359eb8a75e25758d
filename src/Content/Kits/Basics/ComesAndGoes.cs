using System.Numerics;
using Bravonauts.Content.Effects;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Grows when it is switched on, and leaves a puff of dust when it is switched off or taken away: nothing large is there, or gone, from one
/// picture to the next. What also springs under a finger goes below it, or a touch would end the growing half-way.
/// </summary>
public sealed class ComesAndGoes : Component
{
    private const float HeightOfPuff = 0.35f;

    private Vector3 size;

    protected override void OnWake() => size = Transform.LocalScale;

    protected override void OnEnable() => Transform.GrowIn(size);

    protected override void OnDisable()
    {
        if (!SceneObject.Scene!.IsEnding && SceneObject.GetAllInChildren<MeshRenderer>(includeInactive: true) is [var first, .. var others])
        {
            Bounds seen = others.Aggregate(first.Bounds, static (all, part) => all.Including(part.Bounds));
            SceneObject puff = Particles.DustPuff.Spawn(seen.Center, Quaternion.Identity);

            // Many things are flat, or as thin as a pole.
            float half = new[] { seen.Extents.X, seen.Extents.Y, seen.Extents.Z }.Order().ElementAt(1);
            puff.Transform.LocalScale = new Vector3(MathF.Max(1, half / HeightOfPuff));
        }
    }
}
