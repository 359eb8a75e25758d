using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A touch on something calls the lift.</summary>
public sealed class TouchBasedElevatorCaller : Component, IElevatorCaller
{
    [Required] public SceneObject? touchInputObject;

    public Observable<Unit> DoorTapped => field ??= touchInputObject!.Get<ITouchInputComponent>()!.OnPointerClick.AsUnitObservable().Share();
}
