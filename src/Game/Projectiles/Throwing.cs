using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Projectiles;

/// <summary>What all throws have in common: one sees in the hand what will fly.</summary>
internal static class Throwing
{
    private const float SecondsOfGrowing = 0.15f;

    /// <summary>Shows what will be thrown upright on a hand, until it is taken from there.</summary>
    /// <param name="hand">Its anchor.</param>
    public static SceneObject ShowInHand(this SceneObject projectile, IActor actor, string hand)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        SceneObject shown = projectile.Spawn(anchoring.GetPosition(hand), Quaternion.Identity);
        Transform place = shown.Transform;
        anchoring.SetChild(place, hand);
        Transform? holder = place.Parent;
        float radius = shown.GetInChildren<MeshRenderer>()?.mesh?.Bounds.Size.Y / 2 ?? 0;
        Vector3 size = place.LocalScale;
        place.LocalScale = Vector3.Zero;
        place.ScaleTo(size, SecondsOfGrowing).Ease(Ease.OutBack);
        Every.LateFrame.Until(shown.WhenDestroyed).TakeWhile(_ => place.Parent == holder).Subscribe(_ => place.SetPositionAndRotation(
            anchoring.GetPosition(hand) + new Vector3(0, radius, 0),
            Rotations.Look(-anchoring.GetDirectionForward("base"))));
        return shown;
    }
}
