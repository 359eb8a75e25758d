using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Nobody leaves music on when he drives on.</summary>
public sealed class PoabBoomboxController : Component
{
    [Required] public BoomBox? boomBox;

    [Inject]
    private readonly IDrivingManager driving = null!;

    protected override void OnStart() => driving.IsDriving.Where(static isDriving => isDriving).Subscribe(_ => boomBox!.Stop()).AddTo(this);
}
