using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Moves the end of a way with each trip of the lift.</summary>
internal sealed class ChangesPlace : Component
{
    [Required] public ElevatorFlow? flow;
    [Required] public Transform? point;
    [Required] public List<Vector3> places = [];

    protected override void OnStart() => flow!.ElevatorStateRP
        .Where(static state => state == ElevatorFlow.ElevatorState.GoingUp)
        .Index()
        .Subscribe(trip => point!.Position = places[trip.Index % places.Count])
        .AddTo(this);
}
