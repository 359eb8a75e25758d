using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>Into the bay and away again.</content>
internal sealed partial class Car
{
    /// <summary>Units per second.</summary>
    private const float Speed = 10;
    private const float Acceleration = 10;

    /// <summary>So long before it reaches the place where it was made it is on its way already.</summary>
    private const float SecondsOfRunUp = 2;

    /// <summary>How far before its bay it turns.</summary>
    private const float TurningRoom = 7;
    private const float FarAway = 30;

    /// <summary>From its middle, for who stands in its way.</summary>
    private const float HopAside = 2.2f;

    private EngineSoundController engineSoundController = null!;

    /// <summary>Drives past the spot and backs into it, its nose pointing out.</summary>
    public void ParkToSpot(Transform parkingSpotRef, Action? callback) => StartRoutine(ParkToSpotCoroutine(parkingSpotRef, callback));

    /// <summary>Leaves through a point in its direction, and is gone when nobody sees it any more.</summary>
    public void DriveAway(Transform driveAwayRef, Action? callback) => StartRoutine(DriveAwayCoroutine(driveAwayRef, callback));

    private IEnumerator ParkToSpotCoroutine(Transform spot, Action? callback)
    {
        (Vector3 start, Vector3 ahead) = (Transform.Position, Transform.Forward);
        Vector3 turningPoint = spot.Position + TurningRoom * spot.Forward;
        Vector3 halfTurned = Vector3.Transform(Vector3.UnitZ, Quaternion.Slerp(Transform.Rotation, spot.Rotation, 0.5f));
        Vector3 beforeTurningPoint = turningPoint - TurningRoom * halfTurned;
        var past = new quillory.Bezier(start, start + TurningRoom * ahead, beforeTurningPoint, turningPoint);
        float duration = past.length / Speed;
        engineSoundController.TurnEngineOn(playStartEngineClip: false);
        flashingLights?.TurnOn();
        for (float time = -SecondsOfRunUp; time < duration; time += Time.Delta)
        {
            float share = time / duration;
            Follow(past.GetRay(share * (2 - share) * past.length));
            yield return null;
        }

        var back = new quillory.Bezier(spot.Position, spot.Position + 4 * spot.Forward, beforeTurningPoint, turningPoint);
        CarServiceActivityController.Instance?.MoveStarbraveToSafeSpot();
        Transform.PlaySound(beepClipName);
        for (float time = 0; time < duration; time += Time.Delta)
        {
            Follow(back.GetRay((1 - quillory.Easing.Quadratic.InOut(time / duration)) * back.length));
            yield return null;
        }

        Transform.SetPositionAndRotation(spot.Position, spot.Rotation);
        engineSoundController.TurnEngineOff();
        flashingLights?.TurnOff();
        Get<NavObstacle>()!.Enabled = true;
        callback?.Invoke();
    }

    private IEnumerator DriveAwayCoroutine(Transform exit, Action? callback)
    {
        Get<NavObstacle>()!.Enabled = false;
        Vector3 start = Transform.Position;
        var way = new quillory.Bezier(start, start + 5 * Transform.Forward, exit.Position - TurningRoom * exit.Forward, exit.Position);
        engineSoundController.TurnEngineOn();
        flashingLights?.TurnOn();
        yield return Wait.Seconds(1);
        float speed = 0;
        for (float distance = 0; IsVisible() || distance < FarAway; speed = MathF.Min(speed + Acceleration * Time.Delta, Speed))
        {
            distance += speed * Time.Delta;
            Follow(way.GetRay(distance));
            yield return null;
        }

        callback?.Invoke();

        // Seats let go of whoever sits there, but he has driven home.
        DriverBrickling?.SceneObject.Destroy();
        SceneObject.Destroy();
    }

    private void Follow(Ray way)
    {
        Transform.SetPositionAndRotation(way.Origin, Rotations.Look(way.Direction));
        if (Starbrave.Instance is { IsInAir: false, IsDragged: false } hero && IsInWay(hero))
        {
            Vector3 aside = Vector3.Dot(hero.Transform.Position - Transform.Position, Transform.Right) < 0 ? -Transform.Right : Transform.Right;
            hero.JumpTo(Transform.Position + HopAside * aside);
        }
    }

    private bool IsInWay(Brickling somebody)
    {
        Vector3 place = Transform.ToLocalPoint(somebody.Transform.Position);
        return MathF.Abs(place.X) < 1 && MathF.Abs(place.Z) < 1.9f && !somebody.DragAndConnectAgent.AttachedPeg.Exists();
    }
}
