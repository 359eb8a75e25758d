using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Whether somebody is there.</summary>
public interface IOccupied
{
    ReadOnlyObservableValue<bool> IsOccupied { get; }
}

/// <summary>Calls the lift.</summary>
public interface IElevatorCaller
{
    Observable<Unit> DoorTapped { get; }
}
