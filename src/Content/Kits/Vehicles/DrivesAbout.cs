using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Drives to and fro as long as somebody sits in it, and rolls out when nobody does. Its wheels turn as far as it comes,
/// and its body gives way on its springs.
/// </summary>
public sealed class DrivesAbout : Component
{
    private const float Acceleration = 3.2f;
    private const float SecondsOfTurning = 0.7f;
    private const float SecondsToRise = 1.1f;

    private const float Stiffness = 130;
    private const float Damping = 7;

    [Required] public Transform? body;
    [Required] public ComposablePeggedActivity? seats;
    public List<Transform> wheels = [];

    /// <summary>What the first rider holds.</summary>
    public Transform? steering;

    /// <summary>Degrees by which riders look towards the child, who sees the vehicle from the side.</summary>
    public float turnOfRiders = 52;

    /// <summary>To both sides of the place where it stands at first.</summary>
    public float reach = 3.4f;
    public float speed = 2.6f;
    public float wheelRadius = 0.36f;
    public string engine = "sfx_engine_loop";

    /// <summary>How strongly waves rock it, whether somebody sits in it or not.</summary>
    public float swell;

    /// <summary>How high it flies with its riders, and what burns as long as it does.</summary>
    public float flightHeight;
    public List<Transform> jets = [];

    private Vector3 start;
    private float height;
    private float place;
    private float pace;
    private float rolled;
    private int heading = 1;
    private float turned = 1;
    private float risen;
    private float rocked;
    private float dip;
    private float dipSpeed;
    private float pitch;
    private float pitchSpeed;
    private PlayingSound? humming;
    private readonly SerialDisposable driving = new();

    private bool IsRidden => seats!.snapPegs.Exists(static seat => !seat.IsEmpty());

    /// <summary>As by somebody who drops into the seat.</summary>
    public void Squash(float by = 1.6f) => dipSpeed -= by;

    protected override void OnStart()
    {
        (start, height) = (Transform.Position, body!.LocalPosition.Y);
        driving.AddTo(this);
        if (steering.Exists())
        {
            // It goes along with whoever turns towards the child.
            MonoSnapPeg seat = seats!.snapPegs[0];
            steering!.SetParent(seat.Transform, keepWorldPose: false);
            steering.LocalPosition = Vector3.Zero;
            seat.PeggedActors.Subscribe(TakeWheel).AddTo(this);
        }

        Face();
        Burn();
    }

    protected override void OnDisable() => Hum(false);

    protected override void OnUpdate()
    {
        float seconds = Time.Delta;
        bool isRidden = IsRidden;
        if (isRidden != (humming != null))
        {
            Squash();
            Hum(isRidden);
        }

        float before = pace;
        bool isAtEnd = place * heading > reach - pace * pace / (2 * Acceleration);
        pace = Scalars.MoveToward(pace, isRidden && turned >= 1 && !isAtEnd ? speed : 0, Acceleration * seconds);
        if (isAtEnd && pace <= 0 && isRidden && turned >= 1)
        {
            (heading, turned) = (-heading, 0);
            Squash(1);
        }

        if (turned < 1)
        {
            turned = MathF.Min(1, turned + seconds / SecondsOfTurning);
            Face();
        }

        place += heading * pace * seconds;
        Transform.Position = start + new Vector3(place, 0, 0);
        rolled += pace * seconds / wheelRadius * (180 / MathF.PI);
        if (pace > 0)
        {
            foreach (Transform wheel in wheels)
            {
                wheel.LocalEulerAngles = new Vector3(rolled % 360, 0, 0);
            }
        }

        rocked += seconds;
        if (flightHeight > 0)
        {
            risen = Scalars.MoveToward(risen, isRidden ? 1 : 0, seconds / SecondsToRise);
            Burn();
        }

        Spring((pace - before) / MathF.Max(seconds, 1e-4f), seconds);
    }

    private void TakeWheel(IActor? driver)
    {
        driving.Disposable = Disposable.Empty;
        if (!driver.Exists())
        {
            return;
        }

        driver!.AddTrait(Traits.Driving);
        driving.Disposable = Disposable.Create(() => driver.RemoveTrait(Traits.Driving));

        // Children have shorter arms.
        steering!.LocalScale = new Vector3(Vector3.Distance(driver.Place("drag"), driver.Place()) / Skeleton.Height);
    }

    /// <summary>Turns on the spot, its front past the child.</summary>
    private void Face()
    {
        float share = turned * turned * (3 - 2 * turned);
        Transform.EulerAngles = new Vector3(0, heading > 0 ? 270 - 180 * share : 90 + 180 * share, 0);
        foreach (MonoSnapPeg seat in seats!.snapPegs)
        {
            seat.Transform.LocalEulerAngles = new Vector3(0, turnOfRiders * heading * (2 * share - 1), 0);
        }
    }

    private void Spring(float push, float seconds)
    {
        float bumps = pace > 0.1f ? MathF.Sin(rolled * 0.03f) * 0.5f : 0;
        dipSpeed += (bumps - Stiffness * dip - Damping * dipSpeed) * seconds;
        dip += dipSpeed * seconds;
        pitchSpeed += (-push * 90 - Stiffness * pitch - Damping * pitchSpeed) * seconds;
        pitch += pitchSpeed * seconds;
        float flight = flightHeight * risen * risen * (3 - 2 * risen);
        float rocking = swell + flight * 0.4f;
        body!.LocalPosition = new Vector3(0, height + dip + flight + 0.05f * rocking * MathF.Sin(rocked * 2.1f), 0);
        body.LocalEulerAngles = new Vector3(pitch + 3 * rocking * MathF.Sin(rocked * 1.7f), 0, 4 * rocking * MathF.Sin(rocked * 1.3f));
    }

    /// <summary>Flames flicker and grow with the height.</summary>
    private void Burn()
    {
        foreach (Transform jet in jets)
        {
            jet.LocalScale = new Vector3(1, 1, 0.02f + risen * (1 + 0.2f * MathF.Sin(rocked * 40)));
        }
    }

    private void Hum(bool isOn)
    {
        humming?.Stop();
        humming = isOn ? Stage.Get<SoundSystem>().FindGroup(engine)?.Play(Transform) : null;
    }
}
