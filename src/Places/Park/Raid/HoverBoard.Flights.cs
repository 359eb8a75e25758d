using System.Collections;
using Bravonauts.Looking;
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

    /// <summary>Higher up his head would be out of the picture.</summary>
    private const float MostHeight = 3.7f;

    /// <summary>In degrees, from upright and from the way to the child.</summary>
    private const float MostTilt = 30;
    private const float MostAside = 60;

    /// <summary>Degrees a second.</summary>
    private const float SpeedOfReturn = 500;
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
        for (float time = Time.Delta; time < SecondsOfLoop || !hasSnatched; time += Time.Delta)
        {
            float share = MathF.Min(1, time / SecondsOfLoop);
            Quaternion turn = Rotations.About(axis, share * 360);
            Vector3 forward = Vector3.Transform(ahead, turn);
            FlyUpdate(target, forward);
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
        while (Vector3.Distance(Position, battleCenter with { Y = 0 }) > NearCenter)
        {
            Vector3 home = AboveGround((battleCenter with { Y = 0 }) + Bob);
            FlyUpdate(home, home - Position);
            yield return null;
        }

        while (true)
        {
            Vector3 hero = cacklorActivity!.TryGetTargetHero(out IActor? target)
                ? target!.Place("default") : battleCenter - new Vector3(0, 0, targetDistanceFromKippolad);
            Vector3 place = AboveGround(EvaluateTargetPosition(hero, battleCenter) + Bob);
            FlyUpdate(place, hero - place);
            yield return null;
        }
    }

    private IEnumerator Approach(Vector3 goal, Action callback)
    {
        SetEngine(true);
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
            Vector3 corkscrew = Vector3.Transform(aside, Rotations.About(axis, time * 4 * SpinOfCrash))
                * Math.Clamp(Arc(realTime / duration), 0, 1) * RadiusOfCrash;
            Position = Vector3.Lerp(start, goal, share) + Vector3.UnitY * height * arc + corkscrew;
            Transform.Rotation = Rotations.About(axis, Time.Delta * SpinOfCrash) * Transform.Rotation;
            yield return null;
        }

        Position = goal;
        Transform.PlaySound("sfx_park_board_crashes");
        Particles.DustPuff.Spawn(goal, Quaternion.Identity);
    }

    private static float Arc(float share) => share < 0.5f ? Easing.Quadratic.Out(2 * share) : 1 - Easing.Quadratic.In(2 * share - 1);

    private static Vector3 AboveGround(Vector3 place) => place with { Y = MathF.Max(place.Y, LeastHeight) };

    private Vector3 EvaluateTargetPosition(Vector3 heroPosition, Vector3 pivotPosition) => heroPosition
        + ((pivotPosition - heroPosition) with { Y = 0 }).Normalized() * targetDistanceFromKippolad
        + new Vector3(0, flightHeight, zPosModifier);

    /// <summary>A hit makes it reel, but not so far that the rider's hat hides his face, or that he shows his back for long.</summary>
    private void KeepFaceInView()
    {
        Vector3 up = Transform.Up;
        float tilt = float.RadiansToDegrees(MathF.Acos(Math.Clamp(up.Y, -1, 1)));
        if (tilt > MostTilt)
        {
            Transform.Rotation = Rotations.About(Vector3.Cross(up, Vector3.UnitY).Normalized(), tilt - MostTilt) * Transform.Rotation;
        }

        Vector3 ahead = Transform.Forward;
        float aside = float.RadiansToDegrees(MathF.Atan2(ahead.X, -ahead.Z));
        float back = Math.Clamp(MathF.Abs(aside) - MostAside, 0, SpeedOfReturn * Time.Delta);
        Transform.Rotation = Rotations.About(Vector3.UnitY, MathF.CopySign(back, aside)) * Transform.Rotation;
    }

    /// <summary>Wherever it flies, the child sees its rider's face.</summary>
    private void FlyUpdate(Vector3 targetPos, Vector3 targetFwdDir)
    {
        dynamicMovementSmoothing = SmoothDamp.Float(dynamicMovementSmoothing, movementSmoothing, ref movementSmoothingVelocity, 0.5f);
        dynamicRotationSmoothing = SmoothDamp.Float(dynamicRotationSmoothing, rotationSmoothing, ref rotationSmoothingVelocity, 0.5f);
        if (!targetFwdDir.IsNear(Vector3.Zero))
        {
            Transform.Rotation = Utils.SmoothDampRotationUnclamped(Transform.Rotation,
                Rotations.Look(TowardChild.Turn(targetFwdDir, Transform.Rotation)),
                ref rotationVelocity, dynamicRotationSmoothing);
            KeepFaceInView();
        }

        if (Position.Y > MostHeight)
        {
            moveVelocity.Y = MathF.Min(moveVelocity.Y, 0);
        }

        Position = SmoothDamp.Vector(Position, targetPos, ref moveVelocity, dynamicMovementSmoothing, maxSpeed);
        Hum(moveVelocity.Length());
        dodgeEnergy = Math.Clamp(dodgeEnergy + Time.Delta * dodgeEnergyReplenishRate, 0, 1);
    }
}
