using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// The sky is wide, and a child doesn't know where to look for balloons: when none was in the picture for a while, the wind brings the
/// nearest one.
/// </summary>
internal sealed class WindBringsBalloons : Component
{
    private const int SecondsWithoutBalloons = 6;

    /// <summary>Units a second.</summary>
    private const float Speed = 3;

    /// <summary>From the picture's edge, as a share of it.</summary>
    private const float Margin = 0.15f;

    [Required] public InfinityBackgroundObjectsController? sky;
    [Required] public MonoActor? flyer;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Transform? coming;
    private int secondsWithout;

    private IEnumerable<Transform> Balloons => sky!.Objects.Where(static thing => thing.SceneObject.Get<HummeraBalloonCollectable>() != null);

    protected override void OnStart()
    {
        Every.Seconds(1).Subscribe(_ =>
        {
            secondsWithout = Balloons.Any(balloon => mainCamera.Sees(balloon.Position)) ? 0 : secondsWithout + 1;
            if (secondsWithout >= SecondsWithoutBalloons)
            {
                coming = Balloons.MinBy(balloon => Vector3.Distance(balloon.Position, flyer!.Transform.Position));
            }
        }).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (coming == null || !sky!.Objects.Contains(coming) || mainCamera.Sees(coming.Position, Margin))
        {
            coming = null;
            return;
        }

        coming.Position += (flyer!.Transform.Position - coming.Position).Normalized() * (Speed * Time.Delta);
    }
}
