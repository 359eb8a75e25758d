/*
 * Compares the vehicle's place with that of the last update, so whatever moves it needs no tie to
 * this component. OnStart finds the parts and notes the first place. OnLateUpdate then turns the
 * way into an angle for the wheels, and the change of speed into a push on a damped spring that
 * tips the body.
 */
using System.Numerics;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Turns the wheels of a vehicle as far as it comes, whoever moves it, and lets its body nod when it starts and stops.
/// </summary>
public sealed class RollingWheels : Component
{
    private const float Stiffness = 90;
    private const float Damping = 6;
    private const float Nod = 14;
    private const float SteepestNod = 7;

    private readonly List<Transform> wheels = [];
    private Transform body = null!;
    private Vector3 place;
    private float radius;
    private float rolled;
    private float speed;
    private float pitch;
    private float pitchSpeed;

    protected override void OnStart()
    {
        body = SceneObject.Find("Body")!.Transform;
        wheels.AddRange(Transform.Children.Where(static part => part.SceneObject.Name == "Wheel"));
        (place, radius) = (Transform.Position, wheels[0].LocalPosition.Y);
    }

    protected override void OnLateUpdate()
    {
        float seconds = Time.Delta;
        if (seconds <= 0)
        {
            return;
        }

        float way = Vector3.Dot(Transform.Position - place, Transform.Forward);
        place = Transform.Position;
        if (MathF.Abs(way) > 1)
        {
            // Put somewhere else, not driven there.
            way = 0;
        }

        // Way over radius is an angle in radians: 0.18 on a radius of 0.36 gives 0.5, some 29
        // degrees.
        rolled += float.RadiansToDegrees(way / radius);
        foreach (Transform wheel in wheels)
        {
            wheel.LocalEulerAngles = new Vector3(rolled, 0, 0);
        }

        // Adding this makes speed equal way / seconds. Starting from rest to 2 takes 28 from
        // pitchSpeed, stopping gives it back.
        float push = way / seconds - speed;
        speed += push;
        pitchSpeed += -push * Nod - (Stiffness * pitch + Damping * pitchSpeed) * seconds;
        pitch = Math.Clamp(pitch + pitchSpeed * seconds, -SteepestNod, SteepestNod);
        body.LocalEulerAngles = new Vector3(pitch, 0, 0);
    }
}
