/*
 * Turns its object about its own Y axis; a touch sets the speed to push, and OnUpdate lets it sink
 * back.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Turns slowly by itself, and fast for a while after a touch.</summary>
internal sealed class TurnsWhenPushed : Component
{
    public float degreesPerSecond = 2.5f;
    public float push = 70;
    public float secondsOfSlowing = 2.2f;

    public string soundGroup = "sfx_babs_planet";

    private float speed;

    protected override void OnWake() => speed = degreesPerSecond;

    protected override void OnStart() => GetInChildren<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
    {
        speed = push;
        Transform.PlaySound(soundGroup);
    }).AddTo(this);

    protected override void OnUpdate()
    {
        // Fades by time, not by frames. After 2.2 seconds e^-2, or 13.5 percent, of the extra is
        // left: about 11.6 degrees per second.
        speed = float.Lerp(degreesPerSecond, speed, MathF.Exp(-Time.Delta / secondsOfSlowing * 2));
        Transform.LocalRotation *= Rotations.About(Vector3.UnitY, -speed * Time.Delta);
    }
}
