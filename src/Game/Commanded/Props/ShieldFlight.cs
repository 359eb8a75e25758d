/*
 * Runs one throw as a routine: the shield leaves its parent, swings round and ends near the hero's
 * head, whose place is read anew each frame so that the path follows him. The shield is shown at
 * the start and hidden at the end, but not given a parent again here. The callback comes last,
 * after that cleanup.
 */
using System.Collections;
using System.Numerics;
using quillory;

namespace Bravonauts.Commanded;

/// <summary>A shield that was thrown flies a round and comes back to its hero, wherever he is by then.</summary>
public static class ShieldFlight
{
    private const float Seconds = 3;
    private const float Distance = 7;
    private const float Height = 4;
    private const float Angle = 45;
    private const float SpinPerSecond = 1440;
    private const float AboveHead = 0.5f;

    private static readonly Quaternion Tilt = Rotations.FromEuler(-10, 0, -15);

    /// <param name="hand">Where it starts.</param>
    public static IEnumerator Fly(Puppet hero, Transform shield, Transform hand, Action caught)
    {
        shield.SceneObject.SetActive(true);
        shield.SetParent(null);
        shield.Rotation = Tilt;
        Vector3 start = hand.Position;
        Vector3 ahead = Vector3.Transform(Level(hero.Transform), Rotations.About(Vector3.UnitY, Angle));
        PlayingSound? swish = shield.StartSound("sfx_Zbv_shield_swish_loop_02");
        hero.Transform.PlaySound("sfx_Zbv_swish_small");
        try
        {
            for (float elapsed = Time.Delta; elapsed < Seconds; elapsed += Time.Delta)
            {
                float share = elapsed / Seconds;
                // Measured from the hero's heading at the throw, the direction starts at 45
                // degrees and sweeps 315 more: 202.5 at half time, and 360 at the end.
                Vector3 direction = Vector3.Transform(ahead, Rotations.About(Vector3.UnitY, share * (360 - Angle)));
                // 0 at both ends and 1 at half time, so the swing vanishes where the shield leaves
                // and where it is caught.
                float far = Easing.Quadratic.Out(1 - MathF.Abs(2 * share - 1));
                Vector3 home = hero.HeadTransform.Position + Level(hero.HeadTransform) + Vector3.UnitY * AboveHead;
                shield.Position = Vector3.Lerp(start, home, share) + (direction * Distance + Vector3.UnitY * Height) * far;
                shield.Rotate(new Vector3(0, SpinPerSecond * Time.Delta, 0));
                hero.ResetIdleTimeOut();
                yield return null;
            }
        }
        finally
        {
            swish?.Stop();
            shield.SceneObject.SetActive(false);
        }

        // Reached only when the time has run out; an exception or early disposal runs the cleanup
        // above, but not this.
        caught();
    }

    private static Vector3 Level(Transform place) => (place.Forward with { Y = 0 }).Normalized();
}
