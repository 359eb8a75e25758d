/*
 * Assembles the lorry with its wheels, touch box, horn and driver, and tilts its bed. AddTo finds
 * the seat and the trunks by the names of the parts, and OnWake the bed, so the model has to keep
 * those names. ModuleDeliveryTrucks moves loadingBedOpenProgress from 0 to 1 and back, while
 * SitsAtWheel sets the driver's animator.
 */
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Tips its bed, and lets slide off what lies on it.</summary>
internal sealed class Lorry : Component
{
    /// <summary>In degrees.</summary>
    private const float Steepest = 38;

    [Required] public Animator? driver;

    /// <summary>Where what it carries stands, the first to slide off first.</summary>
    [Required] public Transform[] trunks = [];

    private Transform bed = null!;
    private float progress;

    /// <summary>From 0, level, to 1.</summary>
    public float loadingBedOpenProgress
    {
        get => progress;
        set
        {
            // Kept as it was given; only the angle is limited. 0.5 tilts the bed by 19 degrees,
            // and 1.2 by 38 but still reads as 1.2.
            progress = value;
            bed.LocalEulerAngles = new Vector3(-Steepest * Math.Clamp(value, 0, 1), 0, 0);
        }
    }

    public static Lorry AddTo(Scene scene)
    {
        SceneObject lorry = Vehicles.Lorry.AddTo(scene, default);
        lorry.Add<RollingWheels>();
        lorry.AddTouchBox(new Vector3(0, 0.9f, 0), new Vector3(1.8f, 1.6f, 4.6f));
        lorry.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_lorry_toots");
        SceneObject seat = lorry.GetAllInChildren<Transform>().First(static part => part.SceneObject.Name == "Seat").SceneObject;
        Doll driver = Doll.Add(Workers.Otto, seat);
        seat.Add<SitsAtWheel>(it => it.driver = driver.Animator);
        return lorry.Add<Lorry>(it =>
        {
            it.driver = driver.Animator;
            // Sorted as text, which puts "trunk10" before "trunk2". Loading and unloading both
            // follow this order.
            it.trunks = [.. lorry.GetAllInChildren<Transform>()
                .Where(static part => part.SceneObject.Name.StartsWith("trunk", StringComparison.Ordinal))
                .OrderBy(static part => part.SceneObject.Name)];
        });
    }

    /// <summary>
    /// The setter above needs the bed, so progress can't be set before this has run.
    /// </summary>
    protected override void OnWake() => bed = SceneObject.GetAllInChildren<Transform>().First(static part => part.SceneObject.Name == "Bed");
}

/// <summary>A doll that drives, and waves when somebody touches the vehicle.</summary>
internal sealed class SitsAtWheel : Component
{
    [Required] public Animator? driver;

    protected override void OnStart()
    {
        driver!.SetBool("isSitting", true);
        driver.SetBool("isDriving", true);
        // The touch is heard further up, on the vehicle: the seat has to hang below an object with
        // a TouchInputComponent.
        SceneObject.GetInParents<TouchInputComponent>()!.OnPointerDown.Subscribe(_ => driver.SetTrigger(Emotions.Wave.Start)).AddTo(this);
    }
}
