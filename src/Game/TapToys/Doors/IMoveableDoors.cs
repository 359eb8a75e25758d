using R3;

namespace Bravonauts.TapToys;

/// <summary>Doors that somebody else moves. They begin when they are told; the answer emits once, when every leaf has arrived.</summary>
public interface IMoveableDoors
{
    Observable<Unit> OpenDoors();

    Observable<Unit> CloseDoors();
}
