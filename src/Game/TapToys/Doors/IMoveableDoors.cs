using R3;

namespace Bravonauts.TapToys;

/// <summary>Doors that others open and shut. Each movement begins at the call, and its stream emits once when all leaves are there.</summary>
public interface IMoveableDoors
{
    Observable<Unit> OpenDoors();

    Observable<Unit> CloseDoors();
}
