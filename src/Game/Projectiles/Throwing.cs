using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Projectiles;

/// <summary>What all throws have in common: one sees in the hand what will fly.</summary>
internal static class Throwing
{
    private const float SecondsOfGrowing = 0.15f;

    /// <summary>Shows what will be thrown in a hand: beyond the fingers, so that both are seen.</summary>
    /// <param name="hand">Its anchor.</param>
    public static SceneObject ShowInHand(this SceneObject projectile, IActor actor, string hand)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        SceneObject shown = projectile.Spawn(anchoring.GetPosition(hand), Quaternion.Identity);
        Transform place = shown.Transform;
        anchoring.SetChild(place, hand);
        float radius = shown.GetInChildren<MeshRenderer>()?.mesh?.Bounds.Size.Y / 2 ?? 0;
        place.LocalPosition = new Vector3(0, -radius, 0);

        // Hands that are raised point up: in them it stands upright, and looks where the thrower looks.
        place.LocalRotation = Rotations.FromEuler(0, 0, 180);
        Vector3 size = place.LocalScale;
        place.LocalScale = Vector3.Zero;
        place.ScaleTo(size, SecondsOfGrowing).Ease(Ease.OutBack);
        return shown;
    }
}
