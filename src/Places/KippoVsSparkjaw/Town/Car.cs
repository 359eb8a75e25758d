namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>One of the cars that come to be charged.</summary>
[Authored]
public sealed class Car
{
    /// <summary>Degrees by which a wheel turns for each unit of the way.</summary>
    private const float TurnOfWheels = 168;

    [Required] public Transform? carTransform;

    /// <summary>The driver's.</summary>
    [Required] public MonoSnapPeg? seat;
    [Required] public MonoSnapPeg? chargingPort;

    /// <summary>Others who try the driver's seat as long as the car stands there.</summary>
    [Required] public GivesUpSeat? visitors;

    /// <summary>Seen as long as current flows.</summary>
    public SceneObject? chargingEffect;
    public List<SimpleRotater> wheelRotaters = [];

    /// <summary>Units a second.</summary>
    public float speed = 1;

    public Transform CarTransform => carTransform!;

    public MonoSnapPeg Seat => seat!;

    public MonoSnapPeg ChargingPort => chargingPort!;

    public float Speed => speed;

    public bool ChargerAttached => !ChargingPort.IsEmpty();

    /// <summary>Who drives it this time.</summary>
    public IActor? Owner { get; private set; }

    public void SetOwner(IActor? driver) => Owner = driver;

    public bool AttachCharger(IActor charger) => ChargingPort.PegActor(charger, "base", matchRotation: true);

    /// <summary>Lets the child put the plug in and somebody at the wheel, or has the seat cleared for the driver.</summary>
    public void AllowVisitors(bool areAllowed)
    {
        ChargingPort.SetCanSnapOverride(areAllowed);
        Seat.SetCanSnapOverride(areAllowed);
        if (!areAllowed)
        {
            visitors!.Clear(Seat);
        }
    }

    public void RemoveCharger() => ChargingPort.UnpegActor();

    public void Forward() => Roll(speed, isHeard: true);

    public void Reverse() => Roll(-speed * 0.5f, isHeard: false);

    public void Stop() => Roll(0, isHeard: false);

    public void ToggleChargingEffect(bool isOn) => chargingEffect?.SetActive(isOn);

    private void Roll(float unitsPerSecond, bool isHeard)
    {
        foreach (SimpleRotater wheel in wheelRotaters)
        {
            wheel.SetRotateSpeed(unitsPerSecond * TurnOfWheels);
            wheel.ToggleRotate(unitsPerSecond != 0);
        }

        AudioSource? engineSound = CarTransform.SceneObject.Get<AudioSource>();
        if (isHeard)
        {
            engineSound?.Play();
        }
        else
        {
            engineSound?.Stop();
        }
    }
}
