/*
 * Flies a ship out of the picture within six seconds, as a routine that the caller has to run.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

internal static class Departure
{
    private const float Acceleration = 5;
    private const float TopSpeed = 20;
    private const float Duration = 6;

    /// <summary>A ship turns to the right and leaves, faster and faster.</summary>
    public static IEnumerator FlyAway(SpaceShip ship, Transform mission, float speed = 0)
    {
        ship.Transform.SetParent(mission);
        // Must come before the loop: a ship whose engine is off turns each speed value into 0.
        ship.TurnEngineOn();
        ship.Transform.Fire("shuttle_engine_boost");
        Quaternion start = ship.Transform.Rotation;
        Quaternion ahead = Rotations.FromEuler(0, 90, 0);
        for (float elapsed = 0; elapsed < Duration; elapsed += Time.Delta)
        {
            // From rest it reaches 20 after 4 seconds. The outer maximum lets a ship that comes in
            // faster keep its speed.
            speed = MathF.Max(speed, MathF.Min(TopSpeed, speed + Acceleration * Time.Delta));
            ship.Transform.Rotation = Quaternion.Slerp(start, ahead, MathF.Min(1, elapsed * 0.5f));
            ship.Transform.Position += ship.Transform.Forward * speed * Time.Delta;
            // Grows until speed 9, where 0.3 + 1 gives the limit of 1.3.
            ship.SetEngineSpeedValue(MathF.Min(1.3f, 0.3f + speed / 9));
            yield return null;
        }

        ship.TurnEngineOff();
    }
}
