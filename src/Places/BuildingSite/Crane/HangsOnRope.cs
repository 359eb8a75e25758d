namespace Bravonauts.Places.BuildingSite;

/// <summary>Lets what hangs from the arm's end lag behind, swing out and come to rest.</summary>
[RunOrder(LateUpdate = LateOrder.Followers)]
public sealed class HangsOnRope : Component
{
    private const float Gravity = 34;

    /// <summary>Degrees from hanging straight down. Higher up it would fly over whatever it is to hit, however fast the arm turns.</summary>
    private const float MostSwing = 40;

    /// <summary>The share of its speed that it loses in a second.</summary>
    private const float Damping = 0.7f;

    public float length = 3;

    private Vector3 place;
    private Vector3 speed;

    protected override void OnStart() => place = Transform.Position - new Vector3(0, length, 0);

    protected override void OnLateUpdate()
    {
        float seconds = Time.Delta;
        if (seconds <= 0)
        {
            return;
        }

        speed += new Vector3(0, -Gravity * seconds, 0);
        Vector3 next = place + speed * seconds;
        next = Transform.Position + StayLow((next - Transform.Position).Normalized()) * length;
        speed = (next - place) / seconds * MathF.Pow(1 - Damping, seconds);
        place = next;
        Vector3 up = (Transform.Position - place).Normalized();
        Transform.Rotation = Rotations.FromTo(Vector3.UnitY, up) * Rotations.FromEuler(0, Transform.Parent!.Parent!.EulerAngles.Y, 0);
    }

    private static Vector3 StayLow(Vector3 way)
    {
        (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(MostSwing));
        return way.Y <= -cosine ? way : (way with { Y = 0 }).Normalized() * sine - Vector3.UnitY * cosine;
    }
}
