/*
 * Changes only how a ride looks and sounds, never where it goes. Late in each frame, when the
 * updates have run, it reads the motorbike's velocity and raised wheel and sets lean, dust and
 * landing from them. The fields carry the last heading, the lean and its rate of change into the
 * next frame, so LeanInto should run once a frame.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>What makes a ride fast to look at: the motorbike leans into bends and throws up dust.</summary>
internal sealed class RidingShow : Component
{
    private const float MostLean = 32;
    private const float LeanPerTurn = 0.022f;
    private const float SecondsToLean = 0.12f;
    private const float SpeedOfDust = 3;

    private const float HighWheel = 0.85f;
    private const float LowWheel = 0.15f;

    [Required] public Motorbike? motorbike;

    /// <summary>Leans to the sides.</summary>
    [Required] public Transform? leaning;
    [Required] public ParticleSystem? dust;

    /// <summary>The front wheel comes down there.</summary>
    [Required] public Transform? frontWheelPlace;

    private Vector3 heading;
    private float lean;
    private float leanChange;
    private bool isRearing;

    protected override void OnStart() => heading = Transform.Forward;

    protected override void OnLateUpdate()
    {
        float speed = motorbike!.Velocity.Length();
        LeanInto(speed);
        dust!.emits = speed > SpeedOfDust;
        WatchWheel();
    }

    private void LeanInto(float speed)
    {
        // For small turns the sine from the cross product is nearly the angle, here in degrees a
        // second. Turning 90 a second at speed 5 gives 90 * 5 * 0.022 = 9.9 degrees of lean,
        // against the sign of the turn, so the top tips into the bend. The least time keeps a
        // halted clock from dividing by zero.
        float turn = Vector3.Cross(heading, Transform.Forward).Y * float.RadiansToDegrees(1) / MathF.Max(Time.Delta, 0.001f);
        heading = Transform.Forward;
        lean = SmoothDamp.Float(lean, Math.Clamp(-turn * speed * LeanPerTurn, -MostLean, MostLean), ref leanChange, SecondsToLean);
        leaning!.LocalRotation = Rotations.About(Vector3.UnitZ, lean);
    }

    private void WatchWheel()
    {
        // Two limits keep a wobbling wheel from landing again and again: 0.9, 0.5, 0.9 gives no
        // landing, 0.9, 0.1 gives one, and a wheel that only reached 0.6 gives none.
        if (!isRearing && motorbike!.WheelUp > HighWheel)
        {
            isRearing = true;
        }
        else if (isRearing && motorbike!.WheelUp < LowWheel)
        {
            isRearing = false;
            Particles.DustPuff.Spawn(frontWheelPlace!.Position with { Y = 0 }, Quaternion.Identity);
            Transform.PlaySound("sfx_land");
        }
    }
}
