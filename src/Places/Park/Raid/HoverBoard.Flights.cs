/*
 * Holds the flights of the board as routines, of which one runs at a time, because Begin stops the
 * last before it starts the next. Steal, Hover and Approach steer through FlyUpdate, whose
 * smoothed velocities are fields and so carry over from flight to flight, along with any push from
 * a dodge or a hit. Path and Tumble place the board themselves. Steal and Hover go on until
 * another flight replaces them; the others end at their goal.
 */
using System.Collections;
using quillory;
using Utils = quillory.Utils;

namespace Bravonauts.Places.Park;

/// <summary>How it flies, frame by frame. What calls for a flight is in the other file.</summary>
public sealed partial class HoverBoard
{
    private const float SecondsOfLoop = 0.5f;
    private const float LengthOfLoop = 3;

    /// <summary>From there on it turns to the hero again.</summary>
    private const float NearCenter = 3;
    private const float LeastHeight = 1;

    private const float GravityOfCrash = 10;
    private const float SpinOfCrash = 360;
    private const float RadiusOfCrash = 2;

    private Vector3 Bob => new(0, MathF.Sin(Time.Now * bobSpeed) * bobAmount, 0);

    private IEnumerator Path(Transform goal, Action callback)
    {
        SetEngine(true);
        SetJets(true);
        var way = new Bezier(Position, Position + Transform.Forward * 5, goal.Position - goal.Forward * 2, goal.Position);
        (float travelled, float speed, float change) = (0, moveVelocity.Length(), 0);
        while (travelled < way.length)
        {
            speed = SmoothDamp.Float(speed, maxSpeed, ref change, 0.2f);
            travelled += speed * Time.Delta;
            Ray now = way.GetRay(travelled);
            Transform.SetPositionAndRotation(now.Origin, Rotations.Look(now.Direction));
            Hum(speed);
            yield return null;
        }

        callback();
    }

    private IEnumerator Steal(Action callback)
    {
        Vector3 ahead = Transform.Forward;
        Vector3 axis = Transform.Right;
        Vector3 target = Position + (ahead with { Y = 0 }).Normalized() * LengthOfLoop;
        bool hasSnatched = false;
        // The second condition makes sure of the snatch: if the first frame lasts 0.6 seconds, the
        // loop still runs once, with share at 1, and calls back.
        for (float time = Time.Delta; time < SecondsOfLoop || !hasSnatched; time += Time.Delta)
        {
            float share = MathF.Min(1, time / SecondsOfLoop);
            Quaternion turn = Rotations.About(axis, share * 360);
            Vector3 forward = Vector3.Transform(ahead, turn);
            FlyUpdate(target, forward);
            // Must follow FlyUpdate, which turns the board with a lag; this sets the exact angle
            // of the loop.
            Transform.Rotation = Rotations.Look(forward, Vector3.Transform(Vector3.UnitY, turn));
            if (!hasSnatched && share > 0.5f)
            {
                hasSnatched = true;
                callback();
            }

            yield return null;
        }

        while (true)
        {
            FlyUpdate(target + Bob, -ahead);
            yield return null;
        }
    }

    /// <summary>Back to the middle of what the child sees, and from there before whoever fights.</summary>
    private IEnumerator Hover()
    {
        SetEngine(true);
        SetJets(true);
        battleCenter = cameraController.CurrentCameraTarget.Value!.ReferencePoint;
        // Measured from the ground below the middle. Home lies about one unit above that point,
        // well within NearCenter, so this loop can end.
        while (Vector3.Distance(Position, battleCenter with { Y = 0 }) > NearCenter)
        {
            Vector3 home = AboveGround((battleCenter with { Y = 0 }) + Bob);
            FlyUpdate(home, home - Position);
            yield return null;
        }

        while (true)
        {
            // Without a target, a point in front of the middle stands for the hero. It is as far
            // off as the board keeps from him, so the board hangs over the middle itself.
            Vector3 hero = cacklorActivity!.TryGetTargetHero(out IActor? target)
                ? target!.Place("default") : battleCenter - new Vector3(0, 0, targetDistanceFromKippolad);
            Vector3 place = AboveGround(EvaluateTargetPosition(hero, battleCenter) + Bob);
            FlyUpdate(place, (hero - place) with { Y = 0 });
            yield return null;
        }
    }

