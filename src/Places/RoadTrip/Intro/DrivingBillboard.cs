namespace Bravonauts.Places.RoadTrip;

/// <summary>The sign at the roadside that a van can knock askew.</summary>
public sealed class DrivingBillboard : Component
{
    private const float SecondsToFall = 0.5f;
    private const float SecondsToMend = 0.3f;

    [Required] public Transform? billboardTop;
    [Required] public Transform? billboardBottom;

    /// <summary>Where a line holds it.</summary>
    [Required] public Transform? billboardCornerPosition;
    public List<SpriteRenderer> lights = [];
    public ParticleSystem? impact;

    /// <summary>Out of them comes the light.</summary>
    public List<MeshRenderer> bulbs = [];

    private static readonly Color GoneOut = Color.FromHex("6E6678");

    [Inject]
    private readonly IDrivingBillboardController controller = null!;

    public void Rotate()
    {
        billboardTop!.RotateLocalTo(new Vector3(0, 0, 20), SecondsToFall);
        billboardBottom!.RotateLocalTo(new Vector3(0, 0, 3), SecondsToFall);
        lights.ForEach(static lamp => lamp.FadeTo(0, SecondsToFall));
        Tint(GoneOut);
        impact?.Play();
    }

    /// <summary>All but the top, which somebody has to pull straight.</summary>
    public void Fix()
    {
        billboardBottom!.RotateLocalTo(Vector3.Zero, SecondsToMend);
        lights.ForEach(static lamp => lamp.FadeTo(1, SecondsToMend));
        Tint(Color.White);
    }

    protected override void OnStart() => controller.RegisterBillboard(this);

    private void Tint(Color color) => bulbs.ForEach(bulb => bulb.Overrides.SetColor("_Color", color));
}

public interface IDrivingBillboardController
{
    /// <summary>None as long as none stands at the road.</summary>
    DrivingBillboard? DrivingBillboard { get; }

    void RegisterBillboard(DrivingBillboard billboard);
}

public sealed class DrivingBillboardController : MonoInterfaceInstaller<IDrivingBillboardController>, IDrivingBillboardController
{
    public DrivingBillboard? DrivingBillboard { get; private set; }

    public void RegisterBillboard(DrivingBillboard billboard) => DrivingBillboard = billboard;
}
