/*
 * Moves a thing to a place with an easing tween, which it returns so the caller can act on
 * completion.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

internal static class Rolling
{
    private const float Seconds = 0.5f;

    /// <summary>Pushes a thing along the ground, until somebody takes it.</summary>
    public static Tween RollTo(this IActor thing, Vector3 place)
    {
        Transform body = ((Component)thing).Transform;
        Tween roll = body.MoveTo(place, Seconds).Ease(Ease.OutCubic);
        // Losing Idle kills the roll, which would otherwise go on moving the thing against whoever
        // took it.
        thing.GetTrait(Traits.Idle).Where(isIdle => !isIdle).Until(After.Seconds(Seconds)).Subscribe(_ => roll.Kill()).AddTo(body);
        return roll;
    }
}