    private IEnumerator Approach(Vector3 goal, Action callback)
    {
        SetEngine(true);
        // Moves at least one step before it answers, even if it is already there. The jets stay as
        // they were.
        do
        {
            FlyUpdate(goal + Bob, moveVelocity with { Y = 0 });
            yield return null;
        }
        while (Vector3.DistanceSquared(Position, goal) > 1);
        callback();
    }

    /// <summary>Slowly at first, as if it still hoped, and then faster and faster.</summary>
    private IEnumerator Tumble(Vector3 goal)
    {
        Vector3 start = Position;
        float height = Vector3.Distance(start, goal) / 2;
        // Time to rise to this height and fall again: over a distance of 10 the height is 5 and
        // the duration 2 seconds. It takes longer in real time, because timeScale climbs from 0.
        float duration = 2 * MathF.Sqrt(2 * GravityOfCrash * height) / GravityOfCrash;
        Vector3 axis = (goal - start).Normalized();
        Vector3 aside = Vector3.Cross(axis, Vector3.UnitZ).Normalized();
        SetJets(false);
        float timeScale = 0, change = 0, realTime = 0;
        for (float time = 0; time < duration; time += Time.Delta * timeScale)
        {
            realTime += Time.Delta;
            timeScale = SmoothDamp.Float(timeScale, 1, ref change, 2);
            float share = time / duration;
            float arc = Math.Clamp(Arc(share), 0, 1);
            smokeParticleSystem!.ratePerUnit = arc * 10;
            // Four turns for each scaled second. The width follows real time, which runs ahead, so
            // the corkscrew has closed before the board lands; past the duration Arc is negative,
            // hence the clamp.
            Vector3 corkscrew = Vector3.Transform(aside, Rotations.About(axis, time * 4 * SpinOfCrash))
                * Math.Clamp(Arc(realTime / duration), 0, 1) * RadiusOfCrash;
            Position = Vector3.Lerp(start, goal, share) + Vector3.UnitY * height * arc + corkscrew;
            Transform.Rotation = Rotations.About(axis, Time.Delta * SpinOfCrash) * Transform.Rotation;
            yield return null;
        }

        // The last frame stops short of the goal.
        Position = goal;
        Transform.PlaySound("sfx_park_board_crashes");
        Particles.DustPuff.Spawn(goal, Quaternion.Identity);
    }

    /// <summary>
    /// Up and down again: 0 at the start, 0.75 at a quarter, 1 in the middle, 0 at the end.
    /// </summary>
    private static float Arc(float share) => share < 0.5f ? Easing.Quadratic.Out(2 * share) : 1 - Easing.Quadratic.In(2 * share - 1);

    private static Vector3 AboveGround(Vector3 place) => place with { Y = MathF.Max(place.Y, LeastHeight) };

    /// <summary>
    /// With the hero at (2, 0, 0), the middle at the origin and a distance of 4, the board goes
    /// past the middle to X -2, then up by flightHeight and along Z by zPosModifier.
    /// </summary>
    private Vector3 EvaluateTargetPosition(Vector3 heroPosition, Vector3 pivotPosition) => heroPosition
        + ((pivotPosition - heroPosition) with { Y = 0 }).Normalized() * targetDistanceFromKippolad
        + new Vector3(0, flightHeight, zPosModifier);

    private void FlyUpdate(Vector3 targetPos, Vector3 targetFwdDir)
    {
        // Dodges and hits raise these times, which makes the board slow to answer, so the push
        // carries it away; here they settle back to their normal values.
        dynamicMovementSmoothing = SmoothDamp.Float(dynamicMovementSmoothing, movementSmoothing, ref movementSmoothingVelocity, 0.5f);
        dynamicRotationSmoothing = SmoothDamp.Float(dynamicRotationSmoothing, rotationSmoothing, ref rotationSmoothingVelocity, 0.5f);
        // No direction, no turn: the board keeps the way it looks.
        if (!targetFwdDir.IsNear(Vector3.Zero))
        {
            Transform.Rotation = Utils.SmoothDampRotationUnclamped(Transform.Rotation,
                Rotations.Look(targetFwdDir), ref rotationVelocity, dynamicRotationSmoothing);
        }

        Position = SmoothDamp.Vector(Position, targetPos, ref moveVelocity, dynamicMovementSmoothing, maxSpeed);
        Hum(moveVelocity.Length());
        // Refills only while a flight steers through here. At 0.05 a second, a dodge that costs
        // 0.25 is made good in 5 seconds.
        dodgeEnergy = Math.Clamp(dodgeEnergy + Time.Delta * dodgeEnergyReplenishRate, 0, 1);
    }
}
