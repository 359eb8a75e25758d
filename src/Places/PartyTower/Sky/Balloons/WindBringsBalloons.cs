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

    /// <summary>From the flyer: well within the picture.</summary>
    private const float InPicture = 3.4f;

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
            if (secondsWithout == SecondsWithoutBalloons)
            {
                coming = Balloons.MinBy(balloon => Vector3.Distance(balloon.Position, flyer!.Transform.Position));
            }
        }).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (coming == null)
        {
            return;
        }

        Vector3 way = flyer!.Transform.Position - coming.Position;
        if (!sky!.Objects.Contains(coming) || way.Length() < InPicture)
        {
            coming = null;
            return;
        }

        coming.Position += way.Normalized() * (Speed * Time.Delta);
    }
}
