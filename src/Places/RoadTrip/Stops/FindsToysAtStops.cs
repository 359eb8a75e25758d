using Bravonauts.Leisure;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Tells those who have nothing to do what there is at this stop.</summary>
internal sealed class FindsToysAtStops : Component
{
    [Inject]
    private readonly IDrivingManager driving = null!;

    protected override void OnStart() =>
        driving.IsDriving.Skip(1).Where(static isDriving => !isDriving).Subscribe(_ => Get<FreeTime>()!.FindToys()).AddTo(this);
}
