using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>A vehicle's body dips under a new rider, shakes a little on the road, and leans into what it does.</summary>
public sealed class WeighsOnSprings : Component
{
    private const float Stiffness = 130;
    private const float Damping = 7;
    private const float Bumps = 0.55f;

    /// <summary>Degrees for each unit a second to the side.</summary>
    private const float Lean = 7;
    private const float MostLean = 16;

    /// <summary>Turns over the rear wheels.</summary>
    [Required] public Transform? tilt;
    [Required] public Transform? body;

    [Inject(Optional = true)]
    private readonly IDrivingManager? driving;

    private float height;
    private float dip;
    private float dipSpeed;
    private float road;
    private float lean;
    private Vector3 place;

    /// <summary>How far it rears up, in degrees.</summary>
    public float Rearing { get; set; }

    public void Squash(float by = 1.4f) => dipSpeed -= by;

    protected override void OnStart()
    {
        (height, place) = (body!.LocalPosition.Y, Transform.Position);
        foreach (MonoSnapPeg seat in SceneObject.GetAllInChildren<MonoSnapPeg>())
        {
            seat.PeggedActors.Skip(1).Subscribe(_ => Squash()).AddTo(this);
        }
    }

    protected override void OnLateUpdate()
    {
        float seconds = Time.Delta;
        if (seconds <= 0)
        {
            return;
        }

        float speed = driving?.DrivingSpeed.Value ?? 0;
        road += speed * seconds;
        float bump = speed > 0.5f ? (MathF.Sin(road * 2.3f) + MathF.Sin(road * 3.7f + Transform.Position.Z)) * Bumps : 0;
        dipSpeed += (bump - Stiffness * dip - Damping * dipSpeed) * seconds;
        dip += dipSpeed * seconds;
        body!.LocalPosition = body.LocalPosition with { Y = height + dip };

        float aside = Math.Clamp((Transform.Position.Z - place.Z) / seconds * Lean, -MostLean, MostLean);
        place = Transform.Position;
        lean = Scalars.MoveToward(lean, aside, 60 * seconds);
        tilt!.LocalEulerAngles = new Vector3(-Rearing, 0, lean);
    }
}
